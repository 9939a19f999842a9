#include "net/StonePackages.h"

#include "data/Beside.h"
#include "data/SqlMgr.h"
#include "net/Arrivals.h"
#include "net/Http.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using data::SqlMgr;
using engine::NextFrame, engine::Task;

namespace net {

namespace {

struct PaveUsedProductsRequest
    : Lasting<Beside<PostRequest<"third/getPaveUsedProducts", RequestDataBase, ResourceListResponse>>> {};

struct DefaultStone {
    QString id;
};
BOOST_DESCRIBE_STRUCT(DefaultStone, (), (id))
struct DefaultResource {
    std::vector<DefaultStone> third_product;
};
BOOST_DESCRIBE_STRUCT(DefaultResource, (), (third_product))
using DefaultResourceResponse = Reply<std::optional<DefaultResource>>;
struct DefaultResourceRequest
    : Lasting<Beside<PostRequest<"third_resource/defaultResource", RequestDataBase, DefaultResourceResponse>>> {};

// A stone that the user deleted.
struct TDeletedStone {
    QString id;
};
BOOST_DESCRIBE_STRUCT(TDeletedStone, (), (id))

void MakeTable() {
    if (!SqlMgr::Instance().HasTable(QStringLiteral("TDeletedStone"))) SqlMgr::Instance().CreatTable<TDeletedStone>({});
}

// Whether either queue is fetching the stone: several lists may name it.
bool IsComing(const QString& id) {
    return ProductDownloader::Instance().HasDownloadState(DownloadType::Product, id) ||
           EnterpriseDownloader::Instance().HasDownloadState(DownloadType::Product, id);
}

}  // namespace

Task QueueStones(QObject*, QPointer<DownloadQueue> queue, QString ids, QVariantList values) {
    MakeTable();
    const QStringList stones = co_await data::Beside([ids, values](data::Connection& connection) {
        const QStringList gone = data::QueryIds(
            connection, "select id from TDeletedStone d where (select is_default from TProduct where id = d.id) = 0");
        QStringList stones = data::QueryIds(connection, ids, values);
        stones.removeIf(
            [gone = QSet<QString>(gone.begin(), gone.end())](const QString& id) { return gone.contains(id); });
        return stones;
    });
    int queued = 0;
    for (const QString& id : stones) {
        if (!queue) co_return;  // the application ends
        const auto stone = SqlMgr::Instance().GetProductById(id);
        if (!stone || stone->_is_down || IsComing(id)) continue;  // the user may have asked for it meanwhile
        const auto task = std::make_shared<ProductDownloadTask>(*stone);
        task->ByItself = true;
        queue->AddDownloadTask(task);
        if (++queued % kInAFrame == 0) co_await NextFrame{};
    }
}

Task QueueCatalogue(QObject* owner, bool isSignedIn) {
    // Deleted stones that every device has are fetched again at the next start, not at once.
    const Task general = QueueStones(
        owner, &ProductDownloader::Instance(),
        QStringLiteral("select id from TProduct where _is_down = 0 and case ? when 0 then is_default = 1 else "
                       "(is_default = 1 or enter_id = '0') and id not in (select id from TDeletedStone) end "
                       "order by is_default desc, created_at desc"),
        {int(isSignedIn)});
    // The stones of the house brand go first.
    const Task brands =
        QueueStones(owner, &EnterpriseDownloader::Instance(),
                    QStringLiteral("select p.id from TProduct p join TEnterprise e on p.enter_id = e.id where ? and "
                                   "e.is_encrypted <> 1 and p._is_down = 0 order by e.id <> '21'"),
                    {isSignedIn});
    co_await general;
    co_await brands;
}

namespace {

Task QueueNamed(QObject* owner, QStringList ids) {
    if (ids.isEmpty()) co_return;
    const QVariantList wanted{QStringLiteral(",%1,").arg(ids.join(u','))};
    co_await QueueStones(
        owner, &ProductDownloader::Instance(),
        QStringLiteral("select id from TProduct where _is_down = 0 and instr(?, ',' || id || ',') > 0"), wanted);
}

}  // namespace

Task QueuePaveStones(QObject* owner) {
    const ResourceListResponse reply = co_await Ask<PaveUsedProductsRequest>();
    co_await QueueNamed(owner, QStringList(reply.data.begin(), reply.data.end()));
}

Task QueueDefaultStones(QObject* owner) {
    const DefaultResourceResponse reply = co_await Ask<DefaultResourceRequest>();
    QStringList ids;
    for (const DefaultStone& stone : reply.data.value_or(DefaultResource()).third_product) ids << stone.id;
    co_await QueueNamed(owner, ids);
}

Task FetchStones(QObject*, QStringList ids, Catalogue from) {
    MakeTable();
    const bool first = ids.size() <= kInAFrame;
    if (first) std::reverse(ids.begin(), ids.end());
    co_await data::ForEach(ids, "delete from TDeletedStone where id = ?");
    int queued = 0;
    for (const QString& id : ids) {
        const auto stone = SqlMgr::Instance().GetProductById(id);
        if (!stone) continue;
        if (stone->_is_down) {  // it has been downloaded meanwhile
            TellArrival(DownloadType::Product, {id}, Arrival::Here);
            continue;
        }
        EnterpriseDownloader::Instance().Delete(DownloadType::Product, id);  // else it would be downloaded twice
        if (from == Catalogue::OfBrand)
            ProductDownloader::Instance().AddDownloadTask(std::make_shared<EnterpriseProductDownloadTask>(*stone),
                                                          first);
        else
            ProductDownloader::Instance().AddDownloadTask(std::make_shared<ProductDownloadTask>(*stone), first);
        if (++queued % kInAFrame == 0) co_await NextFrame{};
    }
}

// Changes the rows first, as a folder without a row does no harm after a crash, but a row without its folder does.
engine::Async<QStringList> DeleteStones(const QStringList& ids) {
    MakeTable();
    const auto deleting = data::Beside([ids, folder = util::Util::ProductPath()](data::Connection& connection) {
        // Marks the brand, so that its deleted stones do not count as new.
        data::ForEach(
            connection, ids,
            {"update TProduct set _is_down = 0 where id = ?", "insert or replace into TDeletedStone (id) values (?)",
             "update TEnterprise set _down = -1 where id = (select enter_id from TProduct where id = ?)"});
        // Deleting takes a while. Meanwhile the user may have asked for a stone again, or it has come again by itself.
        const QString isGone = QStringLiteral(
            "select id from TDeletedStone d where id = ? and not exists (select 1 from TProduct where id = d.id and "
            "_is_down = 1)");
        QStringList gone;
        for (const QString& id : ids) {
            if (data::QueryIds(connection, isGone, {id}).isEmpty()) continue;
            util::FileUtil::DeleteDirectoryAndFiles(util::PathIn(folder, id));
            gone << id;
        }
        return gone;
    });
    deleting.Then(&ProductDownloader::Instance(),
                  [](const QStringList& gone) { TellArrival(DownloadType::Product, gone, Arrival::Away); });
    return deleting;
}

}  // namespace net
