#pragma once
#include "engine/core/Inject.h"

namespace patterns {

void Register();                     // kinds, drops and tools; once a process
void Bind(engine::Context& context);

}  // namespace patterns
