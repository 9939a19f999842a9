/*
 * Checks how a stencil's template decides which pixels of a picture are covered with stone. The
 * template's grey value names a block, and ComposeTexture fills the pixels of the chosen block
 * with the repeated stone and leaves the others as they were.
 */
#include "Letters.h"
#include "scene/board/Stencil.h"
#include "testing/Testing.h"

using board::Stencil;

namespace {

// An empty picture text becomes a null image, for which the result starts out clear in the
// template's size.
QString Laid(const Stencil& stencil, const QString& picture, const QString& stone, int block, QSizeF repeat) {
    const QImage before = picture.isEmpty() ? QImage() : Picture(picture)->Image();
    return Letters(
        std::make_shared<engine::Texture>(stencil.ComposeTexture(before, Picture(stone)->Image(), block, repeat)));
}

}  // namespace

TEST(Stencils, StoneFillsItsBlock) {
    QImage regions(4, 2, QImage::Format_RGBA8888);
    regions.fill(QColor(0, 0, 89));                                         // 0.35: between two blocks
    for (int x : {0, 1, 3}) regions.setPixelColor(x, 1, QColor(0, 0, 84));  // 0.33: block 3
    regions.setPixelColor(3, 0, QColor(0, 0, 76, 127));                     // too clear
    const Stencil stencil(regions);
    // The block has columns 0, 1 and 3 of the lower row. The stone's lower row runs c d c d, so
    // column 3 gets d: the pattern goes on beneath the gap.
    EXPECT_EQ(Laid(stencil, "xxxx xxxx", "ab cd", 3, {2, 2}), "xxxx cdxd");
    EXPECT_EQ(Laid(stencil, {}, "ab cd", 3, {2, 2}), ".... cd.d");
    // A repeat without width has no pattern to lay, and the picture stays as it is.
    EXPECT_EQ(Laid(stencil, "xxxx xxxx", "ab", 3, {0, 2}), "xxxx xxxx");
    EXPECT_EQ(Laid(stencil, "xxxx xxxx", "ab", 11, {2, 2}), "xxxx xxxx") << "no template has so many";
}

TEST(Stencils, StoneRepeatsInTrueSizeFromTheLowerLeftCorner) {
    QImage regions(5, 3, QImage::Format_RGBA8888);
    regions.fill(Qt::black);
    const Stencil stencil(regions);
    // Three rows hold one and a half stones. Counting starts at the bottom, so the half one is at
    // the top and shows its lower row.
    EXPECT_EQ(Laid(stencil, {}, "ab cd", 0, {2, 2}), "cdcdc ababa cdcdc");
    // Four times as large, only its lower left corner shows.
    const QImage large = stencil.ComposeTexture({}, Picture("aabb aabb ccdd ccdd")->Image(), 0, {16, 16});
    EXPECT_EQ(large.size(), QSize(5, 3));
    EXPECT_EQ(large.pixelColor(0, 2).red(), 'c');
    EXPECT_EQ(large.pixelColor(4, 0).red(), 'c');
}
