#pragma once
#include "engine/core/Inject.h"

namespace catalogue {

void RegisterStones();
void BindStones(engine::Context& context);

}  // namespace catalogue
