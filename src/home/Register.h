#pragma once
#include "engine/core/Inject.h"

namespace home {

// Also the event router, which lives as long as the context.
void Bind(engine::Context& context);

}  // namespace home
