/*
 * Attaches the second file to the open connection as `own`, brings the copies of the kept tables
 * in line with the originals, and leaves later changes to triggers. The triggers are temporary, so
 * they end with the connection and must be made again for a new one. When an SQL error gets in the
 * way, the triggers are dropped and the file is detached, and the database goes on alone.
 */
#include "data/OwnCopy.h"

#include <QFile>

#include "data/CopyRows.h"
#include "data/ServerTables.h"
#include "data/SqliMode.h"
#include "engine/core/Log.h"

namespace data {

namespace {

int Rows(Connection& connection, const QString& table) {
    // SqliMode is only a carrier here: the count is named `status` so that it lands in that field.
    return connection.Query<SqliMode>(QStringLiteral("select count(*) as status from %1").arg(table))[0].status;
}

void DropTriggers(Connection& connection, const Table& table) {
    for (const char* event : {"insert", "update", "delete"})
        connection.Execute(
            QStringLiteral("drop trigger if exists temp.%1_%2").arg(OwnCopyOf(table), QLatin1String(event)));
}

void Mirror(Connection& connection, const Table& table) {
    const QString name = QString::fromLatin1(table.name), copy = OwnCopyOf(table),
                  there = QStringLiteral("own.") + copy;
    const QStringList columns = ColumnsOf(connection, name);
    if (columns.isEmpty()) return;

    Transaction all(connection);
    // A new version may have changed the table, or an earlier version, which did not know the copy, may have changed
    // its rows.
    if (ColumnsOf(connection, there) != columns || Rows(connection, there) != Rows(connection, name)) {
        connection.Execute(QStringLiteral("drop table if exists %1").arg(there));
        connection.Execute(
            QStringLiteral("create table %1 (\"%2\", primary key (id))").arg(there, columns.join("\",\"")));
        connection.Execute(QStringLiteral("insert into %1 select * from %2").arg(there, name));
    }
    // For the columns id and name this gives: values (new."id", new."name"). They go by position,
    // so the copy needs the same columns in the same order. SQLite allows no database name before
    // the table that a trigger body changes, so the copy is found in the attached file by its
    // different name.
    const QString stored =
        QStringLiteral("insert or replace into %1 values (new.\"%2\");").arg(copy, columns.join("\", new.\""));
    const QString gone = QStringLiteral("delete from %1 where id = old.id;").arg(copy);
    DropTriggers(connection, table);
    // An update deletes the old id first: if id 3 becomes 5, row 3 would otherwise stay in the
    // copy.
    for (const auto& [event, then] : {std::pair("insert", stored), {"update", gone + stored}, {"delete", gone}}) {
        connection.Execute(QStringLiteral("create temp trigger %1_%2 after %2 on main.%3 begin %4 end")
                               .arg(copy, QLatin1String(event), name, then));
    }
    all.Commit();
}

}  // namespace

QString OwnCopyPath(const QString& database) {
    return database + QStringLiteral(".own");
}
QString OwnCopyOf(const Table& table) {
    return QString::fromLatin1(table.name) + QStringLiteral("Copy");
}

void KeepOwnCopy(Connection& connection, const QString& database, const QString& key) {
    const QString mark = Connection::DamageMark(database);
    if (QFile::exists(mark)) return;  // the next start needs the copy unchanged for the repair
    const auto files = connection.Query<SqliMode>(QStringLiteral("pragma database_list"));
    // An earlier call on this connection may have attached the file already.
    bool attached = std::any_of(files.begin(), files.end(), [](const SqliMode& file) { return file.name == u"own"; });
    const auto attach = [&] {
        if (!attached) connection.Attach(OwnCopyPath(database), key, QStringLiteral("own"));
        attached = true;
    };
    const auto ofEach = [&](void (*act)(Connection&, const Table&)) {
        for (const ServerTable& table : ServerTables()) {
            if (table.kept) act(connection, table.table());
        }
    };
    try {
        try {
            attach();
        } catch (const SqlError& e) {
            if (!e.IsDamage()) throw;
            RemoveDatabase(OwnCopyPath(database));  // only the copy is damaged
            // A mark left here would make the next call return at the top without keeping a copy.
            QFile::remove(mark);
            attach();
        }
        ofEach(Mirror);
    } catch (const SqlError& e) {
        engine::LogError(QStringLiteral("no second copy of the user's records: %1").arg(QString::fromUtf8(e.what())));
        // Must come before the detach: a trigger whose target is gone would make the next write to
        // the user's table fail.
        ofEach(DropTriggers);
        if (attached) connection.Execute(QStringLiteral("detach own"));
        // The disk may be full, for example. A copy that lacks a change would be worse than none. If the file is
        // damaged, the next start repairs it.
        if (!e.IsDamage()) RemoveDatabase(OwnCopyPath(database));
    }
}

}  // namespace data
