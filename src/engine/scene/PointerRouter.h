#pragma once
#include "engine/scene/Pointer.h"

namespace engine {

// Brings the fingers that reach the scene, and the mouse, to the nodes under them.
class PointerRouter {
 public:
    void Press(int id, QVector2D at);
    void Move(int id, QVector2D at);
    void Release(int id, QVector2D at);
    void Cancel();  // the system takes all of them away

 private:
    struct State {
        PointerEvent event;
        QPointer<Node> target, pressed;
        bool dragging = false;
    };
    using Hook = void (PointerTarget::*)(const PointerEvent&);
    static void Tell(const State& state, Hook hook);
    // Looks up what lies there and returns the node that hears of it.
    static Node* Aim(PointerEvent& event, QVector2D at);
    static void End(State& state, Hook hook);
    static void TakeAway(State& state);  // before it has meant anything
    std::map<int, State> _states;        // of all that lie there
};

}  // namespace engine
