#include "engine/ui/Toggle.h"
#include "models/Moments.h"
#include "models/ViewLock.h"
#include "models/ViewerSignals.h"
#include "records/VideoData.h"
#include "scene/Register.h"
#include "scene/materials/DraggingRaycast.h"
#include "scene/materials/ItemCommon.h"
#include "scene_core/Room.h"

using namespace scene;
using engine::Child;
using models::Moment;

namespace {

class Tutorial : public RoomTest {
 protected:
    Tutorial() {
        BindShortcuts(context);
        BindMaterials(context);
        BindWorkspace(context);
        BindGuide(context);
        KnowsRooms();
    }
    static QQuickItem* Part(const QString& path) { return Child(View(ui::Scene3dHomeViewUI()), path); }
    static void OpenAt(int step) {
        engine::Inject<models::IUserModel>()->SceneGuide = step;
        ui::ViewManager::Instance().Open(ui::SceneGuideUI());
        Pass(0.4);
    }
    static int Step() { return engine::Inject<models::IUserModel>()->SceneGuide(); }
    // The number of the panel on the screen; 0 when there is none.
    static int Shown() {
        for (int step = 1; step <= 34; ++step) {
            const QQuickItem* panel =
                engine::FindItem(View(ui::SceneGuideUI()), QStringLiteral("GuideMask/Setup%1").arg(step));
            if (panel && panel->isVisible()) return step;
        }
        return 0;
    }
    static bool IsDark() { return Child(View(ui::SceneGuideUI()), u"GuideMask")->isVisible(); }
};

TEST_F(Tutorial, GoesOnStepByStep) {
    Open("1001");
    const struct {
        int step;
        Moment moment;
        int next, shown;
    } rows[] = {{0, Moment::StoneLaid, 0, 0},       {1, Moment::RoomAsked, 2, 0},
                {2, Moment::RoomMissed, 1, 0},      {2, Moment::RoomArrived, 3, 0},
                {4, Moment::LibraryOpened, 6, 0},  // the library comes first
                {6, Moment::StoneTaken, 7, 7},      {7, Moment::StoneReleased, 6, 0},
                {27, Moment::StoneTaken, 27, 27},  // this step waits for a stone to be laid
                {9, Moment::FourPieceLaid, 14, 14}, {15, Moment::StoneMatched, 17, 0},
                {25, Moment::StoneReleased, 24, 0}, {27, Moment::StoneLaid, 28, 28},
                {28, Moment::StonesMarked, 29, 29}, {28, Moment::NothingMarked, 31, 31},
                {29, Moment::StoneLaid, 29, 29},  // here the page of a stone is open
                {31, Moment::RoomShared, 32, 0},    {33, Moment::StoneLaid, 33, 0},
                {100, Moment::StoneLaid, 100, 0},   {-1, Moment::StoneLaid, -1, 0}};
    for (const auto& [step, moment, next, shown] : rows) {
        OpenAt(step);
        Tell(moment);
        Pass(0.05);
        EXPECT_EQ(Step(), next) << step;
        EXPECT_EQ(Shown(), shown) << step;
        EXPECT_EQ(IsDark(), shown > 0) << "the page can be used: " << step;
    }
}

TEST_F(Tutorial, ADragThatTheSystemTakesAwayIsNoStep) {
    Stone("5220");
    Open("1001");
    const QVector2D wall = Place(Surface("CoreHT"));
    Tap(Part("Right/Rect/Btn_RightPopUp"));
    Pass(0.5);
    for (const bool isTaken : {true, false}) {
        OpenAt(6);
        const QQuickItem* stone = engine::FirstOfType<ItemCommon>(View(ui::Scene3dHomeViewUI()));
        ASSERT_TRUE(stone);
        Fingertip finger(stone->mapToScene({70, 70}));
        // The stone hangs beside the finger.
        finger.To(TestStage().Canvas()->mapToScene({wall.x() + 99, 1536 - wall.y() + 101}));
        EXPECT_EQ(Step(), 7);
        if (isTaken) Fingertip::Cancel();
        finger.Up();
        Pass(0.5);
        EXPECT_EQ(Step(), isTaken ? 6 : 9);
    }
}

TEST_F(Tutorial, LeadsToTheFirstStoneOnAWall) {
    engine::Inject<models::IUserModel>()->SceneGuide = 4;
    Open("1001");
    Pass(5);
    EXPECT_EQ(Shown(), 4);
    Look("guide-4");
    Tap(Part("Left/Top_Layout/Tog_Move"));
    EXPECT_FALSE(Child<engine::UIToggle>(View(ui::Scene3dHomeViewUI()), u"Left/Top_Layout/Tog_Move")->IsOn())
        << "out of reach";
    Tap(Part("Right/Rect/Btn_RightPopUp"));
    Pass(1.5);
    EXPECT_EQ(Shown(), 6);
    Look("guide-6");
    engine::Events::Broadcast(ProductViewsPopUp, false);
    Tell(Moment::StoneTaken);
    Pass(0.3);
    EXPECT_EQ(Shown(), 7);
    Look("guide-7");
    ASSERT_TRUE(Manager().RaycastChangeProduct(Stone("5220"), Place(Surface("CoreHT"))));
    engine::Events::Broadcast(ProductViewsPopUp, true);
    Tell(Moment::StoneReleased);
    Pass(0.5);
    EXPECT_EQ(Shown(), 9);
    Look("guide-9");
    Tap(Part("Bottom/Toggle_FourPiece"));
    EXPECT_EQ(Surface("CoreHT")->Board()._schemeType, records::SchemeType::FourPiece);
    EXPECT_EQ(Step(), 14);
}

TEST_F(Tutorial, TheRoomStandsStillWhileOneReads) {
    Open("1001");
    OpenAt(27);
    for (const bool reads : {true, false}) {
        const QQuaternion before = engine::Camera::Main()->GetNode()->Rotation();
        Pass(22);
        EXPECT_EQ(engine::Camera::Main()->GetNode()->Rotation() == before, reads);
        engine::Inject<models::IUserModel>()->SceneGuide = 100;
        ui::ViewManager::Instance().CloseHighPriority(ui::SceneGuideUI());
    }
}

TEST_F(Tutorial, LookingAroundIsToldOnce) {
    util::BeginnerGuide guide = util::UserDataModel::Guide();
    guide.VrHint = 0;
    util::UserDataModel::Guide = guide;
    for (const bool first : {true, false}) {
        Open("1001");
        ui::BaseView* hint = View(ui::VrGuideViewUI());
        ASSERT_EQ(bool(hint), first);
        if (!first) break;
        Look("guide-vr");
        Pass(2);
        EXPECT_FALSE(TestStage().Overlay()->findChild<ui::Tips*>()) << "a toast that says the same";
        EXPECT_TRUE(models::ViewLock::IsHeld());
        Press(hint, u"Bg/Content/Button");
        Pass(0.1);
        EXPECT_FALSE(models::ViewLock::IsHeld());
    }
}

TEST_F(Tutorial, EndsWithAChoice) {
    // The panel stands beside the code of the share dialog.
    QQuickItem* code = TestStage().Canvas();
    for (const char* name : {"ShareView", "Content", "Infomation", "QRcode"}) {
        code = new QQuickItem(code);
        code->setObjectName(QLatin1String(name));
        code->setSize({400, 400});
    }
    for (const auto& [button, step, stays] : {std::tuple("LeanOver", 100, true), {"LeanMore", 0, false}}) {
        Open("1001");
        OpenAt(33);
        Look("guide-33");
        Press(View(ui::SceneGuideUI()), QStringLiteral("GuideMask/Setup33/BuleAni/%1").arg(QLatin1String(button)));
        if (!stays) {
            EXPECT_TRUE(util::AppConst::InScene) << "what was laid is not lost without a question";
            Answer();
        }
        Pass(0.2);
        EXPECT_EQ(Step(), step);
        EXPECT_FALSE(View(ui::SceneGuideUI()));
        EXPECT_EQ(util::AppConst::InScene, stays);
    }
    engine::Destroy(engine::Child(TestStage().Canvas(), u"ShareView"));
}

TEST_F(Tutorial, TheFilmOfARoomHasAPageThatStaysForAWhile) {
    Open("1001");
    const auto open = [] {
        ui::ViewManager::Instance().Open(ui::SceneVideoGuidanceViewUI());
        return View(ui::SceneVideoGuidanceViewUI());
    };
    const auto tapBeside = [] { Swipe({{{60, 60}, {}}}); };
    ui::BaseView* page = open();
    ASSERT_TRUE(page && Until([&] { return !Child(page, u"Rect/Loading")->isVisible(); }));
    Look("guide-film");
    tapBeside();
    EXPECT_TRUE(View(ui::SceneVideoGuidanceViewUI())) << "not yet";
    EXPECT_TRUE(models::ViewLock::IsHeld());
    Pass(21);
    EXPECT_FALSE(Child(page, u"Rect/TimeTxt")->isVisible());
    Tap(Child(page, u"Rect/WebView"));
    EXPECT_TRUE(View(ui::SceneVideoGuidanceViewUI()));
    tapBeside();
    EXPECT_FALSE(View(ui::SceneVideoGuidanceViewUI()));

    records::VideoData film;
    engine::Events::Add(models::OpenVideoView, &context, [&](records::VideoData played) { film = played; });
    Press(open(), u"Rect/Button_Click");
    EXPECT_TRUE(film.url.endsWith("film/lay.mp4")) << film.url.toStdString();
    EXPECT_EQ(film.forcedPlayTime, 3);
    EXPECT_FALSE(View(ui::SceneVideoGuidanceViewUI()));
    ui::ViewManager::Instance().CloseHighPriority(ui::Scene3dHomeViewUI());

    Net(false);
    open();
    Pass(0.1);
    EXPECT_FALSE(View(ui::SceneVideoGuidanceViewUI()) || Box());
    EXPECT_FALSE(models::ViewLock::IsHeld()) << "the room can be turned";
}

TEST_F(Tutorial, AnAddressForDrawingsIsBound) {
    ui::ViewManager::Instance().Open(ui::EmailBindViewUI());
    ui::BaseView* page = View(ui::EmailBindViewUI());
    ASSERT_TRUE(page);
    model->SetCadSendEmail("old@stone.com");
    using Case = std::pair<QString, QString>;
    for (const auto& [typed, kept] : {Case("no address", "old@stone.com"), Case("lin@stone.com", "lin@stone.com")}) {
        Write(page, u"Frame/Content/InputField", typed);
        Press(page, u"Frame/Content/Button_Entrue");
        Look("email");
        EXPECT_EQ(model->CadSendEmail(), kept);
    }
    Press(page, u"Frame/Content/Button_Cancel");
    EXPECT_FALSE(View(ui::EmailBindViewUI()));
}

}  // namespace
