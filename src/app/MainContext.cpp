#include "app/MainContext.h"

#include "account/Commands.h"
#include "account/Register.h"
#include "engine/ui/Widgets.h"
#include "models/Signals.h"
#include "ui/Register.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

namespace app {

namespace {

// The first step: the splash page, which waits for the data of the others.
class MainStartupCommand : public engine::Command {
    void Execute() override { ui::ViewManager::Instance().Open(ui::LoginStarUI()); }
};

}  // namespace

void RegisterTemplates() {
    engine::RegisterWidgets();
    ui::Register();
    account::Register();
}

MainContext::MainContext(QObject* parent) : Context(parent) {
    account::Bind(*this);
    BindSequence<models::StartSignal4Cmd, MainStartupCommand, account::VersionUpdateCmd>();
}

void MainContext::Launch() { Get<models::StartSignal4Cmd>()->Dispatch(); }

}  // namespace app
