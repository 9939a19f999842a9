#include "scene/workspace/Scene3dHomeMediator.h"

#include "engine/core/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/Moments.h"
#include "models/PageState.h"
#include "models/Reports.h"
#include "scene/camera/MouseScrollWheel.h"
#include "scene/core/SceneMgr.h"
#include "scene/materials/DraggingRaycast.h"
#include "scene/materials/ProductPanel.h"
#include "scene/materials/ProductTabs.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"
#include "util/AppConst.h"
#include "util/UserDataModel.h"

using namespace engine;
using models::CaptureSceneSignal2Cmd, models::PageState, models::SceneQuitSignal2Cmd, models::SceneSaveSignal2Cmd;
using util::AnalyticsMgr, util::AppConst;

namespace scene {

namespace {

constexpr int kWorkspace = 4;  // who picks pictures for stones of the user's own

}  // namespace

void Scene3dHomeMediator::OnRegister() {
    AnswerView();
    FollowSelection();
    FollowLibrary();
    _userModel->CustomePictureSource = kWorkspace;
    _scene3dModel->InitRightParent(Child(View(), u"Right/Rect/ViewParent"));
    View()->OpenLibrary();
    GuideNewcomer();
    ShowRotateHint();
    AnalyticsMgr::TrackPage(this, QStringLiteral("场景打开页面"));
    models::CountTap("打开场景", "scene_opene", SceneMgr::Instance().Scene().id);
}

void Scene3dHomeMediator::OnRemove() {
    PageState::IsOpenFullScreen = PageState::OpenAutomaticRotation = false;
}

void Scene3dHomeMediator::AnswerView() {
    View()->QuitAction = [] { Inject<SceneQuitSignal2Cmd>()->Dispatch(); };
    View()->SaveQuitAction = [](const QString& name) { Inject<SceneSaveSignal2Cmd>()->Dispatch(name); };
    View()->CaptureAction = [] { Inject<CaptureSceneSignal2Cmd>()->Dispatch(); };
    View()->ShareAction = [] {
        Tell(models::Moment::RoomShared);
        Inject<models::SceneShareSignal2Cmd>()->Dispatch();
    };
    // The pages of the sign-in close first.
    Inject<models::LoginInitFinishSignal2UI>()->AddListener(
        this, [this] { Delay(View(), 0, [view = View()] { view->ShareIfWished(); }); });
    View()->_uploadAction = [] { Inject<models::CustomizeStoneAddOpenSignal2Cmd>()->Dispatch(kWorkspace); };
}

void Scene3dHomeMediator::FollowSelection() {
    Events::Add(SplitCompose, this, [this](bool continues) { View()->Switch2Split(continues); });
    Events::Add(ProcessOver, this, [this](records::ProductProcessType) { View()->RightPopUpBtnOnCheck(false); });
    Events::Add(ControlAutoRotate, this, [this](bool on) { View()->SetAutoRotate(on); });
}

void Scene3dHomeMediator::FollowLibrary() {
    Events::Add(ProductViewsPopUp, this, [this](bool open) { ProductsViewPopUp(open); });
    Events::Add(PaveListOpen, this, [this](bool open) { View()->SetSchemesOpen(open); });
    Events::Add(IsDrange, this, [this](bool dragging) { View()->SetAddStoneBtn(dragging); });
    Events::Add(Scene3dAddStoneBtn, this,
                [this](bool show) { Child<UIButton>(View(), u"Right/Rect/AddStoneBtn")->SetActive(show); });
    Inject<models::AddCustomizeProductSignal>()->AddListener(
        this, [this](const auto&) { OpenCustomizeTab(Child(View(), u"Right/Rect")); });
    Inject<models::RightPanelVisableSignal2UI>()->AddListener(
        this, [this](bool show) { View()->RightPopUpBtnOnCheck(show); });
    Inject<models::MainMaskVisableSignal2UI>()->AddListener(this, [this](bool show) { View()->SetMainMask(show); });
}

// The library makes way for a stone that is dragged out of it, unless a tool takes that.
void Scene3dHomeMediator::ProductsViewPopUp(bool open) {
    if (open || _processModel->ProcessType == records::ProductProcessType::Null) View()->RightPopUpBtnOnCheck(open);
}

// Each hint has its turn: the film or the tutorial on the first visit, how to look around on a later one.
void Scene3dHomeMediator::GuideNewcomer() {
    if (models::IsLed()) return util::UserDataModel::Shown(&util::BeginnerGuide::sceneVideo);
    const util::BeginnerGuide guide = util::UserDataModel::Guide();
    const QString film = _userModel->GetCommonFileUrl(QStringLiteral("CJvideo"));
    if (guide.sceneVideo <= 0 && !film.isEmpty()) {
        records::VideoData video;
        video.url = AppConst::WebResource() + film;
        video.forcedPlayTime = 3;
        video.title = QStringLiteral("场景功能视频引导");
        video.source = records::VideoSource::SceneVideo;
        Events::Broadcast(models::OpenVideoView, video);
        util::UserDataModel::Shown(&util::BeginnerGuide::sceneVideo);
    } else if (guide.VrHint <= 0 && SceneMgr::Instance().Scene().type_id == data::TScene::Panorama) {
        ui::ViewManager::Instance().Open(ui::VrGuideViewUI());
    }
}

Task Scene3dHomeMediator::ShowRotateHint() {
    co_await Seconds{1};
    // The film, and then a page that says the same; or the tutorial.
    for (const ui::BaseUI& page :
         {ui::BaseUI(ui::VideolUI()), ui::BaseUI(ui::VrGuideViewUI()), ui::BaseUI(ui::SceneGuideUI())})
        if (ui::ViewManager::Instance().Contains(page)) co_return;
    if (SceneMgr::Instance().Scene().LooksAround())
        ui::Tips::Create(ui::TipsType::MESSAGE_WARING, QStringLiteral("双指缩放场景大小，单指滑动转动场景"));
}

}  // namespace scene
