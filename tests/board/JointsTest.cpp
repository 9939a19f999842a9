/*
 * Checks the joints that TextureUtil draws between pieces of a texture, from exact pixels up to
 * whole boards. Cut packs the settings of a joint into a CutInfo, which the shading tests hand to
 * AddGapByInfo and the random test serialises into a board for Compose. Coloured grout lines go
 * through AddGapEffect instead and are compared as letters, one per pixel. The tests share no
 * state, since each makes its own pictures.
 */
#include <random>

#include "Letters.h"
#include "scene/board/TextureUtil.h"
#include "testing/Testing.h"

using namespace board;
using namespace records;

namespace {

// The tens digit of type gives the gap type and the units digit the effect, so 23 means GapType(2)
// with GapEffectType(3).
CutInfo Cut(int width, int height, int gap, int type) {
    CutInfo cut;
    cut.pieceTexWidth = width;
    cut.pieceTexHeight = height;
    cut.gapWidth = gap;
    cut.gapType = GapType(type / 10);
    cut.gapEffectType = GapEffectType(type % 10);
    return cut;
}

}  // namespace

TEST(Joints, ShadeTheStone) {
    // Pieces of 100 x 80 in a grey of 100 with joints of 6; x and y count from the lower left corner.
    struct {
        // Effect 3 staggers the vertical joints by half a piece from row to row: type 13 is dark
        // at x 50 for y 40, but at x 0 for y 120. Near a corner the closer edge decides the shade:
        // with type 22, (4, 2) takes 50 from the bottom and (2, 4) takes 70 from the left.
        int type, x, y, grey;
    } cases[] = {{10, 50, 0, 76},    {10, 50, 3, 76},    {10, 50, 4, 100},   {10, 50, 77, 76},  {11, 3, 40, 76},
                 {11, 96, 40, 100},  {12, 0, 40, 50},    {13, 50, 3, 0},     {13, 50, 40, 0},   {13, 0, 40, 100},
                 {13, 0, 120, 0},    {13, 50, 120, 100}, {20, 50, 2, 120},   {20, 50, 75, 50},  {21, 2, 40, 70},
                 {21, 97, 40, 140},  {22, 50, 2, 50},    {22, 50, 77, 120},  {22, 2, 40, 70},   {22, 97, 40, 140},
                 {22, 4, 2, 50},     {22, 2, 4, 70},     {23, 2, 40, 70},    {23, 2, 120, 100}, {23, 47, 120, 70},
                 {23, 52, 120, 140}, {30, 50, 2, 90},    {30, 50, 3, 50},    {30, 50, 5, 50},   {30, 50, 6, 100},
                 {30, 50, 75, 120},  {30, 50, 77, 120},  {30, 50, 78, 90},   {31, 2, 40, 90},   {31, 4, 40, 70},
                 {31, 96, 40, 140},  {32, 50, 4, 50},    {32, 50, 75, 120},  {32, 50, 78, 90},  {32, 98, 40, 90},
                 {32, 95, 40, 140},  {33, 50, 120, 90},  {33, 45, 120, 140}, {33, 54, 120, 70}, {9, 0, 0, 100},
                 {3, 0, 0, 100},     {33, 5, 120, 100}};
    for (const auto& c : cases) {
        // A fresh picture for each case keeps shades from adding up. Two pieces cover 200 x 160,
        // which leaves strips of 10 that must stay grey.
        const engine::TexturePtr picture = Texture::Make(210, 170, QColor(100, 100, 100, 200));
        TextureUtil::AddGapByInfo(*picture, Cut(100, 80, 6, c.type), 1);
        // Image rows count from the top, so y 0 of the table is row 169.
        const QColor shaded = picture->Image().pixelColor(c.x, 169 - c.y);
        EXPECT_EQ(shaded.red(), c.grey) << c.type << " at " << c.x << ", " << c.y;
        // A grey of 0 stands for an opaque joint; other shades keep the alpha of the stone.
        EXPECT_EQ(shaded.alpha(), c.grey ? 200 : 255);
        EXPECT_EQ(picture->Image().pixelColor(205, 5).red(), 100) << "beyond the last whole piece";
    }
}

TEST(Joints, NoneWithoutSizeOrWidth) {
    const engine::TexturePtr picture = Texture::Make(8, 8, Qt::gray);
    const QImage before = picture->Image();
    // No width, no piece size, a piece wider than the picture, and negative sizes: each must leave
    // the picture as it was, so one picture serves all four.
    for (const CutInfo& cut : {Cut(4, 4, 0, 12), Cut(0, 4, 2, 12), Cut(9, 4, 2, 12), Cut(-4, -4, 2, 12)}) {
        TextureUtil::AddGapByInfo(*picture, cut, 1);
        EXPECT_EQ(picture->Image(), before);
    }
    TextureUtil::AddGapByInfo(*picture, Cut(4, 4, 2, 12), 2);  // half size: pieces of 2 with joints of 1
    EXPECT_NE(picture->Image(), before);
}

TEST(Joints, GroutLines) {
    // The first entry spells out std::pair because the element type cannot be deduced from bare
    // braces.
    for (auto [effect, lines] : {std::pair(GapEffectType::Hor, "aaaaaaaa xxxxxxxx aaaaaaaa xxxxxxxx"),
                                 {GapEffectType::Ver, "xaaaxaaa xaaaxaaa xaaaxaaa xaaaxaaa"},
                                 {GapEffectType::Cross, "xaaaxaaa xxxxxxxx xaaaxaaa xxxxxxxx"},
                                 {GapEffectType::CrissCross, "xaaaxaaa xxxxxxxx aaxaaaxa xxxxxxxx"},
                                 {GapEffectType::None, "aaaaaaaa aaaaaaaa aaaaaaaa aaaaaaaa"}}) {
        const engine::TexturePtr picture = Picture("aaaaaaaa aaaaaaaa aaaaaaaa aaaaaaaa");
        TextureUtil::AddGapEffect(*picture, effect, 4, 2, {'x', 'x', 'x'}, 1);
        EXPECT_EQ(Letters(picture), lines);
    }
}

// Whatever a record of a product holds, there is a picture in the end.
TEST(Joints, AnyBoardHasAPicture) {
    // The fixed seed repeats the same numbers on every run.
    std::mt19937 random(5);
    // Both ends are included, so any(0, 3) picks one of four; the bounds for schemes and types
    // must follow their array sizes.
    const auto any = [&](int from, int to) { return from + int(random() % (to - from + 1)); };
    const SchemeType schemes[] = {SchemeType::Tiling,     SchemeType::Disorder,       SchemeType::FourPiece,
                                  SchemeType::StretchAll, SchemeType::CrissCross,     SchemeType::CrossStitch,
                                  SchemeType::SeamLess,   SchemeType::StretchAll_All, SchemeType(99)};
    const BoardType types[] = {BoardType::DEFAULT, BoardType::Cut, BoardType::Cut_Disorder, BoardType::MOSAIC};
    for (int i = 0; i < 5000; ++i) {
        ApplyBoard board;
        board.id = QString::number(i);
        // About one board in ten gets the largest int, to provoke overflow in size arithmetic.
        board.width = any(0, 9) ? any(-1, 3000) : 2147483647;
        board.height = any(-1, 3000);
        board._boardType = types[any(0, 3)];
        CutInfo cut = Cut(any(-2, 40), any(-2, 40), any(-3, 60), any(0, 39));
        if (!any(0, 9)) cut.gapWidth = cut.pieceTexWidth = 2147483647;
        // A lone brace is broken JSON, so Compose must also cope with settings that cannot be
        // parsed.
        board._info = any(0, 9) ? engine::WriteJson(cut) : "{";
        const engine::TexturePtr picture = Texture::Make(any(1, 40), any(1, 40), Qt::gray);
        const engine::TexturePtr laid = TextureUtil::Compose(board, schemes[any(0, 8)], picture);
        ASSERT_TRUE(laid && !laid->Image().isNull());
    }
}
