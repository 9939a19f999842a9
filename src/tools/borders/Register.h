/*
 * Declares the function that registers the border page in a context.
 */
#pragma once
#include "engine/core/Inject.h"

namespace tools {

void BindBorders(engine::Context& context);

}  // namespace tools
