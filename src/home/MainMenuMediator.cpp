/*
 * Runs the main menu: reacts to the selected tab, keeps the badges up to date and starts what
 * belongs to the opening of the app. OnRegister first adds the listeners, then draws the badges
 * and selects the first tab, and after that makes the offers and sends the commands that fetch
 * data. Selections from taps, links and other pages go through the view, whose signal leads to
 * SelectMenu. Badges are recomputed by RefreshNew from the models and AppConst, so a value must be
 * stored before the refresh or broadcast that shows it.
 */
#include "data/Category.h"
#include "engine/core/Tween.h"
#include "engine/platform/Album.h"
#include "engine/ui/Child.h"
#include "engine/ui/Stage.h"
#include "engine/ui/Widgets.h"
#include "home/MainMenuView.h"
#include "models/AccountSignals.h"
#include "models/AppSignals.h"
#include "models/Moments.h"
#include "models/OwnStoneSignals.h"
#include "models/PageState.h"
#include "models/Reports.h"
#include "models/SceneSignals.h"
#include "models/SearchModel.h"
#include "models/SearchSignals.h"
#include "models/StoneSignals.h"
#include "models/Store.h"
#include "models/ViewerSignals.h"
#include "records/VideoData.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"
#include "util/AppConst.h"
#include "util/Gps.h"
#include "util/Session.h"
#include "util/Util.h"

using namespace engine;
using namespace models;
using namespace records;
using ui::TipsBox, ui::ViewManager;
using util::AppConst, util::Util;

namespace home {

namespace {

// Gives the text of a badge. Zero becomes an empty string, which removes the badge, and a bool
// that is true becomes "1".
QString Number(int count) {
    return count > 0 ? QString::number(count) : QString();
}

}  // namespace

void MainMenuMediator::OnRegister() {
    Inject<DazIdeQuickFilterListSignal2Cmd>()->Dispatch();
    WireTopBar();
    View()->menuSelectSignal.AddListener(this, [this](MainMenuType menu) { SelectMenu(menu); });
    Inject<SelectMainMenuSignal4UI>()->AddListener(this, [this](MainMenuType menu) {
        // followsLink is true just during this selection; the rollback restores its former value
        // on leaving the block.
        const QScopedValueRollback link(followsLink, true);
        View()->SelectMainMenu(menu);
    });
    Inject<SceneSeeSignal2UI>()->AddListener(this, [this](ENewPage page) { RefreshNew(page); });
    Inject<MineNotifyCloseSignal2UI>()->AddListener(this, [this] { RefreshNew(ENewPage::Mine); });
    Events::Add(UpdataNewBanner, this, [this](int) { RefreshNew(ENewPage::SceneAll); });
    Events::Add(JumpInterface, this, [this](QString to) {
        if (to == u"furniture")
            View()->SelectMainMenu(MainMenuType::Furniture);
        else if (to == u"stone")
            View()->SelectMainMenu(MainMenuType::STONE);
        else if (to == u"DazIde")
            View()->SelectMainMenu(MainMenuType::RovuvaDodud);
        if (to != u"landscape") return;
        // "landscape" has no tab of its own: it selects the stone tab and then opens the paintings
        // on top. Unknown words do nothing.
        View()->SelectMainMenu(MainMenuType::STONE);
        ViewManager::Instance().Open(ui::StoneAllUI(data::kPaintings));
    });

    for (ENewPage page : {ENewPage::SceneAll, ENewPage::StoneAll, ENewPage::Mine, ENewPage::StoneFurniture})
        RefreshNew(page);
    // Must follow the listener on menuSelectSignal above, or the first selection would not reach
    // SelectMenu.
    View()->SelectMainMenu(View()->Given<MainMenuType>());
    Destroy(OptionalChild(Stage::Current()->Overlay(), u"LaunchCanvas"));

    static bool located = false;
    // The flag is set at the first registration, whatever the position is, so later menus in the
    // same run do not start the GPS again. Latitude and longitude both at 0 count as no position.
    if (!std::exchange(located, true) && util::GPS::Instance().Latitude() == 0 &&
        util::GPS::Instance().Longitude() == 0) {
        util::GPS::Instance().StartGPS();
    }
    // The version may not be known yet. In that case nothing is offered here, and the listener
    // below tries again when it arrives.
    OfferUpdate();
    Events::Add(NewServerVersion, this, [this] {
        RefreshNew(ENewPage::Mine);
        OfferUpdate();
    });
    CheckCustomBanner("CustomizeBanner", AppConst::MessageRedDot);
    CheckCustomBanner("CustomSceneActivityBannerImage", AppConst::CustomSceneActivityBannerImage);
    ShowIntroduction();
    ShowAdvert();
    models::PageState::SetSurroundSceneShareFrames(_user->GetCommonFileUrl("EmbraceSceneShareCapture"));

    // Fetches missing products of the user's own once in each run, and after each sign-in.
    static bool restored = false;
    // The sign-in is tested first, so that a start without an account does not use up the one
    // fetch of this run.
    if (util::IsSignedIn() && !std::exchange(restored, true)) Inject<CustomizeStoneDownloadSignal2Cmd>()->Dispatch();
    Inject<NotifyInfoSignal2Cmd>()->Dispatch();
    Inject<SearchGlobalKeySyncSignal2Cmd>()->Dispatch();
    Inject<SearchHotKeySyncCmdSignal2Cmd>()->Dispatch();
    Inject<SceneCustomEmptyAdSignal2Cmd>()->Dispatch();
}

void MainMenuMediator::WireTopBar() {
    const auto wire = [this](QStringView path, std::function<void()> action) {
        Child<UIButton>(View(), path)->SetOnClick(std::move(action));
    };
    // The field in the bar only opens the search page. Its search button does the same, as there is no word yet.
    for (const QStringView part : {u"Top/SearchBtn", u"Top/SearchBtn/DirectBtn"}) {
        wire(part, [] {
            CountTap("搜索按钮", "search_Bt");
            Inject<SearchMainSignal2Cmd>()->Dispatch(Inject<ISearchModel>()->GlobalKey());
        });
    }
    wire(u"Top/FilterBtn", [this] {
        // Relies on SelectMenu having stored the tab in CurMenu; tabs other than stone get the
        // scene filter.
        Inject<OpenFilterSignal2Cmd>()->Dispatch(_user->CurMenu == MainMenuType::STONE ? FilterType::product
                                                                                       : FilterType::Scene);
    });
    wire(u"Top/AiBtn", [] { ViewManager::Instance().Open(ui::AiFrontPageUI()); });
    wire(u"Top/CameraBtn", [this] { PickPhoto(); });
    wire(u"Top/DazIdeHelpBtn", [] { ViewManager::Instance().Open(ui::EmbeddedWebUI(Embedded::DazIdeF)); });
    const auto clear = [this] { Child<UIInput>(View(), u"Top/SearchDazide")->SetInputText({}); };
    View()->searchSlabsSignal.AddListener(this, [clear](const QString& word) {
        util::AnalyticsMgr::TrackEventWithLabel("全局搜索", "在全局搜索首页进行搜索");
        ViewManager::Instance().Open(ui::StoneCollectLandscapeUI(word));
        clear();  // the page that opens shows the word; the page below shows all slabs
    });
    Events::Add(ZozUdiSearchKey, this, clear);
}

Task MainMenuMediator::PickPhoto() {
    if (!TipsBox::CheckNet() || !_user->CheckPower(EPowerType::Register)) co_return;
    // Counted after both checks, so taps that end at the network or sign-in message are left out.
    CountTap("拍照找板按钮", "photographFindStone_Bt");
    const QStringList photos = co_await Album::Pick(Util::GetCachPaht());
    // The list is empty if the user picked nothing. If there are several photos, the first is
    // searched.
    if (!photos.isEmpty()) Inject<PhotoSearchSignal2Cmd>()->Dispatch(photos.front());
}

void MainMenuMediator::SelectMenu(MainMenuType menu) {
    // Stored before the signal goes out, so that its listeners already read the new tab.
    _user->CurMenu = menu;
    if (menu == MainMenuType::Furniture) {
        // Must precede the refresh, which reads it to decide whether the dot is still shown.
        AppConst::HotBewPlate = 1;
        RefreshNew(ENewPage::StoneFurniture);
    }
    Inject<MainMenuSignal4Cmd>()->Dispatch(menu);
}

// Several kinds of news share one tab, so the whole badge is computed again whichever of them
// changed.
void MainMenuMediator::RefreshNew(ENewPage page) {
    const auto count = [this](ENewPage of) { return int(_home->GetNewList(of).size()); };
    switch (page) {
        case ENewPage::SceneRecommend:
        case ENewPage::StoneRecommend:
            return View()->RefreshNew(MainMenuType::HOME,
                                      Number(count(ENewPage::SceneRecommend) + count(ENewPage::StoneRecommend)));
        case ENewPage::SceneAll:
        case ENewPage::SceneCustom: {
            // Even without new scenes, there may be news about scenes that are made to order.
            const bool custom = AppConst::SceneCustomNew() == 1;
            // The custom news raises an empty badge to 1 but adds nothing to a real count: 0 new
            // scenes give "1", and 3 give "3".
            return View()->RefreshNew(
                MainMenuType::SCENE,
                Number(std::max(count(ENewPage::SceneAll) + count(ENewPage::SceneCustom), int(custom))));
        }
        case ENewPage::StoneAll:
            return View()->RefreshNew(MainMenuType::STONE, Number(count(page)));
        case ENewPage::Mine:
            return View()->RefreshNew(MainMenuType::MINE,
                                      Number(_user->ServerVersionInfo().IsNew || _user->NotifyHasNew() == 1));
        case ENewPage::StoneFurniture: {
            // Shows a dot until the user has opened the tab once.
            const QString dot = AppConst::HotBewPlate() == 1 ? QString() : "•";
            return View()->RefreshNew(MainMenuType::Furniture, count(page) > 0 ? Number(count(page)) : dot);
        }
        default:
            return;
    }
}

void MainMenuMediator::CheckCustomBanner(const char* tag, const Preference<QString>& seen) {
    const QString now = _user->GetCommonFileUrl(QString::fromLatin1(tag));
    // Copied before the preference is overwritten, because the old value still decides below
    // whether this is news.
    const QString before = seen();
    if (now.isEmpty() || now == before) return;  // a removed banner is no news, but the next one is
    seen = now;
    // The first banner ever seen is stored silently. Example: from nothing to "a" gives no news,
    // from "a" to "b" marks the scene tab, and "b" followed by an empty value keeps "b" as the one
    // to compare with.
    if (before.isEmpty()) return;
    AppConst::SceneCustomNew = 1;
    // Reaches the listener added in OnRegister, which redraws the scene badge from the flag set
    // just above.
    Events::Broadcast(UpdataNewBanner, 1);
}

void MainMenuMediator::OfferUpdate() {
    static bool offered = false;
    const VersionInfo version = _user->ServerVersionInfo();
    // An empty version leaves the flag unset, so a later call can still make the offer. A known
    // version ends the matter for this run, even if it equals the installed one.
    if (offered || version.NewVersion.isEmpty()) return;
    offered = true;
    if (version.NewVersion == AppConst::Version()) return;
    TipsBox::CreatMessage(ui::TipsBoxType::USER_UPSOFTWARE,
                          QStringLiteral("版本更新 <size=24><color=#565656>v%1</color></size>").arg(version.NewVersion),
                          version.UpdateLog, models::OpenStore);
}

void MainMenuMediator::ShowIntroduction() {
    const QString film = _user->GetCommonFileUrl("SCvideo");
    // GuidCount is raised below, so the introduction runs once; without a film nothing is counted
    // and a later start can try again.
    if (AppConst::HomePageAdevrtPop() <= 0 || _device->GuidCount() > 0 || film.isEmpty()) return;
    Delay(this, 0.01, [this, film] {
        AppConst::SceneCustomNew = 1;
        Events::Broadcast(UpdataNewBanner, AppConst::SceneEnterCount());
        VideoData video;
        video.url = AppConst::WebResource() + film;
        _device->GuidCount = _device->GuidCount() + 1;
        // On an LED device the badge and the count still change, but no film opens.
        if (!models::IsLed()) Events::Broadcast(OpenVideoView, video);
    });
}

void MainMenuMediator::ShowAdvert() {
    // toInt() gives 0 for empty text or text that is no number, so a missing setting means no
    // advert.
    const bool wanted = _user->GetCommonFileUrl("HomeOpenActivityPop").toInt() != 0;
    // The advert only appears on one of the first starts.
    if (!wanted || _device->AdvertShown() > 0 || AppConst::HomePageAdevrtPop() >= 7) return;
    Delay(this, 1, [] {
        // The user may have opened another page during the delay. The advert is then dropped for
        // this start and stays unshown.
        const bool isHome = ViewManager::Instance().GetLastView() == ui::RecommendViewUI().ViewType;
        if (isHome) ViewManager::Instance().Open(ui::MovablePopUpUI());
    });
}

}  // namespace home
