/*
 * Declares the hook that ties the photo search into an engine context.
 */
#pragma once
#include "engine/core/Inject.h"

namespace scene {

void BindSearch(engine::Context& context);

}  // namespace scene
