#pragma once
#include "engine/core/Events.h"
#include "scene/commands/PictureCmd.h"

namespace scene {

inline constexpr engine::Event<> FunritureCaptureSceneComplete{"Funriture CaptureScene Complete"};

// Puts a picture of the open room into the photo album, or makes the one that the page of a piece of furniture shows.
class CaptureSceneCmd : public PictureCmd {
    engine::Task Run() override;
};

}  // namespace scene
