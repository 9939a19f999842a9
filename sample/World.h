#pragma once
#include <QJsonArray>
#include <QJsonObject>
#include <functional>
#include <map>
#include <vector>

#include "sample/Art.h"

// The sample world: rows as the server sends them, and the files that they name.
namespace sample {

// The end of the catalogue that is built into the application; later rows arrive with the first sync.
constexpr qint64 kSeedTime = 1764547200;  // 1 December 2025
constexpr qint64 kDay = 86400;

class World {
 public:
    struct Options {
        qint64 today = 0;  // rows that are new get dates shortly before this one; 0: none are new
        int products = 0;  // this many further products, rows only, for measurements
    };
    World(Art art, const QString& folder, const Options& options);

    const Art art;

    // `age` is in days before the end of the built-in catalogue; a row with an `age` below 0 is new, and dated that
    // many days before today.
    void Row(const QString& table, const QString& id, const QString& name, QJsonObject columns, int age = 60);
    void File(const QString& path, std::function<QByteArray()> make);
    void Copy(const QString& path, const QString& artFile);

    // The payload of a sync: every row, or only those of the built-in catalogue.
    QJsonObject Rows(bool builtIn) const;
    // The server's answers that are neither rows nor files.
    QJsonObject Replies() const { return _replies; }
    int Products() const { return _options.products; }

    // Makes the files in parallel; false when one could not be made.
    bool WriteFiles(const QString& folder) const;

 private:
    std::map<QString, QJsonArray> _rows;
    std::map<QString, std::function<QByteArray()>> _files;
    QJsonObject _replies;
    Options _options;
};

// The parts of the world, in the order in which they are made.
void AddLookups(World& world, const QString& folder);
void AddScenes(World& world);
void AddProducts(World& world);
void AddBrands(World& world);
void AddSchemes(World& world);
QJsonObject ReadReplies(World& world, const QString& folder);

// Reads a JSON object; an empty one, with a warning, when that is not possible.
QJsonObject ReadObject(const QString& path);

}  // namespace sample
