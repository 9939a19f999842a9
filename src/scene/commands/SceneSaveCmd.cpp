#include "scene/commands/SceneSaveCmd.h"

#include "data/SqlMgr.h"
#include "engine/scene/CameraView.h"
#include "engine/scene/World.h"
#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"
#include "scene/core/SceneMgr.h"
#include "util/FileUtil.h"
#include "util/TimeUtil.h"
#include "util/Util.h"

using data::TSceneSavedCase;
using engine::Async, engine::Camera, engine::Node, engine::Task;
using util::FileUtil, util::Util;

namespace scene {

namespace {

// One looks around in these pictures: the sides of a cube about the eye.
constexpr struct {
    QString TSceneSavedCase::*column;
    const char* file;
    float pitch, yaw;
} kFaces[] = {{&TSceneSavedCase::frontImage, "/_f.jpg", 0, 0},  {&TSceneSavedCase::backImage, "/_b.jpg", 0, 180},
              {&TSceneSavedCase::leftImage, "/_l.jpg", 0, 270}, {&TSceneSavedCase::rightImage, "/_r.jpg", 0, 90},
              {&TSceneSavedCase::topImage, "/_u.jpg", -90, 0},  {&TSceneSavedCase::downImage, "/_d.jpg", 90, 0}};

constexpr QSize kFace(2048, 2048), kPicture(2048, 1536), kThumb(512, 384);

}  // namespace

Task SceneSaveCmd::Run(QString name) {
    const SceneMgr& manager = SceneMgr::Instance();
    const data::TScene& scene = manager.Scene();
    if (scene.type_id < 1 || scene.type_id > 3) co_return;
    _design.id = FileUtil::GenerateGuid();
    _design.name = name;
    _design.sceneId = scene.id;
    _design._rotation = scene.rotation;
    _design.type = scene.rotation.isEmpty() ? scene.type_id : 1;
    _design.sceneInfo = manager.GetSceneInfo();
    _design.created_at = int(util::TimeUtil::GetTimeStamp(true));
    _design._owner = _user->LocalUserInfo().Account;
    _design.pic = _design.id + QStringLiteral("/_pic.jpg");
    _design.thumb = _design.id + QStringLiteral("/_thumb.jpg");
    if (_design.type == 1) {
        for (const auto& face : kFaces) _design.*face.column = _design.id + QLatin1String(face.file);
    }
    // The work is safe before its pictures are taken, and nobody changes it meanwhile: they show what was saved.
    if (!SaveRow())
        co_return co_await Tell(QStringLiteral("请检查设备的存储空间后重新保存"), QStringLiteral("方案保存失败"));
    const QPointer<QQuickItem> mask = engine::Templates::Create(QStringLiteral("UI/Scene3D/SceneSavingMask"),
                                                                engine::Stage::Current()->Overlay());
    if (mask) mask->setParent(this);
    co_await Settle();
    co_await TakePictures();
    if (mask) engine::Destroy(mask);

    if (!_hasPictures)
        co_await Tell(QStringLiteral("但效果图未能全部保存。\n继续设计请到“已保存”栏目查看"),
                      QStringLiteral("方案保存成功"));
    else
        co_await Tell(QStringLiteral("继续设计请到“已保存”栏目查看"), QStringLiteral("方案保存成功"));
}

bool SceneSaveCmd::SaveRow() const {
    try {
        data::SqlMgr::Instance().InsertOrReplace(_design);
        return true;
    } catch (const data::SqlError& error) {
        engine::LogError(QStringLiteral("design not saved: %1").arg(QString::fromUtf8(error.what())));
        return false;
    }
}

Task SceneSaveCmd::TakePictures() {
    const Camera* main = Camera::Main();
    if (!main) co_return;
    // It goes with the room, should the user leave meanwhile.
    const QPointer<Node> eye = new Node(QStringLiteral("SaveCamera"), engine::World::Instance().ActiveScene());
    eye->SetPosition(main->GetNode()->Position());
    eye->SetRotation(main->GetNode()->Rotation());
    const auto camera = new Camera(eye);
    camera->Set(main->Get());
    camera->Change([](Camera::Settings& settings) { settings.onScreen = settings.pointer = false; });

    // Ahead is where the user looks; where a view turns between fixed angles, it is the middle of the room's own.
    const Node* rig = main->GetNode()->ParentNode();
    QQuaternion ahead = rig ? rig->Rotation() : QQuaternion();
    if (rig && !_design._rotation.isEmpty()) ahead *= rig->LocalRotation().inverted();
    if (_design.type == 1) {
        eye->SetRotation(ahead);
        camera->Change([](Camera::Settings& settings) { settings.fieldOfView = 90; });
    }

    const Async<QImage> picture = engine::Capture(camera, kPicture);
    const QImage taken = co_await picture;
    const Async<bool> saved = Save(taken, Util::SceneSavedPath() + _design.pic, kPicture),
                      small = Save(taken, Util::SceneSavedPath() + _design.thumb, kThumb);
    const bool isThere = co_await saved, isSmallThere = co_await small;
    _hasPictures = isThere && isSmallThere;
    if (_design.type == 1) co_await TakeFaces(eye, ahead);
    if (eye) engine::Destroy(eye);
}

Task SceneSaveCmd::TakeFaces(QPointer<Node> eye, QQuaternion ahead) {
    for (const auto& face : kFaces) {
        if (eye) eye->SetRotation(ahead * QQuaternion::fromEulerAngles(face.pitch, face.yaw, 0));
        const Async<QImage> picture = engine::Capture(eye ? engine::GetComponent<Camera>(eye) : nullptr, kFace);
        const QImage taken = co_await picture;
        const Async<bool> saved = Save(taken, Util::SceneSavedPath() + _design.*face.column, kFace);
        if (!co_await saved) _hasPictures = false;
    }
}

}  // namespace scene
