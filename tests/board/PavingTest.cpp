#include "Letters.h"
#include "scene/board/TextureUtil.h"
#include "testing/Testing.h"
#include "util/Util.h"

using namespace board;
using namespace records;

namespace {

ApplyBoard Board(int width, int height, BoardType type = BoardType::DEFAULT, const CutInfo& cut = {}) {
    ApplyBoard board;
    board.id = "7";
    board.width = width;
    board.height = height;
    board._boardType = type;
    if (type != BoardType::DEFAULT) board._info = engine::WriteJson(cut);
    return board;
}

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
    EXPECT_EQ(Letters(TextureUtil::GetFourPieceTexture(slab)), "abba cddc cddc abba");
    EXPECT_EQ(Letters(TextureUtil::GetTwoPieceTexture(slab)), "abba cddc");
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
    const auto column = [&](int x, int y) { return laid.pixelColor((x + 82) % 82, y).red() - 100; };
    for (int x = 8; x < 37; ++x) {
        EXPECT_EQ(column(x, 10), x);
        EXPECT_EQ(column(x + 41, 10), x);
        EXPECT_EQ(column(x + 20, 30), x);
        EXPECT_EQ(column(x + 61, 30), x) << "the slab that lies across the edge";
    }
    for (int x : {-3, 0, 4, 38, 44}) EXPECT_EQ(laid.pixelColor((x + 82) % 82, 10).green(), x == -3 ? 0 : 255) << x;
    for (int y : {17, 24, 41, 34}) EXPECT_EQ(laid.pixelColor(30, y).green(), 255) << y;
}

TEST(Paving, DisorderMovesWholePieces) {
    // Two pieces change places, one stays; what is left of the picture beside whole pieces is cut off.
    EXPECT_EQ(Letters(TextureUtil::LuanXun(Board(1000, 600), Picture("aaaaaaaaab ccccccccce"))), "ccccccccc aaaaaaaaa");
    EXPECT_EQ(Letters(TextureUtil::LuanXun(Board(900, 700), Picture("ab"))), "ab");
    const engine::TexturePtr grid = Picture("abcdefg hijklmn opqrstu");
    const QString first = Letters(TextureUtil::LuanXun(Board(1, 1, BoardType::Cut, Pieces(1, 1)), grid));
    EXPECT_NE(first, Letters(grid));
    EXPECT_EQ(first, Letters(TextureUtil::LuanXun(Board(1, 1, BoardType::Cut, Pieces(1, 1)), grid)))
        << "each time the same";
    QString sorted = first;
    std::sort(sorted.begin(), sorted.end());
    EXPECT_EQ(sorted, "  abcdefghijklmnopqrstu");
    ApplyBoard other = Board(1, 1, BoardType::Cut, Pieces(1, 1));
    other.id = "8";
    EXPECT_NE(first, Letters(TextureUtil::LuanXun(other, grid)));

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
    for (int x : {1, 2, 5, 6}) EXPECT_EQ(rows[0][x], rows[0][x / 4 * 4 + 1]) << laid.toStdString();
    for (int x : {3, 4}) EXPECT_EQ(rows[2][x], rows[2][3]) << laid.toStdString();
    EXPECT_EQ(rows[2][7], rows[2][0]);
    EXPECT_NE(rows[2][0], rows[2][3]);
}

TEST(Paving, OnlyProductsHaveJoints) {
    const engine::TexturePtr slab = Picture("aaaa aaaa");
    ApplyBoard board = Board(9, 9, BoardType::Cut, Pieces(2, 2, 1, GapType::Bevel));
    EXPECT_EQ(TextureUtil::Compose(board, SchemeType::Tiling, slab), slab) << "the scene's own picture";
    board.origin = BoardOrigin::COMMON;
    EXPECT_NE(Letters(TextureUtil::Compose(board, SchemeType::Tiling, slab)), Letters(slab));
}

TEST(Paving, StylesFollowTheOrientation) {
    EXPECT_EQ(TextureUtil::GetPavingStyle("CoreOne"), 1);
    EXPECT_EQ(TextureUtil::GetPavingStyle("CoreHF"), 7);
    EXPECT_EQ(TextureUtil::GetPavingStyle("corevf"), std::nullopt);
    const engine::TexturePtr wide = Picture("aabb aabb");
    struct {
        int style;
        QSize board;
        QSize laid;
    } cases[] = {{1, {10, 20}, {2, 4}}, {1, {20, 10}, {}},     {2, {9, 9}, {2, 2}},   {5, {9, 9}, {2, 2}},
                 {3, {10, 20}, {6, 1}}, {3, {20, 10}, {3, 2}}, {6, {10, 20}, {1, 6}}, {6, {20, 10}, {2, 3}},
                 {0, {9, 9}, {}},       {4, {9, 9}, {}}};
    for (const auto& c : cases) {
        const engine::TexturePtr paved = TextureUtil::Pave(c.style, c.board, {4, 2}, wide);
        EXPECT_EQ(paved ? paved->Image().size() : QSize(), c.laid) << c.style;
    }
}

TEST(Paving, MethodPreparesOrMarksTheBoard) {
    ApplyBoard board = Board(1000, 2000);
    const QString folder = util::Util::ProductPath();
    board.texUrl = folder + "stone.png";
    ASSERT_TRUE(TextureUtil::SaveTextureByPixels(*Picture("aabb aabb"), folder + "stone", true));
    TextureUtil::PavingMethod(board, 4, 2, 1);
    EXPECT_FALSE(board.isRotateImg);
    EXPECT_EQ(QImage(folder + "7.jpg").size(), QSize(2, 4));
    for (auto [style, own, scheme] : {std::tuple(1, true, SchemeType::Disorder),
                                      {0, true, SchemeType::Disorder},
                                      {4, false, SchemeType::FourPiece}}) {
        board = Board(2000, 1000);
        board.texUrl = folder + "stone.png";
        board._schemeType = SchemeType::Disorder;
        TextureUtil::PavingMethod(board, 4, 2, style);
        EXPECT_EQ(board.isRotateImg, own);
        EXPECT_EQ(board._schemeType, scheme);
    }
}
