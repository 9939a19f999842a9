/*
 * Drives the main menu by taps, keys and broadcasts and checks what the user then sees. Tabs swap
 * the page and the buttons on top, badges show counts of new stones and scenes, and opening the
 * menu may offer a new version. Searches are followed through the signals they send. Settings that
 * the menu reads when it opens, such as the last banner or the server's version, have to be set
 * before the menu is called up.
 */
#include <QtTest/QTest>

#include "Home.h"
#include "catalogue/Register.h"
#include "engine/platform/Album.h"
#include "models/OwnStoneSignals.h"
#include "models/SceneSignals.h"
#include "models/SearchSignals.h"
#include "scene/Register.h"
#include "util/AppConst.h"

using namespace engine;
using namespace models;
using namespace records;
using util::AppConst;

namespace {

// The tabs open pages for scenes and stones, so their bindings are added to those of the home
// shell.
class MenuTest : public HomeTest {
 protected:
    MenuTest() {
        scene::BindLibrary(context);
        catalogue::BindStones(context);
    }
};

}  // namespace

// Some pages are stubs here: see UI/.
TEST_F(MenuTest, TabsOpenTheirPagesUnderTheirOwnTopBar) {
    QQuickItem* menu = Menu(MainMenuType::HOME);
    // Lists the visible buttons in a fixed order, read afresh at each call, so one text shows both
    // what appeared and what went away.
    const auto top = [&] {
        QStringList shown;
        for (const QString name : {"SearchDazide", "DazIdeHelpBtn", "SearchBtn", "CameraBtn", "AiBtn", "FilterBtn"}) {
            if (Child(menu, QString("Top/" + name))->isVisible()) shown << name;
        }
        return shown.join(' ');
    };
    EXPECT_EQ(top(), "SearchDazide DazIdeHelpBtn");
    testing_ui::Look("home-slabs");

    Tap(Child(menu, u"Bottom/Stone"));
    // A QPointer turns null when its view is destroyed. The comparison after the second tap
    // therefore fails if the page was built anew instead of being kept.
    const QPointer<ui::BaseView> stones = View(ui::StoneAllUI());
    EXPECT_TRUE(stones);
    EXPECT_EQ(model->CurMenu, MainMenuType::STONE);
    EXPECT_EQ(top(), "SearchBtn CameraBtn AiBtn FilterBtn");
    EXPECT_EQ(Child<UIButton>(menu, u"Top/FilterBtn")->Text(), "筛选品种");
    Tap(Child(menu, u"Bottom/Stone"));
    EXPECT_EQ(View(ui::StoneAllUI()), stones);

    Tap(Child(menu, u"Bottom/AddProduct"));
    EXPECT_FALSE(View(ui::StoneAllUI()));
    EXPECT_EQ(top(), "SearchBtn CameraBtn AiBtn");

    // A jump from elsewhere has to change the tab inside the menu that is open, not put up a
    // second one.
    Events::Broadcast(JumpInterface, "stone");
    EXPECT_TRUE(View(ui::StoneAllUI()));
    EXPECT_EQ(View(ui::MainMenuUI()), menu);
}

TEST_F(MenuTest, TabsCountWhatIsNew) {
    // New ids are held as a list with commas, and the badge shows how many there are: "1,2" gives
    // 2.
    home->InitNewList(ENewPage::StoneAll, "1,2");
    home->InitNewList(ENewPage::SceneAll, "1,2,3");
    // A name that differs from the current banner makes that banner news. Opening the menu sets
    // the mark and remembers the new name.
    AppConst::MessageRedDot = "banner/old.jpg";
    QQuickItem* menu = Menu(MainMenuType::SCENE);
    const auto badge = [&](const char* tab) {
        return Child(menu, QStringLiteral("Bottom/%1").arg(tab))->property("badge").toString();
    };
    EXPECT_EQ(badge("Stone"), "2");
    EXPECT_EQ(AppConst::SceneCustomNew(), 1);
    EXPECT_EQ(AppConst::MessageRedDot(), "banner/custom-1.jpg");

    Events::Broadcast(UpdataNewBanner, 0);
    // The badge stands at 3 for the three scenes in the list, and falls to 1 once that list has
    // been cleared below.
    EXPECT_EQ(badge("Scene"), "3");

    for (ENewPage page : {ENewPage::StoneAll, ENewPage::SceneAll}) {
        // The list is emptied before the signal goes out, so whoever counts on hearing it finds
        // nothing left.
        home->ClearNewList(page);
        Dispatch<SceneSeeSignal2UI>(page);
    }
    EXPECT_EQ(badge("Stone"), "");
    EXPECT_EQ(badge("Scene"), "1");  // the banner for those who order their own scenes
}

TEST_F(MenuTest, ABannerThatWasTakenAwayIsNoNews) {
    // The row has to go before the menu opens, since that is when the banner is compared with the
    // remembered name.
    Sql().Execute("delete from TCommonFile where tag = 'CustomizeBanner'");
    AppConst::MessageRedDot = "banner/old.jpg";
    ASSERT_TRUE(Menu(MainMenuType::SCENE));
    EXPECT_EQ(AppConst::SceneCustomNew(), 0);
    EXPECT_EQ(AppConst::MessageRedDot(), "banner/old.jpg");  // so that the next banner counts as new
}

TEST_F(MenuTest, TheNewVersionIsOfferedOnceARun) {
    int restored = 0;  // own products that are missing here are restored once a run, too
    // The listener must be there before the first menu opens, or an early restore would go
    // uncounted.
    Inject<CustomizeStoneDownloadSignal2Cmd>()->AddListener(&context, [&](auto...) { ++restored; });
    VersionInfo version;
    version.NewVersion = "9.1";
    version.UpdateLog = "场景加载更快";
    version.IsNew = true;
    // The menu reads the version from the model, so it is filled in as if the server had already
    // answered.
    model->ServerVersionInfo = version;
    Device::Override("channel", "OPPO");
    Menu(MainMenuType::SCENE);
    ASSERT_TRUE(Box());
    testing_ui::Look("home-update");
    // Agreeing leads to a second box that names the store of this channel.
    Answer();
    EXPECT_EQ(Message(), "请前往OPPO应用商店进行更新！");  // the other stores open in the browser
    Answer();
    // The override would otherwise outlast this part of the test.
    Device::Override("channel", {});
    // The offer is marked as used up in the model, which is why the second opening shows no box.
    EXPECT_FALSE(model->ServerVersionInfo().IsNew);
    Menu(MainMenuType::SCENE);
    EXPECT_FALSE(Box());
    EXPECT_LE(restored, 1);
}

TEST_F(MenuTest, TheTopBarSearches) {
    QQuickItem* menu = Menu(MainMenuType::HOME);
    Tap(Child(menu, u"Top/SearchDazide"));
    Type("雪花白");
    Tap(Child(menu, u"Top/Title"));  // leaving the field is no search
    EXPECT_FALSE(View(ui::StoneCollectLandscapeUI()));
    Tap(Child(menu, u"Top/SearchDazide"));
    // Return sends the search with the word still in the field, although the field was left in
    // between.
    QTest::keyClick(&TestStage(), Qt::Key_Return);
    ASSERT_TRUE(View(ui::StoneCollectLandscapeUI()));
    EXPECT_EQ(View(ui::StoneCollectLandscapeUI())->Given<QString>(), "雪花白");
    EXPECT_EQ(Child<UIInput>(menu, u"Top/SearchDazide")->InputText(), "") << "whoever comes back sees all slabs";

    // Three signals write into one list, so a search of the wrong kind shows up as well.
    QStringList searched;
    Inject<PhotoSearchSignal2Cmd>()->AddListener(&context, [&](QString photo) { searched << photo; });
    Inject<SearchMainSignal2Cmd>()->AddListener(&context, [&](QString) { searched << "page"; });
    Inject<SearchSignal2Cmd>()->AddListener(&context, [&](SearchType, QString word) { searched << word; });
    Events::Broadcast(JumpInterface, "stone");
    Tap(Child(menu, u"Top/SearchBtn/DirectBtn"));
    EXPECT_EQ(searched.join(' '), "page") << "nobody has typed a word yet";
    // Cleared so that the final count of one can come from the camera alone.
    searched.clear();
    // The picture is laid ready before the taps. The first tap is stopped for want of a network
    // and the second for want of an account, and the third goes through.
    Album::AnswerNextPick({":/UI/HomePage/MainMenuView.qml"});
    Net(false);
    Tap(Child(menu, u"Top/CameraBtn"));
    EXPECT_EQ(Message(), "该功能需连网操作\n请确认连网后使用");
    Answer();
    Net(true);
    SignIn(Guest);
    Tap(Child(menu, u"Top/CameraBtn"));
    ASSERT_TRUE(Box()) << "a guest is asked to sign in";
    Answer("Cancel");
    SignIn();
    Tap(Child(menu, u"Top/CameraBtn"));
    // The photo is not expected at once after the tap, hence the wait.
    EXPECT_TRUE(Until([&] { return searched.size() == 1; }));
}
