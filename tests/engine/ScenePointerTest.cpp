#include <QTest>

#include "engine/scene/CameraView.h"
#include "engine/scene/Pointer.h"
#include "engine/scene/World.h"
#include "engine/ui/Control.h"
#include "testing/Testing.h"

using namespace engine;
using namespace testing_ui;

namespace {

class Recorder : public PointerTarget {
 public:
    explicit Recorder(Node* node, QStringList* log) : PointerTarget(node), _log(log) {}
    PointerEvent last;

 private:
    void Note(const char* what, const PointerEvent& event) {
        last = event;
        *_log << Carrier()->objectName() + u' ' + QLatin1String(what);
    }
    void OnPointerEnter(const PointerEvent& e) override { Note("enter", e); }
    void OnPointerExit(const PointerEvent& e) override { Note("exit", e); }
    void OnPointerDown(const PointerEvent& e) override { Note("down", e); }
    void OnPointerUp(const PointerEvent& e) override { Note("up", e); }
    void OnPointerClick(const PointerEvent& e) override { Note("click", e); }
    void OnBeginDrag(const PointerEvent& e) override { Note("begin", e); }
    void OnDrag(const PointerEvent& e) override {
        moved += e.delta;
        if (!_log->endsWith(Carrier()->objectName() + " drag")) Note("drag", e);
        last = e;
    }
    void OnEndDrag(const PointerEvent& e) override { Note("end", e); }
    void OnScroll(const PointerEvent& e) override { Note("scroll", e); }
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
    const QPoint both = At({-0.5f, 0, 4}), second = At({0.8f, 0, 6});
    QTest::mouseClick(&TestStage(), Qt::LeftButton, {}, both);
    EXPECT_EQ(Take(), QStringList({"near enter", "near down", "near up", "near click"}));
    EXPECT_EQ(near->last.clickCount, 1);
    EXPECT_EQ(near->last.pressCamera, camera);
    EXPECT_NEAR(near->last.worldPosition.z(), 4, 1e-3);
    EXPECT_EQ(near->last.worldNormal, QVector3D(0, 0, -1));

    QTest::mousePress(&TestStage(), Qt::LeftButton, {}, both);
    EXPECT_EQ(near->last.clickCount, 2);
    for (int i = 1; i <= 10; ++i) QTest::mouseMove(&TestStage(), both + (second - both) * i / 10);
    QTest::mouseRelease(&TestStage(), Qt::LeftButton, {}, second);
    // It stays with the node on which it began, and is no click.
    EXPECT_EQ(Take(), QStringList({"near down", "near begin", "near drag", "near exit", "far enter", "near drag",
                                   "near up", "near end"}));
    EXPECT_EQ(near->last.node->FullName(), "pointer/far/mesh");
    const float scale = 2048.0f / TestStage().width();
    EXPECT_NEAR(near->moved.x(), (second - both).x() * scale, 12 + scale);
    EXPECT_NEAR(near->moved.y(), 0, scale);

    QTest::mouseClick(&TestStage(), Qt::RightButton, {}, second);
    EXPECT_EQ(far->last.pointerId, PointerEvent::kRight);
}

TEST_F(ScenePointer, TheInterfaceComesFirst) {
    Control panel(TestStage().Canvas());
    panel.setSize(TestStage().Canvas()->size());
    panel.setAcceptedMouseButtons(Qt::NoButton);
    const QPoint both = At({-0.5f, 0, 4});
    const QVector2D there = Screen::FromItem(both, TestStage().contentItem());
    QTest::mouseClick(&TestStage(), Qt::LeftButton, {}, both);
    EXPECT_TRUE(Take().contains("near click"));
    EXPECT_FALSE(Pointers::IsOverInterface(there));
    panel.setAcceptedMouseButtons(Qt::LeftButton);
    EXPECT_TRUE(Pointers::IsOverInterface(there));
    QTest::mouseClick(&TestStage(), Qt::LeftButton, {}, both);
    EXPECT_FALSE(Take().contains("near click"));
}

TEST_F(ScenePointer, TwoFingersAreTrackedFrameByFrame) {
    static QPointingDevice* const screen = QTest::createTouchDevice();
    const auto phases = [] {
        QList<Touch::Phase> list;
        for (const Touch& touch : Pointers::Touches()) list << touch.phase;
        return list;
    };
    using enum Touch::Phase;
    Pass(0.05);
    QTest::touchEvent(&TestStage(), screen).press(0, {100, 100}).press(1, {400, 100});
    FrameLoop::Instance().Step();
    EXPECT_EQ(phases(), QList({Began, Began}));
    EXPECT_TRUE(Pointers::WentDown(Qt::LeftButton));
    QTest::touchEvent(&TestStage(), screen).stationary(0).move(1, {410, 95});
    FrameLoop::Instance().Step();
    EXPECT_EQ(phases(), QList({Stationary, Moved}));
    const float scale = 2048.0f / TestStage().width();
    EXPECT_EQ(Pointers::Touches()[1].delta, QVector2D(10 * scale, 5 * scale));
    FrameLoop::Instance().Step();
    EXPECT_EQ(phases(), QList({Stationary, Stationary}));
    QTest::touchEvent(&TestStage(), screen).release(0, {100, 100}).release(1, {410, 95});
    FrameLoop::Instance().Step();
    EXPECT_EQ(phases(), QList({Ended, Ended}));
    FrameLoop::Instance().Step();
    EXPECT_TRUE(phases().isEmpty());
    EXPECT_FALSE(Pointers::Pressed(Qt::LeftButton));
}

TEST_F(ScenePointer, TwoTapsAreADoubleTapAlthoughTheScreenNumbersThemAnew) {
    static QPointingDevice* const screen = QTest::createTouchDevice();
    const QPoint both = At({-0.5f, 0, 4});
    for (const int finger : {7, 8}) {
        QTest::touchEvent(&TestStage(), screen).press(finger, both);
        QTest::touchEvent(&TestStage(), screen).release(finger, both);
        Pass(0.1);
    }
    EXPECT_EQ(near->last.clickCount, 2);
}
