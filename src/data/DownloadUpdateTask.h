#pragma once
#include <QObject>
#include <memory>

#include "engine/core/Record.h"
#include "engine/core/Task.h"
#include "engine/platform/Http.h"

namespace data {

// The stages of the updater.
enum class TaskType {
    CheckInstallationPackage,
    CheckUpdate,
    CheckDefaultResource,
    CheckPaveResource,
    Download,
    DownloadCase,
    DownloadProduct,
    Decompression,
    Install,
    Completed,
    Failure,
    DataUpdate,
    StartParsingLocalData,
    LocalDataLoaded,
    LocalDataWrittenToTheDatabase,
    FinishWritingLocalDataToDatabase,
    DownloadingUpdateData,
    ParsingUpdateData,
    WritingUpdateDataToLocalDatabase,
    CheckUploadFailure,
    CheckDownloadFileFailure,
};
QString TextOf(TaskType type);

// A version in the table "TextAssets/versions".
struct Version {
    QString versionNumber;
    QStringList createTableList;  // the server's names of the tables that this version makes anew
    QStringList executeSqlList;
};
BOOST_DESCRIBE_STRUCT(Version, (), (versionNumber, createTableList, executeSqlList))

struct VersionUpdateTable {
    std::vector<Version> versions;
};
BOOST_DESCRIBE_STRUCT(VersionUpdateTable, (), (versions))

// One run of the updater: it updates the tables, reads the built-in catalogue on a first start, and fetches the
// server's changes since the last run. It belongs to its host and ends with it.
class DownloadUpdateTask : public QObject {
    Q_OBJECT
 public:
    // `tries`: how many times in a row the server has not answered.
    DownloadUpdateTask(QObject* host, int tries);
    ~DownloadUpdateTask() override;

    TaskType taskType = TaskType::CheckInstallationPackage;
    QString error;                  // reason of the last failure
    bool isHeard = false;           // whether the server has sent a usable answer
    engine::Async<bool> completed;  // finishes when the database can be used
    int UpdateVersionCount() const { return int(_versions.size()); }
    float Progress() const;

 private:
    engine::Task CheckUpdateVersion();
    engine::Task CheckUpdateDatabase();
    engine::Task LoadAllDataCoroutine();
    engine::Task CheckForUpdateData(QByteArray text);
    engine::Task LoopFakeProgress();

    engine::Task Store(QByteArray text, TaskType writing);
    void Fail(const QString& reason);

    void ExecuteVersion(const Version& version);
    void StartFakeProgress();
    void StopFakeProgress(float progress);
    engine::Async<engine::HttpReply> AskServer(const QString& since);
    // Whether the reply has a body; if not, stores the reason in `error`.
    bool Check(const engine::HttpReply& reply);

    std::vector<Version> _versions;              // versions that are newer than the installed one
    std::shared_ptr<engine::HttpCall> _request;  // the request whose progress is shown
    const int _tries;
    QString _storedTime;
    bool _isTold = false;
    engine::Task _fakeProgressTask;
    float _fakeProgress = 0;
};

}  // namespace data
