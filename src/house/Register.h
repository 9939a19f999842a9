#pragma once
#include "engine/core/Inject.h"

namespace house {

void BindPlan(engine::Context& context);
void BindPhoto(engine::Context& context);
void BindHome(engine::Context& context);

}  // namespace house
