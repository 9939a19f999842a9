#pragma once
#include "cloud/Transfers.h"
#include "ui/View.h"

namespace cloud {

// An overview of the account's cloud, with buttons for everything that concerns all products.
class MineCloudView : public ui::BaseView {
    Q_OBJECT
};

class MineCloudNewMediator : public engine::MediatorOf<MineCloudView> {
    void OnRegister() override;

    Transfers _transfers{this};
};

// Shows how to get more space in the cloud. Customer service arranges it.
class MineCloudCapacityView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;
};

}  // namespace cloud
