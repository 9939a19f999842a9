#pragma once
#include "scene/commands/PictureCmd.h"

namespace scene {

// Saves the stones in the open room as a design of the user's own, with the pictures of it that lists and shares show.
class SceneSaveCmd : public PictureCmd {
    engine::Task Run() override;
};

}  // namespace scene
