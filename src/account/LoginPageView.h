#pragma once
#include "engine/core/Inject.h"
#include "engine/ui/Widgets.h"
#include "models/UserModel.h"
#include "ui/View.h"

namespace account {

// The common part of the two sign-in pages: the phone number, a second field, a message, the main button and the
// agreement.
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

    engine::Signal<> phoneSignal, secretSignal;  // sent when the user has filled in a field
    engine::Signal<> loginSignal, loginCloseSignal, switchSignal;

 private:
    engine::UIInput *_phone = nullptr, *_secret = nullptr;
    engine::UIToggle* _agreement = nullptr;
    bool _isFormer = false;  // the field shows the number of the user who signed in last
};

// Checks the fields, signs in, and opens the next page when the sign-in chain has finished.
class LoginPageMediator : public engine::MediatorOf<LoginPageView> {
 public:
    void OnRegister() override;

 protected:
    struct Labels {
        QString page, submit, send, success;
    };  // names for the reports of use
    explicit LoginPageMediator(Labels labels) : _labels(std::move(labels)) {}
    virtual QString Wrong() const = 0;  // the reason why the user cannot sign in yet; empty when there is none
    virtual void SignIn() = 0;
    virtual void Switch() = 0;  // opens the other sign-in page
    void Track(const QString& label) const;
    engine::Inject<models::IUserModel> _user;

 private:
    void Submit();
    void Finish();
    const Labels _labels;
};

}  // namespace account
