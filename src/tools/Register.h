#pragma once
#include "engine/core/Inject.h"

namespace tools {

void Register();  // templates and widgets; once a process
void Bind(engine::Context& context);

}  // namespace tools
