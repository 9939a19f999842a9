#include "house/rooms/RoomSurfaces.h"

#include "house/model/HouseMgr.h"
#include "scene/board/TextureUtil.h"

using scene::ReviseMesh, scene::ReviseType;

namespace house {

HouseSurface::HouseSurface(engine::Node* node, ReviseType type)
    : ReviseMesh(node, type, type != ReviseType::DataGenFloor2D) {
    node->SetVisible(false);
}

void HouseSurface::ShowStone() {
    const engine::MaterialPtr& material = GetNode()->GetMaterial();
    const bool isShown = (HasStone() && material->GetTexture()) || material->GetColour() != Qt::white;
    if (isShown != GetNode()->Visible()) GetNode()->SetVisible(isShown);
}

ReviseMesh::Layout ReviseWallMesh::Lay(const engine::Mesh& mesh, const records::ApplyBoard& board) const {
    const QSize size = board::TextureUtil::Shown(board);
    // One metre, in widths and heights of the picture.
    const QVector2D pictures =
        QVector2D(1000, 1000) / QVector2D(float(std::max(1, size.width())), float(std::max(1, size.height())));
    Layout layout{
        .picture = size, .isCentred = true, .middle = QVector2D(_run.length, HouseMgr::WallHeight) / 2 * pictures};
    const QVector3D start = mesh.Vertices()[0], along = (mesh.Vertices()[1] - start).normalized();  // to the right
    for (const QVector3D& p : mesh.Vertices())
        layout.uv.push_back(QVector2D(_run.before + QVector3D::dotProduct(p - start, along), p.y()) * pictures);
    return layout;
}

void ReviseFloorMesh::Pair(ReviseFloorMesh* one, ReviseFloorMesh* other) {
    one->_twin = other;
    other->_twin = one;
}

std::vector<ReviseMesh*> ReviseFloorMesh::Together() {
    return _twin ? std::vector<ReviseMesh*>{this, _twin} : std::vector<ReviseMesh*>{this};
}

// The y axis of the plan is the z axis of the ground.
void ReviseFloorMesh::Follow(const ReviseMesh& other) {
    const QVector3D way = other.Displacement();
    if (&other != this)
        MoveTo(Type() == ReviseType::DataGenFloor2D ? QVector3D(way.x(), way.z(), 0) : QVector3D(way.x(), 0, way.y()));
}

}  // namespace house
