/*
 * Joins the room's page to the scene and user models; the page sets up its own controls, the
 * mediator what happens on entering and leaving.
 */
#pragma once
#include "models/UserModel.h"
#include "scene/core/Scene3dModel.h"
#include "scene/workspace/Scene3dHomeView.h"

namespace scene {

class Scene3dHomeMediator : public engine::MediatorOf<Scene3dHomeView> {
    void OnRegister() override;
    void OnRemove() override;

    void GuideNewcomer();
    engine::Task ShowRotateHint();

    engine::Inject<IScene3dModel> _scene3dModel;
    engine::Inject<models::IUserModel> _userModel;
};

}  // namespace scene
