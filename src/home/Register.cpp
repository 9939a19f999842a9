#include "home/Register.h"

#include "engine/ui/Templates.h"
#include "home/CenterMediator.h"
#include "home/DownloadCenterView.h"
#include "home/MainMenuView.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

namespace home {

namespace {

using ui::ViewManager;

// A new menu each time: it shows who is signed in by now.
class EnterHomePageCommand : public engine::Command {
    void Execute() override {
        _home->DefaultPage = Arg<MainMenuType>();
        ViewManager::Instance().Open(ui::MainMenuUI());
    }
    engine::Inject<models::IHomePageModel> _home;
};

class MainMenuCommand : public engine::Command {
    void Execute() override {
        const ui::BaseUI page = PageOf(Arg<MainMenuType>());
        if (ui::Exists(page))
            ViewManager::Instance().Open(page);
        else
            ViewManager::Instance().CloseHighPriority(page);  // the menu says that there is nothing yet
    }
};

}  // namespace

void Register() {
    engine::Templates::Register<MainMenuView>("MainMenuBase");
    engine::Templates::Register<DownloadCenterView>("DownloadCenterBase");
}

void Bind(engine::Context& context) {
    context.BindCommands<models::EnterHomePageSignal4Cmd, EnterHomePageCommand>();
    context.BindCommands<models::MainMenuSignal4Cmd, MainMenuCommand>();
    context.BindView<MainMenuView, MainMenuMediator>();
    new CenterMediator(context);
}

}  // namespace home
