#include <QElapsedTimer>

#include "data/SqlMgr.h"
#include "data/SyncPayload.h"
#include "engine/core/Log.h"

namespace data {

namespace {

constexpr int kBatch = 200;            // rows in a transaction, and in a frame
constexpr int kFrameMilliseconds = 4;  // time for writing in a frame; then the batch is committed
constexpr int kCheckpoint = 50;        // after this many batches, the log is written back into the file

// While this exists, transactions are not forced to the disk one by one. That is done once at the end of a payload.
class BulkWriting {
 public:
    explicit BulkWriting(std::shared_ptr<Connection> connection) : _connection(std::move(connection)) {
        Set("normal", 0);
    }
    ~BulkWriting() {
        engine::Guard(nullptr, "database", [this] { Set("full", 1000); });
    }
    BulkWriting(const BulkWriting&) = delete;

 private:
    void Set(const char* synchronous, int checkpoint) {
        _connection->Execute(QStringLiteral("pragma synchronous = %1").arg(QLatin1String(synchronous)));
        _connection->Execute(QStringLiteral("pragma wal_autocheckpoint = %1").arg(checkpoint));
    }
    std::shared_ptr<Connection> _connection;
};

}  // namespace

bool SqlMgr::Store(const Table& table, SqliMode& row) {
    if (row.status < 0 || row.baseresource == 1 || row.id.isEmpty()) return false;
    const void* record = dynamic_cast<const void*>(&row);
    _former.BringBack(Connection(), table, row.id);
    if (row.deleted_at > 0) {
        row.Delete();
        Connection().Delete(table, record);
    } else {
        row.Update();
        if (Connection().Update(table, record) == 0) Connection().Insert(table, record, false);
    }
    _lists.erase(&table);
    return true;
}

// Stores a part of a list in one transaction; false at the end of the list.
bool SqlMgr::StoreBatch(const Table& table, const std::function<std::unique_ptr<SqliMode>()>& next) {
    QElapsedTimer clock;
    clock.start();
    auto row = next();
    if (!row) return false;
    Transaction batch(Connection());
    for (int stored = 0; row; row = next()) {
        stored += Store(table, *row);
        // On a slow device, a batch ends earlier.
        if (stored < kBatch && clock.elapsed() < kFrameMilliseconds) continue;
        batch.Commit();
        return true;
    }
    batch.Commit();
    return false;
}

engine::Task SqlMgr::UpdateDatabaseCoroutine(std::shared_ptr<SyncPayload> payload) {
    payload->error = QStringLiteral("the data is not on the disk");  // remains if the task ends early
    Connection();
    const BulkWriting bulk(_connection);
    int batches = 0;
    for (const SyncPayload::List& list : SyncPayload::Lists()) {
        SyncPayload::Rows rows(*payload, list);
        for (bool more = true; more;) {
            try {
                more = StoreBatch(*list.table, [&rows] { return rows.Next(); });
            } catch (const std::exception& e) {
                payload->error = QString::fromUtf8(e.what());
                co_return;
            }
            if (!more) break;
            if (++batches % kCheckpoint == 0) co_await Checkpoint();
            co_await engine::NextFrame{};
        }
    }
    if (co_await Checkpoint()) payload->error.clear();
}

}  // namespace data
