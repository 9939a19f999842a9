#pragma once
#include "engine/core/Inject.h"

namespace tools {

void BindSchemes(engine::Context& context);

}  // namespace tools
