#pragma once
#include <QImage>
#include <array>
#include <vector>

namespace board {

// The template picture of a scheme, which says for each pixel to which block it belongs. Blocks count from 0; their
// number stands in the picture's blue, in steps of a tenth. The picture is read once; after that, any block is filled
// fast. Worker threads may use it, too.
class Stencil {
 public:
    explicit Stencil(const QImage& regions);
    QSize Size() const { return _size; }

    // Lays the stone into block `index` of the picture. The stone repeats after `repeat` pixels, counted from the lower
    // left corner. If `picture` is null, it starts with an empty one.
    QImage ComposeTexture(QImage picture, const QImage& stone, int index, QSizeF repeat) const;
    // A small picture that shows where in the pattern the block lies.
    QImage Mark(int index) const;

 private:
    struct Run {
        int x, y, width;  // y down
    };
    QSize _size;
    std::array<std::vector<Run>, 11> _blocks;
};

}  // namespace board
