#pragma once
#include "engine/core/Inject.h"

namespace patterns {

void Register();                     // kinds, drops, tools and templates; once a process
void Bind(engine::Context& context);

}  // namespace patterns
