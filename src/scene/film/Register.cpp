#include "scene/Register.h"

#include "engine/ui/Templates.h"
#include "scene/film/SceneDownloadedView.h"

namespace scene {

void BindFilm(engine::Context& context) {
    BindPage<SceneDownloadedView, SceneDownloadedMediator>(context, "SceneDownloadedBase");
    context.BindCommands<OpenCameraRecodSignal2Cmd, OpenCameraRecodCmd>();
}

}  // namespace scene
