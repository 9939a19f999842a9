#pragma once
#include "engine/core/Task.h"
#include "ui/View.h"

namespace account {

// Shown when there has been no network for hours.
class LoginNetErrorView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;

    engine::Task Blink();
    engine::Task _blinking;
};

}  // namespace account
