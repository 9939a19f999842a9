#pragma once
#include "engine/core/Inject.h"
#include "models/ScenePageModel.h"
#include "scene/core/SceneMgr.h"

namespace scene {

// Brings a downloaded room onto the screen, ready to be worked on, with its loading page meanwhile.
class SceneOpenCmd : public engine::Command {
    void Execute() override { Hold(Run(Arg<data::TScene>())); }
    engine::Task Run(data::TScene scene);
    void SetUpCamera(const data::TScene& scene);
    std::vector<ReviseMesh*> FindSurfaces(engine::Scene* room, bool customShader);
    void GiveUp();  // the user is told, and led back
    engine::Inject<models::IScenePageModel> _scenePageModel;
};

// Leaves the open room, or one that could not be opened, for the tab that it was opened from.
class SceneQuitCmd : public engine::Command {
    void Execute() override;
};

}  // namespace scene
