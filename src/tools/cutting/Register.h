#pragma once
#include "engine/core/Inject.h"

namespace tools {

void RegisterCutting();  // templates; once a process
void BindCutting(engine::Context& context);

}  // namespace tools
