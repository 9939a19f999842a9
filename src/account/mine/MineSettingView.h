#pragma once
#include "account/Operations.h"
#include "engine/ui/Toggle.h"
#include "ui/View.h"

namespace account {

// Settings of the account and of the application; its dialogs stand in its template.
class MineSettingView : public ui::BaseView {
    Q_OBJECT
 public:
    using BaseView::BaseView;
    void OnCreate() override;
    void InitView(const models::IUserModel& user);

    engine::Signal<> codeSignal, logoutSignal, cancellationSignal, udpateAppSignal;
    engine::Signal<ChangePasswordRequestData> changePasswordSignal;

    QString Phone();
    void CodeSent();
    void PasswordChanged(const net::ResponseBase& reply);

 private:
    void WireRows();
    void WireSwitch(QStringView row, const engine::Preference<int>& setting, const QString& label);
    void OpenEditor();
    void Submit();
    void ShowVersion(const records::VersionInfo& version);
    engine::Task _counting;
};

class MineSettingMediator : public engine::MediatorOf<MineSettingView> {
 public:
    void OnRegister() override;
    void OnRemove() override;

 private:
    void AskForCode(const CaptchaVerifyReq& captcha);
    engine::Inject<models::IUserModel> _user;
};

}  // namespace account
