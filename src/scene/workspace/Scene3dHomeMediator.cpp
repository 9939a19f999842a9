/*
 * Starts the page of an open room: it hands the model the parent for panels on the right, opens
 * the library, and decides which single hint a newcomer gets. The hints depend on the order in
 * OnRegister, because the delayed one looks at what the earlier one has opened. Nothing here waits
 * for the delayed hint, so the page is usable at once.
 */
#include "scene/workspace/Scene3dHomeMediator.h"

#include "engine/ui/Child.h"
#include "models/Moments.h"
#include "models/PageState.h"
#include "models/Reports.h"
#include "models/ViewerSignals.h"
#include "records/VideoData.h"
#include "scene/core/SceneMgr.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"
#include "util/AppConst.h"
#include "util/UserDataModel.h"

using namespace engine;
using models::PageState;
using util::AnalyticsMgr, util::AppConst;

namespace scene {

void Scene3dHomeMediator::OnRegister() {
    _scene3dModel->InitRightParent(Child(View(), u"Right/Rect/ViewParent"));
    View()->OpenLibrary();
    GuideNewcomer();
    // Comes after GuideNewcomer, so that a guide page opened there can already be found when this
    // task wakes and keeps quiet.
    ShowRotateHint();
    AnalyticsMgr::TrackPage(this, QStringLiteral("场景打开页面"));
    models::CountTap("打开场景", "scene_opene", SceneMgr::Instance().Scene().id);
}

// These flags are static and outlive the page; left set, they would tell the next room that it is
// in full screen or turning.
void Scene3dHomeMediator::OnRemove() {
    PageState::IsOpenFullScreen = PageState::OpenAutomaticRotation = false;
}

// Each hint has its turn: the film or the tutorial on the first visit, how to look around on a later one.
void Scene3dHomeMediator::GuideNewcomer() {
    if (models::IsLed()) return util::UserDataModel::Shown(&util::BeginnerGuide::sceneVideo);
    const util::BeginnerGuide guide = util::UserDataModel::Guide();
    const QString film = _userModel->GetCommonFileUrl(QStringLiteral("CJvideo"));
    // Without a film address the first branch is skipped even on a first visit, so a panorama can
    // still bring its guide. With sceneVideo 0 and an address, the film opens and is marked as
    // shown at once, whether or not the user watches it to the end.
    if (guide.sceneVideo <= 0 && !film.isEmpty()) {
        records::VideoData video;
        video.url = AppConst::WebResource() + film;
        video.forcedPlayTime = 3;
        video.title = QStringLiteral("场景功能视频引导");
        video.source = records::VideoSource::SceneVideo;
        Events::Broadcast(models::OpenVideoView, video);
        util::UserDataModel::Shown(&util::BeginnerGuide::sceneVideo);
    } else if (guide.VrHint <= 0 && SceneMgr::Instance().Scene().type_id == data::TScene::Panorama) {
        ui::ViewManager::Instance().Open(ui::VrGuideViewUI());
    }
}

Task Scene3dHomeMediator::ShowRotateHint() {
    // Gives the film or a guide a second to appear before the check below.
    co_await Seconds{1};
    // No hint while the film is open, or the page that says the same, or the tutorial.
    for (const ui::BaseUI& page :
         {ui::BaseUI(ui::VideolUI()), ui::BaseUI(ui::VrGuideViewUI()), ui::BaseUI(ui::SceneGuideUI())})
        if (ui::ViewManager::Instance().Contains(page)) co_return;
    if (SceneMgr::Instance().Scene().LooksAround())
        ui::Tips::Create(ui::TipsType::MESSAGE_WARING, QStringLiteral("双指缩放场景大小，单指滑动转动场景"));
}

}  // namespace scene
