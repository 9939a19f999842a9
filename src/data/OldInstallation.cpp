#include "data/OldInstallation.h"

#include <QBuffer>
#include <QDir>
#include <QSet>

#include "data/SqlMgr.h"
#include "engine/core/Log.h"
#include "engine/platform/Device.h"
#include "util/FileUtil.h"
#include "util/HttpConst.h"
#include "util/TimeUtil.h"
#include "util/Util.h"

namespace data {

using util::FileUtil;
using util::PathIn;
using util::Util;

namespace {

// A stone of the user's own with its files; nothing when the picture cannot be read or the files cannot be written.
std::optional<TCustomizeProduct> CreateCustomizeProduct(int number, const QString& picture) {
    const QByteArray bytes = FileUtil::ReadByte(picture);
    const QImage image = QImage::fromData(bytes);
    if (image.isNull()) return std::nullopt;
    TCustomizeProduct stone;
    stone.id = FileUtil::GenerateGuid();
    stone.name = QStringLiteral("产品%1").arg(number);
    stone.thumb = stone.id + QStringLiteral("_thumb.png");
    stone.material_map = FileUtil::GenerateGuid() + QStringLiteral("_material.png");
    stone._is_local = true;
    stone.width = image.width();
    stone.height = image.height();
    stone.category = QStringLiteral("大理石");
    stone._category_id = QStringLiteral("5");
    stone.created_at = int(util::TimeUtil::GetTimeStamp(true));
    stone._owner = util::HttpConst::LocalUserInfo().Account;

    const QString folder = PathIn(Util::CustomizeProductPath(), stone.id);
    QBuffer thumb;
    const bool written = image.scaled(256, 256, Qt::KeepAspectRatio, Qt::SmoothTransformation).save(&thumb, "PNG") &&
                         FileUtil::SaveFile(PathIn(folder, stone.material_map), bytes) &&
                         FileUtil::SaveFile(PathIn(folder, stone.thumb), thumb.data());
    if (written) return stone;
    FileUtil::DeleteDirectoryAndFiles(folder);
    return std::nullopt;
}

}  // namespace

void LoadOldData() {
    if (engine::Device::Platform() == engine::Platform::Android) return;
    const QString root = engine::Device::PersistentPath() + QStringLiteral("/ZQEL/appframework");
    const QDir products(root + QStringLiteral("/Source/Common/Product"));
    if (!products.exists()) return;

    int number = 1;
    bool all = true;
    QSet<QString> seen;  // the same picture makes one stone
    for (const QString& key : products.entryList(QDir::Dirs | QDir::NoDotAndDotDot)) {
        if (key.size() < 10) continue;
        const QString picture = products.filePath(key + QStringLiteral("/pic_") + key + QStringLiteral(".png"));
        const QString digest = Util::md5file(picture);
        if (digest.isEmpty() || !seen.contains(digest)) {
            const auto stone = CreateCustomizeProduct(number, picture);
            if (!stone) {
                engine::LogError(QStringLiteral("an old stone cannot be taken over: %1").arg(picture));
                all = false;
                continue;
            }
            SqlMgr::Instance().InsertOrReplace(*stone);
            seen.insert(digest);
            ++number;
        }
        FileUtil::DeleteDirectoryAndFiles(products.filePath(key));
    }
    // What could not be taken over stays where it is.
    if (all) FileUtil::DeleteDirectoryAndFiles(root);
}

}  // namespace data
