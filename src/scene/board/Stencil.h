#pragma once
#include <QImage>
#include <array>
#include <vector>

namespace board {

// The template picture of a scheme: which of its pixels belong to which block. Blocks count from 0; their number stands
// in the picture's blue, in steps of a tenth. It is read once and fills any block fast. For worker threads, too.
class Stencil {
 public:
    explicit Stencil(const QImage& regions);
    QSize Size() const { return _size; }

    // Lays the stone into a block of the picture; it repeats every so many pixels, from the lower left corner on.
    // Without a picture it starts from an empty one.
    QImage ComposeTexture(QImage picture, const QImage& stone, int index, QSizeF repeat) const;
    // Small: where in the pattern the block lies.
    QImage Mark(int index) const;

 private:
    struct Run {
        int x, y, width;  // y down
    };
    QSize _size;
    std::array<std::vector<Run>, 11> _blocks;
};

}  // namespace board
