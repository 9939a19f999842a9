#include "scene/library/Commands.h"

#include "data/SqlMgr.h"
#include "engine/core/Events.h"
#include "engine/core/Worker.h"
#include "models/ScenePageModel.h"
#include "scene/library/SceneBatchView.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/FileUtil.h"
#include "util/Util.h"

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

void SceneBatchDeleteCmd::Execute() {
    Inject<models::IScenePageModel> model;
    model->SceneList = Arg<models::Scenes>();
    model->BatchPage = Arg<records::EScenePage>();
    SceneBatchView::type = Arg<data::TDict>();
    ui::ViewManager::Instance().Open(ui::SceneBatchDeleteUI());
}

// The rows first: a folder that is left over does no harm, a missing one does. A full disk takes the change only once the
// folders are gone.
Task SceneBatchDeleteFinishCmd::Run(QStringList ids, bool areDesigns) {
    const Inject<models::IScenePageModel> model;
    const auto forget = [&] { areDesigns ? model->DeleteSceneSaveBatch(ids) : model->SetSceneBatchDelete(ids); };
    forget();
    const QString root = areDesigns ? util::Util::SceneSavedPath() : util::Util::ScenePath();
    const auto deleting = OnWorker([ids, root] {
        for (const QString& id : ids) util::FileUtil::DeleteDirectoryAndFiles(util::PathIn(root, id));
        return true;
    });
    co_await deleting;
    forget();
    Inject<models::SceneBatchDeleteFinishSignal2UI>()->Dispatch();
}

void SceneBatchDownCmd::Execute() {
    Inject<models::IScenePageModel> model;
    const auto request = Arg<SceneBatchDownRequestData>();
    model->SceneList = request.HouseSceneList;
    SceneBatchView::order = request.SelectOrder;
    SceneBatchView::type = request.SelectType;
    ui::ViewManager::Instance().Open(ui::SceneBatchDownloadUI());
}

}  // namespace scene
