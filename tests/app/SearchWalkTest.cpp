// From a word to a room, and back to the list of results, in the real window and against the real server.
#include "app/Design.h"
#include "catalogue/stones/ItemStoneProduct.h"
#include "engine/ui/ScrollArea.h"
#include "models/SearchModel.h"

// Two rounds, one by word and one by filter, each into room 1001 and back. What matters is the
// return: leaving the room must lead to the results it was entered from, not to the list of rooms.
TEST_F(Design, StartsWithASearchAndLeadsBackToIt) {
    Arrive();
    Press(ui::MainMenuUI(), u"Bottom/Scene");
    ASSERT_TRUE(Until([] { return Cell("1001"); }));
    server.Add({.path = "ThirdGlobalSearchLog/push", .times = 0, .delay = -1});  // a silent server holds nobody up
    Press(ui::MainMenuUI(), u"Top/SearchBtn");
    ASSERT_TRUE(Arrives(ui::SearchViewUI()));
    Pass(0.3);
    // No field is tapped first, so the search page itself must have put the cursor there.
    Type(QStringLiteral("云"));
    Step("search-1-word");
    Press(ui::SearchViewUI(), u"SearchBtn");
    ASSERT_TRUE(Arrives(ui::SearchResultUI()));
    const auto stone = [] { return FirstOfType<catalogue::ItemStoneProduct>(View(ui::SearchResultUI())); };
    // A cell can exist before it is filled, so the wait is for its id as well.
    ASSERT_TRUE(Until([&] { return stone() && !stone()->GetId().isEmpty(); }));
    Step("search-2-found");
    const auto area = Child<ScrollArea>(View(ui::SearchResultUI()), u"ScrollView");
    // Scrolls to the panel of the stones, as a tap needs the item on the screen. The rooms stand
    // further up, hence the return to 0 later. The same area is used after the stone's page
    // closes, so the page of results has to stay alive beneath it.
    area->SetPosition(Child(area, u"Viewport/Content/StonePanel")->y());
    Pass(0.1);
    Tap(Child(stone(), u"Thumb"));
    ASSERT_TRUE(Arrives(ui::StoneProductDetailUI()));
    Step("search-3-stone");
    Press(ui::StoneProductDetailUI(), u"TopMenu/BackBtn");
    ASSERT_TRUE(Arrives(ui::SearchResultUI()));

    area->SetPosition(0);
    Pass(0.1);
    auto* room = FirstOfType<scene::ItemScene>(View(ui::SearchResultUI()));
    ASSERT_EQ(room->GetId(), "1001");
    Tap(Child(room, u"RawImage"));
    // Entering a room loads far more than a page does and gets a longer limit.
    ASSERT_TRUE(Arrives(ui::Scene3dHomeViewUI(), 60));
    LeaveRoom();
    ASSERT_TRUE(Arrives(ui::SearchResultUI()));
    Step("search-4-back");
    // The word must outlive the visit to the room.
    EXPECT_EQ(Inject<models::ISearchModel>()->CurrSearchResult->searchKey, "云");
    Press(ui::SearchResultUI(), u"TopMenu/BackBtn");
    Press(ui::SearchViewUI(), u"Button_return");

    // The same with a filter.
    Press(ui::MainMenuUI(), u"Top/FilterBtn");
    Pass(0.5);
    Press(ui::FilterViewUI(), u"Right/Bottom/Button_enture");
    ASSERT_TRUE(Arrives(ui::FilterResultViewUI()));
    ASSERT_TRUE(Until([] { return Cell("1001"); }));
    Step("search-5-filtered");
    Tap(Child(Cell("1001"), u"RawImage"));
    ASSERT_TRUE(Arrives(ui::Scene3dHomeViewUI(), 60));
    LeaveRoom();
    ASSERT_TRUE(Arrives(ui::FilterResultViewUI()));

    // The log is first taken here, so it covers both rounds.
    const QStringList log = TakeLog();
    EXPECT_EQ(log.filter(" has no "), QStringList()) << "children that the templates lack";
}
