#pragma once
#include "home/Home.h"
#include "models/DeviceModel.h"
#include "models/SceneSignals.h"
#include "scene/Register.h"
#include "scene/core/Products.h"
#include "scene/core/Scene3dModel.h"
#include "scene/core/SceneMgr.h"
#include "scene/core/UndoRedoMgr.h"
#include "util/AppConst.h"
#include "util/FileUtil.h"
#include "util/UserDataModel.h"
#include "util/Util.h"

// A room of the sample world, downloaded and opened.
class RoomTest : public HomeTest {
 protected:
    RoomTest() { scene::BindCommands(context); }
    ~RoomTest() override {
        if (util::AppConst::InScene) Dispatch<models::SceneQuitSignal2Cmd>();
        Pass(0.1);
    }

    // Acts as a user who has been in rooms before: no film and no library open by themselves.
    static void KnowsRooms() {
        util::AppConst::SceneEnterCount = 10;
        util::BeginnerGuide guide = util::UserDataModel::Guide();
        guide.sceneVideo = guide.VrHint = 1;
        util::UserDataModel::Guide = guide;
        engine::Inject<models::IDeviceModel>()->SplitGuide = 1;
    }
    // Unpacks the room's package, like the download.
    static void Install(const QString& sceneId) {
        const QString zip = QStringLiteral(STONE_WORLD "/files/") + Sql().GetHouseSceneById(sceneId)->package_android;
        ASSERT_EQ(util::FileUtil::ExtractZipFile(zip, {}, util::PathIn(util::Util::ScenePath(), sceneId)), "");
        Sql().Execute("update TScene set _is_down = 1 where id = ?", {sceneId});
    }
    // Puts a stone on the device, and returns it.
    static records::SceneProduct Stone(const QString& id) {
        const QString zip = QStringLiteral(STONE_WORLD "/files/") + Sql().Find<data::TProduct>(id)->download_zip;
        EXPECT_EQ(util::FileUtil::ExtractZipFile(zip, {}, util::PathIn(util::Util::ProductPath(), id)), "");
        Sql().Execute("update TProduct set _is_down = 1 where id = ?", {id});
        return scene::IScene3dModel::Pictures("pm.prod_id = ?", {id}, records::BoardOrigin::COMMON).at(0);
    }

    // `from`: the list in which it was tapped.
    void Open(const QString& sceneId, records::EScenePage from = records::EScenePage::None) {
        if (!QFileInfo::exists(util::Util::ScenePath() + sceneId)) Install(sceneId);
        models::ScenePtr scene = Scene(sceneId);
        scene->_usePage = int(from);
        Dispatch<models::SceneOpenSignal2Cmd>(*scene);
        ASSERT_TRUE(Until([] { return util::AppConst::InScene; }));
        Pass(0.1);
    }
    static scene::SceneMgr& Manager() { return scene::SceneMgr::Instance(); }
    // Waits until everything that was laid and placed shows.
    static void Settle(double then = 0.05) {
        Until([] { return Manager().IsQuiet(); });
        Pass(then);
    }
    static scene::ReviseMesh* Surface(const QString& name) {
        for (scene::ReviseMesh* surface : Manager().Surfaces()) {
            if (surface->FullName().endsWith(u'/' + name)) return surface;
        }
        return nullptr;
    }
    // The place on the screen where a finger touches the surface and nothing before it, as near to its middle as
    // possible.
    static QVector2D Place(const scene::ReviseMesh* surface) {
        const engine::Camera* camera = engine::Camera::Main();
        const engine::Node* node = surface->GetNode();
        const QVector2D middle =
            camera->WorldToScreen(node->ToWorld(node->GetMesh()->GetBounds().Centre())).toVector2D();
        QVector2D best(-1, -1);
        for (int x = 8; x < 2048; x += 16) {
            for (int y = 8; y < 1536; y += 16) {
                const QVector2D at(x, y);
                if (best.x() >= 0 && (at - middle).length() >= (best - middle).length()) continue;
                const auto hit = engine::Raycast(camera->ScreenRay(at));
                if (hit && hit->node == node) best = at;
            }
        }
        EXPECT_GE(best.x(), 0) << surface->FullName().toStdString() << " is out of sight";
        return best;
    }
};
