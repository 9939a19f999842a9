#pragma once
#include "engine/core/Inject.h"

namespace cloud {

void Register();
void Bind(engine::Context& context);

}  // namespace cloud
