#include "scene/workspace/Register.h"

namespace scene {

void RegisterWorkspace() {}

void BindWorkspace(engine::Context&) {}

}  // namespace scene
