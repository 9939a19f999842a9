#pragma once
#include "account/mine/MineAccountView.h"
#include "engine/ui/Toggle.h"

namespace account {

// The settings of the account and of the application. The dialogs for them are in the template.
class MineSettingView : public MineAccountView {
    Q_OBJECT
 public:
    void OnCreate() override;
    void InitView(const models::IUserModel& user);
    // `unheard`: a text that explains why the server has not answered yet.
    void ShowVersion(const records::VersionInfo& version, const QString& unheard = {});

    engine::Signal<> updateSignal;  // the user looks at the version: ask for the newest one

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
