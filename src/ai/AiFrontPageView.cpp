#include "ai/AiFrontPageView.h"

#include "ai/AiClassPageView.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;
using ui::ViewManager;

namespace ai {

void AiFrontPageView::OnCreate() {
    Child<UIButton>(this, u"Top/ReturnBtn")->SetOnClick([this] { ViewManager::Instance().Close(this); });
    ViewManager::Instance().Open(ui::AiClassPageUI());
}

void AiFrontPageMediator::OnRegister() {
    Events::Add(OpenSelectAi, this, [](const TAiUsage&) {
        // If the page is open already, it receives the event itself.
        const ui::AiRawGenerationUI page;
        if (!ViewManager::Instance().Contains(page)) ViewManager::Instance().Open(page);
    });
}

void AiFrontPageMediator::OnRemove() {
    Events::Broadcast(OffAi);
}

}  // namespace ai
