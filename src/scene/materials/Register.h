/*
 * Declares the call that registers the stone library with a context.
 */
#pragma once
#include "engine/core/Inject.h"

namespace scene {

void BindMaterials(engine::Context& context);

}  // namespace scene
