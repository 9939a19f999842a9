/*
 * Checks how a slab's picture is repeated, mirrored, shuffled and jointed before it covers a
 * surface. Small letter pictures go through TextureUtil and come back as strings, so a wrong turn
 * or shift shows up as a wrong letter. Board and Pieces build the input: a board with a fixed id,
 * and a cut that travels inside it as JSON. The later tests go through Compose, which takes the
 * board, a scheme and the picture; those for main walls run PavingMethod on the board first.
 */
#include "Letters.h"
#include "scene/board/TextureUtil.h"
#include "testing/Testing.h"
#include "util/Util.h"

using namespace board;
using namespace records;

namespace {

// The id matters to the shuffling tests, because the order of the pieces depends on it. A cut
// given together with the DEFAULT type is dropped, as only other types get their _info filled.
ApplyBoard Board(int width, int height, BoardType type = BoardType::DEFAULT, const CutInfo& cut = {}) {
    ApplyBoard board;
    board.id = "7";
    board.width = width;
    board.height = height;
    board._boardType = type;
    if (type != BoardType::DEFAULT) board._info = engine::WriteJson(cut);
    return board;
}

// Sizes are pixels of the picture, not of the board: 4 by 2 divides an 8 by 4 picture into four
// pieces, even on a board of 1 by 1.
CutInfo Pieces(int width, int height, int gap = 0, GapType look = GapType::None,
               GapEffectType effect = GapEffectType::Cross) {
    CutInfo cut;
    cut.pieceTexWidth = width;
    cut.pieceTexHeight = height;
    cut.gapWidth = gap;
    cut.gapType = look;
    cut.gapEffectType = effect;
    return cut;
}

}  // namespace

TEST(Paving, LayoutsTurnThePiecesOver) {
    const engine::TexturePtr slab = Picture("aabb aabb ccdd ccdd");
    // The slab goes in at half its size, as "ab cd". Its mirror image stands to the right, and the
    // lower half repeats the upper one upside down, so that equal edges meet.
    EXPECT_EQ(Letters(TextureUtil::GetFourPieceTexture(slab)), "abba cddc cddc abba");
    // Four halved copies again, but each turned differently: mirrored, turned by 180 degrees,
    // unchanged and upside down.
    EXPECT_EQ(Letters(TextureUtil::GetDisorderTexture(slab)), "badc dcba abcd cdab");
    EXPECT_EQ(Letters(TextureUtil::GetTwoPieceTexture(slab)), "abba cddc");
    // Three copies in a row, the middle one mirrored; the next layout stacks them instead, with
    // the middle one upside down.
    EXPECT_EQ(Letters(TextureUtil::GetThreePieceHorTexture(slab)), "abbaab cddccd");
    EXPECT_EQ(Letters(TextureUtil::GetThreePieceTexture(slab)), "ab cd cd ab ab cd");
    EXPECT_EQ(
        Letters(TextureUtil::CrossStitch(Picture("aaaaaaaaaa aaaaaaaaaa aaaaaaaaaa aaaaaaaaaa aaaaaaaaaa aaaaaaaaaa "
                                                 "aaaaaaaaaa aaaaaaaaaa aaaaaaaaaa aaaaaaaaaa"),
                                         {'x', 'x', 'x'})),
        "xxxxxxxxxx xxxxxxxxxx xxxxxxxxxx xxxxxxxxxx xxxxaaxxxx xxxxaaxxxx xxxxxxxxxx xxxxxxxxxx xxxxxxxxxx "
        "xxxxxxxxxx");
}

TEST(Paving, RunningBondGoesOnBeyondItsEdges) {
    QImage slab(41, 21, QImage::Format_RGBA8888);  // each column with a grey of its own
    for (int x = 0; x < 41; ++x)
        for (int y = 0; y < 21; ++y) slab.setPixelColor(x, y, QColor(100 + x, 0, 0));
    const QImage laid = TextureUtil::CrissCrossTex(std::make_shared<Texture>(slab), Qt::white)->Image();
    ASSERT_EQ(laid.size(), QSize(82, 42));
    // Subtracting 100 gives back the slab's own column. Adding 82 before the remainder wraps
    // positions to the left of the picture, so -3 reads column 79.
    const auto column = [&](int x, int y) { return laid.pixelColor((x + 82) % 82, y).red() - 100; };
    // The range keeps clear of the joints, which are still white at 4 and at 38. The lower course
    // is shifted by 20, half of 41 rounded down; with x = 36, x + 61 is 97 and wraps to column 15.
    for (int x = 8; x < 37; ++x) {
        EXPECT_EQ(column(x, 10), x);
        EXPECT_EQ(column(x + 41, 10), x);
        EXPECT_EQ(column(x + 20, 30), x);
        EXPECT_EQ(column(x + 61, 30), x) << "the slab that lies across the edge";
    }
    // Green tells stone (0) from the white joint (255). The joint in the middle covers both sides
    // of column 41, whereas column 79, just before the right edge, is still stone.
    for (int x : {-3, 0, 4, 38, 44}) EXPECT_EQ(laid.pixelColor((x + 82) % 82, 10).green(), x == -3 ? 0 : 255) << x;
    for (int y : {17, 24, 41, 34}) EXPECT_EQ(laid.pixelColor(30, y).green(), 255) << y;
}

TEST(Paving, DisorderMovesWholePieces) {
    // Two pieces change places, a single one stays. The rest of the picture, which is no whole piece, is cut off.
    EXPECT_EQ(Letters(TextureUtil::LuanXun(Board(1000, 600), Picture("aaaaaaaaab ccccccccce"))), "ccccccccc aaaaaaaaa");
    EXPECT_EQ(Letters(TextureUtil::LuanXun(Board(900, 700), Picture("ab"))), "ab");
    const engine::TexturePtr grid = Picture("abcdefg hijklmn opqrstu");
    // With pieces of one pixel each letter moves by itself, so the result is a plain permutation
    // of the 21 letters.
    const QString first = Letters(TextureUtil::LuanXun(Board(1, 1, BoardType::Cut, Pieces(1, 1)), grid));
    EXPECT_NE(first, Letters(grid));
    EXPECT_EQ(first, Letters(TextureUtil::LuanXun(Board(1, 1, BoardType::Cut, Pieces(1, 1)), grid)))
        << "each time the same";
    QString sorted = first;
    std::sort(sorted.begin(), sorted.end());
    // The two blanks between the rows sort to the front; the rest shows that no piece is lost or
    // laid twice.
    EXPECT_EQ(sorted, "  abcdefghijklmnopqrstu");
    ApplyBoard other = Board(1, 1, BoardType::Cut, Pieces(1, 1));
    // The id alone differs, so the order comes from it: a board looks the same whenever it is
    // drawn, and two boards look different.
    other.id = "8";
    EXPECT_NE(first, Letters(TextureUtil::LuanXun(other, grid)));

    // Where no pieces can be cut, the very same texture comes back, not a copy: a board without a
    // usable size, a mosaic, a piece of no width, or a piece of 9 by 9 in a picture of 7 by 3.
    for (const ApplyBoard& plain :
         {Board(0, 0), Board(1, 900), Board(900, 700, BoardType::MOSAIC), Board(900, 700, BoardType::Cut, Pieces(0, 5)),
          Board(900, 700, BoardType::Cut, Pieces(9, 9))}) {
        EXPECT_EQ(TextureUtil::LuanXun(plain, grid), grid);
    }
}

TEST(Paving, PiecesLieBetweenTheJointsOfRunningBond) {
    const engine::TexturePtr grid = Picture("aaaabbbb aaaabbbb ccccdddd ccccdddd");
    const QString laid = Letters(
        TextureUtil::Compose(Board(1, 1, BoardType::Cut, Pieces(4, 2, 1, GapType::Flat, GapEffectType::CrissCross)),
                             SchemeType::Disorder, grid));
    const QStringList rows = laid.split(u' ');
    // Columns 1 and 2 lie inside the first piece and 5 and 6 inside the second; the pixels at the
    // ends are left out because of the joint. For x = 6, x / 4 * 4 + 1 is 5.
    for (int x : {1, 2, 5, 6}) EXPECT_EQ(rows[0][x], rows[0][x / 4 * 4 + 1]) << laid.toStdString();
    // The second course is shifted by half a piece, two pixels, so 3 and 4 now belong together,
    // and the piece that starts on the right goes on at column 0.
    for (int x : {3, 4}) EXPECT_EQ(rows[2][x], rows[2][3]) << laid.toStdString();
    EXPECT_EQ(rows[2][7], rows[2][0]);
    EXPECT_NE(rows[2][0], rows[2][3]);
}

TEST(Paving, OnlyProductsHaveJoints) {
    const engine::TexturePtr slab = Picture("aaaa aaaa");
    ApplyBoard board = Board(9, 9, BoardType::Cut, Pieces(2, 2, 1, GapType::Bevel));
    EXPECT_EQ(TextureUtil::Compose(board, SchemeType::Tiling, slab), slab) << "the scene's own picture";
    // The origin is the only change, and it decides whether the cut's joints are drawn.
    board.origin = BoardOrigin::COMMON;
    EXPECT_NE(Letters(TextureUtil::Compose(board, SchemeType::Tiling, slab)), Letters(slab));

    // A single product on a main wall has the joints of its cut, too.
    const engine::TexturePtr square = Picture("aaaa aaaa aaaa aaaa");
    board.paving_style = 1;
    board._schemeType = SchemeType::StretchAll_All;
    TextureUtil::PavingMethod(board, {9, 9});
    // After PavingMethod both schemes must give the same joints, although one tiles and the other
    // stretches.
    const QString cut = Letters(TextureUtil::Compose(board, SchemeType::Tiling, square));
    EXPECT_EQ(Letters(TextureUtil::Compose(board, SchemeType::StretchAll_All, square)), cut);
    EXPECT_NE(cut, Letters(square));
}

TEST(Paving, MainWallsAreLaidAsTheirStyleSays) {
    // The style is found in the middle of a path as well as at its end; "corevf" in small letters
    // gives 0.
    EXPECT_EQ(TextureUtil::GetPavingStyle("Room/Walls/CoreOne"), 1);
    EXPECT_EQ(TextureUtil::GetPavingStyle("Room/Walls/CoreHF/Left"), 7);
    EXPECT_EQ(TextureUtil::GetPavingStyle("Room/Walls/corevf"), 0);
    const engine::TexturePtr wide = Picture("aabb aabb");
    // Pieces are laid at half their pixels but at their full millimetres. For style 3 an upright
    // slab of 1000 by 2000 gives three copies of 2 by 1 pixels, so 6 by 1, shown as 3000 by 2000.
    // A lying slab is turned first: 4 by 2 becomes 2 by 4, halved 1 by 2, and three of them make 3
    // by 2.
    struct {
        int style;
        QSize slab, wall;
        QSize picture, shown;  // pixels, millimetres
    } cases[] = {
        {1, {1000, 2000}, {4, 2}, {2, 4}, {2000, 1000}}, {1, {2000, 1000}, {4, 2}, {4, 2}, {2000, 1000}},
        {2, {900, 600}, {4, 2}, {2, 2}, {1200, 900}},    {5, {900, 600}, {4, 2}, {2, 2}, {1200, 900}},
        {3, {1000, 2000}, {4, 2}, {6, 1}, {3000, 2000}}, {3, {2000, 1000}, {4, 2}, {3, 2}, {3000, 2000}},
        {6, {1000, 2000}, {4, 2}, {1, 6}, {2000, 3000}}, {6, {2000, 1000}, {4, 2}, {2, 3}, {2000, 3000}},
        {0, {2000, 1000}, {4, 2}, {4, 2}, {2000, 1000}}, {4, {2000, 1000}, {4, 2}, {4, 2}, {4000, 2000}},
    };
    for (const auto& c : cases) {
        ApplyBoard board = Board(c.slab.width(), c.slab.height());
        board._schemeType = SchemeType::StretchAll_All;
        board.paving_style = c.style;
        TextureUtil::PavingMethod(board, c.wall);
        EXPECT_EQ(TextureUtil::Compose(board, board._schemeType, wide)->Image().size(), c.picture) << c.style;
        EXPECT_EQ(TextureUtil::Shown(board), c.shown) << c.style;
    }
}
