#include "home/Register.h"

#include "engine/ui/Templates.h"
#include "home/BigImageView.h"
#include "home/CenterMediator.h"
#include "home/DownloadCenterView.h"
#include "home/MainMenuView.h"
#include "home/MovablePopUpView.h"
#include "home/VideoPlayerView.h"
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
        ViewManager::Instance().Open(PageOf(Arg<MainMenuType>()));
    }
};

// Leaves what is to be shown for the viewer that it opens.
template <auto place, class TViewer>
class ShowCmd : public engine::Command {
    void Execute() override {
        auto& data = (*_home).*place;
        data = Arg<std::decay_t<decltype(data)>>();
        ViewManager::Instance().Open(TViewer());
    }
    engine::Inject<models::IHomePageModel> _home;
};
using BigImageCmd = ShowCmd<&models::IHomePageModel::SelectImageData, ui::BigImagelUI>;
using PlayVideoCmd = ShowCmd<&models::IHomePageModel::SelectVideoData, ui::VideolUI>;

}  // namespace

void Bind(engine::Context& context) {
    engine::Templates::Register<MainMenuView>("MainMenuBase");
    engine::Templates::Register<DownloadCenterView>("DownloadCenterBase");
    engine::Templates::Register<BigImageView>("BigImageBase");
    engine::Templates::Register<VideoPlayerView>("VideoPlayerBase");
    engine::Templates::Register<MovablePopUpView>("MovablePopUpBase");
    context.BindCommands<models::EnterHomePageSignal4Cmd, EnterHomePageCommand>();
    context.BindCommands<models::MainMenuSignal4Cmd, MainMenuCommand>();
    context.BindCommands<models::BigImageSignal2Cmd, BigImageCmd>();
    context.BindCommands<models::PlayVideoSignal2Cmd, PlayVideoCmd>();
    context.BindView<MainMenuView, MainMenuMediator>();
    context.BindView<BigImageView, BigImageMediator>();
    context.BindView<VideoPlayerView, VideoPlayerMediator>();
    context.BindView<MovablePopUpView, MovablePopUpMediator>();
    new CenterMediator(context);
}

}  // namespace home
