#pragma once
#include "engine/core/Inject.h"
#include "models/ScenePageModel.h"

namespace scene {

// Brings a downloaded room onto the screen, ready to be worked on, with its loading page meanwhile. It fails when the
// room cannot be shown, when that page is left, and while another room is on its way.
class SceneOpenCmd : public engine::Command {
    void Execute() override;
    engine::Task Run(data::TScene scene);
    void Abandon();
    void GiveUp(const QString& message);
    engine::Inject<models::IScenePageModel> _scenePageModel;
};

// Leaves the open room, or one that could not be opened, for the tab that it was opened from.
class SceneQuitCmd : public engine::Command {
    void Execute() override;
};

}  // namespace scene
