#include "engine/scene/World.h"
#include "testing/Testing.h"

using namespace engine;

namespace {

// Two by two, around the origin, its front towards -z; u and v from 0 to 1.
MeshPtr Quad() {
    auto mesh = std::make_shared<Mesh>();
    mesh->SetVertices({{-1, -1, 0}, {1, -1, 0}, {-1, 1, 0}, {1, 1, 0}});
    mesh->SetUv({{0, 0}, {1, 0}, {0, 1}, {1, 1}});
    mesh->SetTriangles({0, 2, 1, 1, 2, 3});
    mesh->RecalculateNormals();
    return mesh;
}

struct SceneRay : testing::Test {
    SceneRay() { World::Instance().Keep(&top); }
    Node* Add(const QString& name, float z) {
        auto node = new Node(name, &top);
        node->SetMesh(Quad());
        node->SetMaterial(std::make_shared<Material>());
        node->SetLocalPosition({0, 0, z});
        node->hitByRays = true;
        return node;
    }
    static QStringList Names(const std::vector<Hit>& hits) {
        QStringList names;
        for (const Hit& hit : hits) names << hit.node->Name();
        return names;
    }
    Node top{"rays"};
    const Ray ahead{{0.5f, 0, -10}, {0, 0, 1}};
};

}  // namespace

TEST_F(SceneRay, HitsAllFrontsNearestFirst) {
    Node *far = Add("far", 5), *near = Add("near", 1), *turned = Add("turned", 2), *off = Add("off", 3);
    turned->SetLocalEuler({0, 180, 0});
    off->SetActive(false);
    Add("aside", 4)->SetLocalPosition({8, 0, 4});
    near->tag = "SceneMesh";
    far->SetLayer("Piece");
    EXPECT_EQ(Names(RaycastAll(ahead)), QStringList({"near", "far"}));
    EXPECT_EQ(Names(RaycastAll(ahead, {"SceneMesh", {}, {}})), QStringList("near"));
    EXPECT_EQ(Names(RaycastAll(ahead, {{}, {"Piece"}, {}})), QStringList("far"));
    turned->GetMaterial()->SetFloat("_Cull", 0);
    EXPECT_EQ(Names(RaycastAll(ahead)), QStringList({"near", "turned", "far"}));

    const auto hit = Raycast(ahead);
    ASSERT_TRUE(hit);
    EXPECT_FLOAT_EQ(hit->distance, 11);
    EXPECT_EQ(hit->point, QVector3D(0.5f, 0, 1));
    EXPECT_EQ(hit->normal, QVector3D(0, 0, -1));
    EXPECT_TRUE(qFuzzyCompare(hit->uv, QVector2D(0.75f, 0.5f)));
}

TEST_F(SceneRay, FollowsPlaceTurnScaleAndShape) {
    Node* node = Add("wall", 0);
    node->SetLocalScale({4, 1, 1});
    node->SetLocalEuler({0, 90, 0});  // its front now looks along -x
    const Ray along{{-7, 0.5f, 3}, {1, 0, 0}};
    auto hit = Raycast(along);
    ASSERT_TRUE(hit);
    EXPECT_NEAR(hit->distance, 7, 1e-4);
    EXPECT_NEAR(hit->normal.x(), -1, 1e-4);
    // A mirrored node still shows its front.
    node->SetLocalScale({-4, 1, 1});
    EXPECT_TRUE(Raycast(along));
    std::vector<QVector3D> lower = node->GetMesh()->Vertices();
    for (QVector3D& p : lower) p -= QVector3D(0, 2, 0);
    node->GetMesh()->SetVertices(lower);
    EXPECT_FALSE(Raycast(along));
}

TEST_F(SceneRay, APatternTakesTheLightOfItsSurface) {
    Node *wall = Add("wall", 3), *pattern = Add("pattern", 2.99f);
    wall->GetMesh()->SetColours({{0, 0, 0, 1}, {1, 0, 0, 1}, {0, 1, 0, 1}, {1, 1, 0, 1}});
    pattern->SetLocalScale({0.5f, 0.5f, 1});
    TakeLight(pattern, wall);
    const auto& colours = pattern->GetMesh()->Colours();
    ASSERT_EQ(colours.size(), 4u);
    EXPECT_LT((colours[0] - QVector4D(0.25f, 0.25f, 0, 1)).length(), 1e-3);
    EXPECT_LT((colours[3] - QVector4D(0.75f, 0.75f, 0, 1)).length(), 1e-3);
    pattern->SetLocalScale({4, 0.5f, 1});
    wall->GetMesh()->SetColours(std::vector<QVector4D>(4, {1.5f, 1.5f, 1.5f, 1}));
    TakeLight(pattern, wall);
    for (const QVector4D& colour : pattern->GetMesh()->Colours())
        EXPECT_EQ(colour.x(), 1.5f) << "it reaches over the edge";
}

TEST_F(SceneRay, MeetsPlanes) {
    EXPECT_EQ(HitPlane({{0, 2, 0}, {0, -1, 0}}, {5, 0, 5}, {0, 1, 0}), QVector3D(0, 0, 0));
    EXPECT_FALSE(HitPlane({{0, 2, 0}, {0, 1, 0}}, {5, 0, 5}, {0, 1, 0}));
    EXPECT_FALSE(HitPlane({{0, 2, 0}, {1, 0, 0}}, {5, 0, 5}, {0, 1, 0}));
}

TEST_F(SceneRay, CamerasTurnPlacesIntoPointsOfTheScreenAndBack) {
    testing_ui::TestStage();
    auto camera = new Camera(new Node("eye", &top));
    camera->GetNode()->SetLocalPosition({1, 2, 3});
    camera->GetNode()->SetLocalEuler({10, 30, 0});
    const QVector3D ahead = camera->GetNode()->ToWorld({0, 0, 5});
    for (const bool flat : {false, true}) {
        camera->Change([&](auto& s) { s.orthographic = flat; });
        const QVector3D middle = camera->WorldToScreen(ahead);
        EXPECT_NEAR(middle.x(), 1024, 0.01);
        EXPECT_NEAR(middle.y(), 768, 0.01);
        EXPECT_NEAR(middle.z(), 5, 1e-4);
        // Points to the right and above lie to the right and above on the screen, too.
        const QVector3D beside = camera->WorldToScreen(camera->GetNode()->ToWorld({1, 1, 5}));
        EXPECT_GT(beside.x(), 1050);
        EXPECT_GT(beside.y(), 800);
        EXPECT_NEAR(beside.x() - 1024, beside.y() - 768, 0.01);
        const Ray ray = camera->ScreenRay(beside.toVector2D());
        const QVector3D back =
            ray.At(QVector3D::dotProduct(camera->GetNode()->ToWorld({1, 1, 5}) - ray.origin, ray.direction));
        EXPECT_LT((back - camera->GetNode()->ToWorld({1, 1, 5})).length(), 1e-3);
        EXPECT_LT((camera->ScreenToWorld(beside) - back).length(), 1e-3);
    }
    // Half of the screen shows the same in half the width.
    camera->Change([](auto& s) { s.viewport = {0.5, 0, 0.5, 1}; });
    EXPECT_NEAR(camera->WorldToScreen(ahead).x(), 1536, 0.01);
}
