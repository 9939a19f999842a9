#include "scene/materials/Register.h"

namespace scene {

void RegisterMaterials() {}

void BindMaterials(engine::Context&) {}

}  // namespace scene
