#pragma once
#include "engine/core/Task.h"
#include "engine/ui/Button.h"

namespace account {

// A code was sent: the button that asks for one says when another may be had. In a template: `CodeButton {}`.
engine::Task CountDown(engine::UIButton* button, int seconds = 60);

}  // namespace account
