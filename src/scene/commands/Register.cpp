#include "scene/commands/Register.h"

#include "engine/ui/Templates.h"
#include "models/Signals.h"
#include "scene/commands/SceneLoadingView.h"
#include "scene/commands/SceneOpenCmd.h"
#include "scene/core/Cut.h"

namespace scene {

void RegisterCommands() {
    engine::Templates::Register<SceneLoadingView>("SceneLoadingBase");
    RegisterCutTool();
}

void BindCommands(engine::Context& context) {
    context.BindCommands<models::SceneOpenSignal2Cmd, SceneOpenCmd>();
    context.BindCommands<models::SceneQuitSignal2Cmd, SceneQuitCmd>();
}

}  // namespace scene
