#pragma once
#include "data/UserRows.h"
#include "engine/scene/Node.h"
#include "models/UserModel.h"
#include "scene/commands/PictureCmd.h"

namespace scene {

// Keeps what lies in the open room as a design of the user's own, with the pictures that lists and shares show of it.
class SceneSaveCmd : public PictureCmd {
    void Execute() override { Hold(Run(Arg<QString>())); }
    engine::Task Run(QString name);
    bool SaveRow() const;
    engine::Task TakePictures();
    engine::Task TakeFaces(QPointer<engine::Node> eye, QQuaternion ahead);

    data::TSceneSavedCase _design;
    bool _hasPictures = false;
    engine::Inject<models::IUserModel> _user;
};

}  // namespace scene
