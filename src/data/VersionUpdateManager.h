#pragma once
#include <QObject>
#include <QPointer>

#include "data/DownloadUpdateTask.h"

namespace data {

// The start-up updater: it brings the local database up to date while the launch view shows its text and progress.
//
//     VersionUpdateManager::Initialize();
//     co_await VersionUpdateManager::CheckUpdate(this);   // then the main page opens, even after an error
//     each frame: VersionUpdateManager::Text(), VersionUpdateManager::Progress()
class VersionUpdateManager {
 public:
    static void Initialize();
    // Ends when the database can be used. Without a network it never ends: the user gets a message, and the application
    // quits.
    static engine::Task CheckUpdate(QObject* host);

    static data::TaskType TaskType();
    static float Progress();
    static QString Error();  // the reason of a failure; the application starts nevertheless
    static QString Text();   // for the launch view
    static bool IsHeard();   // whether the server answered the last check

 private:
    static QPointer<DownloadUpdateTask> _downloadTask;
    static data::TaskType _updateTaskType;  // result of the last task
    static QString _error;
    static bool _isHeard;
    static int _tries;  // failed checks since the server last answered
};

}  // namespace data
