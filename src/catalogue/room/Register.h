#pragma once
#include "engine/core/Inject.h"

namespace catalogue {

void BindRoom(engine::Context& context);

}  // namespace catalogue
