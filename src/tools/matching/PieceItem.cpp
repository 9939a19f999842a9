#include "tools/matching/PieceItem.h"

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

}  // namespace tools
