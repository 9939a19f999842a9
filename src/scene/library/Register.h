#pragma once
#include "engine/core/Inject.h"

namespace scene {

void BindLibrary(engine::Context& context);

}  // namespace scene
