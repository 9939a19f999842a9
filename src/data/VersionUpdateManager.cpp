/*
 * Runs one DownloadUpdateTask per check and answers questions about it from static state. While
 * the task exists, its live values are shown; afterwards the results copied at its end are used.
 */
#include "data/VersionUpdateManager.h"

#include "data/AssetBundleManager.h"

namespace data {

QPointer<DownloadUpdateTask> VersionUpdateManager::_downloadTask;
TaskType VersionUpdateManager::_updateTaskType = TaskType::CheckInstallationPackage;
QString VersionUpdateManager::_error;
bool VersionUpdateManager::_isHeard = false;
int VersionUpdateManager::_tries = 0;

void VersionUpdateManager::Initialize() {
    AssetBundleManager::Initialize();
    _tries = 0;
    // TaskType() answers with this until a check has created its task.
    _updateTaskType = TaskType::Failure;
}

engine::Task VersionUpdateManager::CheckUpdate(QObject* host) {
    _error.clear();
    const QPointer<DownloadUpdateTask> task = new DownloadUpdateTask(host, _tries);
    _downloadTask = task;
    co_await task->completed;
    _updateTaskType = task->taskType;
    _error = task->error;
    _isHeard = task->isHeard;
    // Two checks without an answer pass 0 and then 1 to their tasks; an answered one starts again
    // at 0.
    _tries = _isHeard ? 0 : _tries + 1;
    if (task->UpdateVersionCount() > 0 && _error.isEmpty()) AssetBundleManager::Instance().UnloadAllAssetBundle();
}

TaskType VersionUpdateManager::TaskType() {
    // The QPointer becomes null when the task is destroyed.
    return _downloadTask ? _downloadTask->taskType : _updateTaskType;
}
float VersionUpdateManager::Progress() {
    return _downloadTask ? _downloadTask->Progress() : 0;
}
QString VersionUpdateManager::Error() {
    return _error;
}
bool VersionUpdateManager::IsHeard() {
    return _isHeard;
}
QString VersionUpdateManager::Text() {
    return _error.isEmpty() ? TextOf(TaskType()) : QStringLiteral("下载失败! ");
}

}  // namespace data
