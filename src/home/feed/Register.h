#pragma once
#include "engine/core/Inject.h"

namespace home {

// The home page, and the model of the home shell. The steps of the start are in StartCommands.h.
void BindFeed(engine::Context& context);

}  // namespace home
