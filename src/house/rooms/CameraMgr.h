#pragma once
#include "house/plan/CameraDHMgr.h"
#include "house/plan/Signals.h"
#include "house/rooms/FpsWalk.h"

namespace scene {
class MouseScrollWheel;
}

namespace house {

// The cameras for the plan, the house as a model on a table, and a walk through it.
class CameraMgr : public QObject {
    Q_OBJECT
 public:
    CameraMgr(CameraDHMgr& plan, engine::Node* rooms);
    ViewMode View() const { return _view; }
    // Shows the whole house.
    void ChangeView(ViewMode view, const engine::Bounds& house);
    void Zoom(bool nearer);  // by one step
    // Moves the view aside for a panel that covers this many units of the screen at the right.
    void SetCovered(float units);

 private:
    CameraDHMgr& _plan;
    engine::Node *_rooms, *_target;
    engine::Camera* _camera;
    FpsWalk* _walk;
    QPointer<scene::MouseScrollWheel> _look;
    ViewMode _view = ViewMode::D2;
};

}  // namespace house
