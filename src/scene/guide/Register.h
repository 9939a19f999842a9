#pragma once
#include "engine/core/Inject.h"

namespace scene {

void RegisterGuide();  // templates; once a process
void BindGuide(engine::Context& context);

}  // namespace scene
