#pragma once
#include "engine/core/Task.h"
#include "net/Downloaders.h"

namespace net {

// Queues the packages of the stones whose ids a query names, in its order: a few a frame, so that no frame feels how many
// there are. It ends with its owner.
engine::Task QueueStones(QObject* owner, DownloadQueue* queue, QString ids);

}  // namespace net
