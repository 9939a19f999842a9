#pragma once
#include <QMultiHash>
#include <QObject>
#include <deque>

#include "engine/core/Events.h"
#include "engine/core/Singleton.h"
#include "net/DownloadTasks.h"
#include "net/HttpDownloader.h"

namespace net {

// Package id, bytes received, bytes in total. Sent from the moment when the package begins to arrive.
inline constexpr engine::Event<DownloadType, QString, qint64, qint64> ResourceDownloderProgress{
    "Resource Downloder Progress"};

// A queue of packages. One of them is fetched at a time, by the queue's own downloader. Code that only needs to know
// the state of packages uses Arrivals.h. The queues live as long as the application.
class DownloadQueue : public QObject {
    Q_OBJECT
 public:
    using Task = std::shared_ptr<IDownloadTask>;

    // Does nothing if there is a task for the same package already, except that an automatic one now counts as asked
    // for by the user. With `priority` the task goes before all that wait.
    void AddDownloadTask(Task task, bool priority = false);

    // Whether this package waits or runs. The type is needed, as patterns, border lines and AR templates may have equal
    // ids.
    bool HasDownloadState(DownloadType type, const QString& id) const { return GetTaskById(type, id) != nullptr; }
    bool IsDownloading(DownloadType type, const QString& id) const;
    Task GetTaskById(DownloadType type, const QString& id) const;
    std::vector<Task> WaitDownloadList() const;  // includes the running one
    int TotalCount() const { return int(_waiting.size()) + (_running ? 1 : 0); }
    // Whether something runs or is about to; paused tasks do not count.
    bool IsBusy() const;
    // The same, but only for packages of this kind that the user has asked for.
    bool IsAwaited(DownloadType kind) const;
    bool IsAllDownloadFinish(DownloadType type) const;  // whether none waits; the running one does not count
    // The percentage of MaxTastCount that still waits; it falls to 0 as the queue empties.
    int Progress() const;

    void Pause(DownloadType type, const QString& id);
    void PauseAll();
    void Play(DownloadType type, const QString& id);
    void Delete(DownloadType type, const QString& id);
    void AbortAll();
    // Removes the tasks of accounts that are not signed in, so that nobody sees or fetches them. They come back when
    // their account signs in again.
    void FollowAccount();

 protected:
    // `countsItself`: Progress() compares with the number of queued tasks instead of the number given to SetMaxProduct.
    explicit DownloadQueue(const HttpDownloader::Variant& variant, bool countsItself = false)
        : _http(variant), _countsItself(countsItself) {}
    int _maxTaskCount = 0;

 private:
    void TryStartNextTask();
    void Start(const Task& task);
    void Enqueue(const Task& task, ptrdiff_t others);
    void GiveWayTo(const Task& task);
    bool IsKnown(const Task& task, bool priority);
    Task EndRunning();

    HttpDownloader _http;
    const bool _countsItself;
    std::deque<Task> _waiting;        // the next one is the first; automatic ones (ByItself) are at the end
    QMultiHash<QString, Task> _byId;  // for quick search: signing in adds tens of thousands
    Task _running;
    std::vector<Task> _left;  // tasks that wait until their account signs in
};

// The queue of scenes; they can be paused.
class SceneDownloader : public DownloadQueue {
    Q_OBJECT
 public:
    SceneDownloader();
    static SceneDownloader& Instance() { return engine::Single<SceneDownloader>(); }
};

// The queue of products from the general catalogue and of the user's own stones.
class ProductDownloader : public DownloadQueue {
    Q_OBJECT
 public:
    ProductDownloader();
    static ProductDownloader& Instance() { return engine::Single<ProductDownloader>(); }
    void SetMaxProduct(int count) { _maxTaskCount = count; }
};

// The queue of products of a brand whose catalogue was opened.
class EnterpriseDownloader : public DownloadQueue {
    Q_OBJECT
 public:
    EnterpriseDownloader();
    static EnterpriseDownloader& Instance() { return engine::Single<EnterpriseDownloader>(); }
};

// The queue of floor patterns, border lines and AR templates.
class ResDownloader : public DownloadQueue {
    Q_OBJECT
 public:
    ResDownloader();
    static ResDownloader& Instance() { return engine::Single<ResDownloader>(); }
};

// The queue for packages of this kind that the user asks for.
DownloadQueue& QueueOf(DownloadType kind);

// Code that queues many packages adds this many in each frame, so that no frame takes noticeably longer.
constexpr int kInAFrame = 20;

// Queues all packages of which the server has a newer version. Called when the application has opened.
engine::Task FetchNewPackages(QObject* owner);

}  // namespace net
