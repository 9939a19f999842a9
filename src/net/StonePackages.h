#pragma once
#include "engine/core/Task.h"
#include "net/Downloaders.h"

namespace net {

// Queues the packages of the stones whose ids a query returns, in its order. Adds only a few in each frame, so that no
// frame takes noticeably longer. They count as automatic downloads. The task ends with `owner`. Stones that the user
// has deleted are left out, except for those that every device has.
engine::Task QueueStones(QObject* owner, QPointer<DownloadQueue> queue, QString ids, QVariantList values = {});

// Does the same for all stones that a device fetches without being asked: those that every device has and, for
// signed-in users, the whole catalogue. Another call fetches those that have failed since.
engine::Task QueueCatalogue(QObject* owner, bool isSignedIn);
// These two ask the server for the ids: the stones used in floor patterns, and the default stones.
engine::Task QueuePaveStones(QObject* owner);
engine::Task QueueDefaultStones(QObject* owner);

// Fetches stones that the user asks for, even if he had deleted them. `from` tells whether they come from the catalogue
// of their brand. A few stones go before all that wait; when there are many, those that are queued already keep their
// places.
enum class Catalogue { General, OfBrand };
engine::Task FetchStones(QObject* owner, QStringList ids, Catalogue from);

// Removes the packages of these stones from the device, on a worker thread. Returns those that are gone: the user may
// ask for some of them again before it is their turn.
engine::Async<QStringList> DeleteStones(const QStringList& ids);

}  // namespace net
