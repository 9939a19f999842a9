#pragma once
#include "engine/core/Inject.h"

namespace tools {

void RegisterSchemes();  // templates; once a process
void BindSchemes(engine::Context& context);

}  // namespace tools
