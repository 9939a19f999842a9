#include "scene/library/SceneDownloadedNewView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/PageState.h"
#include "models/PageVisit.h"
#include "models/Reports.h"
#include "net/Arrivals.h"
#include "scene/library/Commands.h"
#include "ui/WaitingMask.h"
#include "util/AnalyticsMgr.h"

using namespace engine;
using models::PageState;
using util::AnalyticsMgr;

namespace scene {

void SceneDownloadedNewMediator::OnRegister() {
    SceneListMediator::OnRegister();
    AnalyticsMgr::TrackPageBegin("场景体验首页");
    models::SeeAll(this, records::ENewPage::SceneAll);
    View()->filterSignal.AddListener(this, [] { models::CountTap("筛选场景按钮", "sceneScreen_Bt"); });
    net::Follow(this, net::DownloadType::Scene, [this](const QStringList&, net::Arrival now) {
        if (now == net::Arrival::Here && _model->SelectStyle.id == u"down") Fill(Visit(), false);
    });
    Child<UIButton>(View(), u"ProductScrollView/FilterPanel/DownloadBtn")->SetOnClick([this] {
        const auto order = _model->GetOrderList().front();
        // Else the page would open over whatever the user has gone on to.
        const QPointer<QQuickItem> mask = ui::CoverUntilAnswer(this, QStringLiteral("正在查找…"));
        MissingScenes(_model->SelectType, order).Then(this, [=, this](const QStringList& ids) {
            if (ui::Uncover(mask)) Inject<SceneBatchDownSignal2Cmd>()->Dispatch({ids, order, _model->SelectType});
        });
    });
}

void SceneDownloadedNewMediator::Forget() {
    _model->SelectStyle = _model->SelectType = {};
}

void SceneDownloadedNewMediator::InitMenus() {
    InitMenu(u"Style", _model->GetStyleList(true), _model->SelectStyle, 2);
    InitMenu(u"Type", _model->GetFunctionList(true), _model->SelectType);
}

Ids SceneDownloadedNewMediator::Query() {
    return _model->GetSceneAllList({.style = _model->SelectStyle, .type = _model->SelectType, .order = kComplex});
}

Ids SceneDownloadedNewMediator::Visit() {
    const bool all = _model->SelectStyle.id == u"0" && _model->SelectType.id == u"0";
    if (PageState::ScenesDisorder) {
        const Ids shuffled = _model->GetSceneAllList({.order = kComplex});
        shuffled.Then([](const QStringList& ids) { PageState::AllSceneRecord = ids; });
        if (all) return shuffled;
    }
    return all ? InOrder(Query(), PageState::AllSceneRecord) : Query();
}

void SceneDownloadedNewMediator::OnChoice() {
    AnalyticsMgr::TrackEventWithLabel("场景体验", "使用快捷筛选");
}

void SceneDownloadedNewMediator::OnNewCount(int count) {
    auto styles = _model->GetStyleList(true);
    styles[2].MyProperty = QString::number(count);
    View()->Menu(u"Style")->ResFreshNew(styles);
}

}  // namespace scene
