#include "scene/commands/PictureCmd.h"

#include "engine/core/Tween.h"
#include "engine/core/Worker.h"
#include "engine/platform/Memory.h"
#include "engine/scene/CameraView.h"
#include "engine/scene/World.h"
#include "engine/ui/PictureCache.h"
#include "scene/core/SceneMgr.h"
#include "ui/TipsBox.h"
#include "ui/WaitingMask.h"
#include "util/FileUtil.h"

using engine::Async, engine::Camera, engine::NextFrame, engine::Node, engine::Task;

namespace scene {

namespace {

constexpr QSize kFace(2048, 2048), kPicture(2048, 1536), kThumb(512, 384);

}  // namespace

PictureCmd::PictureCmd() {
    static QPointer<PictureCmd> last;
    _before = std::exchange(last, this);
}

Task PictureCmd::Settle(QObject*) {
    // Small tablets need the memory for the pictures that follow. Those of lists are decoded again when they are shown.
    engine::PictureCache::Instance().Clear();
    engine::ReturnMemory();
    SceneMgr::Select(nullptr);                         // the marks round a selected surface are no part of the room
    for (int i = 0; i < 2; ++i) co_await NextFrame{};  // a slow device shows the mask before it is busy with pictures
    while (!SceneMgr::Instance().IsQuiet()) co_await NextFrame{};
}

Task PictureCmd::Tell(const QString& message, const QString& title) {
    return Tell([=] { return ui::TipsBox::CreatTipbox(message, title); });
}

Task PictureCmd::Tell(std::function<ui::TipsBox*()> open) {
    while (_before) co_await NextFrame{};
    const QPointer<ui::TipsBox> box = open();
    while (engine::InService(box)) co_await NextFrame{};
}

void PictureCmd::Cover(const QString& text) {
    if (engine::InService(_mask)) return void(_mask->setProperty("text", text));
    _mask = ui::Cover(this, text);
    _viewLock.emplace();
}

void PictureCmd::Uncover() {
    _viewLock.reset();
    if (_mask) engine::Destroy(_mask);
    engine::Delay(&SceneMgr::Instance(), 1, &engine::ReturnMemory);  // the pictures have gone by then
}

Task PictureCmd::TakeDesign(QStringList files, bool turns) {
    _hasPictures = false;
    const Camera* main = Camera::Main();
    if (!main) co_return;
    // The node is deleted with the room, should the user leave meanwhile.
    const QPointer<Node> eye = new Node(QStringLiteral("SaveCamera"), engine::World::Instance().ActiveScene());
    eye->SetPosition(main->GetNode()->Position());
    eye->SetRotation(main->GetNode()->Rotation());
    const auto camera = new Camera(eye);
    camera->Set(main->Get());
    camera->Change([](Camera::Settings& settings) { settings.onScreen = settings.pointer = false; });

    const Node* rig = main->GetNode()->ParentNode();
    QQuaternion ahead = rig ? rig->Rotation() : QQuaternion();
    if (rig && turns) ahead *= rig->LocalRotation().inverted();
    const bool isCube = files.size() > 2;
    if (isCube) {
        eye->SetRotation(ahead);
        camera->Change([](Camera::Settings& settings) { settings.fieldOfView = 90; });
    }

    const Async<QImage> picture = engine::Capture(camera, kPicture);
    const QImage taken = co_await picture;
    const Async<bool> saved = Save(taken, files[0], kPicture), small = Save(taken, files[1], kThumb);
    const bool isThere = co_await saved, isSmallThere = co_await small;
    _hasPictures = isThere && isSmallThere;
    if (isCube) co_await TakeFaces(eye, ahead, files.mid(2));
    if (eye) engine::Destroy(eye);
}

Task PictureCmd::TakeFaces(QPointer<Node> eye, QQuaternion ahead, QStringList files) {
    constexpr float kTurns[][2] = {{0, 0}, {0, 180}, {0, 270}, {0, 90}, {-90, 0}, {90, 0}};  // pitch, yaw
    for (int i = 0; i < files.size(); ++i) {
        if (eye) eye->SetRotation(ahead * QQuaternion::fromEulerAngles(kTurns[i][0], kTurns[i][1], 0));
        const Async<QImage> picture = engine::Capture(eye ? engine::GetComponent<Camera>(eye) : nullptr, kFace);
        const QImage taken = co_await picture;
        const Async<bool> saved = Save(taken, files[i], kFace);
        if (!co_await saved) _hasPictures = false;
    }
}

engine::Async<bool> PictureCmd::Save(QImage picture, QString file, QSize size) {
    return engine::OnWorker([picture = std::move(picture), file = std::move(file), size]() mutable {
        if (picture.isNull()) return false;
        if (picture.size() != size) picture = picture.scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
        return util::FileUtil::SaveTexture(engine::Texture(std::move(picture)), file, false);
    });
}

}  // namespace scene
