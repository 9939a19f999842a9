#pragma once
#include "scene/commands/PictureCmd.h"

namespace scene {

// Puts a picture of the open room into the photo album, or makes the one that the page of a piece of furniture shows.
class CaptureSceneCmd : public PictureCmd {
    void Execute() override { Hold(Run()); }
    engine::Task Run();
};

}  // namespace scene
