#pragma once
#include "engine/core/Inject.h"

namespace home {

// Template of the home page; once a process.
void RegisterFeed();
// Its mediator, and the model of the home shell. The steps of the start are in StartCommands.h.
void BindFeed(engine::Context& context);

}  // namespace home
