#include "scene/camera/Register.h"

namespace scene {

void RegisterCamera() {}

void BindCamera(engine::Context&) {}

}  // namespace scene
