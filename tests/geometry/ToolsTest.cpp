/*
 * Checks the plain calculations under the geometry: angles and ring indices, vectors in the plane,
 * text to points and back, lines against planes, house plans and the matrix of joined pairs.
 * Inputs are small enough to work out by hand, and many sit on an edge case such as a wrap past a
 * full turn, points in one line or a zero vector. Two tests go through several steps: a strip mesh
 * is written as JSON and read again, and a house plan becomes corners, then angles between walls,
 * then the lines of the wall faces.
 */
#include "geometry/HalfAdjacencyMatrix.h"
#include "geometry/HousePlan.h"
#include "geometry/KTools.h"
#include "geometry/MathTool.h"
#include "geometry/MeshRecord.h"
#include "geometry/Plane.h"
#include "geometry/VectorTool.h"
#include "testing/Testing.h"

using namespace geometry;

namespace {
constexpr double kPi = std::numbers::pi;
const QVector3D kUp(0, 1, 0);
}  // namespace

// The ring starts at (0,-2) and turns towards +x in steps of 30 degrees, so the second point has x
// = 2 * sin 30 = 1 and the fourth x = 2.
TEST(VectorTool, PointsStandInARing) {
    const auto ring = VectorTool::CalulatePointCoordinates(12, 2);
    ASSERT_EQ(ring.size(), 12u);
    EXPECT_NEAR(ring[0].y(), -2, 1e-9);
    EXPECT_NEAR(ring[1].x(), 1, 1e-9);
    EXPECT_NEAR(ring[3].x(), 2, 1e-9);
}

TEST(MathTool, AnglesAndRings) {
    for (auto [angle, round] : {std::pair(-kPi / 2, 3 * kPi / 2), {-5 * kPi, kPi}, {7 * kPi, kPi}, {0.0, 0.0}})
        EXPECT_NEAR(roundAngle(angle), round, 1e-9) << angle;
    // 0.5 - 1 is negative and is lifted by a full turn.
    EXPECT_NEAR(subAngle(0.5, 1), 2 * kPi - 0.5, 1e-9);
    EXPECT_NEAR(reverseAngle(3 * kPi / 2), kPi / 2, 1e-9);
    // The checks allow some slack: 0.1, nearly 6 degrees, still counts as level. Both ways along
    // an axis count, and 1.0 is neither level nor upright.
    for (auto [angle, isLevel, isUpright] :
         {std::tuple(0.1, true, false), {kPi, true, false}, {-kPi / 2, false, true}, {1.0, false, false}}) {
        EXPECT_EQ(almostHorizontal(angle), isLevel) << angle;
        EXPECT_EQ(isAngleVertical(angle), isUpright) << angle;
    }
    // C++ gives -6 % 5 = -1, so a negative index needs lifting to reach 4. Next and previous wrap
    // at the ends of the ring.
    EXPECT_EQ(std::tuple(circleIndex(-6, 5), circleIndex(7, 5), nextIndex(4, 5), preIndex(0, 5)),
              std::tuple(4, 2, 0, 4));
    // The upper bound comes first and is itself left out: from 1 to below 4, without 1 and 3,
    // leaves just 2. That makes a random result testable. With nothing left there is no value.
    EXPECT_EQ(randomInt(4, 1, {1, 3}), 2);
    EXPECT_EQ(randomInt(3, 1, {1, 2}), std::nullopt);
}

TEST(MathTool, PlaneVectors) {
    using V = QVector2D;
    EXPECT_TRUE(equals(rotate(V(2, 1), kPi / 2, V(1, 1)), V(1, 2), 1e-6));
    // The second vector is the line of the mirror, not its normal, and its length has no effect.
    EXPECT_TRUE(equals(reflect(V(1, 1), V(3, 0)), V(1, -1), 1e-6));
    EXPECT_TRUE(equals(polar<QPointF>(2, kPi / 2), QPointF(0, 2), 1e-9));
    // As a double, 0.001f is slightly more than 0.001, so the gap is not within the tolerance.
    EXPECT_FALSE(equals(V(0, 0), V(0.001f, 0), 0.001));
    EXPECT_EQ(sign(V(1, 0), V(0, 5)), 1);
    EXPECT_EQ(sign(V(1, 0), V(0, -5)), -1);
    // This angle has no direction, unlike sign above: a quarter turn to the right also gives a
    // positive result.
    EXPECT_NEAR(angleBetween(V(1, 0), V(0, -5)), kPi / 2, 1e-9);
    // Measured from the first point to the second: the way down is three quarters of a turn, not a
    // negative angle.
    EXPECT_NEAR(angleTo(V(1, 1), V(1, 0)), 3 * kPi / 2, 1e-6);
    EXPECT_EQ(getPosFromSegment(V(0, 0), V(0, 10), 2), V(0, 2));
    // Two equal points have no direction, so the step goes along +x: 1 + 2 = 3.
    EXPECT_EQ(getPosFromSegment(V(1, 0), V(1, 0), 2), V(3, 0));
    // Two points cut the way into three parts, and the ends are not in the list.
    EXPECT_EQ(DevideBetweenPts(QPointF(0, 0), QPointF(6, 3), 2), (std::vector{QPointF(2, 1), QPointF(4, 2)}));
    EXPECT_TRUE(isConvex(V(0, 0), V(1, 0), V(1, 1)));
    EXPECT_FALSE(isConvex(V(0, 0), V(1, 0), V(1, -1)));
    // Parallel takes in opposite directions; opposite asks for a reversed one.
    EXPECT_TRUE(isParallel(V(1, 3), V(-2, -6)) && isOpposite(V(1, 3), V(-2, -6)) && !isOpposite(V(1, 3), V(2, 6)));
    EXPECT_FALSE(isParallel(V(1, 3), V(0, 0)));
}

TEST(Plane, PointsAreWrittenAndRead) {
    // Halves go to the even neighbour: 2.5 to 2, 3.5 to 4, -2.5 to -2.
    EXPECT_EQ(ToStringValue({2.5f, 3.5f, -2.5f}), "2,4,-2");
    EXPECT_EQ(ToVector3("1, 2.5,-3"), QVector3D(1, 2.5f, -3));
    EXPECT_EQ(ToVector2("4,5,6"), QVector2D(4, 5));
    EXPECT_EQ(ToVector3(""), QVector3D());
}

TEST(KTools, CirclesLinesAndCameras) {
    // The circle is found in x and y, here with radius 2 about (1,1), and z is taken from the
    // first point.
    EXPECT_EQ(KTools::GetCircleCenter({3, 1, 7}, {1, 3, 0}, {-1, 1, 0}), QVector3D(1, 1, 7));
    EXPECT_FALSE(KTools::GetCircleCenter({0, 0, 0}, {1, 1, 0}, {2, 2, 0}));
    // Degrees run clockwise from straight up, as on a clock: right is 90, down 180, left 270.
    for (auto [point, angle] :
         {std::pair(QVector3D(2, 1, 0), 90.f), {QVector3D(1, 0, 0), 180.f}, {QVector3D(0, 1, 0), 270.f}})
        EXPECT_FLOAT_EQ(KTools::GetArcPointAngleWithCenter(point, {1, 1, 0}), angle);
    EXPECT_EQ(KTools::GetLinePlaneInter({1, 5, 2}, {0, 1, 0}, {0, 2, 0}, kUp), QVector3D(1, 2, 2));  // behind its point
    EXPECT_FALSE(KTools::GetLinePlaneInter({1, 5, 2}, {1, 0, 0}, {0, 2, 0}, kUp));
    // Points slide along (0,1,1) until they reach y = 0: from a height of 4 that is four steps
    // back, to z = -4.
    EXPECT_EQ(KTools::GetCSVLinePlaneIntro({{0, 4, 0}, {1, 3, 0}}, {0, 1, 1}, {}, kUp),
              (KTools::Points{{0, 0, -4}, {1, 0, -3}}));
    EXPECT_FLOAT_EQ(KTools::GetCameraDistance({{0, 0, 0}, {1, 5, 2}}, 90), 4);
    // Without points the answer is -1, which callers must tell from a distance.
    EXPECT_EQ(KTools::GetCameraDistance({}, 90), -1);
}

TEST(KTools, AStripLiesBetweenItsRailsAndCanBeWrittenDown) {
    engine::Node parent;
    engine::Node* strip = KTools::GenerateMesh({{1, 0, 0}, {1, 1, 0}, {1, 4, 0}}, {{0, 0, 0}, {0, 1, 0}, {0, 4, 0}},
                                               &parent, KTools::WallMaterial(), "line");
    const engine::Mesh& mesh = *strip->GetMesh();
    EXPECT_EQ(mesh.Vertices()[3], QVector3D(1, 1, 0));
    // v counts points and not length: the middle one gets 0.5, although it lies at a quarter of
    // the height.
    EXPECT_EQ(mesh.Uv()[3], QVector2D(1, 0.5f));
    EXPECT_EQ(mesh.Normals(), std::vector(6, QVector3D(0, 0, -1)));
    EXPECT_EQ(strip->Layer(), "bgwline");

    const auto record = engine::ParseJson<SerializableMeshInfo>(engine::WriteJson(SerializableMeshInfo(mesh)));
    // The record is an optional, so a text that could not be read has to stop the test before it
    // is used.
    ASSERT_TRUE(record);
    const engine::MeshPtr again = record->GetMesh();
    EXPECT_TRUE(again->IsValid());
    EXPECT_EQ(std::tuple(again->Vertices(), again->Normals(), again->Uv(), again->Triangles()),
              std::tuple(mesh.Vertices(), mesh.Normals(), mesh.Uv(), mesh.Triangles()));
}

// A room of 4 x 3 with a wall that runs on to the right from its second corner.
TEST(HousePlan, WallsMeetAtTheirMitres) {
    HouseRoom plan;
    // Corners hold their place as text, ten units to one of the world: "40" becomes 4. Walls name
    // two corner ids, so corner 2 joins three walls and corner 5 has one.
    plan.corners = {{1, "0", "0"}, {2, "40", "0"}, {3, "40", "30"}, {4, "0", "30"}, {5, "70", "0"}};
    plan.walls = {{1, 1, 2}, {2, 2, 3}, {3, 3, 4}, {4, 4, 1}, {5, 2, 5}};
    const auto lib = HouseLib::Of(plan);
    ASSERT_TRUE(lib);
    const QVector3D a = lib->corners.at(1), b = lib->corners.at(2), free = lib->corners.at(5);
    // The wall that leads to a is left out, which leaves those to corners 3 and 5.
    EXPECT_EQ(lib->GetCornerLines(b, a).size(), 2u);
    const SideAngles atA = lib->GetCornerSideAngle(a, b), atB = lib->GetCornerSideAngle(b, a),
                     atFree = lib->GetCornerSideAngle(free, b);
    EXPECT_TRUE(atFree.IsFreeEnd());
    EXPECT_FLOAT_EQ(atA.x + atA.y, 360);
    EXPECT_FLOAT_EQ(atB.x + atB.y, 270);  // 180 outside, 90 in the room

    // Half the thickness of 0.2 puts the faces at 0.1 to either side, and 0.02 of skirting puts
    // the inner one at 0.12. At b the outer face ends at 4, because the next wall runs straight on
    // there.
    const auto lines = Liner::RectCenterLineSide(a, b, atA, atB, 0.2f, 0.02f);
    ASSERT_EQ(lines.size(), 4u);
    const auto ends = [](const Line& line) { return std::pair(line.StartPoint, line.EndPoint); };
    const auto near = [&](const Line& line, QVector3D start, QVector3D end) {
        EXPECT_LT((line.StartPoint - start).length() + (line.EndPoint - end).length(), 1e-5)
            << ends(line).first.x() << " " << ends(line).first.z() << " to " << ends(line).second.x();
    };
    near(lines[0], {-0.1f, 0, -0.1f}, {4, 0, -0.1f});      // outside: round the corner, then straight on
    near(lines[1], {0.1f, 0, 0.1f}, {3.9f, 0, 0.1f});      // inside: between the next walls
    near(lines[3], {0.12f, 0, 0.12f}, {3.88f, 0, 0.12f});  // its skirting
    const auto faces = Liner::RectCenterLineSide(b, free, atB, atFree, 0.2f, 0.02f);
    EXPECT_FLOAT_EQ(faces[0].EndPoint.x(), 7);
    EXPECT_FLOAT_EQ(faces[2].EndPoint.x(), 7.01f);
    // With no angle between two walls their faces meet nowhere, so the start stays at the corner.
    EXPECT_FLOAT_EQ(Liner::RectCenterLineSide(a, b, {0, 360}, {}, 0.2f, 0)[0].StartPoint.x(),
                    0);  // on top of each other

    // The first wall repeats an id that is taken, the second leads to a corner that does not
    // exist. Either one makes the whole plan fail.
    for (const RoomWalls& wall : {RoomWalls{1, 1, 3}, RoomWalls{6, 1, 9}}) {
        HouseRoom broken = plan;
        broken.walls.push_back(wall);
        EXPECT_FALSE(HouseLib::Of(broken)) << wall.id;
    }
    plan.corners.push_back({6, "x", "0"});
    EXPECT_FALSE(HouseLib::Of(plan));
}

TEST(HalfAdjacencyMatrix, KnowsWhoIsJoined) {
    HalfAdjacencyMatrix matrix(4), other(4);
    // The same pair twice, in either order, is one edge; with 2 and 3 that makes two.
    matrix.connect(0, 3);
    matrix.connect(3, 0);
    matrix.connect(2, 3);
    other.connect(3, 2);
    EXPECT_EQ(matrix.getNumEdges(), 2);
    // Asking whether a node is joined to itself gives false, whereas joining it to itself throws.
    EXPECT_TRUE(matrix.isConnected(3, 2) && !matrix.isConnected(1, 2) && !matrix.isConnected(2, 2));
    // The result keeps edges found in just one of the two: 0-3 stays, and 2-3 drops out although
    // the other matrix was given it as 3-2.
    EXPECT_TRUE((matrix ^ other).isConnected(0, 3) && !(matrix ^ other).isConnected(2, 3));
    EXPECT_EQ((matrix ^ matrix).getNumEdges(), 0);
    EXPECT_THROW(matrix.connect(2, 2), std::out_of_range);
    EXPECT_THROW(matrix.connect(0, 4), std::out_of_range);
    EXPECT_THROW(HalfAdjacencyMatrix(1).connect(0, 0), std::out_of_range);
}
