#include "scene/library/Commands.h"

#include "data/SqlMgr.h"
#include "engine/core/Events.h"
#include "ui/TipsBox.h"

using namespace engine;
using ui::TipsBox;

namespace scene {

void SceneSeeCmd::Execute() {
    const auto page = Arg<records::ENewPage>();
    Inject<models::IHomePageModel>()->ClearNewList(page);
    Inject<models::SceneSeeSignal2UI>()->Dispatch(page);
}

void SceneDownloadFinishCmd::Execute() {
    Inject<models::SceneDownloadFinishSignal2UI>()->Dispatch(Arg<QString>());
}

Task SceneCollectionCommand::Run(records::SceneCollectionRequestData request) {
    const auto reply = co_await _collection->Request(request);
    if (reply.status != 1) {
        Events::Broadcast("scene collection response", request.sceneId,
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

}  // namespace scene
