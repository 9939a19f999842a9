#include "ui/MoveTargetOne.h"

namespace ui {

void MoveTargetOne::Start() {
    _scroll = qobject_cast<engine::ScrollArea*>(Carrier());
    if (!_scroll) return;
    connect(_scroll, &engine::ScrollArea::positionChanged, this, &MoveTargetOne::Follow);
    Follow();
}

void MoveTargetOne::Follow() {
    if (!_target) return;
    const double at = _scroll->Position(), by = at - _last;
    _last = at;
    if (at <= 0) _target->setY(-at);
    else if (by > 0) _target->setY(std::max(_target->y() - by, -_target->height()));
    // Coming back from beyond the end is no scrolling up.
    else if (at < _scroll->ContentLength() - _scroll->ViewLength()) _target->setY(std::min(_target->y() - by, 0.0));
}

}  // namespace ui
