#pragma once
#include "engine/scene/Pointer.h"

namespace engine {

// Brings presses and movements that reach the scene to the nodes under them.
class PointerRouter {
 public:
    void Press(int id, QVector2D at);
    void Move(int id, QVector2D at);
    void Release(int id, QVector2D at);
    // Taken away by the system or by an item: a drag ends, nothing is clicked.
    void Cancel(int id);
    void CancelFingers();
    void Hover(QVector2D at);
    void Leave();
    void Scroll(QVector2D at, QVector2D notches);

 private:
    struct State {
        PointerEvent event;
        QPointer<Node> target, pressed, over;
        bool dragging = false;
        bool gone = false;  // a finger that was lifted
    };
    struct Click {
        double time = -1;
        QVector2D place;
        int count = 0;
    };
    using Hook = void (PointerTarget::*)(const PointerEvent&);
    static void Tell(Node* target, Hook hook, PointerEvent event, const State& state);
    // Looks up what lies there and returns the node that hears of it.
    static Node* Aim(PointerEvent& event, QVector2D at);
    void Enter(State& state, Node* target);
    void Up(State& state, bool click);
    std::map<int, State> _states;
    std::map<int, Click>
        _clicks;  // the last one of each button, and of all fingers: some screens number every touch anew
};

}  // namespace engine
