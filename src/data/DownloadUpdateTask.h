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

// A step of the version table "TextAssets/versions".
struct Version {
    QString versionNumber;
    QStringList createTableList;  // the server's names of tables that are made anew
    QStringList executeSqlList;
};
BOOST_DESCRIBE_STRUCT(Version, (), (versionNumber, createTableList, executeSqlList))

struct VersionUpdateTable {
    std::vector<Version> versions;
};
BOOST_DESCRIBE_STRUCT(VersionUpdateTable, (), (versions))

// One run of the updater: the schema, the built-in catalogue on a first start, and what changed on the server since.
// It belongs to its host and ends with it.
class DownloadUpdateTask : public QObject {
    Q_OBJECT
 public:
    // After so many `tries` that the server did not answer.
    DownloadUpdateTask(QObject* host, int tries);
    ~DownloadUpdateTask() override;

    TaskType taskType = TaskType::CheckInstallationPackage;
    QString error;                  // of the last failure
    bool isHeard = false;           // the server has said something that can be read
    engine::Async<bool> completed;  // the database can be used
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
    // Keeps the reason of a failed request; true when there is a body.
    bool Check(const engine::HttpReply& reply);

    std::vector<Version> _versions;              // newer than what is installed
    std::shared_ptr<engine::HttpCall> _request;  // the one that the progress shows
    const int _tries;
    QString _storedTime;
    bool _isTold = false;
    engine::Task _fakeProgressTask;
    float _fakeProgress = 0;
};

}  // namespace data
