#pragma once
#include "engine/core/Inject.h"

namespace catalogue {

void BindStones(engine::Context& context);

}  // namespace catalogue
