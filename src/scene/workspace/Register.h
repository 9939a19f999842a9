/*
 * Declares the call that makes the workspace page known to a context.
 */
#pragma once
#include "engine/core/Inject.h"

namespace scene {

void BindWorkspace(engine::Context& context);

}  // namespace scene
