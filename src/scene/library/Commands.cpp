/*
 * Carries out commands of the scene library: marking a page as seen, changing and syncing
 * favourites, and deleting scenes or designs. Those that talk to the server or delete run as
 * coroutines, and signals tell the interface about the result. A favourite is written to the
 * database only after the server has accepted it, so the table can serve to restore the hearts
 * after a refusal.
 */
#include "scene/library/Commands.h"

#include "data/Delete.h"
#include "data/Hearts.h"
#include "models/AccountSignals.h"
#include "models/HomePageModel.h"
#include "models/LastWish.h"
#include "net/Arrivals.h"
#include "net/Refusal.h"
#include "util/Session.h"
#include "util/Util.h"

using namespace engine;

namespace scene {

void SceneSeeCmd::Execute() {
    const auto page = Arg<records::ENewPage>();
    Inject<models::IHomePageModel>()->ClearNewList(page);
    Inject<models::SceneSeeSignal2UI>()->Dispatch(page);
}

Task SceneCollectionCommand::Run(records::SceneCollectionRequestData request) {
    auto& rows = data::SqlMgr::Instance();
    // Taken before the first wait, so that a session which ends during the wait is noticed before
    // the request is sent.
    const util::Session session;
    const models::LastWish<data::TScene> wish(request.sceneId);
    while (!wish.HasTurn()) co_await NextFrame{};
    if (!wish.Counts() || !session.Lasts()) co_return;
    const auto reply = co_await net::Ask<SceneCollectRequest>(request);
    // Any action other than "collection" is stored as 0.
    const int collected = request.action == u"collection" ? 1 : 0;
    if (reply.status == 1)
        rows.Execute(QStringLiteral("update TScene set _is_collect = ? where id = ?"), {collected, request.sceneId});
    // The row is already up to date here. A wish that no longer counts just leaves the interface
    // alone, both on success and on refusal.
    if (!wish.Counts()) co_return;
    if (reply.status == 1) co_return Inject<models::SceneCollectionSignal2UI>()->Dispatch(request.sceneId, collected);
    // The hearts in the cells change back.
    const auto scene = rows.GetHouseSceneById(request.sceneId);
    // The row was not touched after a refusal, so it still holds the earlier state. A scene
    // without a row counts as no favourite.
    Events::Broadcast(models::SceneCollectionResponse, request.sceneId, scene ? scene->_is_collect : 0);
    net::ShowRefusal(QStringLiteral("收藏失败"), reply);
}

Task SyncSceneHearts(QObject*) {
    const util::Session session;
    // Read before the request goes out, so a heart changed while it runs is not in this list.
    // SetHearts gets it together with the server's list.
    const QStringList before = co_await data::Hearts<data::TScene>();
    if (!session.Lasts()) co_return;
    const SceneCollectionResponse reply = co_await net::Ask<SceneCollectionSyncRequest>(
        records::SceneCollectionRequestData{.action = QStringLiteral("sync"), .sceneId = QStringLiteral("0")});
    // A failed sync leaves the favourites on the device as they are.
    if (reply.status != 1) co_return;
    const auto storing = data::SetHearts<data::TScene>(before, {reply.data.begin(), reply.data.end()});
    if (co_await storing) Inject<models::AccountRowsSignal2UI>()->Dispatch();
}

Task SceneBatchDeleteFinishCmd::Run(QStringList ids, bool areDesigns) {
    // Forget is handed over as a callback and removes the records for the ids it is given. Designs
    // and downloaded scenes lie in different folders.
    co_await data::Delete(
        this, ids, [this, areDesigns](QStringList some) { return Forget(some, areDesigns); },
        areDesigns ? util::Util::SceneSavedPath() : util::Util::ScenePath());
    // Followers of scene downloads, such as the tutorial, are told that these are gone. Designs
    // are not announced this way.
    if (!areDesigns) net::TellArrival(net::DownloadType::Scene, ids, net::Arrival::Away);
    Inject<models::SceneBatchDeleteFinishSignal2UI>()->Dispatch();
}

Task SceneBatchDeleteFinishCmd::Forget(QStringList ids, bool areDesigns) {
    if (areDesigns) {
        co_await data::ChangeOwn(this, ids, [this](const QStringList& some) { _model->DeleteSceneSaveBatch(some); });
        co_return;
    }
    co_await _model->SetSceneBatchDelete(ids);
}

}  // namespace scene
