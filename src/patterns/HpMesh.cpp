#include "patterns/HpMesh.h"

#include "engine/scene/World.h"
#include "patterns/Pattern.h"
#include "scene/board/TextureUtil.h"

using records::ApplyBoard, records::BoardOrigin, records::HpType, records::SchemeType;

namespace patterns {

namespace {

// A new piece without stone. Its colour is a picture of one pixel, because a surface whose stone is taken off gets back
// the picture that it began with, but not its colour.
scene::Node* NewPiece(const Pattern& pattern, const Shape& shape) {
    QImage colour(1, 1, QImage::Format_RGBA8888);
    colour.fill(shape.colour);
    auto material = std::make_shared<engine::Material>();
    material->SetTexture(QStringLiteral("_MainTex"), std::make_shared<engine::Texture>(colour));
    auto node = new scene::Node(shape.name, pattern.GetNode());
    node->tag = QStringLiteral("HpMesh");
    node->SetMaterial(std::move(material));
    node->SetMesh(MeshOf(shape));
    return node;
}

}  // namespace

HpMesh::HpMesh(Pattern& pattern, const Shape& shape)
    : ReviseMesh(NewPiece(pattern, shape), scene::ReviseType::Hp, pattern.GetNode()->GetScene()),
      _pattern(pattern),
      _shape(shape) {
    ApplyBoard none;
    none._schemeType = SchemeType::Tiling;
    none.width = none.height = 2000;
    SetBoard(none);
}

void HpMesh::SetShape(const Shape& shape) {
    _shape = shape;
    GetNode()->SetMesh(MeshOf(shape));
    Refresh();
}

std::vector<scene::ReviseMesh*> HpMesh::Together() {
    std::vector<ReviseMesh*> group{this};
    for (HpMesh* piece : engine::ComponentsBelow<HpMesh>(_pattern.GetNode(), true)) {
        if (piece != this && _shape.group && piece->_shape.group == _shape.group) group.push_back(piece);
    }
    return group;
}

// The pattern takes its scheme from the board on its centre.
void HpMesh::SetBoard(ApplyBoard board, float degree) {
    if (_pattern.Centre() == this) _pattern.SetScheme(board._schemeType);
    ReviseMesh::SetBoard(std::move(board), degree);
}

bool HpMesh::IsBorder() const {
    return !_shape.out.isNull() && _pattern.IsMade();
}

ApplyBoard HpMesh::ShownBoard() const {
    ApplyBoard board = Board();
    // The slab was made of a stone that came with the room: its picture lies in the room's folder as a plain file.
    if (board.origin == BoardOrigin::DEFAULT && !scene::BoardTextures::FileOf(board).isEmpty())
        board.origin = BoardOrigin::CUSTOMIZE;
    if (_pattern.Data().type == HpType::Single) board._schemeType = SchemeType::Tiling;
    if (IsBorder()) {
        board.texUrl = board.productDir + (_shape.group == 1 ? QStringLiteral("Z.jpg") : QStringLiteral("B.jpg"));
        board._schemeType = SchemeType::Tiling;
    }
    return board;
}

HpMesh::Layout HpMesh::Lay(const engine::Mesh& mesh, const ApplyBoard& board) const {
    const QRectF& place = _shape.outer;
    const bool isWhole = _shape.name == u"Center" && _pattern.Data().schemeType == SchemeType::StretchAll;
    QSizeF size = isWhole ? place.size() : QSizeF(board::TextureUtil::Shown(board));
    QVector2D up(0, 1), along(-1, 0), start(float(place.left()), float(place.top()));
    if (IsBorder()) {
        // The picture is as high as the border is wide, and begins at the corner.
        up = _shape.out;
        along = {-up.y(), up.x()};
        const QVector2D middle(place.center()), half(float(place.width()) / 2, float(place.height()) / 2);
        start = middle - (up + along) * half;
        const auto picture = GetNode()->GetMaterial()->GetTexture();
        const double width = std::abs(up.x()) > 0 ? place.width() : place.height();
        size = {picture && picture->Height() ? width * picture->Width() / picture->Height() : width, width};
    }
    if (size.isEmpty()) return {};
    Layout layout{.uv = {}, .picture = size};
    for (const QVector3D& vertex : mesh.Vertices()) {
        const QVector2D way = vertex.toVector2D() * 1000 - start;
        layout.uv.emplace_back(QVector2D::dotProduct(way, along) / float(size.width()),
                               QVector2D::dotProduct(way, up) / float(size.height()));
    }
    return layout;
}

}  // namespace patterns
