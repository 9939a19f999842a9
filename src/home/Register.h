#pragma once
#include "engine/core/Inject.h"

namespace home {

// Also creates the event router, which lives as long as the context.
void Bind(engine::Context& context);
// Binds the home page and its model. The steps of the start are in StartCommands.h.
void BindFeed(engine::Context& context);
void BindSearch(engine::Context& context);

}  // namespace home
