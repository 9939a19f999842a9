#pragma once
#include "engine/core/Signal.h"

namespace net {

// Sent when the user has closed the message that the session has ended. The account's code then signs out.
struct LogoutSignal2UI : engine::Signal<> {};

}  // namespace net
