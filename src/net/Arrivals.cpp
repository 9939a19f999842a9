#include "net/Arrivals.h"

#include "engine/core/Events.h"
#include "net/Downloaders.h"

using engine::Events;

namespace net {

namespace {

constexpr engine::Event<DownloadType, QStringList, Arrival> kEvent{"Packages"};

std::vector<const DownloadQueue*> QueuesOf(DownloadType kind) {
    std::vector<const DownloadQueue*> queues{&QueueOf(kind)};
    if (KindOf(kind) == DownloadType::Product) queues.push_back(&EnterpriseDownloader::Instance());
    return queues;
}

}  // namespace

void Follow(QObject* owner, DownloadType kind, std::function<void(const QStringList&, Arrival)> listener) {
    Events::Add(kEvent, owner, [kind, listener = std::move(listener)](DownloadType of, QStringList ids, Arrival now) {
        if (of == kind) listener(ids, now);
    });
}

void FollowArrived(QObject* owner, DownloadType kind, std::function<void(const QString&)> listener) {
    Follow(owner, kind, [listener = std::move(listener)](const QStringList& ids, Arrival now) {
        if (now == Arrival::Here) std::for_each(ids.begin(), ids.end(), listener);
    });
}

void TellArrival(DownloadType kind, const QStringList& ids, Arrival now) {
    Events::Broadcast(kEvent, KindOf(kind), ids, now);
}

bool IsAwaited(DownloadType kind, const QString& id) {
    const auto queues = QueuesOf(kind);
    return std::any_of(queues.begin(), queues.end(), [&](const DownloadQueue* queue) {
        const auto task = queue->GetTaskById(kind, id);
        return task && !task->ByItself;
    });
}

bool IsAnyAwaited(DownloadType kind) {
    const auto queues = QueuesOf(kind);
    return std::any_of(queues.begin(), queues.end(),
                       [kind](const DownloadQueue* queue) { return queue->IsAwaited(kind); });
}

QSet<QString> Awaited(DownloadType kind) {
    QSet<QString> ids;
    for (const DownloadQueue* queue : QueuesOf(kind)) {
        for (const auto& task : queue->WaitDownloadList())
            if (!task->ByItself) ids << task->ID;
    }
    return ids;
}

int StonesToCome() {
    int most = 0;
    for (const DownloadQueue* queue : QueuesOf(DownloadType::Product))
        if (queue->TotalCount() > 0) most = std::max(most, std::clamp(queue->Progress(), 1, 100));
    return most;
}

}  // namespace net
