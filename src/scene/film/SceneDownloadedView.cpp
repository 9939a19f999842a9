/*
 * Films the open room, or a still of it, and saves the film to the album. OpenCameraRecodCmd takes
 * the still if the view cannot be turned, then opens the page, where ShowRoom shows either the
 * live camera or that still. Record moves the room on by a fixed time for each picture, grabs the
 * Film item and lets a worker write the picture. The destructor gives back what the page has
 * changed: viewpoint, field of view, the visible room and the temporary still.
 */
#include "scene/film/SceneDownloadedView.h"

#include <QDateTime>
#include <QDir>

#include "engine/core/Worker.h"
#include "engine/platform/Album.h"
#include "engine/platform/FilmWriter.h"
#include "engine/platform/Video.h"
#include "engine/scene/CameraView.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Slider.h"
#include "models/PageState.h"
#include "scene/core/SceneMgr.h"
#include "ui/Failure.h"
#include "ui/TipsBox.h"
#include "ui/UIRawImage.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/FileUtil.h"
#include "util/TimeUtil.h"
#include "util/Util.h"

using namespace engine;
using models::PageState;
using util::Util;

namespace scene {

namespace {

constexpr int kRate = 30;         // pictures a second
constexpr float kAutoSpeed = 20;  // degrees a second, for the room's page

// Set while the program starts, so films of this run are younger and DeleteLeftFilms spares them.
const QDateTime kStart = QDateTime::currentDateTimeUtc();

// Deletes films that an earlier run of the application left unfinished; newer ones may still be on their way to the
// album.
void DeleteLeftFilms(const QDir& folder) {
    for (const QFileInfo& film : folder.entryInfoList({QStringLiteral("CaptureScreen_*")}, QDir::Files))
        if (film.lastModified() < kStart) util::FileUtil::DeleteFile(film.filePath());
}

// The command and ShowRoom must both decide by this test: the still that ShowRoom loads is only
// written when the result is false.
bool CanLookRound() {
    return MouseScrollWheel::Instance() || World::Instance().FindComponent<PanoramaLook>();
}

}  // namespace

QString SceneMusic(int piece) {
    return QStringLiteral(":/SceneMusic/Music%1.m4a").arg(piece);
}

Task OpenCameraRecodCmd::Run() {
    Cover(QStringLiteral("正在准备录像…"));
    co_await Settle(this);
    bool isReady = true;
    // Such a room is filmed from a still, which has to be on disk before the page opens, as the
    // page loads it from planScenePath.
    if (!CanLookRound()) {
        const QImage taken = co_await Capture(Camera::Main(), {2048, 1536});
        const QString file = Util::PicturesPath() + util::FileUtil::GenerateGuid() + QStringLiteral(".jpg");
        isReady = co_await Save(taken, file, {2048, 1536});
        PageState::planScenePath = file;
    }
    Uncover();
    if (!isReady) co_return co_await Tell(&ui::Failure::Album);
    // Asked only now, because the session may have ended during the waits above.
    if (!_session.IsOver()) ui::ViewManager::Instance().OpenHideLast(ui::SceneDownloadedUI());
}

void SceneDownloadedView::OnCreate() {
    PageState::OpenRecod = true;
    Child<UIButton>(this, u"TopMenu/Rect/ReturnBtn")->SetOnClick([this] { CloseRecdo(); });
    Child<UIButton>(this, u"TopMenu/Rect/ExportBtn")->SetOnClick([this] { Start(); });
    Child<UIButton>(this, u"TopMenu/ExportProgress/StopBtn")->SetOnClick([this] { Stop(); });
    const auto tell = [this](QStringView path, const engine::Event<float>& event) {
        auto slider = Child<UISlider>(this, path);
        const auto send = [event](double value) { Events::Broadcast(event, float(value)); };
        slider->SetOnValueChanged(send);
        send(slider->Value());  // the room still has the value of the last film
    };
    tell(u"TopMenu/Rect/Settings/Viewport/Content/AutoSpeed/Slider", VideoAutoSpeed);
    tell(u"TopMenu/Rect/Settings/Viewport/Content/AutoCamerFov/Slider", VideoAutoCameraFov);
    ShowRoom();
}

// Notes the field of view and the viewpoint before it changes anything, as the destructor needs
// them to restore the room.
void SceneDownloadedView::ShowRoom() {
    Camera* eye = Camera::Main();
    if (eye) _fieldOfView = eye->Get().fieldOfView;
    _turns = SceneMgr::Instance().Scene().type_id == data::TScene::Panorama;
    _look = World::Instance().FindComponent<PanoramaLook>();
    if (_look) _direction = _look->Direction();
    if (CanLookRound()) {
        Child<CameraView>(this, u"Film/CameraImgRender")->SetCamera(eye);
        if (auto look = MouseScrollWheel::Instance()) {
            // Read before the automatic camera is switched on, so that it is the viewpoint the
            // user had chosen.
            _outside = look->From();
            look->SetAutoCamer(true);
        }
    } else {
        _film = FilmWriter::Even(QSizeF(768, Util::PlanCalculateScale()).toSize());
        Child(this, u"Film/PlanBg")->setVisible(true);
        Child<ui::UIRawImage>(this, u"Film/PlanBg/RawImage")->Load(PageState::planScenePath);
    }
    if (SceneMgr::Instance().screen) SceneMgr::Instance().screen->setVisible(false);  // this page draws the room itself
    Q_EMIT changed();
}

// Also runs when the page closes in the middle of a film, hence the reset of filmStep. Camera and
// look are looked up again and tested, since the room may have gone before the page.
SceneDownloadedView::~SceneDownloadedView() {
    PageState::OpenRecod = false;
    RoomLook::filmStep.reset();
    LookBack();
    if (SceneMgr::Instance().screen) SceneMgr::Instance().screen->setVisible(true);
    if (auto look = MouseScrollWheel::Instance(); look && _outside) {
        // The automatic camera is switched off first, so that it does not move the restored
        // viewpoint.
        look->SetAutoCamer(false);
        look->LookFrom(*_outside);
    }
    if (Camera* eye = Camera::Main(); eye && _fieldOfView > 0)
        eye->Change([this](Camera::Settings& settings) { settings.fieldOfView = _fieldOfView; });
    if (!PageState::planScenePath.isEmpty())
        util::FileUtil::DeleteFile(std::exchange(PageState::planScenePath, QString()));
}

// Choosing the same piece again changes nothing, so it plays on. With 0 the old piece stops and no
// new one is opened.
void SceneDownloadedView::SetMusic(int music) {
    if (std::exchange(_music, music) == music) return;
    auto player = Child<Video>(this, u"Music");
    player->Stop();
    if (music > 0) player->Open(SceneMusic(music));
    Q_EMIT changed();
}

void SceneDownloadedView::Start() {
    if (_isStartCapture) return;  // the button is still sliding out
    Child<Video>(this, u"Music")->Stop();
    const auto length = Child<UISlider>(this, u"TopMenu/Rect/Settings/Viewport/Content/VideoDuration/Slider");
    // Fractions of a second are cut off: 15.8 on the slider gives a film of 15 seconds.
    _recording = Record(int(length->Value()));
}

// Tidies up itself, because the stopped Record does not get as far as its own EndRecording.
void SceneDownloadedView::Stop() {
    _recording.Stop();
    EndRecording();
}

void SceneDownloadedView::EndRecording() {
    RoomLook::filmStep.reset();
    _isStartCapture = false;
    Q_EMIT changed();
}

void SceneDownloadedView::SetProgress(double progress) {
    _progress = progress;
    Q_EMIT changed();
}

// The length of the film depends on the number of pictures, not on how long they take to make: 10
// seconds are 300 pictures, each 1/30 s after the one before. One picture can be grabbed while the
// last is being written, but two are never written at once.
Task SceneDownloadedView::Record(int seconds) {
    _isStartCapture = true;
    SetProgress(0);
    LookBack();
    const QString name = Util::GetAlbumPath() + QStringLiteral("CaptureScreen_");
    DeleteLeftFilms(QFileInfo(name).dir());
    const QString file = name + QString::number(qint64(util::TimeUtil::GetTimeStamp(true))) + QStringLiteral(".mp4");
    // Shared with the jobs on the worker, so the writer lives until the last of them is done, even
    // if this coroutine ends earlier.
    const auto film = std::make_shared<FilmWriter>(file, _film, kRate);
    Async<bool> writing;
    if (_music > 0)
        writing = OnWorker([film, seconds, music = SceneMusic(_music)] { return film->AddMusic(music, seconds); });
    else
        writing.Finish(true);
    // The first picture waits for the music, since `writing` still stands for that job; without
    // music it is finished already and the first wait ends at once.
    const int pictures = seconds * kRate;
    for (int i = 0; i < pictures; ++i) {
        RoomLook::filmStep = 1.0f / kRate;
        co_await NextFrame{};
        co_await EndOfFrame{};
        // The room moves on for one frame only and then stands still, so slow grabbing or writing
        // causes no jumps in the film.
        RoomLook::filmStep = 0.0f;
        SetProgress(double(i + 1) / pictures);
        const QImage picture = co_await Grab(Child(this, u"Film"), _film);
        // Waits for the picture before this one; if that could not be written, the rest is not
        // filmed.
        if (!co_await writing) break;
        writing = OnWorker([film, picture] { return film->Add(picture); });
    }
    // The last picture may still be on its way, and Finish must not run beside Add. After a break
    // this wait is over at once.
    co_await writing;
    const bool isThere = co_await OnWorker([film, file] {
        // If Finish fails, nothing is given to the album. The working file is deleted either way.
        const bool isThere = film->Finish() && Album::Save(file);
        util::FileUtil::DeleteFile(file);
        return isThere;
    });
    EndRecording();
    if (!isThere) {
        ui::Failure::Album();
        co_return;
    }
    // The page may be gone by the time the box is answered, so it is held weakly.
    const auto close = [view = QPointer(this)] {
        // Stays open while the user is asked to sign in again over it.
        if (view && ui::ViewManager::Instance().GetLastView() == view->UI()->ViewType) view->CloseRecdo();
    };
    ui::TipsBox::CreatTipbox(
        QStringLiteral("视频已保存到相册"), QStringLiteral("保存成功"), close, [] {}, close);
}

void SceneDownloadedView::CloseRecdo() {
    // The slider's speed was meant for the film; the room's page gets its own 20 degrees a second
    // back.
    Events::Broadcast(VideoAutoSpeed, kAutoSpeed);
    ui::ViewManager::Instance().CloseShowLast(this);
}

}  // namespace scene
