#include "geometry/HalfAdjacencyMatrix.h"
#include "geometry/HouseLib.h"
#include "geometry/MathTool.h"
#include "geometry/VectorTool.h"
#include "testing/Testing.h"

using namespace geometry;

TEST(MathTool, AnglesRingsAndDraws) {
    const double pi = std::numbers::pi;
    EXPECT_NEAR(MathTool::roundAngle(-pi / 2), 1.5 * pi, 1e-12);
    EXPECT_NEAR(MathTool::roundAngle(-5 * pi), -pi, 1e-12);
    EXPECT_FALSE(MathTool::numberEquals(0, 0.001, 0.001));
    EXPECT_TRUE(MathTool::numberBetween(1, 2, 0, 0.1));
    for (auto [i, place] : {std::pair(-1, 4), {7, 2}, {-6, -1}}) EXPECT_EQ(MathTool::circleIndex(i, 5), place);
    for (auto [n, power] : {std::pair(1, 1), {2, 4}, {3, 4}, {5, 8}, {8, 16}, {0, 0}})
        EXPECT_EQ(MathTool::calculateCeilingPow2(n), power);
    EXPECT_EQ(MathTool::randomInt(4, 0, {0, 1, 3}), 2);
    EXPECT_EQ(MathTool::randomInt(3, 1, {1, 2}), MathTool::randomInt(3, 1));
    const double first = MathTool::randomFloat(2, 1);
    EXPECT_TRUE(first >= 1 && first < 2 && MathTool::randomFloat(2, 1, {first}) != first);
    EXPECT_TRUE(std::isnan(MathTool::randomFloat(1, 1, {1})));
}

TEST(VectorTool, TurnsAndMirrors) {
    EXPECT_EQ(VectorTool::reflect({1, 1}, {1, 0}), QPointF(1, -1));
    EXPECT_EQ(VectorTool::rotate({2, 1}, std::numbers::pi / 2, {1, 1}), QPointF(1, 2));
    EXPECT_NEAR(VectorTool::angle({0, -1}), 1.5 * std::numbers::pi, 1e-12);
    EXPECT_NEAR(VectorTool::angleBetween({2, 0}, {-1, -1}), 0.75 * std::numbers::pi, 1e-12);
    EXPECT_EQ(VectorTool::sign({1, 0}, {0, -5}), -1);
    EXPECT_EQ(VectorTool::getPosFromSegment({0, 0}, {0, 10}, 2).x(), 0);
    EXPECT_EQ(VectorTool::getPosFromSegment({3, 3}, {3, 3}, 2), QPointF(5, 3));
    EXPECT_EQ(VectorTool::DevideBetweenPts({0, 0}, {4, 8}, 1), std::vector<QPointF>{QPointF(2, 4)});
    const auto ring = VectorTool::CalulatePointCoordinates(12, 2);
    ASSERT_EQ(ring.size(), 12u);
    EXPECT_NEAR(ring[0].y(), -2, 1e-9);
    EXPECT_NEAR(ring[1].x(), 1, 1e-9);
    EXPECT_NEAR(ring[3].x(), 2, 1e-9);
}

TEST(HouseLib, FacesMeetInMitres) {
    HouseLib house;
    ASSERT_TRUE(house.SetHouseRoom(
        {{{1, "0", "0"}, {2, "40", "0"}, {3, "40", "30"}}, {{1, 1, 2, "", "", false}, {2, 3, 2, "", "", false}}}));
    const HouseLib::SideAngle start = house.GetCornerSideAngle({0, 0}, {4, 0}),
                              end = house.GetCornerSideAngle({4, 0}, {0, 0});
    EXPECT_EQ(start.x, 180);
    EXPECT_NEAR(end.x, 90, 1e-3);
    EXPECT_NEAR(end.y, 270, 1e-3);
    const auto faces = Liner::RectCenterLineSide(house.wallLines[1], start, end, 0.2f, 0.02f);
    const QVector2D ends[] = {{4.1f, -0.1f}, {3.9f, 0.1f}, {4.12f, -0.12f}, {3.88f, 0.12f}};
    for (int k = 0; k < 4; ++k) {
        EXPECT_LT((faces[k].P1 - ends[k]).length(), 1e-4f) << k;
        EXPECT_NEAR(faces[k].P0.x(), k < 2 ? 0 : -0.01f, 1e-5f) << k;
    }
    EXPECT_FALSE(house.SetHouseRoom({{{1, "0", "x"}}, {}}));
    EXPECT_FALSE(house.SetHouseRoom({{{1, "0", "0"}}, {{1, 1, 2, "", "", false}}}));
}

TEST(HalfAdjacencyMatrix, CountsPairsOnce) {
    HalfAdjacencyMatrix a(4), b(4);
    for (int k = 0; k < 2; ++k) a.connect(3, 1);
    a.connect(0, 2);
    b.connect(1, 3);
    b.disconnect(0, 1);
    EXPECT_EQ(a.getNumEdges(), 2);
    EXPECT_TRUE(a.isConnected(1, 3) && !a.isConnected(2, 2));
    EXPECT_EQ((a ^ b).getNumEdges(), 1);
    EXPECT_TRUE((a ^ b).isConnected(2, 0));
    EXPECT_THROW(a.connect(2, 2), std::out_of_range);
    EXPECT_THROW(a.connect(-1, 2), std::out_of_range);
    EXPECT_THROW(HalfAdjacencyMatrix(1).connect(0, 1), std::out_of_range);
}
