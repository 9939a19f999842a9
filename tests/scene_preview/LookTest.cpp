/*
 * Drives a PanoramaLook with simulated fingers, a wheel and passing time, and reads the result
 * back from its camera as yaw, pitch and field of view. Drags turn the view, and pinches or the
 * wheel zoom it, within limits. Left alone for 20 seconds it begins to turn by itself, and during
 * a film it turns at once at a broadcast speed. View locks hold it still, and a selected mesh
 * keeps it from starting by itself. The recording flag is static, so the fixture resets it after
 * each test.
 */
#include <QtMath>
#include <QtTest/QTest>

#include "models/PageState.h"
#include "scene/core/SceneMgr.h"
#include "scene/preview/PanoramaLook.h"
#include "testing/Testing.h"

using namespace engine;
using namespace testing_ui;
using scene::PanoramaLook;

// Places are those of the screen: 2048 x 1536, from the bottom left.
class PanoramaTest : public testing::Test {
 protected:
    PanoramaTest() {
        Resize({1280, 960});
        Pointers::Watch();
        Pass(0.1);
    }
    ~PanoramaTest() override { models::PageState::OpenRecod = false; }

    static QPoint At(QPointF screen) {
        return TestStage().Canvas()->mapToScene({screen.x(), 1536 - screen.y()}).toPoint();
    }
    static void Drag(QVector2D from, QVector2D by) { Swipe({{from, by}}); }
    // The angle is 0 along z and 90 along x.
    double Yaw() const {
        return qRadiansToDegrees(
            std::atan2(look->Cam()->GetNode()->Forward().x(), look->Cam()->GetNode()->Forward().z()));
    }
    // Looking down gives a positive angle, 90 when straight down.
    double Pitch() const { return -qRadiansToDegrees(std::asin(look->Cam()->GetNode()->Forward().y())); }
    double Fov() const { return look->Cam()->Get().fieldOfView; }

    Node top;
    PanoramaLook* look = PanoramaLook::Make(&top);
};

TEST_F(PanoramaTest, WhatLiesUnderAFingerStaysThereWithinTheBand) {
    for (const float fov : {60.0f, 100.0f}) {
        look->Cam()->Change([fov](auto& s) { s.fieldOfView = fov; });
        for (const QVector2D by : {QVector2D(700, 0), QVector2D(0, -300)}) {
            look->SetDirection({});
            const QVector2D from(1024, 768);
            const QVector3D held = look->Cam()->ScreenRay(from).direction;
            Drag(from, by);
            const QVector3D now = look->Cam()->ScreenRay(from + by).direction;
            EXPECT_LT(now.distanceToPoint(held), 0.01) << fov << ": " << by.x() << ", " << by.y();
        }
    }
    look->SetDirection({});
    for (int i = 0; i < 4; ++i) Drag({1000, 300}, {0, 1000});
    EXPECT_NEAR(Pitch(), 90, 0.5);  // straight down, and no further
    look->SetDirection({});

    const auto turns = [this](QVector2D from) {
        const double before = Yaw();
        Drag(from, {60, 0});
        return std::abs(Yaw() - before) > 1;
    };
    // Each of these starts outside the band: too far left, too low, too high.
    EXPECT_FALSE(turns({90, 800}) || turns({800, 100}) || turns({800, 1420}));
    Resize({720, 960});  // beside another application
    EXPECT_TRUE(turns({800, 1800}));
    Resize({1280, 960});
    // The second number bounds the touch area on the right: 1600 is out and 1500 is in. The strip
    // at the left stays closed though the first number is 0. A pair of -1 restores the usual area.
    Events::Broadcast(scene::MoveRotateRect, 0, 1568);
    EXPECT_FALSE(turns({1600, 800}) || turns({90, 800}));
    EXPECT_TRUE(turns({1500, 800}));
    Events::Broadcast(scene::MoveRotateRect, -1, -1);
    EXPECT_TRUE(turns({1600, 800}));
    std::optional<models::ViewLock> tool(std::in_place), page(std::in_place);
    page.reset();  // a page that closes frees only its own lock
    EXPECT_FALSE(turns({1000, 800}));
    const double before = Yaw();
    Pass(30);
    EXPECT_EQ(Yaw(), before) << "by itself neither";
    tool.reset();
    EXPECT_TRUE(turns({1000, 800}));
}

TEST_F(PanoramaTest, ASingleViewStaysWithinItsAngles) {
    look->SetScene(2, "30,-75,0");
    Drag({1000, 800}, {-100, 0});
    EXPECT_NEAR(Yaw(), 10, 0.5);
    // 100 units made 10 degrees, so 600 more would lead to 70, and 1200 the other way from 30 to
    // -90; the limits 30 and -75 stop both.
    Drag({1000, 800}, {-600, 0});
    EXPECT_NEAR(Yaw(), 30, 0.1);
    Drag({400, 800}, {1200, 0});
    EXPECT_NEAR(Yaw(), -75, 0.1);
    EXPECT_NEAR(Pitch(), 0, 0.1);
    // When nobody touches it, the view turns to and fro.
    Pass(20 + 10.5 + 2);
    // After 20 seconds of rest the view goes 10 degrees a second: 10.5 seconds from -75 to 30,
    // then 2 seconds back to 10.
    EXPECT_NEAR(Yaw(), 10, 2);
    TakeLog();
    look->SetScene(2, "wide");
    EXPECT_EQ(TakeLog().size(), 1);
}

TEST_F(PanoramaTest, TwoFingersOrTheWheelBringItNearer) {
    look->Cam()->Change([](auto& s) { s.fieldOfView = 60; });
    const QVector2D left(800, 700), right(1200, 900);
    Swipe({{left, {0, 0}}, {right, {32, 32}}});
    // 32 across and 32 up count as 64, the sum and not the length of the way.
    EXPECT_NEAR(Fov(), 60 - 64 * 0.05, 0.2);
    Swipe({{left, {-32, -32}}, {right, {0, 0}}});
    EXPECT_NEAR(Fov(), 60 - 128 * 0.05, 0.4) << "whichever rests";
    const double before = Fov();
    Swipe({{left, {100, 80}}, {right, {100, 80}}});
    EXPECT_EQ(Fov(), before);
    EXPECT_NEAR(Yaw(), 0, 0.01);
    Swipe({{left, {-400, -400}}, {right, {400, 400}}});
    EXPECT_EQ(Fov(), 45);
    for (int i = 0; i < 3; ++i) Swipe({{{200, 300}, {400, 400}}, {{1900, 1390}, {-700, -500}}});
    EXPECT_EQ(Fov(), 120);

    const QPoint at = At({1000, 800});
    QWheelEvent notch(at, at, {}, {0, 120}, Qt::NoButton, Qt::NoModifier, Qt::NoScrollPhase, false);
    QCoreApplication::sendEvent(&TestStage(), &notch);
    Pass(0.01);
    EXPECT_EQ(Fov(), 117);
}

TEST_F(PanoramaTest, ItTurnsByItselfAfterARestAndForAFilm) {
    Drag({1000, 800}, {0, 80});
    Pass(19);
    EXPECT_NEAR(Yaw(), 0, 0.01);
    Pass(3);
    // Of the 22 seconds 20 are rest, which leaves two for turning at 20 degrees a second. The tilt
    // from the drag goes back towards level meanwhile.
    EXPECT_NEAR(Yaw(), 40, 3);
    EXPECT_LT(Pitch(), 10);
    EXPECT_EQ(Fov(), 60);
    // A touch without movement also starts the rest anew.
    Drag({1000, 800}, {0, 0});
    const double before = Yaw();
    Pass(19);
    EXPECT_NEAR(Yaw(), before, 0.01);
    scene::SceneMgr::Select(new scene::ReviseMesh(new Node("Wall", &top)));
    Pass(25);
    EXPECT_NEAR(Yaw(), before, 0.01) << "somebody talks about that wall";
    scene::SceneMgr::Select(nullptr);

    models::PageState::OpenRecod = true;
    Events::Broadcast(scene::VideoAutoSpeed, 45.0f);
    Events::Broadcast(scene::VideoAutoCameraFov, 80.0f);
    Pass(1);
    EXPECT_NEAR(Yaw(), before + 45, 2);
    // Spreading by 400 units would otherwise narrow the view by 20 degrees, but during the film
    // the broadcast 80 holds.
    Swipe({{{800, 700}, {-100, -100}}, {{1200, 900}, {100, 100}}});
    EXPECT_EQ(Fov(), 80);
}
