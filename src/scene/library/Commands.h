#pragma once
#include "engine/core/Inject.h"
#include "models/ScenePageModel.h"
#include "models/SceneSignals.h"
#include "net/Http.h"
#include "records/Collect.h"

namespace scene {

// Called when the user has looked at a page: nothing on it is new any more.
class SceneSeeCmd : public engine::Command {
    void Execute() override;
};

using SceneCollectionResponse = net::Reply<std::vector<QString>>;  // a sync gets the ids of all favourites
struct SceneCollectRequest
    : net::PostRequest<"third_private/scenecollection", records::SceneCollectionRequestData, SceneCollectionResponse> {
};
struct SceneCollectionSyncRequest : net::Beside<SceneCollectRequest> {};

// Makes a scene a favourite, or takes that back, once the server has accepted it.
class SceneCollectionCommand : public engine::Command {
    void Execute() override { Hold(Run(Arg<records::SceneCollectionRequestData>())); }
    engine::Task Run(records::SceneCollectionRequestData request);
};

// Replaces the favourites on the device by those of the account.
engine::Task SyncSceneHearts(QObject* owner);
// Runs after signing in.
class SceneCollectionSyncCommand : public engine::Command {
    void Execute() override { Hold(SyncSceneHearts(this)); }
};

// Takes many scenes off the device, and tells the lists when that is done.
class SceneBatchDeleteFinishCmd : public engine::Command {
    void Execute() override { Hold(Run(Arg<QString>().split(u',', Qt::SkipEmptyParts), Arg<bool>())); }
    engine::Task Run(QStringList ids, bool areDesigns);
    engine::Task Forget(QStringList ids, bool areDesigns);
    engine::Inject<models::IScenePageModel> _model;
};

struct SceneBatchDownRequestData {
    QStringList HouseSceneList;
    data::TDict SelectOrder, SelectType;
};
struct SceneBatchDownSignal2Cmd : engine::Signal<SceneBatchDownRequestData> {};

}  // namespace scene
