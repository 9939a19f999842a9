#include "data/Repair.h"

#include <QFile>
#include <filesystem>

#include "data/Connection.h"
#include "data/ServerTables.h"
#include "data/UserRows.h"
#include "engine/core/Log.h"

namespace data {

namespace {

// False for what cannot be read from a damaged file.
bool Readable(const std::function<void()>& read) {
    try {
        read();
        return true;
    } catch (const SqlError& e) {
        engine::LogError(QStringLiteral("lost in the damaged database: %1").arg(QString::fromUtf8(e.what())));
        return false;
    }
}

// Takes over the rows that can still be read.
template <class T>
void Rescue(Connection& from, Connection& to) {
    const Table& table = TableOf<T>();
    for (const QString& statement : CreateStatements(table)) to.Execute(statement);
    std::vector<T> keys;
    Readable([&] { keys = from.Query<T>(QStringLiteral("select id from %1").arg(QLatin1String(table.name))); });
    for (const T& key : keys) {
        T row;
        if (Readable([&] { from.Find(table, key.id, &row); })) to.Insert(table, &row, true);
    }
}

}  // namespace

void ReplaceDamaged(const QString& path, const QString& key) {
    const QString made = path + QStringLiteral(".new");
    for (const char* end : {"", "-wal", "-shm"}) QFile::remove(made + QLatin1String(end));
    {
        Connection to(made, key);
        std::unique_ptr<Connection> from;
        if (Readable([&] { from = std::make_unique<Connection>(path, key); })) {
            Transaction all(to);
            Rescue<TSceneSavedCase>(*from, to);
            Rescue<TSceneShareCase>(*from, to);
            Rescue<TCustomizeProduct>(*from, to);
            Rescue<THouseDesign>(*from, to);
            all.Commit();
        }
    }
    for (const char* log : {"-wal", "-shm"}) QFile::remove(path + QLatin1String(log));
    std::filesystem::rename(QFile::encodeName(made).constData(), QFile::encodeName(path).constData());
    QFile::remove(Connection::DamageMark(path));
}

}  // namespace data
