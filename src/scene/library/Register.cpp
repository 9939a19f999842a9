#include "scene/Register.h"

#include "engine/ui/Templates.h"
#include "scene/library/Commands.h"
#include "scene/library/CustomScenes.h"
#include "scene/library/ItemScene.h"
#include "scene/library/SceneARView.h"
#include "scene/library/SceneBatchView.h"
#include "scene/library/SceneCollectView.h"
#include "scene/library/SceneCustomNewView.h"
#include "scene/library/SceneDownloadedBackWallView.h"
#include "scene/library/SceneDownloadedNewView.h"
#include "scene/library/SceneNoDownloadView.h"
#include "scene/library/ScenePageNewView.h"
#include "scene/library/SceneSavedView.h"
#include "scene/library/ToolsView.h"
#include "ui/OpenCmd.h"
#include "ui/Views.h"

namespace scene {

void BindLibrary(engine::Context& context) {
    using engine::Templates;
    Templates::Register<ItemScene>("ItemSceneBase");
    Templates::RegisterFile("ItemScene", QStringLiteral("UI/HomePage/ScenePage/Item/ItemScene.qml"));
    Templates::RegisterFile("DownloadProgress", QStringLiteral("UI/HomePage/ScenePage/Item/DownloadProgress.qml"));
    Templates::Register<ItemSceneAr>("ItemSceneArBase");
    Templates::RegisterFile("ItemSceneAr", QStringLiteral("UI/HomePage/ScenePage/Item/ItemSceneAr.qml"));
    BindPage<ScenePageNewView, ScenePageMediator>(context, "ScenePageNewBase");
    BindPage<SceneDownloadedNewView, SceneDownloadedNewMediator>(context, "SceneDownloadedNewBase");
    BindPage<SceneDownloadedBackWallView, SceneDownloadedBackWallMediator>(context, "SceneDownloadedBackWallBase");
    BindPage<SceneCollectView, SceneCollectMediator>(context, "SceneCollectBase");
    BindPage<SceneSavedView, SceneSavedMediator>(context, "SceneSavedBase");
    BindPage<SceneCustomNewView, SceneCustomMediator>(context, "SceneCustomNewBase");
    BindPage<SceneCustomView, SceneCustomMediator>(context, "SceneCustomBase");
    BindPage<SceneNoDownloadView, SceneNoDownloadMediator>(context, "SceneNoDownloadBase");
    Templates::Register<SceneCustomEmptyView>("SceneCustomEmptyBase");
    BindPage<SceneARView, SceneARMediator>(context, "SceneARBase");
    Templates::Register<SceneBatchDeleteView>("SceneBatchDeleteBase");
    Templates::Register<SceneBatchDownView>("SceneBatchDownBase");
    Templates::Register<ToolsView>("ToolsBase");
    context.BindCommands<models::SceneSeeSignal2Cmd, SceneSeeCmd>();
    context.BindCommands<models::SceneCollectionSignal2Cmd, SceneCollectionCommand>();
    context.BindCommands<models::SceneBatchDeleteSignal2Cmd, ui::OpenCmd<ui::SceneBatchDeleteUI>>();
    context.BindCommands<models::SceneBatchDeleteFinishSignal2Cmd, SceneBatchDeleteFinishCmd>();
    context.BindCommands<SceneBatchDownSignal2Cmd, ui::OpenCmd<ui::SceneBatchDownloadUI>>();
    context.BindCommands<models::SceneCustomEmptyAdSignal2Cmd, SceneCustomEmptyAdCmd>();
    context.BindCommands<models::SceneCustomPhoneSignal2Cmd, SceneCustomPhoneCmd>();
}

}  // namespace scene
