#include "scene/commands/SceneOpenCmd.h"

#include "engine/core/Tween.h"
#include "engine/core/Worker.h"
#include "engine/platform/Memory.h"
#include "engine/scene/CameraView.h"
#include "engine/scene/World.h"
#include "engine/ui/Stage.h"
#include "models/AppSignals.h"
#include "models/Furniture.h"
#include "models/Reports.h"
#include "models/SceneSignals.h"
#include "models/UserModel.h"
#include "scene/camera/Hots.h"
#include "scene/commands/CameraEffects.h"
#include "scene/core/SceneMgr.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AppConst.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using namespace engine;
using util::AppConst, util::FileUtil, util::Util;

namespace scene {

namespace {

std::vector<ReviseMesh*> FindSurfaces(engine::Scene* room, bool customShader) {
    std::vector<ReviseMesh*> surfaces;
    room->Walk([&](Node* node) {  // also finds the borders that do not show yet
        if (node->tag == u"SceneMesh" && node->GetMesh())
            surfaces.push_back(new ReviseMesh(node, ReviseType::Max3dGenMesh, customShader));
    });
    return surfaces;
}

// Closes the open room. Nothing of it stays in memory.
void Close() {
    SceneMgr& manager = SceneMgr::Instance();
    DestroyHots();
    CameraEffects::Instance().Clear();
    manager.Clear();
    manager._loadingAsync.reset();
    if (manager.screen) Destroy(manager.screen);
    if (const BundlePtr bundle = std::exchange(manager.SceneAssetBundle, nullptr)) {
        for (const QString& room : bundle->Scenes()) World::Instance().Unload(room);
        World::Instance().Unmount(bundle);
    }
    // By then the room's nodes and pictures have gone.
    Delay(&manager, 1, &ReturnMemory);
}

}  // namespace

void SceneOpenCmd::Execute() {
    static QPointer<SceneOpenCmd> running;
    const auto scene = Arg<data::TScene>();
    if (scene.id.isEmpty() || running) return Fail();
    running = this;
    Hold(Run(scene));
}

Task SceneOpenCmd::Run(data::TScene scene) {
    Report(models::Deed::Open, scene);
    Close();
    _scenePageModel->houseScene = std::make_shared<data::TScene>(scene);
    QObject* page = ui::ViewManager::Instance().Open(ui::SceneLoadingViewUI());
    connect(page, &QObject::destroyed, this, [this] { Abandon(); });

    const QString name = Util::GetSceneName(scene.id), failed = QStringLiteral("场景打开失败，点击确定退出！");
    const QString package = util::PathIn(Util::ScenePath(), scene.id, name + QStringLiteral(".m"));
    CameraEffects& effects = CameraEffects::Instance();
    const auto reading =
        OnWorker([package] { return Bundle::Parse(FileUtil::Decrypt(FileUtil::ReadByte(package)), package); });
    const auto readingEffect = effects.Read(scene);
    const BundlePtr bundle = co_await reading;
    const BundlePtr effect = co_await readingEffect;
    if (!bundle) co_return GiveUp(failed);

    SceneMgr& manager = SceneMgr::Instance();
    World::Instance().Mount(bundle);
    manager.SceneAssetBundle = bundle;
    manager._loadingAsync = World::Instance().Load(name, LoadMode::Additive, true);
    engine::Scene* room = co_await manager._loadingAsync->done;
    manager._loadingAsync.reset();
    if (!room) co_return GiveUp(failed);
    World::Instance().SetActiveScene(name);
    if (!effects.Begin(effect)) co_return GiveUp(QStringLiteral("场景资源出错，点击确定退出！"));
    manager.Init(scene, FindSurfaces(room, scene.type_id != data::TScene::Model));
    manager.screen = new SceneScreen(Stage::Current()->SceneLayer());
    co_await NextFrame{};  // the room is drawn before its page is made
    // The loading page has been left: Abandon() ends this command.
    if (!ui::ViewManager::Instance().Contains(ui::SceneLoadingViewUI())) co_return;
    disconnect(page, nullptr, this, nullptr);
    const bool isOfZone = models::Furniture::IsOfZone(scene);
    page = ui::ViewManager::Instance().Open(isOfZone ? ui::BaseUI(ui::Scene3dHomeCustonUI()) : ui::Scene3dHomeViewUI());
    // The room is also closed when its page ends in another way, for example because somebody else signs in.
    if (page) connect(page, &QObject::destroyed, room, [] { Close(); });
}

// Called when the loading page is left, for example because the user was signed out.
void SceneOpenCmd::Abandon() {
    Close();
    Fail();
    Destroy(this);  // else Run() would go on as soon as the room is loaded
}

void SceneOpenCmd::GiveUp(const QString& message) {
    Close();
    ui::TipsBox::CreatTipbox(message, QStringLiteral("提示"), [] { Events::Broadcast(models::OpenSceneFail, true); });
    Fail();
}

void SceneQuitCmd::Execute() {
    Close();
    AppConst::ReturnFromScene = true;
    Inject<models::EnterHomePageSignal4Cmd>()->Dispatch(Inject<models::IUserModel>()->CurMenu);
}

}  // namespace scene
