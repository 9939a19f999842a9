/*
 * Declares the single call that hooks floor patterns into a context.
 */
#pragma once
#include "engine/core/Inject.h"

namespace patterns {

void Bind(engine::Context& context);

}  // namespace patterns
