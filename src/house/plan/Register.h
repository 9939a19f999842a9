/*
 * Declares the call that registers the plan's templates and page.
 */
#pragma once
#include "engine/core/Inject.h"

namespace house {

void BindPlan(engine::Context& context);

}  // namespace house
