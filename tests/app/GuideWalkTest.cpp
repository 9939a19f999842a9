// The guide leads a user who has never been in a room through one, by taps on the real pages, on screens of three
// shapes.
#include "app/Design.h"
#include "models/AppSignals.h"
#include "models/SceneSignals.h"
#include "scene/library/SceneListView.h"
#include "scene/materials/ItemCommon.h"
#include "util/Session.h"

namespace {

class GuideWalk : public Design {
 protected:
    void SetUp() override {
        Design::SetUp();
        util::UserDataModel::Guide = util::BeginnerGuide();
        util::AppConst::AgreePrivacy = 1;
        util::AppConst::SceneEnterCount = 10;
        Begin();
        ASSERT_TRUE(Arrives(ui::MainMenuUI(), 60));
    }
    void SignIn() {
        Inject<account::PassswordLoginSignal2Cmd>()->Dispatch(
            {standin::kAccount, account::PasswordDigest(standin::kPassword)});
        ASSERT_TRUE(Until([this] { return util::IsSignedIn() && _user->LocalUserInfo().UserId != ""; }));
    }
    static void VisitRooms() {
        Press(ui::MainMenuUI(), u"Bottom/Home");
        Press(ui::MainMenuUI(), u"Bottom/Scene");
        Pass(1);
    }

    static QQuickItem* Panel() {
        const QQuickItem* mask = View(ui::SceneGuideUI()) ? Child(View(ui::SceneGuideUI()), u"GuideMask") : nullptr;
        if (!mask || !mask->isVisible()) return nullptr;
        for (QQuickItem* panel : mask->childItems())
            if (panel->isVisible() && panel->property("step").isValid()) return panel;
        return nullptr;
    }
    static int Shown() { return Panel() ? Panel()->property("step").toInt() : 0; }
    static QQuickItem* Control() { return Child(TestStage().Canvas(), Panel()->property("target").toString()); }

    // The panel lies on the page, and does not cover the part that it speaks of.
    static void ExpectReadable(const QSize& screen) {
        Resize(screen);
        Pass(0.5);
        const std::string where = std::to_string(Shown()) + " at " + std::to_string(screen.width());
        ASSERT_TRUE(Panel()) << where;
        const QQuickItem* canvas = TestStage().Canvas();
        const QRectF page(0, 0, canvas->width(), canvas->height());
        const QRectF panel = Panel()->mapRectToItem(canvas, Panel()->boundingRect());
        const QRectF hole = Panel()->parentItem()->property("hole").toRectF();
        EXPECT_TRUE(page.contains(panel)) << where;
        EXPECT_TRUE(page.intersects(hole)) << where;
        if (!Panel()->property("isInside").toBool()) {
            EXPECT_FALSE(panel.intersects(hole)) << where;
            EXPECT_TRUE(page.adjusted(-2, -2, 2, 2).contains(hole)) << where;
        }
        Shot(QStringLiteral("guide-%1-%2").arg(Shown()).arg(screen.width() * 1000 + screen.height()));
    }
    static void Expect(int step) {
        ASSERT_TRUE(Until([step] { return Shown() == step; })) << "step " << step << ", shown " << Shown();
        for (const QSize& screen : {QSize(844, 390), QSize(1280, 800), QSize(2048, 1536)}) ExpectReadable(screen);
    }
    static void Follow(int next) {
        Tap(Control());
        Expect(next);
    }
    void CarryTo(const QQuickItem* place, int next) {
        for (const int step : {Shown() + 1, Shown()}) {  // the hint while the stone is in the air
            _user->SceneGuide = step;
            Inject<models::ShowSceneGuideSignal2UI>()->Dispatch();
            Expect(step);
        }
        const QQuickItem* cell = FirstOfType<scene::ItemCommon>(View(ui::Scene3dHomeViewUI()));
        ASSERT_TRUE(cell);
        const QPointF from = cell->mapToItem(TestStage().contentItem(), {70, 70});
        // The stone hangs beside the finger. Objects before the wall do not take it, just as the floor does not.
        const bool isRoom = place == View(ui::Scene3dHomeViewUI());
        const QPointF to =
            isRoom ? QPointF(1150, 640) : place->mapToItem(TestStage().contentItem(), place->boundingRect().center());
        Drag(TestStage().contentItem(), from, to - from, 20);
        Expect(next);
    }

    Inject<models::IUserModel> _user;
};

}  // namespace

TEST_F(GuideWalk, LeadsFromTheListToASharedRoom) {
    CameraView::SetSamples(0);
    VisitRooms();
    EXPECT_FALSE(Shown()) << "a guest cannot download a room";
    SignIn();
    VisitRooms();
    Expect(1);
    Follow(3);
    Follow(4);
    Follow(6);
    Press(ui::Scene3dHomeViewUI(), u"Right/Rect/ViewParent/CommonProductView/Library/Btn_DownloadMore");
    ASSERT_TRUE(Arrives(ui::DownloadPageUI()));
    Press(ui::DownloadPageUI(), u"TopTool/Button_return");
    Expect(6);
    CarryTo(View(ui::Scene3dHomeViewUI()), 9);
    Follow(14);
    Follow(15);
    CarryTo(Child(View(ui::MultiPieceViewUI()), u"Bg/Canvas/Pieces"), 17);
    Follow(18);
    Follow(19);
    EXPECT_FALSE(FirstOfType<ui::Tips>(TestStage().Overlay())) << "a toast over the hint that says the same";
    TapSurface("CoreHT");
    Expect(20);
    Follow(22);
    Follow(23);
    Follow(24);
    CarryTo(Child(View(ui::PaveProcessViewUI()), u"Bg/Content/ProductScrollView"), 26);
    Follow(27);
    EXPECT_FALSE(View(ui::PaveListViewUI())) << "it lies over the room";
    TapSurface("Floor");
    Expect(28);
    Follow(31);  // the piece on the wall is the user's own, so the guide says no more about it
    Follow(33);
    Tap(Child(Panel(), u"BuleAni/LeanMore"));
    Answer("Confirm");
    ASSERT_TRUE(Arrives(ui::SceneDownloadedNewUI()));
    Pass(2);
    EXPECT_FALSE(Shown()) << "once is enough";
    EXPECT_EQ(util::UserDataModel::Guide().StoneHint, 1) << "the stones are shown next";
    EXPECT_EQ(util::UserDataModel::Guide().sceneVideo, 1) << "the film in the next room teaches less";
    CameraView::SetSamples(4);
    EXPECT_EQ(TakeLog().filter(" has no "), QStringList());
}

// The guide ends for good when the user skips it, leaves the room in the middle, or starts the application again.
TEST_F(GuideWalk, CanBeLeftAtEachStep) {
    CameraView::SetSamples(0);
    SignIn();
    const auto begin = [] {
        util::UserDataModel::Guide.Delete();  // as 重看新手引导 does
        VisitRooms();
        ASSERT_TRUE(Until([] { return Shown() == 1; }));
    };
    const auto skip = [this] {
        Tap(Child(Panel(), u"Skip"));
        EXPECT_EQ(_user->SceneGuide(), 100);
        EXPECT_FALSE(View(ui::SceneGuideUI()));
    };
    begin();
    // The room of the guide, which stands first in the list, goes with the guide.
    const auto* list = static_cast<scene::SceneListView*>(View(ui::SceneDownloadedNewUI()));
    QStringList rooms = list->Scenes()->Ids();
    EXPECT_EQ(rooms.takeFirst(), "1029");
    skip();
    EXPECT_TRUE(Until([&] { return list->Scenes()->Ids() == rooms; }));
    VisitRooms();
    EXPECT_FALSE(Shown());

    begin();
    Tap(Control());
    ASSERT_TRUE(Until([] { return Shown() == 3; }));
    Tap(Control());
    ASSERT_TRUE(Until([] { return Shown() == 4; }));
    for (int step = 4; step <= 31; ++step) {
        ui::ViewManager::Instance().CloseHighPriority(ui::SceneGuideUI());
        _user->SceneGuide = step;
        ui::ViewManager::Instance().Open(ui::SceneGuideUI());
        Pass(0.2);
        if (Panel()) skip();
        EXPECT_TRUE(View(ui::Scene3dHomeViewUI())) << "the room stays";
    }
    // The guide opens the form for the company and keeps it open. A user who has no company to enter can still skip it.
    _user->SceneGuide = 32;
    ui::ViewManager::Instance().Open(ui::MineShareInfoUI());
    ASSERT_TRUE(Until([] { return Shown() == 32; }));
    Press(ui::MineShareInfoUI(), u"Content/Cancel");
    EXPECT_TRUE(View(ui::MineShareInfoUI()));
    skip();
    EXPECT_FALSE(View(ui::MineShareInfoUI()));
    _user->SceneGuide = 9;
    LeaveRoom();
    EXPECT_FALSE(Until([] { return Shown() > 0; }, 2));

    begin();
    Quit();
    Begin();
    ASSERT_TRUE(Arrives(ui::MainMenuUI(), 60));
    VisitRooms();
    EXPECT_FALSE(Until([] { return Shown() > 0; }, 2));
    CameraView::SetSamples(4);
}

// The guide does not disturb a user who does something else, or has a message on the screen. It comes later.
TEST_F(GuideWalk, WaitsForItsTime) {
    SignIn();
    const auto visit = [](const char* why) {
        VisitRooms();
        EXPECT_FALSE(Until([] { return Shown() > 0; }, 2)) << why;
    };
    util::UserDataModel::Guide = util::BeginnerGuide{.sceneVideo = 1};
    visit("he has been in a room");
    util::UserDataModel::Guide.Delete();
    Device::Override("reachability", "none");
    visit("its room cannot come");
    Device::Override("reachability", {});

    Press(ui::MainMenuUI(), u"Bottom/Home");
    Inject<models::SelectMainMenuSignal4UI>()->Dispatch(records::MainMenuType::SCENE);
    EXPECT_FALSE(Until([] { return Shown() > 0; }, 2)) << "he follows a link";

    Press(ui::MainMenuUI(), u"Bottom/Home");
    Press(ui::MainMenuUI(), u"Bottom/Scene");
    ui::TipsBox::CreatTipbox("有新版本");
    EXPECT_FALSE(Until([] { return Shown() > 0; }, 2)) << "something lies above the list";
    Answer("Confirm");
    EXPECT_TRUE(Until([] { return Shown() == 1; }));

    // The room does not arrive: the user may try again.
    server.Add({.path = ".zip", .times = 0, .status = 404});
    Tap(Control());
    EXPECT_TRUE(Until([this] { return !server.Calls("living.zip").empty(); }));
    EXPECT_TRUE(Until([] { return Shown() == 1; }));
}
