#pragma once
#include "engine/core/Inject.h"

namespace ai {

void Register();
void Bind(engine::Context& context);

}  // namespace ai
