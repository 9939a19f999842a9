#pragma once
#include <QMap>
#include <QRectF>

#include "engine/scene/Texture.h"
#include "records/PieceType.h"
#include "records/SceneProduct.h"
#include "records/TextrueProcessType.h"

namespace tools {

// Describes how a picture lies: it is first turned clockwise by a number of quarters, then possibly mirrored left to
// right.
struct PictureTurn {
    int quarters = 0;
    bool mirrored = false;

    void Do(records::TextrueProcessType type);
    bool IsAcross() const { return quarters % 2 == 1; }
};

// One slab of a match. `move` is in units of the canvas. At the edge of the whole a slab may leave a gap, but not
// beside its neighbours.
struct SplicedPiece {
    records::SceneProduct product;
    engine::TexturePtr picture;  // null for an empty piece
    int turned = 0;              // number of quarters by which the layout has turned it
    PictureTurn turn;
    QPointF move;
    double zoom = 1;
};

// A vein match: the places of the slabs, and the parts that are cut off round them. The longer side of the whole has
// 816 units, counted from the upper left corner; sizes are millimetres. Pieces are numbered from that corner, row by
// row.
class Splicing {
 public:
    static constexpr double kSide = 816;
    // Units that a crop leaves at least of each half, and of the outer pieces of three.
    static constexpr double kLeast = 30;

    explicit Splicing(records::PieceType type = records::PieceType::TWO_HOR);

    void Fill(const records::SceneProduct& product, const engine::TexturePtr& picture);  // fills all pieces
    void Replace(int index, const records::SceneProduct& product, const engine::TexturePtr& picture);
    void Process(int index, records::TextrueProcessType type);  // turns or mirrors one piece
    void Process(records::TextrueProcessType type);             // turns or mirrors the whole
    void Settle();  // forgets by how much a finger has pulled slabs beyond their limits
    SplicedPiece& At(int index) { return _pieces[size_t(index)]; }
    const SplicedPiece& At(int index) const { return _pieces[size_t(index)]; }

    records::PieceType Type() const { return _type; }
    const records::SceneProduct& Main() const { return _main; }  // the stone of which the match was made; none at first
    const engine::TexturePtr& MainPicture() const { return _mainPicture; }
    int Count() const { return int(_pieces.size()); }
    QString GetPorductList() const;  // the names of its stones

    QSize Size() const;  // without the crop
    QSizeF Canvas() const { return QSizeF(Size()).scaled(kSide, kSide, Qt::KeepAspectRatio); }
    double Scale() const { return Canvas().width() / Size().width(); }  // units for a millimetre
    // Place of the piece, with the part that the crop cuts off.
    QRectF Place(int index) const;
    QRectF Holder(int index) const;  // place of its picture at zoom 1

    QRectF Crop() const;
    QSize CropSize() const;
    QSize LeastSize() const;
    // Sets how much is cut off at a side. If `linked`, the opposite side moves by the same amount in the other
    // direction.
    void SetInset(Qt::Edge side, double inset, bool linked);
    void SetCropSize(QSize size);

    // For three slabs in a row: `in` is how far a seam lies further inside than a third.
    bool HasSeams() const { return _columns == 3 || _rows == 3; }
    void SetSeam(int index, double in);
    double Seam(int index) const { return _seams[index]; }

    // Draws the match with the slabs' own pixels, at most `most` on a side. A worker may call it for a copy.
    QImage Compose(int most) const;

 private:
    PictureTurn TurnOf(int index, int turned) const;
    bool IsTurned() const { return (_direction % 2 == 1) != (_type == records::PieceType::TWO_HOR); }
    QRectF Third(int index) const;     // its place in a grid of equal parts
    QRectF Covered() const;            // the part of the canvas without the gaps at its edges
    double Bare(Qt::Edge side) const;  // width of the gap at that side
    // How much is cut off at that side, with the gap.
    double Inset(Qt::Edge side) const { return std::max(_inset[side], Bare(side)); }
    double MostInset(Qt::Edge side) const;
    void SetCropLength(Qt::Edge before, Qt::Edge behind, double length, double whole);

    records::PieceType _type;
    int _columns = 1, _rows = 1, _direction = 0;
    records::SceneProduct _main;
    engine::TexturePtr _mainPicture;
    std::vector<SplicedPiece> _pieces;
    QMap<Qt::Edge, double> _inset;
    double _seams[2] = {0, 0};
};

}  // namespace tools
