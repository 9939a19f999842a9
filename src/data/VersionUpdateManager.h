#pragma once
#include <QObject>
#include <QPointer>

#include "data/DownloadUpdateTask.h"

namespace data {

// The start-up updater: it brings the local database up to date while the launch view shows its text and progress.
//
//     VersionUpdateManager::Initialize();
//     co_await VersionUpdateManager::CheckUpdate(this);   // then the main page opens, whatever came of it
//     each frame: VersionUpdateManager::Text(), VersionUpdateManager::Progress()
class VersionUpdateManager {
 public:
    static void Initialize();
    // Ends when the database can be used. Without a network it never does: the user is asked to quit.
    static engine::Task CheckUpdate(QObject* host);

    static data::TaskType TaskType();
    static float Progress();
    static QString Error();  // what went wrong on the way; the application starts all the same
    static QString Text();   // what the launch view shows
    static bool IsHeard();   // the server has answered the last check

 private:
    static QPointer<DownloadUpdateTask> _downloadTask;
    static data::TaskType _updateTaskType;  // while there is no task
    static QString _error;
    static bool _isHeard;
    static int _tries;  // since the server was heard
};

}  // namespace data
