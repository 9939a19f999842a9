#pragma once
#include <QMap>
#include <QRectF>

#include "engine/scene/Texture.h"
#include "records/PieceType.h"
#include "records/SceneProduct.h"
#include "records/TextrueProcessType.h"

namespace tools {

// How a picture lies: turned clockwise by so many quarters, then, perhaps, mirrored left for right.
struct PictureTurn {
    int quarters = 0;
    bool mirrored = false;

    void Do(records::TextrueProcessType type);
    bool IsAcross() const { return quarters % 2 == 1; }
};

// One slab of a match. `move` is in units of the canvas; a slab may leave the edge of the whole, but not its
// neighbours.
struct SplicedPiece {
    records::SceneProduct product;
    engine::TexturePtr picture;  // none in an empty piece
    int turned = 0;              // quarters that it has from the layout
    PictureTurn turn;
    QPointF move;
    double zoom = 1;
};

// A vein match: which slabs lie where, and what is cut away round them. The whole has 816 units on its longer side,
// from the upper left corner; sizes are millimetres. Pieces count from there, row by row.
class Splicing {
 public:
    static constexpr double kSide = 816;
    static constexpr double kLeast = 30;  // units that a crop leaves of each half, and of an outer piece of three

    explicit Splicing(records::PieceType type = records::PieceType::TWO_HOR);

    void Fill(const records::SceneProduct& product, const engine::TexturePtr& picture);  // all pieces
    void Replace(int index, const records::SceneProduct& product, const engine::TexturePtr& picture);
    void Process(int index, records::TextrueProcessType type);  // one piece
    void Process(records::TextrueProcessType type);             // the whole
    void Settle();  // how far a finger has pulled slabs beyond where they can lie is forgotten
    SplicedPiece& At(int index) { return _pieces[size_t(index)]; }
    const SplicedPiece& At(int index) const { return _pieces[size_t(index)]; }

    records::PieceType Type() const { return _type; }
    const records::SceneProduct& Main() const { return _main; }  // that the match was made of; none at first
    const engine::TexturePtr& MainPicture() const { return _mainPicture; }
    int Count() const { return int(_pieces.size()); }
    QString GetPorductList() const;  // the names of its stones

    QSize Size() const;  // without a crop
    QSizeF Canvas() const { return QSizeF(Size()).scaled(kSide, kSide, Qt::KeepAspectRatio); }
    double Scale() const { return Canvas().width() / Size().width(); }  // units a millimetre
    QRectF Place(int index) const;                                      // of a piece, with what the crop takes away
    QRectF Holder(int index) const;                                     // its picture, as it lies at zoom 1

    QRectF Crop() const;
    QSize CropSize() const;
    QSize LeastSize() const;
    // How much is cut away at a side. Linked, the opposite one moves as far the other way.
    void SetInset(Qt::Edge side, double inset, bool linked);
    void SetCropSize(QSize size);

    // Three in a row: how far each seam lies further in than a third.
    bool HasSeams() const { return _columns == 3 || _rows == 3; }
    void SetSeam(int index, double in);
    double Seam(int index) const { return _seams[index]; }

    // The slabs' own pixels, at most so many on a side. Safe on a worker, for a copy.
    QImage Compose(int most) const;

 private:
    PictureTurn TurnOf(int index, int turned) const;
    bool IsTurned() const { return (_direction % 2 == 1) != (_type == records::PieceType::TWO_HOR); }
    QRectF Third(int index) const;     // its place in an even grid
    QRectF Covered() const;            // without what slabs leave bare at the edges
    double Bare(Qt::Edge side) const;  // how much that is
    double Inset(Qt::Edge side) const { return std::max(_inset[side], Bare(side)); }  // of the crop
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
