#pragma once
#include "cloud/OwnProducts.h"
#include "ui/View.h"

namespace cloud {

// Gets photos, asks the user to describe them, and makes products of them.
class MineCloudStoneAddView : public ui::BaseView {
    Q_OBJECT
};

class MineCloudStoneAddMediator : public engine::MediatorOf<MineCloudStoneAddView> {
 public:
    void OnRegister() override { Edit(); }

 private:
    engine::Task Edit();
};

// Gets products, stores them, and stays open until the cloud has them.
class MineCloudStoneAdd2View : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;
};

class MineCloudStoneAdd2Mediator : public engine::MediatorOf<MineCloudStoneAdd2View> {
 public:
    void OnRegister() override { Add(); }

 private:
    engine::Task Add();
    void Sent(const QString& id, bool success);
    Products _products;
    engine::Inject<models::IUserModel> _user;
};

}  // namespace cloud
