#include "SceneFiles.h"
#include "engine/scene/CameraView.h"
#include "engine/scene/Line.h"
#include "engine/scene/World.h"
#include "testing/Difference.h"
#include "testing/Memory.h"
#include "testing/Testing.h"

using namespace engine;
using namespace testing_ui;

namespace {

QImage Shoot(Camera* camera, QSize size, const CaptureOptions& options = {}) {
    const auto picture = Capture(camera, size, options);
    EXPECT_TRUE(Until([&] { return picture.Done(); }));
    return picture.Done() ? picture.Value() : QImage();
}

struct SceneView : testing::Test {
    ~SceneView() override {
        for (Scene* scene : World::Instance().Scenes()) World::Instance().Unload(scene->Name());
        World::Instance().UnmountAll();
    }
    Scene* Open(const QByteArray& bytes, const QString& name) {
        TestStage();
        World::Instance().Mount(Bundle::Parse(bytes, name));
        const auto load = World::Instance().Load(name);
        Until([&] { return load->done.Done(); });
        return load->done.Done() ? load->done.Value() : nullptr;
    }
    Scene* OpenWall() {
        Scene* scene = Open(scene_files::Pack(scene_files::Wall()), "first");
        // Shows the colours of the picture as they are: no light, no tone curve.
        scene->Find("Wall")->GetMaterial()->SetShader("Unlit/Texture");
        return scene;
    }
};

}  // namespace

TEST_F(SceneView, RoomsLookAsTheyWereMade) {
    struct Case {
        const char *room, *picture, *eye;
        QVector3D turn;
        float fieldOfView;
    };
    const Case cases[] = {{"living", "pano_front", "POINT", {0, 0, 0}, 90},
                          {"living", "pano_right", "POINT", {0, 90, 0}, 90},
                          {"living", "pano_up", "POINT", {-90, 0, 0}, 90},
                          {"bath", "pano_front", "POINT", {0, 0, 0}, 90},
                          {"tea", "thumb", nullptr, {}, 0}};
    for (const Case& c : cases) {
        Scene* scene = Open(scene_files::Room(c.room), c.room);
        ASSERT_TRUE(scene) << c.room;
        if (Node* screens = scene->Find("Tvs")) screens->SetActive(false);
        Camera* camera = Camera::Main();
        ASSERT_TRUE(camera);
        if (c.eye) {
            camera->GetNode()->SetPosition(scene->Find(c.eye)->Position());
            camera->GetNode()->SetLocalEuler(c.turn);
            camera->Change([&](auto& s) { s.fieldOfView = c.fieldOfView; });
        }
        const QImage made(QStringLiteral("sample/art/rooms/%1_%2.jpg").arg(c.room, c.picture));
        EXPECT_LT(Difference(Shoot(camera, made.size()), made), 2) << c.room << " " << c.picture;
        World::Instance().Unload(c.room);
    }
}

TEST_F(SceneView, APictureStandsUprightAndOnlyOnTheFront) {
    Scene* scene = OpenWall();
    Camera* camera = GetComponent<Camera>(scene->Find("Eye"));
    const CaptureOptions clear{{}, QColor(Qt::transparent)};
    const auto look = [&] { return Shoot(camera, {200, 200}, clear); };
    const auto colour = [](const QImage& image, int x, int y) { return image.pixelColor(x, y); };
    QImage image = look();
    // The wall is 2 wide and high, stands on the height of the eye, and its picture is blue in the upper left corner.
    EXPECT_GT(colour(image, 70, 20).blue(), 150);
    EXPECT_GT(colour(image, 130, 20).red(), 200);
    EXPECT_GT(colour(image, 70, 80).red(), 200);
    EXPECT_EQ(colour(image, 100, 150).alpha(), 0);

    Node* wall = scene->Find("Wall");
    wall->SetLocalScale({-1, 1, 1});  // mirrored, still with its front
    image = look();
    EXPECT_GT(colour(image, 130, 20).blue(), 150);
    EXPECT_GT(colour(image, 70, 20).red(), 200);
    wall->SetLocalScale({1, 1, 1});
    wall->SetLocalEuler({0, 180, 0});
    EXPECT_EQ(colour(look(), 70, 80).alpha(), 0);
    wall->GetMaterial()->SetFloat("_Cull", 0);
    EXPECT_GT(colour(look(), 70, 80).red(), 200);
}

TEST_F(SceneView, NarrowSlatsDoNotSparkle) {
    Scene* scene = OpenWall();
    // A wall of boards a pixel wide, with an edge between them where the light changes within a fifth of a pixel.
    std::vector<QVector3D> places;
    std::vector<QVector4D> light;
    Mesh::Indices triangles;
    const auto add = [&](float left, float right, float dark, float bright) {
        for (const quint32 corner : {0, 1, 2, 2, 1, 3}) triangles.push_back(quint32(places.size()) + corner);
        places.insert(places.end(), {{left, 0, 0}, {left, 2, 0}, {right, 0, 0}, {right, 2, 0}});
        for (const float l : {dark, dark, bright, bright}) light.push_back({l, l, l, 1});
    };
    for (float x = -1; x < 1; x += 0.025f) {
        add(x, x + 0.021f, 2, 2);
        add(x + 0.021f, x + 0.025f, 1.6f, 2.4f);
    }
    Node* wall = scene->Find("Wall");
    auto slats = std::make_shared<Mesh>();
    slats->SetVertices(std::move(places));
    slats->SetColours(std::move(light));
    slats->SetTriangles(std::move(triangles));
    wall->SetMesh(slats);
    wall->GetMaterial()->SetShader("Lit");
    wall->GetMaterial()->SetFloat("_Cull", 0);
    wall->GetMaterial()->SetTexture("_MainTex", Texture::Make(4, 4, QColor(100, 100, 100)));
    const QImage image = Shoot(GetComponent<Camera>(scene->Find("Eye")), {200, 200});
    int darkest = 255, brightest = 0;
    for (int x = 60; x < 140; ++x) {
        const int grey = image.pixelColor(x, 50).red();
        darkest = std::min(darkest, grey), brightest = std::max(brightest, grey);
    }
    EXPECT_LT(brightest - darkest, 20);
}

// The colours of such a house are the light itself, and go up to 3.
TEST_F(SceneView, DrawnHousesAreBrighterWhereTheSunComes) {
    Scene* scene = OpenWall();
    scene->SetLight({});
    Node* wall = scene->Find("Wall");
    wall->GetMaterial()->SetShader("Lit");
    wall->GetMaterial()->SetTexture("_MainTex", Texture::Make(4, 4, QColor(150, 150, 150)));
    int before = 0;
    for (const float light : {0.8f, 1.5f, 3.0f}) {
        wall->GetMesh()->SetColours(std::vector<QVector4D>(4, {light, light, light, 1}));
        const int grey = Shoot(GetComponent<Camera>(scene->Find("Eye")), {200, 200}).pixelColor(120, 60).red();
        EXPECT_GT(grey, before + 20) << light;
        before = grey;
    }
}

TEST_F(SceneView, OnlyWhatChangedIsSentAndIsThereInTheNextFrame) {
    Scene* scene = Open(scene_files::Room("living"), "living");
    SceneScreen screen(TestStage().SceneLayer());
    Pass(0.1);
    const QImage before = TestStage().Capture();
    CameraView::TakeUploads();
    FrameLoop::Instance().Step();
    TestStage().Capture();
    EXPECT_EQ(CameraView::TakeUploads().meshes, 0);

    Node* floor = scene->Find("Room/Floors/Floor");
    std::vector<QVector2D> uv = floor->GetMesh()->Uv();
    for (QVector2D& p : uv) p += QVector2D(0.5f, 0.25f);
    floor->GetMesh()->SetUv(uv);
    const QImage after = TestStage().Capture();
    const auto sent = CameraView::TakeUploads();
    EXPECT_EQ(sent.meshes, 1);
    EXPECT_EQ(sent.pictures, 0);
    EXPECT_GT(Difference(before, after), 0.01);

    scene->Find("CoreHT")->GetMaterial()->SetTexture("_MainTex", Texture::Make(64, 64, Qt::darkGreen));
    TestStage().Capture();
    const auto stone = CameraView::TakeUploads();
    EXPECT_EQ(stone.meshes, 0);
    EXPECT_EQ(stone.pictures, 1);
}

TEST_F(SceneView, PicturesShowTheirOwnLayersAndLeaveTheScreenAlone) {
    Scene* scene = OpenWall();
    SceneScreen screen(TestStage().SceneLayer());
    auto other = scene->Find("Wall")->Clone();
    other->SetLayer("Photo");
    other->GetMaterial()->SetColour("_Color", Qt::black);
    Camera* camera = GetComponent<Camera>(scene->Find("Eye"));
    camera->Change([](auto& s) { s.layers = Layers::AllBut({"Photo"}); });
    Pass(0.05);
    const QImage before = TestStage().Capture();

    // Two captures at once, of other sizes and layers.
    const auto photo = Capture(camera, {300, 100}, {Layers::Only({"Photo"}), QColor(Qt::white)});
    const auto empty = Capture(camera, {64, 64}, {Layers::Only({"Nothing"}), QColor(0, 0, 0, 0)});
    ASSERT_TRUE(Until([&] { return photo.Done() && empty.Done(); }));
    EXPECT_EQ(photo.Value().size(), QSize(300, 100));
    EXPECT_EQ(photo.Value().pixelColor(160, 40), QColor(Qt::black));
    EXPECT_EQ(photo.Value().pixelColor(10, 90), QColor(Qt::white));
    EXPECT_EQ(empty.Value().pixelColor(32, 20).alpha(), 0);
    EXPECT_EQ(TestStage().Capture(), before);
}

// Saving a design asks for its pictures and for one for the album at once.
TEST_F(SceneView, LargePicturesTakeLittleMemory) {
    Camera* camera = GetComponent<Camera>(OpenWall()->Find("Eye"));
    Shoot(camera, {64, 64});
    const int most = MostMemory([&] {
        const Async<QImage> first = Capture(camera, {4096, 4096}), second = Capture(camera, {4096, 4096});
        EXPECT_TRUE(Until([&] { return second.Done(); }));
        EXPECT_EQ(first.Value(), second.Value());
    });
    EXPECT_LT(most, 600);
}

TEST_F(SceneView, APanelShowsAThingOfTheWorldThatTheScreenDoesNot) {
    OpenWall()->Find("Wall")->SetLayer("UI");
    Camera* camera = Camera::Main();
    camera->Change([](auto& s) { s.layers = Layers::AllBut({"UI"}); });
    SceneScreen screen(TestStage().SceneLayer());
    Pass(0.05);
    const QImage before = TestStage().Capture();
    CameraView panel(TestStage().Canvas());
    panel.setSize({400, 400});
    panel.SetCamera(camera, Layers::Only({"UI"}), QColor(Qt::transparent));
    Pass(0.05);
    const QImage after = TestStage().Capture();
    const QRect place = panel.mapRectToScene(panel.boundingRect()).toRect(), rest(place.right() + 1, 0, 1280, 960);
    EXPECT_NE(after.copy(place), before.copy(place));
    EXPECT_EQ(after.copy(rest), before.copy(rest));
}

TEST_F(SceneView, LinesKeepTheirWidthAndOutlinesLieOnTheSurface) {
    Scene* scene = OpenWall();
    Camera* camera = GetComponent<Camera>(scene->Find("Eye"));
    // 16 units of a screen of 2048 are 4 pixels of a picture of 512, near or far.
    for (const float distance : {2.0f, 2.9f}) {
        auto line = new Line("line", scene);
        line->SetPoints({{-5, 0.5f * distance / 2, distance}, {5, 0.5f * distance / 2, distance}});
        line->SetWidth(16);
        line->SetColour(Qt::green);
        const QImage image = Shoot(camera, {512, 512});
        int green = 0;
        for (int y = 0; y < 512; ++y) green += image.pixelColor(300, y) == QColor(Qt::green);
        EXPECT_NEAR(green, 4, 1) << distance;
        delete line;
    }
    OutlineOf(scene->Find("Wall"));
    const QImage image = Shoot(camera, {2048, 2048});
    // From the left edge inwards: teal, white, the wall.
    int x = 0;
    while (x < 2048 && image.pixelColor(x, 700) != QColor(0x00, 0xB4, 0xB4)) ++x;
    EXPECT_EQ(image.pixelColor(x + 4, 700), QColor(0x00, 0xB4, 0xB4));
    EXPECT_EQ(image.pixelColor(x + 6, 700), QColor(Qt::white));
    EXPECT_NE(image.pixelColor(x + 10, 700), QColor(Qt::white));
}

// Like a round table top, whose last corner is the first one except for a rounding error.
TEST_F(SceneView, NoOutlineRunsWhereASurfaceCloses) {
    auto mesh = std::make_shared<Mesh>();
    mesh->SetVertices({{0, 0, 0}, {1, 0, 0}, {0, 0, 1}, {-1, 0, 0}, {0, 0, -1}, {1, 0, -1.7e-7f}});
    mesh->SetTriangles({0, 2, 1, 0, 3, 2, 0, 4, 3, 0, 5, 4});
    Node top("top");
    top.SetMesh(mesh);
    EXPECT_EQ(OutlineOf(&top)->Children().front()->GetMesh()->Vertices().size(), 4 * 4u)
        << "four sides of four corners";
}

TEST_F(SceneView, StoneWithHolesLiesInTheOrderOfItsHeightFromAllSides) {
    Node top("floor");
    World::Instance().Keep(&top);
    TestStage();
    const auto put = [&](const char* shader, QColor colour, QVector3D place) {
        auto mesh = std::make_shared<Mesh>();
        mesh->SetVertices({{1, -1, 0}, {-1, -1, 0}, {1, 1, 0}, {-1, 1, 0}});
        mesh->SetNormals(std::vector<QVector3D>(4, {0, 0, 1}));
        mesh->SetUv({{0, 0}, {1, 0}, {0, 1}, {1, 1}});
        mesh->SetTriangles({0, 2, 1, 1, 2, 3});
        QImage picture(8, 8, QImage::Format_RGBA8888);
        picture.fill(colour);
        auto node = new Node({}, &top);
        node->SetMesh(mesh);
        node->SetMaterial(std::make_shared<Material>(shader));
        node->GetMaterial()->SetTexture("_MainTex", std::make_shared<Texture>(picture));
        node->SetPosition(place);
        return node;
    };
    put("Custom/RotateUVs", Qt::red, {-0.8f, 0, 0.02f});
    put("Custom/RotateUVs", Qt::blue, {0.8f, 0, 0.025f});
    auto camera = new Camera(new Node("eye", &top));
    const auto middle = [&](float side) {
        const QVector3D eye(side, 0, 2);
        camera->GetNode()->SetPosition(eye);
        camera->GetNode()->SetRotation(QQuaternion::fromDirection(-eye, {0, 1, 0}));
        return Shoot(camera, {33, 33}).pixelColor(16, 16);
    };
    for (const float side : {-3.0f, 3.0f}) EXPECT_GT(middle(side).blue(), middle(side).red() + 50) << side;
    // A pane before them whose own middle is farther away.
    Node* pane = put("Unlit/Transparent", QColor(0, 255, 0, 128), {0, 0.9f, 0.3f});
    for (const float side : {-3.0f, 3.0f}) EXPECT_GT(middle(side).green(), 100) << side;
    // The floors of a plan are see-through, too.
    pane->SetPosition({});
    camera->Change([](Camera::Settings& settings) { settings.orthographic = true; });
    EXPECT_LT(middle(0).green(), 50);
}

TEST_F(SceneView, ASkyboxSurroundsTheEye) {
    Node top("sky");
    World::Instance().Keep(&top);
    TestStage();
    auto camera = new Camera(new Node("eye", &top));
    auto sky = std::make_shared<Material>("Skybox");
    const std::pair<const char*, QVector3D> sides[] = {{"_FrontTex", {0, 0, 0}},  {"_LeftTex", {0, 90, 0}},
                                                       {"_BackTex", {0, 180, 0}}, {"_RightTex", {0, -90, 0}},
                                                       {"_UpTex", {-90, 0, 0}},   {"_DownTex", {90, 0, 0}}};
    int grey = 20;
    for (const auto& side : sides) sky->SetTexture(side.first, Texture::Make(8, 8, QColor(grey += 30, 0, 0)));
    camera->Change([&](auto& s) { s.skybox = sky; });
    grey = 20;
    for (const auto& side : sides) {
        camera->GetNode()->SetLocalEuler(side.second);
        EXPECT_EQ(Shoot(camera, {32, 32}).pixelColor(16, 16).red(), grey += 30) << side.first;
    }
}
