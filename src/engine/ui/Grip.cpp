/*
 * Turns a held finger into offsets from its press, sent with the rectangle that the parent had
 * then.
 */
#include "engine/ui/Grip.h"

#include "engine/ui/Finger.h"

namespace engine {

void Grip::OnFingerDown(QPointF at) {
    if (!Finger::Means(this, at)) return;
    KeepFinger();
    // Measured outside the parent, so moving the parent does not change the offset.
    _press = Place(at);
    _before = {parentItem()->position(), parentItem()->size()};
    Q_EMIT heldChanged();
}

void Grip::OnFingerMove(QPointF at) {
    if (_press) Q_EMIT pulled(Place(at) - *_press, _before);
}

void Grip::OnFingerTaken() {
    if (_press) Q_EMIT pulled({}, _before);
    Leave();
}

void Grip::Leave() {
    _press.reset();
    Q_EMIT heldChanged();
}

}  // namespace engine
