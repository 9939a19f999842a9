#pragma once
#include "account/mine/MineAccountView.h"
#include "engine/ui/Toggle.h"

namespace account {

// Settings of the account and of the application; its dialogs stand in its template.
class MineSettingView : public MineAccountView {
    Q_OBJECT
 public:
    void OnCreate() override;
    void InitView(const models::IUserModel& user);
    // `unheard` says why the server has not been heard yet.
    void ShowVersion(const records::VersionInfo& version, const QString& unheard = {});

    engine::Signal<> updateSignal;  // whoever looks wants to know whether there is a newer version

 private:
    void WireSwitch(QStringView row, const engine::Preference<int>& setting, const QString& label);
};

class MineSettingMediator : public MineAccountMediator {
    void OnRegister() override;
    engine::Task CheckVersion();

    void StartCode() override;
    QString PhoneOf(const records::UserInfo& user) const override { return user.Account; }
    MineSettingView* View() const { return ViewAs<MineSettingView>(); }
};

}  // namespace account
