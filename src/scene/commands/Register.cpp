#include "scene/Register.h"

#include "engine/ui/Templates.h"
#include "models/SceneSignals.h"
#include "scene/commands/CadSenderCmd.h"
#include "scene/commands/CaptureSceneCmd.h"
#include "scene/commands/SceneLoadingView.h"
#include "scene/commands/SceneOpenCmd.h"
#include "scene/commands/SceneSaveCmd.h"
#include "scene/commands/SceneSavedOpenCmd.h"
#include "scene/commands/ShareSceneCmd.h"
#include "scene/core/Cut.h"

namespace scene {

void BindCommands(engine::Context& context) {
    engine::Templates::Register<SceneLoadingView>("SceneLoadingBase");
    RegisterCutTool();
    context.BindCommands<models::SceneOpenSignal2Cmd, SceneOpenCmd>();
    context.BindSequence<models::SceneSavedOpenSignal2Cmd, SceneOpenCmd, SceneSavedOpenCmd>(
        engine::Context::OnFailure::Stop);
    context.BindCommands<models::SceneSaveSignal2Cmd, SceneSaveCmd>();
    context.BindCommands<models::CaptureSceneSignal2Cmd, CaptureSceneCmd>();
    context.BindCommands<models::SceneShareSignal2Cmd, ShareSceneCmd>();
    context.BindCommands<models::SceneShareOriginalSignal2Cmd, SceneShareOriginalCmd>();
    context.BindCommands<models::SceneShareSavedSignal2Cmd, SceneShareSavedCmd>();
    context.BindCommands<models::SceneQuitSignal2Cmd, SceneQuitCmd>();
    context.BindCommands<CadSenderSignal2Cmd, CadSenderCmd>();
}

}  // namespace scene
