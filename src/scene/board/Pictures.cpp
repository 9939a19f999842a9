/*
 * Scales, turns, mirrors and overlays pictures, and writes them to disk. The functions that take a
 * TexturePtr leave it alone: they build a new image and hand it to Made together with the picture
 * it came from. Those that take a Texture by reference change it in place, through Edit or
 * SetImage. ScaleAndCutTexture builds on ScaleTexture, while the pixel-wise functions use the row
 * helpers, which count from the lower edge.
 */
#include <QPainter>

#include "scene/board/Edit.h"
#include "scene/board/Pixels.h"
#include "scene/board/TextureUtil.h"
#include "util/FileUtil.h"

using records::TextrueProcessType;

namespace board {

TexturePtr TextureUtil::ScaleTexture(const TexturePtr& picture, int targetWidth, int targetHeight, ScaleMode mode) {
    if (!picture || picture->Image().isNull()) return nullptr;
    const QSize size = picture->Image().size(), target = QSize(targetWidth, targetHeight).expandedTo({1, 1});
    if (size == target) return picture;
    QSize scaled = target;
    // With 400x200 and a target of 100x100, the ratios are 0.25 and 0.5: FIT_SHORT gives 100x50,
    // FIT_LONG gives 200x100. FREE skips this and distorts the picture.
    if (mode != FREE) {
        const double across = double(target.width()) / size.width(), up = double(target.height()) / size.height();
        const double ratio = mode == FIT_SHORT ? std::min(across, up) : std::max(across, up);
        // A hair more, so that a side that fits exactly loses no pixel to rounding.
        scaled = QSize(int(ratio * size.width() + 1e-6), int(ratio * size.height() + 1e-6)).expandedTo({1, 1});
    }
    return Made(picture->Image().scaled(scaled, Qt::IgnoreAspectRatio, Qt::SmoothTransformation), picture);
}

// Scales until the target is covered, then cuts the surplus equally from both sides. For 400x200
// and a target of 100x100, the cover is 200x100 and the cut begins at x = 50.
TexturePtr TextureUtil::ScaleAndCutTexture(const TexturePtr& picture, int targetWidth, int targetHeight) {
    const TexturePtr cover = ScaleTexture(picture, targetWidth, targetHeight, FIT_LONG);
    if (!cover || (cover->Width() == targetWidth && cover->Height() == targetHeight)) return cover;
    return Made(cover->Block((cover->Width() - targetWidth) / 2, (cover->Height() - targetHeight) / 2, targetWidth,
                             targetHeight),
                picture);
}

TexturePtr TextureUtil::ProcessTextrue(const TexturePtr& picture, TextrueProcessType type) {
    if (!picture) return nullptr;
    const QImage& image = picture->Image();
    // Qt turns clockwise for positive degrees, so a quarter turn counter-clockwise is written as
    // 270.
    const auto turned = [&](int degrees) { return image.transformed(QTransform().rotate(degrees)); };
    switch (type) {
        case TextrueProcessType::CW90:
            return Made(turned(90), picture);
        case TextrueProcessType::CW180:
            return Made(turned(180), picture);
        case TextrueProcessType::CCW90:
            return Made(turned(270), picture);
        case TextrueProcessType::LR:
            return Made(image.mirrored(true, false), picture);
        case TextrueProcessType::UD:
            return Made(image.mirrored(false, true), picture);
        case TextrueProcessType::Default:
            break;
    }
    return Made(image, picture);
}

TexturePtr TextureUtil::RotateTexture(const TexturePtr& picture, float degrees) {
    if (!picture || picture->Image().isNull()) return nullptr;
    QImage turned(picture->Image().size(), QImage::Format_RGBA8888);
    turned.fill(Qt::transparent);
    QPainter painter(&turned);
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    // The centre of a QRectF is exact. That of a QRect is rounded to whole pixels, which would
    // shift the picture.
    const QPointF middle = QRectF(turned.rect()).center();
    painter.translate(middle);
    // QPainter turns clockwise, hence the minus sign. Corners that leave the canvas are lost:
    // 200x100 turned by 90 degrees loses 50 pixels at both ends.
    painter.rotate(-degrees);
    painter.drawImage(-middle, picture->Image());
    // The painter must let go of the image before it is moved away.
    painter.end();
    return Made(std::move(turned), picture);
}

void TextureUtil::AddTexture(Texture& picture, const TexturePtr& mark, int x, int y) {
    if (!mark) return;
    Edit(picture, [&](QImage& image) {
        TakeAlpha(image, mark->Image());
        // The overlap is in coordinates of the picture, so x and y may be negative: at x = -3,
        // column 0 takes column 3 of the mark.
        const QRect area = mark->Image().rect().translated(x, y) & image.rect();
        for (int row = area.top(); row <= area.bottom(); ++row) {
            const quint32* source = Row(mark->Image(), row - y);
            quint32* target = Row(image, row);
            for (int column = area.left(); column <= area.right(); ++column) {
                const quint32 pixel = source[column - x];
                // Alpha is the fourth byte in memory on any machine. Half transparent pixels
                // replace what was there; nothing is blended.
                if (reinterpret_cast<const uchar*>(&pixel)[3]) target[column] = pixel;
            }
        }
    });
}

void TextureUtil::AddFrame(Texture& picture, int width, QColor colour) {
    Edit(picture, [&](QImage& image) {
        const int w = image.width(), h = image.height();
        for (int y : {0, h - width}) Fill(image, 0, y, w, width, colour);
        for (int x : {0, w - width}) Fill(image, x, 0, width, h, colour);
    });
}

void TextureUtil::ClearImage(Texture& picture, QColor colour) {
    // A new image with alpha, since the old format may have none and would lose a transparent
    // colour.
    QImage image(picture.Image().size(), QImage::Format_RGBA8888);
    image.fill(colour);
    picture.SetImage(std::move(image));
}

bool TextureUtil::SaveTextureByPixels(const Texture& picture, const QString& path, bool isPng) {
    // The ending is added, not exchanged: "wall.jpg" saved as PNG becomes "wall.jpg.png".
    return !path.isEmpty() &&
           util::FileUtil::SaveTexture(picture, path + (isPng ? QLatin1String(".png") : QLatin1String(".jpg")), isPng);
}

}  // namespace board
