#pragma once
#include <QPointer>

#include "engine/core/Component.h"
#include "engine/scene/Camera.h"

namespace engine {

// What a node is told of a finger or the mouse. Places are those of Screen.
struct PointerEvent {
    QVector2D position, delta, pressPosition;
    QPointer<Camera> camera, pressCamera;  // that shows what lies under it now, and when it went down
    Node* pressed = nullptr;               // on which node it went down; null when that one is gone
    // What lies under the pointer now. Node and normal are null when it is nothing.
    Node* node = nullptr;
    QVector3D worldPosition, worldNormal;
    QVector2D uv;
};

// Hears the finger on the node that carries it and on all nodes below that do not hear it themselves. The nearest node
// under the finger gets it, and the interface before any node: an item that accepts the press keeps it. It stays with
// the node on which it went down, and ends in one of these ways:
//  - it comes up where it went down, having trembled at most: OnPointerClick
//  - it comes up after a drag: OnEndDrag
//  - the system takes it away, its view gives way to another one, or a second finger comes, as two of them hold the
//    view: OnCancelDrag after a drag, else nothing. No finger is heard again until all have left the scene.
// OnPointerUp comes before any of them.
class PointerTarget : public Component {
    Q_OBJECT
 public:
    using Component::Component;
    virtual void OnPointerDown(const PointerEvent&) {}
    virtual void OnPointerUp(const PointerEvent&) {}
    virtual void OnPointerClick(const PointerEvent&) {}
    virtual void OnBeginDrag(const PointerEvent&) {}
    virtual void OnDrag(const PointerEvent&) {}
    virtual void OnEndDrag(const PointerEvent&) {}
    // Nobody meant this drag: what it did goes back. It counts as any other unless its target knows better.
    virtual void OnCancelDrag(const PointerEvent& event) { OnEndDrag(event); }
};

// Fingers, mouse and wheel as they are in this frame, wherever they touch. On a desktop the left button is a finger. A
// thumb that holds the device is none: it has rested for a second when another finger comes, and counts again once it
// moves.
struct Touch {
    enum class Phase { Began, Moved, Stationary, Ended };
    static constexpr int kMouse = -1;  // fingers count from 0
    int id = 0;
    Phase phase = Phase::Began;
    QVector2D position, delta;   // a finger that only trembles has no delta
    bool overInterface = false;  // it began on an item of the interface
    bool drags = false;          // it drags an object, or came while another one did: it moves no view
};

namespace Pointers {

std::vector<Touch> Touches();
QVector2D Position();  // of the first finger or the mouse
bool Pressed(Qt::MouseButton button);
bool WentDown(Qt::MouseButton button);
QVector2D Wheel();       // notches in this frame, up is positive
bool Acts(int finger);   // it touches the screen, and does not just hold the device
bool Rests(int finger);  // it only holds the device; also true in the frame in which it lifts
bool IsAlone();          // at most one finger lies on the scene now
void Drag();             // what lies under the finger goes with it
// Whether an item of the interface lies there and takes presses.
bool IsOverInterface(QVector2D screen);
// Begins to listen to the window; the functions above do so on their first call.
void Watch();

}  // namespace Pointers

}  // namespace engine
