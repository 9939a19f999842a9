#include "data/LeftDesigns.h"

#include <QDateTime>
#include <QDir>
#include <QRegularExpression>
#include <QSet>

#include "data/Beside.h"
#include "data/UserRows.h"
#include "util/FileUtil.h"
#include "util/Util.h"

namespace data {

namespace {

using util::Util;

struct Folders {
    QString rooms = Util::SceneSavedPath();  // has one folder for each design
    QStringList pictures{Util::GetDirectory(QStringLiteral("SaveHousePic"), QStringLiteral("Texture")),
                         Util::GetDirectory(QStringLiteral("SaveHouseDirectory"), QStringLiteral("Texture"))};
    QString stones =
        // Copies of stones for house designs; several designs may use the same one.
        Util::SavePaiBanAndWaterJetProductsPath();
    QDir databases{Util::DataPath() + QStringLiteral("db")};
};

QStringList Entries(const QString& folder) {
    return QDir(folder).entryList(QDir::AllEntries | QDir::Hidden | QDir::NoDotAndDotDot);
}

void Remove(const QString& folder, const QStringList& entries, const QSet<QString>& known) {
    // While a house is being saved, its files are there before its row.
    const QDateTime lately = QDateTime::currentDateTime().addSecs(-3600);
    for (const QString& entry : entries) {
        const QFileInfo file(util::PathIn(folder, entry));
        if (known.contains(entry) || file.lastModified() > lately) continue;
        if (file.isDir())
            util::FileUtil::DeleteDirectoryAndFiles(file.filePath());
        else
            QFile::remove(file.filePath());
    }
}

void RemoveHouses(Connection& connection, const Folders& folders) {
    static const QRegularExpression ends(QStringLiteral("[/\\\\\"]+"));
    const QStringList stones = Entries(folders.stones);
    std::vector<QStringList> pictures;
    for (const QString& folder : folders.pictures) pictures.push_back(Entries(folder));
    QSet<QString> named, shown;
    for (const THouseDesign& design :
         connection.Query<THouseDesign>(QStringLiteral("select images, info from THouseDesign"))) {
        shown << design.images;
        for (const QString& part : design.info.split(ends)) named << part;
    }
    Remove(folders.stones, stones, named);
    for (size_t i = 0; i < pictures.size(); ++i) Remove(folders.pictures[int(i)], pictures[i], shown);
}

}  // namespace

engine::Async<bool> RemoveLeftDesigns() {
    return Beside([folders = Folders()](Connection& connection) {
        // A database that was put aside may have rows for these files, and may still be opened one day. A damaged one
        // may not show all of its rows.
        if (!folders.databases.entryList({QStringLiteral("*.aside*"), QStringLiteral("*.damaged")}, QDir::Files)
                 .isEmpty())
            return false;
        // The folders are listed first: if a design is saved meanwhile, its row is there before its folder.
        const QStringList rooms = QDir(folders.rooms).entryList(QDir::Dirs | QDir::Hidden | QDir::NoDotAndDotDot);
        const QStringList known = QueryIds(connection, QStringLiteral("select id from TSceneSavedCase"));
        for (const QString& id : rooms) {
            if (!known.contains(id)) util::FileUtil::DeleteDirectoryAndFiles(util::PathIn(folders.rooms, id));
        }
        RemoveHouses(connection, folders);
        return true;
    });
}

}  // namespace data
