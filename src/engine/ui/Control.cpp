#include "engine/ui/Control.h"

#include "engine/core/Log.h"
#include "engine/core/Object.h"
#include "engine/ui/Finger.h"

namespace engine {

Control::Control(QQuickItem* parent) : QQuickItem(parent) {
    setAcceptedMouseButtons(Qt::LeftButton);
    setAcceptTouchEvents(false);  // a touch comes as a press of the mouse, which scroll areas can filter
}

void Control::SetInteractable(bool interactable) {
    if (interactable == _interactable) return;
    _interactable = interactable;
    if (!interactable) SetPressed(false);
    Q_EMIT interactableChanged();
}

void Control::SetText(const QString& text) {
    if (text == _text) return;
    _text = text;
    Q_EMIT textChanged();
}

bool Control::contains(const QPointF& point) const {
    return boundingRect().adjusted(-_touchMargin, -_touchMargin, _touchMargin, _touchMargin).contains(point);
}

void Control::SetPressed(bool pressed) {
    if (pressed == _pressed) return;
    _pressed = pressed;
    Q_EMIT pressedChanged();
}

void Control::Click() {
    if (!_interactable || !InService(this)) return;
    Guard(this, "click", [this] {
        const QPointer<Control> alive = this;
        OnClick();
        if (alive) Q_EMIT clicked();
    });
}

void Control::mousePressEvent(QMouseEvent* event) {
    // Else it still takes the press, so that what lies below does not react.
    if (_interactable && !Finger::IsSurprised()) {
        SetPressed(true);
        OnPress(event->position());
    }
}

// It follows the press of a second tap, and belongs to it.
void Control::mouseDoubleClickEvent(QMouseEvent*) {}

void Control::mouseMoveEvent(QMouseEvent* event) {
    if (!contains(event->position())) SetPressed(false);
}

void Control::mouseReleaseEvent(QMouseEvent* event) {
    const bool click = _pressed && contains(event->position());
    if (_pressed) OnRelease();
    SetPressed(false);
    if (click) OnTap();
}

void Control::mouseUngrabEvent() {
    SetPressed(false);
}

}  // namespace engine
