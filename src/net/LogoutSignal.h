#pragma once
#include "engine/core/Signal.h"

namespace net {

// The user has read that the session has ended: whoever owns the account signs out.
struct LogoutSignal2UI : engine::Signal<> {};

}  // namespace net
