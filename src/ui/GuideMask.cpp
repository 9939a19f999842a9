/*
 * Leaves a gap in the mask's own touch area: contains() is false over the target, so Qt passes
 * presses there to what lies beneath. The visible hole is stored by Open, whereas contains()
 * measures the target anew through Place.
 */
#include "ui/GuideMask.h"

namespace ui {

GuideMask::GuideMask(QQuickItem* parent) : QQuickItem(parent) {
    setAcceptedMouseButtons(Qt::AllButtons);
}

static QRectF Around(QPointF centre, double radius) {
    return {centre.x() - radius, centre.y() - radius, 2 * radius, 2 * radius};
}

QRectF GuideMask::Place() const {
    // An offset of 10 adds 20 to both width and height; -10 takes 20 from the width alone. For a
    // round hole Show adds the offset to the radius instead.
    const double more = _round ? 0 : _offset, high = std::max(more, 0.0);  // a narrower hole keeps its height
    return _target ? mapRectFromItem(_target, QRectF(QPointF(), _target->size())).adjusted(-more, -high, more, high)
                   : QRectF();
}

void GuideMask::CreateCircleMask(QPointF centre, double radius) {
    Open(Around(centre, radius), true);
}

void GuideMask::Show(QQuickItem* target, bool round, double offset) {
    _target = target;
    _offset = offset;
    _round = round;
    const QRectF place = Place();
    // Half the diagonal reaches the corners: 60 by 80 with offset 10 gives 50 + 10 = 60.
    const double radius = std::hypot(place.width(), place.height()) / 2 + offset;
    Open(round ? Around(place.center(), radius) : place, round, target);
}

void GuideMask::Open(const QRectF& hole, bool round, QQuickItem* target) {
    _target = target;
    _hole = hole;
    _round = round;
    Q_EMIT holeChanged();
}

bool GuideMask::contains(const QPointF& point) const {
    return QQuickItem::contains(point) && !Place().contains(point);
}

void GuideMask::geometryChange(const QRectF& now, const QRectF& before) {
    QQuickItem::geometryChange(now, before);
    if (_target) Show(_target, _round, _offset);
}

}  // namespace ui
