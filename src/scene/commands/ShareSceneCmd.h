#pragma once
#include "models/UserModel.h"
#include "scene/commands/PictureCmd.h"

// What is shared of a room becomes a case of its own, with pictures that stay as they are; the dialog for sharing gets
// it.
namespace scene {

// Furniture that is open, and that customers can turn: its pictures show it from all sides.
bool IsSurround(const data::TScene& scene);

// The open room as it is now.
class ShareSceneCmd : public PictureCmd {
    engine::Task Run() override;
    engine::Task TakeSurround();
    void Finish();

    data::TSceneShareCase sceneCase;
    engine::Inject<models::IUserModel> _userModel;
};

// A scene of the catalogue, and a saved design. Sharing one again takes the case that is there.
class SceneShareOriginalCmd : public engine::TaskCommand {
    engine::Task Run() override;
    engine::Inject<models::IUserModel> _userModel;
};
class SceneShareSavedCmd : public engine::TaskCommand {
    engine::Task Run() override;
    engine::Inject<models::IUserModel> _userModel;
};

}  // namespace scene
