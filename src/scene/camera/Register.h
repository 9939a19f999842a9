#pragma once
#include "engine/core/Inject.h"

namespace scene {

void RegisterCamera();  // templates; once a process
void BindCamera(engine::Context& context);

}  // namespace scene
