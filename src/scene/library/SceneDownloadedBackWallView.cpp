#include "scene/library/SceneDownloadedBackWallView.h"

#include "models/PageState.h"

using models::PageState;

namespace scene {

void SceneDownloadedBackWallMediator::OnRemove() {
    _model->SelectStyle = _model->SelectType = {};
}

void SceneDownloadedBackWallMediator::Forget() {
    _model->WallSelectStyle = _model->WallSelectType = _model->WallSize = _model->WallClass = {};
}

void SceneDownloadedBackWallMediator::InitMenus() {
    for (const data::TDict& function : _model->GetFunctionList(true)) {
        if (function.name == u"背景墙") _model->WallSelectType = function;
    }
    InitMenu(u"Style", _model->GetStyleList1(), _model->WallSelectStyle);
    InitMenu(u"Class", _model->GetClassList(), _model->WallClass);
    InitMenu(u"Type", _model->GetWallSizeAllList(), _model->WallSize);
}

Ids SceneDownloadedBackWallMediator::Query() {
    return _model->GetWallSizeList({.style = _model->WallSelectStyle,
                                    .type = _model->WallSelectType,
                                    .size = _model->WallSize,
                                    .paving = _model->WallClass,
                                    .order = kComplex});
}

Ids SceneDownloadedBackWallMediator::Visit() {
    if (PageState::WallScenesDisorde) {
        const Ids shuffled = Query();
        shuffled.Then([](const QStringList& ids) { PageState::WallSceneRecord = ids; });
        return shuffled;
    }
    const bool all = _model->WallSelectStyle.id == u"0" && _model->WallSize.id == u"0" && _model->WallClass.id == u"0";
    return all ? InOrder(Query(), PageState::WallSceneRecord) : Query();
}

}  // namespace scene
