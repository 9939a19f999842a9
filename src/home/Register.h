#pragma once
#include "engine/core/Inject.h"

namespace home {

// Also the event router, which lives as long as the context.
void Bind(engine::Context& context);
// The home page, and the model of the home shell. The steps of the start are in StartCommands.h.
void BindFeed(engine::Context& context);
void BindSearch(engine::Context& context);

}  // namespace home
