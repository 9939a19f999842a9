/*
 * Runs queues of packages, each fetching one package at a time, and tells the pages how the
 * packages fare. A queued task is in _byId and also either in _waiting or in _running, and these
 * three must be kept in step. Whatever changes the queue has to end in TryStartNextTask, which
 * starts the first task that is not paused. Start gives that task to the downloader with callbacks
 * that end it or queue it again, and so bring on the next. Tasks that the present account may not
 * fetch are kept in _left until FollowAccount puts them back.
 */
#include "net/Downloaders.h"

#include "data/Owners.h"
#include "data/SqlMgr.h"
#include "net/Arrivals.h"
#include "net/Refusal.h"
#include "util/Session.h"

using engine::Events;

namespace net {

namespace {

constexpr ptrdiff_t kOthersFirst = 5;  // other packages that go first when the server has failed one
// More than any queue holds; Enqueue cuts it down to the length of the task's own section, so the
// task goes to the end of that.
constexpr ptrdiff_t kAllFirst = std::numeric_limits<ptrdiff_t>::max();

// Carries the failed tries along, so that a package which is queued again goes on counting. The
// callbacks are left empty here; Start adds them for the one that runs.
HttpDownloader::Package PackageOf(const IDownloadTask& task) {
    return {.url = task.Url,
            .localPath = task.LocalPath,
            .saveName = task.ID + QStringLiteral(".zip"),
            .tries = task.Tries};
}

// Tells the state of many tasks with one event for each kind, as tens of thousands may be waiting.
void Tell(const std::vector<DownloadQueue::Task>& tasks, Arrival now) {
    const bool arrived = now == Arrival::Here;
    std::map<std::pair<DownloadType, Arrival>, QStringList> told;
    // IsHere has the last word: a newer package for something on the device is told as Here even
    // while it waits or after it failed, as the old one can still be used.
    for (const auto& task : tasks)
        told[{KindOf(task->Type), task->IsHere(arrived) ? Arrival::Here : arrived ? Arrival::Away : now}] << task->ID;
    for (const auto& [what, ids] : told) TellArrival(what.first, ids, what.second);
}

// Whether the task is for another account, or needs an account while nobody is signed in. Such a task is not fetched.
bool IsOthers(const DownloadQueue::Task& task) {
    // Stones of a brand are open to any account, so here it only matters that somebody is signed
    // in.
    if (task->Type == DownloadType::EnterpriseProduct) return util::Viewer().isEmpty();
    return !task->Owner.isEmpty() && !data::IsAmong(task->Owner, util::Viewer());
}

// The stones of brands that the server refused because the session had ended, each with the key of that session. They
// are asked for again in the next session.
QHash<QString, QString> g_refused;

}  // namespace

void DownloadQueue::AddDownloadTask(Task task, bool priority) {
    // IsKnown comes last because it may change the queue: it can turn a waiting automatic task
    // into one that the user has asked for.
    if (!task || IsOthers(task) || IsKnown(task, priority)) return;
    _byId.insert(task->ID, task);
    // A package that is added behind others is no new wish of the user's.
    if (priority || TotalCount() == 0) HttpDownloader::AskAgain();
    // A task that FollowAccount brings back may have been paused by its user, and stays so.
    if (task->Status != DownloadStatus::Pause) task->Status = DownloadStatus::Wait;
    Enqueue(task, priority ? 0 : kAllFirst);
    GiveWayTo(task);
    // Sets the 100 percent for Progress() anew with each added task: with one running and three
    // waiting it becomes 4.
    if (_countsItself) _maxTaskCount = TotalCount();
    TryStartNextTask();
    // If the task has started at once, TryStartNextTask has told it already.
    if (!task->ByItself && task != _running) Tell({task}, Arrival::Waiting);
}

// Puts the task behind this many others. Packages that the user has asked for always come before all others.
void DownloadQueue::Enqueue(const Task& task, ptrdiff_t others) {
    // The search relies on _waiting being split in two: first what the user has asked for, then
    // the automatic ones. Whoever changes ByItself of a waiting task must take it out and enqueue
    // it again.
    const auto byItself =
        std::partition_point(_waiting.begin(), _waiting.end(), [](const Task& waiting) { return !waiting->ByItself; });
    const auto begin = task->ByItself ? byItself : _waiting.begin(), end = task->ByItself ? _waiting.end() : byItself;
    // Counts only within the task's own section. With two asked-for and eight automatic tasks
    // waiting, an automatic one with `others` 5 gets index 2 + 5 = 7; with only three automatic
    // ones it gets 2 + 3 = 5, the end.
    _waiting.insert(begin + std::min(others, end - begin), task);
}

// Interrupts a running download that the user has not asked for, if he has asked for this one. It is continued later.
void DownloadQueue::GiveWayTo(const Task& task) {
    if (!_running || !_running->ByItself || task->ByItself) return;
    _running->Status = DownloadStatus::Wait;
    // Empties _running, without which TryStartNextTask would start nothing. The interrupted task
    // becomes the first of the automatic ones and stays in _byId. The caller must call
    // TryStartNextTask afterwards.
    Enqueue(std::exchange(_running, nullptr), 0);
    _http.Abort();
}

// Returns true when no new task is needed. If the user now asks for a package that was queued
// automatically, the old task is kept and moved up among his own.
bool DownloadQueue::IsKnown(const Task& task, bool priority) {
    const Task known = GetTaskById(task->Type, task->ID);
    if (!known) return false;
    if (task->ByItself || !known->ByItself) return true;
    known->ByItself = false;
    if (known != _running) {
        if (priority) HttpDownloader::AskAgain();
        // Must come before Enqueue: with ByItself already cleared, the task would otherwise stand
        // in the wrong section and upset the search for the border.
        std::erase(_waiting, known);
        Enqueue(known, priority ? 0 : kAllFirst);
        GiveWayTo(known);
        TryStartNextTask();
    }
    Tell({known}, Arrival::Waiting);
    return true;
}

bool DownloadQueue::IsDownloading(DownloadType type, const QString& id) const {
    // Without the first test, an unknown id would count as downloading while nothing runs, as both
    // sides would be null.
    return _running && _running == GetTaskById(type, id);
}

DownloadQueue::Task DownloadQueue::GetTaskById(DownloadType type, const QString& id) const {
    const auto [begin, end] = _byId.equal_range(id);
    // One id can belong to tasks of several kinds. KindOf makes a search for a Product also find
    // the same stone from its brand's catalogue.
    const auto found =
        std::find_if(begin, end, [type](const Task& task) { return KindOf(task->Type) == KindOf(type); });
    return found == end ? nullptr : *found;
}

std::vector<DownloadQueue::Task> DownloadQueue::WaitDownloadList() const {
    // A copy, so callers can go through it while they empty or reorder the queue.
    std::vector<Task> tasks(_waiting.begin(), _waiting.end());
    if (_running) tasks.insert(tasks.begin(), _running);
    return tasks;
}

bool DownloadQueue::IsBusy() const {
    const auto tasks = WaitDownloadList();
    return std::any_of(tasks.begin(), tasks.end(),
                       [](const Task& task) { return task->Status != DownloadStatus::Pause; });
}

bool DownloadQueue::IsAwaited(DownloadType kind) const {
    const auto awaited = [kind](const Task& task) {
        return !task->ByItself && task->Status != DownloadStatus::Pause && KindOf(task->Type) == KindOf(kind);
    };
    return (_running && awaited(_running)) || std::any_of(_waiting.begin(), _waiting.end(), awaited);
}

bool DownloadQueue::IsAllDownloadFinish(DownloadType type) const {
    // Compares the exact type, without KindOf, and counts paused tasks as waiting.
    return std::none_of(_waiting.begin(), _waiting.end(), [type](const Task& task) { return task->Type == type; });
}

int DownloadQueue::Progress() const {
    if (_waiting.empty()) return 0;
    const int all = _maxTaskCount > 0 ? _maxTaskCount : TotalCount();
    // Rounds up, so that 0 means an empty queue: 1 waiting of 300 gives (100 + 299) / 300 = 1, and
    // 3 of 4 give (300 + 3) / 4 = 75.
    return (int(_waiting.size()) * 100 + all - 1) / all;
}

void DownloadQueue::Pause(DownloadType type, const QString& id) {
    const Task task = GetTaskById(type, id);
    if (!task) return;
    // Set before TryStartNextTask, which passes over paused tasks; otherwise it would start this
    // one again from the front.
    task->Status = DownloadStatus::Pause;
    if (task == _running) {
        _running.reset();
        _http.Abort();
    } else {
        std::erase(_waiting, task);
    }
    Enqueue(task, 0);  // it is the first to go on
    Tell({task}, Arrival::Waiting);
    TryStartNextTask();
}

void DownloadQueue::PauseAll() {
    if (_running) {
        Enqueue(std::exchange(_running, nullptr), 0);
        _http.Abort();
    }
    const auto tasks = WaitDownloadList();
    for (const Task& task : tasks) task->Status = DownloadStatus::Pause;
    Tell(tasks, Arrival::Waiting);
    // Finds nothing to start, but also replaces the list of packages to fetch ahead with an empty
    // one.
    TryStartNextTask();
}

void DownloadQueue::Play(DownloadType type, const QString& id) {
    const Task task = GetTaskById(type, id);
    if (!task) return;
    // The running task keeps its status, as its progress sets that.
    if (task != _running) task->Status = DownloadStatus::Wait;
    // To play an automatic task is to ask for it, so it moves behind the user's other tasks. One
    // that he had asked for keeps its place.
    if (std::exchange(task->ByItself, false) && task != _running) {
        std::erase(_waiting, task);
        Enqueue(task, kAllFirst);
        GiveWayTo(task);
    }
    Tell({task}, Arrival::Waiting);
    TryStartNextTask();
}

void DownloadQueue::Delete(DownloadType type, const QString& id) {
    const Task task = GetTaskById(type, id);
    if (!task) return;
    if (task == _running) {
        EndRunning();
        _http.Abort();
    } else {
        std::erase(_waiting, task);
        _byId.remove(id, task);
    }
    Tell({task}, Arrival::Away);
    TryStartNextTask();
}

DownloadQueue::Task DownloadQueue::EndRunning() {
    // Removes just this pair, so a task of another kind with the same id stays. There must be a
    // running task.
    _byId.remove(_running->ID, _running);
    return std::exchange(_running, nullptr);
}

void DownloadQueue::AbortAll() {
    // Taken before the queue is emptied, so that the tasks can still be told. Those in _left are
    // not touched.
    const auto tasks = WaitDownloadList();
    _waiting.clear();
    _byId.clear();
    _running.reset();
    _http.Abort();
    Tell(tasks, Arrival::Away);
    TryStartNextTask();
}

void DownloadQueue::FollowAccount() {
    std::vector<Task> left;
    // Copies them out before the erasure, in their order, so that they can be told and kept for
    // their account.
    std::copy_if(_waiting.begin(), _waiting.end(), std::back_inserter(left), IsOthers);
    std::erase_if(_waiting, IsOthers);
    for (const Task& task : left) _byId.remove(task->ID, task);
    if (_running && IsOthers(_running)) {
        left.insert(left.begin(), EndRunning());
        _http.Abort();
    }
    Tell(left, Arrival::Away);
    for (const Task& task : std::exchange(_left, {})) {
        if (task->Type == DownloadType::Scene) {
            // The account may have been deleted meanwhile, or a colleague may have got the room.
            const auto room = data::SqlMgr::Instance().GetHouseSceneById(task->ID);
            // Such a task is dropped for good. An automatic one is kept although the room is
            // there, as it brings a newer package for it.
            if (!room || (room->_is_down && !task->ByItself)) continue;
        }
        // A refused stone comes back only when the key differs from the one with which it was
        // refused.
        const bool isBack = !IsOthers(task) && g_refused.value(task->ID) != util::HttpConst::AuthKey();
        isBack ? AddDownloadTask(task) : left.push_back(task);
    }
    _left = std::move(left);
    TryStartNextTask();
}

void DownloadQueue::TryStartNextTask() {
    const auto mayRun = [](const Task& task) { return task->Status != DownloadStatus::Pause; };
    const auto next = std::find_if(_waiting.begin(), _waiting.end(), mayRun);
    if (!_running && next != _waiting.end()) {
        // The copy is needed because the erasure makes `next` invalid.
        const Task task = _running = *next;
        _waiting.erase(next);
        Start(task);
        if (!task->ByItself) Tell({task}, Arrival::Waiting);  // the lists show a running download in a different way
    }
    // The next packages in the order of the queue, without paused ones. They stay in _waiting and
    // are not told as running.
    std::vector<HttpDownloader::Package> ahead;
    for (auto task = _waiting.begin(); task != _waiting.end() && ahead.size() < _http.Ahead(); ++task) {
        if (mayRun(*task)) ahead.push_back(PackageOf(**task));
    }
    _http.FetchAhead(ahead);
}

void DownloadQueue::Start(const Task& task) {
    HttpDownloader::Package package = PackageOf(*task);
    package.onProgress = [task](qint64 done, qint64 total) {
        task->Status = DownloadStatus::Downloading;
        task->DownloadLength = done;
        // At least 1, so that a share can be worked out even when the size is not known.
        task->TotalLength = std::max<qint64>(1, total);
        Events::Broadcast(ResourceDownloderProgress, task->Type, task->ID, done, task->TotalLength);
    };
    package.onError = [this, task](const QString&) {
        // Takes the task out first, so that whoever hears of the failure no longer finds it in the
        // queue and can add it again.
        EndRunning();
        task->OnDownLoadResult(false);
        Tell({task}, task->ByItself ? Arrival::Away : Arrival::Failed);
        TryStartNextTask();
    };
    // Refused with key A, a stone is noted with A and goes to _left. After a sign-in with key B,
    // FollowAccount adds it again; if it is refused once more, B differs from A and it fails.
    // onError must be set before this, as it is copied here.
    if (task->Type == DownloadType::EnterpriseProduct) {
        package.onUnsigned = [this, task, fail = package.onError] {
            const QString session = util::HttpConst::AuthKey();
            const auto before = g_refused.constFind(task->ID);
            if (before != g_refused.constEnd() && *before != session) {  // refused in two sessions: do not ask again
                g_refused.erase(before);
                return fail({});
            }
            // One message for each session, however many stones it refuses. Must be looked up
            // before the next line, which would make it true every time.
            const bool isTold = std::find(g_refused.cbegin(), g_refused.cend(), session) != g_refused.cend();
            g_refused[task->ID] = session;
            if (!isTold) TellSessionEnded(QStringLiteral("请先登录账号后，再进行操作。"));
            EndRunning();
            _left.push_back(task);
            Tell({task}, Arrival::Away);
            TryStartNextTask();
        };
    }
    package.onLater = [this, task](int tries) {
        task->Tries = tries;
        task->Status = DownloadStatus::Wait;
        // The task stays in _byId, so it is still known. If nothing else can run, TryStartNextTask
        // takes it again at once.
        Enqueue(std::exchange(_running, nullptr), kOthersFirst);
        if (!task->ByItself) Tell({task}, Arrival::Waiting);
        TryStartNextTask();
    };
    package.onFinished = [this, task] {
        EndRunning();
        task->OnDownLoadResult(true);  // comes first, so that pages read the new row
        // Once it has arrived, a later refusal counts as the first again.
        g_refused.remove(task->ID);
        Tell({task}, Arrival::Here);
        TryStartNextTask();
    };
    _http.AddDownloadTask(std::move(package));
}

SceneDownloader::SceneDownloader() : DownloadQueue(HttpDownloader::SceneHttp) {}
ProductDownloader::ProductDownloader() : DownloadQueue(HttpDownloader::ProductHttp) {}
EnterpriseDownloader::EnterpriseDownloader() : DownloadQueue(HttpDownloader::EnterpriseHttp, true) {}
ResDownloader::ResDownloader() : DownloadQueue(HttpDownloader::HttpDownloaderMgr) {}

DownloadQueue& QueueOf(DownloadType kind) {
    if (kind == DownloadType::Scene) return SceneDownloader::Instance();
    // Brand stones that the user asks for singly go here too; EnterpriseDownloader is never
    // returned.
    if (KindOf(kind) == DownloadType::Product || kind == DownloadType::CustomStone)
        return ProductDownloader::Instance();
    return ResDownloader::Instance();
}

namespace {

// Wraps the usual task for the thing in a NewPackageTask. ByItself must be set before it is
// queued, as it decides the place. Except for scenes, the row must exist.
DownloadQueue::Task Fetch(const data::TNewPackage& package) {
    auto& rows = data::SqlMgr::Instance();
    const auto instead = [&](std::unique_ptr<IDownloadTask> task) {
        const auto newer = std::make_shared<NewPackageTask>(package, std::move(task));
        newer->ByItself = true;
        return newer;
    };
    switch (package.kind) {
        case data::PackageKind::Ar:
            return instead(std::make_unique<ArDownloadTask>(*rows.Find<data::TArTemplate>(package.id)));
        case data::PackageKind::Pave:
            return instead(std::make_unique<PaveDownloadTask>(*rows.GetPaveById(package.id)));
        case data::PackageKind::WaveGuide:
            return instead(std::make_unique<WaveGuideDownloadTask>(*rows.GetTWaveGuideById(package.id)));
        case data::PackageKind::Stone:
            return instead(std::make_unique<ProductDownloadTask>(*rows.GetProductById(package.id)));
        case data::PackageKind::Scene:
            break;
    }
    return instead(std::make_unique<SceneDownloadTask>(package.id));
}

}  // namespace

engine::Task FetchNewPackages(QObject*) {
    const std::vector<data::TNewPackage> packages = data::NewPackages();
    int seen = 0;
    for (const data::TNewPackage& package : packages) {
        // Asked at each package's turn, as the thing may have been removed in the frames since the
        // list was made.
        if (!package.IsOnDevice()) {
            package.Forget();
        } else {
            const auto task = Fetch(package);
            QueueOf(task->Type).AddDownloadTask(task);
        }
        // Forgotten packages count too: 45 packages are spread over three frames, with a wait
        // after 20 and after 40.
        if (++seen % kInAFrame == 0) co_await engine::NextFrame{};
    }
}

}  // namespace net
