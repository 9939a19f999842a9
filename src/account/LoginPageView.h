#pragma once
#include "account/Operations.h"
#include "engine/ui/Widgets.h"
#include "models/Signals.h"
#include "models/UserModel.h"
#include "ui/View.h"

namespace account {

// What the two sign-in pages have in common: the number, a second field, a message, the main button, the agreement.
class LoginPageView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;

    QString Phone() const { return _phone->InputText(); }
    QString Secret() const { return _secret->InputText(); }  // the code or the password
    bool Agreed() const { return _agreement->IsOn(); }

    void Fill(const QString& phone, bool isFormer, records::ELoginMessage message);
    void ShowTip(const QString& tip);
    void ShowLoading(bool loading);

    engine::Signal<> phoneSignal, secretSignal;  // a field was filled in
    engine::Signal<> loginSignal, loginCloseSignal, switchSignal;

 private:
    engine::UIInput *_phone = nullptr, *_secret = nullptr;
    engine::UIToggle* _agreement = nullptr;
    bool _isFormer = false;  // the number is that of whoever signed in last
};

// Checks, signs in, and leads on when the sign-in chain has finished.
class LoginPageMediator : public engine::MediatorOf<LoginPageView> {
 public:
    void OnRegister() override;

 protected:
    struct Labels {
        QString page, submit, send, success;
    };  // for the reports of use
    explicit LoginPageMediator(Labels labels) : _labels(std::move(labels)) {}
    virtual QString Wrong() const = 0;  // what keeps the user from signing in; empty when nothing does
    virtual void SignIn() = 0;
    virtual void Switch() = 0;  // to the other page
    void Track(const QString& label) const;
    engine::Inject<models::IUserModel> _user;

 private:
    void Submit();
    void Finish();
    const Labels _labels;
};

}  // namespace account
