/*
 * Fills blocks with a colour, copies pictures into larger ones and builds grids from a mirrored
 * cell. Pixels are overwritten, not blended.
 */
#include "scene/board/Pixels.h"

#include <algorithm>
#include <cstring>

namespace board {

void Fill(QImage& to, int x, int y, int width, int height, QColor colour) {
    const QRect area = QRect(x, y, width, height) & to.rect();
    const uchar bytes[] = {uchar(colour.red()), uchar(colour.green()), uchar(colour.blue()),
                           uchar(to.hasAlphaChannel() ? colour.alpha() : 255)};
    quint32 value;
    // Copying the bytes keeps red first in memory, whatever the byte order of the machine.
    std::memcpy(&value, bytes, 4);
    for (int row = area.top(); row <= area.bottom(); ++row)
        std::fill_n(Row(to, row) + area.left(), area.width(), value);
}

void Draw(QImage& to, int x, int y, const QImage& from, Flip flip) {
    const QRect area = from.rect().translated(x, y) & to.rect();
    for (int row = area.top(); row <= area.bottom(); ++row) {
        const quint32* source = Row(from, flip.upDown ? from.height() - 1 - (row - y) : row - y);
        quint32* target = Row(to, row) + area.left();
        const int skipped = area.left() - x;
        if (flip.leftRight) {
            // A cell 10 wide at x = -3 has 3 columns skipped and 7 visible, so columns 6 down to 0
            // are copied.
            std::reverse_copy(source + from.width() - skipped - area.width(), source + from.width() - skipped, target);
        } else {
            std::copy_n(source + skipped, area.width(), target);
        }
    }
}

QImage Grid(const QImage& cell, int columns, std::initializer_list<Flip> cells) {
    // The number of cells must be a multiple of `columns`; QImage does not clear its memory, and
    // the cells have to cover it all.
    QImage image(cell.width() * columns, cell.height() * int(cells.size()) / columns, cell.format());
    int i = 0;
    for (Flip flip : cells) {
        Draw(image, i % columns * cell.width(), i / columns * cell.height(), cell, flip);
        ++i;
    }
    return image;
}

}  // namespace board
