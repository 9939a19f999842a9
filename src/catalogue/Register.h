#pragma once
#include "engine/core/Inject.h"

namespace catalogue {

void BindBrands(engine::Context& context);
void BindStones(engine::Context& context);
void BindFurniture(engine::Context& context);
void BindRoom(engine::Context& context);

}  // namespace catalogue
