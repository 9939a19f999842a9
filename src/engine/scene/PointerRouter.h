#pragma once
#include "engine/scene/Pointer.h"

namespace engine {

// Brings the finger that reaches the scene, or the mouse, to the node under it.
class PointerRouter {
 public:
    void Press(QVector2D at);
    void Move(QVector2D at);
    void Release(QVector2D at);
    void Cancel();  // the finger was taken away

 private:
    struct State {
        PointerEvent event;
        QPointer<Node> target, pressed;
        bool dragging = false;
    };
    using Hook = void (PointerTarget::*)(const PointerEvent&);
    void Tell(Hook hook) const;
    // Looks up what lies at this place and returns the node that gets the events there.
    static Node* Aim(PointerEvent& event, QVector2D at);
    void End(Hook hook);
    State _state;  // without a target nobody gets the events
};

}  // namespace engine
