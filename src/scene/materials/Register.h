#pragma once
#include "engine/core/Inject.h"

namespace scene {

void RegisterMaterials();  // templates; once a process
void BindMaterials(engine::Context& context);

}  // namespace scene
