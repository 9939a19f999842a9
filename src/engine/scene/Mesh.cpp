#include "engine/scene/Mesh.h"

#include <algorithm>

namespace engine {

const Mesh::Indices& Mesh::Triangles(int subMesh) const {
    static const Indices none;
    return subMesh >= 0 && subMesh < int(_subMeshes.size()) ? _subMeshes[subMesh] : none;
}

void Mesh::SetTriangles(Indices triangles, int subMesh) {
    if (subMesh < 0) return;
    if (subMesh >= int(_subMeshes.size())) _subMeshes.resize(subMesh + 1);
    _subMeshes[subMesh] = std::move(triangles);
    Changed();
}

void Mesh::RecalculateNormals() {
    _normals.assign(_vertices.size(), {});
    for (const Indices& t : _subMeshes) {
        for (size_t i = 0; i + 2 < t.size(); i += 3) {
            if (std::max({t[i], t[i + 1], t[i + 2]}) >= _vertices.size()) continue;
            const QVector3D a = _vertices[t[i]], b = _vertices[t[i + 1]], c = _vertices[t[i + 2]];
            const QVector3D face = QVector3D::crossProduct(b - a, c - a);
            for (int k = 0; k < 3; ++k) _normals[t[i + k]] += face;
        }
    }
    for (QVector3D& n : _normals) n.normalize();
    Changed();
}

Bounds Mesh::GetBounds() const {
    if (_vertices.empty()) return {};
    Bounds b{_vertices[0], _vertices[0]};
    for (const QVector3D& v : _vertices) {
        for (int k = 0; k < 3; ++k) {
            b.min[k] = std::min(b.min[k], v[k]);
            b.max[k] = std::max(b.max[k], v[k]);
        }
    }
    return b;
}

bool Mesh::IsValid() const {
    const size_t n = _vertices.size();
    const auto fits = [n](size_t count) { return count == 0 || count == n; };
    if (!n || !fits(_normals.size()) || !fits(_uv.size()) || !fits(_colours.size()) || !fits(_tangents.size()))
        return false;
    return std::all_of(_subMeshes.begin(), _subMeshes.end(), [n](const Indices& t) {
        return t.size() % 3 == 0 && std::all_of(t.begin(), t.end(), [n](quint32 i) { return i < n; });
    });
}

}  // namespace engine
