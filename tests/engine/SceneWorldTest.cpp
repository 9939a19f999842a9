#include "SceneFiles.h"
#include "engine/core/Object.h"
#include "engine/scene/World.h"
#include "testing/Testing.h"

using namespace engine;
using namespace testing_ui;

namespace {

Scene* Load(const QString& name, LoadMode mode = LoadMode::Additive) {
    const auto load = World::Instance().Load(name, mode);
    EXPECT_TRUE(Until([&] { return load->done.Done(); }));
    return load->done.Value();
}

class SceneWorld : public testing::Test {
    void SetUp() override {
        for (const QString name : {"Main", "DIY"}) {
            World::Instance().AddBuilder(name, [name](Scene* scene) { new Node("In " + name, scene); });
        }
    }
    void TearDown() override {
        for (Scene* scene : World::Instance().Scenes()) World::Instance().Unload(scene->Name());
    }
};

}  // namespace

TEST_F(SceneWorld, AHeldSceneWaitsUnseenUntilItIsReleased) {
    World& world = World::Instance();
    const auto load = world.Load("Main", LoadMode::Single, true);
    EXPECT_TRUE(world.Scenes().empty());
    Pass(0.5);
    EXPECT_FLOAT_EQ(load->progress, 0.9f);
    EXPECT_FALSE(world.Find("In Main"));
    load->held = false;
    Pass(0.1);
    ASSERT_TRUE(load->done.Done());
    EXPECT_EQ(load->progress, 1);
    EXPECT_EQ(load->done.Value(), world.FindScene("Main"));
    EXPECT_TRUE(world.Find("In Main"));
}

TEST_F(SceneWorld, ScenesAddUpReplaceOneAnotherAndLeaveWhatIsKept) {
    World& world = World::Instance();
    Load("Main");
    Load("DIY");
    EXPECT_EQ(world.Scenes().size(), 2u);
    EXPECT_EQ(world.ActiveScene()->Name(), "Main");
    EXPECT_TRUE(world.SetActiveScene("DIY"));
    EXPECT_EQ(world.ActiveScene()->Name(), "DIY");

    QPointer<Node> kept = new Node("Mgr_Root", world.FindScene("DIY")), lost = new Node("lost", world.FindScene("DIY"));
    world.Keep(kept);
    EXPECT_TRUE(world.Unload("DIY"));
    EXPECT_FALSE(world.Unload("DIY"));
    EXPECT_FALSE(world.Find("lost"));
    EXPECT_EQ(world.ActiveScene()->Name(), "Main");

    Load("DIY", LoadMode::Single);
    EXPECT_FALSE(world.FindScene("Main"));
    EXPECT_EQ(world.Find("Mgr_Root"), kept);
    Pass(0.1);
    EXPECT_FALSE(lost);
    Destroy(kept);

    EXPECT_FALSE(Load("Nowhere"));
    EXPECT_EQ(TakeLog(), QStringList("no scene \"Nowhere\""));
}

TEST_F(SceneWorld, SearchGoesInTheOrderOfTheTreeAndPassesOverWhatIsOffOrGone) {
    World& world = World::Instance();
    Scene* scene = Load("Main");
    auto room = new Node("Room", scene), walls = new Node("Walls", room), floors = new Node("Floors", room);
    std::vector<Node*> surfaces;
    for (Node* parent : {walls, walls, floors, walls}) {
        surfaces.push_back(new Node(QStringLiteral("Surface%1").arg(surfaces.size()), parent));
        surfaces.back()->tag = "SceneMesh";
    }
    const auto tagged = [&] { return world.FindAllWithTag("SceneMesh"); };
    EXPECT_EQ(tagged(), (std::vector{surfaces[0], surfaces[1], surfaces[3], surfaces[2]}));
    EXPECT_EQ(surfaces[3]->FullName(), "Room/Walls/Surface3");
    EXPECT_EQ(world.Find("Room/Walls/Surface3"), surfaces[3]);
    EXPECT_EQ(world.Find("Walls/Surface3"), surfaces[3]);
    EXPECT_EQ(world.Find("Surface2"), surfaces[2]);
    EXPECT_FALSE(room->ParentNode());

    surfaces[0]->SetActive(false);
    Destroy(surfaces[1]);
    EXPECT_FALSE(world.Find("Surface0"));
    floors->SetActive(false);
    EXPECT_EQ(tagged(), std::vector{surfaces[3]});
    surfaces[0]->SetActive(true);
    EXPECT_EQ(tagged(), (std::vector{surfaces[0], surfaces[3]}));
}

TEST_F(SceneWorld, ScenesOfABundleAreLoadedByName) {
    const BundlePtr bundle = Bundle::Parse(scene_files::Pack(scene_files::Wall()), "wall");
    ASSERT_TRUE(bundle);
    World::Instance().Mount(bundle);
    Scene* scene = Load("first");
    ASSERT_TRUE(scene);
    EXPECT_EQ(scene->extras["title"], "Wall");
    EXPECT_EQ(scene->Light().scale, 2);
    EXPECT_TRUE(World::Instance().Find("Room/Wall"));
    World::Instance().UnmountAll();
    EXPECT_FALSE(Load("second"));
    EXPECT_TRUE(World::Instance().Find("Room/Wall"));  // what was loaded stays
}
