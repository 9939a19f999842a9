#pragma once
#include "engine/core/Task.h"
#include "ui/View.h"

namespace account {

// Shown after hours without network.
class LoginNetErrorView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;

    engine::Task Blink();
    engine::Task _blinking;
};

}  // namespace account
