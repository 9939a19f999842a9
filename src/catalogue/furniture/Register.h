#pragma once
#include "engine/core/Inject.h"

namespace catalogue {

void BindFurniture(engine::Context& context);

}  // namespace catalogue
