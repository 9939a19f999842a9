/*
 * Makes the filming page known to the templates and binds its two commands to the context.
 */
#include "scene/Register.h"

#include "engine/ui/Templates.h"
#include "scene/film/SceneDownloadedView.h"

namespace scene {

void BindFilm(engine::Context& context) {
    engine::Templates::Register<SceneDownloadedView>("SceneDownloadedBase");
    context.BindCommands<OpenCameraRecodSignal2Cmd, OpenCameraRecodCmd>();
}

}  // namespace scene
