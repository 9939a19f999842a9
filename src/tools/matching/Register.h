/*
 * Declares the single call that binds the matching tool's types.
 */
#pragma once
#include "engine/core/Inject.h"

namespace tools {

void BindMatching(engine::Context& context);

}  // namespace tools
