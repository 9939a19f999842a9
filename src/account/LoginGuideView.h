#pragma once
#include "engine/core/Inject.h"
#include "models/DeviceModel.h"
#include "models/UserModel.h"
#include "ui/View.h"

namespace account {

// A film that shows new users what they can do here. When it has been closed once, the home page does not play it
// either.
class LoginGuideView : public ui::BaseView {
    Q_OBJECT
};

class LoginGuideMediator : public engine::MediatorOf<LoginGuideView> {
    void OnRegister() override;
    engine::Inject<models::IUserModel> _user;
    engine::Inject<models::IDeviceModel> _device;
};

}  // namespace account
