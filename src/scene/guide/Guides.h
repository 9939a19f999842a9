#pragma once
#include "engine/core/Inject.h"
#include "models/UserModel.h"
#include "models/ViewLock.h"
#include "ui/View.h"

namespace scene {

// Explains once how to look around in a panorama.
class VrGuideView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;

    const models::ViewLock _viewLock;
};

// Explains what it means to split surfaces. Shown with each split until the user does not want to see it any more.
class SplitGuideView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;
};

// Shows what can be done in a room: a page of the server, with a button for the film about it. After a while, a tap
// beside the page closes it.
class SceneVideoGuidanceView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;

    engine::Task Run();
    engine::Inject<models::IUserModel> _user;
    const models::ViewLock _viewLock;
};

// Asks for the address that drawings are sent to.
class EmailBindView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;
};

}  // namespace scene
