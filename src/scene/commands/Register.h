#pragma once
#include "engine/core/Inject.h"

namespace scene {

// Templates of the pages that stand between the lists and an open room; once a process.
void RegisterCommands();
void BindCommands(engine::Context& context);

}  // namespace scene
