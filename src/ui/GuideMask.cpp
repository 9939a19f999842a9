#include "ui/GuideMask.h"

namespace ui {

GuideMask::GuideMask(QQuickItem* parent) : QQuickItem(parent) {
    setAcceptedMouseButtons(Qt::AllButtons);
}

void GuideMask::ShowGuideMask(QQuickItem* target) {
    _target = target;
    const QRectF hole = target ? mapRectFromItem(target, QRectF(QPointF(), target->size())) : QRectF();
    if (std::exchange(_hole, hole) != hole) Q_EMIT holeChanged();
}

bool GuideMask::contains(const QPointF& point) const {
    return QQuickItem::contains(point) && !_hole.contains(point);
}

void GuideMask::geometryChange(const QRectF& now, const QRectF& before) {
    QQuickItem::geometryChange(now, before);
    ShowGuideMask(_target);
}

}  // namespace ui
