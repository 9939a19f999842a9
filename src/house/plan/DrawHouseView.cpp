#include "house/plan/DrawHouseView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "house/plan/DrawHouseMgr.h"
#include "house/plan/VornOperateManager.h"

using engine::Child, engine::UIButton, engine::UIToggle;

namespace house {

static QVector2D Middle() {
    const QSizeF screen = engine::Screen::Size();
    return {float(screen.width()) / 2, float(screen.height()) / 2};
}

void DrawHouseView::OnCreate() {
    const DrawHouseMgr* editor = DrawHouseMgr::Instance();
    QQuickItem* list = Child(this, u"List/Viewport/Content");
    _drawWallTog = Child<UIToggle>(list, u"DrawGroup/DrawWall");
    _drawWallTog->SetOnCheck([this](bool on) { DrawWallTogOnValueChanged(on); }, editor && editor->CanDraw());
    Child<UIButton>(list, u"Btn_ResetCursor")->SetOnClick([] {
        if (DrawHouseMgr* editor = DrawHouseMgr::Instance()) editor->HideCursor();
    });
}

void DrawHouseView::DrawWallTogOnValueChanged(bool on) {
    if (DrawHouseMgr* editor = DrawHouseMgr::Instance()) editor->SetOperate(on ? OperateEN::FreeDraw : OperateEN::Drag);
    if (on) VornOperateManager::SaveAddUp(AddUpType::TypeSetting);
}

void DrawHouseView::Show(bool on) {
    setVisible(on);
    DrawHouseMgr* editor = DrawHouseMgr::Instance();
    if (!editor || !_drawWallTog->IsOn()) return;
    editor->SetOperate(on ? OperateEN::FreeDraw : OperateEN::Drag);
    if (on && editor->House().WallList().empty()) DrawOnCleanSheet();
}

void DrawHouseView::DrawOnCleanSheet() {
    DrawHouseMgr* editor = DrawHouseMgr::Instance();
    if (!editor) return;
    _drawWallTog->SetIsOn(true);
    editor->ShowCursor(Middle());
}

void DrawHouseView::TakePen(bool onCleanSheet) {
    DrawHouseMgr* editor = DrawHouseMgr::Instance();
    if (!isVisible() || !editor || !editor->Camera().GetCamera()->Shows() ||
        engine::Pointers::IsOverInterface(Middle()))
        return;
    if (!onCleanSheet) return _drawWallTog->SetIsOn(true);
    ClearDrawWallSelect();
    editor->Reset();
    DrawOnCleanSheet();
}

void DrawHouseMediator::OnRegister() {
    _scene3dModel->SetPanel2RightRect(View());
    engine::Events::Add(LayoutClear, this, [this] { View()->ClearDrawWallSelect(); });
}

}  // namespace house
