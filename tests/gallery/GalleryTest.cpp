/*
 * Opens the gallery pages on the test stage and drives them as a user would. The fixture registers
 * the page types once for the suite and keeps one page at a time: Open destroys the previous page
 * and TearDown the last. One test expects pages to load without log lines; the other looks around
 * a room, taps a surface and lays a stone on it.
 */
#include "ControlsPage.h"
#include "ListsPage.h"
#include "RoomPage.h"
#include "engine/core/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Templates.h"
#include "testing/Testing.h"
#include "ui/Register.h"

using namespace engine;
using namespace testing_ui;

namespace {

class Gallery : public testing::Test {
 protected:
    static void SetUpTestSuite() {
        ui::Register();
        Templates::Register<ControlsPage>("ControlsPage");
        Templates::Register<ListsPage>("ListsPage");
        Templates::Register<RoomPage>("RoomPage");
    }
    QQuickItem* Open(const QString& name) {
        Destroy(_page);
        return _page = Templates::Create(QStringLiteral("UI/Gallery/") + name, TestStage().Canvas());
    }
    void TearDown() override { Destroy(_page); }

 private:
    // Becomes null by itself if the page is deleted elsewhere.
    QPointer<QQuickItem> _page;
};

}  // namespace

TEST_F(Gallery, PagesOpenWithoutAWarning) {
    for (const QString name : {"Widgets", "Controls", "Lists"}) {
        QQuickItem* page = Open(name);
        ASSERT_TRUE(page);
        Pass(0.1);
        EXPECT_TRUE(Until([&] {
            const auto pictures = page->findChildren<Picture*>();
            // Pictures without a source are left out, since they have nothing to load.
            return std::none_of(pictures.begin(), pictures.end(),
                                [](auto* p) { return p->Waiting() && !p->Source().isEmpty(); });
        }));
        Pass(0.3);
        Shot("gallery-" + name.toLower());
        QStringList log = TakeLog();
        // Lines that mention missing.jpg are expected; whatever else was logged fails the test.
        log.removeIf([](const QString& line) { return line.contains("missing.jpg"); });
        EXPECT_EQ(log, QStringList()) << name.toStdString();
    }
}

TEST_F(Gallery, AStoneIsLaidOnTheWallOfARoom) {
    auto page = qobject_cast<RoomPage*>(Open("Room"));
    ASSERT_TRUE(page);
    // RoomPage loads rooms in a coroutine, so the camera may appear some time after Open returns.
    ASSERT_TRUE(Until([] { return Camera::Main(); }));
    const auto wall = [] { return World::Instance().Find("CoreHT"); };
    ASSERT_TRUE(wall());
    Pass(0.1);

    const QVector3D ahead = Camera::Main()->GetNode()->Forward();
    Drag(page, {900, 200}, {200, 0});
    EXPECT_GT((Camera::Main()->GetNode()->Forward() - ahead).length(), 0.1) << "one looks around";
    EXPECT_EQ(page->Surface(), "") << "a drag is no tap";
    // Starts where the first drag ended, 900 + 200, and undoes it, so the tap below meets the
    // original view.
    Drag(page, {1100, 200}, {-200, 0});

    Tap(page);
    EXPECT_NE(page->Surface(), "");
    const Node* surface = World::Instance().Find(page->Surface());
    ASSERT_TRUE(surface);
    const TexturePtr before = surface->GetMaterial()->GetTexture();
    Tap(FirstOfType<UIButton>(Child(page, u"Stones")));
    EXPECT_NE(surface->GetMaterial()->GetTexture(), before);
    Look("gallery-room");
    EXPECT_EQ(TakeLog(), QStringList());
}
