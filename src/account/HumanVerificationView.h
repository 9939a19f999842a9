#pragma once
#include "account/Operations.h"
#include "ui/View.h"

namespace account {

// The picture captcha that comes before a code by SMS. It gives the answer to the page below, and waits for the result.
class HumanVerificationView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;

    void ShowWaiting();
    void ShowCaptcha(const QByteArray& picture, const QString& hash);
    void ShowTip(const QString& tip);
    void ShowLoading(bool loading);
    void Reject(const QString& message);

    engine::Signal<> restSignal;  // asks for another picture

 private:
    void Confirm();
    QString _captchaHash;
};

class HumanVerifificationMediator : public engine::MediatorOf<HumanVerificationView> {
    void OnRegister() override;

    engine::Task Load();
    engine::Task _loading;
    bool _asked = false;
};

}  // namespace account
