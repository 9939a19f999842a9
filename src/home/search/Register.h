/*
 * Offers the one call that binds search and filter to a context.
 */
#pragma once
#include "engine/core/Inject.h"

namespace home {

void BindSearch(engine::Context& context);

}  // namespace home
