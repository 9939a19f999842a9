/*
 * Checks how outlines become triangle meshes and how those meshes get their texture coordinates.
 * Small helpers build known shapes and measure a result's area, so that area, facing and UV can be
 * compared with figures worked out by hand, while one test feeds thousands of random rings. A mesh
 * is tested for null and validity before its triangles are walked, since the area helper indexes
 * vertices without checks. The later tests turn to the node tree, to angles and centres, and to
 * widening an outline in the plane.
 */
#include <random>

#include "geometry/KTools.h"
#include "geometry/Plane.h"
#include "geometry/UVMapper.h"
#include "testing/Testing.h"

using namespace geometry;
using Points = KTools::Points;

namespace {

// Adds half the length of the cross product of two edges per triangle. A length has no sign, so
// overlapping triangles add up instead of cancelling, and a doubled cover shows as too large an
// area. Indices must come in threes and lie within the vertices.
double Area(const engine::Mesh& mesh) {
    double area = 0;
    const auto& v = mesh.Vertices();
    const auto& t = mesh.Triangles();
    for (size_t i = 0; i < t.size(); i += 3)
        area += QVector3D::crossProduct(v[t[i + 1]] - v[t[i]], v[t[i + 2]] - v[t[i]]).length() / 2;
    return area;
}

// The corners run along x first and then along z, so by the right-hand rule the ring faces down:
// (w,0,0) x (w,0,d) = (0,-w*d,0). The expected normals below depend on this order.
Points Rectangle(float x, float z, float width, float depth) {
    return {{x, 0, z}, {x + width, 0, z}, {x + width, 0, z + depth}, {x, 0, z + depth}};
}

// A unit cube whose faces share their eight corners, so an edge has no vertices of its own for
// either side.
engine::MeshPtr Box() {
    auto mesh = std::make_shared<engine::Mesh>();
    std::vector<QVector3D> v;
    // The bits of k are the coordinates: bit 0 is x, bit 1 is y, bit 2 is z. Corner 5 is thus
    // (1,0,1), and the index list below counts on this numbering.
    for (int k = 0; k < 8; ++k) v.push_back({float(k & 1), float(k >> 1 & 1), float(k >> 2)});
    mesh->SetVertices(v);
    mesh->SetTriangles(
        {0, 2, 3, 0, 3, 1, 4, 5, 7, 4, 7, 6, 0, 1, 5, 0, 5, 4, 2, 6, 7, 2, 7, 3, 0, 4, 6, 0, 6, 2, 1, 3, 7, 1, 7, 5});
    mesh->RecalculateNormals();
    return mesh;
}

}  // namespace

TEST(KTools, QuadShowsAllOfThePicture) {
    engine::Node parent;
    engine::Node* quad = KTools::GenerateMeshObj(
        {{-0.5, -0.5, 0}, {0.5, -0.5, 0}, {0.5, 0.5, 0}, {-0.5, 0.5, 0}, {9, 9, 9}}, &parent, {1, 2, 3}, "hpUI");
    const engine::Mesh& mesh = *quad->GetMesh();
    // The corners come out in the order 0, 3, 1, 2, and the fifth point given, (9,9,9), is
    // dropped.
    EXPECT_EQ(mesh.Vertices(), (Points{{-0.5, -0.5, 0}, {-0.5, 0.5, 0}, {0.5, -0.5, 0}, {0.5, 0.5, 0}}));
    // Here u follows y and v follows x: the corner at (-0.5, 0.5) gets (1,0).
    EXPECT_EQ(mesh.Uv(), (std::vector<QVector2D>{{0, 0}, {1, 0}, {0, 1}, {1, 1}}));
    EXPECT_EQ(mesh.Normals(), Points(4, {0, 0, 1}));
    EXPECT_EQ(quad->LocalPosition(), QVector3D(1, 2, 3));
    EXPECT_EQ(quad->Layer(), "hpUI");
    EXPECT_TRUE(quad->hitByRays);
}

TEST(Tessellator, FillsOutlinesMinusTheirHoles) {
    Points floor = Rectangle(0, 0, 4, 3);
    const Points hole = Rectangle(1, 1, 1, 1), outsideHole = Rectangle(9, 9, 1, 1);
    const Points wall{{0, 0, 0}, {3, 0, 4}, {3, 3, 4}, {0, 3, 0}};
    // In x and z the first edge is z = x and the third is z = 1 - x/4, so they cross at 0.8. The
    // lobes measure 4 * 3.2 / 2 = 6.4 and 1 * 0.8 / 2 = 0.4, together 6.8. They wind in opposite
    // ways, yet the mesh must face as the larger one does.
    const Points bow{{0, 0, 0}, {4, 0, 4}, {4, 0, 0}, {0, 0, 1}};
    Points doubled = floor;
    doubled.insert(doubled.begin() + 1, floor[0]);
    // Areas are the outline less its holes: the floor has 4 * 3 = 12, and the triangular hole at
    // its wall takes 0.5. The slanted wall is 5 long, from 3 and 4, and 3 high, which gives 15.
    struct {
        const char* name;
        Tessellator::Polygon polygon;
        double area;
        QVector3D normal;
    } cases[] = {
        {"floor", {floor, {}}, 12, {0, -1, 0}},
        {"floor with a hole", {floor, {hole}}, 11, {0, -1, 0}},
        {"hole that touches the wall", {floor, {{{0, 0, 1}, {1, 0, 2}, {1, 0, 1}}}}, 11.5, {0, -1, 0}},
        {"holes that touch each other", {floor, {hole, Rectangle(2, 2, 1, 1), Rectangle(0, 0, 1, 1)}}, 9, {0, -1, 0}},
        {"hole that lies elsewhere", {floor, {outsideHole}}, 12, {0, -1, 0}},
        {"reversed", {{floor.rbegin(), floor.rend()}, {hole}}, 11, {0, 1, 0}},
        {"slanted wall", {wall, {}}, 15, {-0.8f, 0, 0.6f}},
        {"double point", {doubled, {}}, 12, {0, -1, 0}},
        {"crosses itself", {bow, {}}, 6.8, {0, 1, 0}},
    };
    for (const auto& c : cases) {
        const engine::MeshPtr mesh = Tessellator::CreateMesh(c.polygon);
        ASSERT_TRUE(mesh && mesh->IsValid()) << c.name;
        EXPECT_NEAR(Area(*mesh), c.area, 1e-3) << c.name;
        const auto& v = mesh->Vertices();
        const auto& t = mesh->Triangles();
        for (size_t i = 0; i < t.size(); i += 3) {
            // The normal is taken from the corners of the triangle itself, so one triangle wound
            // the wrong way fails even where the stored normals are right. A dot product of 0.999
            // allows about 2.5 degrees.
            EXPECT_GT(QVector3D::dotProduct(UVMapper::TriangleNormal(v[t[i]], v[t[i + 1]], v[t[i + 2]]), c.normal),
                      0.999f)
                << c.name;
        }
        EXPECT_GT(QVector3D::dotProduct(mesh->Normals()[0], c.normal), 0.999f) << c.name;
        // The tessellator puts down plain x and y as UV, so on a floor v is 0 until another
        // mapping is applied.
        for (size_t i = 0; i < v.size(); ++i) EXPECT_EQ(mesh->Uv()[i], v[i].toVector2D());
    }
    // Outlines without an area, from no points to five equal ones, and one with a coordinate that
    // is not a number: the answer must be null and not an empty mesh.
    for (const Points& none : {Points{}, Points{{1, 1, 1}}, Points{{0, 0, 0}, {1, 0, 0}, {2, 0, 0}},
                               Points{{0, 0, 0}, {1, 0, 1}, {2, 0, 2}, {3, 0, 3}}, Points(5, {2, 2, 2}),
                               Points{{0, 0, 0}, {1, 0, 0}, {1, 0, float(qQNaN())}, {0, 0, 1}}}) {
        EXPECT_FALSE(Tessellator::CreateMesh({none, {}}));
    }
}

// Any outline gives a sound mesh or none, however it crosses itself and its holes.
TEST(Tessellator, BearsAnyOutline) {
    // A fixed seed gives the same rings on each run, so a failing round can be repeated.
    std::mt19937 random(3);
    for (int i = 0; i < 4000; ++i) {
        // A side of 2 to 9 grid points is small on purpose: with 2 there are four places for up to
        // 11 points, so doubled points, straight runs and touching edges are frequent.
        const int grid = 2 + int(random() % 8);
        // Odd rounds stay level, even ones are tilted by 31 degrees, and the turn about y goes
        // through 0, 45, 90 and 135.
        const QQuaternion turn = QQuaternion::fromEulerAngles(i % 2 ? 0 : 31, i % 4 * 45, 0);
        const auto ring = [&] {
            Points points(3 + random() % 9);
            for (QVector3D& p : points) p = turn.rotatedVector({float(random() % grid), 0, float(random() % grid)});
            return points;
        };
        Tessellator::Polygon polygon{ring(), {}};
        for (int hole = random() % 3; hole > 0; --hole) polygon.holes.push_back(ring());
        const engine::MeshPtr mesh = Tessellator::CreateMesh(polygon);
        // No mesh is a fair answer for a ring without area; what does come back has to be sound.
        if (!mesh) continue;
        ASSERT_TRUE(mesh->IsValid() && std::isfinite(Area(*mesh)));
        // BoxUV may add vertices, so it runs first and MapUV must then answer for the enlarged
        // count.
        UVMapper::BoxUV(*mesh, {});
        ASSERT_EQ(UVMapper::MapUV(*mesh, {}, {}, 600, 600).size(), mesh->Vertices().size());
    }
    testing_ui::TakeLog();
}

TEST(KTools, FloorsCarryStoneByTheirPlaceInTheWorld) {
    engine::Node room, floor("floor", &room);
    room.SetLocalPosition({2, 0, 0});
    Points outline = Rectangle(0, 0, 4, 3);
    // Reversed, the ring faces up. For a face that looks down GetBoxUV turns the sign of z, and
    // the UV expected below has z as it is.
    std::reverse(outline.begin(), outline.end());
    KTools::CreateMesh(outline, {}, &floor);
    ASSERT_EQ(floor.GetMesh()->Vertices().size(), 4u);
    for (size_t i = 0; i < 4; ++i) {
        const QVector3D p = floor.GetMesh()->Vertices()[i];
        // The room stands at x = 2, so a corner at x = 0 gets u = 2: the pattern follows the
        // world, not the node.
        EXPECT_EQ(floor.GetMesh()->Uv()[i], QVector2D(p.x() + 2, p.z()));
    }
    // Points in one line leave an empty mesh on the node, so the former floor does not stay
    // behind.
    KTools::CreateMesh({{0, 0, 0}, {1, 0, 0}, {2, 0, 0}, {3, 0, 0}}, {}, &floor);
    EXPECT_TRUE(floor.GetMesh()->Vertices().empty());
}

// Directions are 1, 2 and 3 for x, y and z, with the sign of the component. On a tie the later
// axis wins, so (1,1,0) gives 2, and a zero normal falls to 3.
TEST(UVMapper, NearestAxisWins) {
    for (auto [normal, dir] : {std::pair(QVector3D(1, 1, 0), 2),
                               {QVector3D(0, 1, 1), 3},
                               {QVector3D(1, 1, 1), 3},
                               {QVector3D(-0.8f, 0.6f, 0), -1},
                               {QVector3D(), 3},
                               {QVector3D(0, -1, 0), -2}}) {
        EXPECT_EQ(UVMapper::GetBoxDir(normal), dir);
    }
    // The point (2,3,4) has three different coordinates, so each UV tells which two were taken and
    // which one was negated.
    for (auto [dir, uv] : {std::pair(1, QVector2D(4, 3)),
                           {-1, QVector2D(-4, 3)},
                           {2, QVector2D(2, 4)},
                           {-2, QVector2D(2, -4)},
                           {3, QVector2D(-2, 3)},
                           {-3, QVector2D(2, 3)}}) {
        EXPECT_EQ(UVMapper::GetBoxUV({2, 3, 4}, dir), uv) << dir;
    }
}

TEST(UVMapper, EdgesOfABoxArePartedAndBoardsLieInTrueSize) {
    const engine::MeshPtr box = Box();
    UVMapper::BoxUV(*box, {});
    // Each of the eight corners belongs to three faces with different directions: 8 * 3 = 24.
    EXPECT_EQ(box->Vertices().size(), 24u);
    EXPECT_TRUE(box->IsValid());

    // Two vertices at one place: both get their UV.
    engine::Mesh floor;
    // The sheet is 1.2 by 0.6, and a board of 600 covers 0.6 of it, so u runs to 2 and v to 1.
    floor.SetVertices({{0, 0, 0}, {0, 0, 0.6f}, {1.2f, 0, 0.6f}, {0, 0, 0}, {1.2f, 0, 0.6f}, {1.2f, 0, 0}});
    floor.SetTriangles({0, 1, 2, 3, 4, 5});
    const std::vector<QVector2D> boards{{0, 0}, {0, 1}, {2, 1}, {0, 0}, {2, 1}, {2, 0}};
    // The sizes are compared first because std::equal reads the second list as far as the first
    // one goes.
    const auto close = [](const std::vector<QVector2D>& a, const std::vector<QVector2D>& b, QVector2D shift) {
        return a.size() == b.size() && std::equal(a.begin(), a.end(), b.begin(), [=](QVector2D x, QVector2D y) {
                   return (x - y - shift).length() < 1e-5f;
               });
    };
    EXPECT_TRUE(close(UVMapper::MapUV(floor, {}, {}, 600, 600), boards, {}));
    // An offset of 0.3 is half a board, hence 0.5 in u.
    EXPECT_TRUE(close(UVMapper::MapUV(floor, {}, {0.3f, 0, 0}, 600, 600), boards, {0.5f, 0}));
    // A board without width would mean dividing by zero; the answer is an empty list.
    EXPECT_TRUE(UVMapper::MapUV(floor, {}, {}, 0, 600).empty());
}

TEST(UVMapper, SlantedWallsStayWhole) {
    for (int k = 1; k < 60; ++k) {
        // x and z grow together, so the wall stands at 45 degrees and the x and z parts of its
        // normal tie. Rounding could then send neighbouring triangles to different axes, and BoxUV
        // would part them.
        const auto at = [&](float along, float y) { return QVector3D(0.37f * k + along, y, 1.1f + along); };
        const float l = 0.73f * k;
        const engine::MeshPtr wall = Tessellator::CreateMesh(
            {{at(0, 0), at(l, 0), at(l, 3), at(0, 3)}, {{at(l / 3, 1), at(l / 3, 2), at(l / 2, 2), at(l / 2, 1)}}});
        UVMapper::BoxUV(*wall, {});
        // Four corners of the wall and four of its hole: a larger count means that the wall was
        // split.
        EXPECT_EQ(wall->Vertices().size(), 8u) << l;
    }
}

TEST(KTools, NodesBelow) {
    engine::Node root;
    auto shown = new engine::Node("shown", &root), hidden = new engine::Node("hidden", &root);
    hidden->SetActive(false);
    shown->SetMesh(Box());
    hidden->SetMesh(Box());
    shown->SetLocalPosition({1, 0, 0});
    hidden->SetLocalPosition({9, 0, 0});
    // The hidden box would stretch x to 10; the bounds stop at 2 because inactive nodes are passed
    // over, as they are by SetLayer below.
    const engine::Bounds bounds = KTools::GetBounds(&root);
    EXPECT_EQ(bounds.min, QVector3D(1, 0, 0));
    EXPECT_EQ(bounds.max, QVector3D(2, 1, 1));
    KTools::SetLayer(&root, "Photo");
    EXPECT_EQ(shown->Layer(), "Photo");
    EXPECT_EQ(hidden->Layer(), "Default");
    KTools::DestroyAllChildren(&root);
    EXPECT_TRUE(root.Children().empty());
}

// Angles go from +z towards +x, and height plays no part: (-1,5,0) gives 270. Straight ahead is
// 360 and not 0.
TEST(KTools, AnglesAndCentres) {
    for (auto [v, angle] : {std::pair(QVector3D(0, 0, 1), 360.f),
                            {QVector3D(1, 0, 0), 90.f},
                            {QVector3D(-1, 5, 0), 270.f},
                            {QVector3D(0, 0, -1), 180.f}}) {
        EXPECT_FLOAT_EQ(KTools::AngleBetweenForward2Vector(v), angle);
    }
    EXPECT_FLOAT_EQ(KTools::AngleBetween({-1, -1}), 45);
    EXPECT_FLOAT_EQ(KTools::AngleBetween({}), 0);
    // Without points there is still a usable distance, 10.
    EXPECT_EQ(KTools::GetCenterWithPoints({}).distance, 10);
    const KTools::Centre centre = KTools::GetCenterWithPoints({{0, 0, 0}, {4, 0, 0}});
    EXPECT_EQ(centre.point, QVector3D(2, 0, 0));
    EXPECT_EQ(centre.distance, 4);
}

TEST(Plane, OutlinesGrowAndShrink) {
    const std::vector<QVector2D> room{{0, 0}, {4, 0}, {4, 4}, {0, 4}};
    EXPECT_EQ(Margin(room, 0.5f), (std::vector<QVector2D>{{-0.5, -0.5}, {4.5, -0.5}, {4.5, 4.5}, {-0.5, 4.5}}));
    EXPECT_EQ(Margin(room, -0.5f), (std::vector<QVector2D>{{0.5, 0.5}, {3.5, 0.5}, {3.5, 3.5}, {0.5, 3.5}}));
    // Each end moves 1 to the right of the edge that leaves it: going up that is +x, coming back
    // it is -x.
    EXPECT_EQ(Margin({{0, 0}, {0, 2}}, 1), (std::vector<QVector2D>{{1, 0}, {-1, 2}}));  // a single wall has no mitre
}
