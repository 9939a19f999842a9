#include "scene/Register.h"

#include "engine/ui/Templates.h"
#include "scene/camera/HotItem.h"

namespace scene {

void BindCamera(engine::Context&) {
    engine::Templates::Register<HotItem>("HotItem");
}

}  // namespace scene
