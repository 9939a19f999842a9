#include "net/StonePackages.h"

#include "data/Beside.h"
#include "data/SqlMgr.h"

namespace net {

namespace {
constexpr int kInAFrame = 20;
}

engine::Task QueueStones(QObject*, DownloadQueue* queue, QString ids) {
    const auto found = data::Beside([ids](data::Connection& connection) { return data::QueryIds(connection, ids); });
    const QStringList stones = co_await found;
    int queued = 0;
    for (const QString& id : stones) {
        const auto stone = data::SqlMgr::Instance().GetProductById(id);
        if (!stone || stone->_is_down) continue;  // the user was faster
        queue->AddDownloadTask(std::make_shared<ProductDownloadTask>(*stone));
        if (++queued % kInAFrame == 0) co_await engine::NextFrame{};
    }
}

}  // namespace net
