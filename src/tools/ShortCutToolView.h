#pragma once
#include "engine/core/Inject.h"
#include "models/ProcessModel.h"
#include "scene/core/Scene3dModel.h"
#include "ui/View.h"

namespace tools {

// The surroundings of tools that run without a room: paper, the return button and the stone library. Open this page
// before the tool:
//
//     ViewManager::Instance().Open(ui::ShortCutToolViewUI());
//     ViewManager::Instance().Open(ui::CuttingViewUI());
class ShortCutToolView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;
};

class ShortCutToolMediator : public engine::MediatorOf<ShortCutToolView> {
 protected:
    void OnRegister() override;
    void OnRemove() override { _processModel->InShortcutTool = false; }

 private:
    engine::Inject<models::IProcessModel> _processModel;
    engine::Inject<scene::IScene3dModel> _scene3dModel;
};

}  // namespace tools
