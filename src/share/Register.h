/*
 * Declares the call that binds the share pages, dialogs and commands to a context.
 */
#pragma once
#include "engine/core/Inject.h"

namespace share {

void Bind(engine::Context& context);

}  // namespace share
