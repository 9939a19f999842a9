#pragma once
#include "engine/core/Inject.h"

namespace scene {

void RegisterSearch();  // templates; once a process
void BindSearch(engine::Context& context);

}  // namespace scene
