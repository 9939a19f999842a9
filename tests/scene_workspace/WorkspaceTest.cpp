#include "scene/workspace/Register.h"
#include "scene_core/Room.h"

using namespace scene;

namespace {

class Workspace : public RoomTest {
 protected:
    Workspace() {
        static const bool registered = (RegisterWorkspace(), true);
        EXPECT_TRUE(registered);
        BindWorkspace(context);
        TestStage().resize(2048, 1536);
    }
    QQuickItem* Part(const QString& path) { return engine::Child(View(ui::Scene3dHomeViewUI()), path); }
};

TEST_F(Workspace, Shows) {
    Open("1001");
    Look("workspace");
    Tap(Part("Left/Btn_Return"));
    EXPECT_FALSE(util::AppConst::InScene);
}

}  // namespace
