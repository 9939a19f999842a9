#pragma once
#include "engine/scene/Pointer.h"

namespace engine {

// Brings the finger that reaches the scene, or the mouse, to the node under it.
class PointerRouter {
 public:
    void Press(QVector2D at);
    void Move(QVector2D at);
    void Release(QVector2D at);
    void Cancel();  // before it has meant anything

 private:
    struct State {
        PointerEvent event;
        QPointer<Node> target, pressed;
        bool dragging = false;
    };
    using Hook = void (PointerTarget::*)(const PointerEvent&);
    void Tell(Hook hook) const;
    // Looks up what lies there and returns the node that hears of it.
    static Node* Aim(PointerEvent& event, QVector2D at);
    void End(Hook hook);
    State _state;  // without a target nobody hears
};

}  // namespace engine
