#include "scene/preview/Register.h"

#include "engine/ui/Templates.h"
#include "models/Signals.h"
#include "scene/preview/ScenePreviewCmd.h"
#include "scene/preview/ScenePreviewView.h"

namespace scene {

void RegisterPreview() {
    engine::Templates::Register<ScenePreviewView>("ScenePreviewBase");
}

void BindPreview(engine::Context& context) {
    context.BindCommands<models::ScenePreviewSignal2Cmd, ScenePreviewCmd>();
    context.BindView<ScenePreviewView, ScenePreviewMediator>();
}

}  // namespace scene
