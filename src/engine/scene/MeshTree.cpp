#include "engine/scene/MeshTree.h"

namespace engine {

namespace {

MeshTree::Point ToPoint(QVector3D p) {
    return {p.x(), p.y(), p.z()};
}
QVector3D FromPoint(const MeshTree::Point& p) {
    return {p.get<0>(), p.get<1>(), p.get<2>()};
}

}  // namespace

MeshTree::MeshTree(const Mesh& mesh) {
    if (!mesh.IsValid()) return;
    std::vector<Entry> all;
    for (const Mesh::Indices& t : mesh.SubMeshes()) {
        subMeshStart.push_back(quint32(all.size()));
        for (size_t i = 0; i + 2 < t.size(); i += 3) {
            QVector3D low = mesh.Vertices()[t[i]], high = low;
            for (int k = 1; k < 3; ++k) {
                const QVector3D p = mesh.Vertices()[t[i + k]];
                for (int axis = 0; axis < 3; ++axis) {
                    low[axis] = std::min(low[axis], p[axis]);
                    high[axis] = std::max(high[axis], p[axis]);
                }
            }
            // A flat box could be missed by rounding.
            const QVector3D margin = QVector3D(1e-5f, 1e-5f, 1e-5f) * (1 + std::max(high.length(), low.length()));
            all.push_back({{ToPoint(low - margin), ToPoint(high + margin)}, quint32(all.size())});
        }
    }
    entries = decltype(entries)(all);  // packed, as it is made from a whole range
}

std::optional<MeshTree::Found> MeshTree::Nearest(const Mesh& mesh, const Ray& ray,
                                                 const std::function<bool(size_t)>& bothSides) const {
    if (entries.empty() || ray.direction.isNull()) return std::nullopt;
    const Box bounds = entries.bounds();
    const QVector3D low = FromPoint(bounds.min_corner()), high = FromPoint(bounds.max_corner());
    const float reach = ((low + high) / 2 - ray.origin).length() + (high - low).length();
    const boost::geometry::model::segment<Point> way(ToPoint(ray.origin),
                                                     ToPoint(ray.At(reach / ray.direction.length())));

    std::optional<Found> nearest;
    for (auto it = entries.qbegin(boost::geometry::index::intersects(way)); it != entries.qend(); ++it) {
        const quint32 number = it->second;
        const size_t part =
            std::upper_bound(subMeshStart.begin(), subMeshStart.end(), number) - subMeshStart.begin() - 1;
        const quint32* corner = &mesh.SubMeshes()[part][(number - subMeshStart[part]) * 3];
        const QVector3D a = mesh.Vertices()[corner[0]];
        const QVector3D ab = mesh.Vertices()[corner[1]] - a, ac = mesh.Vertices()[corner[2]] - a;
        const QVector3D normal = QVector3D::crossProduct(ab, ac);
        const float against = -QVector3D::dotProduct(ray.direction, normal);
        if (against == 0 || (against < 0 && !bothSides(part))) continue;
        const QVector3D from = ray.origin - a;
        const float distance = QVector3D::dotProduct(from, normal) / against;
        if (distance < 0 || (nearest && distance >= nearest->distance)) continue;
        const QVector3D across = QVector3D::crossProduct(from, ray.direction);
        const float u = QVector3D::dotProduct(ac, across) / against, v = -QVector3D::dotProduct(ab, across) / against;
        constexpr float kEdge = -1e-6f;  // no gap between neighbours
        if (u < kEdge || v < kEdge || u + v > 1 - kEdge) continue;
        nearest = Found{distance, normal, {1 - u - v, u, v}, {corner[0], corner[1], corner[2]}, int(number)};
    }
    return nearest;
}

const MeshTree& Mesh::Tree() const {
    if (!_tree || _treeRevision != _shapeRevision) {
        _tree = std::make_shared<MeshTree>(*this);
        _treeRevision = _shapeRevision;
    }
    return *_tree;
}

}  // namespace engine
