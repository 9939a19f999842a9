#include "scene/commands/ShareSceneCmd.h"

#include "data/SqlMgr.h"
#include "engine/core/Worker.h"
#include "engine/scene/CameraView.h"
#include "engine/scene/World.h"
#include "geometry/VectorTool.h"
#include "models/Moments.h"
#include "models/PageState.h"
#include "models/Reports.h"
#include "models/ShareSignals.h"
#include "scene/commands/DesignRow.h"
#include "scene/core/SceneMgr.h"
#include "ui/PictureDownloads.h"
#include "ui/TipsBox.h"
#include "util/AnalyticsMgr.h"
#include "util/AppConst.h"
#include "util/Util.h"

using data::SqlMgr, data::TScene, data::TSceneShareCase;
using engine::Async, engine::Camera, engine::Node, engine::Task;
using models::PageState;
using records::EShareOrgin;
using util::FileUtil, util::PathIn, util::Util;

namespace scene {

namespace {

constexpr int kDesign = 1, kCatalogue = 2;  // TSceneShareCase::template_origin

void TellNotKept() {
    ui::TipsBox::CreatTipbox(QStringLiteral("请检查设备的存储空间后重新分享"), QStringLiteral("场景分享"));
}

void DeleteFiles(const TSceneShareCase& shared) {
    FileUtil::DeleteDirectoryAndFiles(PathIn(Util::SceneSharePath(), shared.id));
}

// Stores the shared case if all its files were written; else deletes these and tells the user.
bool Keep(const TSceneShareCase& shared, bool hasFiles) {
    if (hasFiles &&
        engine::Guard(&SqlMgr::Instance(), "share case", [&] { SqlMgr::Instance().InsertOrReplace(shared); }))
        return true;
    DeleteFiles(shared);
    TellNotKept();
    return false;
}

// Copies all files that exist: some designs were saved without all their pictures. Missing pictures are taken later,
// all at once, so that the sides of the cube fit each other. So if one copy is missing, all are made again.
bool CopyAll(const QStringList& from, const QStringList& to) {
    if (AreThere(to)) return true;
    for (int i = 0; i < from.size(); ++i) {
        const QByteArray bytes = FileUtil::ReadByte(from[i]);
        if (!bytes.isEmpty() && !FileUtil::SaveFile(to[i], bytes)) return false;
    }
    return true;
}

// Shows the dialog for sharing, unless the user's session has ended: then somebody else may be here. The user finds the
// case among the shared ones.
void ShowDialog(const TSceneShareCase& shared, const util::Session& session) {
    if (!session.IsOver()) engine::Inject<models::ShowShareSceneSignal2Cmd>()->Dispatch({shared});
}

}  // namespace

bool IsSurround(const TScene& scene) {
    return util::AppConst::InScene && scene.type_id == TScene::Model && (scene.IsFurniture() || scene.HasFunction(7));
}

Task ShareSceneCmd::Run() {
    const SceneMgr& manager = SceneMgr::Instance();
    const TScene& scene = manager.Scene();
    if (scene.type_id < TScene::Panorama || scene.type_id > TScene::Model) co_return;
    models::CountTap("分享场景按钮", "shareScene_Bt", scene.id);
    sceneCase = DesignOf<TSceneShareCase>(scene, scene.name);
    sceneCase.sceneInfo = manager.GetSceneInfo();
    sceneCase.template_origin = kDesign;
    sceneCase._scene = std::make_shared<TScene>(scene);
    NamePictures(sceneCase);
    if (sceneCase.type != 1) sceneCase.pic = sceneCase.id + QStringLiteral("/_Pic.jpg");
    const bool isSurround = IsSurround(scene);
    if (isSurround) sceneCase.thumb.clear();

    Cover(QStringLiteral("正在准备分享…"));
    co_await Settle(this);
    if (isSurround)
        co_await TakeSurround();
    else
        co_await TakeDesign(FilesOf(sceneCase, Util::SceneSharePath()), !sceneCase._rotation.isEmpty());
    Uncover();
    Finish();
}

// Takes pictures of the furniture from all sides. They lie in a folder of their own, numbered from 1, beside a small
// one.
Task ShareSceneCmd::TakeSurround() {
    constexpr QSize kFrame(4096, 4096);
    const QString folder = Util::SceneSharePath() + sceneCase.id + QStringLiteral("/1/");
    const QStringList files{Util::SceneSharePath() + sceneCase.pic, folder + QStringLiteral("thumb.jpg")};
    co_await TakeDesign(files, false);
    PageState::sceneShareArray = {QStringLiteral("thumb.jpg")};
    engine::Scene* room = engine::World::Instance().ActiveScene();
    const Node* target = room ? room->Find(QStringLiteral("target")) : nullptr;
    const Node* around = room ? room->Find(QStringLiteral("FurnitureCameraCapture")) : nullptr;
    if (!target || !around || !Camera::Main()) {
        engine::LogError(QStringLiteral("nothing to turn in the room %1").arg(sceneCase.sceneId));
        _hasPictures = false;
        co_return;
    }
    const QVector3D middle = target->Position();
    const float height = around->Position().y();
    const QPointer<Node> eye = new Node(QStringLiteral("SaveCamera"), room);
    const auto camera = new Camera(eye);
    camera->Set(Camera::Main()->Get());
    camera->Change([](Camera::Settings& settings) {
        settings.onScreen = settings.pointer = false;
        settings.fieldOfView = 90;
    });
    const auto places = geometry::VectorTool::CalulatePointCoordinates(PageState::SurroundSceneShareFrames(), 2);
    for (const QPointF& at : places) {
        Cover(QStringLiteral("正在准备分享… %1/%2").arg(PageState::sceneShareArray.size()).arg(places.size()));
        if (eye) {
            eye->SetPosition({float(at.x()), height, float(at.y())});
            engine::GetComponent<Camera>(eye)->LookAt(middle);
        }
        const QString name = QStringLiteral("%1.jpg").arg(PageState::sceneShareArray.size());
        const Async<QImage> picture = engine::Capture(eye ? engine::GetComponent<Camera>(eye) : nullptr, kFrame);
        const QImage taken = co_await picture;
        const Async<bool> saved = Save(taken, folder + name, kFrame);
        if (!co_await saved) _hasPictures = false;
        PageState::sceneShareArray << name;
    }
    if (eye) engine::Destroy(eye);
}

void ShareSceneCmd::Finish() {
    if (!Keep(sceneCase, _hasPictures) || _session.IsOver()) return;
    // During the tutorial, the user is not asked for the details that sharing needs.
    if (!models::IsLed() && !_userModel->CheckShareInfo(EShareOrgin::SceneCase, std::vector{sceneCase})) return;
    ShowDialog(sceneCase, _session);
}

Task SceneShareOriginalCmd::Run() {
    const util::Session session;
    const auto scene = Arg<TScene>();
    qInfo() << "分享时场景的类型：" << scene.type_id;
    auto shared = _userModel->GetOriginalShareCase(scene.id);
    const bool isNew = !shared;
    if (isNew) {
        shared = DesignOf<TSceneShareCase>(scene, scene.name);
        shared->template_origin = kCatalogue;
        shared->thumb = shared->id + u'/' + Util::GetFileNamePrefix(scene.thumb);
    }
    bool hasRoom = true;
    const QString file = PathIn(Util::SceneSharePath(), shared->id, Util::GetFileNamePrefix(shared->thumb));
    if (!QFile::exists(file)) {  // its download may have failed when the room was shared before
        const QByteArray picture =
            FileUtil::ReadByte(PathIn(Util::ScenePath(), scene.id, Util::GetFileNamePrefix(scene.thumb)));
        if (picture.isEmpty()) {
            const auto download = ui::PictureDownloads::Instance().Fetch(scene.thumb, file);
            co_await *download;
        } else {
            hasRoom = FileUtil::SaveFile(file, picture);
        }
    }
    if (isNew) {
        if (_userModel->GetOriginalShareCase(scene.id)) co_return DeleteFiles(*shared);  // shared by a second tap
        if (!Keep(*shared, hasRoom)) co_return;
    }
    shared->_scene = std::make_shared<TScene>(scene);
    // Only a picture is shared: furniture of the catalogue cannot be turned there.
    if (scene.IsFurniture()) shared->type = 2;
    ShowDialog(*shared, session);
    Report(models::Deed::Share, scene);
}

Task SceneShareSavedCmd::Run() {
    const util::Session session;
    const auto item = Arg<data::SceneSaved>();
    const auto saved = SqlMgr::Instance().GetSavedCaseById(item.id);
    auto shared = _userModel->GetSavedShareCase(item.id);
    const bool isNew = !shared;
    if (isNew) {
        if (!saved) co_return;
        TScene scene = item;
        scene.id = saved->sceneId;
        scene.rotation = saved->_rotation;
        shared = DesignOf<TSceneShareCase>(scene, saved->name);
        shared->type = saved->type;
        shared->sceneInfo = saved->sceneInfo;
        shared->_saved_id = saved->id;
        shared->template_origin = kDesign;
        NamePictures(*shared);
    }
    // Copies the pictures even if the design was shared before: they may have been taken only after that.
    const auto copying =
        engine::OnWorker([from = saved ? FilesOf(*saved, Util::SceneSavedPath()) : QStringList(),
                          to = FilesOf(*shared, Util::SceneSharePath())] { return CopyAll(from, to); });
    const bool isCopied = co_await copying;
    if (isNew) {
        if (_userModel->GetSavedShareCase(item.id)) co_return DeleteFiles(*shared);  // shared by a second tap
        if (!Keep(*shared, isCopied)) co_return;
    } else if (shared->name != item.name) {  // renamed since
        shared->name = item.name;
        SqlMgr::Instance().Execute(QStringLiteral("update TSceneShareCase set name = ? where id = ?"),
                                   {shared->name, shared->id});
    }
    shared->_scene = std::make_shared<TScene>(item);
    ShowDialog(*shared, session);
    util::AnalyticsMgr::TrackEventWithSceneParas("场景体验", "尝试分享保存场景", item);
}

}  // namespace scene
