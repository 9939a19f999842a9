#pragma once
#include "engine/core/Inject.h"

namespace tools {

void Bind(engine::Context& context);

}  // namespace tools
