/*
 * Decodes a picture file to fit a square and encodes it as PNG in memory.
 */
#include "util/Photo.h"

#include <QBuffer>

#include "engine/scene/Texture.h"
#include "util/FileUtil.h"

namespace util {

QByteArray PngWithin(const QString& file, int side) {
    QImage picture = engine::DecodeImage(FileUtil::ReadByte(file), {side, side});
    if (picture.isNull()) return {};
    // Only smaller pictures are enlarged here: with side 200, 50 by 100 becomes 100 by 200.
    if (std::max(picture.width(), picture.height()) < side)
        picture = picture.scaled(side, side, Qt::KeepAspectRatio, Qt::SmoothTransformation);
    QBuffer png;
    return picture.save(&png, "PNG") ? png.data() : QByteArray();
}

}  // namespace util
