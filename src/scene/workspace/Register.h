#pragma once
#include "engine/core/Inject.h"

namespace scene {

void RegisterWorkspace();  // templates; once a process
void BindWorkspace(engine::Context& context);

}  // namespace scene
