#pragma once
#include "scene/preview/PanoramaLook.h"

namespace house {

// A walk through the house. One finger looks around; two fingers that go the same way pull the floor along, and so does
// the mouse with its right button. The user can walk through walls, as doors are only on the plan.
class FpsWalk : public scene::RoomLook {
    Q_OBJECT
 public:
    explicit FpsWalk(engine::Node* rooms);
    engine::Camera* GetCamera() const { return _look->Cam(); }
    void InitFps(const engine::Bounds& house);  // begins in the middle of the house

 private:
    explicit FpsWalk(scene::PanoramaLook* look);
    void LateUpdate() override;
    engine::Node* GetNode() const { return static_cast<engine::Node*>(Carrier()); }
    scene::PanoramaLook* _look;
    engine::Bounds _house;
};

}  // namespace house
