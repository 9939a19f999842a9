#pragma once
#include "engine/core/Inject.h"

namespace tools {

void RegisterBorders();  // templates; once a process
void BindBorders(engine::Context& context);

}  // namespace tools
