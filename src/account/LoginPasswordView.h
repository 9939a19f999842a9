/*
 * Declares the password variant of the common sign-in page, which supplies its own check, its
 * request and the page to switch to.
 */
#pragma once
#include "account/LoginPageView.h"

namespace account {

// Signing in with a password.
class LoginPasswordView : public LoginPageView {
    Q_OBJECT
    void OnCreate() override;
};

class LoginPasswordMediator : public LoginPageMediator {
 public:
    LoginPasswordMediator();
    void OnRegister() override;

 protected:
    QString Wrong() const override;
    void SignIn() override;
    void Switch() override;
};

}  // namespace account
