#pragma once
#include "engine/core/Task.h"
#include "engine/ui/Button.h"

namespace account {

// Call this after a code was sent: for this many seconds the button shows the time until the user can ask for another
// one. In a template: `CodeButton {}`.
engine::Task CountDown(engine::UIButton* button, int seconds = 60);

}  // namespace account
