#pragma once
#include "engine/core/Inject.h"

namespace scene {

void RegisterShortcuts();  // templates; once a process
void BindShortcuts(engine::Context& context);

}  // namespace scene
