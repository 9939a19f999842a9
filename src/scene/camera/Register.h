#pragma once
#include "engine/core/Inject.h"

namespace scene {

void BindCamera(engine::Context& context);

}  // namespace scene
