/*
 * Walks through the pages of the AI tools with taps and prepared photos, and checks the fields of
 * one request to the server. AiTest signs a user in and offers short ways to open a page, find one
 * of its parts and picture it in two window sizes. Picked photos load later, so a test queues the
 * answer of the album first, taps the place and then waits until it is filled.
 */
#include "account/Account.h"
#include "ai/AiAppRequest.h"
#include "ai/AiClassPageView.h"
#include "ai/Register.h"
#include "engine/platform/Album.h"
#include "ui/FilterItem.h"
#include "ui/MenuBar.h"

using namespace engine;

class AiTest : public AccountTest {
 protected:
    // The commands and pages of the AI part are bound before the sign-in and before a test opens
    // anything.
    AiTest() {
        ai::Bind(context);
        SignIn();
    }
    static ui::BaseView* Open(const ui::BaseUI& page) {
        ui::ViewManager::Instance().Open(page);
        return View(page);
    }
    // The name is a path below the scrolled content on the left. Parts outside it, such as the
    // buttons at the foot, are looked up from the page itself.
    static QQuickItem* Part(ui::BaseView* page, const char* name) {
        return Child(page, QStringLiteral("Left/Viewport/Content/") + name);
    }
    // A place without this property reads as not filled, since an invalid QVariant converts to
    // false.
    static bool Filled(QQuickItem* place) { return place->property("filled").toBool(); }
    static QString Photo(const char* name) { return QStringLiteral(STONE_WORLD "/files/photos/") + name; }
    // Takes the picture a second time in a low, wide window. The size is set back at the end
    // because the steps that follow tap in the larger layout.
    static void Looks(const QString& name) {
        testing_ui::Look(name);
        Resize({1200, 540});
        testing_ui::Look(name + "-phone");
        Resize({1280, 960});
    }
};

TEST_F(AiTest, TheTwoPagesOfTheEntranceAreOne) {
    Open(ui::AiFrontPageUI());
    // Only the front page was opened, yet the page with the tools must be there too. They also
    // close together at the end, with one press of the return button.
    ui::BaseView* tools = View(ui::AiClassPageUI());
    ASSERT_TRUE(tools);
    Looks("ai");
    const auto example = [&](int cell) {
        return GetText(tools, QStringLiteral("AiScrollView/Viewport/Content/%1/OpenAiBtn/introduction").arg(cell));
    };
    EXPECT_EQ(example(0), "金川云白 · 现代客厅");
    EXPECT_EQ(example(3), "春水玉 · 浴室主墙");
    Tap(Child(tools, u"AiScrollView/Viewport/Content/3/OpenAiBtn"));
    ASSERT_TRUE(View(ui::AiRawGenerationUI()));
    // The same event leads on from that page.
    Events::Broadcast(ai::OpenSelectAi, ai::TAiUsage());
    EXPECT_FALSE(View(ui::AiRawGenerationUI()));
    Press(View(ui::AiAppclicationUI()), u"ReturnBtn");
    // Returning from the application page leads straight to the tools and not to the generation
    // page, so a cell can be tapped again at once.
    Tap(Child(tools, u"AiScrollView/Viewport/Content/3/OpenAiBtn"));
    Press(View(ui::AiRawGenerationUI()), u"ApplyBtn");
    Press(View(ui::AiAppclicationUI()), u"ReturnBtn");
    Press(View(ui::AiFrontPageUI()), u"Top/ReturnBtn");
    EXPECT_FALSE(View(ui::AiFrontPageUI()) || View(ui::AiClassPageUI()));
    EXPECT_EQ(TakeLog(), QStringList());
}

TEST_F(AiTest, AWallIsDescribedByPhotosAndOptions) {
    ui::BaseView* page = Open(ui::AiRawGenerationUI());
    QQuickItem* slab = Part(page, "UpLargePanelDrawing/UpLargePanelDrawingBtn");
    // A file that is no picture changes nothing.
    Album::AnswerNextPick({Photo("../../rows.json")});
    Tap(slab);
    ASSERT_TRUE(Until([] { return Box(); }));
    EXPECT_EQ(Message(), "图片无法读取，请换一张");
    Answer();
    EXPECT_FALSE(Filled(slab));
    Album::AnswerNextPick({Photo("bare-room.jpg")});
    Tap(slab);
    ASSERT_TRUE(Until([&] { return Filled(slab); }));

    Tap(Child(Part(page, "Type"), u"GridRect/0"));
    // Two taps on different styles leave only the last one selected, so the list is a single
    // choice.
    Tap(Child(Part(page, "Style"), u"GridRect/3"));
    Tap(Child(Part(page, "Style"), u"GridRect/1"));
    EXPECT_EQ(qobject_cast<ui::FilterItem*>(Part(page, "Style"))->SelectedList(), QStringList("1"));
    // With this type and the page's initial mode, the question of where the stone goes stays
    // hidden. The next test brings it up.
    EXPECT_FALSE(Part(page, "ApplicationScope")->isVisible());

    // A list closes after a choice, also of the option that is chosen already, and after a tap beside it.
    QQuickItem* panel = Child(page, u"UIDropDown_Scale");
    auto menu = Child<ui::MenuBar>(panel, u"Menu");
    const auto scale = [&] { return Child<UIButton>(page, u"ScaleBtn"); };
    Tap(scale());
    // Option 1 is chosen from the start. Tapping it below therefore changes nothing and must still
    // close the list.
    EXPECT_EQ(menu->Selected(), 1);
    Looks("ai-generate");
    const auto options = menu->findChildren<UIToggle*>();
    Tap(options[1]);
    EXPECT_FALSE(panel->isVisible());
    Tap(scale());
    Tap(options[4]);
    EXPECT_FALSE(panel->isVisible());
    EXPECT_EQ(scale()->Text(), "21 : 9");
    Tap(scale());
    EXPECT_EQ(menu->Selected(), 4);
    // A tap on another part of the page counts as a tap beside the list.
    Tap(Child(Part(page, "Type"), u"GridRect/1"));
    EXPECT_FALSE(panel->isVisible());

    // A photo that was taken away comes back if the user then picks no other.
    Tap(Child(slab, u"ThumbPre/Delete"));
    EXPECT_FALSE(Filled(slab));
    // An empty answer stands for a user who leaves the album without choosing. The former photo is
    // back at once, so no wait is needed.
    Album::AnswerNextPick({});
    Tap(slab);
    EXPECT_TRUE(Filled(slab));
}

TEST_F(AiTest, ABareRoomAsksWhereTheStoneGoes) {
    ui::BaseView* page = Open(ui::AiRawGenerationUI());
    // The mode is set directly on the page. Together with type 1 it makes the application scope
    // appear.
    page->setProperty("mode", 2);
    Tap(Child(Part(page, "Type"), u"GridRect/1"));
    ASSERT_TRUE(Part(page, "ApplicationScope")->isVisible());
    EXPECT_EQ(
        Child<ui::MenuBar>(page, u"Left/Viewport/Content/ApplicationScope/MenuBar")->GetSelect<data::TDict>()->name,
        "灶台");
    Looks("ai-bare-room");
    // The first toggle inside a panel is its head. The pause lets the panel finish opening or
    // closing before visibility is read.
    const auto turn = [page](const char* panel) {
        QQuickItem* head = FirstOfType<UIToggle>(Part(page, panel));
        Tap(head);
        Pass(0.4);
    };
    // The scope is visible before the first tap and still is after it. The second tap hides it and
    // the third brings it back.
    for (bool shown : {true, false, true}) {
        turn("StoneLayoutDrawing");
        EXPECT_EQ(Part(page, "ApplicationScope")->isVisible(), shown);
    }
    // A reference picture has a style already, so the styles are hidden. The type must be chosen anew.
    turn("ReferencImage");
    EXPECT_FALSE(Part(page, "Style")->isVisible() || Part(page, "ApplicationScope")->isVisible());
    EXPECT_TRUE(Part(page, "Type")->isVisible());
    Looks("ai-bare-room-open");
    turn("ReferencImage");
    EXPECT_TRUE(Part(page, "Style")->isVisible());
}

TEST_F(AiTest, ASketchIsForgottenWhenItIsSwitchedOff) {
    ui::BaseView* page = Open(ui::AiAppclicationUI());
    QQuickItem *sketch = Part(page, "DiagramUpLoad"), *toggle = Part(page, "DiagramTog");
    EXPECT_FALSE(sketch->isVisible());
    Tap(toggle);
    // The album answers only the next pick, so each photo is queued, tapped and awaited before the
    // next place has its turn.
    for (QQuickItem* place : {sketch, Part(page, "StoneUpLoad")}) {
        Album::AnswerNextPick({Photo("bare-room.jpg")});
        Tap(place);
        ASSERT_TRUE(Until([&] { return Filled(place); }));
    }
    Looks("ai-apply");
    Press(page, u"SubmitBtn");
    EXPECT_EQ(Message(), "敬请期待！");
    Answer();
    // Off and on again: the sketch place is back but must be empty.
    Tap(toggle);
    Tap(toggle);
    EXPECT_FALSE(Filled(sketch));

    // Pictures are for users who have signed in.
    auto user = model->LocalUserInfo();
    user.AuthKey.clear();
    model->SetLocalUserInfo(user);
    // Without a key, the tap brings up a box.
    Tap(sketch);
    EXPECT_TRUE(Box());
}

TEST_F(AiTest, ThePictureIsDescribedToTheServer) {
    server.Add({.path = "", .body = R"({"status": 1, "URL": "result.jpg"})"});
    const auto reply = net::Ask<ai::AiAppRequest>("4 : 3", "wall", "高清", "雪澜白背景墙");
    ASSERT_TRUE(Until([&] { return reply.Done(); }));
    EXPECT_EQ(reply.Value().URL, "result.jpg");
    using Fields = std::vector<std::pair<QString, QString>>;
    // The fields are compared as a list of pairs, so their order counts as well. The version comes
    // first although the caller never passed it.
    EXPECT_EQ(server.Calls().back().fields, (Fields{{"version", "0"},
                                                    {"aspectRatio", "4 : 3"},
                                                    {"model", "wall"},
                                                    {"imageSize", "高清"},
                                                    {"prompt", "雪澜白背景墙"}}));
}
