/*
 * Checks when the hooks of a component run while its carrier, a QQuickItem or a Node, is shown,
 * hidden, moved or destroyed. Counter writes its hook calls into a list that the test owns, and
 * Step() runs one frame and hands that list over. The last test lets the loop run by itself
 * instead of stepping it.
 */
#include <QtTest/QTest>

#include "engine/core/Component.h"
#include "engine/core/Object.h"
#include "engine/core/Tween.h"
#include "engine/scene/Node.h"
#include "testing/Testing.h"

using namespace engine;
using namespace testing_ui;

namespace {

class Counter : public Component {
 public:
    explicit Counter(QObject* carrier, QStringList* log) : Component(carrier, UpdateHook | LateUpdateHook), _log(log) {}

 private:
    void OnEnable() override { *_log << "enable"; }
    void OnDisable() override { *_log << "disable"; }
    void Start() override { *_log << "start"; }
    void Update() override { *_log << "update"; }
    void LateUpdate() override { *_log << "late"; }
    QStringList* _log;
};

class Breaks : public Component {
 public:
    explicit Breaks(QObject* carrier) : Component(carrier, UpdateHook) {}

 private:
    void Update() override { throw std::runtime_error("broken"); }
};

class ComponentTest : public testing::Test {
 protected:
    // Empties the log as it returns it, so a result holds what happened since the last Step(),
    // including hooks that ran outside of a frame.
    QStringList Step() {
        FrameLoop::Instance().Step();
        return std::exchange(log, {});
    }
    QStringList log;
};

}  // namespace

TEST_F(ComponentTest, FollowsItsItem) {
    QQuickItem page, item(&page);
    new Counter(&item, &log);
    EXPECT_EQ(Step(), QStringList({"enable", "start", "update", "late"}));
    page.setVisible(false);
    // The hook runs inside setVisible(), before a frame; the Step() below returns this same entry
    // and no update.
    EXPECT_EQ(log, QStringList("disable"));
    EXPECT_EQ(Step(), QStringList("disable"));
    page.setVisible(true);
    EXPECT_EQ(Step(), QStringList({"enable", "update", "late"}));
}

TEST_F(ComponentTest, FollowsItsNodeAndEndsWithIt) {
    Node top("top"), hidden("hidden");
    hidden.SetActive(false);
    auto node = new Node("node", &top);
    new Counter(node, &log);
    EXPECT_EQ(Step(), QStringList({"enable", "start", "update", "late"}));
    top.SetActive(false);
    EXPECT_EQ(log, QStringList("disable"));
    top.SetActive(true);
    node->SetParentNode(&hidden);
    // Three changes before one frame give three calls, and as the node ends up under an inactive
    // parent, no update follows.
    EXPECT_EQ(Step(), QStringList({"disable", "enable", "disable"}));
    node->SetParentNode(&top);
    Step();
    Destroy(node);
    EXPECT_EQ(Step(), QStringList("disable"));
}

TEST_F(ComponentTest, AHookThatBreaksInEveryFrameIsOneLogLine) {
    QQuickItem item;
    item.setObjectName("page");
    new Breaks(&item);
    new Counter(&item, &log);
    Pass(0.2);
    // The broken hook stops neither the loop nor the other component on the same item.
    EXPECT_GT(log.count("update"), 10);
    EXPECT_EQ(TakeLog().size(), 1);
}

// Runs on the real clock, as nothing else may keep the loop awake.
TEST_F(ComponentTest, StartsAlthoughItWasMadeInTheLastFrameBeforeARest) {
    FrameLoop::Instance().SetManual(false);
    QQuickItem item;
    Delay(&item, 0.02, [&] { new Counter(&item, &log); });
    EXPECT_TRUE(QTest::qWaitFor([&] { return log.contains("start"); }, 1000));
    // The loop is a single instance, so stepping by hand must be restored for the tests that
    // follow.
    FrameLoop::Instance().SetManual(true);
}
