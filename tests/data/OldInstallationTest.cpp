/*
 * Checks that pictures of stones in the old folder become rows of TCustomizeProduct with files of
 * their own. `Stone` writes an old picture, `Take` runs LoadOldData to its end, and the overridden
 * platform decides whether anything is taken.
 */
#include <QImage>

#include "Data.h"
#include "data/OldInstallation.h"
#include "engine/platform/Device.h"

using namespace data;
using engine::Device;

class OldInstallationTest : public DataTest {
 protected:
    // The override is not bound to the fixture and would reach later tests.
    ~OldInstallationTest() override { Device::Override("platform", {}); }
    // Puts a stone on the device as an early version of this application kept it.
    void Stone(const QString& key, Qt::GlobalColor color) {
        QDir().mkpath(_products + key);
        QImage picture(400, 200, QImage::Format_RGBA8888);
        picture.fill(color);
        ASSERT_TRUE(picture.save(_products + key + "/pic_" + key + ".png"));
    }
    void Take() {
        const engine::Task taking = LoadOldData(&_owner);
        EXPECT_TRUE(testing_ui::Until([&] { return !taking.Running(); }));
    }
    QObject _owner;
    const QString _root = Device::PersistentPath() + "/ZQEL/appframework";
    const QString _products = _root + "/Source/Common/Product/";
};

TEST_F(OldInstallationTest, TakesOverTheUsersStonesOnce) {
    Stone("stone-00001", Qt::red);
    Stone("stone-00002", Qt::red);
    Stone("stone-00003", Qt::blue);
    Stone("short", Qt::green);
    Take();
    EXPECT_EQ(Count("TCustomizeProduct"), 0);  // on Android all stays as it is
    Device::Override("platform", "ios");
    Put(_products + "stone-00004/pic_stone-00004.png", "no picture");
    Take();
    const auto stones = Sql().QueryList<TCustomizeProduct>("select * from TCustomizeProduct order by name");
    // Five folders give two rows: the equal red pictures count once, `short` gives none, and the
    // picture of stone-00004 cannot be read.
    ASSERT_EQ(stones.size(), 2u);
    EXPECT_EQ(stones[0].name, QStringLiteral("产品1"));
    EXPECT_EQ(stones[1].name, QStringLiteral("产品2"));
    EXPECT_EQ(stones[1].width, 400);
    const QString folder = util::Util::CustomizeProductPath() + stones[1].id + "/";
    EXPECT_EQ(QImage(folder + stones[1].material_map).pixelColor(5, 5), QColor(Qt::blue));
    // 400 x 200 is scaled to a width of 256, so the height is 200 * 256 / 400 = 128.
    EXPECT_EQ(QImage(folder + stones[1].thumb).size(), QSize(256, 128));
    EXPECT_TRUE(QDir(_products + "stone-00004").exists());  // what could not be taken over is still there

    Stone("stone-00004", Qt::white);
    Take();
    EXPECT_EQ(Count("TCustomizeProduct"), 3);
    // The old folder goes only now, when nothing in it is left to take.
    EXPECT_FALSE(QDir(_root).exists());
}
