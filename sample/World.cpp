#include "sample/World.h"

#include <QDir>
#include <QFile>
#include <QSaveFile>
#include <QThreadPool>
#include <atomic>

namespace sample {

World::World(Art art, const QString& folder, const Options& options) : art(std::move(art)), _options(options) {
    AddLookups(*this, folder);
    AddScenes(*this);
    AddProducts(*this);
    AddBrands(*this);
    AddSchemes(*this);
    _replies = ReadReplies(*this, folder);
}

void World::Row(const QString& table, const QString& id, const QString& name, QJsonObject columns, int age) {
    const bool isNew = age < 0 && _options.today > kSeedTime;
    const qint64 created =
        isNew ? std::max(kSeedTime + 1, _options.today + age * kDay) : kSeedTime - std::abs(age) * kDay;
    columns["id"] = id;
    columns["name"] = name;
    columns["status"] = 1;
    columns["baseresource"] = 0;
    columns["created_at"] = created;
    columns["updated_at"] = created;
    columns["deleted_at"] = 0;
    _rows[table].append(columns);
}

void World::File(const QString& path, std::function<QByteArray()> make) {
    _files[path] = std::move(make);
}

void World::Copy(const QString& path, const QString& artFile) {
    File(path, [from = art.folder + artFile] {
        QFile file(from);
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    });
}

QJsonObject World::Rows(bool builtIn) const {
    QJsonObject payload;
    qint64 last = 0;
    for (const auto& [table, rows] : _rows) {
        QJsonArray chosen;
        for (const QJsonValue& row : rows) {
            const qint64 updated = row["updated_at"].toInteger();
            if (builtIn && updated > kSeedTime) continue;
            last = std::max(last, updated);
            chosen.append(row);
        }
        payload[table] = chosen;
    }
    payload["lastUpdateTime"] = QString::number(builtIn ? kSeedTime : last);
    return payload;
}

bool World::WriteFiles(const QString& folder) const {
    std::atomic<bool> good = true;
    QThreadPool pool;
    for (const auto& [path, make] : _files) {
        const QString target = folder + u'/' + path;
        QDir().mkpath(QFileInfo(target).path());
        pool.start([&good, target, &make = make] {
            const QByteArray bytes = make();
            QSaveFile file(target);
            if (bytes.isEmpty() || !file.open(QIODevice::WriteOnly) || file.write(bytes) != bytes.size() ||
                !file.commit()) {
                qWarning("%s could not be made", qPrintable(target));
                good = false;
            }
        });
    }
    pool.waitForDone();
    return good;
}

QJsonObject ReadObject(const QString& path) {
    QFile file(path);
    QJsonParseError error;
    const QJsonObject object =
        file.open(QIODevice::ReadOnly) ? QJsonDocument::fromJson(file.readAll(), &error).object() : QJsonObject();
    if (object.isEmpty()) qWarning("%s cannot be read", qPrintable(path));
    return object;
}

void AddLookups(World& world, const QString& folder) {
    const QJsonObject tables = ReadObject(folder + "/rows.json");
    for (auto table = tables.begin(); table != tables.end(); ++table) {
        for (const QJsonValue& row : table.value().toArray())
            world.Row(table.key(), row["id"].toString(), row["name"].toString(), row.toObject());
    }
}

}  // namespace sample
