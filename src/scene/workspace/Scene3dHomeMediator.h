#pragma once
#include "engine/core/Inject.h"
#include "scene/core/Scene3dModel.h"
#include "scene/workspace/Scene3dHomeView.h"

namespace scene {

class Scene3dHomeMediator : public engine::MediatorOf<Scene3dHomeView> {
 public:
    void OnRegister() override;

 private:
    engine::Inject<IScene3dModel> _scene3dModel;
};

}  // namespace scene
