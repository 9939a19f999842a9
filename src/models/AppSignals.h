#pragma once
#include "engine/core/Events.h"
#include "engine/core/Signal.h"
#include "records/Pages.h"

// Signals and events of the start and the main menu.
namespace models {

struct StartSignal4Cmd : engine::Signal<> {};
struct CommonDataLoadSignal4UI : engine::Signal<> {};
struct EnterHomePageSignal4Cmd : engine::Signal<records::MainMenuType> {};
struct InitRecommendSignal2Cmd : engine::Signal<> {};  // fills the home feed
struct MainMenuSignal4Cmd : engine::Signal<records::MainMenuType> {};
struct SelectMainMenuSignal4UI : engine::Signal<records::MainMenuType> {};
struct MainMaskVisableSignal2UI : engine::Signal<bool> {};

// Opens the tab with this name, as adverts use it; "landscape" stands for paintings.
inline constexpr engine::Event<QString> JumpInterface{"Jump interface"};
inline constexpr engine::Event<int> UpdataNewBanner{"Updata new banner"};
inline constexpr engine::Event<> NewServerVersion{"server version"};

}  // namespace models
