#pragma once
#include "engine/core/Signal.h"

namespace models {

struct DiyOpenSignal2Cmd : engine::Signal<QString> {};  // "1" the house designer, "2" stone on the photo of a room

}  // namespace models
