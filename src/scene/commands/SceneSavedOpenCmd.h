#pragma once
#include "data/UserRows.h"
#include "scene/commands/PictureCmd.h"

namespace scene {

// Lays a saved design onto its room, which has just been opened.
class SceneSavedOpenCmd : public PictureCmd {
    engine::Task Run() override;
};

}  // namespace scene
