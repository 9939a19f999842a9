#pragma once
#include "models/ProcessModel.h"
#include "models/Signals.h"
#include "models/UserModel.h"
#include "scene/core/Scene3dModel.h"
#include "scene/workspace/Scene3dHomeView.h"

namespace scene {

class Scene3dHomeMediator : public engine::MediatorOf<Scene3dHomeView> {
    void OnRegister() override;
    void OnRemove() override;

    void AnswerView();
    void FollowSelection();
    void FollowLibrary();
    void ProductsViewPopUp(bool open);
    void GuideNewcomer();
    engine::Task ShowRotateHint();

    engine::Inject<IScene3dModel> _scene3dModel;
    engine::Inject<models::IUserModel> _userModel;
    engine::Inject<models::IProcessModel> _processModel;
};

}  // namespace scene
