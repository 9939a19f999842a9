/*
 * Ties the view Scene3dHomeView to its mediator Scene3dHomeMediator under the page name
 * "Scene3dHomeBase".
 */
#include "scene/Register.h"

#include "engine/ui/Templates.h"
#include "scene/workspace/Scene3dHomeMediator.h"

namespace scene {

void BindWorkspace(engine::Context& context) {
    BindPage<Scene3dHomeView, Scene3dHomeMediator>(context, "Scene3dHomeBase");
}

}  // namespace scene
