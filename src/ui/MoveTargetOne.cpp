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
    const double at = _scroll->Position(), by = at - std::exchange(_last, at), height = _target->height();
    const double range = _scroll->ContentLength() - _scroll->ViewLength();
    // Coming back from beyond the end is no scrolling up.
    const bool springsBack = by < 0 && at >= range;
    if (at <= 0 || range <= height)
        _target->setY(-at);
    else if (!springsBack)
        _target->setY(std::clamp(_target->y() - by, -height, -std::min(at, _interval)));
}

}  // namespace ui
