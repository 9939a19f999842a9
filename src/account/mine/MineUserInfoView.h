#pragma once
#include "account/mine/Profile.h"
#include "engine/core/Inject.h"
#include "models/UserModel.h"
#include "ui/View.h"

namespace account {

// The rows of the profile, in the order of the page.
enum class EUserInfoItem {
    None,
    NickName,
    Email,
    EnterLogo,
    EnterName,
    EnterAddress,
    Contact1,
    Contact2,
    Contact3,
    ContactAdd
};

// The user's profile: the details that customers see, and the contact persons.
class MineUserInfoView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;
    // `isComplete`: the contacts have been fetched; only then can more be added.
    void InitView(const records::UserInfo& user, const std::vector<records::Contact>& contacts, bool isComplete);

    engine::Signal<> logoClickSignal;

 private:
    void Edit(EUserInfoItem item);
    void EditContact(int index);
    void Submit();
    void SubmitContact();

    records::UserInfo _user;
    std::vector<records::Contact> _contacts;
    EUserInfoItem _curMenu = EUserInfoItem::None;  // the row that is being edited
    // The contact that is being edited; a copy, as the list may change meanwhile.
    records::Contact _contact;
};

class MineUserInfoMediator : public engine::MediatorOf<MineUserInfoView> {
    void OnRegister() override;

    void Fill() { View()->InitView(_user->LocalUserInfo(), _user->ShareContacts, _user->HasShareContacts); }
    engine::Task ChangeLogo();
    engine::Inject<models::IUserModel> _user;
};

}  // namespace account
