#pragma once
#include "engine/core/Inject.h"
#include "engine/ui/Toggle.h"
#include "models/UserModel.h"
#include "records/MineMenuType.h"
#include "ui/View.h"

namespace account {

using records::MineMenuType;

// The own centre, which is a tab of the main menu: the user, and entries that open panels beside them.
class MinePageView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;

    void UpdateUserInfo(const records::UserInfo& user);
    void RefreshNotifyNewMask(bool hasNew);
    void RefreshSettingNewMask(bool isNew);
    // Opens the panel like a tap on its entry.
    void SelectMenu(MineMenuType menu);

    engine::Signal<> headClickSignal, nickNameClickSignal;
    engine::Signal<MineMenuType> menuSelectSignal;

 private:
    engine::UIToggle* Toggle(MineMenuType menu);
};

class MinePageMediator : public engine::MediatorOf<MinePageView> {
    void OnRegister() override;

    void OpenPanel(MineMenuType menu);
    engine::Task ChangeHead();
    void ChangeName();
    bool MayChange();
    engine::Inject<models::IUserModel> _user;
};

}  // namespace account
