#include "engine/ui/FingerItem.h"

#include "engine/scene/Pointer.h"
#include "engine/ui/Finger.h"

namespace engine {

constexpr quint64 kAtOnce = 80;  // milliseconds between two fingers of one tap; thumbs that type take turns more slowly

// Accepts touches, because Qt makes a mouse of only one finger at a time.
FingerItem::FingerItem(QQuickItem* parent) : QQuickItem(parent) {
    setAcceptedMouseButtons(Qt::LeftButton);
    setAcceptTouchEvents(true);
}

void FingerItem::KeepFinger(bool keep) {
    setKeepMouseGrab(keep);
    setKeepTouchGrab(keep);
}

void FingerItem::TakeOver(QPointerEvent& finger) {
    _finger = finger.point(0);
    finger.setExclusiveGrabber(*_finger, this);
}

// Another finger that leaves the item ends only its own hold.
void FingerItem::LookForFinger() {
    if (_finger && !Finger::IsHeld(*_finger, this)) Lose();
}

void FingerItem::Lose() {
    KeepFinger(false);
    if (std::exchange(_finger, {})) OnFingerTaken();
}

bool FingerItem::event(QEvent* event) {
    switch (event->type()) {
        case QEvent::TouchCancel:
            Lose();
            break;
        case QEvent::MouseButtonDblClick:  // comes after the press of a second click, which has done its work
            break;
        case QEvent::MouseButtonPress:
        case QEvent::TouchBegin:
            LookForFinger();  // the finger before may have left without an event
            [[fallthrough]];
        case QEvent::MouseMove:
        case QEvent::MouseButtonRelease:
        case QEvent::TouchUpdate:
        case QEvent::TouchEnd:
            Follow(static_cast<QPointerEvent*>(event)->points().front());
            break;
        default:
            return QQuickItem::event(event);
    }
    event->accept();
    return true;
}

void FingerItem::Follow(const QEventPoint& point) {
    const bool hasLeft = Finger::HasLeft(point.position() - mapFromScene(point.scenePressPosition()));
    if (!_finger) {  // this finger may have waited here for another one to leave
        const bool isPress = point.state() == QEventPoint::Pressed;
        if (hasLeft) return;
        if (!isPress && point.pressTimestamp() < _came + kAtOnce) return;  // both fingers make one tap
        _finger = point;
        _came = point.pressTimestamp();
        OnFingerDown(point.position());
    }
    if (point.id() != _finger->id()) return;
    if (point.state() == QEventPoint::Updated) {
        OnFingerMove(point.position());
    } else if (point.state() == QEventPoint::Released) {
        _finger.reset();
        KeepFinger(false);
        // A thumb that only held the device has tapped nothing.
        Pointers::Rests(point.id()) && !hasLeft ? OnFingerTaken() : OnFingerUp(point.position());
    }
}

}  // namespace engine
