#include "scene/workspace/Scene3dHomeMediator.h"

#include "engine/ui/Child.h"

using namespace engine;

namespace scene {

void Scene3dHomeMediator::OnRegister() {
    _scene3dModel->InitRightParent(Child(View(), u"Right/Rect/ViewParent"));
}

}  // namespace scene
