#include "data/SqlMgr.h"

#include <QDir>
#include <QMutex>

#include "data/Beside.h"
#include "data/CopyRows.h"
#include "data/OwnCopy.h"
#include "data/Repair.h"
#include "data/ServerTables.h"
#include "engine/core/Log.h"
#include "engine/core/Singleton.h"
#include "engine/platform/Preferences.h"
#include "util/AppConst.h"
#include "util/Util.h"

namespace data {

namespace {

QString DatabasePath() {
    return util::Util::DataPath() + QStringLiteral("db/") + util::AppConst::DB_VORN;
}
QString KeptKey() {
    return engine::ProtectedStore::GetOrMake(QStringLiteral("databaseKey"), 32);
}
QString DatabaseKey() {
    const QString key = KeptKey();
    if (key.isEmpty()) throw SqlError(0, "the key of the database cannot be kept");
    return key;
}

// Keeps connections for the next use when a worker has finished with them. The pages that they have read need not be
// deciphered again, which takes longer than the query itself. Two are kept, as pages of the application often ask for
// two things at a time.
class SpareConnections {
 public:
    SpareConnections(const QString& path, const QString& key) : _path(path), _key(key) {}
    static std::shared_ptr<Connection> Take(const std::shared_ptr<SpareConnections>& spare) {
        std::unique_ptr<Connection> taken = spare->Pop();
        if (!taken) {
            taken = std::make_unique<Connection>(spare->_path, spare->_key);
            // 16 MB, enough for the stones of a large catalogue.
            taken->Execute(QStringLiteral("pragma cache_size = -16000"));
        }
        return {taken.release(), [spare](Connection* used) {
                    std::unique_ptr<Connection> done(used);
                    if (!std::uncaught_exceptions()) spare->Push(std::move(done));
                }};
    }

 private:
    std::unique_ptr<Connection> Pop() {
        const QMutexLocker lock(&_mutex);
        if (_idle.empty()) return nullptr;
        std::unique_ptr<Connection> taken = std::move(_idle.back());
        _idle.pop_back();
        return taken;
    }
    void Push(std::unique_ptr<Connection> done) {
        const QMutexLocker lock(&_mutex);
        if (_idle.size() < 2) _idle.push_back(std::move(done));
    }
    const QString _path, _key;
    QMutex _mutex;
    std::vector<std::unique_ptr<Connection>> _idle;
};
std::shared_ptr<SpareConnections> g_spare;  // connections to the open file

}  // namespace

SqlMgr& SqlMgr::Instance() {
    return engine::Single<SqlMgr>();
}
SqlMgr::~SqlMgr() {
    g_spare.reset();
}

data::Connection& SqlMgr::Connection() {
    if (!_connection) Open();
    return *_connection;
}

bool SqlMgr::HasKey() {
    return !KeptKey().isEmpty();
}

void SqlMgr::Open() {
    const QString path = DatabasePath(), key = DatabaseKey();
    QDir().mkpath(QFileInfo(path).path());
    _connection = OpenDatabase(path, key, _lost);
    try {
        AddNewColumns(*_connection);
    } catch (const SqlError& e) {  // the disk may be full, for example: the next start tries again
        engine::LogError(QStringLiteral("tables of an earlier version stay: %1").arg(QString::fromUtf8(e.what())));
    }
    g_spare = std::make_shared<SpareConnections>(path, key);
    KeepOwnCopy();
}

void SqlMgr::KeepOwnCopy() {
    data::KeepOwnCopy(Connection(), DatabasePath(), DatabaseKey());
}

OpenConnection ConnectionOfAWorker() {
    try {
        SqlMgr::Instance().Connection();  // creates or repairs the file
    } catch (const SqlError& error) {
        return [error]() -> std::shared_ptr<Connection> { throw error; };
    }
    return [spare = g_spare] { return SpareConnections::Take(spare); };
}

int SqlMgr::Execute(const QString& sql, const QVariantList& values) {
    try {
        return Connection().Execute(sql, values);
    } catch (const SqlError& e) {
        engine::LogError(QStringLiteral("执行异常") + sql + QStringLiteral("   ") + QString::fromUtf8(e.what()));
        return 0;
    }
}

// Writes the log back into the file, on a worker thread.
engine::Async<bool> SqlMgr::Checkpoint() {
    return Beside([](data::Connection& connection) {
        connection.Execute(QStringLiteral("pragma wal_checkpoint(passive)"));
        // The next write begins a new log and waits for the disk. This one does so here, so that no frame has to wait.
        connection.Execute(QStringLiteral("pragma user_version = 1"));
        return true;
    });
}

QStringList SqlMgr::ServerTables() {
    QStringList names;
    for (const ServerTable& table : data::ServerTables()) names += QLatin1String(table.name);
    return names;
}

bool SqlMgr::HasTable(const QString& name) {
    return !QueryList<SqliMode>(QStringLiteral("select name from sqlite_master where type = 'table' and name = ?"),
                                {name})
                .empty();
}

void SqlMgr::NewTable(const Table& table) {
    Connection().Execute(QStringLiteral("drop table if exists %1").arg(QLatin1String(table.name)));
    for (const QString& statement : CreateStatements(table)) Connection().Execute(statement);
}

void SqlMgr::AddTableColumn(const QString& table, const QString& column, const QString& type) {
    data::AddTableColumn(Connection(), table, column, type);
}

void SqlMgr::CreateTables(const QStringList& serverNames) {
    if (serverNames.isEmpty()) return;
    Transaction all(Connection());
    for (const QString& name : serverNames) {
        qInfo().noquote() << QStringLiteral("create table....") + name;
        for (const ServerTable& table : data::ServerTables()) {
            if (name == QLatin1String(table.name)) CreateTable(table.table(), table.kept);
        }
    }
    all.Commit();
}

void SqlMgr::CreateTable(const Table& table, bool kept) {
    if (kept && HasTable(QString::fromLatin1(table.name))) return;
    // The savepoint keeps the old table if this one fails; the other tables are still made.
    Connection().Execute(QStringLiteral("savepoint one"));
    try {
        if (FormerTables::Keeps(table)) _former.Keep(Connection(), table);
        NewTable(table);
        _former.BringBackOwn(Connection(), table);
    } catch (const SqlError& e) {
        engine::LogError(QStringLiteral("=====create talbe exception....") + QString::fromUtf8(e.what()));
        // A full disk has undone the whole transaction.
        if (!Connection().InTransaction()) throw;
        Connection().Execute(QStringLiteral("rollback to one"));
    }
    Connection().Execute(QStringLiteral("release one"));
}

}  // namespace data
