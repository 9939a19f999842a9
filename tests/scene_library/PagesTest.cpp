/*
 * Taps through the scene tab, its lists and their cells, and checks labels, database rows and
 * files after each step. Open enters through the main menu, List waits for a page and its search,
 * and Cell finds the visible cell of a room or gives null. Global state such as ReturnFromScene,
 * houseScene and the shuffle flags decides what the next opening shows, so it is set before that
 * opening. Server faults slow down, silence or refuse requests to hold a state long enough to be
 * seen. Pages and cells are looked up again after steps that may replace them.
 */
#include "Library.h"
#include "engine/ui/Templates.h"
#include "models/AppSignals.h"
#include "models/FilterModel.h"
#include "models/OwnStoneSignals.h"
#include "models/SceneSignals.h"
#include "models/SearchSignals.h"
#include "models/StoneSignals.h"
#include "net/Arrivals.h"
#include "scene/library/Commands.h"
#include "util/AppConst.h"

using namespace engine;
using namespace models;
using records::EScenePage;

// Bound in the test of favourites, where it starts the collection sync by itself.
struct SyncSignal : Signal<> {};

TEST_F(LibraryTest, FiltersAndTabsChangeTheList) {
    // Announced before the page opens. The two new rooms lead the list, and they account for the
    // badge 2 on the "new" option and on the tab.
    home->InitNewList(records::ENewPage::SceneAll, "1004,1007");
    auto* page = Open();
    ASSERT_TRUE(page);
    const QString all = "1007 1004 1001 1002 1003 1005 1006 1008";
    // Builds the path of one option: ("Style", "new") leads to
    // FilterPanel/Style/Viewport/Content/Grid/new.
    const auto option = [](QQuickItem* list, const QString& menu, const QString& id) {
        return Child(list, "ProductScrollView/FilterPanel/" + menu + "/Viewport/Content/Grid/" + id);
    };
    EXPECT_EQ(Shown(page), all);
    EXPECT_TRUE(Until([&] { return option(page, "Style", "new")->property("badge") == "2"; }));
    QQuickItem* host = View(ui::ScenePageNewUI());
    QQuickItem* tabs = Child(host, u"TopMenu/Viewport/Content/Grid");
    EXPECT_EQ(Child(tabs, u"1")->property("badge"), "2");
    util::AppConst::SceneCustomNew = 1;
    for (const char* badge : {"•", "1"}) {  // news alone, and with a new room of the user's own
        Events::Broadcast(UpdataNewBanner, 1);
        EXPECT_EQ(Child(tabs, u"3")->property("badge"), badge);
        // Comes after the check on purpose: the first round sees only the news and its dot, the
        // second counts the room and shows 1.
        home->InitNewList(records::ENewPage::SceneCustom, "1007");
    }
    Look("new");

    Tap(option(page, "Style", "1"));
    EXPECT_EQ(Shown(page), "1004 1001 1006");
    // The two menus narrow the list together: style 1 leaves three rooms, and type 3 leaves 1004
    // of those.
    Tap(Child(page, u"ProductScrollView/FilterPanel/Type/Grid/3"));
    EXPECT_EQ(Shown(page), "1004");
    Look("filtered");
    // Replaces style 1 but keeps type 3. None of the rooms of that type is on the device, so the
    // list is empty.
    Tap(option(page, "Style", "down"));
    EXPECT_EQ(Shown(page), "");
    Look("empty");

    // After a visit to a room, the page has the same options, and shows the room.
    Tap(option(page, "Style", "0"));
    Tap(Child(page, u"ProductScrollView/FilterPanel/Type/Grid/2"));
    EXPECT_EQ(Shown(page), "1001");
    // These three lines imitate leaving room 1001 after entering it from the page of all scenes.
    util::AppConst::ReturnFromScene = true;
    scenes->houseScene = Scene("1001");
    scenes->houseScene->_usePage = int(EScenePage::All);
    page = Open();
    // One room instead of eight shows that type 2 was restored. The flag must be used up by this
    // opening, or the next one would count as a return as well.
    EXPECT_EQ(Shown(page), "1001");
    EXPECT_FALSE(util::AppConst::ReturnFromScene);

    // Open may have built the page anew, so the earlier pointers are not used any further.
    host = View(ui::ScenePageNewUI());
    tabs = Child(host, u"TopMenu/Viewport/Content/Grid");
    Tap(Child(tabs, u"2"));
    EXPECT_FALSE(View(ui::SceneDownloadedNewUI()));
    EXPECT_EQ(Child(tabs, u"1")->property("badge"), "");  // the user has seen them
    page = List(ui::SceneDownloadedBackWallUI());
    ASSERT_TRUE(page);
    EXPECT_EQ(Shown(page), "1001");
    Look("walls");
    EXPECT_EQ(Child<UIToggle>(page, u"ProductScrollView/FilterPanel/Type/Grid/1")->Text(), "1200x2700");
    Tap(Child(page, u"ProductScrollView/FilterPanel/Type/Grid/1"));
    EXPECT_EQ(Shown(page), "");

    Tap(Child(tabs, u"3"));
    EXPECT_TRUE(Until([] { return !View(ui::SceneDownloadedBackWallUI()); }));
    Look("custom");
    Events::Broadcast(JumpInterface, "8");
    ASSERT_TRUE(View(ui::SceneCollectUI()));
    Look("no-favourites");
    Events::Broadcast(JumpInterface, "1");
    // A jump to the first list drops the options chosen before: all eight rooms are back.
    EXPECT_EQ(Shown(List(ui::SceneDownloadedNewUI())), all);
    ui::ViewManager::Instance().Open(ui::SceneBatchDownloadUI());
    Inject<ScenePageSelectSignal2UI>()->Dispatch(0);  // from a page that lies over the selected one
    EXPECT_FALSE(View(ui::SceneBatchDownloadUI()));
}

// Taps on the cells, with a server that takes its time.
TEST_F(LibraryTest, ACellDownloadsPinsAndDeletes) {
    SignIn();
    // The server does not answer for this package, so the unasked download started below stays
    // pending through the first checks.
    server.Add({.path = "scene/1001/living.zip", .delay = -1});
    const auto unasked = std::make_shared<net::SceneDownloadTask>("1001");
    unasked->ByItself = true;
    net::SceneDownloader::Instance().AddDownloadTask(unasked);
    // Without a preview package the room cannot be shared, which gives a message of its own once
    // the network is back.
    Sql().Execute("update TScene set package_preview = '' where id = '1003'");
    auto* page = Open();
    // The helpers look the cell up at each call, since the list may give a room another cell.
    const auto button = [&](const QString& id, const QString& name) { return Child(Cell(page, id), "Info/" + name); };
    const auto download = [&](const QString& id) { return Child<UIButton>(Cell(page, id), u"Info/DownloadBtn"); };
    const auto progress = [&](const QString& id) { return Child(Cell(page, id), u"Slider_download"); };

    EXPECT_EQ(download("1001")->Text(), "下载") << "nobody has asked for it yet";
    Net(false);
    // Both buttons need the network and show the same message. It has to be answered before the
    // next button can be tried.
    for (const char* name : {"ShareBtn", "DownloadBtn"}) {
        Tap(button("1001", name));
        ASSERT_TRUE(Box()) << name;
        EXPECT_EQ(Message(), "该功能需连网操作\n请确认连网后使用");
        Look("offline");
        Answer();
    }
    Net(true);
    Tap(button("1003", "ShareBtn"));
    ASSERT_TRUE(Box());
    EXPECT_EQ(Message(), "场景分享失败，此场景暂无预览包！");
    Answer();

    // The tap turns the unasked download into one of the user's. The label changes at once,
    // without waiting for the server, and a second tap cancels.
    Tap(download("1001"));
    EXPECT_EQ(download("1001")->Text(), "取消") << "also while the server is silent";
    Tap(download("1001"));
    EXPECT_EQ(download("1001")->Text(), "下载");

    // At 3 MiB a second the slider passes through "1MB/", the first part of its text, before the
    // package is complete.
    server.Add({.path = "scene/1001/living.zip", .bytesPerSecond = 3 << 20});
    Tap(download("1001"));
    Tap(download("1003"));
    EXPECT_TRUE(Until([&] {
        return download("1001")->Text() == "取消" && progress("1001")->property("text").toString().startsWith("1MB/");
    }));
    EXPECT_TRUE(progress("1001")->isVisible());
    // One room is loaded at a time. The second one waits with its button disabled and shows no
    // slider yet.
    EXPECT_EQ(download("1003")->Text(), "等待");
    EXPECT_FALSE(download("1003")->Interactable() || progress("1003")->isVisible());
    Look("downloading");

    // Cancelled before the speed limit is lifted; the other way round, 1001 could finish first.
    // Its place goes to 1003, which then runs to the end.
    Tap(download("1001"));
    server.ClearFaults();
    EXPECT_EQ(download("1001")->Text(), "下载");
    EXPECT_FALSE(progress("1001")->isVisible());
    EXPECT_TRUE(Until([&] { return !download("1003")->isVisible(); }));
    EXPECT_EQ(Scene("1003")->_is_down, 1);
    EXPECT_TRUE(button("1003", "DeleteBtn")->isVisible());

    Tap(button("1003", "TopBtn"));
    EXPECT_GT(Scene("1003")->_top_time, 0);
    Look("downloaded");

    // Deleting asks first. On the list of downloaded scenes it takes the scene away.
    Tap(Child(page, u"ProductScrollView/FilterPanel/Style/Viewport/Content/Grid/down"));
    ASSERT_TRUE(Cell(page, "1003"));
    Tap(button("1003", "DeleteBtn"));
    EXPECT_EQ(Message(), "删除本地场景后，如有置顶属性会被清空但可以再次下载使用");
    Look("delete");
    // Declining must leave the download mark as it was; only the second answer, which confirms,
    // clears it.
    Answer("UnConfirm");
    EXPECT_EQ(Scene("1003")->_is_down, 1);
    Tap(button("1003", "DeleteBtn"));
    Answer();
    EXPECT_EQ(Scene("1003")->_is_down, 0);
    EXPECT_EQ(Shown(page), "");
    // The row is changed directly and the arrival told by hand. The open list of downloaded scenes
    // has to take the room in without being opened again.
    Sql().Execute("update TScene set _is_down = 1 where id = '1001'");
    net::TellArrival(net::DownloadType::Scene, {"1001"}, net::Arrival::Here);
    EXPECT_EQ(Shown(page), "1001");
    // Deleting removes the package but leaves the thumbnail, which the cell still needs while the
    // room is offered for download.
    EXPECT_EQ(QDir(util::Util::ScenePath() + "1003").entryList(QDir::Files), QStringList("bath_thumb.jpg"));
}

TEST_F(LibraryTest, FavouritesAreKeptByTheServer) {
    auto* page = Open();
    const auto heart = [&](const QString& id) { return Child<UIToggle>(Cell(page, id), u"Info/CollectTogBtn"); };
    // A guest is stopped by a box, and the heart must not stay on behind it.
    SignIn(Guest);
    Tap(heart("1001"));
    EXPECT_TRUE(Box() && !heart("1001")->IsOn());
    Answer("Cancel");

    SignIn();
    Tap(heart("1001"));
    // The row changes once the server has agreed, so it is awaited rather than read right after
    // the tap.
    EXPECT_TRUE(Until([&] { return Scene("1001")->_is_collect == 1; }));
    EXPECT_TRUE(heart("1001")->IsOn());

    server.Add({.path = "scenecollection", .refusal = "收藏已满"});
    Tap(heart("1002"));
    EXPECT_TRUE(Until([&] { return Box() != nullptr; }));
    EXPECT_EQ(Message(), "收藏已满");
    // After a refusal the heart goes back and the row stays at 0, so the list does not show a
    // favourite that the server did not take.
    EXPECT_TRUE(!heart("1002")->IsOn() && Scene("1002")->_is_collect == 0);
    Answer();

    // After signing in, the favourites are those of the account, and no others.
    Sql().Execute("update TScene set _is_collect = (id = '1003')");
    context.BindCommands<SyncSignal, scene::SceneCollectionSyncCommand>();
    Dispatch<SyncSignal>();
    EXPECT_TRUE(Until([&] { return Scene("1001")->_is_collect == 1; }));
    // There is no wait here, so the wrong mark must be gone by the time the right one can be seen.
    EXPECT_EQ(Scene("1003")->_is_collect, 0);

    Events::Broadcast(JumpInterface, "8");
    page = List(ui::SceneCollectUI());
    Look("favourites");
    Tap(heart("1001"));
    EXPECT_TRUE(Until([&] { return page->Scenes()->Ids() == QStringList("1002"); })) << "the account had it before";
}

TEST_F(LibraryTest, SavedDesignsAreListedOpenedAndDeleted) {
    // Stores one design and, unless `pictures` is false, a folder with a thumbnail copied from the
    // sample world. Each design holds the same two boards. An ASSERT in here leaves only the
    // lambda, not the test.
    const auto save = [](const QString& id, const QString& room, int at, const QString& owner, bool pictures = true) {
        data::TSceneSavedCase design;
        design.id = id;
        design.name = "方案" + id;
        design.sceneId = room;
        design.created_at = at;
        design._owner = owner;
        design.thumb = id + "/_thumb.jpg";
        design.sceneInfo = R"({"list": [{"board": {"name": "巨晶白"}}, {"board": {"name": "紫藤白", "origin": 2}}]})";
        Sql().InsertOrReplace(design);
        const QString folder = util::PathIn(util::Util::SceneSavedPath(), id);
        if (!pictures) return;
        QDir().mkpath(folder);
        const auto art = QDir(STONE_WORLD "/files/scene/1002").entryInfoList({"*thumb*"});
        ASSERT_FALSE(art.isEmpty());
        ASSERT_TRUE(QFile::copy(art[0].filePath(), folder + "/_thumb.jpg"));
    };
    const QString me = standin::kAccount;
    // Ordered by time, newest first, this gives b (400), d (300), c (200), a (100). The newest of
    // all, e, belongs to someone else and must not show. The room of d does not exist, and c has
    // no picture.
    save("a", "1001", 100, me);
    save("b", "1002", 400, me);
    save("c", "1003", 200, me, false);
    save("d", "gone", 300, me);
    save("e", "1001", 500, "someone");
    // Of the rooms used here only 1001 is on the device, so a could be opened at once while b has
    // to fetch 1002 first.
    Sql().Execute("update TScene set _is_down = 1 where id = '1001'");

    Open();
    const auto tab = [&](const QString& id) {
        Tap(Child(View(ui::ScenePageNewUI()), "TopMenu/Viewport/Content/Grid/" + id));
        return List(ui::SceneSavedUI());
    };
    const auto shown = [&] { return Shown(List(ui::SceneSavedUI())); };
    SignIn(Guest);
    ASSERT_TRUE(tab("4"));
    // All the rows exist already; a guest sees none because each of them has an owner.
    EXPECT_EQ(shown(), "");
    Look("saved-none");

    SignIn();
    // Leaves the tab and comes back, so that the page opens with the account that has just signed
    // in.
    Tap(Child(View(ui::ScenePageNewUI()), u"TopMenu/Viewport/Content/Grid/1"));
    auto* page = tab("4");
    EXPECT_EQ(shown(), "b d c a");
    Look("saved");
    QStringList stones;
    // The list keeps hidden labels among its children, and these would add stale or empty names.
    for (const QQuickItem* label : Child(Cell(page, "b"), u"Info/ProductList")->childItems())
        if (label->isVisible()) stones << label->property("text").toString();
    // The board with origin 2 comes first, although it is second in the stored design.
    EXPECT_EQ(stones.join(' '), "紫藤白 巨晶白") << "those of the design, not of its room";

    // A design opens if its room is on the device. Otherwise the room is offered for download, or the user is told that
    // it is gone.
    QStringList opened;
    // Records what would be opened. It also sets houseScene, which the return to the page further
    // down needs. The room is copied because the reference need not outlive the call.
    Inject<SceneSavedOpenSignal2Cmd>()->AddListener(&context,
                                                    [&](const data::TScene& room, const data::SceneSaved& design) {
                                                        opened << room.id << design.id;
                                                        scenes->houseScene = std::make_shared<data::TScene>(room);
                                                    });
    // No row exists for the room "gone", so there is nothing to download and the message is final.
    Tap(Child(Cell(page, "d"), u"RawImage"));
    EXPECT_EQ(Message(), "该方案的场景已下架，无法打开！");
    Answer();
    Tap(Child(Cell(page, "b"), u"RawImage"));
    EXPECT_EQ(Message(), "该场景资源包已被删除，请重新下载后才能打开该方案！");
    // Added before the answer, which starts the download. The delay keeps the waiting sign visible
    // until the first bytes come; the speed limit then keeps the slider in view.
    server.Add({.path = "scene/1002/lobby.zip", .delay = 300, .bytesPerSecond = 3 << 20});
    Answer();
    const auto turns = [&] { return Child(Cell(page, "b"), u"Loading")->isVisible(); };
    EXPECT_TRUE(turns()) << "until something has come";
    EXPECT_TRUE(Until([&] { return Child(Cell(page, "b"), u"Slider_download")->isVisible(); }));
    EXPECT_FALSE(turns());
    Look("saved-downloading");
    EXPECT_TRUE(Until([&] { return Scene("1002")->_is_down == 1; }));
    Look("saved-downloaded");
    Tap(Child(Cell(page, "b"), u"RawImage"));
    // Only the last tap opened a design. The two before it, on d and on b without its room, ended
    // in a message.
    EXPECT_EQ(opened.join(' '), "1002 b");

    // Back from there, the page stands as it was left.
    Tap(Child(page, u"ProductScrollView/FilterPanel/Style/Viewport/Content/Grid/down"));
    // Both rooms are on the device now, 1001 from the start and 1002 since the download. The rooms
    // of c and d are not.
    EXPECT_EQ(shown(), "b a");
    util::AppConst::ReturnFromScene = true;
    // The result of Open is not used, since the tab leads back to the saved designs and not to the
    // first list.
    Open();
    page = List(ui::SceneSavedUI());
    ASSERT_TRUE(page);
    EXPECT_EQ(shown(), "b a");

    Tap(Child(Cell(page, "b"), u"Info/ReNameBtn"));
    Type("新中式大堂");
    Look("saved-rename");
    Answer("InputConfirm");
    EXPECT_EQ(Sql().GetSavedCaseById("b")->name, "新中式大堂");
    // From here on SQLite refuses each update of this table, as a full disk would. Deleting is not
    // covered by the trigger, so the last steps still work.
    Sql().Execute("create trigger no before update on TSceneSavedCase begin select raise(fail, 'full'); end");
    Tap(Child(Cell(page, "b"), u"Info/ReNameBtn"));
    Type("别名");
    Answer("InputConfirm");
    EXPECT_EQ(Message(), "请检查设备的存储空间后重试");
    Answer();
    // The cell must show the name that is stored, not the one that could not be saved.
    EXPECT_EQ(engine::GetText(Cell(page, "b"), u"Info/Name"), "新中式大堂");
    Tap(Child(Cell(page, "b"), u"Info/DeleteBtn"));
    EXPECT_EQ(Message(), "删除后保存场景将被清除无法找回");
    Answer();
    // The option for downloaded rooms is still on, so a is the only one left.
    EXPECT_EQ(shown(), "a");
    EXPECT_FALSE(QFileInfo::exists(util::PathIn(util::Util::SceneSavedPath(), "b")));
    // Deleting a design removes its own folder; the room it was made in stays on the device.
    EXPECT_EQ(Scene("1002")->_is_down, 1);
}

TEST_F(LibraryTest, AllScenesAreDownloadedAtOnce) {
    SignIn();
    Sql().Execute("update TScene set package_android = '' where id = '1008'");  // none for this device
    Open();
    // Leaving the tab destroys this button. The QPointer is then null until it is set again below.
    QPointer<UIButton> all = Child<UIButton>(View(ui::ScenePageNewUI()), u"TopTool/Btn_Download");
    // Reads `all` through the reference, so it follows the button to the new page.
    const auto text = [&](const QString& expected) { return Until([&] { return all->Text() == expected; }); };
    server.Add({.path = ".zip", .times = 0, .stall = 100});
    // Eight rooms are listed and 1008 has no package, which leaves seven. The stalled packages
    // keep the count from falling while it is checked.
    const auto queued = [] { return Until([] { return net::SceneDownloader::Instance().TotalCount() == 7; }); };
    Pass(0.5);
    for (int i = 0; i < 2; ++i) all->Click();  // taken back before anything is queued
    EXPECT_TRUE(text("一键下载"));
    Tap(all);
    EXPECT_TRUE(queued());
    EXPECT_TRUE(text("取消下载"));
    Look("downloading-all");
    Menu(records::MainMenuType::HOME);  // it goes on while the user is elsewhere
    ASSERT_FALSE(View(ui::ScenePageNewUI()));
    Open();
    // The page is a new one, yet its button has to offer the cancel, so it takes its label from
    // the downloads that are running.
    all = Child<UIButton>(View(ui::ScenePageNewUI()), u"TopTool/Btn_Download");
    EXPECT_TRUE(text("取消下载"));
    Tap(Child(View(ui::ScenePageNewUI()), u"TopTool/Btn_Transfer"));
    ASSERT_TRUE(View(ui::DownloadCenterUI()));
    Press(View(ui::DownloadCenterUI()), u"ReturnBtn");
    ASSERT_TRUE(View(ui::SceneDownloadedNewUI()));
    Tap(all);
    EXPECT_TRUE(text("一键下载"));
    // Cancelling empties the queue and does not merely pause it, in contrast to PauseAll below.
    EXPECT_EQ(net::SceneDownloader::Instance().TotalCount(), 0);

    // A paused download goes on with the others.
    Tap(all);
    EXPECT_TRUE(queued());
    net::SceneDownloader::Instance().PauseAll();
    EXPECT_TRUE(text("一键下载"));
    server.ClearFaults();
    Tap(all);
    // The button is disabled when nothing is left to fetch. 1008 does not keep it enabled, as
    // there is no package for this device.
    EXPECT_TRUE(Until([&] { return !all->Interactable(); }));
    Look("all-downloaded");
    // Tells that a room has been deleted, which gives the button something to do again.
    Inject<SceneBatchDeleteFinishSignal2Cmd>()->Dispatch("1001", false);
    EXPECT_TRUE(text("一键下载"));
}

TEST_F(LibraryTest, ALongListScrollsUnderItsOptions) {
    auto scene = *Scene("1001");
    // One transaction for all 330 rows; otherwise SQLite would commit each insert separately,
    // which is far slower.
    Sql().Connection().Begin();
    for (int i = 0; i < 300; ++i) {
        scene.id = QString::number(2000 + i);
        scene.created_at = 1000 - i;
        Sql().InsertTable(scene);
    }
    // Thirty more room types make the Type menu too long for its folded height, so that there is
    // something to expand.
    for (int i = 0; i < 30; ++i) {
        data::TSceneFunction room;
        room.id = QString::number(100 + i);
        room.name = "空间" + room.id;
        room.to_shortcuts = 1;
        Sql().InsertTable(room);
    }
    Sql().Connection().Commit();
    auto* page = Open();
    auto list = Child<ui::CellList>(page, u"ProductScrollView");
    QQuickItem* panel = Child(list, u"FilterPanel");
    const double folded = panel->height();
    // Toggles the menu, so the three calls open it, fold it and open it again. The checks that
    // follow start from the expanded panel.
    const auto expand = [panel] { Tap(Child<UIToggle>(Child(panel, u"Type"), u"ExpandBtn")); };
    expand();
    EXPECT_GT(panel->height(), folded + 80);
    expand();
    EXPECT_EQ(panel->height(), folded);
    expand();
    // The cell has to begin below the expanded panel, or the options would cover it.
    EXPECT_GE(Cell(page, "1007")->mapToItem(page, {}).y(), panel->height());
    Look("expanded");

    Drag(list, {900, 900}, {0, -700});
    Pass(0.5);
    // Scrolled down, the panel has moved out by exactly its own height.
    EXPECT_EQ(panel->y(), -panel->height());
    Look("scrolled");
    const double at = list->Position();
    // A short drag back of 100 already brings part of the panel into view, long before the list is
    // at its top.
    Drag(list, {900, 300}, {0, 100});
    EXPECT_GT(panel->y(), -panel->height());
    EXPECT_LT(list->Position(), at);

    // A download ends while no cell shows its room.
    list->SetPosition(8000);
    Pass(0.1);
    ASSERT_FALSE(Cell(page, "1007"));
    // No arrival is told here. When the cell is shown again it has to go by the row as it is now,
    // not by what it knew before.
    Sql().Execute("update TScene set _is_down = 1 where id = '1007'");
    Tap(Child(list, u"GotoTopBtn"));
    EXPECT_EQ(panel->y(), 0);
    ASSERT_TRUE(Cell(page, "1007"));
    EXPECT_FALSE(Child(Cell(page, "1007"), u"Info/DownloadBtn")->isVisible());

    // Pinning a room in the shuffled list leaves everything where it is.
    PageState::ScenesDisorder = true;
    Tap(Child(panel, u"Style/Viewport/Content/Grid/0"));
    const QString shuffled = Shown(page);
    // Only a room on the device offers pinning, and any of them may be the first cell found at
    // that position.
    Sql().Execute("update TScene set _is_down = 1");
    list->SetPosition(4000);
    Pass(0.1);
    auto* cell = FirstOfType<scene::ItemScene>(list);
    // The pin is stored, but neither the position nor the shuffled order may move under the user's
    // finger.
    cell->ToTop();
    EXPECT_EQ(list->Position(), 4000);
    EXPECT_EQ(Shown(page), shuffled);
    EXPECT_GT(Scene(cell->GetId())->_top_time, 0);

    // After a visit to a room of this list, the list stands where that room was tapped; after a visit to a room of
    // another page, it begins at the top.
    list->SetPosition(8000);
    Pass(0.1);
    const QString below = FirstOfType<scene::ItemScene>(list)->GetId();
    // Both rounds name the same opened room and differ only in the page it was entered from. For
    // All its cell is in view again; for Home the list starts at the top and the cell is nowhere
    // to be seen.
    for (const EScenePage from : {EScenePage::All, EScenePage::Home}) {
        scenes->houseScene = Scene(below);
        scenes->houseScene->_usePage = int(from);
        PageState::openedScene = below;
        util::AppConst::ReturnFromScene = true;
        page = Open();
        Pass(0.1);
        EXPECT_EQ(Cell(page, below) != nullptr, from == EScenePage::All);
    }
}

TEST_F(LibraryTest, WhoLeavesARoomFindsWhatLedThere) {
    auto room = *Scene("1001");
    for (int i = 0; i < 30; ++i) {  // walls enough that no second shuffle is the same
        room.id = QString::number(3000 + i);
        Sql().InsertTable(room);
    }
    // Both listeners write to one log: the id of a stone whose details are opened, and the ids of
    // a filter that is applied.
    QStringList opened;
    Events::Add(OpenProductDetail, &context, [&](data::TProduct stone) { opened << stone.id; });
    Inject<FilterSignal2Cmd>()->AddListener(
        &context, [&](records::FilterType, std::vector<records::FilterPara> chosen) { opened << chosen.at(0).idList; });
    // What the user had before him when he went into the room: a stone, and a filter with the ids
    // 3 and 7.
    PageState::product1.emplace().id = "stone";
    Inject<IFilterModel>()->FilterParaList = {{records::FilterItemType::CASE_STYLE, {"3", "7"}}};
    scenes->houseScene = Scene("1001");
    // Leaves a room that was entered from `page` and returns what was reopened. The exchange
    // empties the log, so that no call reports the entries of the one before.
    const auto leave = [&](EScenePage page) {
        scenes->houseScene->_usePage = int(page);
        util::AppConst::ReturnFromScene = true;
        Open();
        EXPECT_FALSE(util::AppConst::ReturnFromScene);
        return std::exchange(opened, {}).join(' ');
    };
    EXPECT_EQ(leave(EScenePage::StoneAllScene), "stone");
    EXPECT_EQ(leave(EScenePage::Filter), "3 7");
    // The stone and the filter are still stored, but a room entered from the home page must bring
    // up neither.
    EXPECT_EQ(leave(EScenePage::Home), "");

    // The walls keep the order of the first visit.
    PageState::WallScenesDisorde = true;
    Tap(Child(View(ui::ScenePageNewUI()), u"TopMenu/Viewport/Content/Grid/2"));
    const QString walls = Shown(List(ui::SceneDownloadedBackWallUI()));
    EXPECT_GT(walls.split(' ').size(), 30);
    EXPECT_EQ(leave(EScenePage::BackgroundWall), "");
    EXPECT_EQ(Shown(List(ui::SceneDownloadedBackWallUI())), walls);
}

TEST_F(LibraryTest, AWidePhoneShowsTheSame) {
    // A screen of 20 to 9. Apart from the list opening, the test rests on the screenshot.
    Resize({1200, 540});
    Open();
    Look("phone");
}

TEST_F(LibraryTest, ACellOffersWhatItsPageAllows) {
    QQuickItem* canvas = TestStage().Canvas();
    std::vector<QPointer<scene::ItemScene>> cells;
    // Puts a single cell on the canvas, without any page, and returns the names of its visible
    // buttons.
    const auto offered = [&](const ScenePtr& scene, EScenePage page, scene::ItemScene::Select select = {}) {
        auto* cell = Templates::Create<scene::ItemScene>("UI/HomePage/ScenePage/Item/ItemScene", canvas);
        // Five cells to a row. `size()` is the index of the new cell, as it is stored afterwards:
        // index 6 goes to column 1 of row 1, at 464, 628.
        cell->setPosition({80 + cells.size() % 5 * 384.0, 60 + cells.size() / 5 * 568.0});
        cells.push_back(cell);
        cell->SetData(scene, page, select, true);
        QStringList names;
        for (const QString name :
             {"CollectTogBtn", "ReNameBtn", "TopBtn", "DeleteBtn", "DownloadBtn", "ProhibitDownloadBtn"}) {
            // Cuts off "Btn", so "TopBtn" is reported as "Top".
            if (Child(cell, "Info/" + name)->isVisible()) names << name.chopped(3);
        }
        return names.join(' ');
    };
    const auto here = Scene("1001"), custom = Scene("1002"), lost = Scene("1009");
    here->_is_down = 1;
    custom->belong_id = 2;
    // The long name and stone list, which has a blank entry between its commas, show in the
    // picture how a cell shortens its text.
    custom->name = "一个名字非常非常长的定制场景";
    custom->prod_label = "亚马逊绿大理石特级大板光面适用于客厅与厨房, ,雪花白,卡拉卡塔金";
    lost->package_android.clear();
    const auto design = std::make_shared<data::SceneSaved>(*Scene("1003"));
    design->id = "9";

    // The same room gets different buttons by page: pinning is offered on the list of all scenes
    // but not on the home page, and the page for batch deletion offers no button at all.
    EXPECT_EQ(offered(here, EScenePage::All), "CollectTog Top Delete");
    EXPECT_EQ(offered(here, EScenePage::Home), "CollectTog Delete");
    EXPECT_EQ(offered(here, EScenePage::BatchDelete, [](bool, const ScenePtr&) {}), "");
    EXPECT_EQ(offered(custom, EScenePage::Custom), "CollectTog Download");
    EXPECT_TRUE(Child(cells.back(), u"Info/ProductList")->childItems()[0]->isVisible()) << "its stones, if shortened";
    // Without a package for the device, the button that forbids the download takes the place of
    // the one that starts it.
    EXPECT_EQ(offered(lost, EScenePage::All), "CollectTog ProhibitDownload");
    EXPECT_EQ(offered(design, EScenePage::Saved), "ReName Delete");
    EXPECT_EQ(offered(design, EScenePage::BatchDelete, [](bool, const ScenePtr&) {}), "");
    Events::Broadcast(SceneLoading, true, lost->id);
    Look("cells");
    // Nothing touches the first cell directly. It hears of the deletion through the arrival and
    // offers the download again.
    net::TellArrival(net::DownloadType::Scene, {"1001"}, net::Arrival::Away);  // deleted in another list
    EXPECT_TRUE(Child(cells[0], u"Info/DownloadBtn")->isVisible());
    // No page owns these cells, so the test has to take them off the canvas itself.
    for (const auto& cell : cells) Destroy(cell);
}

TEST_F(LibraryTest, ToolsAreForThoseWhoHaveSignedIn) {
    SignIn(Guest);
    Resize({2048, 1536});
    Open();
    ui::ViewManager::Instance().Open(ui::ToolsUI());
    Look("tools");
    // Stays 0 until the signal comes, so 0 after the guest's attempt proves that nothing was
    // dispatched behind the box.
    int asked = 0;
    Inject<CustomizeStoneAddOpenSignal2Cmd>()->AddListener(&context, [&](int source) { asked = source; });
    Press(View(ui::ToolsUI()), u"TopTool/Grid/Btn_Mirror");
    ASSERT_TRUE(Box());
    Answer("Cancel");
    EXPECT_EQ(asked, 0);
    SignIn();
    Press(View(ui::ToolsUI()), u"TopTool/Grid/Btn_Mirror");
    // The same button now goes straight through and hands its source, 2, to the listener.
    EXPECT_EQ(asked, 2);
}
