#include "scene/library/Commands.h"

#include "data/Delete.h"
#include "data/Hearts.h"
#include "models/ScenePageModel.h"
#include "net/Arrivals.h"
#include "ui/TipsBox.h"
#include "util/Session.h"
#include "util/Util.h"

using namespace engine;
using ui::TipsBox;

namespace scene {

void SceneSeeCmd::Execute() {
    const auto page = Arg<records::ENewPage>();
    Inject<models::IHomePageModel>()->ClearNewList(page);
    Inject<models::SceneSeeSignal2UI>()->Dispatch(page);
}

Task SceneCollectionCommand::Run(records::SceneCollectionRequestData request) {
    const util::Session session;
    const auto reply = co_await SceneCollectionService::Request(request);
    if (!session.Lasts()) co_return;
    if (reply.status != 1) {
        Events::Broadcast(models::SceneCollectionResponse, request.sceneId,
                          request.isCollect);  // the cells' hearts go back
        const QString reason = reply.message.isEmpty() ? QStringLiteral("请检查网络后重试") : reply.message;
        if (!reply.SessionEnded()) TipsBox::CreatTipbox(reason, QStringLiteral("收藏失败"));
        co_return;
    }
    const int collected = request.action == u"collection" ? 1 : 0;
    data::SqlMgr::Instance().Execute(QStringLiteral("update TScene set _is_collect = ? where id = ?"),
                                     {collected, request.sceneId});
    Inject<models::SceneCollectionSignal2UI>()->Dispatch(request.sceneId, collected);
}

Task SceneCollectionSyncCommand::Run() {
    const util::Session session;
    const QStringList before = co_await data::Hearts<data::TScene>();
    if (!session.Lasts()) co_return;
    const SceneCollectionResponse reply = co_await SceneCollectionSyncService::Request(
        records::SceneCollectionRequestData{.action = QStringLiteral("sync"), .sceneId = QStringLiteral("0")});
    if (reply.status != 1 || !session.Lasts()) co_return;
    const auto storing = data::SetHearts<data::TScene>(before, {reply.data.begin(), reply.data.end()});
    if (co_await storing) Inject<models::AccountRowsSignal2UI>()->Dispatch();
}

Task SceneBatchDeleteFinishCmd::Run(QStringList ids, bool areDesigns) {
    co_await data::Delete(
        this, ids, [this, areDesigns](QStringList some) { return Forget(some, areDesigns); },
        areDesigns ? util::Util::SceneSavedPath() : util::Util::ScenePath());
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
