#pragma once
#include "scene/commands/PictureCmd.h"

namespace scene {

// Keeps what lies in the open room as a design of the user's own, with the pictures that lists and shares show of it.
class SceneSaveCmd : public PictureCmd {
    engine::Task Run() override;
};

}  // namespace scene
