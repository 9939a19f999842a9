/*
 * Breaks a template picture into horizontal runs of pixels for each block, and paints these runs
 * later. The constructor alone reads the template's colours; ComposeTexture fills one block's runs
 * with repeating stone through Tile, and Mark paints all runs in two shades. Both only read the
 * runs. Runs count y from the top, whereas Tile counts it from the bottom.
 */
#include "scene/board/Stencil.h"

#include <cmath>

#include "scene/board/Pixels.h"

namespace board {

namespace {

// The difference in blue between two blocks, and how far a pixel may be off.
constexpr double kStep = 0.1, kTolerance = 0.04;

QImage Plain(QImage image) {
    // Rows are read as quint32 and bytes by their offset, so each image must first have this
    // layout.
    image.convertTo(image.hasAlphaChannel() ? QImage::Format_RGBA8888 : QImage::Format_RGBX8888);
    return image;
}

// Mixes two colours; `t` is the share of b, in 256ths.
quint32 Mix(quint32 a, quint32 b, quint32 t) {
    constexpr quint32 kOdd = 0xFF00FF;
    // Two channels are mixed in one multiplication. Each has 16 bits of room, and 255 * 256 just
    // fits. Mixing 100 and 200 with t = 64 gives 125.
    const quint32 odd = (a & kOdd) * (256 - t) + (b & kOdd) * t,
                  even = (a >> 8 & kOdd) * (256 - t) + (b >> 8 & kOdd) * t;
    return (odd >> 8 & kOdd) | (even & ~kOdd);
}

// Stone that repeats over the whole picture. Lay() draws `count` pixels of it, beginning at (x, y), and steps through
// the stone in 65,536ths of a pixel.
class Tile {
 public:
    Tile(const QImage& stone, QSizeF repeat) {
        const QSize least = repeat.toSize().expandedTo({1, 1});
        // Lay() mixes neighbouring pixels, which only looks right when they are about as large as those of the picture.
        const bool isFine = stone.width() > kFine * repeat.width() || stone.height() > kFine * repeat.height();
        // A stone 1000 wide that repeats after 400 pixels exceeds 600 and is scaled to 400; one
        // 500 wide stays, and is read in steps of 1.25.
        _stone = Plain(isFine ? stone.scaled(least, Qt::IgnoreAspectRatio, Qt::SmoothTransformation) : stone);
        // Divides by the unrounded repeat, so that rounding the stone's size does not make the
        // pattern drift.
        _across = _stone.width() / std::max(1.0, repeat.width());
        _up = _stone.height() / std::max(1.0, repeat.height());
    }
    const QImage& Stone() const { return _stone; }
    void Lay(quint32* target, int x, int y, int count) const {
        const int rows = _stone.height();
        const double row = std::fmod(y * _up, rows);
        // The row above the last one is the first, so the seam between two repeats is mixed like
        // any other place.
        const quint32 *low = Row(_stone, int(row)), *high = Row(_stone, (int(row) + 1) % rows);
        const auto v = quint32((row - int(row)) * 256);
        const quint32 columns = quint32(_stone.width()), end = columns << 16, step = quint32(_across * 65536);
        // Starts from the column in the picture, not in the run, so that separate runs of a block
        // show one continuous pattern.
        auto u = quint32(std::fmod(x * _across, columns) * 65536);
        for (const quint32* stop = target + count; target < stop; ++target) {
            const quint32 left = u >> 16, right = left + 1 < columns ? left + 1 : 0, t = u >> 8 & 255;
            *target = Mix(Mix(low[left], low[right], t), Mix(high[left], high[right], t), v);
            u += step;
            // One subtraction is enough: the repeat counts as at least one pixel, so a step is
            // never longer than the stone.
            if (u >= end) u -= end;
        }
    }

 private:
    static constexpr double kFine = 1.5;
    QImage _stone;
    double _across, _up;  // pixels of the stone for each pixel of the picture
};

}  // namespace

Stencil::Stencil(const QImage& regions) : _size(regions.size()) {
    std::array<int, 256> blocks;
    for (int blue = 0; blue < 256; ++blue) {
        const double level = blue / 255.0;
        const int nearest = qRound(level / kStep);
        // Blue 128 is 0.502 and gives block 5. Blue 115 is 0.451, too far from 0.5, and belongs to
        // no block.
        blocks[blue] = std::abs(level - nearest * kStep) <= kTolerance ? nearest : -1;
    }
    const QImage image = Plain(regions);
    for (int y = 0; y < _size.height(); ++y) {
        const uchar* pixel = image.constScanLine(y);
        int block = -1, start = 0;
        // Goes one step past the right edge, where `here` is -1 without reading a pixel; this
        // closes a run that touches the edge.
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
    // Runs hold positions in the template, so the picture must have its size. Plain comes
    // afterwards because scaling may change the format.
    if (picture.size() != _size) picture = picture.scaled(_size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    picture = Plain(std::move(picture));
    const Tile tile(stone, repeat);
    TakeAlpha(picture, tile.Stone());
    for (const Run& run : _blocks[index])
        tile.Lay(reinterpret_cast<quint32*>(picture.scanLine(run.y)) + run.x, run.x, _size.height() - 1 - run.y,
                 run.width);
    return picture;
}

QImage Stencil::Mark(int index) const {
    constexpr int kSize = 104;
    QImage mark(_size, QImage::Format_RGBA8888);
    mark.fill(Qt::transparent);
    // An index that matches no block leaves all of them light.
    for (int block = 0; block < int(_blocks.size()); ++block) {
        const QColor colour = block == index ? QColor(0x22, 0x20, 0x1E) : QColor(0xDD, 0xD9, 0xD3);
        const quint32 pixel =
            qToLittleEndian(quint32(colour.red() | colour.green() << 8 | colour.blue() << 16 | 0xFF000000u));
        for (const Run& run : _blocks[block])
            std::fill_n(reinterpret_cast<quint32*>(mark.scanLine(run.y)) + run.x, run.width, pixel);
    }
    return mark.scaled(kSize, kSize, Qt::KeepAspectRatio, Qt::SmoothTransformation);
}

}  // namespace board
