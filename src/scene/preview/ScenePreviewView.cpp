/*
 * Fills the preview page from one of two sources: a scene with an unpacked package, or a shared
 * design with pictures in the share folder. OnCreate finds out which one was handed over, and the
 * matching Show picks a panorama or a flat picture. ShowPanorama reads six faces on workers and
 * builds from them the sky that the camera of _look sees. For a scene that is not shared, Show
 * also sets the buttons; Download then hands the scene to the download queue and closes the page.
 */
#include "scene/preview/ScenePreviewView.h"

#include "engine/core/Worker.h"
#include "engine/scene/CameraView.h"
#include "engine/ui/Child.h"
#include "engine/ui/Widgets.h"
#include "models/GoWithAccount.h"
#include "models/Reports.h"
#include "models/SceneSignals.h"
#include "net/Downloaders.h"
#include "scene/preview/ScenePreviewCmd.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "util/AnalyticsMgr.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using namespace engine;
using models::ScenePtr;
using net::DownloadType, net::SceneDownloader;
using ui::TipsBox, ui::ViewManager;
using util::AnalyticsMgr, util::PathIn, util::Util;

namespace scene {

namespace {

const QString kPage = QStringLiteral("场景体验");

// The pictures of shared designs lie in folders of their own: "1f0c/_f.jpg".
QString ShareFile(const QString& picture) {
    QString path = Util::SceneSharePath();
    // Joined part by part: "1f0c/_f.jpg" becomes the folder 1f0c below the share folder, and in it
    // the file _f.jpg.
    for (const QString& part : picture.split(u'/')) path = PathIn(path, part);
    return path;
}

}  // namespace

void ScenePreviewView::OnCreate() {
    _look = PanoramaLook::Make();
    // The page owns the carrier node through _rig, while _look is a plain pointer that owns
    // nothing.
    _rig.reset(static_cast<Node*>(_look->Carrier()));
    Child<UIButton>(this, u"Button_return")->SetOnClick([this] {
        // A shared design sets no _scene, so closing it is not tracked.
        if (_scene) AnalyticsMgr::TrackEventWithSceneParas(kPage, "关闭场景预览图", *_scene);
        ViewManager::Instance().Close(this, true);
    });
    Child<UIButton>(this, u"DownloadBtn")->SetOnClick([this] { Download(); });
    Child<UIButton>(this, u"ShareBtn")->SetOnClick([this] {
        if (_user->CheckPower(models::EPowerType::Register, models::ELoginMessage::Scene))
            Events::Broadcast(models::SceneShareOriginal, _scene);
    });

    const auto scene = Given<ScenePtr>();
    // Without a scene the page shows a shared design. That case and scenes with a belong_id of 2
    // hand GoWithAccount a callback that closes the page.
    if (!scene || scene->belong_id == 2)
        models::GoWithAccount(this, [this] { ViewManager::Instance().Close(this, true); });
    // The flag is read only when a scene was given; otherwise the page was opened with a shared
    // design.
    scene ? Show(scene, Given<bool>()) : Show(Given<data::TSceneShareCase>());
}

void ScenePreviewView::Show(const ScenePtr& scene, bool isShared) {
    if (scene->package_preview.isEmpty())
        return void(TipsBox::CreatTipbox(QStringLiteral("场景无预览包资源，无法使用")));
    _scene = scene;
    const auto file = [folder = PreviewFolder(*scene)](const char* name) {
        return PathIn(folder, QString::fromLatin1(name));
    };
    if (scene->LooksAround()) {
        if (scene->type_id == data::TScene::SingleView) _look->SetScene(scene->type_id, scene->rotation);
        // A scene without a fov of its own keeps the angle the camera already has.
        if (scene->fov > 0)
            _look->Cam()->Change([&](Camera::Settings& settings) { settings.fieldOfView = float(scene->fov); });
        // In the names of the files, left and right are meant as seen from outside the cube.
        ShowPanorama({file("_f.jpg"), file("_b.jpg"), file("_r.jpg"), file("_l.jpg"), file("_u.jpg"), file("_d.jpg")});
        Child(this, u"MessagBox")->setProperty("slides", true);
    } else if (scene->type_id == data::TScene::SingleView || scene->type_id == data::TScene::Model) {
        ShowPicture(file("_pic.jpg"), true);
    }

    if (isShared) return;  // a shared scene is only looked at
    const bool isOffered = !scene->PackageUrl().isEmpty();
    // One of these two buttons is visible, not both: a scene without a package address gets the
    // second.
    Child(this, u"DownloadBtn")->setVisible(isOffered);
    Child(this, u"ProhibitDownloadBtn")->setVisible(!isOffered);
    Child(this, u"ShareBtn")->setVisible(true);
}

void ScenePreviewView::Show(const data::TSceneShareCase& shared) {
    if (shared.thumb.isEmpty()) return void(TipsBox::CreatTipbox(QStringLiteral("本地场景方案文件已经损坏，无法使用")));
    // Type 1 is a panorama, 2 and 3 are one picture. Another type leaves the page without a
    // picture.
    if (shared.type == 1) {
        if (!shared._rotation.isEmpty()) _look->SetScene(2, shared._rotation);
        // Right goes before left here too, because ShowPanorama puts the third file on _LeftTex
        // and the fourth on _RightTex.
        ShowPanorama({ShareFile(shared.frontImage), ShareFile(shared.backImage), ShareFile(shared.rightImage),
                      ShareFile(shared.leftImage), ShareFile(shared.topImage), ShareFile(shared.downImage)});
    } else if (shared.type == 2 || shared.type == 3) {
        ShowPicture(ShareFile(shared.pic), false);
    }
}

Task ScenePreviewView::ShowPanorama(Faces files) {
    auto place = Child<Picture>(this, u"Panorama/Place");
    Child(this, u"Panorama")->setVisible(true);
    place->SetWaiting(true);

    std::vector<Async<TexturePtr>> faces;
    // All reads are started before the first is awaited, so they can overlap. Each worker has its
    // own copy of the file name.
    for (const QString& file : files) faces.push_back(OnWorker([file] { return util::FileUtil::ReadTexutre(file); }));
    const auto sky = std::make_shared<Material>(QStringLiteral("Skybox"));
    bool isEmpty = true;
    for (size_t i = 0; i < faces.size(); ++i) {
        static constexpr const char* kSides[] = {"_FrontTex", "_BackTex", "_LeftTex",
                                                 "_RightTex", "_UpTex",   "_DownTex"};
        // Awaited in the order of kSides, whichever read ends first, so index i still names the
        // right side. A face that cannot be read is left out; the page fails only when all six are
        // missing.
        const TexturePtr face = co_await faces[i];
        if (!face) continue;
        isEmpty = false;
        face->mirrored = true;  // else its opposite edge would shine through at a seam
        sky->SetTexture(QString::fromLatin1(kSides[i]), face);
    }
    if (isEmpty) {
        place->SetFailed();
        co_return;
    }
    _look->Cam()->Change([&sky](Camera::Settings& settings) { settings.skybox = sky; });
    auto view = Child<CameraView>(this, u"Panorama/Camera");
    // The set of layers is empty because the sky is all there is to see.
    view->SetCamera(_look->Cam(), Layers::Only({}));
    // Set last, when sky and camera are both in place. After a failure it is not set at all.
    view->setProperty("ready", true);
}

void ScenePreviewView::ShowPicture(const QString& file, bool isFitted) {
    auto picture = Child<Picture>(this, u"Single/RawImage");
    Child(this, u"Single")->setVisible(true);
    picture->setProperty("fitted", isFitted);
    picture->SetFile(file);
}

void ScenePreviewView::Download() {
    // The network is checked before the account, and a tap is counted only once both checks have
    // passed.
    if (!Util::NetAvailable())
        return void(TipsBox::CreatTipbox(QStringLiteral("请检查网络后重试"), QStringLiteral("下载案例")));
    if (!_user->CheckPower(models::EPowerType::Register, models::ELoginMessage::Scene)) return;
    models::CountTap("下载场景按钮", "sceneDownload_Bt", _scene->id);
    auto& queue = SceneDownloader::Instance();
    // A scene that the queue already knows is played on instead of added twice. Only a new task is
    // tracked as a download.
    if (queue.HasDownloadState(DownloadType::Scene, _scene->id)) {
        queue.Play(DownloadType::Scene, _scene->id);
    } else {
        queue.AddDownloadTask(std::make_shared<net::SceneDownloadTask>(*_scene));
        AnalyticsMgr::TrackEventWithSceneParas(kPage, "在场景预览图里下载场景", *_scene);
    }
    // The queue is a shared instance and not part of the page, so the page can close as soon as
    // the task is handed over.
    ViewManager::Instance().Close(this, true);
}

}  // namespace scene
