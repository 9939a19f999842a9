#include "data/LeftDesigns.h"

#include <QDir>

#include "data/Beside.h"
#include "util/FileUtil.h"
#include "util/Util.h"

namespace data {

engine::Async<bool> RemoveLeftDesigns() {
    return Beside([designs = util::Util::SceneSavedPath(), databases = QDir(util::Util::DataPath() + QStringLiteral("db"))](
                      Connection& connection) {
        // One that was put aside may know them, and may still be opened one day; a damaged one may hide some of its rows.
        if (!databases.entryList({QStringLiteral("*.aside*"), QStringLiteral("*.damaged")}, QDir::Files).isEmpty()) return false;
        // The folders first: one that is made meanwhile has its row already.
        const QStringList folders = QDir(designs).entryList(QDir::Dirs | QDir::Hidden | QDir::NoDotAndDotDot);
        const QStringList known = QueryIds(connection, QStringLiteral("select id from TSceneSavedCase"));
        for (const QString& id : folders) {
            if (!known.contains(id)) util::FileUtil::DeleteDirectoryAndFiles(util::PathIn(designs, id));
        }
        return true;
    });
}

}  // namespace data
