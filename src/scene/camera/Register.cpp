#include "scene/camera/Register.h"

#include "engine/ui/Templates.h"
#include "scene/camera/HotItem.h"

namespace scene {

void RegisterCamera() {
    engine::Templates::Register<HotItem>("HotItem");
}

}  // namespace scene
