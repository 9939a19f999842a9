#pragma once
#include "engine/core/Inject.h"

namespace scene {

void BindCommands(engine::Context& context);

}  // namespace scene
