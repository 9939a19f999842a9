/*
 * Surrounds a tool that runs without a room with the product tabs and a return button. The view
 * wires the controls, while the mediator sets the shared state.
 */
#include "tools/ShortCutToolView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/OwnStoneSignals.h"
#include "models/ToolWork.h"
#include "scene/materials/ProductTabs.h"
#include "ui/ViewManager.h"

using engine::Child;
using ui::ViewManager;

namespace tools {

void ShortCutToolView::OnCreate() {
    scene::WireProductTabs(Child(this, u"Right/Rect"));
    Child<engine::UIButton>(this, u"Top/Button_return")->SetOnClick([this] {
        // QPointer, because the page may be gone by the time the user answers.
        engine::Inject<models::ToolWork>()->AskToLeave([view = QPointer(this)] {
            ViewManager::Instance().Close(ui::UIPriority::ONE_ONE);
            ViewManager::Instance().Close(view);
        });
    });
}

void ShortCutToolMediator::OnRegister() {
    QQuickItem* side = Child(View(), u"Right/Rect");
    _scene3dModel->InitRightParent(Child(side, u"ViewParent"));
    // Must be set before a tool opens, as ToolSession reads it for the page's name.
    _processModel->InShortcutTool = true;
    engine::Inject<models::AddCustomizeProductSignal>()->AddListener(
        this, [side](const auto&) { scene::OpenCustomizeTab(side); });
    scene::OpenProductTab(side);
}

}  // namespace tools
