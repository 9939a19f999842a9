/*
 * Checks the furniture tab and the password-protected zone behind its banner. The tab's list is
 * narrowed by style and shape, and its total is compared with the full count or with a query to
 * the model. Options survive a return from a room of the zone but not a later opening of the tab.
 * The zone asks for its password through a box, sends it to the server and opens once it is
 * accepted, after which the banner leads in without typing.
 */
#include "catalogue/Register.h"
#include "catalogue_stones/Stones.h"
#include "models/Furniture.h"
#include "models/SceneSignals.h"
#include "ui/CellList.h"
#include "util/AppConst.h"

using namespace engine;

namespace {

class FurnitureTest : public StoneTest {
 protected:
    FurnitureTest() { catalogue::BindFurniture(context); }
    // Goes through the main menu as a user would. Callers take the returned page anew after each
    // call instead of keeping the earlier pointer.
    ui::BaseView* OpenTab() {
        Menu(records::MainMenuType::Furniture);
        ui::BaseView* page = View(ui::StoneLandscapeUI());
        Pass(0.1);
        return page;
    }
    static int Scenes(QQuickItem* page) { return Child<ui::CellList>(page, u"ProductScrollView")->Total(); }
    // Taps the banner and types the password, as the user does.
    static void TypePassword(QQuickItem* page, const QString& password) {
        Tap(Child(page, u"ProductScrollView/FilterPanel/Banners"));
        // ASSERT_TRUE requires a void function and leaves this helper alone, not the test that
        // called it.
        ASSERT_TRUE(Box());
        auto field = FirstOfType<UIInput>(Box());
        Tap(field);
        Type(password);
        Answer("InputConfirm");
    }
};

}  // namespace

TEST_F(FurnitureTest, TheTabListsFurnitureByStyleAndShape) {
    SignIn();
    ui::BaseView* page = OpenTab();
    const int all = Scenes(page);
    EXPECT_GT(all, 5);
    testing_ui::Look("furniture-tab");
    // A pinned room stands first, so the list scrolls back to its start.
    auto list = Child<ui::CellList>(page, u"ProductScrollView");
    list->SetPosition(300);
    // Makes sure the list really moved, as a position of 0 below would otherwise prove nothing.
    ASSERT_GT(list->Position(), 0);
    Dispatch<models::SceneTopSignal2UI>(models::ScenePtr());
    EXPECT_TRUE(Until([&] { return list->Position() == 0; }));
    // Takes the second toggle, which must yield a style with an id other than "0".
    Tap(Child(page, u"ProductScrollView/FilterPanel/Style")->findChildren<UIToggle*>()[1]);
    const data::TDict style = Inject<models::IScenePageModel>()->FurnitrueSelectStyle;
    EXPECT_NE(style.id, "0");
    // The expected number comes from the same query the model offers, so it does not depend on how
    // many rooms the sample data holds.
    const auto found = models::Furniture::GetFuritureList({.style = style});
    EXPECT_TRUE(Until([&] { return found.Done() && Scenes(page) == found.Value().size(); }));
    Tap(Child(page, u"ProductScrollView/FilterPanel/Type")->findChildren<UIToggle*>()[1]);
    // The shape works on top of the style, and the result must be neither empty nor the full list.
    EXPECT_TRUE(Until([&] { return Scenes(page) > 0 && Scenes(page) < all; }));

    // After a visit to a room of the zone, the options are as before; after a visit to another tab, they are not.
    const int some = Scenes(page);
    Inject<models::IScenePageModel> scenes;
    // Imitates coming back from a room of the zone: the scene names the zone as its page and the
    // flag says that a room was left. The first OpenTab then shows the zone with the options kept.
    // The flag is not set again, so the second one starts with the full list.
    scenes->houseScene = std::make_shared<data::TScene>();
    scenes->houseScene->_usePage = int(records::EScenePage::CustomFurniture);
    util::AppConst::ReturnFromScene = true;
    page = OpenTab();
    EXPECT_TRUE(View(ui::FuritureSceneCustonViewUI()));
    EXPECT_TRUE(Until([&] { return Scenes(page) == some; }));
    EXPECT_EQ(scenes->FurnitrueSelectStyle.id, style.id);
    page = OpenTab();
    EXPECT_TRUE(Until([&] { return Scenes(page) == all; }));
}

TEST_F(FurnitureTest, OnAPhoneTheOptionsShareARow) {
    Resize({2400, 1080});
    QQuickItem* options = Child(OpenTab(), u"ProductScrollView/FilterPanel");
    // Measures how far the shape bar lies below the style bar, both in the coordinates of the
    // panel. 0 means one row, and a larger value means that they are stacked.
    const auto above = [&] {
        Pass(0.1);
        const auto y = [&](const char16_t* bar) { return Child(options, bar)->mapToItem(options, {}).y(); };
        return y(u"Type") - y(u"Style");
    };
    EXPECT_EQ(above(), 0);
    testing_ui::Look("furniture-phone");
    EXPECT_FALSE(Child(options, u"Unfold")->isVisible()) << "all of them are there";
    Resize({1280, 960});
    EXPECT_GT(above(), 60);
}

TEST_F(FurnitureTest, TheZoneOpensWithItsPasswordOnce) {
    SignIn();
    ui::BaseView* page = OpenTab();
    Tap(Child(page, u"ProductScrollView/FilterPanel/Banners"));
    Answer("Cancel");  // a user who does not know the password goes back
    Pass(0.3);
    EXPECT_FALSE(Box());
    TypePassword(page, "123456");
    ASSERT_TRUE(Until([] { return Box() && !Message().isEmpty(); }));
    EXPECT_EQ(util::AppConst::PasswordRecord(), "");
    Answer();
    // Gives the box time to close, so that the next tap reaches the banner.
    Pass(0.3);
    // Holds the answer back for 200 ms, long enough for the waiting mask to be seen right after
    // typing.
    server.Add({.path = "verify-scene-company-password", .delay = 200});
    TypePassword(page, "666666");
    EXPECT_TRUE(OptionalChild(TestStage().Overlay(), u"WaitingMask"));  // the user sees that the request is under way
    ASSERT_TRUE(Until([] { return View(ui::FuritureSceneCustonViewUI()); }));
    EXPECT_FALSE(OptionalChild(TestStage().Overlay(), u"WaitingMask"));
    Pass(0.1);
    EXPECT_GT(Scenes(View(ui::FuritureSceneCustonViewUI())), 0);
    testing_ui::Look("furniture-zone");
    Tap(Child(View(ui::FuritureSceneCustonViewUI()), u"BackBtn"));
    EXPECT_FALSE(View(ui::FuritureSceneCustonViewUI()));
    Pass(0.5);
    // A server that fails has not refused the password.
    server.Add({.path = "verify-scene-company-password", .status = 500});
    Tap(Child(page, u"ProductScrollView/FilterPanel/Banners"));
    ASSERT_TRUE(Until([] { return Box(); }));
    Answer();
    Pass(0.3);
    // No password is typed here: the one accepted earlier must still be in use after the failed
    // request.
    Tap(Child(page, u"ProductScrollView/FilterPanel/Banners"));
    EXPECT_TRUE(Until([] { return View(ui::FuritureSceneCustonViewUI()); }));
}
