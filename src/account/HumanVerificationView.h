#pragma once
#include "account/Operations.h"
#include "ui/View.h"

namespace account {

// The picture captcha before a code by SMS. It hands the answer to the page below and waits for what comes of it.
class HumanVerificationView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;

    void ShowWaiting();
    void ShowCaptcha(const QByteArray& picture, const QString& hash);
    void ShowTip(const QString& tip);
    void ShowLoading(bool loading);
    void Reject(const QString& message);

    engine::Signal<> restSignal;  // another picture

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
