#include "scene/shortcuts/Register.h"

namespace scene {

void RegisterShortcuts() {}

void BindShortcuts(engine::Context&) {}

}  // namespace scene
