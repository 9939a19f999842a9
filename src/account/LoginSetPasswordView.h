#pragma once
#include "engine/core/Inject.h"
#include "engine/ui/Input.h"
#include "ui/View.h"

namespace account {

// Asks for the first password of an account that was signed in by SMS.
class LoginSetPasswordView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;
    void ShowLoading(bool loading);

    engine::Signal<QString> loginSignal;  // sent with a password that was typed twice

 private:
    bool Check();
    engine::UIInput *_password = nullptr, *_again = nullptr;
};

class LoginSetPasswordMediator : public engine::MediatorOf<LoginSetPasswordView> {
    void OnRegister() override;
};

}  // namespace account
