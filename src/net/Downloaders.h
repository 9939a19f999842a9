#pragma once
#include <QMultiHash>
#include <QObject>
#include <deque>

#include "engine/core/Events.h"
#include "engine/core/Singleton.h"
#include "net/DownloadTasks.h"
#include "net/HttpDownloader.h"

namespace net {

// id, done, total; from when it begins to arrive
inline constexpr engine::Event<DownloadType, QString, qint64, qint64> ResourceDownloderProgress{
    "Resource Downloder Progress"};

// Packages wait here for their turn; one runs at a time, with a downloader of its own. Who only needs
// to know what has become of something follows it (Arrivals.h). The lists live as long as the application.
class DownloadQueue : public QObject {
    Q_OBJECT
 public:
    using Task = std::shared_ptr<IDownloadTask>;

    // Ignored while a task for the same package is here; one that comes by itself is the user's wish from then on. With
    // priority it goes before all that wait.
    void AddDownloadTask(Task task, bool priority = false);

    // Whether this package waits or runs. Patterns, border lines and AR templates may have the same ids.
    bool HasDownloadState(DownloadType type, const QString& id) const { return GetTaskById(type, id) != nullptr; }
    bool IsDownloading(DownloadType type, const QString& id) const;
    Task GetTaskById(DownloadType type, const QString& id) const;
    std::vector<Task> WaitDownloadList() const;  // the running one, too
    int TotalCount() const { return int(_waiting.size()) + (_running ? 1 : 0); }
    bool IsBusy() const;                                // something runs or will; what is paused does not count
    bool IsAwaited(DownloadType kind) const;            // likewise, of what the user has asked for
    bool IsAllDownloadFinish(DownloadType type) const;  // none waits; the running one is not counted
    // How much still waits, in percent of MaxTastCount; it falls to 0 as the queue empties.
    int Progress() const;

    void Pause(DownloadType type, const QString& id);
    void PauseAll();
    void Play(DownloadType type, const QString& id);
    void Delete(DownloadType type, const QString& id);
    void AbortAll();
    // What waits for another account than the one that is signed in goes, seen and fetched by nobody, and is back with
    // that one.
    void FollowAccount();

 protected:
    // `countsItself`: Progress() is measured by the tasks that are queued, not by what SetMaxProduct says.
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
    std::deque<Task> _waiting;        // the next one first; what nobody asked for (ByItself) last
    QMultiHash<QString, Task> _byId;  // all that are here: sign-in brings tens of thousands
    Task _running;
    std::vector<Task> _left;  // tasks that wait until their account signs in
};

// Scenes, with pause and resume.
class SceneDownloader : public DownloadQueue {
    Q_OBJECT
 public:
    SceneDownloader();
    static SceneDownloader& Instance() { return engine::Single<SceneDownloader>(); }
};

// Products and the user's own stones.
class ProductDownloader : public DownloadQueue {
    Q_OBJECT
 public:
    ProductDownloader();
    static ProductDownloader& Instance() { return engine::Single<ProductDownloader>(); }
    void SetMaxProduct(int count) { _maxTaskCount = count; }
};

// The products of a brand whose catalogue was opened.
class EnterpriseDownloader : public DownloadQueue {
    Q_OBJECT
 public:
    EnterpriseDownloader();
    static EnterpriseDownloader& Instance() { return engine::Single<EnterpriseDownloader>(); }
};

// Floor patterns, border lines and AR templates.
class ResDownloader : public DownloadQueue {
    Q_OBJECT
 public:
    ResDownloader();
    static ResDownloader& Instance() { return engine::Single<ResDownloader>(); }
};

// Where packages of this kind wait that the user has asked for.
DownloadQueue& QueueOf(DownloadType kind);

// Whoever queues many does so in pieces, so that no frame feels how many there are.
constexpr int kInAFrame = 20;

// Begins to fetch what the server has newer packages of. Called once the application is open.
engine::Task FetchNewPackages(QObject* owner);

}  // namespace net
