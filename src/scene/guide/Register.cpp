#include "scene/guide/Register.h"

#include "engine/ui/Templates.h"
#include "scene/guide/SceneGuideView.h"

namespace scene {

void RegisterGuide() {
    engine::Templates::Register<SceneGuideView>("SceneGuideBase");
}

void BindGuide(engine::Context& context) {
    context.BindView<SceneGuideView, SceneGuideMeditor>();
}

}  // namespace scene
