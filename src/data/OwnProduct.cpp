/*
 * Prepares a stone that the user makes from a photo: first a record with a new id and file names,
 * then the two files in a folder named after that id.
 */
#include "data/OwnProduct.h"

#include "util/FileUtil.h"
#include "util/Photo.h"
#include "util/Util.h"

using util::FileUtil, util::PathIn;

namespace data {

TCustomizeProduct CreateCustomizeProduct() {
    TCustomizeProduct product;
    product.id = FileUtil::GenerateGuid();
    product.thumb = product.id + QStringLiteral("_thumb.png");
    product.material_map = FileUtil::GenerateGuid() + QStringLiteral("_material.png");
    product._is_local = true;
    return product;
}

Saved SavePhoto(const TCustomizeProduct& product, const QString& photo) {
    const QString folder = PathIn(util::Util::CustomizeProductPath(), product.id);
    const QByteArray thumb = util::PngWithin(photo, 256);
    // Nothing has been written yet, so no folder needs to be removed here, unlike after a failed
    // write below.
    if (thumb.isEmpty()) return Saved::NoPicture;
    if (FileUtil::SaveFile(PathIn(folder, product.thumb), thumb) &&
        FileUtil::SaveFile(PathIn(folder, product.material_map), FileUtil::ReadByte(photo)))
        return Saved::Yes;
    FileUtil::DeleteDirectoryAndFiles(folder);
    return Saved::No;
}

}  // namespace data
