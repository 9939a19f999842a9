#include "scene/commands/SceneOpenCmd.h"

#include "engine/core/Events.h"
#include "engine/core/Worker.h"
#include "engine/scene/CameraView.h"
#include "engine/scene/World.h"
#include "engine/ui/Stage.h"
#include "models/Signals.h"
#include "models/UserModel.h"
#include "scene/preview/PanoramaLook.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"
#include "util/AppConst.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using namespace engine;
using records::EScenePage;
using util::AnalyticsMgr, util::AppConst, util::FileUtil, util::Util;

namespace scene {

namespace {

void Track(const data::TScene& scene) {
    static const std::map<EScenePage, std::pair<QString, QString>> reports{
        {EScenePage::All, {QStringLiteral("场景体验"), QStringLiteral("打开场景")}},
        {EScenePage::Recommend, {QStringLiteral("首页"), QStringLiteral("在首页打开精选场景")}},
        {EScenePage::StoneRecommend, {QStringLiteral("全部品种详情页"), QStringLiteral("查看全部品种详情页推荐场景")}},
        {EScenePage::EnterRecommend, {QStringLiteral("企业品种详情页"), QStringLiteral("在企业品种详情页查看推荐场景")}},
    };
    const auto report = reports.find(EScenePage(scene._usePage));
    if (report != reports.end()) AnalyticsMgr::TrackEventWithSceneParas(report->second.first, report->second.second, scene);
}

// One looks around from the middle of the room.
bool IsPanorama(const data::TScene& scene) {
    return scene.type_id == 1 || (scene.type_id == 2 && !scene.rotation.isEmpty());
}

}  // namespace

Task SceneOpenCmd::Run(data::TScene scene) {
    Track(scene);
    _scenePageModel->houseScene = std::make_shared<data::TScene>(scene);
    SceneMgr& manager = SceneMgr::Instance();
    ui::ViewManager::Instance().Open(ui::SceneLoadingViewUI());

    const QString name = Util::GetSceneName(scene.id);
    const QString package = util::PathIn(Util::ScenePath(), scene.id, name + QStringLiteral(".m"));
    const auto reading = OnWorker([package] { return FileUtil::Decrypt(FileUtil::ReadByte(package)); });
    const QByteArray bytes = co_await reading;
    const auto parsing = Bundle::Load(bytes, name);
    const BundlePtr bundle = co_await parsing;
    if (!bundle) co_return GiveUp();

    World::Instance().Mount(bundle);
    manager.SceneAssetBundle = bundle;
    manager._loadingAsync = World::Instance().Load(name, LoadMode::Additive, true);
    engine::Scene* room = co_await manager._loadingAsync->done;
    manager._loadingAsync.reset();
    if (!room) co_return GiveUp();
    World::Instance().SetActiveScene(name);
    if (!manager.screen) manager.screen = new SceneScreen(Stage::Current()->SceneLayer());

    SetUpCamera(scene);
    manager.Init(scene, FindSurfaces(room, scene.type_id != 3));
    AppConst::InScene = true;
    ui::ViewManager::Instance().Open(ui::Scene3dHomeViewUI());
}

void SceneOpenCmd::SetUpCamera(const data::TScene& scene) {
    const Camera* camera = Camera::Main();
    if (!camera || !IsPanorama(scene)) return;
    PanoramaLook* look = PanoramaLook::Make(World::Instance().Find(QStringLiteral("POINT")));
    static_cast<Node*>(look->Carrier())->SetLocalEuler({0, float(scene.rotation_x), 0});
    Node* eye = look->Cam()->GetNode();
    eye->SetLocalEuler({float(scene.rotation_y), 0, 0});
    eye->tag = QStringLiteral("MainCamera");
    if (scene.fov > 0) look->Cam()->Change([&](auto& settings) { settings.fieldOfView = float(scene.fov); });
    if (scene.type_id == 2) look->SetScene(2, scene.rotation);
    Destroy(camera->GetNode());
}

std::vector<ReviseMesh*> SceneOpenCmd::FindSurfaces(engine::Scene* room, bool customShader) {
    std::vector<ReviseMesh*> surfaces;
    room->Walk([&](Node* node) {  // the borders that do not show yet, too
        if (node->tag == u"SceneMesh" && node->GetMesh())
            surfaces.push_back(new ReviseMesh(node, ReviseType::Max3dGenMesh, customShader));
    });
    return surfaces;
}

void SceneOpenCmd::GiveUp() {
    ui::TipsBox::CreatTipbox(QStringLiteral("场景打开失败，点击确定退出！"), QStringLiteral("提示"),
                             [] { Events::Broadcast("Open Scene Fail", true); });
    Fail();
}

void SceneQuitCmd::Execute() {
    SceneMgr& manager = SceneMgr::Instance();
    manager.Clear();
    if (manager.screen) Destroy(manager.screen);
    if (const BundlePtr bundle = std::exchange(manager.SceneAssetBundle, nullptr)) {
        for (const QString& room : bundle->Scenes()) World::Instance().Unload(room);
        World::Instance().Unmount(bundle);
    }
    AppConst::InScene = false;
    AppConst::ReturnFromScene = true;
    Inject<models::EnterHomePageSignal4Cmd>()->Dispatch(Inject<models::IUserModel>()->CurMenu);
}

}  // namespace scene
