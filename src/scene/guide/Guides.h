#pragma once
#include "engine/core/Inject.h"
#include "models/UserModel.h"
#include "models/ViewLock.h"
#include "ui/View.h"

namespace scene {

// How to look around in a panorama, told once.
class VrGuideView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;

    const models::ViewLock _viewLock;
};

// What it means to split surfaces: shown with each split until the user has had enough of it.
class SplitGuideView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;
};

// What can be done in a room: a page of the server, with the film about it. A tap beside it closes it after a while.
class SceneVideoGuidanceView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;

    engine::Task Run();
    engine::Inject<models::IUserModel> _user;
    const models::ViewLock _viewLock;
};

// Where drawings are sent to.
class EmailBindView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;
};

}  // namespace scene
