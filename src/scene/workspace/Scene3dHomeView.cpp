/*
 * Connects the controls of the open room's page with the scene, the library and the rest of the
 * app. Clicks lead to dispatched signals, broadcast events or calls on the SceneMgr singleton,
 * while the page's own state sits in bool members whose change is announced by changed() for the
 * template's bindings. The library opens and closes through one method, whoever asks for it.
 * Dialogs, sign-in and fades finish later, so their callbacks check a QPointer or a flag to learn
 * whether the request still stands.
 */
#include "scene/workspace/Scene3dHomeView.h"

#include "engine/core/Tween.h"
#include "engine/platform/Video.h"
#include "engine/scene/Pointer.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Stage.h"
#include "models/AccountSignals.h"
#include "models/AddProducts.h"
#include "models/AppSignals.h"
#include "models/DeviceModel.h"
#include "models/Furniture.h"
#include "models/Moments.h"
#include "models/OwnStoneSignals.h"
#include "models/PageState.h"
#include "models/ProcessModel.h"
#include "models/Reports.h"
#include "models/SceneSignals.h"
#include "models/ToolWork.h"
#include "models/ViewLock.h"
#include "models/WayBack.h"
#include "scene/camera/Hots.h"
#include "scene/camera/MouseScrollWheel.h"
#include "scene/commands/CadSenderCmd.h"
#include "scene/commands/CameraEffects.h"
#include "scene/core/UndoRedoMgr.h"
#include "scene/film/SceneDownloadedView.h"
#include "scene/materials/DraggingRaycast.h"
#include "scene/materials/ProductPanel.h"
#include "scene/materials/ProductTabs.h"
#include "scene/preview/PanoramaLook.h"
#include "scene/shortcuts/ToolButtons.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"
#include "util/AppConst.h"
#include "util/Session.h"

using namespace engine;
using models::ELoginMessage, models::EPowerType, models::Furniture, models::PageState;
using records::ProductProcessType;
using ui::TipsBox, ui::ViewManager;
using util::AnalyticsMgr, util::AppConst;

namespace scene {

namespace {

constexpr int kLibraryEdge = 1568;  // the left edge of the open library
// Compared with a counter that PopUpLibrary raises, so it limits how often the library shows
// itself, not how often a room is opened.
constexpr int kNewcomerVisits = 10;

const data::TScene& Room() {
    return SceneMgr::Instance().Scene();
}

}  // namespace

// The order matters. WireShowroom hides the split button after WireStone has set it up, and its
// rotation handler uses _applyProduct, which is null until WireViews has run. Rotation must
// therefore not be switched on before this method is done.
void Scene3dHomeView::OnCreate() {
    WireWork();
    WireStone();
    WireShowroom();
    WireViews();
    WireLibrary();
    FollowTools();
}

// The property is CONSTANT, so bindings do not expect it to change: the room has to be set in
// SceneMgr before the page is built. A room of the single-view type still does not count if it has
// rotation data or is furniture.
bool Scene3dHomeView::IsSingleView() const {
    return Room().type_id == data::TScene::SingleView && Room().rotation.isEmpty() &&
           !SceneMgr::Instance().IsFurniture();
}

// Also drops a wish to share that is still waiting for the sign-in. A guest who taps share and
// then save is thus not surprised by a share after signing in. Furniture of a zone passes before
// the user's power is looked at.
bool Scene3dHomeView::CheckUser() {
    _wishesToShare = false;
    return Furniture::IsOfZone(Room()) || _user->CheckPower(EPowerType::Register, ELoginMessage::Scene);
}

// Undo, save, share, leave, full screen
void Scene3dHomeView::WireWork() {
    auto undo = Child<ui::UIFadeButton>(this, u"Left/UndoRedo/Btn_Undo");
    auto redo = Child<ui::UIFadeButton>(this, u"Left/UndoRedo/Btn_Redo");
    UndoRedoMgr::Instance().Init(undo, redo);
    undo->SetOnClick([] { UndoRedoMgr::Instance().Undo(); });
    redo->SetOnClick([] { UndoRedoMgr::Instance().Redo(); });

    Child<UIButton>(this, u"Left/Btn_Return")->SetOnClick([this] { AskToQuit(); });
    Child<UIButton>(this, u"Left/Bottom_Layout/Btn_Save")->SetOnClick([this] { AskToSave(); });
    Child<UIButton>(this, u"Left/Bottom_Layout/Tog_LeftPopUp")->SetOnClick([this] { SetFullScreen(true); });
    Child<UIButton>(this, u"Btn_QuitFullScreen")->SetOnClick([this] { SetFullScreen(false); });

    Child<UIButton>(this, u"Left/Bottom_Layout/Btn_Share")->SetOnClick([this] {
        // CheckUser clears the wish first and the assignment then sets it again for a guest, so
        // the order of the two is what keeps the wish alive.
        _wishesToShare = !CheckUser();
        if (!_wishesToShare) Share();
    });
    // Shares only after the pages of the sign-in have closed.
    Inject<models::LoginInitFinishSignal2UI>()->AddListener(this, [this] {
        // The wish is taken back with std::exchange before the sign-in is tested, so one tap leads
        // to one share at most, and a sign-in signal without a signed-in user uses it up too.
        Delay(this, 0, [this] {
            if (std::exchange(_wishesToShare, false) && util::IsSignedIn()) Share();
        });
    });
}

void Scene3dHomeView::Share() {
    SetAutoRotate(false);
    Tell(models::Moment::RoomShared);
    Inject<models::SceneShareSignal2Cmd>()->Dispatch();
    models::CountTap("分享场景按钮", "shareScene_Bt", Room().id);
}

void Scene3dHomeView::AskToQuit() {
    SceneMgr::Select(nullptr);
    // The question may be answered after the page has gone; the QPointer is then null and no quit
    // signal is sent for a room that is no longer shown.
    models::AskToLeaveRoom([view = QPointer(this)] {
        if (view) Inject<models::SceneQuitSignal2Cmd>()->Dispatch();
    });
}

// Saves the design under a name that the user gives, and puts a picture of the room into the album. The picture shows
// the room as it was when the user tapped the button.
void Scene3dHomeView::AskToSave() {
    // Guests are turned away before anything in the room changes, so their selection and rotation
    // stay as they were.
    if (!CheckUser()) return;
    models::CountTap("保存按钮", "save_Bt", Room().id);
    SceneMgr::Select(nullptr);
    SetAutoRotate(false);
    // The lock is a capture of the callback, so it lasts as long as the box keeps that callback,
    // through the time the user spends typing. Moving it into a local variable would release it as
    // soon as this method returns.
    TipsBox::CreateInputTipsBox(
        QStringLiteral("保存当前场景"), SceneMgr::Instance().OfferedName(Room().name),
        [view = QPointer(this), lock = models::ViewLock()](const QString& name) {
            if (!view) return;
            // The album's picture first: it is drawn before the others, while the mask for saving covers the room.
            Inject<models::CaptureSceneSignal2Cmd>()->Dispatch();
            Inject<models::SceneSaveSignal2Cmd>()->Dispatch(name.trimmed());
        },
        [] {}, QStringLiteral("确定"), QStringLiteral("请输入方案名称"));
}

void Scene3dHomeView::SetFullScreen(bool full) {
    _fullScreen = full;
    Q_EMIT changed();
    if (full) {
        // Only furniture starts to turn in full screen, and only then is the shared flag set.
        // Leaving resets both without asking what the room is, which does no harm for other rooms.
        if (SceneMgr::Instance().IsFurniture()) {
            SetAutoRotate(true);
            PageState::IsOpenFullScreen = true;
        }
        SceneMgr::Instance()._operateSystem.LookAround();
        _lightControl->Close();
        ViewManager::Instance().CloseHighPriority(ui::CommonProductViewUI(), false);
        models::CountTap("全屏按钮", "fullScreen_Bt");
    } else {
        SetAutoRotate(false);
        PageState::IsOpenFullScreen = false;
    }
}

void Scene3dHomeView::WireStone() {
    // Laying a piece and cutting need a stone from the library, so these two tools open it; the
    // others leave it as it is.
    WireTools(Child(this, u"Left/Top_Layout"), [this](ProductProcessType page) {
        if (page == ProductProcessType::Piece || page == ProductProcessType::Cut) RightPopUpBtnOnCheck(true);
        if (page == ProductProcessType::Cut) models::CountTap("切割按钮", "cut_Bt");
    });

    // SceneMgr outlives the page, so a split left over from an earlier room has to be cleared
    // here, to match the hidden compose button.
    SceneMgr::Instance()._isSceneSplited = false;
    auto split = Child<UIButton>(this, u"Left/Top_Layout/Tog_Split");
    auto compose = Child<UIButton>(this, u"Left/Top_Layout/Tog_Compose");
    compose->SetActive(false);
    split->SetOnClick([this] { SetSplit(true); });
    compose->SetOnClick([this] { SetSplit(false); });
    // SetSplit broadcasts this event as well, so one tap on split reaches SplitFlicker twice: with
    // false from here, and with true from SetSplit itself.
    Events::Add(SplitCompose, this, [](bool continues) { SceneMgr::Instance().SplitFlicker(false, continues); });

    auto borders = Child<UIButton>(this, u"Left/Top_Layout/Tog_LineTypes");
    borders->SetActive(CameraEffects::Instance().ActiveLineTypes());
    borders->SetOnClick([] { ViewManager::Instance().Open(ui::LineTypeViewUI()); });
}

void Scene3dHomeView::SetSplit(bool split) {
    // Set before the broadcast, so that listeners who read the flag find the new state and not the
    // old one.
    SceneMgr::Instance()._isSceneSplited = split;
    Events::Broadcast(SplitCompose, split);
    if (split) {
        models::CountTap("拆分按钮", "split_Bt");
        // The guide comes up at each split until the stored value is 1; joining the stones again
        // does not bring it.
        if (Inject<models::IDeviceModel>()->SplitGuide() != 1) ViewManager::Instance().Open(ui::SplitGuideViewUI());
    }
    Child<UIButton>(this, u"Left/Top_Layout/Tog_Split")->SetActive(!split);
    Child<UIButton>(this, u"Left/Top_Layout/Tog_Compose")->SetActive(split);
    SceneMgr::Instance().SplitFlicker(true, split);
}

// A showroom's furniture can be looked at from all sides, and taken away; its stone has two finishes.
void Scene3dHomeView::WireShowroom() {
    const bool furniture = SceneMgr::Instance().IsFurniture();
    _autoFurnture = Child<UIToggle>(this, u"Left/Top_Layout/Toggle_Auto");
    _autoFurnture->SetActive(furniture);
    auto music = Child<Video>(this, u"Music");
    music->SetLoop(true);
    // The piece is drawn once, when the page is built: bounded(1, 4) gives 1, 2 or 3, since the
    // upper bound is excluded. Switching rotation off and on again in the same room therefore
    // starts the same piece.
    _autoFurnture->SetOnCheck([this, music, piece = QRandomGenerator::global()->bounded(1, 4)](bool on) {
        if (on)
            music->Open(SceneMusic(piece));
        else
            music->Stop();
        _applyProduct->SetIsOn(false);
        // There may be no camera control; the shared flag is still set below, so it follows the
        // toggle and not the camera.
        if (auto look = MouseScrollWheel::Instance()) look->SetAutoCamer(on);
        PageState::OpenAutomaticRotation = on;
    });
    Events::Add(ControlAutoRotate, this, [this](bool on) { SetAutoRotate(on); });
    auto hide = Child<UIToggle>(this, u"Left/Top_Layout/Toggle_Furnture");
    hide->SetActive(furniture);
    hide->SetOnCheck([](bool on) {
        if (auto look = MouseScrollWheel::Instance()) look->SetFurnitureSwitching(on);
    });
    auto matte = Child<UIButton>(this, u"Left/Top_Layout/Tog_MatteFace");
    auto glossy = Child<UIButton>(this, u"Left/Top_Layout/Toggle_Glossy");
    matte->SetOnClick([this] { SetFinish(false); });
    glossy->SetOnClick([this] { SetFinish(true); });
    const auto offerOther = [=] {  // a saved design brings its finish
        // Offers the finish that the room does not have: a matte showroom shows the glossy button
        // and the other way round. Outside a showroom both stay hidden.
        matte->SetActive(furniture && !SceneMgr::Instance().IsMatte());
        glossy->SetActive(furniture && SceneMgr::Instance().IsMatte());
    };
    // Passing this page as the context ends the connection with the page, which matters because
    // the sender is a singleton that lives on.
    connect(&SceneMgr::Instance(), &SceneMgr::finishChanged, this, offerOther);
    // The signal reports later changes; the first state has to be read by hand.
    offerOther();
    if (furniture) Child<UIButton>(this, u"Left/Top_Layout/Tog_Split")->SetActive(false);
}

// The buttons are not touched here: they change through finishChanged, as they also do when a
// saved design is loaded.
void Scene3dHomeView::SetFinish(bool polished) {
    SceneMgr::Instance().SetMatte(!polished);
    UndoRedoMgr::Instance().SetUnsaved();
    SceneMgr::Instance().SplitFlicker(true, !polished);
}

// Other views of the room, and the names of its stones
void Scene3dHomeView::WireViews() {
    _applyProduct = Child<UIToggle>(this, u"Right/Rect/Fold/Btn_ApplyProduct");
    _applyProduct->SetActive(ISActiveHot());
    _applyProduct->SetOnCheck([this](bool on) { ApplyProductBtnOnclick(on); });

    // A zone's furniture counts as having no lenses, whatever CameraEffects reports, so the lens
    // button stays hidden for it.
    const int lenses = Furniture::IsOfZone(Room()) ? 0 : CameraEffects::Instance().NumberOfLenses();
    auto furniture = Child<UIToggle>(this, u"Right/Rect/Unfold/Tog_Furniture");
    // The furniture toggle and the lens button exclude each other, since both start SwitchView.
    // With 3 lenses the lens button shows and the toggle is hidden; with 0 lenses the toggle shows
    // if the room's furniture can be exchanged, otherwise neither does.
    const bool canExchange = SceneMgr::CanExchangeFurniture(Room()) && lenses == 0;
    furniture->ResetActive(canExchange, canExchange);
    furniture->SetOnCheck([this](bool) { SwitchView(); });
    auto lens = Child<UIButton>(this, u"Right/Rect/Unfold/Btn_MultiLens");
    lens->SetActive(lenses > 0);
    lens->SetOnClick([this] { SwitchView(); });
    Child<UIButton>(this, u"Right/Rect/Unfold/Btn_Film")->SetOnClick([this] {
        // The page of the film takes the place of the list of schemes.
        Inject<models::ToolWork>()->AskToLeave([self = QPointer(this)] {
            if (!self) return;
            self->SetAutoRotate(false);
            Inject<OpenCameraRecodSignal2Cmd>()->Dispatch();
        });
    });

    // SetFullScreen(true) closes this control without a null test, so it has to exist before the
    // user can tap the full-screen button.
    _lightControl = new LightControl(this);

    auto cad = Child<UIButton>(this, u"Right/Rect/Unfold/Btn_CAD");
    // The button exists only for rooms that come with a CAD package, so the request below needs no
    // test for one.
    cad->SetActive(!Room().package_cad.isEmpty());
    cad->SetOnClick([] {
        if (!TipsBox::CheckNet()) return;
        AnalyticsMgr::TrackEventWithSceneParas("场景内部功能按钮统计", "点击CAD按钮", Room());
        AskForCad({.id = Room().id, .receiver = {}, .type = CadSendType::scene, .scene_id = {}});
    });
}

void Scene3dHomeView::ApplyProductBtnOnclick(bool on) {
    if (on) {
        AnalyticsMgr::TrackEventWithLabel("场景内部功能按钮统计", "点击应用品种按钮");
        models::CountTap("应用品种按钮", "applyProduct_Bt");
    }
    // Runs for both states, as the marks have to be taken away too; what follows concerns
    // switching on.
    ViewHotApplyBoard(on, Child(this, u"HotParent"));
    if (!on) return;
    const auto stones = GetHotDatas(Room().type_id);
    // A missing list and an empty one are treated alike: both report that nothing is marked.
    Tell(stones && !stones->empty() ? models::Moment::StonesMarked : models::Moment::NothingMarked);
}

// Fades the room out, changes the view, and fades the room in again.
Task Scene3dHomeView::SwitchView() {
    constexpr double kFade = 0.6;
    // Ignores taps until the running change is over. Two at once would each reset the camera
    // effect, and the first to finish would clear the flag while the second still worked.
    if (_switching) co_return;
    _switching = true;
    Q_EMIT changed();
    SceneMgr::Instance()._operateSystem.LookAround();
    _applyProduct->SetIsOn(false);
    // Waits for the fade that the template starts on switching, so that the change itself happens
    // out of sight. The wait and the length of that fade belong together.
    co_await Seconds{kFade};
    co_await CameraEffects::Instance().ResetMainCameraEffect();
    // Taps meanwhile changed nothing, and a damaged view leaves the room as it was.
    const bool hasFurniture = World::Instance().Find(QStringLiteral("furnitureeffect"));
    // The toggle is set from what stands in the room and not from the tap, because the change may
    // have failed and because the lens button comes through here as well.
    Child<UIToggle>(this, u"Right/Rect/Unfold/Tog_Furniture")->SetCheck(hasFurniture, true);
    _switching = false;
    Q_EMIT changed();
}

void Scene3dHomeView::WireLibrary() {
    WireProductTabs(Child(this, u"Right/Rect"));
    Child<UIButton>(this, u"Right/Rect/Btn_RightPopUp")->SetOnClick([this] { RightPopUpBtnOnCheck(!_libraryOpen); });
    Child<UIButton>(this, u"Right/Rect/AddStoneBtn")->SetOnClick([this] {
        if (CheckUser()) Inject<models::CustomizeStoneAddOpenSignal2Cmd>()->Dispatch(models::FromLibrary);
    });
}

// Lets the page and its library make way when something else needs the place.
void Scene3dHomeView::FollowTools() {
    Events::Add(ProcessOver, this, [this](ProductProcessType) { RightPopUpBtnOnCheck(false); });
    // While a tool is open, the library stays, because the tool takes the stone that is dragged out of it.
    Events::Add(ProductViewsPopUp, this, [this](bool open) {
        // Lets a request to open pass at all times, but a request to close only when no tool is at
        // work. With the cutting tool open, a close is ignored; the library then goes when
        // ProcessOver arrives.
        const bool isTaken = Inject<models::IProcessModel>()->ProcessType != ProductProcessType::Null;
        if (open || !isTaken) RightPopUpBtnOnCheck(open);
    });
    // The reference names a member of this page, so it stays valid as long as the page does; a
    // local variable passed here would not.
    const auto follow = [this](const Event<bool>& event, bool& flag) {
        Events::Add(event, this, [this, &flag](bool on) {
            flag = on;
            Q_EMIT changed();
        });
    };
    follow(PaveListOpen, _schemesOpen);
    follow(IsDrange, _dragging);
    Events::Add(Scene3dAddStoneBtn, this,
                [this](bool show) { Child<UIButton>(this, u"Right/Rect/AddStoneBtn")->SetActive(show); });
    Inject<models::AddCustomizeProductSignal>()->AddListener(
        this, [this](const auto&) { OpenCustomizeTab(Child(this, u"Right/Rect")); });
    Inject<models::RightPanelVisableSignal2UI>()->AddListener(this, [this](bool show) { RightPopUpBtnOnCheck(show); });
    Inject<models::MainMaskVisableSignal2UI>()->AddListener(
        this, [this](bool show) { Child(this, u"MainMask")->setVisible(show); });
}

void Scene3dHomeView::OpenLibrary() {
    OpenProductTab(Child(this, u"Right/Rect"));
    // With a stored count of 9 the library still shows itself and the count becomes 10; on the
    // next visit 10 < 10 fails and it stays closed.
    if (!models::IsLed() && AppConst::SceneEnterCount() < kNewcomerVisits) PopUpLibrary();
}

// Shows new users where the library is: it opens, and closes again if the user does not begin to use it.
Task Scene3dHomeView::PopUpLibrary() {
    RightPopUpBtnOnCheck(true);
    bool used = false;
    // Looks at the touches frame by frame for about 2.5 seconds, adding up real frame times, so a
    // slow device waits as long as a fast one. One sign of use is enough: used is never set back.
    for (double past = 0; past < 2.5; past += FrameLoop::Instance().DeltaTime()) {
        co_await NextFrame{};
        // Touches count to the right of 1568, where the open library lies; a touch at 1568 itself
        // does not.
        for (const Touch& touch : Pointers::Touches()) used |= touch.position.x() > kLibraryEdge;
        // A tool that is open takes stones from the library, so closing it now would be in the
        // way.
        used |= Inject<models::IProcessModel>()->ProcessType != records::ProductProcessType::Null;
    }
    // Raised after the wait, so a showing that is cut short before this point is not counted.
    AppConst::SceneEnterCount = AppConst::SceneEnterCount() + 1;
    if (!used) RightPopUpBtnOnCheck(false);
}

void Scene3dHomeView::RightPopUpBtnOnCheck(bool open) {
    // Many events ask for the same state; stopping here keeps them from repeating the broadcast
    // and the report of an opened library.
    if (open == _libraryOpen) return;
    _libraryOpen = open;
    Q_EMIT changed();
    // Gives the area for turning the room its new right edge: up to the library while that is
    // open, else the full width of the stage.
    Events::Broadcast(MoveRotateRect, 0, open ? kLibraryEdge : int(Stage::kWidth));
    if (open) Tell(models::Moment::LibraryOpened);
}

}  // namespace scene
