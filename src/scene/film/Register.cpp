#include "scene/film/Register.h"

#include "engine/ui/Templates.h"
#include "scene/film/SceneDownloadedView.h"

namespace scene {

void RegisterFilm() {
    engine::Templates::Register<SceneDownloadedView>("SceneDownloadedBase");
}

void BindFilm(engine::Context& context) {
    context.BindCommands<OpenCameraRecodSignal2Cmd, OpenCameraRecodCmd>();
    context.BindView<SceneDownloadedView, SceneDownloadedMediator>();
}

}  // namespace scene
