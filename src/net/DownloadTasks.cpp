#include "net/DownloadTasks.h"

#include <QDir>

#include "data/CustomizeMaking.h"
#include "data/SqlMgr.h"
#include "util/AppConst.h"
#include "util/FileUtil.h"
#include "util/TimeUtil.h"
#include "util/Util.h"

using data::SqlMgr;
using util::AppConst;
using util::FileUtil;
using util::PathIn;
using util::Util;

namespace net {

namespace {

// The full address of a package: rows only have its path on the file server.
QString Resource(const QString& path) {
    return path.isEmpty() ? QString() : AppConst::WebResource() + path;
}

// Marks a stone as downloaded, and its brand when it was the last one missing. Stones that the server adds to the brand
// afterwards count as new.
void MarkProduct(const QString& id) {
    SqlMgr::Instance().Execute(QStringLiteral("update TProduct set _is_down = 1 where id = ?"), {id});
    SqlMgr::Instance().Execute(
        QStringLiteral(
            "update TEnterprise set _down = 1 where id = (select enter_id from TProduct where id = ?) and _down <> 1 "
            "and not exists (select 1 from TProduct where enter_id = TEnterprise.id and _is_down = 0)"),
        {id});
}

// Marks a pattern or border line as downloaded. If it was here already, it keeps its place in the lists.
void MarkScheme(const QString& table, const QString& id) {
    SqlMgr::Instance().Execute(
        QStringLiteral("update %1 set _topping_time = case _is_down when 1 then _topping_time else 0 end, "
                       "_is_down = 1 where id = ?")
            .arg(table),
        {id});
}

}  // namespace

IDownloadTask::IDownloadTask(const QString& id, DownloadType type, const QString& url, const QString& folder,
                             const QString& owner)
    : ID(id), Type(type), Url(url), LocalPath(folder), Owner(owner) {}

SceneDownloadTask::SceneDownloadTask(const data::TScene& scene)
    : IDownloadTask(scene.id, DownloadType::Scene, Resource(scene.PackageUrl()), PathIn(Util::ScenePath(), scene.id),
                    scene._owner) {}

SceneDownloadTask::SceneDownloadTask(const QString& sceneId)
    : SceneDownloadTask(SqlMgr::Instance().GetHouseSceneById(sceneId).value_or([&] {
          data::TScene none;
          none.id = sceneId;
          return none;
      }())) {}

void SceneDownloadTask::OnDownLoadResult(bool success) {
    if (!success) return;
    SqlMgr::Instance().Execute(QStringLiteral("update TScene set _is_down = 1, _down_time = ? where id = ?"),
                               {util::TimeUtil::GetTimeStamp(true), ID});
}

ProductDownloadTask::ProductDownloadTask(const data::TProduct& product)
    : IDownloadTask(product.id, DownloadType::Product, Resource(product.download_zip),
                    PathIn(Util::ProductPath(), product.id)) {}

void ProductDownloadTask::OnDownLoadResult(bool success) {
    if (success) MarkProduct(ID);
}

EnterpriseProductDownloadTask::EnterpriseProductDownloadTask(const data::TProduct& product)
    : IDownloadTask(
          product.id, DownloadType::EnterpriseProduct,
          Util::CreateGetData(AppConst::WebUrl() + QStringLiteral("third_download/downloadenterprod?"),
                              {{QStringLiteral("prod_id"), QString::fromLatin1(QUrl::toPercentEncoding(product.id))}}),
          PathIn(Util::EnterpriseProductPath(), product.id)) {}

void EnterpriseProductDownloadTask::OnDownLoadResult(bool success) {
    if (success) MarkProduct(ID);
}

CustomStoneDownloadTask::CustomStoneDownloadTask(const data::TCustomizeProduct& product)
    : IDownloadTask(product.id, DownloadType::CustomStone, Resource(product.download_zip),
                    PathIn(Util::CustomizeProductPath(), product.id), product._owner),
      _category(product.category) {}

void CustomStoneDownloadTask::OnDownLoadResult(bool success) {
    if (!success) return;
    SqlMgr::Instance().Execute(
        QStringLiteral("update TCustomizeProduct set _is_local = 1, _category_id = coalesce("
                       "(select id from TCustomizeCategory where name = ? limit 1), _category_id) where id = ?"),
        {_category, ID});
    const auto making = engine::ParseJson<data::CustomizeMaking>(
        FileUtil::ReadByte(PathIn(LocalPath, QString::fromLatin1(data::CustomizeMaking::kFile))));
    if (!making) return;
    SqlMgr::Instance().Execute(
        QStringLiteral(
            "update TCustomizeProduct set type = ?, info = ?, sourceId = ?, source = ?, _is_hollow = ? where id = ?"),
        {making->type, making->info, making->sourceId, making->source, making->_is_hollow, ID});
}

ArDownloadTask::ArDownloadTask(const data::TArTemplate& ar)
    : IDownloadTask(ar.id, DownloadType::Ar, Resource(ar.download_zip), PathIn(Util::ARPath(), ar.id)) {}

void ArDownloadTask::OnDownLoadResult(bool success) {
    if (success) SqlMgr::Instance().Execute(QStringLiteral("update TArTemplate set _is_down = 1 where id = ?"), {ID});
}

NewPackageTask::NewPackageTask(const data::TNewPackage& package, std::unique_ptr<IDownloadTask> task)
    : IDownloadTask(task->ID, task->Type, task->Url,
                    task->LocalPath.isEmpty() ? QString() : task->LocalPath + QStringLiteral(".new"), task->Owner),
      _package(package),
      _task(std::move(task)) {}

void NewPackageTask::OnDownLoadResult(bool success) {
    // The user may have deleted the old package since, and may have asked for it again.
    const bool isWanted = !ByItself || _package.IsOnDevice();
    if (success && !isWanted) {
        FileUtil::DeleteDirectoryAndFiles(LocalPath);
    } else if (success) {
        // If the archive were moved along with the folder, the downloader could no longer delete it.
        for (const char* end : {".zip", ".zip.origin"}) QFile::remove(PathIn(LocalPath, ID + QLatin1String(end)));
        if (!FileUtil::DeleteDirectoryAndFiles(_task->LocalPath) || !QDir().rename(LocalPath, _task->LocalPath))
            return _task->OnDownLoadResult(false);
    }
    _task->OnDownLoadResult(success && isWanted);
    if (success) _package.Forget();
}

PaveDownloadTask::PaveDownloadTask(const data::TPave& pave)
    : IDownloadTask(pave.id, DownloadType::Pave, Resource(pave.download_zip), Util::GetPavePath(pave.id)) {}

void PaveDownloadTask::OnDownLoadResult(bool success) {
    if (success) MarkScheme(QStringLiteral("TPave"), ID);
}

WaveGuideDownloadTask::WaveGuideDownloadTask(const data::TWaveGuide& waveGuide)
    : IDownloadTask(waveGuide.id, DownloadType::WaveGuide, Resource(waveGuide.download_zip),
                    Util::GetWaveGuidePath(waveGuide.id)) {}

void WaveGuideDownloadTask::OnDownLoadResult(bool success) {
    if (success) MarkScheme(QStringLiteral("TWaveGuide"), ID);
}

}  // namespace net
