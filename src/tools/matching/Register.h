#pragma once
#include "engine/core/Inject.h"

namespace tools {

void RegisterMatching();  // templates; once a process
void BindMatching(engine::Context& context);

}  // namespace tools
