#include "data/Repair.h"

#include <QFile>

#include "data/CopyRows.h"
#include "data/FormerTables.h"
#include "data/OwnCopy.h"
#include "data/ServerTables.h"
#include "engine/core/Log.h"
#include "engine/platform/Device.h"
#include "engine/platform/Files.h"

namespace data {

namespace {

struct Place {
    int place = 0;
};
BOOST_DESCRIBE_STRUCT(Place, (), (place))

// Runs `read`. False when the file is damaged or has another key. Other errors, such as a full disk, end the repair.
bool Readable(const std::function<void()>& read) {
    try {
        read();
        return true;
    } catch (const SqlError& e) {
        if (!e.IsDamage()) throw;
        return false;
    }
}

bool Attach(Connection& to, const QString& path, const QStringList& keys, const char* name) {
    return QFile::exists(path) && std::any_of(keys.begin(), keys.end(), [&](const QString& key) {
               return !key.isEmpty() && Readable([&] { to.Attach(path, key, QLatin1String(name)); });
           });
}

// Copies the rows of one table into the new file.
class Rescue {
 public:
    Rescue(Connection& to, const Table& table, const QString& from, const QString& into)
        : _to(to), _table(table), _from(from) {
        if (from.isEmpty()) return;  // there is no such file
        Readable([&] {
            if (!ColumnsOf(to, from).isEmpty())
                _copy = CopyRows(to, table, from, into) + QStringLiteral(" not indexed");
        });
    }
    bool All() { return !_copy.isEmpty() && Copied(_copy); }
    // Copies each row by itself, except for those that are already there.
    void WhatCanBeRead() {
        if (_copy.isEmpty()) return;
        // The index of the keys tells where the rows are. It is read from both ends, as it may be damaged as well.
        std::vector<Place> places;
        const QString key = QString::fromLatin1(_table.Key().name);
        for (const char* order : {"", " desc"}) {
            const QString all = QStringLiteral("select rowid as place from %1 where %2 >= '' order by %2%3");
            if (Readable([&] { _to.Query(places, all.arg(_from, key, QLatin1String(order))); })) break;
        }
        int lost = 0;
        for (const Place& row : places) lost += !Copied(_copy + QStringLiteral(" where rowid = ?"), {row.place});
        engine::LogError(QStringLiteral("%1 is damaged, %2 rows cannot be read").arg(_from).arg(lost));
    }

 private:
    bool Copied(const QString& statement, const QVariantList& values = {}) {
        if (Readable([&] { _to.Execute(statement, values); })) return true;
        // Pages that could not be deciphered are in the cache as zeros; the next statement would take these for the
        // row.
        _to.Execute(QStringLiteral("pragma shrink_memory"));
        return false;
    }
    Connection& _to;
    const Table& _table;
    const QString _from;
    QString _copy;
};

QString NewPath(const QString& path) {
    return path + QStringLiteral(".new");
}

// Replaces the old file by the new one.
void MoveIn(const QString& path) {
    for (const QString& old : {path + QStringLiteral("-wal"), path}) {
        if (QFile::exists(old) && engine::PutAside(old).isEmpty())
            throw SqlError(0, "the damaged file stays in its place");
    }
    QFile::remove(path + QStringLiteral("-shm"));
    QFile::rename(NewPath(path), path);
    QFile::remove(Connection::DamageMark(path));
}

// Makes the new file and replaces the old one. False when no key opens the old file or its copy.
bool Replace(const QString& path, const QString& key) {
    const QString made = path + QStringLiteral(".making");  // only a complete file gets the name of NewPath
    RemoveDatabase(made);
    const bool empty = !QFile::exists(path) && !QFile::exists(OwnCopyPath(path));
    bool old = false, own = false;
    {
        Connection to(made, key);
        to.Execute(QStringLiteral("pragma synchronous = off"));  // the file is not needed before it is complete
        old = Attach(to, path, {key, engine::Setting(QStringLiteral("databasePassword")).toString()}, "old");
        own = Attach(to, OwnCopyPath(path), {key}, "own");
        for (const ServerTable& server : ServerTables()) {
            const Table& table = server.table();
            const QString name = QString::fromLatin1(table.name), from = QStringLiteral("old.") + name;
            if (server.kept) {
                for (const QString& statement : CreateStatements(table)) to.Execute(statement);
                Rescue damaged(to, table, old ? from : QString(), name);
                Rescue copy(to, table, own ? QStringLiteral("own.") + OwnCopyOf(table) : QString(), name);
                // The copy comes first: the damaged file may give a row without an error, but with zeros in it.
                if (!copy.All()) copy.WhatCanBeRead();
                if (!damaged.All()) damaged.WhatCanBeRead();
            } else if (old && FormerTables::Keeps(table)) {
                to.Execute(FormerTables::CreateStatement(table));
                Rescue former(to, table, from, FormerTables::NameOf(table));
                if (!former.All()) former.WhatCanBeRead();
            }
        }
        to.Execute(QStringLiteral("pragma synchronous = full"));
        to.Execute(QStringLiteral("pragma main.wal_checkpoint(truncate)"));
    }
    QFile::remove(Connection::DamageMark(made));
    QFile::remove(NewPath(path));
    QFile::rename(made, NewPath(path));
    MoveIn(path);
    // The new file now has all rows of the copy, which is made anew from them. A copy that no key opens is put aside.
    if (own)
        RemoveDatabase(OwnCopyPath(path));
    else if (QFile::exists(OwnCopyPath(path)))
        engine::PutAside(OwnCopyPath(path));
    return old || own || empty;
}

}  // namespace

std::shared_ptr<Connection> OpenDatabase(const QString& path, const QString& key, bool& lost) {
    const auto open = [&] { return std::make_shared<Connection>(path, key); };
    // An earlier start was killed before the last step of a repair.
    if (!QFile::exists(path) && QFile::exists(NewPath(path))) MoveIn(path);
    if (!QFile::exists(Connection::DamageMark(path)) && (QFile::exists(path) || !QFile::exists(OwnCopyPath(path)))) {
        try {
            return open();
        } catch (const SqlError& e) {
            if (!e.IsDamage()) throw;
            engine::LogError(QStringLiteral("the database is damaged: %1").arg(QString::fromUtf8(e.what())));
        }
    }
    try {
        lost = !Replace(path, key);
    } catch (const SqlError& e) {
        // The disk may be full, for example. The readable part of the old file is better than nothing, and the next
        // start tries again.
        engine::LogError(QStringLiteral("the database is not repaired: %1").arg(QString::fromUtf8(e.what())));
    }
    return open();
}

}  // namespace data
