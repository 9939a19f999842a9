#include "scene/board/Stencil.h"

#include <cstring>

#include "scene/board/Pixels.h"

namespace board {

namespace {

constexpr double kStep = 0.1, kTolerance = 0.04;  // of blue, from one block to the next

QImage Plain(QImage image) {
    image.convertTo(image.hasAlphaChannel() ? QImage::Format_RGBA8888 : QImage::Format_RGBX8888);
    return image;
}

// The stone as large as it lies there, and no more of it than the picture shows.
QImage Tile(const QImage& stone, QSizeF repeat, QSize picture) {
    const auto shown = [](int pixels, double length, int room) {
        return std::clamp(int(std::ceil(pixels * std::min(1.0, room / length))), 1, pixels);
    };
    const QSize part(shown(stone.width(), repeat.width(), picture.width()), shown(stone.height(), repeat.height(), picture.height()));
    const QSize size(qRound(repeat.width() * part.width() / stone.width()), qRound(repeat.height() * part.height() / stone.height()));
    const QImage corner = part == stone.size() ? stone : stone.copy(0, stone.height() - part.height(), part.width(), part.height());
    return Plain(corner.scaled(size.expandedTo({1, 1}), Qt::IgnoreAspectRatio, Qt::SmoothTransformation));
}

}  // namespace

Stencil::Stencil(const QImage& regions) : _size(regions.size()) {
    std::array<int, 256> blocks;
    for (int blue = 0; blue < 256; ++blue) {
        const double level = blue / 255.0;
        const int nearest = qRound(level / kStep);
        blocks[blue] = std::abs(level - nearest * kStep) <= kTolerance ? nearest : -1;
    }
    const QImage image = Plain(regions);
    for (int y = 0; y < _size.height(); ++y) {
        const uchar* pixel = image.constScanLine(y);
        int block = -1, start = 0;
        for (int x = 0; x <= _size.width(); ++x, pixel += 4) {
            const int here = x < _size.width() && pixel[3] > 127 ? blocks[pixel[2]] : -1;
            if (here == block) continue;
            if (block >= 0) _blocks[block].push_back({start, y, x - start});
            block = here;
            start = x;
        }
    }
}

QImage Stencil::ComposeTexture(QImage picture, const QImage& stone, int index, QSizeF repeat) const {
    if (index < 0 || index >= int(_blocks.size()) || stone.isNull() || repeat.isEmpty()) return picture;
    if (picture.isNull()) {
        picture = QImage(_size, QImage::Format_RGBA8888);
        picture.fill(Qt::transparent);
    }
    if (picture.size() != _size) picture = picture.scaled(_size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    picture = Plain(std::move(picture));
    const QImage tile = Tile(stone, repeat, _size);
    TakeAlpha(picture, tile);
    for (const Run& run : _blocks[index]) {
        const quint32* source = Row(tile, (_size.height() - 1 - run.y) % tile.height());
        auto target = reinterpret_cast<quint32*>(picture.scanLine(run.y)) + run.x;
        for (int left = run.width, from = run.x % tile.width(); left > 0; from = 0) {
            const int count = std::min(left, tile.width() - from);
            std::memcpy(target, source + from, count * sizeof(quint32));
            target += count;
            left -= count;
        }
    }
    return picture;
}

QImage Stencil::Mark(int index) const {
    constexpr int kSize = 104;
    QImage mark(_size, QImage::Format_RGBA8888);
    mark.fill(Qt::transparent);
    for (int block = 0; block < int(_blocks.size()); ++block) {
        const QColor colour = block == index ? QColor(0x22, 0x20, 0x1E) : QColor(0xDD, 0xD9, 0xD3);
        const quint32 pixel = qToLittleEndian(quint32(colour.red() | colour.green() << 8 | colour.blue() << 16 | 0xFF000000u));
        for (const Run& run : _blocks[block])
            std::fill_n(reinterpret_cast<quint32*>(mark.scanLine(run.y)) + run.x, run.width, pixel);
    }
    return mark.scaled(kSize, kSize, Qt::KeepAspectRatio, Qt::SmoothTransformation);
}

}  // namespace board
