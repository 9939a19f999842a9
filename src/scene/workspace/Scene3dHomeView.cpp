#include "scene/workspace/Scene3dHomeView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/Signals.h"

using namespace engine;

namespace scene {

void Scene3dHomeView::OnCreate() {
    Child<UIButton>(this, u"Left/Btn_Return")->SetOnClick([] { Inject<models::SceneQuitSignal2Cmd>()->Dispatch(); });
}

}  // namespace scene
