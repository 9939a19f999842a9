#pragma once
#include "engine/core/Inject.h"
#include "models/ScenePageModel.h"
#include "models/UserModel.h"
#include "scene/preview/PanoramaLook.h"
#include "ui/View.h"

namespace scene {

// Shows a scene that is not on this device yet, or a design that somebody shared: a panorama or one picture. The
// pictures are in memory as long as the view is open.
class ScenePreviewView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;
    void Show(const models::ScenePtr& scene, bool isShared);
    void Show(const data::TSceneShareCase& shared);

    using Faces = std::array<QString, 6>;  // files: front, back, left, right, up, down
    engine::Task ShowPanorama(Faces faces);
    void ShowPicture(const QString& file, bool isFitted);
    void Download();

    models::ScenePtr _scene;  // none for a shared design
    std::unique_ptr<engine::Node> _rig;
    PanoramaLook* _look = nullptr;
    engine::Inject<models::IUserModel> _user;
};

}  // namespace scene
