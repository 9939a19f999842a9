#pragma once
#include "cloud/Transfers.h"
#include "ui/View.h"

namespace cloud {

// The account's cloud at a glance, with what can be done there in one go.
class MineCloudView : public ui::BaseView {
    Q_OBJECT
};

class MineCloudNewMediator : public engine::MediatorOf<MineCloudView> {
    void OnRegister() override;

    Transfers _transfers{this};
};

// What more room there is to be had. Customer service sees to it.
class MineCloudCapacityView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;
};

}  // namespace cloud
