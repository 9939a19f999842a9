#include "ui/PullItem.h"

#include <QPointerEvent>
#include <QtMath>

#include "engine/ui/Finger.h"

namespace ui {

namespace {
constexpr double kSteepest = 60;  // degrees; a finger that goes steeper scrolls

// Whether the list has more than it shows.
bool Scrolls(const QQuickItem* cell) {
    const QQuickItem* list = cell;
    while (list && !list->inherits("QQuickFlickable")) list = list->parentItem();
    return list && list->property("contentHeight").toDouble() > list->height();
}

}  // namespace

// Called for each movement before the list gets it.
bool PullItem::childMouseEventFilter(QQuickItem* child, QEvent* event) {
    if (!event->isPointerEvent()) return false;
    auto& finger = *static_cast<QPointerEvent*>(event);
    const QPointF at = finger.points().isEmpty() ? QPointF() : mapFromScene(finger.point(0).scenePosition());
    const auto keep = [child](bool fromList) {
        child->setKeepMouseGrab(fromList);
        child->setKeepTouchGrab(fromList);
    };
    if (finger.isBeginEvent()) {
        keep(false);
        _press = at;
    } else if (finger.isUpdateEvent() && _press) {
        const QPointF way = at - *_press;
        if (!engine::Finger::HasLeft(way)) return false;
        _press.reset();
        const bool isSteep = qRadiansToDegrees(std::atan2(std::abs(way.y()), std::abs(way.x()))) >= kSteepest;
        if (isSteep && Scrolls(this)) return false;
        OnPull(finger);
        keep(true);
    }
    return false;
}

}  // namespace ui
