/*
 * Works out where the slabs of a match lie, how each picture is turned and what the crop leaves,
 * then paints the result. Size follows from the main stone and the layout, Canvas scales it, and
 * Third, Place and Holder derive their rectangles from it at every call, so no cached geometry
 * needs refreshing. Insets and seams are kept in canvas units and are therefore cleared when the
 * whole turns. Holder limits how far a slab moves, Covered finds the gaps that remain, and Crop
 * joins these with the insets to give the part that Compose draws.
 */
#include "tools/matching/Splicing.h"

#include <QPainter>

using engine::TexturePtr;
using records::PieceType, records::SceneProduct, records::TextrueProcessType;

namespace tools {

// Keeps the form "turn first, then mirror". In that form a mirrored picture has to turn the other
// way, so 3 quarters are added: 0 quarters, mirrored, becomes 3 quarters, mirrored.
void PictureTurn::Do(TextrueProcessType type) {
    switch (type) {
        case TextrueProcessType::CW90:
            quarters += mirrored ? 3 : 1;
            break;
        case TextrueProcessType::UD:  // the same as mirroring left and right, and half a turn
            quarters += 2;
            [[fallthrough]];
        case TextrueProcessType::LR:
            mirrored = !mirrored;
            break;
        case TextrueProcessType::Default:
        case TextrueProcessType::CW180:
        case TextrueProcessType::CCW90:
            break;  // no button uses these
    }
    quarters %= 4;
}

Splicing::Splicing(PieceType type) : _type(type) {
    switch (type) {
        case PieceType::TWO_VER:
            _rows = 2;
            break;
        case PieceType::THREE_HOR:
            _columns = 3;
            _direction = 1;
            break;
        case PieceType::THREE_VER:
            _rows = 3;
            break;
        case PieceType::FOUR:
            _columns = _rows = 2;
            break;
        case PieceType::ONE:
            break;
        case PieceType::None:
        case PieceType::TWO_HOR:
        case PieceType::TWO_HOR_T:
        case PieceType::TWO_VER_T:
        case PieceType::ANGLE_T:
            // The stored type changes as well, because IsTurned compares it with TWO_HOR.
            _type = PieceType::TWO_HOR;
            _columns = 2;
            _direction = 1;
    }
    _pieces.resize(size_t(_columns * _rows));
}

// In matches of two and four, neighbours mirror each other; three slabs all lie the same way.
PictureTurn Splicing::TurnOf(int index, int turned) const {
    PictureTurn turn{turned % 4};
    if (HasSeams()) return turn;
    if (index % _columns == 1) turn.Do(TextrueProcessType::LR);
    // Piece 3 of FOUR gets both: LR sets mirrored, UD clears it and adds 2 quarters, which leaves
    // half a turn.
    if (index / _columns == 1) turn.Do(TextrueProcessType::UD);
    return turn;
}

void Splicing::Fill(const SceneProduct& product, const TexturePtr& picture) {
    // A new object of the same type supplies the starting direction, which must be in place before
    // IsTurned is asked below.
    const Splicing fresh(_type);
    _direction = fresh._direction;
    _main = product;
    _mainPicture = picture;
    _inset = {};
    _seams[0] = _seams[1] = 0;
    // A square slab takes the same space either way, so its picture is not turned.
    const int turned = IsTurned() && product._width != product._height ? 1 : 0;
    for (int i = 0; i < Count(); ++i) At(i) = {product, picture, turned, TurnOf(i, turned)};
}

// Gives the slab a quarter turn when it would lie across its place, such as 2700 x 1800 in a place
// taller than wide; a square counts as wide. Unlike Fill, this does not mirror the slab to suit
// its neighbours.
void Splicing::Replace(int index, const SceneProduct& product, const TexturePtr& picture) {
    const QRectF place = Third(index);
    const int turned = (place.width() >= place.height()) != (product._width >= product._height) ? 1 : 0;
    At(index) = {product, picture, turned, PictureTurn{turned}};
}

void Splicing::Process(int index, TextrueProcessType type) {
    At(index).turn.Do(type);
}

// Mirroring changes each slab where it lies; slabs do not swap places. A quarter turn flips
// IsTurned, so the cells change shape while columns and rows stay. It also drops the moves, zooms
// and turns of single pieces.
void Splicing::Process(TextrueProcessType type) {
    if (type != TextrueProcessType::CW90) {
        for (int i = 0; i < Count(); ++i) Process(i, type);
        return;
    }
    // Each slab turns in its place; then the layout mirrors the slabs again.
    _direction = (_direction + 1) % 4;
    _inset = {};
    _seams[0] = _seams[1] = 0;
    for (int i = 0; i < Count(); ++i) {
        SplicedPiece& piece = At(i);
        piece = {piece.product, piece.picture, (piece.turned + 1) % 4, TurnOf(i, piece.turned + 1)};
    }
}

QString Splicing::GetPorductList() const {
    QStringList names;
    for (const SplicedPiece& piece : _pieces) {
        if (!piece.product._name.isEmpty() && !names.contains(piece.product._name)) names << piece.product._name;
    }
    return names.join(u',');
}

QSize Splicing::Size() const {
    const int none = _type == PieceType::ONE ? 2000 : 816;
    // Without a main stone a square stands in, which keeps Scale from dividing by zero.
    const QSize slab = _main._width > 0 && _main._height > 0 ? QSize(_main._width, _main._height) : QSize(none, none);
    // A 2700 x 1800 stone in THREE_HOR starts turned, as 1800 x 2700, so the whole is 5400 x 2700
    // and the canvas 816 x 408.
    const QSize lying = IsTurned() ? slab.transposed() : slab;
    return {_columns * lying.width(), _rows * lying.height()};
}

QRectF Splicing::Third(int index) const {
    const QSizeF canvas = Canvas();
    const double width = canvas.width() / _columns, height = canvas.height() / _rows;
    return {index % _columns * width, index / _columns * height, width, height};
}

// Moves the two inner edges of a match of three. On a side of 816, seams of 20 and 10 shift the
// edges from 272 and 544 to 292 and 534: the outer pieces grow and the middle one shrinks.
QRectF Splicing::Place(int index) const {
    QRectF cell = Third(index);
    if (HasSeams()) {
        const double before = index == 0   ? 0
                              : index == 1 ? _seams[0]
                                           : -_seams[1],
                     after = index == 0   ? _seams[0]
                             : index == 1 ? -_seams[1]
                                          : 0;
        _columns == 3 ? cell.adjust(before, 0, after, 0) : cell.adjust(0, before, 0, after);
    }
    return cell;
}

QRectF Splicing::Holder(int index) const {
    const SplicedPiece& piece = At(index);
    const QRectF place = Third(index) | Place(index);  // an outer slab also covers the space that its seam leaves free
    // An empty product counts as 1 x 1, which gives a square holder.
    QSizeF slab(std::max(1, piece.product._width), std::max(1, piece.product._height));
    if (piece.turn.IsAcross()) slab.transpose();
    QRectF holder({}, slab.scaled(place.size(), Qt::KeepAspectRatioByExpanding));
    // The picture must cover its piece, except for parts that a crop can cut off.
    const QRectF least = Place(index) & QRectF({}, Canvas())
                                            .adjusted(MostInset(Qt::LeftEdge), MostInset(Qt::TopEdge),
                                                      -MostInset(Qt::RightEdge), -MostInset(Qt::BottomEdge));
    const QSizeF half = holder.size() * piece.zoom / 2;
    const QPointF wanted = place.center() + piece.move;
    // The centre may go no further right than where the picture's left edge meets that of `least`,
    // and no further left than where the right edges meet; the same holds for height. If the
    // picture is too small for both, the right and lower edges win.
    holder.moveCenter({std::max(least.right() - half.width(), std::min(wanted.x(), least.left() + half.width())),
                       std::max(least.bottom() - half.height(), std::min(wanted.y(), least.top() + half.height()))});
    return holder;
}

// Stores the limited move in place of the wanted one. Otherwise a finger that pulled too far would
// have to undo the excess before the slab moved again.
void Splicing::Settle() {
    for (int i = 0; i < Count(); ++i) At(i).move = Holder(i).center() - (Third(i) | Place(i)).center();
}

QRectF Splicing::Covered() const {
    const QRectF canvas({}, Canvas());
    QRectF covered = canvas;
    for (int i = 0; i < Count(); ++i) {
        QRectF slab = Holder(i);
        const QPointF middle = slab.center();
        // Holder gives the size at zoom 1. setSize keeps the upper left corner, so the centre is
        // put back afterwards.
        slab.setSize(slab.size() * At(i).zoom);
        slab.moveCenter(middle);
        // The slab's own edge only matters where it has no neighbour.
        if (i % _columns > 0) slab.setLeft(canvas.left());
        if (i % _columns < _columns - 1) slab.setRight(canvas.right());
        if (i / _columns > 0) slab.setTop(canvas.top());
        if (i / _columns < _rows - 1) slab.setBottom(canvas.bottom());
        covered &= slab;
    }
    return covered;
}

QRectF Splicing::Crop() const {
    // Reading a side that was never set gives 0 and adds no entry, since the map is const here.
    return Covered() &
           QRectF({}, Canvas())
               .adjusted(_inset[Qt::LeftEdge], _inset[Qt::TopEdge], -_inset[Qt::RightEdge], -_inset[Qt::BottomEdge]);
}

double Splicing::Bare(Qt::Edge side) const {
    const QRectF covered = Covered();
    switch (side) {
        case Qt::LeftEdge:
            return covered.left();
        case Qt::TopEdge:
            return covered.top();
        case Qt::RightEdge:
            return Canvas().width() - covered.right();
        case Qt::BottomEdge:
            return Canvas().height() - covered.bottom();
    }
    return 0;
}

double Splicing::MostInset(Qt::Edge side) const {
    const bool isAcross = side == Qt::LeftEdge || side == Qt::RightEdge,
               isFirst = side == Qt::LeftEdge || side == Qt::TopEdge;
    const double length = isAcross ? Canvas().width() : Canvas().height();
    const bool isAlongRow = (isAcross ? _columns : _rows) == 3;
    // With two pieces on a side of 816 the limit is 408 - 30 = 378; with three and no seam shift
    // it is 272 - 30 = 242.
    return std::max(0.0, (isAlongRow ? length / 3 + _seams[isFirst ? 0 : 1] : length / 2) - kLeast);
}

void Splicing::SetInset(Qt::Edge side, double inset, bool linked) {
    static const QMap<Qt::Edge, Qt::Edge> opposite{{Qt::LeftEdge, Qt::RightEdge},
                                                   {Qt::RightEdge, Qt::LeftEdge},
                                                   {Qt::TopEdge, Qt::BottomEdge},
                                                   {Qt::BottomEdge, Qt::TopEdge}};
    const Qt::Edge other = opposite[side];
    const double before = Inset(side), beside = Inset(other),
                 most = linked ? std::min(MostInset(side), MostInset(other)) : MostInset(side);
    // The gap is applied last, so it wins over the limit: a crop never shows bare canvas at this
    // side.
    _inset[side] = std::max(std::min(inset, most), Bare(side));
    // The other side follows the change really made, not the one asked for. With insets of 20 and
    // 50, asking for 40 gives 40 and 70 if the limits allow it.
    if (linked) _inset[other] = std::max(std::min(beside + _inset[side] - before, most), Bare(other));
}

void Splicing::SetCropSize(QSize size) {
    const QSizeF canvas = Canvas(), crop = QSizeF(size) * Scale();
    const QSize before = CropSize();
    // CropSize is rounded up, so setting an unchanged length again could shift its sides slightly.
    // Such a length is left alone.
    if (size.width() != before.width()) SetCropLength(Qt::LeftEdge, Qt::RightEdge, crop.width(), canvas.width());
    if (size.height() != before.height()) SetCropLength(Qt::TopEdge, Qt::BottomEdge, crop.height(), canvas.height());
}

// Both sides change. A smaller crop takes from each side in proportion to its space before the middle; a larger one
// gives back in proportion to what is cut off there.
void Splicing::SetCropLength(Qt::Edge before, Qt::Edge behind, double length, double whole) {
    const double first = Inset(before), last = Inset(behind), taken = whole - first - last - length;
    // On a whole of 816 with insets 208 and 8, the spaces before the middle are 200 and 400. A
    // length of 300 takes 300 more, 100 of it from the first side, which gives insets of 308 and
    // 208. If `sum` is 0, each side takes half.
    const double share = taken > 0 ? whole / 2 - first : first, sum = taken > 0 ? whole - first - last : first + last;
    SetInset(before, first + taken * (sum > 0 ? share / sum : 0.5), false);
    SetInset(behind, whole - length - _inset[before], false);
    // Takes up the part for which the other side had no space.
    SetInset(before, whole - length - _inset[behind], false);
}

QSize Splicing::CropSize() const {
    const QSizeF size = Crop().size() / Scale();
    // The small deduction keeps a rounding error just above a whole millimetre from adding another
    // one.
    return {int(std::ceil(size.width() - 1e-6)), int(std::ceil(size.height() - 1e-6))};
}

QSize Splicing::LeastSize() const {
    const QSizeF most(MostInset(Qt::LeftEdge) + MostInset(Qt::RightEdge),
                      MostInset(Qt::TopEdge) + MostInset(Qt::BottomEdge));
    const QSizeF size = (Canvas() - most) / Scale();
    return {int(std::ceil(size.width() - 1e-6)), int(std::ceil(size.height() - 1e-6))};
}

void Splicing::SetSeam(int index, double in) {
    const double side = _columns == 3 ? Canvas().width() : Canvas().height();
    // On a side of 816 a seam moves in by at most 136 - 30 = 106. With both at that limit the
    // middle piece still keeps 60.
    _seams[index] = std::clamp(in, 0.0, std::max(0.0, side / 6 - kLeast));
    // MostInset depends on the seams, so moving one back out can make an existing inset too large.
    for (const Qt::Edge edge : _inset.keys()) _inset[edge] = std::min(_inset[edge], MostInset(edge));
}

QImage Splicing::Compose(int most) const {
    const QRectF crop = Crop();
    double density = 0;  // pixels for a unit
    for (int i = 0; i < Count(); ++i) {
        const SplicedPiece& piece = At(i);
        if (!piece.picture) continue;
        const int across = piece.turn.IsAcross() ? piece.picture->Height() : piece.picture->Width();
        // The slab with the most pixels for a unit sets the density, so no slab loses detail
        // before the limit `most` applies. Without pictures it stays 0, and the null image below
        // ends the call.
        density = std::max(density, across / (Holder(i).width() * piece.zoom));
    }
    density = std::min(density, most / std::max(crop.width(), crop.height()));
    const auto pixel = [&](double at, double from) { return int(std::lround((at - from) * density)); };
    QImage image(pixel(crop.right(), crop.x()), pixel(crop.bottom(), crop.y()), QImage::Format_RGBA8888);
    if (image.isNull()) return {};
    image.fill(Qt::white);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    for (int i = 0; i < Count(); ++i) {
        const SplicedPiece& piece = At(i);
        const QRectF cell = Place(i) & crop, holder = Holder(i);
        if (!piece.picture || cell.isEmpty()) continue;
        // Neighbours share their edge exactly to the pixel.
        const QPoint from(pixel(cell.x(), crop.x()), pixel(cell.y(), crop.y())),
            to(pixel(cell.right(), crop.x()), pixel(cell.bottom(), crop.y()));
        painter.resetTransform();
        // The clip is set before scaling, while the painter still counts in pixels.
        painter.setClipRect(QRect(from, QSize(to.x() - from.x(), to.y() - from.y())));
        painter.scale(density, density);
        // The picture goes through these steps from the last to the first: it is turned, then
        // mirrored and zoomed, then moved to its centre. This is the order that PictureTurn
        // prescribes.
        painter.translate(holder.center() - crop.topLeft());
        painter.scale(piece.turn.mirrored ? -piece.zoom : piece.zoom, piece.zoom);
        painter.rotate(90 * piece.turn.quarters);
        // The holder is measured after the turn, so a picture lying across is drawn with its sides
        // exchanged.
        const QSizeF size = piece.turn.IsAcross() ? holder.size().transposed() : holder.size();
        const QRectF place({-size.width() / 2, -size.height() / 2}, size);
        const QSize shown = (size * density * piece.zoom).toSize();
        const QImage& slab = piece.picture->Image();
        // A picture that becomes much smaller is scaled by averaging first, or its veins would break up.
        painter.drawImage(place, 2 * shown.width() < slab.width()
                                     ? slab.scaled(shown, Qt::IgnoreAspectRatio, Qt::SmoothTransformation)
                                     : slab);
    }
    return image;
}

}  // namespace tools
