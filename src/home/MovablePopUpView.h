#pragma once
#include "engine/core/Inject.h"
#include "models/UserModel.h"
#include "ui/View.h"

namespace home {

// The advert above the home page: a picture that the server has chosen, and a button that opens its target.
class MovablePopUpView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;
    void InitAdvert(const QString& picture, const QString& goToPath);

 private:
    void GoTo();
    QString _goToPath;
};

class MovablePopUpMediator : public engine::MediatorOf<MovablePopUpView> {
    void OnRegister() override {
        View()->InitAdvert(_user->GetCommonFileUrl("HomePopupAd"), _user->GetCommonFileUrl("EventWebsite"));
    }
    engine::Inject<models::IUserModel> _user;
};

}  // namespace home
