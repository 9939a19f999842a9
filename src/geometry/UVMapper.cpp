#include "geometry/UVMapper.h"

namespace geometry {

QVector3D UVMapper::TriangleNormal(QVector3D a, QVector3D b, QVector3D c) {
    const QVector3D cross = QVector3D::crossProduct(b - a, c - a);
    const float length = cross.length();
    return length > 1e-5f ? cross / length : QVector3D();
}

int UVMapper::GetBoxDir(QVector3D n) {
    // Rounding must not part the triangles of one slanted plane.
    constexpr float tie = 1e-3f;
    const float x = std::abs(n.x()), y = std::abs(n.y()), z = std::abs(n.z());
    if (x > y + tie && x > z + tie) return n.x() < 0 ? -1 : 1;
    if (y > z + tie) return n.y() < 0 ? -2 : 2;
    return n.z() < 0 ? -3 : 3;
}

QVector2D UVMapper::GetBoxUV(QVector3D p, int boxDir) {
    const float sign = boxDir < 0 ? -1 : 1;
    switch (std::abs(boxDir)) {
        case 1:
            return {p.z() * sign, p.y()};
        case 2:
            return {p.x(), p.z() * sign};
        default:
            return {-p.x() * sign, p.y()};
    }
}

namespace {

std::vector<QVector3D> InWorld(const std::vector<QVector3D>& vertices, const QMatrix4x4& toWorld) {
    std::vector<QVector3D> world;
    world.reserve(vertices.size());
    for (const QVector3D& v : vertices) world.push_back(toWorld.map(v));
    return world;
}

}  // namespace

void UVMapper::BoxUV(engine::Mesh& mesh, const QMatrix4x4& toWorld) {
    if (!mesh.IsValid()) return;
    constexpr quint32 none = ~0u;
    const std::vector<QVector3D> world = InWorld(mesh.Vertices(), toWorld);
    const bool hasNormals = !mesh.Normals().empty();
    std::array<std::vector<quint32>, 7> index;  // by direction + 3: where a vertex went
    std::vector<QVector3D> vertices, normals;
    std::vector<QVector2D> uv;
    std::vector<engine::Mesh::Indices> subMeshes = mesh.SubMeshes();
    for (engine::Mesh::Indices& triangles : subMeshes) {
        for (size_t t = 0; t + 2 < triangles.size(); t += 3) {
            const int dir =
                GetBoxDir(TriangleNormal(world[triangles[t]], world[triangles[t + 1]], world[triangles[t + 2]]));
            std::vector<quint32>& moved = index[dir + 3];
            if (moved.empty()) moved.assign(world.size(), none);
            for (size_t k = t; k < t + 3; ++k) {
                const quint32 corner = triangles[k];
                if (moved[corner] == none) {
                    moved[corner] = quint32(vertices.size());
                    vertices.push_back(mesh.Vertices()[corner]);
                    if (hasNormals) normals.push_back(mesh.Normals()[corner]);
                    uv.push_back(GetBoxUV(world[corner], dir));
                }
                triangles[k] = moved[corner];
            }
        }
    }
    mesh.SetVertices(std::move(vertices));
    mesh.SetNormals(std::move(normals));
    mesh.SetTangents({});
    mesh.SetColours({});
    mesh.SetUv(std::move(uv));
    for (size_t i = 0; i < subMeshes.size(); ++i) mesh.SetTriangles(std::move(subMeshes[i]), int(i));
}

std::vector<QVector2D> UVMapper::MapUV(const engine::Mesh& mesh, const QMatrix4x4& toWorld, QVector3D delta, int width,
                                       int height) {
    if (width <= 0 || height <= 0 || !mesh.IsValid()) return {};
    const std::vector<QVector3D> world = InWorld(mesh.Vertices(), toWorld);
    const QVector3D shift = toWorld.mapVector(delta);
    std::vector<QVector2D> uv(world.size());
    std::vector<bool> mapped(world.size());
    const QVector2D boards(1000.0f / float(width), 1000.0f / float(height));
    // A sliver faces nowhere, so it decides only on corners that no sound triangle uses.
    for (const bool slivers : {false, true}) {
        for (const engine::Mesh::Indices& triangles : mesh.SubMeshes()) {
            for (size_t t = 0; t + 2 < triangles.size(); t += 3) {
                const QVector3D normal =
                    TriangleNormal(world[triangles[t]], world[triangles[t + 1]], world[triangles[t + 2]]);
                if (normal.isNull() != slivers) continue;
                const int dir = GetBoxDir(normal);
                for (size_t k = t; k < t + 3; ++k) {
                    const quint32 corner = triangles[k];
                    if (mapped[corner]) continue;
                    mapped[corner] = true;
                    uv[corner] = GetBoxUV(world[corner] + shift, dir) * boards;
                }
            }
        }
    }
    return uv;
}

}  // namespace geometry
