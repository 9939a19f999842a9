#pragma once
#include <QSet>
#include <QStringList>
#include <functional>

#include "net/DownloadTasks.h"

namespace net {

// What has become of packages.
enum class Arrival {
    Waiting,  // the user has asked for them; told again when one begins, is paused or goes on
    Here,     // also while, and after, a newer package is fetched
    Failed,   // the user is told
    Away,     // taken back or deleted; also what would have come by itself and failed
};

// Pages follow packages by their ids, whichever queue brings them: a stone (DownloadType::Product) is the same from the
// general catalogue, from its brand's, and when it comes by itself.
//
//     Follow(this, DownloadType::Product, [this](const QStringList& ids, Arrival now) { … });
void Follow(QObject* owner, DownloadType kind, std::function<void(const QStringList& ids, Arrival now)> listener);
// Calls the listener for each package that has arrived.
void FollowArrived(QObject* owner, DownloadType kind, std::function<void(const QString& id)> listener);
// For code that adds or deletes packages by itself; the download queues call it, too.
void TellArrival(DownloadType kind, const QStringList& ids, Arrival now);

// The user has asked for it, and it is not here yet.
bool IsAwaited(DownloadType kind, const QString& id);
bool IsAnyAwaited(DownloadType kind);
QSet<QString> Awaited(DownloadType kind);  // all their ids, for whoever asks after thousands
// How many of the stones that were queued are still to come, in percent: 0 only when all are here.
int StonesToCome();

}  // namespace net
