#include "scene/camera/Register.h"
#include "scene/materials/Register.h"
#include "scene/shortcuts/Register.h"
#include "scene/workspace/Register.h"
#include <QtTest/QTest>

#include "scene_core/Room.h"

using namespace scene;

namespace {

class Workspace : public RoomTest {
 protected:
    Workspace() {
        static const bool registered = (RegisterCamera(), RegisterMaterials(), RegisterShortcuts(), RegisterWorkspace(), true);
        EXPECT_TRUE(registered);
        BindMaterials(context);
        BindShortcuts(context);
        BindWorkspace(context);
        TestStage().resize(2048, 1536);
    }
    QQuickItem* Part(const QString& path) { return engine::Child(View(ui::Scene3dHomeViewUI()), path); }
};

TEST_F(Workspace, Shows) {
    Open("1001");
    Look("workspace-newcomer");
    Pass(3);
    Look("workspace-closed");
    Tap(Part("Right/Rect/Btn_RightPopUp"));
    Pass(0.3);
    const QVector2D at = Place(Surface("CoreHT"));
    QTest::mouseClick(&TestStage(), Qt::LeftButton, {}, engine::Screen::ToItem(at, TestStage().contentItem()).toPoint());
    Pass(1);
    Look("workspace-selected");
}

}  // namespace
