/*
 * Drives the orbiting camera with made-up touches, pinches and wheel turns, and judges the result
 * by projecting fixed places of the room back onto the screen. A test opens a room by its id,
 * notes a pose or the place under a finger, acts, lets time run with Pass and compares. Poses must
 * be equal where nothing may move, and close where motion or rounding is expected. The main
 * camera, the world and the PageState flags are shared static state, so the helpers look them up
 * afresh on each call and the fixture clears its flags when it goes.
 */
#include <QtMath>
#include <QtTest/QTest>

#include "models/PageState.h"
#include "scene/camera/MouseScrollWheel.h"
#include "scene_core/Room.h"

using namespace engine;
using models::PageState;
using scene::MouseScrollWheel;

namespace {

// Rooms that the user sees from outside.
class Orbit : public RoomTest {
 protected:
    ~Orbit() override { PageState::IsOpenFullScreen = PageState::OpenAutomaticRotation = false; }

    static Camera* Eye() { return Camera::Main(); }
    static QVector3D Target() { return World::Instance().Find(QStringLiteral("target"))->Position(); }
    static QVector2D At(QVector3D place) { return Eye()->WorldToScreen(place).toVector2D(); }
    // Looking down counts as positive: a forward vector with y = -0.5 gives 30 degrees.
    static double Pitch() { return -qRadiansToDegrees(std::asin(Eye()->GetNode()->Forward().y())); }
    static double Distance() { return (Target() - Eye()->GetNode()->Position()).length(); }
    static QMatrix4x4 View() { return Eye()->GetNode()->LocalToWorld(); }
    static void Scroll(QVector2D place, int notches) {
        const QPointF at = Screen::ToItem(place, TestStage().contentItem());
        QTest::mouseMove(&TestStage(), at.toPoint());
        // Qt counts 120 units for one notch of a common wheel, so two notches arrive as 240.
        QWheelEvent wheel(at, at, {}, {0, 120 * notches}, Qt::NoButton, Qt::NoModifier, Qt::NoScrollPhase, false);
        QCoreApplication::sendEvent(&TestStage(), &wheel);
        Pass(0.01);
    }
    // The place in the room that lies under the finger, as far away as the pivot.
    static QVector3D Under(QVector2D finger) { return Eye()->ScreenToWorld({finger, float(Distance())}); }
};

// Half of 2048 by 1536, the screen size that the places in these tests reckon with.
constexpr QVector2D kMiddle(1024, 768);

TEST_F(Orbit, ARoomGoesWithTheFingers) {
    Open("1007");
    const QMatrix4x4 opened = View();
    EXPECT_NEAR(Distance(), 8, 0.1);
    Shot("orbit-opened");

    // Objects on the near side follow one finger.
    const QVector3D near = Target() + QVector3D(0, 0, -1);
    const QVector2D before = At(near);
    Swipe({{before, {80, 0}}});
    // The follow is loose with one finger, since the eye swings around a pivot: a shift between 40
    // and 120 passes for a swipe of 80.
    EXPECT_NEAR(At(near).x() - before.x(), 80, 40);
    const QVector2D middle = At(near);
    Swipe({{middle, {0, 80}}});
    EXPECT_GT(At(near).y(), middle.y() + 10);
    // The three swipes add up to nothing, (80, 0) + (0, 80) + (-80, -80), so the eye must be back
    // where it began.
    Swipe({{kMiddle, {-80, -80}}});
    EXPECT_NEAR((View().map(QVector3D()) - opened.map(QVector3D())).length(), 0, 0.05);

    // Two fingers keep what lies under them, whether they move or spread.
    for (const auto& [one, other] : std::vector<std::pair<Finger, Finger>>{
             {{{700, 700}, {120, 60}}, {{1000, 900}, {120, 60}}},
             {{{700, 700}, {-150, -75}}, {{1100, 900}, {150, 75}}},
             {{{500, 500}, {160, 120}}, {{1300, 1100}, {0, 0}}},
         }) {
        // Both places must be taken before the swipe, because they depend on the pose. In the
        // first pair the fingers shift alike, a plain pan. In the second their gap grows from
        // (400, 200) to (700, 350), a zoom by 1.75. In the third one finger rests while the gap
        // shrinks from (800, 600) to (640, 480), a zoom by 0.8.
        const QVector3D a = Under(one.from), b = Under(other.from);
        Swipe({one, other});
        EXPECT_LT((At(a) - one.from - one.by).length(), 6);
        EXPECT_LT((At(b) - other.from - other.by).length(), 6);
        // The way back starts where the fingers ended, so errors of both swipes add up and still
        // have to stay below 6 pixels.
        Swipe({{one.from + one.by, -one.by}, {other.from + other.by, -other.by}});
        EXPECT_LT((At(a) - one.from).length(), 6);
    }

    const double far = Distance();
    const QVector2D cursor(1400, 900);
    // The wheel zooms towards the cursor and not towards the middle, so the place under the cursor
    // must stay there.
    const QVector3D pointed = Under(cursor);
    Scroll(cursor, 2);
    EXPECT_LT(Distance(), far * 0.9);
    EXPECT_LT((At(pointed) - cursor).length(), 6);
}

// The fingers come and leave one after the other, like those of a hand. In between the view is locked for a while.
TEST_F(Orbit, NothingJumps) {
    Open("1007");
    QVector3D last = View().map(QVector3D());
    // Compares with the last known position and then takes the new one as the base. After a move
    // that is meant to turn the view, the test sets the base itself, so that just the next event
    // is judged.
    const auto still = [&last](const char* when) {
        const QVector3D now = View().map(QVector3D());
        EXPECT_LT((now - last).length(), 0.01) << when;
        last = now;
    };
    QPointingDevice* screen = QTest::createTouchDevice();
    const auto touch = [screen] { return QTest::touchEvent(&TestStage(), screen); };
    const auto pass = [&](QTest::QTouchEventSequence& event) {
        event.commit();
        Pass(0.01);
    };
    pass(touch().press(1, {600, 500}));
    still("first touch");
    pass(touch().move(1, {640, 500}));
    last = View().map(QVector3D());
    pass(touch().stationary(1).press(2, {900, 300}));
    still("second finger");
    pass(touch().move(1, {620, 520}).move(2, {930, 290}));
    last = View().map(QVector3D());
    pass(touch().release(1, {620, 520}).stationary(2));
    still("first finger lifted");
    auto lock = std::make_unique<models::ViewLock>();
    // The finger travels far while the lock is held. Once the lock is gone this way must not be
    // made up for, neither by a resting finger nor by lifting it.
    pass(touch().move(2, {500, 500}));
    still("locked");
    lock.reset();
    pass(touch().stationary(2));
    still("free again");
    pass(touch().release(2, {500, 500}));
    still("lifted");
    {
        Fingertip finger({600, 500});
        finger.To({660, 500});
        last = View().map(QVector3D());
        Fingertip::Cancel();
        still("taken away by the system");
    }
    Fingertip({600, 500}).To({660, 500});
    EXPECT_GT((View().map(QVector3D()) - last).length(), 0.1) << "the next finger turns it again";
    last = View().map(QVector3D());

    MouseScrollWheel::Instance()->SetAutoCamer(true);
    Pass(0.01);
    // Turning by itself has to begin gently, from the pose the finger left, and not from one of
    // its own.
    EXPECT_LT((View().map(QVector3D()) - last).length(), 0.1);
    Pass(2);
    last = View().map(QVector3D());
    MouseScrollWheel::Instance()->SetAutoCamer(false);
    Pass(0.1);
    still("no longer by itself");
}

TEST_F(Orbit, TheRoomStaysInSightFromAboveItsFloor) {
    Open("1009");
    const auto check = [](const char* name) {
        EXPECT_GT(Eye()->GetNode()->Position().y(), 0.05) << name;
        EXPECT_LT(Pitch(), 80.1) << name;
        int seen = 0;
        // A grid of 16 by 12 rays covers the screen. More than 5 of the 192 must hit something,
        // otherwise the room has slipped out of sight.
        for (int x = 64; x < 2048; x += 128) {
            for (int y = 64; y < 1536; y += 128) seen += Raycast(Eye()->ScreenRay(QVector2D(x, y))).has_value();
        }
        EXPECT_GT(seen, 5) << name;
        Shot(QStringLiteral("orbit-%1").arg(QLatin1String(name)));
    };
    const auto again = [](int times, const std::vector<Finger>& fingers) {
        for (int i = 0; i < times; ++i) Swipe(fingers);
    };
    again(3, {{{1000, 200}, {0, 1100}}});
    check("low");
    again(4, {{{1000, 1300}, {0, -1100}}});
    check("high");
    again(1, {{{1000, 700}, {0, 330}}});
    // The fingers close from 1200 to 200 pixels, far more in five rounds than the room allows, so
    // the distance ends at its upper limit near 20.
    again(5, {{{400, 800}, {500, 0}}, {{1600, 800}, {-500, 0}}});
    EXPECT_NEAR(Distance(), 20, 3);
    check("far");
    // The opposite way, from 150 to 1150 pixels, until the lower limit near 2.5 stops it.
    again(8, {{{950, 800}, {-500, 0}}, {{1100, 800}, {500, 0}}});
    EXPECT_NEAR(Distance(), 2.5, 0.6);
    check("near");
    again(4, {{{200, 1400}, {700, -1100}}, {{500, 1400}, {700, -1100}}});
    check("near-aside");
}

TEST_F(Orbit, AskedForAfterARestItTurnsByItself) {
    Open("1007");
    std::vector<bool> asked;
    QObject page;
    // Plays the part of the page: it notes the request and carries it out, since the camera's side
    // merely asks for the turning.
    Events::Add(scene::ControlAutoRotate, &page, [&](bool on) {
        asked.push_back(on);
        PageState::OpenAutomaticRotation = on;
        MouseScrollWheel::Instance()->SetAutoCamer(on);
    });
    const QMatrix4x4 opened = View();
    Pass(4);
    EXPECT_TRUE(asked.empty());
    PageState::IsOpenFullScreen = true;
    // The rests last 7.5 seconds in all, but a tap ends each of them after 2.5, before the 3
    // seconds that are needed.
    for (int pause = 0; pause < 3; ++pause) {
        Pass(2.5);
        Swipe({{kMiddle, {}}});
    }
    EXPECT_TRUE(asked.empty()) << "pauses between touches do not add up";
    // The limit lies between 2.9 and 3.1 seconds after the last touch.
    Pass(2.9);
    EXPECT_TRUE(asked.empty());
    Pass(0.2);
    EXPECT_EQ(asked, std::vector{true});
    Pass(4);
    // On a circle of radius 8, a distance of 4 is a turn of about 29 degrees.
    EXPECT_GT((View().map(QVector3D()) - opened.map(QVector3D())).length(), 4);
    Swipe({{kMiddle, {40, 0}}});
    EXPECT_FALSE(asked.back());
    const QMatrix4x4 stopped = View();
    Pass(1);
    EXPECT_EQ(View(), stopped);
}

TEST_F(Orbit, GlidesToAPlaceAndBack) {
    Open("1007");
    MouseScrollWheel* look = MouseScrollWheel::Instance();
    const QMatrix4x4 opened = View();
    const auto away = [](QVector3D place) { return (place - Eye()->GetNode()->Position()).length(); };
    const QVector3D place = Target() + QVector3D(0.5f, 0, 0.3f);
    look->MoveTargetTo(place, 5);
    Pass(0.25);
    // Halfway through the glide the eye must still be on its way. A jump would already give 5
    // here.
    EXPECT_GT(away(place), 5.1);
    Pass(0.3);
    EXPECT_NEAR(away(place), 5, 0.01);
    const auto target = World::Instance().Find(QStringLiteral("target"));
    look->MoveTargetTo(target, 6);
    Pass(0.6);
    EXPECT_NEAR(Distance(), 6, 0.01);

    look->LockDistance(4);
    Pass(0.5);
    const double half = Distance();
    // Of the 2 units from 6 to 4, about 0.45 are left after half a second. This fits a gap that
    // shrinks as e^(-3t), with 2 * e^(-1.5) = 0.446.
    EXPECT_NEAR(half, 4.45, 0.1);
    Scroll(kMiddle, 2);
    EXPECT_NEAR(Distance(), half, 0.05) << "it cannot be zoomed meanwhile";
    Pass(3);
    EXPECT_NEAR(Distance(), 4, 0.02);
    Scroll(kMiddle, 2);
    EXPECT_LT(Distance(), 3.5);

    look->SetDistances(12, 3.2f);
    // No time passes before this check, so new limits must act on the current distance at once.
    EXPECT_NEAR(Distance(), 3.2, 0.1);
    look->SetMoveEnable(false);
    const QVector3D ahead = Eye()->GetNode()->Forward();
    Swipe({{kMiddle, {200, 0}}});
    EXPECT_EQ(Eye()->GetNode()->Forward(), ahead);
    look->SetMoveEnable(true);
    Swipe({{kMiddle, {200, 0}}});
    EXPECT_NE(Eye()->GetNode()->Forward(), ahead);

    look->SetCanInteraction(false);
    // Without interaction the view goes back to the pose it had on opening, and the swipe after
    // that must not move it.
    Pass(4);
    Swipe({{kMiddle, {200, 0}}});
    EXPECT_LT((View().map(QVector3D()) - opened.map(QVector3D())).length(), 0.02);
    look->SetCanInteraction(true);

    Eye()->GetNode()->SetPosition(Eye()->GetNode()->Position() + Eye()->GetNode()->Forward());
    const QVector3D moved = View().map(QVector3D());
    // The eye was moved from outside. This call has to take over its new pose, or the next change
    // of distance would throw it back to the old one.
    look->ResetParamManu();
    look->ChangeDistance(0);
    EXPECT_LT((View().map(QVector3D()) - moved).length(), 0.01);
}

TEST_F(Orbit, AFingerOnAPanelLeavesTheRoomAlone) {
    Open("1007");
    QQuickItem panel(TestStage().Canvas());
    panel.setSize({2048, 1536});
    // A plain item lets presses through unless it accepts the button. It ignores the wheel by
    // default, so the scroll below must be stopped because the panel lies there.
    panel.setAcceptedMouseButtons(Qt::LeftButton);
    const QMatrix4x4 opened = View();
    Swipe({{kMiddle, {200, 100}}});
    Scroll(kMiddle, 3);
    EXPECT_EQ(View(), opened);
}

TEST_F(Orbit, FurnitureGoesAndComesBack) {
    Open("1009");
    const auto* shaded = Surface("Floor-display")->GetNode();
    const auto* plain = Surface("Floor-Hide")->GetNode();
    const Node* furniture = World::Instance().Find(QStringLiteral("Room/Finish"))->Children()[0];
    MouseScrollWheel* look = MouseScrollWheel::Instance();
    // Hiding twice in a row must change nothing more. The row ends with false, which leaves the
    // shaded floor at height 0 for the stone laid below.
    for (const bool hidden : {true, true, false, true, false}) {
        look->SetFurnitureSwitching(hidden);
        EXPECT_EQ(furniture->Active(), !hidden);
        EXPECT_EQ(shaded->Position().y(), hidden ? -500 : 0);
        EXPECT_EQ(plain->Position().y(), hidden ? 0 : -500);
        if (hidden) Shot("orbit-bare");
    }

    // Both are one floor to the user.
    EXPECT_TRUE(Manager().RaycastChangeProduct(Stone("5203"), Place(Surface("Floor-display"))));
    EXPECT_EQ(Surface("Floor-Hide")->Board().id, "5203");
    scene::UndoRedoMgr::Instance().Undo();
    EXPECT_EQ(Surface("Floor-Hide")->Board().id, "5233");
}

}  // namespace
