#pragma once
#include "engine/core/Inject.h"

namespace tools {

void BindCutting(engine::Context& context);

}  // namespace tools
