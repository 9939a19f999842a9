#include "engine/ui/Control.h"

#include "engine/core/Log.h"
#include "engine/core/Object.h"
#include "engine/ui/Finger.h"

namespace engine {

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

void Control::OnFingerDown(QPointF at) {
    // A press that does not count is taken all the same, so that the items below do not react.
    if (_interactable && Finger::Means(this, at)) {
        _press = at;
        SetPressed(true);
        OnPress(at);
    }
}

void Control::OnFingerMove(QPointF at) {
    // A thumb may roll a little on a button; if it goes further it swipes, also within a whole page.
    if (!contains(at) || Finger::HasLeft((at - _press) / 3)) SetPressed(false);
}

void Control::OnFingerUp(QPointF at) {
    const bool click = _pressed && contains(at) && Finger::Reaches(this, _press);
    if (_pressed) OnRelease();
    SetPressed(false);
    if (click) OnTap();
}

}  // namespace engine
