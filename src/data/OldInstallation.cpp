/*
 * Walks through the old folder, which has one subfolder for a picture, and turns new pictures into
 * stones with files and a database row. Digests, reading and file writing run on a worker; the
 * coroutine waits for each result, so `number` and `seen` are up to date for the next picture. A
 * subfolder is deleted once its picture is taken over or known, so a later run finds only what is
 * left.
 */
#include "data/OldInstallation.h"

#include <QDir>
#include <QImageReader>
#include <QSet>

#include "data/Category.h"
#include "data/OwnProduct.h"
#include "data/SqlMgr.h"
#include "engine/core/Worker.h"
#include "engine/platform/Device.h"
#include "util/FileUtil.h"
#include "util/Session.h"
#include "util/TimeUtil.h"
#include "util/Util.h"

namespace data {

using util::FileUtil;
using util::Util;

namespace {

// Makes a stone of the picture. Nothing when the picture cannot be read or the files cannot be written.
std::optional<TCustomizeProduct> StoneOf(const QString& picture, int number) {
    TCustomizeProduct stone = CreateCustomizeProduct();
    const QSize size = QImageReader(picture).size();
    stone.name = QStringLiteral("产品%1").arg(number);
    stone.width = size.width();
    stone.height = size.height();
    stone.category = QStringLiteral("大理石");
    stone._category_id = kMarble;
    stone.created_at = int(util::TimeUtil::GetTimeStamp(true));
    return SavePhoto(stone, picture) == Saved::Yes ? std::optional(stone) : std::nullopt;
}

struct Taken {
    QString digest;  // digest of the stone's picture
    // When true, `stone` is empty because none was needed, not because of a failure.
    bool isKnown = false;
    std::optional<TCustomizeProduct> stone;
};

}  // namespace

engine::Task LoadOldData(QObject*) {
    if (engine::Device::Platform() == engine::Platform::Android) co_return;
    const QString root = engine::Device::PersistentPath() + QStringLiteral("/ZQEL/appframework");
    const QDir old(root + QStringLiteral("/Source/Common/Product"));
    if (!old.exists()) co_return;

    int number = 1;
    bool all = true;
    QSet<QString> seen;  // several copies of a picture give only one stone
    for (const QString& key : old.entryList(QDir::Dirs | QDir::NoDotAndDotDot)) {
        // Skipped without clearing `all`, so such a folder does not keep the root from being
        // deleted at the end.
        if (key.size() < 10) continue;
        const QString picture = old.filePath(key + QStringLiteral("/pic_") + key + QStringLiteral(".png"));
        Taken taken = co_await engine::OnWorker([picture, number, seen] {
            Taken taken;
            taken.digest = Util::md5file(picture);
            // An empty digest does not count as known; otherwise pictures without a digest would
            // pass for copies of each other and their folders would be deleted.
            taken.isKnown = !taken.digest.isEmpty() && seen.contains(taken.digest);
            if (!taken.isKnown) taken.stone = StoneOf(picture, number);
            return taken;
        });
        if (!taken.isKnown) {
            if (!taken.stone) {
                engine::LogError(QStringLiteral("an old stone cannot be taken over: %1").arg(picture));
                all = false;
                continue;
            }
            taken.stone->_owner = util::Author();
            SqlMgr::Instance().InsertOrReplace(*taken.stone);
            seen.insert(taken.digest);
            ++number;
        }
        // Comes after the row is stored: if the application stops in between, the picture is still
        // there for the next run.
        FileUtil::DeleteDirectoryAndFiles(old.filePath(key));
    }
    if (!all) co_return;  // stones that could not be taken over stay in the old folder
    co_await engine::OnWorker([root] { return FileUtil::DeleteDirectoryAndFiles(root); });
}

}  // namespace data
