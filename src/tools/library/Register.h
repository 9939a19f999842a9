#pragma once
#include "engine/core/Inject.h"

namespace tools {

void RegisterLibrary();  // templates; once a process
void BindLibrary(engine::Context& context);

}  // namespace tools
