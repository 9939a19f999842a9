#include "scene/library/ScenePageNewView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/AddProducts.h"
#include "models/AppSignals.h"
#include "models/DiySignals.h"
#include "models/OwnStoneSignals.h"
#include "models/PageState.h"
#include "models/PageVisit.h"
#include "models/Reports.h"
#include "models/SceneSignals.h"
#include "models/WayBack.h"
#include "net/Arrivals.h"
#include "net/Downloaders.h"
#include "scene/library/SceneListView.h"
#include "scene/library/ToolsView.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AppConst.h"
#include "util/EventTracker.h"

using namespace engine;
using data::TDict;
using models::ELoginMessage, models::EPowerType, models::PageState;
using net::DownloadType, net::SceneDownloader;
using records::ENewPage, records::EScenePage;
using ui::ViewManager;
using util::AnalyticsMgr, util::AppConst;

namespace scene {

namespace {

struct Tab {
    QString id, title;
    EScenePage page;  // the page that lists the scenes of this tab
    ui::BaseUI view;
    QString key = {};  // the name under which taps on the tab are counted
};
const std::vector<Tab>& Tabs() {
    static const std::vector<Tab> tabs{
        {"1", "全部设计模板", EScenePage::All, ui::SceneDownloadedNewUI(), "stoneAll_Bt"},
        {"2", "背景墙专区", EScenePage::BackgroundWall, ui::SceneDownloadedBackWallUI(), "backgroundWall_Bt"},
        {"3", "效果图定制区", EScenePage::Custom, ui::SceneCustomNewUI()},
        {"4", "已保存", EScenePage::Saved, ui::SceneSavedUI()},
        {"8", "我的收藏", EScenePage::Collect, ui::SceneCollectUI()}};
    return tabs;
}

constexpr util::EventTracker TrackTool{"小工具"};

}  // namespace

ui::MenuBar* ScenePageNewView::TopMenu() {
    return Child<ui::MenuBar>(this, u"TopMenu");
}

void ScenePageNewView::InitDownStatus(Download status) {
    auto button = Child<UIButton>(this, u"TopTool/Btn_Download");
    button->setProperty("status", int(status));
    button->SetInteractable(status != Download::Disable);
}

void ScenePageMediator::OnRegister() {
    WireTools();

    const QString first = FirstMenu();
    View()->TopMenu()->InitMenu<TDict>(
        GetMenuList(), [this](const TDict& menu) { SelectMenu(menu.id); }, {}, first);
    SelectMenu(first);

    Inject<models::SceneSeeSignal2UI>()->AddListener(this, [this](ENewPage page) {
        if (page == ENewPage::SceneAll || page == ENewPage::SceneCustom) View()->TopMenu()->ResFreshNew(GetMenuList());
        // The first custom scenes may have come while the user looks at the page that takes their place.
        if (page == ENewPage::SceneCustom && ViewManager::Instance().Contains(ui::SceneCustomEmptyUI())) OpenCustom();
    });
    Events::Add(models::UpdataNewBanner, this, [this](int) { View()->TopMenu()->ResFreshNew(GetMenuList()); });
    // Opens the tab's page even if the tab is selected already, because other pages may lie over it.
    const auto jump = [this](int index) {
        if (View()->TopMenu()->Selected() == index)
            SelectMenu(GetMenuList()[index].id);
        else
            View()->TopMenu()->ResetMenu(index);
    };
    Inject<models::ScenePageSelectSignal2UI>()->AddListener(this, jump);
    Events::Add(models::JumpInterface, this, [this, jump](QString id) {
        const auto menus = GetMenuList();
        const auto menu = std::find_if(menus.begin(), menus.end(), [&](const TDict& entry) { return entry.id == id; });
        if (menu != menus.end()) jump(int(menu - menus.begin()));
    });

    models::TrackTab(this, "场景按钮", "场景页面", "scene");
    if (!_opening.Running()) models::LeadBack();
}

void ScenePageMediator::OnRemove() {
    PageState::eScenePage = EScenePage::BackgroundWall;
}

std::vector<TDict> ScenePageMediator::GetMenuList() const {
    const auto count = [this](ENewPage page) { return QString::number(_home->GetNewList(page).size()); };
    // Without new scenes there may still be news for those who order their own.
    QString custom = count(ENewPage::SceneCustom);
    if (custom == u"0" && AppConst::SceneCustomNew() == 1) custom = QStringLiteral("new");
    std::vector<TDict> menus;
    for (const Tab& tab : Tabs()) {
        menus.emplace_back(tab.id, tab.title);
        if (tab.page == EScenePage::All) menus.back().MyProperty = count(ENewPage::SceneAll);
        if (tab.page == EScenePage::Custom) menus.back().MyProperty = custom;
    }
    return menus;
}

// The tab from which the user opened the last room, when coming back from there; else the first tab.
QString ScenePageMediator::FirstMenu() const {
    const auto tab =
        std::find_if(Tabs().begin(), Tabs().end(), [](const Tab& tab) { return tab.page == models::CameFrom(); });
    return (tab == Tabs().end() ? Tabs().front() : *tab).id;
}

void ScenePageMediator::SelectMenu(const QString& id) {
    _opening.Stop();
    const auto tab = std::find_if(Tabs().begin(), Tabs().end(), [&](const Tab& tab) { return tab.id == id; });
    if (tab == Tabs().end()) return;
    if (tab->page == EScenePage::Custom) return SelectCustom();
    PageState::eScenePage = tab->page;
    ViewManager::Instance().Open(tab->view);
    if (!tab->key.isEmpty()) models::CountTap(tab->title, tab->key);
}

void ScenePageMediator::SelectCustom() {
    models::CountTap("我的定制", "mycustom_botton");
    AppConst::SceneCustomNew = 0;
    Events::Broadcast(models::UpdataNewBanner, 0);  // the main menu's mark goes, too
    AnalyticsMgr::TrackEventWithLabel("场景体验", "定制场景栏目打开次数");
    OpenCustom();
}

void ScenePageMediator::OpenCustom() {
    _opening.Stop();
    _opening = FindCustom();
}

// Opens the scenes that were made for the user, or the page that takes their place.
Task ScenePageMediator::FindCustom() {
    const bool any = !(co_await _model->GetSceneList({.source = 2, .limit = 1})).isEmpty();
    if (any)
        ViewManager::Instance().Open(ui::SceneCustomNewUI());
    else if (!ViewManager::Instance().Contains(ui::SceneCustomEmptyUI()))
        ViewManager::Instance().Open(ui::SceneCustomEmptyUI());
    models::LeadBack();
}

void ScenePageMediator::WireTools() {
    QQuickItem* tools = Child(View(), u"TopTool");
    WireTool(tools, u"Btn_PaiBan", "小工具排版点击次数", {},
             [] { Inject<models::DiyOpenSignal2Cmd>()->Dispatch(models::kHouseDesigner); });
    WireTool(tools, u"Btn_Process", "小工具水刀点击次数", {ui::ShortCutToolViewUI(), ui::PaveListViewUI()});
    WireTool(tools, u"Btn_Pieces", "小工具对花点击次数", {ui::ShortCutToolViewUI(), ui::MultiPieceViewUI()});
    WireTool(tools, u"Btn_Cut", "小工具切割点击次数", {ui::ShortCutToolViewUI(), ui::CuttingViewUI()});
    WireTool(tools, u"Btn_AR", "小工具AR点击次数", {ui::SceneARUI()});
    // These tools begin with pictures from the device's album; the page that takes the pictures opens by itself.
    WireTool(tools, u"Btn_Upload", "小工具上传点击次数", {}, [] { models::AddProducts(models::FromTools); });
    WireTool(tools, u"Btn_Mirror", "小工具镜像拍点击次数", {},
             [] { Inject<models::CustomizeStoneAddOpenSignal2Cmd>()->Dispatch(models::MirrorPhoto); });

    Child<UIButton>(View(), u"TopTool/Btn_Transfer")->SetOnClick([] {
        ViewManager::Instance().Open(ui::DownloadCenterUI());
    });
    Child<UIButton>(View(), u"TopTool/Btn_Download")->SetOnClick([this] { DownloadAll(); });
    RefreshDownload();
    net::Follow(this, DownloadType::Scene, [this](const QStringList&, net::Arrival) { RefreshDownload(); });
}

void ScenePageMediator::DownloadAll() {
    if (_downloadsAll) {
        TrackTool("小工具取消下载次数");
        _fetching.Stop();
        _downloadsAll = false;
        SceneDownloader::Instance().AbortAll();
        return RefreshDownload();  // there may have been no download yet whose end would do this
    }
    if (!_user->CheckPower(EPowerType::Register, ELoginMessage::Scene) || !ui::TipsBox::CheckNet()) return;
    TrackTool("小工具一键下载次数");
    _downloadsAll = true;
    _fetching = FetchScenes(&SceneDownloader::Instance(), _model->GetSceneAllList({.down = 0, .offered = true}));
    RefreshDownload();
}

void ScenePageMediator::RefreshDownload() {
    _refreshing.Stop();
    _refreshing = ShowDownload();
}

// Waits for the next frame first, because many downloads may change at once.
Task ScenePageMediator::ShowDownload() {
    using Download = ScenePageNewView::Download;
    co_await NextFrame{};
    _downloadsAll = _downloadsAll && (_fetching.Running() || SceneDownloader::Instance().IsBusy());
    if (_downloadsAll) co_return View()->InitDownStatus(Download::Cancel);
    const bool done = (co_await _model->GetSceneAllList({.down = 0, .limit = 1, .offered = true})).isEmpty();
    View()->InitDownStatus(done ? Download::Disable : Download::Down);
}

}  // namespace scene
