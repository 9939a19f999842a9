/*
 * Moves rows from a renamed catalogue table into the new table of the same name: a row is copied
 * first and then deleted from the renamed one, so what remains there has not come back yet. Keep
 * comes first, and the new table must exist before rows can return. Own and downloaded rows return
 * in bulk, others one id at a time through BringBack, and Drop ends the cycle.
 */
#include "data/FormerTables.h"

#include "data/Beside.h"
#include "data/CopyRows.h"
#include "data/SceneRows.h"
#include "data/ServerTables.h"
#include "data/SqliMode.h"
#include "data/UserRows.h"

namespace data {

namespace {

// Rows that the server never sends: rooms that were made for one customer, and kinds of stone that the user has typed.
struct OwnRows {
    const Table& table;
    // `rows` is appended to a finished statement, hence its leading space, and is valid SQL only
    // if the former table has `column`.
    const char *column, *rows;
};
// Compares addresses, so it finds an entry only for the object that TableOf returns; a copy of a
// Table gives null.
const OwnRows* OwnRowsOf(const Table& table) {
    static const OwnRows all[] = {{TableOf<TScene>(), "belong_id", " where belong_id = 2"},
                                  {TableOf<TCustomizeCategory>(), "id", " where id like '%-%'"}};
    const auto found =
        std::find_if(std::begin(all), std::end(all), [&](const auto& own) { return &own.table == &table; });
    return found == std::end(all) ? nullptr : found;
}

}  // namespace

bool FormerTables::Keeps(const Table& table) {
    return OwnRowsOf(table) || std::any_of(table.columns.begin(), table.columns.end(),
                                           [](const Column& column) { return column.IsDevice(); });
}

QString FormerTables::CreateStatement(const Table& table) {
    Table former = table;
    former.name = NameOf(table).toLatin1();
    return CreateStatements(former).front();
}

void FormerTables::Keep(Connection& connection, const Table& table) {
    const QString name = QString::fromLatin1(table.name), former = NameOf(table);
    // The cached statement, or the cached empty string, was worked out before the rename and may
    // no longer hold.
    _copy.erase(&table);
    if (ColumnsOf(connection, name).isEmpty()) return;
    if (!ColumnsOf(connection, former).isEmpty()) {
        // An earlier version has made the table anew, but it was not filled completely since.
        connection.Execute(CopyRows(connection, table, name, former));
        connection.Execute(QStringLiteral("drop table %1").arg(name));
        return;
    }
    // Index names are unique in an SQLite database and a renamed table keeps its indexes, so the
    // new table could not make its own under the same names. Automatic indexes have no SQL and
    // cannot be dropped, hence the last condition.
    for (const SqliMode& index : connection.Query<SqliMode>(
             QStringLiteral("select name from sqlite_master where type = 'index' and tbl_name = ? and sql is not null"),
             {name}))
        connection.Execute(QStringLiteral("drop index \"%1\"").arg(index.name));
    connection.Execute(QStringLiteral("alter table %1 rename to %2").arg(name, former));
}

void FormerTables::BringBackOwn(Connection& connection, const Table& table) {
    const QString former = NameOf(table);
    const OwnRows* own = OwnRowsOf(table);
    // ColumnsOf is empty for a missing table, so this also returns when there is no former one.
    if (!own || !ColumnsOf(connection, former).contains(QLatin1String(own->column))) return;
    const QString rows = QString::fromLatin1(own->rows);
    connection.Execute(CopyRows(connection, table, former, QString::fromLatin1(table.name)) + rows);
    connection.Execute(QStringLiteral("delete from %1").arg(former) + rows);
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
        // An empty string records that there is nothing to copy from, so later calls for this
        // table skip the lookup.
        known = _copy
                    .emplace(&table, kept ? CopyRows(connection, table, former, name) + QStringLiteral(" where id = ?")
                                          : QString())
                    .first;
    }
    // Zero copied rows means that the former table does not have the id, for example on a second
    // call with the same id.
    if (known->second.isEmpty() || connection.Execute(known->second, {id}) == 0) return;
    connection.Execute(QStringLiteral("delete from %1 where id = ?").arg(NameOf(table)), {id});
}

void FormerTables::Drop(Connection& connection) {
    for (const ServerTable& server : ServerTables()) {
        if (!server.kept && Keeps(server.table()))
            connection.Execute(QStringLiteral("drop table if exists %1").arg(NameOf(server.table())));
    }
    // The cached statements name tables that are gone now and would fail.
    _copy.clear();
}

}  // namespace data
