#pragma once
#include "account/Operations.h"
#include "ui/View.h"
#include "util/Session.h"

namespace account {

// The page of the account itself: its number, its password, and signing out.
class MineAccountView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;
    void ShowAccount(const QString& account, const QString& phone);

    engine::Signal<> codeSignal;

    QString Phone();
    void WaitForCode(bool waiting);
    void CodeSent();
    void PasswordChanged(const net::ResponseBase& reply);

 protected:
    static QString Row(QStringView name) { return QStringLiteral("Frame/ScrollView/Viewport/Content/%1").arg(name); }
    void WireRow(QStringView row, const char* label, std::function<void()> action);

 private:
    void OpenEditor();
    void Submit();
    engine::Task _counting;
};

class MineAccountMediator : public engine::MediatorOf<MineAccountView> {
 public:
    void OnRegister() override;

 protected:
    void AskForCode(const CaptchaVerifyReq& captcha);
    virtual void StartCode() { AskForCode({}); }  // a signed-in user needs no captcha
    virtual QString PhoneOf(const records::UserInfo& user) const { return user.Mobile; }
    engine::Inject<models::IUserModel> _user;

 private:
    // Then a sign-in page covers this one, and codes are for that page.
    bool IsSignedOut() const { return !util::IsSignedIn(); }
};

}  // namespace account
