#pragma once
#include "house/plan/CameraDHMgr.h"
#include "house/plan/Signals.h"
#include "house/rooms/FpsWalk.h"

namespace scene {
class MouseScrollWheel;
}

namespace house {

// The plan, the house as a model on a table, or a walk through it.
class CameraMgr : public QObject {
    Q_OBJECT
 public:
    CameraMgr(CameraDHMgr& plan, engine::Node* rooms);
    ViewMode View() const { return _view; }
    // The whole house comes into sight.
    void ChangeView(ViewMode view, const engine::Bounds& house);
    void Zoom(bool nearer);  // a step
    // What covers the right of the screen moves the view aside, in units of the screen.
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
