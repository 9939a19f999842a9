#pragma once
#include "models/UserModel.h"
#include "scene/commands/PictureCmd.h"

// Sharing a room makes a shared case, with pictures that stay as they are, and opens the dialog for sharing with it.
namespace scene {

// Whether the open room is a piece of furniture that customers can turn. Its pictures then show it from all sides.
bool IsSurround(const data::TScene& scene);

// Shares the open room as it is now.
class ShareSceneCmd : public PictureCmd {
    engine::Task Run() override;
    engine::Task TakeSurround();
    void Finish();

    data::TSceneShareCase sceneCase;
    engine::Inject<models::IUserModel> _userModel;
};

// These share a scene of the catalogue, and a saved design. Sharing one again uses the case that is already there.
class SceneShareOriginalCmd : public engine::TaskCommand {
    engine::Task Run() override;
    engine::Inject<models::IUserModel> _userModel;
};
class SceneShareSavedCmd : public engine::TaskCommand {
    engine::Task Run() override;
    engine::Inject<models::IUserModel> _userModel;
};

}  // namespace scene
