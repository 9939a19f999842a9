#include "tools/matching/PieceItem.h"

namespace tools {

void PieceItem::Place(const Splicing& match, int index, bool selected, bool whole) {
    const QRectF cell = match.Cell(index);
    const SplicedPiece& piece = match.At(index);
    setPosition(cell.topLeft());
    setSize(cell.size());
    setZ(selected ? 1 : 0);
    _holder = match.Holder(index).translated(-cell.topLeft());
    _zoom = piece.zoom;
    _quarters = piece.turn.quarters;
    _mirrored = piece.turn.mirrored;
    _filled = bool(piece.picture);
    _selected = selected;
    _whole = whole;
    Q_EMIT changed();
}

}  // namespace tools
