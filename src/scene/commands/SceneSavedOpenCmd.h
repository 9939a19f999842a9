#pragma once
#include "engine/core/Inject.h"

namespace scene {

// Lays a saved design onto its room, which has just been opened.
class SceneSavedOpenCmd : public engine::Command {
    void Execute() override;
};

}  // namespace scene
