#include "tools/cutting/ShortCutCuttingView.h"

#include "engine/ui/Child.h"

namespace tools {

void ShortCutCuttingView::OnCreate() {
    ShortCutToolView::OnCreate();
    _tool = engine::Child<CuttingView>(this, u"Cutting");
    _tool->OnCreate();
}

void ShortCutCuttingMediator::OnRegister() {
    ShortCutToolMediator::OnRegister();
    engine::Context::First()->Mediate(Tool());
}

void ShortCutCuttingMediator::OnRemove() {
    engine::Context::First()->Unmediate(Tool());
    ShortCutToolMediator::OnRemove();
}

}  // namespace tools
