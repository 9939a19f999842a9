#pragma once
#include "engine/core/Inject.h"

namespace scene {

// The template of the preview; once a process.
void RegisterPreview();
// Its command and mediator.
void BindPreview(engine::Context& context);

}  // namespace scene
