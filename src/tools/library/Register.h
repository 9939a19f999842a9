#pragma once
#include "engine/core/Inject.h"

namespace tools {

void BindLibrary(engine::Context& context);

}  // namespace tools
