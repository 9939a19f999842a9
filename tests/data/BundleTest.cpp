/*
 * Loads asset bundles through the shared AssetBundleManager by file, by bundle name, by the path
 * of an asset and as a group of scenes. The tests write packed scenes below ExternalPath, tell the
 * manifest which bundle holds which path, and wait for the results that workers read. The manager
 * and the World outlive a test, so the fixture unloads the bundles and both scenes at its end.
 */
#include "../engine/SceneFiles.h"
#include "Data.h"
#include "data/AssetBundleManager.h"
#include "engine/platform/Device.h"
#include "engine/scene/World.h"

using namespace data;
using engine::BundlePtr, testing_ui::TakeLog;

class BundleTest : public DataTest {
 protected:
    ~BundleTest() override {
        manager.UnloadAllAssetBundle();
        for (const char* name : {"first", "second"}) engine::World::Instance().Unload(name);
    }
    static QString Place(const QString& name) { return engine::Device::PersistentPath() + "/ExternalPath/" + name; }
    static BundlePtr Wait(const AssetBundleManager::Loading& loading) { return Get(loading); }
    AssetBundleManager& manager = AssetBundleManager::Instance();
    const QByteArray wall = scene_files::Pack(scene_files::Wall());
};

TEST_F(BundleTest, AFileThatSomebodyHoldsIsReadOnce) {
    const QString file = Place("wall");
    Put(file, wall);
    BundlePtr first;
    {
        const auto one = manager.LoadFile(file), two = manager.LoadFile(file);  // the file is still being read
        first = Wait(one);
        EXPECT_TRUE(first && Wait(two) == first);
    }
    EXPECT_EQ(Wait(manager.LoadFile(file)), first);
    const std::weak_ptr<const engine::Bundle> alive = first;
    // The weak pointer does not count as a holder, so it expires only if the manager keeps no
    // strong pointer either.
    first.reset();
    EXPECT_TRUE(testing_ui::Until([&] { return alive.expired(); })) << "nobody else keeps it";

    first = Wait(manager.LoadFile(file));
    QFile changed(file);
    ASSERT_TRUE(changed.open(QIODevice::ReadWrite));
    // Path and content stay the same and `first` is still held, so the changed time alone must
    // make the manager read the file again.
    ASSERT_TRUE(changed.setFileTime(QDateTime::currentDateTime().addSecs(60), QFileDevice::FileModificationTime));
    changed.close();
    EXPECT_NE(Wait(manager.LoadFile(file)), first);
}

TEST_F(BundleTest, ABundleComesWithWhatItNeeds) {
    Put(Place("stones"), wall);
    Put(Place("room"), wall);
    manager.assetBundleManifest.AddBundleData("room", {"stones"});
    manager.assetBundleManifest.AddBundleAssetPath("Assets/second.unity", "room");
    EXPECT_EQ(manager.GetAssetBundleLoadProgress("room"), 0);
    const BundlePtr stones = Wait(manager.LoadAssetBundleAsync("stones"));
    // Of the two bundles that count for the room, itself and `stones`, one is loaded: 1 / 2 = 0.5.
    EXPECT_EQ(manager.GetAssetBundleLoadProgress("room"), 0.5f);
    BundlePtr room = Wait(manager.LoadBundleOf("Assets/second.unity"));
    ASSERT_TRUE(room);
    EXPECT_EQ(manager.GetAssetBundleLoadProgress("room"), 1);

    TakeLog();
    EXPECT_FALSE(Wait(manager.LoadBundleOf("Assets/unknown")));
    EXPECT_FALSE(Wait(manager.LoadAssetBundleAsync("../wall")));
    const QStringList log = TakeLog();
    EXPECT_FALSE(log.filter("Load asset failed: Assets/unknown").isEmpty());
    EXPECT_FALSE(log.filter("Load asset bundle failed: ../wall").isEmpty());
}

TEST_F(BundleTest, AGroupOfScenesIsLoadedTogether) {
    scene_files::Parts parts = scene_files::Wall();
    QJsonArray scenes = parts.json["scenes"].toArray();
    // `indexActiveScene` counts all listed paths, also the one that no bundle holds: 2 means
    // Assets/second, although only two scenes are loaded.
    scenes.append(
        QJsonObject{{"name", "group"},
                    {"extras", QJsonObject{{"scenePaths", QJsonArray{"Assets/first", "Assets/gone", "Assets/second"}},
                                           {"indexActiveScene", 2}}}});
    parts.json["scenes"] = scenes;
    Put(Place("all"), scene_files::Pack(parts));
    for (const char* path : {"Assets/first", "Assets/second", "Assets/group"})
        manager.assetBundleManifest.AddBundleAssetPath(path, "all");
    const engine::Task loading = manager.LoadMultiScene("Assets/group");
    ASSERT_TRUE(testing_ui::Until([&] { return !loading.Running(); }));
    auto& world = engine::World::Instance();
    EXPECT_TRUE(world.FindScene("first") && world.FindScene("second"));
    ASSERT_TRUE(world.ActiveScene());
    EXPECT_EQ(world.ActiveScene(), world.FindScene("second"));
    TakeLog();
}
