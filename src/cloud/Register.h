#pragma once
#include "engine/core/Inject.h"

namespace cloud {

void Bind(engine::Context& context);

}  // namespace cloud
