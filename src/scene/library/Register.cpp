#include "scene/library/Register.h"

#include "engine/ui/Templates.h"
#include "scene/library/Commands.h"
#include "scene/library/ItemScene.h"
#include "scene/library/SceneCollectView.h"
#include "scene/library/SceneDownloadedBackWallView.h"
#include "scene/library/SceneDownloadedNewView.h"
#include "scene/library/ScenePageModel.h"
#include "scene/library/ScenePageNewView.h"
#include "scene/library/SceneSavedView.h"

namespace scene {

void RegisterLibrary() {
    using engine::Templates;
    Templates::Register<ItemScene>("ItemSceneBase");
    Templates::RegisterFile("ItemScene", QStringLiteral("UI/HomePage/ScenePage/Item/ItemScene.qml"));
    Templates::RegisterFile("SceneList", QStringLiteral("UI/HomePage/ScenePage/SceneList.qml"));
    Templates::Register<ScenePageNewView>("ScenePageNewBase");
    Templates::Register<SceneDownloadedNewView>("SceneDownloadedNewBase");
    Templates::Register<SceneDownloadedBackWallView>("SceneDownloadedBackWallBase");
    Templates::Register<SceneCollectView>("SceneCollectBase");
    Templates::Register<SceneSavedView>("SceneSavedBase");
}

void BindLibrary(engine::Context& context) {
    context.BindSingleton<models::IScenePageModel, ScenePageModel>();
    context.BindCommands<models::SceneSeeSignal2Cmd, SceneSeeCmd>();
    context.BindCommands<models::SceneDownloadFinishSignal2Cmd, SceneDownloadFinishCmd>();
    context.BindCommands<models::SceneCollectionSignal2Cmd, SceneCollectionCommand>();
    context.BindView<ScenePageNewView, ScenePageMediator>();
    context.BindView<SceneDownloadedNewView, SceneDownloadedNewMediator>();
    context.BindView<SceneDownloadedBackWallView, SceneDownloadedBackWallMediator>();
    context.BindView<SceneCollectView, SceneCollectMediator>();
    context.BindView<SceneSavedView, SceneSavedMediator>();
}

}  // namespace scene
