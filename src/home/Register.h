#pragma once
#include "engine/core/Inject.h"

namespace home {

// Templates of the home area; once a process.
void Register();
// Commands, mediators and the event router, which lives as long as the context.
void Bind(engine::Context& context);

}  // namespace home
