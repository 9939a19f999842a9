#include "engine/ui/FingerItem.h"

#include "engine/ui/Finger.h"

namespace engine {

constexpr quint64 kAtOnce = 80;  // milliseconds; thumbs that type take turns more slowly

// Touches, as Qt makes a mouse of one finger at a time only.
FingerItem::FingerItem(QQuickItem* parent) : QQuickItem(parent) {
    setAcceptedMouseButtons(Qt::LeftButton);
    setAcceptTouchEvents(true);
}

void FingerItem::KeepFinger(bool keep) {
    setKeepMouseGrab(keep);
    setKeepTouchGrab(keep);
}

void FingerItem::TakeOver(QPointerEvent& finger) {
    finger.setExclusiveGrabber(finger.point(0), this);
    _finger = finger.point(0).id();
    _screen = finger.pointingDevice();
}

// Another finger that leaves the item ends only its own hold.
void FingerItem::LookForFinger() {
    if (_finger && QTouchEvent(QEvent::TouchUpdate, _screen).exclusiveGrabber(QEventPoint(*_finger)) != this) Lose();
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
        case QEvent::MouseButtonDblClick:  // it follows the press of a second click, and belongs to it
            break;
        case QEvent::MouseButtonPress:
        case QEvent::TouchBegin:
            Lose();  // a finger that left unheard
            [[fallthrough]];
        case QEvent::MouseMove:
        case QEvent::MouseButtonRelease:
        case QEvent::TouchUpdate:
        case QEvent::TouchEnd:
            for (const QEventPoint& point : static_cast<QPointerEvent*>(event)->points()) {
                const bool isNew = !_finger;  // it may have waited here for another one to leave
                const bool isPress = point.state() == QEventPoint::Pressed;
                if (isNew && Finger::HasLeft(point.position() - mapFromScene(point.scenePressPosition()))) continue;
                if (isNew && !isPress && point.pressTimestamp() < _came + kAtOnce) continue;  // one tap with both
                if (isNew) _finger = point.id(), _screen = point.device(), _came = point.pressTimestamp();
                if (point.id() != _finger) continue;
                if (isNew) OnFingerDown(point.position());
                if (point.state() == QEventPoint::Updated) {
                    OnFingerMove(point.position());
                } else if (point.state() == QEventPoint::Released) {
                    _finger.reset();
                    KeepFinger(false);
                    OnFingerUp(point.position());
                }
                break;
            }
            break;
        default:
            return QQuickItem::event(event);
    }
    event->accept();
    return true;
}

}  // namespace engine
