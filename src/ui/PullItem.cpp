#include "ui/PullItem.h"

#include <QGuiApplication>
#include <QMouseEvent>
#include <QStyleHints>
#include <QtMath>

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

// It sees each movement before the list does.
bool PullItem::childMouseEventFilter(QQuickItem* child, QEvent* event) {
    if (event->type() == QEvent::MouseButtonPress) {
        child->setKeepMouseGrab(false);
        _press = static_cast<QMouseEvent*>(event)->scenePosition();
    } else if (event->type() == QEvent::MouseMove && _press) {
        auto& finger = *static_cast<QMouseEvent*>(event);
        const QPointF way = finger.scenePosition() - *_press;
        if (std::hypot(way.x(), way.y()) <= QGuiApplication::styleHints()->startDragDistance()) return false;
        _press.reset();
        const bool isSteep = qRadiansToDegrees(std::atan2(std::abs(way.y()), std::abs(way.x()))) >= kSteepest;
        if (isSteep && Scrolls(this)) return false;
        child->setKeepMouseGrab(true);  // from the list
        OnPull(finger);
    }
    return false;
}

}  // namespace ui
