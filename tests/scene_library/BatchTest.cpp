#include "Library.h"
#include "models/AppSignals.h"
#include "models/SceneSignals.h"
#include "net/Arrivals.h"
#include "scene/library/Commands.h"
#include "scene/library/SceneBatchView.h"

using namespace engine;
using namespace models;

namespace {

class Batch : public LibraryTest {
 protected:
    // Makes a room count as downloaded, with a package in its folder.
    static void Install(const QString& id) {
        QDir().mkpath(Folder(id));
        QFile file(Folder(id) + "/room.m");
        EXPECT_TRUE(file.open(QIODevice::WriteOnly));
        Sql().Execute("update TScene set _is_down = 1, _top_time = 5 where id = ?", {id});
    }
    static QString Folder(const QString& id) { return util::PathIn(util::Util::ScenePath(), id); }
    scene::SceneBatchView* Page(const ui::BaseUI& ui) {
        EXPECT_TRUE(Until([&] { return View(ui); }));
        return static_cast<scene::SceneBatchView*>(View(ui));
    }
    static QString Selected(scene::SceneBatchView* page) { return page->Scenes()->Selected().join(' '); }
};

}  // namespace

TEST_F(Batch, ManyRoomsAreDeletedAtOnce) {
    for (const char* id : {"1001", "1002", "1004", "1005"}) Install(id);
    Install("1009");  // furniture, which the library does not list
    auto* list = Open();
    Tap(Child(list, u"ProductScrollView/FilterPanel/DownBathBtn"));
    auto* page = Page(ui::SceneBatchDeleteUI());
    ASSERT_TRUE(page);
    EXPECT_EQ(Shown(page), "1004 1001 1002 1005 1009") << "what is on the device";
    auto start = Child<UIButton>(page, u"Top/Button_Download");
    EXPECT_FALSE(start->Interactable());
    Tap(Cell(page, "1002"));
    Tap(Cell(page, "1004"));
    EXPECT_EQ(Selected(page), "1002 1004");
    Look("batch-delete");

    // Another function lists other rooms, and those that are no longer listed do not stay selected.
    Tap(Child(page, u"ProductScrollView/FilterPanel/Type/Grid/2"));
    EXPECT_EQ(Shown(page), "1001");
    EXPECT_FALSE(start->Interactable());
    Tap(Child(page, u"Top/Button_Select"));
    Tap(start);
    EXPECT_EQ(Message(), "这 1 个场景删除后可以再次下载使用");
    EXPECT_EQ(Shown(page), "1001");
    Answer();
    Pass(0.3);
    EXPECT_EQ(Shown(page), "");
    Child<UIToggle>(page, u"ProductScrollView/FilterPanel/Type/Grid/31")->SetIsOn(true);
    EXPECT_EQ(Shown(page), "1009");
    Tap(Child(page, u"ProductScrollView/FilterPanel/Type/Grid/0"));
    EXPECT_EQ(Shown(page), "1004 1002 1005 1009");

    EXPECT_TRUE(Until([&] { return !QFileInfo::exists(Folder("1001")) && Scene("1001")->_is_down == 0; }));
    EXPECT_TRUE(QFileInfo::exists(Folder("1002")) && QFileInfo::exists(Folder("1009")));
    EXPECT_EQ(Scene("1001")->_top_time, 0);
    EXPECT_EQ(Scene("1002")->_is_down, 1);
    Tap(Child(page, u"Top/Button_return"));
    EXPECT_TRUE(Until([&] { return Child(Cell(list, "1001"), u"Info/DownloadBtn")->isVisible(); }));
}

// Rooms that were made to order, and the room of the tutorial, have hearts, too.
TEST_F(Batch, FavouritesAreDeletedWhereverTheyComeFrom) {
    SignIn();
    for (const char* id : {"1001", "1002", "1003", "1004"}) Install(id);
    Sql().Execute("update TScene set _is_collect = 1, updated_at = 5000 - id where id < '1005'");
    Sql().Execute("update TScene set belong_id = 2, _owner = ? where id = '1002'", {QString(standin::kAccount)});
    Sql().Execute("update TScene set belong_id = 2, _owner = 'somebody' where id = '1003'");
    Sql().Execute("update TScene set belong_id = 3 where id = '1004'");
    Open();
    Events::Broadcast(JumpInterface, "8");
    auto* list = List(ui::SceneCollectUI());
    EXPECT_EQ(Shown(list), "1001 1002 1004");
    Tap(Child(list, u"ProductScrollView/FilterPanel/DownBathBtn"));
    auto* page = Page(ui::SceneBatchDeleteUI());
    ASSERT_TRUE(page);
    EXPECT_EQ(Shown(page), "1001 1002 1004");
    Tap(Child(page, u"Top/Button_Select"));
    Tap(Child(page, u"Top/Button_Download"));
    Answer();
    EXPECT_TRUE(Until([&] { return Scene("1002")->_is_down == 0 && Scene("1004")->_is_down == 0; }));
    Tap(Child(page, u"Top/Button_return"));
    EXPECT_EQ(Shown(list), "1001 1002 1004") << "they stay favourites";
    const auto heart = Child<UIToggle>(Cell(list, "1002"), u"Info/CollectTogBtn");
    Tap(heart);
    EXPECT_TRUE(Until([&] { return Shown(list) == "1001 1004"; }));
}

// A design has an id of its own, and its room stays.
TEST_F(Batch, DesignsAreDeletedWithoutTheirRooms) {
    SignIn();
    Install("1001");
    for (const char* id : {"a", "b"}) {
        data::TSceneSavedCase design;
        design.id = id;
        design.name = "方案";
        design.sceneId = "1001";
        design._owner = standin::kAccount;
        Sql().InsertOrReplace(design);
        QDir().mkpath(util::PathIn(util::Util::SceneSavedPath(), id));
    }
    Open();
    Tap(Child(View(ui::ScenePageNewUI()), u"TopMenu/Viewport/Content/Grid/4"));
    Tap(Child(List(ui::SceneSavedUI()), u"ProductScrollView/FilterPanel/DownBathBtn"));
    auto* page = Page(ui::SceneBatchDeleteUI());
    ASSERT_TRUE(page);
    EXPECT_EQ(GetText(page, u"Top/Text_title"), "已保存场景管理");
    Tap(Child(page, u"ProductScrollView/FilterPanel/Type/Grid/3"));
    EXPECT_EQ(Shown(page), "");
    EXPECT_EQ(page->findChild<QQuickItem*>("EmptyPanel")->property("text"), "没有已保存的场景");
    Tap(Child(page, u"ProductScrollView/FilterPanel/Type/Grid/0"));
    EXPECT_EQ(Shown(page), "a b");
    Tap(Cell(page, "b"));
    Tap(Child(page, u"Top/Button_Download"));
    EXPECT_EQ(Message(), "删除后这 1 个保存场景将被清除无法找回");
    Pass(0.2);
    EXPECT_TRUE(Sql().GetSavedCaseById("b"));
    Answer();
    EXPECT_TRUE(Until([&] { return Shown(List(ui::SceneSavedUI())) == "a"; }));
    EXPECT_FALSE(Sql().GetSavedCaseById("b"));
    EXPECT_FALSE(QFileInfo::exists(util::PathIn(util::Util::SceneSavedPath(), "b")));
    EXPECT_TRUE(QFileInfo::exists(util::PathIn(util::Util::SceneSavedPath(), "a")));
    EXPECT_TRUE(Scene("1001")->_is_down == 1 && QFileInfo::exists(Folder("1001")));

    // Deleting many designs does not hold up a frame.
    QStringList ids;
    for (int i = 0; i < 250; ++i) {
        data::TSceneSavedCase design;
        design.id = QStringLiteral("many-%1").arg(i);
        Sql().InsertOrReplace(design);
        ids << design.id;
    }
    const auto left = [] {
        return Sql().QueryList<data::SqliMode>("select id from TSceneSavedCase where id like 'many-%'").size();
    };
    Inject<models::SceneBatchDeleteFinishSignal2Cmd>()->Dispatch(ids.join(','), true);
    EXPECT_EQ(left(), 150u);
    EXPECT_TRUE(Until([&] { return left() == 0; }));
}

// On a slow device, the user taps on while a list is still being searched for.
TEST_F(Batch, AllAreThoseThatWereAskedFor) {
    SignIn();
    for (const char* id : {"1001", "1002", "1004"}) {
        data::TSceneSavedCase design;
        design.id = QStringLiteral("of") + id;
        design.sceneId = id;
        design._owner = standin::kAccount;
        Sql().InsertOrReplace(design);
    }
    Open();
    {
        const SlowWork slow;
        Tap(Child(View(ui::ScenePageNewUI()), u"TopMenu/Viewport/Content/Grid/4"));
        Tap(Child(View(ui::SceneSavedUI()), u"ProductScrollView/FilterPanel/DownBathBtn"));
        EXPECT_FALSE(View(ui::SceneBatchDeleteUI())) << "there would be nothing on it";
    }
    auto* page = Page(ui::SceneBatchDeleteUI());
    ASSERT_TRUE(page);
    EXPECT_EQ(Shown(page).split(' ').size(), 3);
    {
        const SlowWork slow;
        Tap(Child(page, u"ProductScrollView/FilterPanel/Type/Grid/2"));
        Tap(Child(page, u"Top/Button_Select"));
        Pass(0.5);
        Look("batch-searching");
        Tap(Child(page, u"Top/Button_Download"));
        EXPECT_FALSE(Box()) << "the designs of all kinds would be deleted";
    }
    EXPECT_EQ(Shown(page), "of1001");
    EXPECT_EQ(Selected(page), "of1001");
    Tap(Child(page, u"Top/Button_Download"));
    EXPECT_EQ(Message(), "删除后这 1 个保存场景将被清除无法找回");
    {
        // Who does not wait is left alone.
        Answer("Cancel");
        Pass(0.3);
        const SlowWork slow;
        Tap(Child(page, u"ProductScrollView/FilterPanel/Type/Grid/0"));
        Tap(Child(page, u"Top/Button_Select"));
        Tap(Child(TestStage().Overlay(), u"WaitingMask/Card/Button_Close"));
    }
    EXPECT_EQ(Shown(page).split(' ').size(), 3);
    EXPECT_EQ(Selected(page), "");
}

TEST_F(Batch, WhatIsMissingIsListedByItself) {
    Install("1002");
    Open();
    ui::ViewManager::Instance().Open(ui::SceneNoDownloadUI());
    auto* list = List(ui::SceneNoDownloadUI());
    Tap(Child(list, u"ProductScrollView/FilterPanel/Order/Viewport/Content/Grid/3"));  // the newest first
    EXPECT_EQ(Shown(list), "1007 1004 1001 1003 1005 1006 1008");
    Look("not-downloaded");
    EXPECT_TRUE(Child(list, u"ProductScrollView/FilterPanel/Type/Grid/31")) << "one can ask for furniture, too";
    net::TellArrival(net::DownloadType::Scene, {"1003"}, net::Arrival::Here);
    EXPECT_EQ(Shown(list), "1007 1004 1001 1005 1006 1008");
    Tap(Child(list, u"ProductScrollView/FilterPanel/DownloadBtn"));
    EXPECT_EQ(Shown(Page(ui::SceneBatchDownloadUI())), "1007 1004 1001 1005 1006 1008");
}

TEST_F(Batch, ManyRoomsAreDownloadedAtOnce) {
    SignIn();
    auto* list = Open();
    {
        const SlowWork slow;
        Tap(Child(list, u"ProductScrollView/FilterPanel/DownloadBtn"));
        EXPECT_TRUE(OptionalChild(TestStage().Overlay(), u"WaitingMask"));
    }
    auto* page = Page(ui::SceneBatchDownloadUI());
    ASSERT_TRUE(page);
    auto start = Child<UIButton>(page, u"Top/Button_Download");
    Child<UIToggle>(page, u"ProductScrollView/FilterPanel/Type/Grid/31")->SetIsOn(true);
    EXPECT_TRUE(Shown(page).contains("1009")) << "furniture is not here either";
    Child<UIToggle>(page, u"ProductScrollView/FilterPanel/Type/Grid/2")->SetIsOn(true);
    Shown(page);
    {
        const SlowWork slow;
        Child<UIToggle>(page, u"ProductScrollView/FilterPanel/Type/Grid/0")->SetIsOn(true);
        Tap(Child(page, u"Top/Button_Select"));
    }
    EXPECT_EQ(Shown(page).split(' ').size(), 8);
    EXPECT_EQ(page->Scenes()->Selected().size(), 8);
    Tap(Cell(page, "1007"));
    EXPECT_EQ(page->Scenes()->Selected().size(), 7);

    server.Add({.path = ".zip", .times = 0, .stall = 100});
    Tap(start);
    Tap(start);
    EXPECT_EQ(net::SceneDownloader::Instance().TotalCount(), 7) << "each once";
    Pass(0.3);
    Look("batch-download");
    server.ClearFaults();
    net::SceneDownloader::Instance().AbortAll();
    Tap(start);
    // Rooms that have arrived leave the page.
    EXPECT_TRUE(Until([&] { return Shown(page) == "1007"; }));
    EXPECT_FALSE(start->Interactable());
}
