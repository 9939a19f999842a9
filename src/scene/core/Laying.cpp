#include "geometry/UVMapper.h"
#include "scene/board/MeshUtils.h"
#include "scene/board/TextureUtil.h"
#include "scene/core/SceneMgr.h"

using board::MeshUtils, board::TextureUtil;
using engine::PointerEvent;
using records::ApplyBoard, records::BoardOrigin, records::SchemeType;

// Lays the picture on a surface, and moves and turns it there.
namespace scene {

namespace {

const QString kPicture = QStringLiteral("_MainTex");

// The vector in the plane of a and b whose dot products with a and b are `alongA` and `alongB`.
QVector3D Between(QVector3D a, QVector3D b, float alongA, float alongB) {
    const float aa = a.lengthSquared(), bb = b.lengthSquared(), ab = QVector3D::dotProduct(a, b);
    const float area = aa * bb - ab * ab;
    if (area <= 1e-12f * aa * bb) return {};
    return (a * (alongA * bb - alongB * ab) + b * (alongB * aa - alongA * ab)) / area;
}

using Corners = std::array<quint32, 3>;

float Area(const engine::Mesh& mesh, Corners corners) {
    const auto& points = mesh.Vertices();
    const auto [i, j, k] = corners;
    return QVector3D::crossProduct(points[j] - points[i], points[k] - points[i]).length();
}

// The gradients of u and v on this triangle: the way in which they change with the place.
std::pair<QVector3D, QVector3D> Slope(const engine::Mesh& mesh, const std::vector<QVector2D>& uv, Corners corners) {
    const auto& points = mesh.Vertices();
    const auto [i, j, k] = corners;
    const QVector3D a = points[j] - points[i], b = points[k] - points[i];
    const QVector2D alongA = uv[j] - uv[i], alongB = uv[k] - uv[i];
    return {Between(a, b, alongA.x(), alongB.x()), Between(a, b, alongA.y(), alongB.y())};
}

template <class F>
void EachTriangle(const engine::Mesh& mesh, F&& visit) {
    for (const auto& indices : mesh.SubMeshes()) {
        for (size_t t = 0; t + 2 < indices.size(); t += 3) visit(Corners{indices[t], indices[t + 1], indices[t + 2]});
    }
}

}  // namespace

// Whether the board is the picture that came with the room, laid as it came.
bool ReviseMesh::IsUntouched(const ApplyBoard& board) const {
    return board.origin == BoardOrigin::DEFAULT && board._schemeType == SchemeType::Tiling;
}

ReviseMesh::Layout ReviseMesh::Lay(const engine::Mesh& mesh, const ApplyBoard& board) const {
    const QSize size = TextureUtil::Shown(board);
    if (!MeshUtils::IsPlaneMesh(GetNode()->GetMesh())) {
        const SchemeType scheme = board._schemeType;
        const bool isOne = scheme == SchemeType::Tiling || scheme == SchemeType::StretchAll ||
                           scheme == SchemeType::StretchAll_All;  // several boards in one picture would be too small
        // Compares the whole list: furniture that is also listed among other rooms is laid in its real size.
        const bool isFitted = size.isEmpty() || (isOne && SceneMgr::Instance().Scene().function_id ==
                                                              QStringLiteral(",%1,").arg(data::TScene::kFurniture));
        return {.uv = _ownUv, .picture = size, .isFlat = false, .unit = isFitted ? QSize() : _ownSize};
    }
    if (IsUntouched(board)) return {_ownUv, size};
    return {geometry::UVMapper::MapUV(mesh, GetNode()->LocalToWorld(), {}, size.width(), size.height()), size,
            !_inGroup};
}

const ReviseMesh::Laid& ReviseMesh::GetLayout() {
    const engine::MeshPtr& mesh = GetNode()->GetMesh();
    if (_mesh != mesh || _shape != mesh->ShapeRevision()) {
        // UVs that were not laid here are the mesh's own.
        if (_mesh != mesh || _uvRevision != mesh->UvRevision()) _ownUv = mesh->Uv();
        _mesh = mesh;
        _shape = mesh->ShapeRevision();
        _uvRevision = mesh->UvRevision();
        _laid.reset();
    }
    if (_laid) return *_laid;
    _laid.emplace(Laid{Lay(*mesh, ShownBoard())});
    if (!_laid->isFlat || _laid->uv.empty() || _laid->uv.size() != mesh->Vertices().size()) return *_laid;

    // On a plane all triangles give the same gradients; the largest triangle gives them most exactly.
    float largest = 0;
    EachTriangle(*mesh, [&](Corners corners) {
        const float area = Area(*mesh, corners);
        if (area <= largest) return;
        largest = area;
        std::tie(_laid->u, _laid->v) = Slope(*mesh, _laid->uv, corners);
    });
    // Takes the middle between the outermost corners, not the mean of all: round a niche or a door there are many.
    QVector2D least = _laid->uv[0], most = least;
    for (QVector2D uv : _laid->uv) {
        least = {std::min(least.x(), uv.x()), std::min(least.y(), uv.y())};
        most = {std::max(most.x(), uv.x()), std::max(most.y(), uv.y())};
    }
    const QVector2D way = QVector2D(0.5f, 0.5f) - _laid->middle.value_or((least + most) / 2);
    _laid->centre = Between(_laid->u, _laid->v, way.x(), way.y());
    return *_laid;
}

void ReviseMesh::Place() {
    if (!GetNode()->GetMesh()) return;
    GetLayout().isFlat ? PlaceFlat() : PlaceSolid();
    _uvRevision = _mesh->UvRevision();
}

void ReviseMesh::Refresh() {
    _laid.reset();
    if (_shown == _request) Place();
}

QVector3D ReviseMesh::Moved() {
    return !_moveDelta.isNull() ? _moveDelta : GetLayout().isCentred ? GetLayout().centre : QVector3D();
}

void ReviseMesh::PlaceFlat() {
    const Laid& layout = GetLayout();
    if (layout.uv.size() != _mesh->Vertices().size()) return;
    const QVector3D move = Moved();
    const QVector2D shift(QVector3D::dotProduct(layout.u, move), QVector3D::dotProduct(layout.v, move));
    std::vector<QVector2D> uv = layout.uv;
    for (QVector2D& p : uv) p += shift;
    if (_degree != 0)
        uv = MeshUtils::MeshUVRotate(std::move(uv), float(layout.picture.width()), float(layout.picture.height()),
                                     _degree);
    _mesh->SetUv(std::move(uv));
}

void ReviseMesh::PlaceSolid() {
    const Laid& layout = GetLayout();
    const int quarters = int(std::lround(_degree / 45)) & 3;
    std::vector<QVector2D> uv = layout.uv;
    for (int i = 0; i < quarters; ++i) {
        for (QVector2D& p : uv) p = {1 - p.y(), p.x()};
    }
    _mesh->SetUv(std::move(uv));
    const auto material = GetNode()->GetMaterial();
    if (!material) return;
    const QSizeF unit = quarters % 2 ? layout.unit.transposed() : layout.unit, picture = layout.picture;
    material->SetScale(kPicture, unit.isEmpty() ? QVector2D(1, 1)
                                                : QVector2D(float(unit.width() / picture.width()),
                                                            float(unit.height() / picture.height())));
    material->SetOffset(kPicture, Moved().toVector2D());
}

void ReviseMesh::DragMoveUV(QVector3D delta) {
    _moveDelta = Moved() - delta;
    if (_shown == _request) Place();
}

void ReviseMesh::MoveTo(QVector3D displacement) {
    if (displacement == _moveDelta) return;
    _moveDelta = displacement;
    if (_shown == _request) Place();
}

void ReviseMesh::BeginMoving(const PointerEvent& event) {
    _moving = {event.worldPosition, event.worldNormal, {}, {}};
    if (GetLayout().isFlat || _mesh->Uv().empty()) return;
    const auto touched = engine::Raycast({event.worldPosition + event.worldNormal * 0.01f, -event.worldNormal},
                                         {.accept = [this](const Node* node) { return node == GetNode(); }});
    int triangle = 0;
    EachTriangle(*_mesh, [&](Corners corners) {
        if (touched && triangle++ == touched->triangle)
            std::tie(_moving.u, _moving.v) = Slope(*_mesh, _mesh->Uv(), corners);
    });
}

void ReviseMesh::OnDragMovingTextrue(const PointerEvent& event) {
    // Follows the finger on the plane of the surface, because furniture may lie between the two now.
    if (!event.camera) return;
    const auto point = engine::HitPlane(event.camera->ScreenRay(event.position), _moving.point, _moving.normal);
    if (!point) return;
    const QVector3D way = GetNode()->ToLocal(*point) - GetNode()->ToLocal(_moving.point);
    _moving.point = *point;
    const auto material = GetNode()->GetMaterial();
    if (GetLayout().isFlat || !material) return DragMoveUV(way);
    const QVector2D shift(QVector3D::dotProduct(_moving.u, way), QVector3D::dotProduct(_moving.v, way));
    DragMoveUV(QVector3D(shift * material->Scale(kPicture)));
}

void ReviseMesh::RotateMeshUV(float degrees) {
    _degree = std::fmod(_degree + degrees, 360.0f);
    if (_shown == _request) Place();
}

float ReviseMesh::Upright() {
    if (!GetNode()->GetMesh()) return 0;  // the floor of a gap that is too narrow for one
    if (GetLayout().isFlat || _ownUv.size() != _mesh->Vertices().size()) return 0;
    const QVector3D up = GetNode()->ToLocal({0, 1, 0}) - GetNode()->ToLocal({});
    float whole = 0, alongU = 0;
    EachTriangle(*_mesh, [&](Corners corners) {
        const float area = Area(*_mesh, corners);
        whole += area;
        alongU += area * QVector3D::dotProduct(Slope(*_mesh, _ownUv, corners).first.normalized(), up);
    });
    return 2 * std::abs(alongU) <= whole ? 0 : alongU > 0 ? 45 : 135;
}

}  // namespace scene
