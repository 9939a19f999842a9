#include "home/Register.h"

#include "engine/ui/Templates.h"
#include "home/BigImageView.h"
#include "home/CenterMediator.h"
#include "home/DownloadCenterView.h"
#include "home/MainMenuView.h"
#include "home/MovablePopUpView.h"
#include "home/VideoPlayerView.h"
#include "models/AppSignals.h"
#include "models/ViewerSignals.h"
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
    BindPage<MainMenuView, MainMenuMediator>(context, "MainMenuBase");
    engine::Templates::Register<DownloadCenterView>("DownloadCenterBase");
    BindPage<BigImageView, BigImageMediator>(context, "BigImageBase");
    BindPage<VideoPlayerView, VideoPlayerMediator>(context, "VideoPlayerBase");
    BindPage<MovablePopUpView, MovablePopUpMediator>(context, "MovablePopUpBase");
    // The menu is made again each time, so that it shows the user who is signed in now.
    context.BindCommands<models::EnterHomePageSignal4Cmd, OpenCmd<ui::MainMenuUI>>();
    context.BindCommands<models::MainMenuSignal4Cmd, MainMenuCommand>();
    context.BindCommands<models::BigImageSignal2Cmd, OpenCmd<ui::BigImagelUI>>();
    context.BindCommands<models::PlayVideoSignal2Cmd, OpenCmd<ui::VideolUI>>();
    new CenterMediator(context);
}

}  // namespace home
