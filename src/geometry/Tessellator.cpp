#include "geometry/Tessellator.h"

#include <unordered_map>

#include "engine/core/Log.h"
#include "geometry/Triangulate.h"
#include "geometry/UVMapper.h"

namespace geometry {

namespace {

QVector3D PlaneNormal(const std::vector<QVector3D>& points) {
    QVector3D sum;
    for (size_t i = 1; i + 1 < points.size(); ++i)
        sum += QVector3D::crossProduct(points[i] - points[0], points[i + 1] - points[0]);
    return sum.length() > 1e-5f ? sum.normalized() : QVector3D();
}

struct PointHash {
    size_t operator()(const QPointF& p) const { return std::hash<double>()(p.x()) * 31 + std::hash<double>()(p.y()); }
};
struct SamePoint {  // QPointF's own comparison is a tolerant one
    bool operator()(const QPointF& a, const QPointF& b) const { return a.x() == b.x() && a.y() == b.y(); }
};

engine::MeshPtr Triangle(const std::vector<QVector3D>& p) {
    auto mesh = std::make_shared<engine::Mesh>();
    mesh->SetVertices({p[0], p[1], p[2]});
    mesh->SetTriangles({0, 1, 2});
    mesh->RecalculateNormals();
    return mesh;
}

}  // namespace

engine::MeshPtr Tessellator::CreateMesh(const Polygon& polygon) {
    const auto& outside = polygon.outside;
    const QVector3D normal = PlaneNormal(outside);
    if (normal.isNull()) return nullptr;
    if (polygon.holes.empty() && (outside.size() == 3 || (outside.size() == 4 && outside[3] == outside[0])))
        return Triangle(outside);

    // Laid flat, with the normal towards the viewer.
    const QQuaternion flat = QQuaternion::rotationTo(normal, {0, 0, 1});
    std::unordered_map<QPointF, QVector3D, PointHash, SamePoint> inputs;
    std::vector<std::vector<QPointF>> rings;
    const auto add = [&](const std::vector<QVector3D>& points) {
        std::vector<QPointF>& ring = rings.emplace_back();
        for (const QVector3D& p : points) {
            ring.push_back(flat.rotatedVector(p).toPointF());
            inputs.emplace(ring.back(), p);
        }
    };
    add(outside);
    for (const auto& hole : polygon.holes) add(hole);

    std::unordered_map<QPointF, quint32, PointHash, SamePoint> index;
    std::vector<QVector3D> vertices;
    std::vector<QVector2D> uv;
    engine::Mesh::Indices indices;
    const float z = flat.rotatedVector(outside[0]).z();
    bool crossed = false;
    for (const auto& triangle : Triangulate(rings)) {
        for (const QPointF& corner : triangle) {
            const auto [at, isNew] = index.emplace(corner, quint32(vertices.size()));
            indices.push_back(at->second);
            if (!isNew) continue;
            const auto input = inputs.find(corner);
            crossed |= input == inputs.end();
            vertices.push_back(input != inputs.end()
                                   ? input->second
                                   : flat.conjugated().rotatedVector({float(corner.x()), float(corner.y()), z}));
            uv.push_back(vertices.back().toVector2D());
        }
    }
    if (crossed) engine::LogOnce(QStringLiteral("Vertex code lookup failed; using inverse rotation."));
    if (vertices.empty()) return nullptr;
    auto mesh = std::make_shared<engine::Mesh>();
    mesh->SetVertices(std::move(vertices));
    mesh->SetUv(std::move(uv));
    mesh->SetTriangles(std::move(indices));
    mesh->SetNormals(std::vector<QVector3D>(mesh->Vertices().size(), normal));
    return mesh;
}

engine::Node* Tessellator::CreateSceneObject(const Polygon& polygon, const QString& name, engine::Node* parent) {
    auto node = new engine::Node(name, parent);
    if (engine::MeshPtr mesh = CreateMesh(polygon)) {
        UVMapper::BoxUV(*mesh, {});
        node->SetMesh(std::move(mesh));
    }
    return node;
}

}  // namespace geometry
