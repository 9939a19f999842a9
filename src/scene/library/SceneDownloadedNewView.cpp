#include "scene/library/SceneDownloadedNewView.h"

#include "data/VersionUpdateManager.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/Guide.h"
#include "models/PageState.h"
#include "models/Reports.h"
#include "models/Signals.h"
#include "models/WayBack.h"
#include "net/Arrivals.h"
#include "scene/library/Commands.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"
#include "util/UserDataModel.h"
#include "util/Util.h"

using namespace engine;
using models::PageState;
using util::AnalyticsMgr;

namespace scene {

namespace {

// Whoever comes to the rooms for the first time, by himself, and can download the one in which he learns. Who has been
// in a room knows them; who wants to see the tutorial again has all that forgotten.
bool IsNewcomer() {
    const util::BeginnerGuide seen = util::UserDataModel::Guide();
    return seen.sceneGuide == 0 && seen.sceneVideo == 0 && !models::followsLink &&
           models::CameFrom() == EScenePage::None && !Inject<models::IUserModel>()->LocalUserInfo().IsTravel &&
           util::Util::NetAvailable() && data::VersionUpdateManager::IsHeard();
}

}  // namespace

void SceneDownloadedNewMediator::OnRegister() {
    if (IsNewcomer()) {
        GoTo(models::GuideStep::StartDownload);
        BeginTutorial();
    }
    SceneListMediator::OnRegister();
    AnalyticsMgr::TrackPageBegin("场景体验首页");
    View()->filterSignal.AddListener(this, [] { models::CountTap("筛选场景按钮", "sceneScreen_Bt"); });
    net::Follow(this, net::DownloadType::Scene, [this](const QStringList&, net::Arrival now) {
        if (now == net::Arrival::Here && _model->SelectStyle.id == u"down") Fill(Visit(), false);
    });
    Child<UIButton>(View(), u"ProductScrollView/FilterPanel/DownloadBtn")->SetOnClick([this] {
        const Ids missing = _model->GetSceneAllList({.type = _model->SelectType, .down = 0});
        missing.Then(this, [this](const QStringList& ids) {
            Inject<SceneBatchDownSignal2Cmd>()->Dispatch({ids, {}, _model->SelectType});
        });
    });
    // Who has finished the tutorial, or left it for more rooms, gets the hint on the next stone's page.
    const util::BeginnerGuide seen = util::UserDataModel::Guide();
    const bool hasLearned = IsAt(models::GuideStep::Finished) || (IsAt(models::GuideStep::None) && seen.sceneGuide > 0);
    if (seen.StoneHint == 0 && hasLearned) util::UserDataModel::Shown(&util::BeginnerGuide::StoneHint);
}

// No film, advert or message of the first starts lies below it.
Task SceneDownloadedNewMediator::BeginTutorial() {
    const Ids room = _model->GetSceneAllList({.source = 3, .limit = 1});
    if ((co_await room).isEmpty()) co_return;
    while (ui::ViewManager::Instance().GetLastView() != ui::SceneDownloadedNewUI().ViewType) co_await NextFrame{};
    util::UserDataModel::Shown(&util::BeginnerGuide::sceneGuide);
    ui::ViewManager::Instance().Open(ui::SceneGuideUI());
}

void SceneDownloadedNewMediator::OnRemove() {
    Inject<models::SceneSeeSignal2Cmd>()->Dispatch(records::ENewPage::SceneAll);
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
