#pragma once
#include "scene/preview/PanoramaLook.h"

namespace house {

// A walk through the house. One finger looks around, two that go the same way pull the floor along, and so does the
// mouse with its right button. Walls stop nobody: their doors are on the plan only.
class FpsWalk : public scene::RoomLook {
    Q_OBJECT
 public:
    explicit FpsWalk(engine::Node* rooms);
    engine::Camera* GetCamera() const { return _look->Cam(); }
    void InitFps(const engine::Bounds& house);  // begins in its middle

 private:
    explicit FpsWalk(scene::PanoramaLook* look);
    void LateUpdate() override;
    engine::Node* GetNode() const { return static_cast<engine::Node*>(Carrier()); }
    scene::PanoramaLook* _look;
    engine::Bounds _house;
};

}  // namespace house
