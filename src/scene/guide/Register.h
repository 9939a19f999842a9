/*
 * Declares the call that sets up the tutorial and guide views.
 */
#pragma once
#include "engine/core/Inject.h"

namespace scene {

void BindGuide(engine::Context& context);

}  // namespace scene
