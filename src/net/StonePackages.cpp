#include "net/StonePackages.h"

#include "data/Beside.h"
#include "data/ServerTables.h"
#include "data/SqlMgr.h"
#include "engine/core/Events.h"
#include "net/Http.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using data::SqlMgr;
using engine::NextFrame, engine::Task;

namespace net {

namespace {

struct PaveUsedProductsRequest : PostRequest<"third/getPaveUsedProducts", RequestDataBase, ResourceListResponse> {};

// A stone that the user deleted.
struct TDeletedStone { QString id; };
BOOST_DESCRIBE_STRUCT(TDeletedStone, (), (id))

void MakeTable() {
    if (SqlMgr::Instance().HasTable(QStringLiteral("TDeletedStone"))) return;
    for (const QString& statement : data::CreateStatements(data::TableOf<TDeletedStone>()))
        SqlMgr::Instance().Connection().Execute(statement);
}

}  // namespace

Task QueueStones(QObject*, DownloadQueue* queue, QString ids, QVariantList values) {
    MakeTable();
    const auto found = data::Beside([ids, values](data::Connection& connection) {
        const QStringList gone = data::QueryIds(
            connection, "select d.id from TDeletedStone d join TProduct p on p.id = d.id where p.is_default = 0");
        QStringList stones = data::QueryIds(connection, ids, values);
        stones.removeIf([gone = QSet<QString>(gone.begin(), gone.end())](const QString& id) { return gone.contains(id); });
        return stones;
    });
    const QStringList stones = co_await found;
    int queued = 0;
    for (const QString& id : stones) {
        const auto stone = SqlMgr::Instance().GetProductById(id);
        if (!stone || stone->_is_down) continue;  // the user was faster
        queue->AddDownloadTask(std::make_shared<ProductDownloadTask>(*stone));
        if (++queued % kInAFrame == 0) co_await NextFrame{};
    }
}

Task QueuePaveStones(QObject* owner) {
    const auto request = Http::Send<PaveUsedProductsRequest>();
    const ResourceListResponse reply = co_await request;
    const QStringList ids(reply.data.begin(), reply.data.end());
    if (ids.isEmpty()) co_return;
    const QVariantList wanted{QStringLiteral(",%1,").arg(ids.join(u','))};
    co_await QueueStones(owner, &ProductDownloader::Instance(),
                         QStringLiteral("select id from TProduct where _is_down = 0 and instr(?, ',' || id || ',') > 0"), wanted);
}

Task FetchStones(QObject*, QStringList ids, Catalogue from) {
    MakeTable();
    const auto wanted = data::ForEach(ids, "delete from TDeletedStone where id = ?");
    co_await wanted;
    int queued = 0;
    for (const QString& id : ids) {
        const auto stone = SqlMgr::Instance().GetProductById(id);
        if (!stone) continue;
        if (stone->_is_down) {  // it came by itself, which pages do not hear
            engine::Events::Broadcast("Resource Downloder Finished",
                                      from == Catalogue::OfBrand ? DownloadType::EnterpriseProduct : DownloadType::Product, id);
            continue;
        }
        EnterpriseDownloader::Instance().Delete(DownloadType::Product, id);  // it would fetch it a second time
        if (from == Catalogue::OfBrand)
            ProductDownloader::Instance().AddDownloadTask(std::make_shared<EnterpriseProductDownloadTask>(*stone));
        else
            ProductDownloader::Instance().AddDownloadTask(std::make_shared<ProductDownloadTask>(*stone));
        if (++queued % kInAFrame == 0) co_await NextFrame{};
    }
}

// The rows go first: a folder that is left after a crash does no harm, a missing one does.
engine::Async<bool> DeleteStones(const QStringList& ids) {
    MakeTable();
    return data::Beside([ids, folder = util::Util::ProductPath()](data::Connection& connection) {
        data::ForEach(connection, ids, {"update TProduct set _is_down = 0 where id = ?",
                                        "insert or replace into TDeletedStone (id) values (?)"});
        for (const QString& id : ids) util::FileUtil::DeleteDirectoryAndFiles(util::PathIn(folder, id));
        return true;
    });
}

}  // namespace net
