// The rooms that were made for the user, in the real window and against the real server: the rooms, their orders, and
// the way from a room through a brand to a photo of the user's own. Pictures: out/pictures/design-o*.png.
#include "account/Commands.h"
#include "app/Design.h"
#include "catalogue/brands/DownloadEnterpriseView.h"
#include "models/StoneSignals.h"
#include "records/MineMenuType.h"

// Goes in one walk from the user's own rooms to the orders, into a room, and from there through a
// brand to the photo page. The pages follow one another, so a step that fails to arrive ends the
// test.
TEST_F(Design, OwnRoomsAndTheWayToOnesOwnPhoto) {
    Arrive();
    // Reports a sign-in without going through the form, which is enough to have the user's rooms
    // fetched. The count below watches the local database until both are there.
    Inject<account::SignedInSignal4Cmd>()->Dispatch();
    const auto scenes = [] {
        return SqlMgr::Instance().QueryList<data::TScene>("select * from TScene where belong_id = 2").size();
    };
    ASSERT_TRUE(Until([&] { return scenes() == 2; }));
    Press(ui::MainMenuUI(), u"Bottom/Scene");
    ASSERT_TRUE(Arrives(ui::ScenePageNewUI()));
    Press(ui::ScenePageNewUI(), u"TopMenu/Viewport/Content/Grid/3");
    ASSERT_TRUE(Arrives(ui::SceneCustomNewUI()));
    Step("o1-own-rooms");

    Press(ui::MainMenuUI(), u"Bottom/Mine");
    ASSERT_TRUE(Arrives(ui::MinePageUI()));
    Pass(0.5);
    // The name of the toggle ends in the number of the menu entry, so it follows the enum if that
    // is reordered.
    Press(ui::MinePageUI(),
          QStringLiteral("LeftPanel/Grid/Viewport/Content/Toggle%1").arg(int(records::MineMenuType::MyOrder)));
    ASSERT_TRUE(Arrives(ui::MineMyOrderUI()));
    Step("o2-orders");

    Press(ui::MainMenuUI(), u"Bottom/Scene");
    ASSERT_TRUE(Arrives(ui::ScenePageNewUI()));
    // The third tab was left open above, so the first one is chosen before a room is entered.
    Press(ui::ScenePageNewUI(), u"TopMenu/Viewport/Content/Grid/1");
    EnterRoom();
    Tool("Right/Rect/Unfold/Btn_Film");
    ASSERT_TRUE(Arrives(ui::SceneDownloadedUI()));
    Step("o3-film");
    Press(ui::SceneDownloadedUI(), u"TopMenu/Rect/ReturnBtn");
    ASSERT_TRUE(Arrives(ui::Scene3dHomeViewUI()));

    Inject<models::DownloadCenterSignal2Cmd>()->Dispatch(2);
    // Looks the card up at each call, because it may not exist yet when the page arrives.
    const auto card = [] { return FirstOfType<catalogue::ItemDownloadEnterprise>(View(ui::DownloadEnterpriseUI())); };
    ASSERT_TRUE(Arrives(ui::DownloadEnterpriseUI()) && Until([&] { return card() && card()->isVisible(); }));
    Step("o4-brands");
    Tap(Child(card(), u"DetailBtn"));
    ASSERT_TRUE(Until([] { return Box(); }));
    Step("o5-asked");
    Answer("Confirm");
    ASSERT_TRUE(Arrives(ui::DownloadEnterpriseProductUI()));
    Step("o6-photo");
    // Nobody pressed the way out of the room; going on to the photo must have left it.
    EXPECT_FALSE(util::AppConst::InScene);
}
