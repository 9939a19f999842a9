#pragma once
#include "engine/core/Inject.h"

namespace house {

void BindPhoto(engine::Context& context);

}  // namespace house
