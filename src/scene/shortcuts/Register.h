/*
 * Declares the function that registers the shortcut bar's interface templates.
 */
#pragma once
#include "engine/core/Inject.h"

namespace scene {

void BindShortcuts(engine::Context& context);

}  // namespace scene
