#pragma once
#include "engine/core/Task.h"
#include "net/Downloaders.h"

namespace net {

// Queues the packages of the stones whose ids a query names, in its order: a few a frame, so that no frame feels how
// many there are. They come by themselves. It ends with its owner. What the user deleted stays away, but for the stones
// that every device has.
engine::Task QueueStones(QObject* owner, DownloadQueue* queue, QString ids, QVariantList values = {});

// The same for what a device fetches unasked: the stones that every device has and, for whoever has signed in, the
// whole catalogue. A second call brings what has failed since.
engine::Task QueueCatalogue(QObject* owner, bool isSignedIn);
// For the stones that the floor patterns are made of, and for default stones: the server names them.
engine::Task QueuePaveStones(QObject* owner);
engine::Task QueueDefaultStones(QObject* owner);

// The user asks for these, also for what was deleted. Those of a brand come from its own catalogue. A few go before all
// that wait; of many, one that is queued already keeps its place.
enum class Catalogue { General, OfBrand };
engine::Task FetchStones(QObject* owner, QStringList ids, Catalogue from);

// Removes the packages of these stones from the device, beside the frames.
engine::Async<bool> DeleteStones(const QStringList& ids);

}  // namespace net
