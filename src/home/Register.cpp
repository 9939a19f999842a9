#include "home/Register.h"

#include "engine/ui/Templates.h"
#include "home/BigImageView.h"
#include "home/CenterMediator.h"
#include "home/DownloadCenterView.h"
#include "home/MainMenuView.h"
#include "home/MovablePopUpView.h"
#include "home/VideoPlayerView.h"
#include "ui/OpenCmd.h"
#include "ui/Views.h"

namespace home {

namespace {

using ui::OpenCmd, ui::ViewManager;

class MainMenuCommand : public engine::Command {
    void Execute() override { ViewManager::Instance().Open(PageOf(Arg<MainMenuType>())); }
};

}  // namespace

void Bind(engine::Context& context) {
    engine::Templates::Register<MainMenuView>("MainMenuBase");
    engine::Templates::Register<DownloadCenterView>("DownloadCenterBase");
    engine::Templates::Register<BigImageView>("BigImageBase");
    engine::Templates::Register<VideoPlayerView>("VideoPlayerBase");
    engine::Templates::Register<MovablePopUpView>("MovablePopUpBase");
    // A new menu each time: it shows who is signed in by now.
    context.BindCommands<models::EnterHomePageSignal4Cmd, OpenCmd<ui::MainMenuUI>>();
    context.BindCommands<models::MainMenuSignal4Cmd, MainMenuCommand>();
    context.BindCommands<models::BigImageSignal2Cmd, OpenCmd<ui::BigImagelUI>>();
    context.BindCommands<models::PlayVideoSignal2Cmd, OpenCmd<ui::VideolUI>>();
    context.BindView<MainMenuView, MainMenuMediator>();
    context.BindView<BigImageView, BigImageMediator>();
    context.BindView<VideoPlayerView, VideoPlayerMediator>();
    context.BindView<MovablePopUpView, MovablePopUpMediator>();
    new CenterMediator(context);
}

}  // namespace home
