/*
 * Makes the preview page known as a template and ties its signal to the command that opens it.
 */
#include "scene/Register.h"

#include "engine/ui/Templates.h"
#include "models/SceneSignals.h"
#include "scene/preview/ScenePreviewCmd.h"
#include "scene/preview/ScenePreviewView.h"

namespace scene {

void BindPreview(engine::Context& context) {
    engine::Templates::Register<ScenePreviewView>("ScenePreviewBase");
    context.BindCommands<models::ScenePreviewSignal2Cmd, ScenePreviewCmd>();
}

}  // namespace scene
