#pragma once
#include "house/plan/Signals.h"
#include "records/DesignDM.h"
#include "scene/commands/PictureCmd.h"

namespace house {

// Opens the house designer for "1", the photo of a room for anything else.
class DiyOpenCmd : public engine::Command {
    void Execute() override;
    engine::Task Run(bool isHouse);
};

class DesginOpenCmd : public engine::Command {
    void Execute() override;
};

class ViewSwitchCmd : public engine::Command {
    void Execute() override;
};

class DiyCaseQuitCmd : public engine::Command {
    void Execute() override;
};

// Saves the plan as a design with its pictures, or as a picture in the album.
class DiyCaseSaveCmd : public scene::PictureCmd {
    engine::Task Run() override;
    engine::Task SaveDesign(QString name, records::DesignDM record, QImage picture);
    void End(const QString& message, bool isSaved);
};

}  // namespace house
