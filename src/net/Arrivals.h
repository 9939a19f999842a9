#pragma once
#include <QSet>
#include <QStringList>
#include <functional>

#include "net/DownloadTasks.h"

namespace net {

// The present state of packages.
enum class Arrival {
    Waiting,  // the user has asked for them; sent again when one begins, is paused or goes on
    Here,     // on the device, whatever becomes of a newer version that is being fetched
    Failed,   // the user had asked for them, and is told
    Away,     // cancelled or deleted; also a failed package that the user had not asked for
};

// Tells pages what happens to packages, whichever queue fetches them. A stone (DownloadType::Product) is the same
// whether it comes from the general catalogue, from its brand's catalogue, or without a wish of the user's.
//
//     Follow(this, DownloadType::Product, [this](const QStringList& ids, Arrival now) { … });
void Follow(QObject* owner, DownloadType kind, std::function<void(const QStringList& ids, Arrival now)> listener);
// Calls the listener for each package that has arrived.
void FollowArrived(QObject* owner, DownloadType kind, std::function<void(const QString& id)> listener);
// For code that adds or deletes packages by itself; the download queues call it, too.
void TellArrival(DownloadType kind, const QStringList& ids, Arrival now);

// Whether the user has asked for the package, and it is not here yet.
bool IsAwaited(DownloadType kind, const QString& id);
bool IsAnyAwaited(DownloadType kind);
QSet<QString> Awaited(DownloadType kind);  // the ids of all, for callers that need thousands
// The percentage of the queued stones that have not arrived: 0 only when all are here.
int StonesToCome();

}  // namespace net
