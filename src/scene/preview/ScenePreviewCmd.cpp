/*
 * Opens the preview page of a scene, after fetching and unpacking its package when the folder is
 * not there yet. Run is a coroutine that waits first for the download and then for a worker, so
 * the user can tap again or leave the page meanwhile. The path from PreviewFolder is the place of
 * the cache and also the key of a fetch under way.
 */
#include "scene/preview/ScenePreviewCmd.h"

#include <QScopeGuard>

#include "engine/core/Worker.h"
#include "engine/platform/Http.h"
#include "models/SceneSignals.h"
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

QString PreviewFolder(const data::TScene& scene) {
    const QString name = QFileInfo(Util::GetFileNamePrefix(scene.package_preview)).completeBaseName();
    return util::PathIn(Util::ScenePath(), scene.id, Util::Cache, QStringLiteral("preview"), name);
}

Task ScenePreviewCmd::Run(data::TScene scene, bool isShared) {
    const QString title = QStringLiteral("场景预览"), folder = PreviewFolder(scene);
    if (folder.isEmpty()) {
        TipsBox::CreatTipbox(QStringLiteral("暂无场景预览资源"), title);
        co_return;
    }
    // A folder that exists is taken as it is, so the page then opens without a network.
    if (!QFileInfo::exists(folder)) {
        if (!TipsBox::CheckNet()) co_return;
        static QSet<QString> coming;  // previews on their way: a second tap fetches nothing
        if (coming.contains(folder)) co_return;
        coming.insert(folder);
        // Runs on each way out of this block, so that after a failure the next tap can fetch
        // again.
        const auto end = qScopeGuard([&] { coming.remove(folder); });

        const ui::UIType page = ViewManager::Instance().GetLastView();
        Events::Broadcast(models::SceneLoading, true, scene.id);
        const auto request = HttpClient::Instance().Get(QUrl(util::AppConst::WebResource() + scene.package_preview));
        const HttpReply reply = co_await request;
        // Works on copies, since it runs on another thread. Both branches give an error text, and
        // an empty one means success.
        const auto unpacking =
            OnWorker([folder, reply] { return reply.Ok() ? FileUtil::UnZip(folder, reply.body) : reply.error; });
        const QString error = co_await unpacking;
        // Sent before the checks below, so that the loading state also ends after a failure or
        // when another page is open.
        Events::Broadcast(models::SceneLoading, false, scene.id);
        if (!error.isEmpty()) LogError(QStringLiteral("preview of scene %1: %2").arg(scene.id, error));
        if (ViewManager::Instance().GetLastView() != page) co_return;  // the user has gone on to something else
        if (!error.isEmpty()) {
            TipsBox::CreatTipbox(QStringLiteral("场景预览下载失败"), title);
            co_return;
        }
    }
    ViewManager::Instance().Open(ui::ScenePreviewViewUI(std::make_shared<data::TScene>(std::move(scene)), isShared),
                                 true);
}

}  // namespace scene
