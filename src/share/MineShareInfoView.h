#pragma once
#include "share/ShareRecords.h"
#include "ui/View.h"

namespace share {

// Every share says whose it is. The form for that opens when something is missing; the share goes on by itself then.
class MineShareInfoView : public ui::BaseView {
    Q_OBJECT
 public:
    void InitView(const records::UserInfo& user, const std::vector<records::Contact>& contacts);
    void SetOnCancel(std::function<void()> cancel);

    engine::Signal<UpdateShareInfoRequestData> updateShareInfoSignal;

 private:
    void OnSubmitClick();
    QString _contactId;
};

class MineShareInfoMediator : public engine::MediatorOf<MineShareInfoView> {
    void OnRegister() override;
    engine::Inject<models::IUserModel> _user;
};

}  // namespace share
