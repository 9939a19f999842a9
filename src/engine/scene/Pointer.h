#pragma once
#include <QPointer>

#include "engine/core/Component.h"
#include "engine/scene/Camera.h"

namespace engine {

// An event of a finger or the mouse, as a node gets it. Places are those of Screen.
struct PointerEvent {
    QVector2D position, delta, pressPosition;
    // the cameras that show what lies under the finger now, and what lay there when it went down
    QPointer<Camera> camera, pressCamera;
    Node* pressed = nullptr;  // the node on which the finger went down; null when that is gone
    // The point under the finger now. Node and normal are null when nothing is there.
    Node* node = nullptr;
    QVector3D worldPosition, worldNormal;
    QVector2D uv;
};

// Gets the finger on the node that carries it, and on all nodes below that have no target of their own. The nearest
// node under the finger gets it, but the interface comes before any node: an item that accepts the press keeps it. The
// finger stays with the node on which it went down, and ends in one of these ways:
//  - it comes up where it went down, having trembled at most: OnPointerClick
//  - it comes up after a drag: OnEndDrag
//  - the system takes it away, its view gives way to another one, or a second finger comes, because two fingers move
//    the view: OnCancelDrag after a drag, else nothing. No finger is heard again until all have left the scene.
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
    // The user did not mean this drag: what it did must be undone. Unless a target overrides this, it ends like any
    // other.
    virtual void OnCancelDrag(const PointerEvent& event) { OnEndDrag(event); }
};

// Fingers, mouse and wheel as they are in this frame, wherever they touch. On a desktop the left button is a finger. A
// thumb that only holds the device does not count: that is one that has rested for a second when another finger comes;
// it counts again once it moves.
struct Touch {
    enum class Phase { Began, Moved, Stationary, Ended };
    static constexpr int kMouse = -1;  // fingers count from 0
    int id = 0;
    Phase phase = Phase::Began;
    QVector2D position, delta;   // a finger that only trembles has no delta
    bool overInterface = false;  // it began on an item of the interface
    bool drags = false;          // drags an object, or came while another finger did: must not move the view
};

namespace Pointers {

std::vector<Touch> Touches();
QVector2D Position();  // of the first finger or the mouse
bool Pressed(Qt::MouseButton button);
bool WentDown(Qt::MouseButton button);
QVector2D Wheel();       // notches in this frame, up is positive
bool Acts(int finger);   // the finger touches the screen, and does not just hold the device
bool Rests(int finger);  // the finger only holds the device; also true in the frame in which it lifts
bool IsAlone();          // at most one finger lies on the scene now
void Drag();             // marks the fingers on the screen as dragging an object, see Touch::drags
// Whether an item of the interface lies at this place and takes presses.
bool IsOverInterface(QVector2D screen);
// Begins to listen to the window; the functions above do so on their first call.
void Watch();

}  // namespace Pointers

}  // namespace engine
