#pragma once
#include "engine/core/Inject.h"

namespace house {

void BindHome(engine::Context& context);

}  // namespace house
