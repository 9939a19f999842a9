#include "tools/matching/PieceItem.h"

#include "engine/ui/Finger.h"

namespace tools {

void PieceItem::Place(const Splicing& match, int index, bool selected, bool whole) {
    const QRectF place = match.Place(index);
    const SplicedPiece& piece = match.At(index);
    setPosition(place.topLeft());
    setSize(place.size());
    setZ(selected ? 1 : 0);
    _holder = match.Holder(index).translated(-place.topLeft());
    _zoom = piece.zoom;
    _quarters = piece.turn.quarters;
    _mirrored = piece.turn.mirrored;
    _filled = bool(piece.picture);
    _selected = selected;
    _whole = whole;
    Q_EMIT changed();
}

void PieceItem::OnFingerDown(QPointF at) {
    if (engine::Finger::Means(this, at)) _press = at;
}

void PieceItem::OnFingerMove(QPointF at) {
    if (!_press) return;
    if (!_isMoving) {
        if (!engine::Finger::HasLeft(at - *_press)) return;
        _press = _selected ? std::optional(at) : std::nullopt;
        _isMoving = _selected;
        _way = {};
        if (_isMoving) Q_EMIT moving(true);
        return;
    }
    const QPointF by = at - *_press - _way;
    _way += by;
    Q_EMIT moved(by);
}

void PieceItem::OnFingerUp(QPointF) {
    const bool isTap = std::exchange(_press, {}) && !_isMoving;
    if (std::exchange(_isMoving, false)) Q_EMIT moving(false);
    if (isTap) Q_EMIT tapped();
}

void PieceItem::OnFingerTaken() {
    _press.reset();
    if (!std::exchange(_isMoving, false)) return;
    Q_EMIT moved(-_way);
    Q_EMIT moving(false);
}

}  // namespace tools
