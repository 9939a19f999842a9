#include "house/home/DiyHomeView.h"

#include "engine/core/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Stage.h"
#include "house/plan/DrawHouseView.h"
#include "house/rooms/HouseScene.h"
#include "models/AddProducts.h"
#include "models/AppSignals.h"
#include "models/OwnStoneSignals.h"
#include "scene/materials/DraggingRaycast.h"
#include "scene/materials/ProductPanel.h"
#include "scene/materials/ProductTabs.h"
#include "scene/preview/PanoramaLook.h"
#include "scene/shortcuts/ToolButtons.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"

using namespace engine;
using records::ProductProcessType;
using scene::OperateType, scene::SceneMgr;
using ui::Tips, ui::TipsBox, ui::TipsType, ui::ViewManager;

namespace house {

namespace {

constexpr int kLibrary = 480;  // width of the library

DrawHouseView* PlanPanel() {
    return static_cast<DrawHouseView*>(ui::UIManager::Instance().ContainsKey(ui::DrawHouseViewUI().ViewType));
}

void AskToSave() {
    const auto save = [](const QString& name) { Inject<DiyCaseSaveSignal2Cmd>()->Dispatch(name); };
    TipsBox::CreatTipbox(
        QStringLiteral("请选择保存到相册或保存方案？"), QStringLiteral("保存"), [save] { save(kAlbumPicture); }, [] {},
        [save] {
            TipsBox::CreateInputTipsBox(
                QStringLiteral("保存方案名称"), SceneMgr::Instance().OfferedName(kFirstPlan),
                [save](const QString& name) { save(name.trimmed()); }, [] {});
        },
        QStringLiteral("保存相册"), QStringLiteral("保存方案"));
}

void Zoom(bool nearer) {
    if (HouseScene* house = HouseScene::Instance()) house->Cameras().Zoom(nearer);
}

}  // namespace

void DiyHomeView::OnCreate() {
    WireDesign();
    WirePanels();
}

// Connects the tools that concern the plan as a whole.
void DiyHomeView::WireDesign() {
    // The tools lie in a list that scrolls, as a low screen may not have room for all of them.
    QQuickItem* tools = Child(this, u"Left/Viewport/Content/Top_Layout");
    const auto tool = [tools](QStringView name, auto act) { Child<UIButton>(tools, name)->SetOnClick(act); };
    Child<UIButton>(this, u"Left/Btn_Return")->SetOnClick([] { Inject<DiyCaseQuitSignal2Cmd>()->Dispatch(); });
    tool(u"Tog_Save", AskToSave);
    tool(u"Tog_Clear", [] {
        if (HouseScene* house = HouseScene::Instance()) house->Reset();
    });
    tool(u"Tog_Open", [] { ViewManager::Instance().Open(ui::HouseDesignsViewUI()); });
    tool(u"Tog_ZoomAdd", [] { Zoom(true); });
    tool(u"Tog_ZoomMinus", [] { Zoom(false); });
    scene::WireTools(tools, [this](ProductProcessType page) {
        if (page != ProductProcessType::Null) return OpenStones();
        if (DrawHouseView* plan = PlanPanel()) plan->ClearDrawWallSelect();  // an active pen would take the finger
    });

    DrawHouseMgr* editor = DrawHouseMgr::Instance();
    auto undo = Child<ui::UIFadeButton>(this, u"Left/UndoRedo/Btn_Undo");
    auto redo = Child<ui::UIFadeButton>(this, u"Left/UndoRedo/Btn_Redo");
    const auto step = [](void (DHUnRedoMgr::*step)(int)) {
        DrawHouseMgr* editor = DrawHouseMgr::Instance();
        if (!editor) return;
        editor->HideCursor();
        (editor->UndoRedo().*step)(1);
    };
    undo->SetOnClick([step] { step(&DHUnRedoMgr::Undo); });
    redo->SetOnClick([step] { step(&DHUnRedoMgr::Redo); });
    if (editor) editor->UndoRedo().Init(undo, redo);
}

void DiyHomeView::WirePanels() {
    Child<UIToggle>(this, u"Right/Rect/Menu/Tog_Diy")->SetOnCheck([this](bool on) { ShowPlanPanel(on); });
    scene::WireProductTabs(Child(this, u"Right/Rect"));

    const QQuickItem* sizes = Child(this, u"Bottom/Size");
    connect(sizes, &QQuickItem::yChanged, this, &DiyHomeView::MakeRoom);
    connect(sizes, &QQuickItem::visibleChanged, this, &DiyHomeView::MakeRoom);

    _toggle2D = Child<UIToggle>(this, u"ViewModeGroup/Toggle_2D");
    _toggle3D = Child<UIToggle>(this, u"ViewModeGroup/Toggle_3D");
    _toggle2D->SetCheck(true, true);
    _toggle3D->SetOnCheck([this](bool on) { ViewSwitch(on); });
    Child<UIButton>(this, u"Left/Tog_LeftPopUp")->SetOnClick([this] { OpenTools(false); });
    Child<UIButton>(this, u"Btn_LeftPopUp")->SetOnClick([this] { OpenTools(true); });
    Child<UIButton>(this, u"Right/Rect/Btn_RightPopUp")->SetOnClick([this] { OpenLibrary(!_libraryOpen); });
    Child<UIButton>(this, u"Right/Rect/AddStoneBtn")->SetOnClick([] {
        Inject<models::CustomizeStoneAddOpenSignal2Cmd>()->Dispatch(models::FromLibrary);
    });
}

// The panel stays open behind the stones.
void DiyHomeView::ShowPlanPanel(bool on) {
    if (on) ViewManager::Instance().CloseSamePriority(ui::CommonProductViewUI());
    if (DrawHouseView* panel = PlanPanel())
        panel->Show(on);
    else if (on)
        ViewManager::Instance().OpenSamePriority(ui::DrawHouseViewUI());
}

// In 3D the house has the screen for itself. The tools belong to the plan: their handle leads back to it.
void DiyHomeView::ViewSwitch(bool is3D) {
    SceneMgr::Select(nullptr);
    Inject<ViewSwitchSignal2Cmd>()->Dispatch(is3D ? ViewMode::D3 : ViewMode::D2);
    SceneMgr::Instance()._operateSystem.SetViewFree(is3D);
    const DrawHouseMgr* editor = DrawHouseMgr::Instance();
    _isBare = is3D && editor && editor->House().WallList().empty();
    OpenTools(!is3D);
}

void DiyHomeView::OpenTools(bool open) {
    if (open && _toggle3D->IsOn()) return _toggle2D->SetIsOn(true);
    _toolsOpen = open;
    if (!open) SceneMgr::Select(nullptr);
    Q_EMIT changed();
    OpenLibrary(open);
}

// The middle of the view moves with the panel, so that the house is never behind it, nor behind the tools.
void DiyHomeView::OpenLibrary(bool open) {
    if (open == _libraryOpen) return;
    const auto slide = [this](double covered) {
        if (HouseScene* house = HouseScene::Instance()) house->Cameras().SetCovered(float(covered));
        if (covered == (_libraryOpen ? kLibrary : 0)) MakeRoom();
    };
    _sliding.Stop();
    _sliding = Tween(this, 0.2, open ? 0 : kLibrary, open ? kLibrary : 0, slide, QEasingCurve::OutCubic);
    _libraryOpen = open;
    Q_EMIT changed();
    Events::Broadcast(scene::MoveRotateRect, 0, int(Stage::kWidth) - (open ? kLibrary : 0));
}

void DiyHomeView::OpenStones() {
    if (Child<UIToggle>(this, u"Right/Rect/Menu/Tog_Diy")->IsOn()) scene::OpenProductTab(Child(this, u"Right/Rect"));
    OpenLibrary(true);
}

void DiyHomeView::OpenPlan() {
    Child<UIToggle>(this, u"Right/Rect/Menu/Tog_Diy")->SetIsOn(true);
}

void DiyHomeView::OpenCustomize() {
    scene::OpenCustomizeTab(Child(this, u"Right/Rect"));
}

void DiyHomeView::SetDragging(bool dragging) {
    _dragging = dragging;
    Q_EMIT changed();
}

void DiyHomeView::MakeRoom() {
    // When the user goes from one pattern to the next, none is selected for a moment.
    Delay(this, 0, [this] {
        const QQuickItem* sizes = Child(this, u"Bottom/Size");
        const double covered = sizes->isVisible() ? height() - sizes->y() + 24 : 0;  // with the handles of a pattern
        if (HouseScene* house = HouseScene::Instance()) house->MakeRoom(float(covered));
    });
}

void DiyHomeMediator::OnRegister() {
    _scene3dModel->InitRightParent(Child(View(), u"Right/Rect/ViewParent"));
    View()->OpenPlan();
    SceneMgr::Instance()._operateSystem.SetState(OperateType::None);

    Events::Add(LayoutClear, this, [this] { Child<ToggleGroup>(View(), u"Left")->SetAllOff(); });
    Events::Add(CleanSheet, this, [this] {
        View()->OpenPlan();
        if (DrawHouseView* panel = PlanPanel()) panel->DrawOnCleanSheet();
    });
    Events::Add(scene::ProcessOver, this, [this](ProductProcessType) { View()->OpenLibrary(false); });
    Events::Add(scene::ProductViewsPopUp, this, [this](bool open) {
        if (open) View()->OpenStones();  // the editor of a pattern takes its stones from the library
    });
    Events::Add(scene::IsDrange, this, [this](bool dragging) { View()->SetDragging(dragging); });
    Events::Add(scene::HpSelected, this, [this](const scene::ReviseMesh* piece, bool) {
        // Taps that select nothing, such as those of the pen, do not move the plan.
        const bool isSelected = piece || SceneMgr::Instance().SelectedHp();
        if (std::exchange(_isSelected, isSelected) || isSelected) View()->MakeRoom();
    });
    Events::Add(scene::Scene3dAddStoneBtn, this,
                [this](bool show) { Child<UIButton>(View(), u"Right/Rect/AddStoneBtn")->SetActive(show); });
    Inject<models::AddCustomizeProductSignal>()->AddListener(this, [this](const auto&) { View()->OpenCustomize(); });
    Inject<models::MainMaskVisableSignal2UI>()->AddListener(
        this, [this](bool show) { Child(View(), u"MainMask")->setVisible(show); });
    Tips* hint = Tips::Create(TipsType::MESSAGE_MOVE, QStringLiteral("画出户型，试铺石材：从光标向外拖，就是一面墙"));
    if (hint) hint->setParentItem(Child(View(), u"Hint"));  // below the switch of the view
    util::AnalyticsMgr::TrackPage(this, QStringLiteral("小工具排版页面"));
}

void DiyHomeMediator::OnRemove() {
    SceneMgr::Instance()._operateSystem.SetState(OperateType::None);
    SceneMgr::Instance()._operateSystem.SetViewFree(false);
}

}  // namespace house
