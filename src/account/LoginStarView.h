#pragma once
#include "engine/core/Inject.h"
#include "models/AccountSignals.h"
#include "models/AppSignals.h"
#include "models/UserModel.h"
#include "ui/View.h"

namespace account {

// The splash page: it looks like the launch page before it, and stays until it is known who uses the application.
class LoginStarView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;
};

class LoginStarMediator : public engine::MediatorOf<LoginStarView> {
    void OnRegister() override;

    // The state of the start. While it is Page, the sign-in page decides how to go on, until the user closes it.
    enum class LoginType { Guest, Automatic, Page, GuestAfterClose, Entered };
    void Start();
    void LoginResult(bool success);
    void Enter();
    void OpenLogin();

    LoginType _loginType = LoginType::Guest;
    engine::Inject<models::IUserModel> _user;
    engine::Inject<models::QuickExperienceSignal4Cmd> _guest;
    engine::Inject<models::EnterHomePageSignal4Cmd> _enter;
};

}  // namespace account
