#pragma once
#include <QPointer>

#include "engine/core/Component.h"
#include "engine/scene/Camera.h"

namespace engine {

// What a node is told of a finger or the mouse. Places are those of Screen.
struct PointerEvent {
    static constexpr int kLeft = -1, kRight = -2, kMiddle = -3;  // fingers count from 0
    int pointerId = kLeft;
    QVector2D position, delta, pressPosition;
    int clickCount = 0;
    QVector2D scroll;
    QPointer<Camera> camera, pressCamera;  // that shows what lies under it now, and when it went down
    Node* pressed = nullptr;               // on which node it went down; null when that one is gone
    // What lies under the pointer now. Node and normal are null when it is nothing.
    Node* node = nullptr;
    QVector3D worldPosition, worldNormal;
    QVector2D uv;
};

// Hears the pointer on the node that carries it and on all nodes below that do not hear it themselves. The nearest node
// under the pointer gets it, and the interface before any node: an item that accepts the press keeps it. A press that
// moves becomes a drag and no click; it stays with the node on which it began.
class PointerTarget : public Component {
    Q_OBJECT
 public:
    using Component::Component;
    virtual void OnPointerEnter(const PointerEvent&) {}
    virtual void OnPointerExit(const PointerEvent&) {}
    virtual void OnPointerDown(const PointerEvent&) {}
    virtual void OnPointerUp(const PointerEvent&) {}
    virtual void OnPointerClick(const PointerEvent&) {}
    virtual void OnBeginDrag(const PointerEvent&) {}
    virtual void OnDrag(const PointerEvent&) {}
    virtual void OnEndDrag(const PointerEvent&) {}
    virtual void OnScroll(const PointerEvent&) {}
};

// Fingers, mouse and wheel as they are in this frame, wherever they touch. On a desktop the left button is a finger.
struct Touch {
    enum class Phase { Began, Moved, Stationary, Ended };
    int id = 0;
    Phase phase = Phase::Began;
    QVector2D position, delta;
    bool overInterface = false;  // it began on an item of the interface
};

namespace Pointers {

std::vector<Touch> Touches();
QVector2D Position();  // of the first finger or the mouse
bool Pressed(Qt::MouseButton button);
bool WentDown(Qt::MouseButton button);
QVector2D Wheel();  // notches in this frame, up is positive
// Whether an item of the interface lies there and takes presses.
bool IsOverInterface(QVector2D screen);
// Begins to listen to the window; the functions above do so on their first call.
void Watch();

}  // namespace Pointers

}  // namespace engine
