#pragma once
#include "account/LoginPageView.h"
#include "account/Operations.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"

namespace account {

// Signs in with a code that comes by SMS; the user must solve a captcha first.
class LoginVerifyView : public LoginPageView {
    Q_OBJECT
 public:
    void OnCreate() override;
    engine::UIButton* CodeButton() { return engine::Child<engine::UIButton>(this, u"Frame/Verify/GetBtn"); }
    engine::Signal<> codeSignal;
};

class LoginVerifyMediator : public LoginPageMediator {
 public:
    LoginVerifyMediator();
    void OnRegister() override;

 protected:
    QString Wrong() const override;
    void SignIn() override;
    void Switch() override;

 private:
    void AskForCode(const CaptchaVerifyReq& captcha);
    void CodeSent(const VerifyCodeResponse& reply);
    LoginVerifyView* Page() const { return static_cast<LoginVerifyView*>(View()); }
    engine::Task _counting;
};

}  // namespace account
