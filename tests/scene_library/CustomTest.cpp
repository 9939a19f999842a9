/*
 * Drives the pages for custom rooms and for AR templates against a test server, a local database
 * and files on disk. Two signals declared here are bound to the sync and banner commands, so a
 * test can start either request by itself. A typical path is SignIn, then Sync, which waits until
 * the reply has been dealt with, then Stored, which reads back the rooms of whoever is signed in.
 * The local user, the rows and the room folders are shared by the steps of a test, so the order of
 * its statements matters.
 */
#include "Library.h"
#include "models/AccountSignals.h"
#include "models/SceneSignals.h"
#include "net/Arrivals.h"
#include "scene/library/CustomScenes.h"
#include "scene/library/SceneARView.h"
#include "scene/library/SceneCustomNewView.h"
#include "util/Missing.h"

using namespace engine;
using namespace models;

namespace {

// Signals of the tests' own, so that a dispatch runs the one command bound to it in the
// constructor. PagesTest.cpp declares a SyncSignal as well; the unnamed namespace keeps the two
// types apart.
struct SyncSignal : Signal<> {};
struct BannerSignal : Signal<> {};

// The base constructor has bound the scene library to the same context before these two bindings
// are added.
class Custom : public LibraryTest {
 protected:
    Custom() {
        context.BindCommands<SyncSignal, scene::SceneCustomSyncCmd>();
        context.BindCommands<BannerSignal, scene::SceneCustomAdCmd>();
    }
    // Sends one sync and returns when its effects can be checked. `meanwhile` runs between the
    // dispatch and the first wait, which is the moment to change the user under a pending request.
    // `isHeard` is false where the server keeps failing: the operation then stays among the
    // missing ones, and waiting for it to leave would time out.
    void Sync(
        const std::function<void()>& meanwhile = [] {}, bool isHeard = true) {
        // Earlier syncs of the same test are still in the list, so the wait is for one more than
        // before: with 2 calls logged, it ends at the third.
        const size_t calls = server.Calls("getuserscene").size();
        Dispatch<SyncSignal>();
        meanwhile();
        EXPECT_TRUE(Until([&] { return server.Calls("getuserscene").size() > calls; }));
        // A logged call only proves that the request was sent. The operation leaves the missing
        // ones when an answer has been accepted.
        const auto isMissing = [] {
            return util::Missing::Instance().Operations().contains("third_private/getuserscene");
        };
        EXPECT_TRUE(!isHeard || Until([&] { return !isMissing(); }))
            << "until then the same question is not sent again";
        // Gives late effects time to show. Checks that nothing has changed depend on this, since
        // they have no event to wait for.
        Pass(0.2);
    }
    // Returns the current user's room ids in one string. The list is delivered later, hence the
    // wait for Done() before Value(). Sorting makes the result independent of the query's order,
    // but it compares text, so "2001" comes before "34".
    QString Stored() {
        const auto found = scenes->GetSceneCusteList();
        EXPECT_TRUE(Until([&] { return found.Done(); }));
        QStringList ids = found.Value();
        ids.sort();
        return ids.join(' ');
    }
    // Where this leads depends on the user's rooms: the tests below find SceneCustomNewUI if there
    // are some and SceneCustomEmptyUI if there are none.
    void OpenTab() {
        Open();
        Tap(Child(View(ui::ScenePageNewUI()), u"TopMenu/Viewport/Content/Grid/3"));
    }
};

}  // namespace

// Their company had the room made for both, and either of them may lose it.
TEST_F(Custom, ARoomOfTwoColleaguesGoesWithTheLastOfThem) {
    // With "" the reply is `"data":[]`, a success that lists no rooms, which is what takes a room
    // from the user. A failed request must not have that effect.
    const auto sync = [&](const char* rooms) {
        server.Add({.path = "getuserscene", .body = QStringLiteral(R"({"status":1,"data":[%1]})").arg(rooms)});
        Sync();
    };
    constexpr const char* kRoom = R"({"id":"77","name":"展厅","belong_id":2})";
    SignIn();
    const records::UserInfo one = model->LocalUserInfo();
    // A copy that differs in the account alone, so both users count as the same in everything
    // else.
    records::UserInfo two = one;
    two.Account = "13900000000";
    sync(kRoom);
    EXPECT_TRUE(Until([&] { return Stored() == "77"; }));
    // The file shows later whether the room itself was deleted or just taken off one user's list.
    Put(util::Util::ScenePath() + "77/room.m");
    model->SetLocalUserInfo(two);
    sync(kRoom);
    EXPECT_TRUE(Until([&] { return Stored() == "77"; }));
    model->SetLocalUserInfo(one);
    // No sync comes before this check. The second user's sync brought the same id, and that must
    // not have moved the room from one owner to the other.
    EXPECT_EQ(Stored(), "77");
    model->SetLocalUserInfo(two);
    // The second user loses the room: his list becomes empty, while the first keeps both the entry
    // and the file.
    sync("");
    EXPECT_TRUE(Until([&] { return Stored() == ""; }));
    model->SetLocalUserInfo(one);
    EXPECT_EQ(Stored(), "77");
    EXPECT_TRUE(QFile::exists(util::Util::ScenePath() + "77/room.m"));
    // Now nobody is left who has the room, so its file has to go too.
    sync("");
    EXPECT_TRUE(Until([&] { return !QFile::exists(util::Util::ScenePath() + "77/room.m"); }));
    EXPECT_EQ(Stored(), "");
}

// Begins with 2001 and 34 of the account and 35 of another user. Failed syncs leave all three
// alone; the good one drops 34 and brings 2002.
TEST_F(Custom, TheScenesOfTheAccountAreOnTheDevice) {
    SignIn();
    // Writes both halves of a downloaded room, the row and a file in its folder. Without the file,
    // the later check that 34 has been removed from the disk would prove nothing.
    const auto add = [](const QString& id, const QString& owner = standin::kAccount) {
        data::TScene row;
        row.id = id;
        row.belong_id = 2;
        row._is_down = 1;
        row._owner = owner;
        Sql().InsertOrReplace(row);
        QDir().mkpath(util::PathIn(util::Util::ScenePath(), id));
        QFile file(util::PathIn(util::Util::ScenePath(), id, "room.m"));
        EXPECT_TRUE(file.open(QIODevice::WriteOnly));
    };
    add("2001");
    add("34");
    add("35", "13900000000");

    // A refusal or a broken reply takes no room away. After a failure the application asks again and again; a request
    // that comes meanwhile gets the answer to that.
    for (const standin::Fault& fault : {standin::Fault{.path = "getuserscene", .times = 0, .status = 500},
                                        standin::Fault{.path = "getuserscene", .refusal = "请稍后"}}) {
        server.ClearFaults({fault});
        // For the fault with status 500 the comparison is false, so Sync does not wait for an
        // acceptance that cannot come.
        Sync([] {}, fault.status == 0);
        EXPECT_EQ(Stored(), "2001 34");
    }
    // Nor does an answer that arrives after another user has signed in.
    const records::UserInfo user = model->LocalUserInfo();
    // The user changes after the request has gone out. Its answer concerns the first user, so it
    // may neither add rooms to the other one nor remove his 35.
    Sync([&] {
        records::UserInfo other = user;
        other.Account = "13900000000";
        other.AuthKey = "another";
        model->SetLocalUserInfo(other);
    });
    EXPECT_EQ(Stored(), "35") << "his own";
    // The first user's list is unchanged too, so the late answer was dropped and not filed under
    // his account.
    model->SetLocalUserInfo(user);
    EXPECT_EQ(Stored(), "2001 34");
    Sync();
    EXPECT_TRUE(Until([&] { return Stored() == "2001 2002"; }));
    EXPECT_FALSE(QFileInfo::exists(util::PathIn(util::Util::ScenePath(), "34", "room.m")));
    EXPECT_TRUE(QFileInfo::exists(util::PathIn(util::Util::ScenePath(), "35", "room.m"))) << "somebody else's";
    // The row was added without a name, so this one comes from the reply. The two checks after it
    // show that the update left the download mark and the owner in place; a lost mark would offer
    // the room for download again.
    EXPECT_EQ(Scene("2001")->name, "滨江府 · 林宅餐厅");
    EXPECT_EQ(Scene("2001")->_is_down, 1);
    EXPECT_EQ(Scene("2001")->_owner, standin::kAccount);
    EXPECT_TRUE(
        Until([&] { return !server.Calls(Scene("2001")->PackageUrl()).empty(); }));  // a newer package comes at once

    Dispatch<BannerSignal>();
    ASSERT_TRUE(Until([&] { return !scenes->CustBannerList().empty(); }));
    OpenTab();
    auto* page = List(ui::SceneCustomNewUI());
    ASSERT_TRUE(page);
    // 2001 and 2002; the other user's 35 is on the device but not on this page.
    EXPECT_EQ(page->Scenes()->Ids().size(), 2);
    Look("custom-list");
    add("2003");
    Inject<AccountRowsSignal2UI>()->Dispatch();  // the rooms may arrive after the page has opened
    // Shown waits for the list's search to end, as ids read too early could still be the old two.
    // With 2003 there are three.
    EXPECT_EQ(Shown(page).split(' ').size(), 3);
    const double head = Child(page, u"ProductScrollView/FilterPanel")->height();
    // The size arrives as text, "1800,400". The panel grows by 424, the 400 of the picture and 24
    // more, so its height has to be read before this call.
    static_cast<scene::SceneCustomNewView*>(page)->InitView("1800,400", "banner/custom-2.jpg");
    EXPECT_EQ(Child(page, u"ProductScrollView/FilterPanel")->height(), head + 424);
    Look("custom-activity");
    Tap(Child(page, u"ProductScrollView/FilterPanel/Ad/Right/Button"));
    EXPECT_TRUE(Until([&] { return GetText(page, u"Message/Content/Phone") == "400-800-0015"; }));
    Look("custom-contact");
    Tap(Child(page, u"Message/Content/Submit"));
    Tap(Child(page, u"ProductScrollView/FilterPanel/DownBathBtn"));
    ASSERT_TRUE(View(ui::SceneBatchDeleteUI()));
    Look("custom-batch");

    // The older page lists the same three rooms, but its banner has no button for contact.
    ui::ViewManager::Instance().Open(ui::SceneCustomUI());
    page = List(ui::SceneCustomUI());
    EXPECT_EQ(page->Scenes()->Ids().size(), 3);
    EXPECT_FALSE(Child(page, u"ProductScrollView/FilterPanel/Ad/Right/Button")->isVisible());
    Look("custom-list-older");
}

// No SignIn comes first, so there are no rooms and the tab opens the page that shows what can be
// ordered.
TEST_F(Custom, WhoHasNoneSeesWhatCanBeHad) {
    Dispatch<SceneCustomEmptyAdSignal2Cmd>();
    ASSERT_TRUE(Until([&] { return scenes->CustEmptyBannerList().size() == 2; }));
    server.Add({.path = "getSceneCustomizeTel", .times = 3, .status = 500});  // the number is asked for again and again
    OpenTab();
    ASSERT_TRUE(Until([] { return View(ui::SceneCustomEmptyUI()); }));
    QQuickItem* page = View(ui::SceneCustomEmptyUI());
    const auto pictures = Child(page, u"ScrollView/Viewport/Content/Pictures")->childItems();
    // Heights are compared only when no picture is waiting any more, since loading may still
    // change the layout.
    EXPECT_TRUE(Until([&] {
        return std::none_of(pictures.begin(), pictures.end(),
                            [](auto* one) { return one->property("waiting").toBool(); });
    }));
    // The picture is 1800 by 400 and is stretched to a width of 1952: 1952 / 1800 * 400 is about
    // 433.8, give or take 1. Writing 1952.0 avoids an integer division, which would give 400.
    EXPECT_NEAR(pictures.at(0)->height(), 1952.0 / 1800 * 400, 1);
    Look("custom-empty");
    Resize({1200, 540});
    Look("custom-empty-phone");
    Resize({1280, 960});
    Tap(Child(page, u"ScrollView/Viewport/Content/FilterPanel/CustomBtn"));
    EXPECT_TRUE(Child(page, u"Message")->isVisible());
    // The fault covers three requests, so the number can appear only after a later one has
    // succeeded.
    EXPECT_TRUE(Until([&] { return GetText(page, u"Message/Content/Phone") == "400-800-0015"; }));
    Look("custom-empty-contact");

    // The first rooms may arrive while that page is open.
    SignIn();
    Sync();
    // Both halves are needed: the list has to open and the empty page has to close.
    EXPECT_TRUE(Until([] { return View(ui::SceneCustomNewUI()) && !View(ui::SceneCustomEmptyUI()); }));
}

TEST_F(Custom, BannersAreReplacedWithTheirPictures) {
    const auto picture = [](const char* name) {
        const QString path = util::Util::BannerPath() + name;
        QFile file(path);
        EXPECT_TRUE(file.open(QIODevice::WriteOnly));
        return path;
    };
    const QString gone = picture("a.jpg"), stays = picture("custom-1.jpg");
    // The list as an earlier fetch would leave it. The `?v=1` belongs to the address but not to
    // the file a.jpg, so the cleanup has to match the two without it.
    scenes->CustBannerList = {{"banner/a.jpg?v=1", ""}, {"banner/custom-1.jpg", ""}};
    server.Add({.path = "scenecu_carousel", .status = 500});
    Dispatch<BannerSignal>();
    EXPECT_TRUE(Until([&] { return server.Calls("scenecu_carousel").size() == 1; }));
    // The failed fetch should change nothing, so there is only time to wait for. Both banners and
    // the picture must still be there.
    Pass(0.2);
    EXPECT_TRUE(QFile::exists(gone) && scenes->CustBannerList().size() == 2);
    Dispatch<BannerSignal>();
    // The new list starts with custom-1.jpg, which was in the old one as well, so its file stays
    // while that of a.jpg goes. The files are checked without a wait: the cleanup must be done
    // once the new list can be seen.
    EXPECT_TRUE(Until([&] { return scenes->CustBannerList().at(0).imgurl == "banner/custom-1.jpg"; }));
    EXPECT_FALSE(QFile::exists(gone));
    EXPECT_TRUE(QFile::exists(stays));
}

TEST_F(Custom, ATemplateForTheCameraIsFetchedAndDeleted) {
    SignIn();
    Open();
    Tap(Child(View(ui::ScenePageNewUI()), u"TopTool/Btn_AR"));
    QQuickItem* page = View(ui::SceneARUI());
    ASSERT_TRUE(page);
    // Leaves out hidden cells and those marked empty, and looks them up anew at each call, because
    // choosing another type changes what the cells show.
    const auto cells = [&] {
        std::vector<scene::ItemSceneAr*> shown;
        for (auto* cell : page->findChildren<scene::ItemSceneAr*>())
            if (cell->isVisible() && !cell->property("empty").toBool()) shown.push_back(cell);
        return shown;
    };
    ASSERT_EQ(cells().size(), 2u);
    // A QPointer turns null if the page destroys the cell, where a plain pointer would dangle.
    QPointer<scene::ItemSceneAr> cell = cells()[0];
    const QString id = cell->GetId(), folder = util::PathIn(util::Util::ARPath(), id);
    auto download = Child<UIButton>(cell, u"Info/DownloadBtn");
    const auto bin = Child(cell, u"DeleteBtn");
    // The buttons have different parents, so their areas are compared in scene coordinates.
    EXPECT_FALSE(
        bin->mapRectToScene(bin->boundingRect()).intersects(download->mapRectToScene(download->boundingRect())))
        << "who taps twice would delete it";
    EXPECT_EQ(GetText(cell, u"Info/Name"), Sql().Find<data::TArTemplate>(id)->name);
    EXPECT_EQ(GetText(cell, u"Info/NoText"), "NO." + Sql().Find<data::TArTemplate>(id)->sn);
    Net(false);
    Tap(download);
    ASSERT_TRUE(Box());
    EXPECT_EQ(Message(), "该功能需连网操作\n请确认连网后使用");
    Answer();
    Net(true);
    // At 102400 bytes a second the download lasts long enough for its label and slider to be seen.
    // Clearing the faults then lets it finish.
    server.Add({.path = ".zip", .times = 0, .bytesPerSecond = 100 << 10});
    Tap(download);
    EXPECT_TRUE(Until([&] { return download->Text() == u"下载中" && Child(cell, u"Slider_download")->isVisible(); }));
    server.ClearFaults();
    EXPECT_TRUE(Until([&] { return !download->isVisible(); }));
    EXPECT_EQ(Sql().Find<data::TArTemplate>(id)->_is_down, 1);
    EXPECT_TRUE(QFileInfo::exists(folder + "/mask.png"));
    Look("ar");

    Tap(Child(page, u"BackGround/ProductScrollView/FilterPanel/Type/Grid/1"));
    ASSERT_EQ(cells().size(), 1u);
    Tap(Child(page, u"BackGround/ProductScrollView/FilterPanel/Type/Grid/0"));
    cell = cells()[0];
    // `folder` was built from this id, so the checks below make sense only if the first cell shows
    // the same template again.
    ASSERT_EQ(cell->GetId(), id);
    // Deleting also works while a newer package arrives by itself.
    server.Add({.path = ".zip", .times = 0, .delay = -1});
    data::NoteNewPackage(data::PackageKind::Ar, id);
    net::FetchNewPackages(&Sql());
    // Unlike a scene, a template is deleted without a question, so the file is gone right after
    // the tap.
    Tap(Child(cell, u"DeleteBtn"));
    EXPECT_FALSE(QFileInfo::exists(folder + "/mask.png"));
    download = Child<UIButton>(cell, u"Info/DownloadBtn");
    // The pending automatic fetch does not count as a download of the user's. The label changes
    // only when he taps, even though the server is still silent.
    EXPECT_EQ(download->Text(), "下载");
    Tap(download);
    EXPECT_EQ(download->Text(), "下载中");
    server.ClearFaults();
    EXPECT_TRUE(Until([&] { return QFileInfo::exists(folder + "/mask.png"); }));
}

TEST_F(Custom, ATemplateKeepsItsStateWhileTheListScrolls) {
    SignIn();
    data::TArTemplate row = Sql().QueryList<data::TArTemplate>("select * from TArTemplate limit 1").at(0);
    for (int i = 0; i < 40; ++i) {
        row.id = QString::number(9000 + i);
        // Higher values come first: 9000 gets 1000 and stands at index 0, while 9039 gets 961.
        row.sort = 1000 - i;
        Sql().InsertOrReplace(row);
    }
    ui::ViewManager::Instance().Open(ui::SceneARUI());
    auto* list = Child<ui::CellList>(View(ui::SceneARUI()), u"BackGround/ProductScrollView");
    const auto goTo = [&](int index) {
        list->MoveToCell(index);
        Pass(0.1);
    };
    // Moves 9000 out of view, so that no visible cell shows it when its arrival is told.
    goTo(39);
    Sql().Execute("update TArTemplate set _is_down = 1 where id = '9000'");
    net::TellArrival(net::DownloadType::Ar, {"9000"}, net::Arrival::Here);
    goTo(0);
    // The list holds hidden cells too, so the one that counts must be visible and carry the id.
    const auto cells = list->findChildren<scene::ItemSceneAr*>();
    const auto first = std::find_if(cells.begin(), cells.end(),
                                    [](auto* cell) { return cell->isVisible() && cell->GetId() == "9000"; });
    // Has to be an ASSERT: `first` is dereferenced next, which is undefined at end().
    ASSERT_NE(first, cells.end());
    EXPECT_FALSE(Child(*first, u"Info/DownloadBtn")->isVisible());
}
