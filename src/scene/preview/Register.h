/*
 * Declares the hook that ties the scene preview into an engine context.
 */
#pragma once
#include "engine/core/Inject.h"

namespace scene {

void BindPreview(engine::Context& context);

}  // namespace scene
