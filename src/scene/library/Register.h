#pragma once
#include "engine/core/Inject.h"

namespace scene {

// Templates of the scene library; once a process.
void RegisterLibrary();
// Its model, commands and mediators.
void BindLibrary(engine::Context& context);

}  // namespace scene
