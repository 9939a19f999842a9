#pragma once
#include "data/UserRows.h"
#include "scene/commands/PictureCmd.h"

namespace scene {

// Keeps what lies in the open room as a design of the user's own, with the pictures that lists and shares show of it.
class SceneSaveCmd : public PictureCmd {
    void Execute() override { Hold(Run(Arg<QString>())); }
    engine::Task Run(QString name);

    data::TSceneSavedCase _design;
};

}  // namespace scene
