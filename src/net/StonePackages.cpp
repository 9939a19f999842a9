#include "net/StonePackages.h"

#include "data/SqlMgr.h"

namespace net {

namespace {
constexpr int kInAFrame = 20;
}

engine::Task QueueStones(QObject*, DownloadQueue* queue, QString ids) {
    int queued = 0;
    for (const data::SqliMode& row : data::SqlMgr::Instance().QueryList<data::SqliMode>(ids)) {
        const auto stone = data::SqlMgr::Instance().GetProductById(row.id);
        if (!stone || stone->_is_down) continue;  // the user was faster
        queue->AddDownloadTask(std::make_shared<ProductDownloadTask>(*stone));
        if (++queued % kInAFrame == 0) co_await engine::NextFrame{};
    }
}

}  // namespace net
