#pragma once
#include "engine/core/Inject.h"

namespace catalogue {

void RegisterFurniture();
void BindFurniture(engine::Context& context);

}  // namespace catalogue
