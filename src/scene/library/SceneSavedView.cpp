#include "scene/library/SceneSavedView.h"

#include "data/SqlMgr.h"
#include "data/UserRows.h"
#include "engine/ui/Child.h"
#include "models/UserModel.h"
#include "util/AnalyticsMgr.h"

using namespace engine;
using data::SqlMgr;
using util::AnalyticsMgr;

namespace scene {

namespace {

const QString kPage = QStringLiteral("场景体验-已保存");

bool HasStyle(const data::TScene& design, const QString& style) {
    if (style.isEmpty() || style == u"0") return true;
    if (style == u"down") return design._is_down == 1;  // it can be opened at once
    if (style == u"vr") return design.type_id == 1;
    return design.style_id == style;
}

}  // namespace

void SceneSavedMediator::OnRegister() {
    SceneListMediator::OnRegister();
    AnalyticsMgr::TrackPageBegin(kPage);
}

void SceneSavedMediator::OnRemove() {
    AnalyticsMgr::TrackPageEnd(kPage);
}

void SceneSavedMediator::InitMenus() {
    InitMenu(u"Style", _model->GetStyleList(false), _model->SavedSelectStyle);
}

// Newest first. A design stays listed when its room is gone from the library, so that it can be deleted.
Scenes SceneSavedMediator::GetSavedSceneList() const {
    const records::UserInfo user = Inject<models::IUserModel>()->LocalUserInfo();
    Scenes saved;
    if (user.IsTravel) return saved;
    const auto designs = SqlMgr::Instance().QueryList<data::TSceneSavedCase>(
        QStringLiteral("select id, name, thumb, sceneId, created_at, _top_time from TSceneSavedCase where _owner = ? "
                       "order by _top_time desc, created_at desc"),
        {user.Account});
    for (const data::TSceneSavedCase& design : designs) {
        const auto room = SqlMgr::Instance().GetHouseSceneById(design.sceneId);
        const auto row = std::make_shared<data::SceneSaved>(room.value_or(data::TScene()));
        row->_scene_id = design.sceneId;
        row->id = design.id;
        row->name = design.name;
        row->thumb = design.thumb;
        row->created_at = design.created_at;
        row->_top_time = design._top_time;
        saved.push_back(row);
    }
    return saved;
}

Scenes SceneSavedMediator::Query() {
    _saved = GetSavedSceneList();
    return Visit(false);
}

Scenes SceneSavedMediator::Visit(bool opening) {
    if (opening) return Query();
    std::erase_if(_saved, [](const ScenePtr& design) { return design->deleted_at != 0; });
    Child(View(), u"ProductScrollView")->setProperty("optionsShown", !_saved.empty());
    Scenes shown;
    std::copy_if(_saved.begin(), _saved.end(), std::back_inserter(shown),
                 [this](const ScenePtr& design) { return HasStyle(*design, _model->SavedSelectStyle.id); });
    return shown;
}

}  // namespace scene
