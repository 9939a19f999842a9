#include "account/LoginStarView.h"

#include "account/Operations.h"
#include "engine/core/Tween.h"
#include "engine/ui/Child.h"
#include "engine/ui/Stage.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AppConst.h"
#include "util/Session.h"

using namespace engine;
using namespace models;
using records::MainMenuType;
using util::AppConst;

namespace account {

namespace {
// Seconds to wait for the server. Then a signed-in user enters without its answer, or has to sign in again if the
// device does not know whose key it has. If the answer comes later, it still counts.
constexpr double kPatience = 4;
}  // namespace

void LoginStarView::OnCreate() {
    // The launch page covers all pages, and would also hide a sign-in page.
    Destroy(OptionalChild(Stage::Current()->Overlay(), u"LaunchCanvas"));
}

void LoginStarMediator::OnRegister() {
    Inject<CommonDataLoadSignal4UI>()->AddListener(this, [this] { Start(); });
    Inject<LoginResultSignal2UI>()->AddListener(this, [this](bool success) { LoginResult(success); });
    Inject<LoginInitFinishSignal2UI>()->AddListener(this, [this] {
        if (_loginType == LoginType::Automatic) Enter();
    });
    Inject<LoginExitSignal4UI>()->AddListener(this, [this] {
        _loginType = LoginType::GuestAfterClose;
        _guest->Dispatch();
    });
    Inject<LogoutSignal2UI>()->AddListener(this, [this] {
        EndSession(*_user);
        OpenLogin();
    });
}

void LoginStarMediator::Start() {
    if (!util::IsSignedIn()) return _guest->Dispatch();
    _loginType = LoginType::Automatic;
    Delay(this, kPatience, [this] {
        if (_loginType != LoginType::Automatic) return;
        util::Viewer().isEmpty() ? OpenLogin() : Enter();
    });
    Inject<AutoLoginSignal4Cmd>()->Dispatch();
}

void LoginStarMediator::LoginResult(bool success) {
    switch (_loginType) {
        case LoginType::Guest:
            return Enter();
        case LoginType::Automatic:
            if (!success) OpenLogin();
            return;
        case LoginType::GuestAfterClose:
            return _enter->Dispatch(MainMenuType::SCENE);
        case LoginType::Page:
        case LoginType::Entered:
            return;
    }
}

void LoginStarMediator::Enter() {
    _loginType = LoginType::Entered;
    if (AppConst::PushMessageRedirection() == 1) {
        AppConst::PushMessageRedirection = 0;
        return _enter->Dispatch(MainMenuType::MINE);
    }
    // The first starts open the page of slabs. The main menu reads the same number, so it is increased afterwards.
    if (AppConst::HomePageAdevrtPop() >= 7) return _enter->Dispatch(MainMenuType::SCENE);
    _enter->Dispatch(MainMenuType::RovuvaDodud);
    AppConst::HomePageAdevrtPop = AppConst::HomePageAdevrtPop() + 1;
}

void LoginStarMediator::OpenLogin() {
    _loginType = LoginType::Page;
    const ui::LoginVerifyUI page;
    if (!ui::ViewManager::Instance().Contains(page)) ui::ViewManager::Instance().Open(page);
}

}  // namespace account
