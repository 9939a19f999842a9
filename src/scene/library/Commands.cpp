#include "scene/library/Commands.h"

#include "data/SqlMgr.h"
#include "engine/core/Events.h"
#include "engine/core/Worker.h"
#include "engine/platform/Http.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AppConst.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using namespace engine;
using ui::TipsBox, ui::ViewManager;
using util::FileUtil, util::Util;

namespace scene {

void SceneSeeCmd::Execute() {
    const auto page = Arg<records::ENewPage>();
    Inject<models::IHomePageModel>()->ClearNewList(page);
    Inject<models::SceneSeeSignal2UI>()->Dispatch(page);
}

void SceneDownloadFinishCmd::Execute() { Inject<models::SceneDownloadFinishSignal2UI>()->Dispatch(Arg<QString>()); }

Task SceneCollectionCommand::Run(records::SceneCollectionRequestData request) {
    const auto reply = co_await _collection->Request(request);
    if (reply.status != 1) {
        Events::Broadcast("scene collection response", request.sceneId, request.isCollect);  // the cells' hearts go back
        const QString reason = reply.message.isEmpty() ? QStringLiteral("请检查网络后重试") : reply.message;
        if (!reply.SessionEnded()) TipsBox::CreatTipbox(reason, QStringLiteral("收藏失败"));
        co_return;
    }
    const int collected = request.action == u"collection" ? 1 : 0;
    data::SqlMgr::Instance().Execute(QStringLiteral("update TScene set _is_collect = ? where id = ?"), {collected, request.sceneId});
    Inject<models::SceneCollectionSignal2UI>()->Dispatch(request.sceneId, collected);
}

Task ScenePreviewCmd::Run(data::TScene scene) {
    const QString title = QStringLiteral("场景预览");
    const QString name = Util::GetFileNamePrefix(scene.package_preview).section(u'.', 0, 0);
    const QString folder = util::PathIn(Util::ScenePath(), scene.id, Util::Cache, QStringLiteral("preview"), name);
    if (folder.isEmpty()) {
        TipsBox::CreatTipbox(QStringLiteral("暂无场景预览资源"), title);
        co_return;
    }
    if (!QFileInfo::exists(folder)) {
        if (!TipsBox::CheckNet()) co_return;
        Events::Broadcast("Scene Load", true, scene.id);
        const auto reply = co_await HttpClient::Instance().Get(QUrl(util::AppConst::WebResource() + scene.package_preview));
        const auto unpacked = OnWorker([folder, reply] { return reply.Ok() ? FileUtil::UnZip(folder, reply.body) : reply.error; });
        const QString error = co_await unpacked;
        Events::Broadcast("Scene Load", false, scene.id);
        if (!error.isEmpty()) {
            LogError(QStringLiteral("preview of scene %1: %2").arg(scene.id, error));
            TipsBox::CreatTipbox(QStringLiteral("场景预览下载失败"), title);
            co_return;
        }
    }
    if (ViewManager::Instance().Contains(ui::ScenePreviewViewUI())) co_return;  // the user looks at another one by now
    _home->PreviewObject = std::make_shared<data::TScene>(scene);
    ViewManager::Instance().Open(ui::ScenePreviewViewUI(), true);
}

}  // namespace scene
