#pragma once
#include "engine/core/Inject.h"

namespace ai {

void Bind(engine::Context& context);

}  // namespace ai
