#include "data/DownloadUpdateTask.h"

#include <QCoreApplication>
#include <QStorageInfo>
#include <QVersionNumber>

#include "data/Beside.h"
#include "data/BuiltIn.h"
#include "data/OldInstallation.h"
#include "data/ResourceVersion.h"
#include "data/ServerTables.h"
#include "data/SqlMgr.h"
#include "data/SyncPayload.h"
#include "engine/core/Log.h"
#include "engine/platform/Preferences.h"
#include "ui/TipsBox.h"
#include "util/AppConst.h"
#include "util/IdentityHeaders.h"
#include "util/Line.h"
#include "util/Util.h"

namespace data {

using engine::Preferences;
using util::AppConst;

namespace {

constexpr auto kLastUpdateTime = "lastUpdateTime";  // "0" means that the built-in catalogue has not been read yet
constexpr double kCycleDuration = 2;

}  // namespace

QString TextOf(TaskType type) {
    static const QString texts[] = {
        {},
        QStringLiteral("检测数据更新中..."),
        QStringLiteral("正在检测默认资源"),
        QStringLiteral("正在检测水刀资源"),
        QStringLiteral("正在更新数据"),
        QStringLiteral("正在下载案例"),
        QStringLiteral("正在下载石材品种"),
        QStringLiteral("正在解压更新包 (不消耗流量)"),
        QStringLiteral("正在安装"),
        QStringLiteral("数据加载完成!"),
        QStringLiteral("更新失败"),
        QStringLiteral("数据更新中......"),
        QStringLiteral("默认数据解析中..."),
        QStringLiteral("默认数据读取完成..."),
        QStringLiteral("默认数据写入数据库..."),
        QStringLiteral("默认数据写入数据库完成..."),
        QStringLiteral("更新数据下载中..."),
        QStringLiteral("更新数据解析中..."),
        QStringLiteral("更新数据正在写入数据库..."),
        QStringLiteral("更新资源获取失败"),
        QStringLiteral("更新文件下载失败"),
    };
    return texts[int(type)];
}

DownloadUpdateTask::DownloadUpdateTask(QObject* host, int tries) : QObject(host), _tries(tries) {
    CheckUpdateVersion();
}

DownloadUpdateTask::~DownloadUpdateTask() {
    if (_request) _request->Abort();
}

float DownloadUpdateTask::Progress() const {
    switch (taskType) {
        case TaskType::CheckUpdate:
        case TaskType::DownloadingUpdateData:
            // Sending takes the first half of the progress. The bar shows only the second half, the download.
            return _request ? (float(_request->Progress()) - 0.5f) * 2 : 0;
        case TaskType::StartParsingLocalData:
        case TaskType::LocalDataLoaded:
        case TaskType::LocalDataWrittenToTheDatabase:
        case TaskType::FinishWritingLocalDataToDatabase:
        case TaskType::ParsingUpdateData:
        case TaskType::WritingUpdateDataToLocalDatabase:
            return _fakeProgress;
        default:
            return 1;
    }
}

engine::Task DownloadUpdateTask::CheckUpdateVersion() {
    taskType = TaskType::CheckUpdate;
    try {
        SqlMgr& sql = SqlMgr::Instance();
        // A file that is new, or has replaced a damaged one, gets all versions, whatever the device remembers.
        if (!sql.HasTable(QStringLiteral("TScene"))) AppConst::SetAppVersion(QStringLiteral("0.0.0"));
        if (const QStringList missing = MissingTables(sql.Connection()); !missing.isEmpty()) {
            // Stored before the first table is made, so that a start that is killed in between begins here again.
            Preferences::SetString(QLatin1String(kLastUpdateTime), QStringLiteral("0"));
            Preferences::Flush();
            sql.CreateTables(missing);
            sql.KeepOwnCopy();
        }
        const auto installed = QVersionNumber::fromString(AppConst::AppVersion());
        const auto table = engine::ParseJson<VersionUpdateTable>(BuiltInText(QStringLiteral("TextAssets/versions")));
        for (const Version& version : table.value_or(VersionUpdateTable()).versions) {
            if (QVersionNumber::fromString(version.versionNumber) > installed) _versions.push_back(version);
        }
        // Stored before the first version: if a later one fails, the tables of the earlier ones are already empty.
        if (!_versions.empty()) Preferences::SetString(QLatin1String(kLastUpdateTime), QStringLiteral("0"));
        for (const Version& version : _versions) {
            ExecuteVersion(version);
            co_await engine::NextFrame{};
        }
        if (!_versions.empty()) {
            AppConst::SetAppVersion(_versions.back().versionNumber);
            Preferences::Flush();
            sql.Execute(QStringLiteral("delete from AppliedVersion"));
            sql.KeepOwnCopy();
        }
        if (sql.IsLost()) {
            ui::TipsBox::CreatTipbox(QStringLiteral("本机的数据无法打开，原文件已原样保留。\n"
                                                    "您的方案和自有产品暂时不会显示，请联系客服协助恢复。"),
                                     QStringLiteral("数据提示"));
        }
    } catch (const std::exception& e) {
        // The versions are tried again at the next start.
        Fail(QString::fromUtf8(e.what()));
    }
    // Without a new version, this asks the server at once, while the first frame is still being drawn.
    if (!_versions.empty()) co_await engine::EndOfFrame{};
    CheckUpdateDatabase();
}

// Applies a version wholly or not at all, and only once, even if an earlier start was interrupted.
void DownloadUpdateTask::ExecuteVersion(const Version& version) {
    SqlMgr& sql = SqlMgr::Instance();
    Transaction all(sql.Connection());
    sql.Connection().Execute(
        QStringLiteral("create table if not exists AppliedVersion (id varchar primary key not null)"));
    if (sql.Connection().Execute(QStringLiteral("insert or ignore into AppliedVersion values (?)"),
                                 {version.versionNumber}) == 0)
        return;
    sql.CreateTables(version.createTableList);
    for (const QString& statement : version.executeSqlList) sql.Execute(statement);
    all.Commit();
}

engine::Task DownloadUpdateTask::CheckUpdateDatabase() {
    if (!util::Util::NetAvailable()) {
        ui::TipsBox::CreatTipbox(QStringLiteral("该功能需连网操作\n请确认连网后使用"), QStringLiteral("网络提示"),
                                 [] { QCoreApplication::quit(); });
        co_return;
    }
    taskType = TaskType::CheckUpdate;
    const QString since = Preferences::GetString(QLatin1String(kLastUpdateTime), QStringLiteral("0"));
    if (since == u"0") {
        co_await LoadAllDataCoroutine();
    } else {
        taskType = TaskType::DownloadingUpdateData;
        const engine::HttpReply reply = co_await AskServer(since);
        if (Check(reply)) {
            taskType = TaskType::ParsingUpdateData;
            co_await CheckForUpdateData(reply.body);
        } else {
            taskType = TaskType::Failure;
        }
    }
    taskType = TaskType::Completed;
    _request = nullptr;
    completed.Finish(true);
}

engine::Task DownloadUpdateTask::LoadAllDataCoroutine() {
    taskType = TaskType::StartParsingLocalData;
    StartFakeProgress();
    const QByteArray text = BuiltInText(QStringLiteral("BuiltInData/data"));
    if (!text.isEmpty()) co_await Store(text, TaskType::LocalDataWrittenToTheDatabase);
    StopFakeProgress(1);
    if (_storedTime.isEmpty()) co_return;
    co_await Beside([](Connection& connection) {
        FormerTables::BringBackDownloaded(connection);
        // Products and rooms that come with the application do not count as new to the user.
        connection.Execute(QStringLiteral("update TScene set _is_see = 1"));
        connection.Execute(QStringLiteral("update TProduct set _is_see = 1"));
        return true;
    });
    co_await LoadOldData(this);
    Preferences::SetString(QLatin1String(kLastUpdateTime), _storedTime);
    taskType = TaskType::FinishWritingLocalDataToDatabase;
    co_await engine::EndOfFrame{};
    co_await CheckUpdateDatabase();
    co_await engine::NextFrame{};
}

engine::Task DownloadUpdateTask::CheckForUpdateData(QByteArray text) {
    StartFakeProgress();
    co_await Store(text, TaskType::WritingUpdateDataToLocalDatabase);
    StopFakeProgress(0);
    if (_storedTime.isEmpty()) co_return;
    AppConst::ZorvikDataUpdata = 0;
    Preferences::SetString(QLatin1String(kLastUpdateTime), _storedTime);
    // All rows that the server still has are here again now, with the marks that the device had set.
    engine::Guard(this, "former tables", [] { SqlMgr::Instance().DropFormerTables(); });
    co_await engine::EndOfFrame{};
}

// Stores the data, and leaves its time in _storedTime. This stays empty if the data could not be stored completely:
// then the same data is asked for again.
engine::Task DownloadUpdateTask::Store(QByteArray text, TaskType writing) {
    _storedTime.clear();
    const std::shared_ptr<SyncPayload> payload = co_await SyncPayload::Read(text);
    isHeard = payload->error.isEmpty();
    if (payload->error.isEmpty()) {
        taskType = writing;
        co_await SqlMgr::Instance().UpdateDatabaseCoroutine(payload);
    }
    if (payload->error.isEmpty()) {
        _storedTime = payload->lastUpdateTime;
    } else {
        Fail(payload->error);
        taskType = TaskType::Failure;
    }
}

// Tells the user if there is no space left or if the key cannot be read, as this explains why lists are empty.
void DownloadUpdateTask::Fail(const QString& reason) {
    engine::LogError(this, reason);
    error = reason;
    const bool isFull = QStorageInfo(util::Util::DataPath()).bytesAvailable() < 1 << 20;
    if (_isTold || (!isFull && SqlMgr::HasKey())) return;
    _isTold = true;
    ui::TipsBox::CreatTipbox(
        isFull ? QStringLiteral("设备存储空间已满，数据暂时无法读取。\n请清理出一些空间后重新打开应用。")
               : QStringLiteral("应用的设置暂时无法读取，您的场景、石材和方案这次不会显示。\n"
                                "数据没有丢失，请重新启动设备后再打开应用。"),
        QStringLiteral("数据提示"));
}

engine::Async<engine::HttpReply> DownloadUpdateTask::AskServer(const QString& since) {
    engine::HttpRequest request;
    request.url = QUrl(AppConst::WebUrl() + QStringLiteral("third_resource/updateresource"));
    request.method = "POST";
    request.form = {{QLatin1String(kLastUpdateTime), since},
                    {QStringLiteral("tableJson"), engine::WriteJson(ResourceVersion())},
                    {QStringLiteral("zrvVersionFirstUpdate"), QString::number(AppConst::ZorvikDataUpdata())}};
    request.timeout = util::Line::Patience(_tries, 120);  // the server may need a while to collect the data
    request.headers = util::IdentityHeaders(request.url);
    _request = engine::HttpClient::Instance().Send(request);
    return _request->reply;
}

bool DownloadUpdateTask::Check(const engine::HttpReply& reply) {
    isHeard = reply.Ok() && !reply.body.isEmpty();
    if (isHeard) return true;
    error = reply.Ok() ? QStringLiteral("Download file failed: ") : reply.error;
    return false;
}

void DownloadUpdateTask::StartFakeProgress() {
    _fakeProgressTask.Stop();
    _fakeProgressTask = LoopFakeProgress();
}

void DownloadUpdateTask::StopFakeProgress(float progress) {
    _fakeProgressTask.Stop();
    _fakeProgress = progress;
}

// Fills the bar again and again, for steps whose duration is unknown.
engine::Task DownloadUpdateTask::LoopFakeProgress() {
    for (double elapsed = 0;; elapsed += engine::FrameLoop::Instance().DeltaTime()) {
        if (elapsed >= kCycleDuration) elapsed = 0;
        _fakeProgress = float(elapsed / kCycleDuration);
        co_await engine::NextFrame{};
    }
}

}  // namespace data
