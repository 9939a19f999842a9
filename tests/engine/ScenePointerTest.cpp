/*
 * Sends touches and mouse clicks to a small 3D scene and checks which node hears of them, and in
 * what order. The fixture sets two squares before a camera, one behind the other, each with a
 * Recorder that writes into one shared log. A Fingertip presses when it is made and lifts when it
 * goes out of scope, so scopes in the tests fix the order of events. Take empties the log, so a
 * check sees just what came since the last one.
 */
#include <QTest>

#include "engine/scene/CameraView.h"
#include "engine/scene/Pointer.h"
#include "engine/scene/World.h"
#include "engine/ui/Control.h"
#include "testing/Testing.h"

using namespace engine;
using namespace testing_ui;

namespace {

// Sits on the parent of the mesh node, so a hit on the mesh has to travel up to it. The log
// belongs to the fixture.
class Recorder : public PointerTarget {
 public:
    explicit Recorder(Node* node, QStringList* log) : PointerTarget(node), _log(log) {}
    PointerEvent last;

 private:
    void Note(const char* what, const PointerEvent& event) {
        last = event;
        *_log << Carrier()->objectName() + u' ' + QLatin1String(what);
    }
    void OnPointerDown(const PointerEvent& e) override { Note("down", e); }
    void OnPointerUp(const PointerEvent& e) override { Note("up", e); }
    void OnPointerClick(const PointerEvent& e) override { Note("click", e); }
    void OnBeginDrag(const PointerEvent& e) override { Note("begin", e); }
    void OnDrag(const PointerEvent& e) override {
        // A run of drag events makes a single log entry, so the expected lists don't depend on how
        // many there were; moved still adds up every delta.
        moved += e.delta;
        if (!_log->endsWith(Carrier()->objectName() + " drag")) Note("drag", e);
        last = e;
    }
    void OnEndDrag(const PointerEvent& e) override { Note("end", e); }
    void OnCancelDrag(const PointerEvent& e) override { Note("cancel", e); }
    QStringList* _log;

 public:
    QVector2D moved;
};

struct ScenePointer : testing::Test {
    ScenePointer() {
        World::Instance().Keep(&top);
        camera = new Camera(new Node("eye", &top));
        near = Add("near", {-1, 0, 4});
        far = Add("far", {0, 0, 6});
        Pass(0.05);
    }
    Recorder* Add(const QString& name, QVector3D at) {
        auto mesh = std::make_shared<Mesh>();
        mesh->SetVertices({{-1, -1, 0}, {1, -1, 0}, {-1, 1, 0}, {1, 1, 0}});
        // This order makes the cross product of the first triangle (0,2,0) x (2,0,0) = (0,0,-4),
        // so the squares face the camera at the origin.
        mesh->SetTriangles({0, 2, 1, 1, 2, 3});
        auto holder = new Node(name, &top), node = new Node("mesh", holder);
        holder->SetLocalPosition(at);
        node->SetMesh(mesh);
        node->hitByRays = true;
        return new Recorder(holder, &log);
    }
    QPoint At(QVector3D world) const {
        return Screen::ToItem(camera->WorldToScreen(world).toVector2D(), TestStage().contentItem()).toPoint();
    }
    QStringList Take() { return std::exchange(log, {}); }

    Node top{"pointer"};
    SceneScreen screen{TestStage().SceneLayer()};
    QStringList log;
    Camera* camera;
    Recorder *near, *far;
};

}  // namespace

TEST_F(ScenePointer, TheNearestNodeIsClickedAndDragged) {
    // Seen from the origin, the ray to (-0.5, 0, 4) passes z = 6 at x = -0.75, inside far's -1 to
    // 1, so it meets both squares. The ray to (0.8, 0, 6) passes z = 4 at x = 0.53, beyond near's
    // right edge at 0.
    const QPoint both = At({-0.5f, 0, 4}), second = At({0.8f, 0, 6});
    TapAt(both);
    EXPECT_EQ(Take(), QStringList({"near down", "near up", "near click"}));
    EXPECT_EQ(near->last.pressCamera, camera);
    EXPECT_NEAR(near->last.worldPosition.z(), 4, 1e-3);
    EXPECT_EQ(near->last.worldNormal, QVector3D(0, 0, -1));

    Fingertip(both).To(second, 10);
    // The finger stays with the node on which it began, and makes no click.
    EXPECT_EQ(Take(), QStringList({"near down", "near begin", "near drag", "near up", "near end"}));
    // The event names the node now under the finger, though near still receives it.
    EXPECT_EQ(near->last.node->FullName(), "pointer/far/mesh");
    // Deltas count in units of which the stage is 2048 wide; on a stage of 1024 points, one point
    // is two units.
    const float scale = 2048.0f / TestStage().width();
    EXPECT_NEAR(near->moved.x(), (second - both).x() * scale, 20 + scale);
    EXPECT_NEAR(near->moved.y(), 0, scale);

    QTest::mouseClick(&TestStage(), Qt::LeftButton, {}, second);
    EXPECT_EQ(Take(), QStringList({"far down", "far up", "far click"})) << "a mouse does the same";
}

TEST_F(ScenePointer, AFingerMeansWhatItTouchesOnlyAlone) {
    const QPoint both = At({-0.5f, 0, 4}), second = At({0.8f, 0, 6});
    // The finger first goes by way: 2 points in x and y stay a tap, 60 make a drag. A disturbance
    // then takes the click from a tap and ends a drag with cancel instead of end.
    const struct {
        const char* what;
        QPoint way;
        std::function<void()> then;
        QStringList told;
    } cases[] = {
        {"a second finger comes and goes", {2, 2}, [&] { Fingertip other(second); }, {"near down", "near up"}},
        {"it stays longer", {2, 2}, [&] { Fingertip(second).To(second + QPoint(0, 80)); }, {"near down", "near up"}},
        {"it comes during a drag",
         {60, 0},
         [&] { Fingertip other(second); },
         {"near down", "near begin", "near drag", "near up", "near cancel"}},
        {"the system takes it away", {2, 2}, [] { Fingertip::Cancel(); }, {"near down", "near up"}},
        {"and during a drag",
         {60, 0},
         [] { Fingertip::Cancel(); },
         {"near down", "near begin", "near drag", "near up", "near cancel"}},
        {"another finger changes the view",
         {60, 0},
         [&] { camera->GetNode()->SetActive(false); },
         {"near down", "near begin", "near drag", "near up", "near cancel"}},
        {"nothing happens", {2, 2}, [] {}, {"near down", "near up", "near click"}},
    };
    for (const auto& c : cases) {
        See();
        {
            Fingertip finger(both);
            finger.To(both + c.way);
            c.then();
            finger.To(both);
        }
        camera->GetNode()->SetActive(true);
        EXPECT_EQ(Take(), c.told) << c.what;
        TapAt(both);
        EXPECT_TRUE(Take().contains("near click")) << "nothing is left of it: " << c.what;
    }
}

// A touch that has rested for 1.1 seconds no longer counts, at the edge or over a node, until it
// moves far: 2 points leave it out of Touches, 100 bring it back.
TEST_F(ScenePointer, AThumbThatHoldsTheDeviceCountsForNothing) {
    const QPoint both = At({-0.5f, 0, 4}), second = At({0.8f, 0, 6});
    for (const QPointF edge : {QPointF(3, 480), QPointF(second)}) {
        Fingertip thumb(edge);
        Pass(1.1);
        Take();
        TapAt(both);
        EXPECT_TRUE(Take().contains("near click"));
        {
            Fingertip finger(both);
            finger.To(second);
            thumb.To(edge + QPointF(2, 1), 1);
            EXPECT_EQ(Pointers::Touches().size(), 1u);
        }
        EXPECT_EQ(Take(), QStringList({"near down", "near begin", "near drag", "near up", "near end"}));
        thumb.Up();
        EXPECT_EQ(Take(), QStringList());
    }
    Fingertip thumb({3, 480});
    Pass(1.1);
    const Fingertip finger(both);
    thumb.To({3, 580});
    EXPECT_EQ(Pointers::Touches().size(), 2u) << "it moves the view, too";
}

TEST_F(ScenePointer, ATapThatTremblesOverAnEdgeMeansWhereItBegan) {
    // near reaches from x = -2 to 0, so the finger starts 2 points inside its right edge and lifts
    // 2 points outside.
    const QPoint edge = At({0, 0, 4});
    Fingertip(edge - QPoint(2, 0)).To(edge + QPoint(2, 0), 1);
    EXPECT_EQ(Take(), QStringList({"near down", "near up", "near click"}));
    EXPECT_NEAR(near->last.worldPosition.z(), 4, 1e-3);
}

// There is no To before the lift: the distance from press to lift alone must give begin and drag
// before up.
TEST_F(ScenePointer, AFingerThatComesUpFarAwayHasDragged) {
    Fingertip(At({-0.5f, 0, 4})).Up(At({0.8f, 0, 6}));
    EXPECT_EQ(Take(), QStringList({"near down", "near begin", "near drag", "near up", "near end"}));
}

// The button is gone when the second press comes, yet that press must not fall through to near.
// The tap after it counts again.
TEST_F(ScenePointer, TheSecondTapOnAButtonThatGoesDoesNotReachTheScene) {
    const QPoint both = At({-0.5f, 0, 4});
    auto button = std::make_unique<Control>(TestStage().Canvas());
    button->setSize(TestStage().Canvas()->size());
    TapAt(both);
    button.reset();
    { Fingertip again(both); }
    EXPECT_EQ(Take(), QStringList());
    TapAt(both);
    EXPECT_TRUE(Take().contains("near click"));
}

TEST_F(ScenePointer, TheInterfaceComesFirst) {
    Control panel(TestStage().Canvas());
    panel.setSize(TestStage().Canvas()->size());
    const QPoint both = At({-0.5f, 0, 4});
    for (const bool covered : {false, true}) {
        panel.setVisible(covered);
        TapAt(both);
        EXPECT_EQ(Take().contains("near click"), !covered);
        EXPECT_EQ(Pointers::IsOverInterface(Screen::FromItem(both, TestStage().contentItem())), covered);
    }
}

TEST_F(ScenePointer, AFingerThatOnlyTremblesMovesNothing) {
    See();
    Fingertip finger({100, 100});
    // This is 5 points away (4 and -3) and gives no delta; the 20 points below do.
    finger.To({104, 97}, 1);
    EXPECT_EQ(Pointers::Touches().at(0).delta, QVector2D());
    finger.To({120, 97}, 4);
    EXPECT_NE(Pointers::Touches().at(0).delta, QVector2D());
}

TEST_F(ScenePointer, TwoFingersAreTrackedFrameByFrame) {
    static QPointingDevice* const screen = QTest::createTouchDevice();
    const auto phases = [] {
        QList<Touch::Phase> list;
        for (const Touch& touch : Pointers::Touches()) list << touch.phase;
        return list;
    };
    using enum Touch::Phase;
    Fingertip::Cancel();  // takes away the thumb that may hold the device
    Pass(0.05);
    // A touch event is sent when its temporary sequence is destroyed at the end of the statement,
    // so the Step after it sees it.
    QTest::touchEvent(&TestStage(), screen).press(0, {100, 100}).press(1, {400, 100});
    FrameLoop::Instance().Step();
    EXPECT_EQ(phases(), QList({Began, Began}));
    EXPECT_TRUE(Pointers::WentDown(Qt::LeftButton));
    QTest::touchEvent(&TestStage(), screen).stationary(0).move(1, {410, 95});
    FrameLoop::Instance().Step();
    EXPECT_EQ(phases(), QList({Stationary, Moved}));
    const float scale = 2048.0f / TestStage().width();
    // The finger went from y 100 to 95 and the delta is +5, so y grows upwards here.
    EXPECT_EQ(Pointers::Touches()[1].delta, QVector2D(10 * scale, 5 * scale));
    // A frame without a new event turns Moved into Stationary; in the same way Ended lasts one
    // frame before the touch leaves the list.
    FrameLoop::Instance().Step();
    EXPECT_EQ(phases(), QList({Stationary, Stationary}));
    QTest::touchEvent(&TestStage(), screen).release(0, {100, 100}).release(1, {410, 95});
    FrameLoop::Instance().Step();
    EXPECT_EQ(phases(), QList({Ended, Ended}));
    FrameLoop::Instance().Step();
    EXPECT_TRUE(phases().isEmpty());
    EXPECT_FALSE(Pointers::Pressed(Qt::LeftButton));
}
