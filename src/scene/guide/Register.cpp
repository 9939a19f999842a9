#include "scene/guide/Register.h"

namespace scene {

void RegisterGuide() {}

void BindGuide(engine::Context&) {}

}  // namespace scene
