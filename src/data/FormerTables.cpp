#include "data/FormerTables.h"

#include "data/Beside.h"
#include "data/CopyRows.h"
#include "data/SceneRows.h"
#include "data/ServerTables.h"
#include "data/SqliMode.h"

namespace data {

bool FormerTables::Keeps(const Table& table) {
    return std::any_of(table.columns.begin(), table.columns.end(),
                       [](const Column& column) { return column.IsDevice(); });
}

QString FormerTables::CreateStatement(const Table& table) {
    Table former = table;
    former.name = NameOf(table).toLatin1();
    return CreateStatements(former).front();
}

void FormerTables::Keep(Connection& connection, const Table& table) {
    const QString name = QString::fromLatin1(table.name), former = NameOf(table);
    _copy.erase(&table);
    if (ColumnsOf(connection, name).isEmpty()) return;
    if (!ColumnsOf(connection, former).isEmpty()) {
        // An earlier version has not been filled whole.
        connection.Execute(CopyRows(connection, table, name, former));
        connection.Execute(QStringLiteral("drop table %1").arg(name));
        return;
    }
    for (const SqliMode& index : connection.Query<SqliMode>(
             QStringLiteral("select name from sqlite_master where type = 'index' and tbl_name = ? and sql is not null"),
             {name}))
        connection.Execute(QStringLiteral("drop index \"%1\"").arg(index.name));
    connection.Execute(QStringLiteral("alter table %1 rename to %2").arg(name, former));
}

void FormerTables::BringBackOwn(Connection& connection, const Table& table) {
    const QString former = NameOf(table);
    if (&table != &TableOf<TScene>() || !ColumnsOf(connection, former).contains(QStringLiteral("belong_id"))) return;
    const QString own = QStringLiteral(" where belong_id = 2");
    connection.Execute(CopyRows(connection, table, former, QString::fromLatin1(table.name)) + own);
    connection.Execute(QStringLiteral("delete from %1").arg(former) + own);
}

void FormerTables::BringBackDownloaded(Connection& connection) {
    for (const ServerTable& server : ServerTables()) {
        const QString name = QString::fromLatin1(server.table().name), former = NameOf(server.table());
        if (!ColumnsOf(connection, former).contains(QStringLiteral("_is_down"))) continue;
        const QStringList ids =
            QueryIds(connection, QStringLiteral("select id from %1 where _is_down = 1").arg(former));
        const QByteArray back = (CopyRows(connection, server.table(), former, name) + QStringLiteral(" where id = ?"))
                                    .toUtf8(),
                         gone = QStringLiteral("delete from %1 where id = ?").arg(former).toUtf8();
        ForEach(connection, ids, {back.constData(), gone.constData()});
    }
}

void FormerTables::BringBack(Connection& connection, const Table& table, const QString& id) {
    auto known = _copy.find(&table);
    if (known == _copy.end()) {
        const QString name = QString::fromLatin1(table.name), former = NameOf(table);
        const bool kept = Keeps(table) && !ColumnsOf(connection, former).isEmpty();
        known = _copy
                    .emplace(&table, kept ? CopyRows(connection, table, former, name) + QStringLiteral(" where id = ?")
                                          : QString())
                    .first;
    }
    if (known->second.isEmpty() || connection.Execute(known->second, {id}) == 0) return;
    connection.Execute(QStringLiteral("delete from %1 where id = ?").arg(NameOf(table)), {id});
}

void FormerTables::Drop(Connection& connection) {
    for (const ServerTable& server : ServerTables()) {
        if (!server.kept && Keeps(server.table()))
            connection.Execute(QStringLiteral("drop table if exists %1").arg(NameOf(server.table())));
    }
    _copy.clear();
}

}  // namespace data
