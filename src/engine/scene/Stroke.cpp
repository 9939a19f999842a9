/*
 * Turns lines into separate quads that have no width yet: both corners at an end share one place.
 * Each corner carries its neighbours along the line and a signed half width for the shader. Take
 * copies what was collected and clears nothing.
 */
#include "engine/scene/Stroke.h"

namespace engine {

void Stroke::Add(const std::vector<QVector3D>& points, float width, bool ring) {
    const size_t count = points.size();
    if (count < 2) return;
    // With three points, index -1 means point 2 in a ring, but point 0 in an open line, whose ends
    // are their own neighbours.
    const auto at = [&](ptrdiff_t i) {
        if (ring) return points[size_t(i + ptrdiff_t(count)) % count];
        return points[size_t(std::clamp<ptrdiff_t>(i, 0, ptrdiff_t(count) - 1))];
    };
    // Three points give two pieces, or three in a ring.
    for (size_t i = 0; i + (ring ? 0 : 1) < count; ++i) {
        const auto first = quint32(_places.size());
        for (size_t end = i; end <= i + 1; ++end) {
            for (const float off : {-width / 2, width / 2}) {
                _places.push_back(at(ptrdiff_t(end)));
                _before.push_back(at(ptrdiff_t(end) - 1));
                _after.push_back(at(ptrdiff_t(end) + 1).toVector4D());
                _uv.push_back({off, end == i ? 1.0f : -1.0f});
            }
        }
        for (const quint32 corner : {0, 1, 2, 2, 1, 3}) _triangles.push_back(first + corner);
    }
}

MeshPtr Stroke::Take() const {
    auto mesh = std::make_shared<Mesh>();
    mesh->SetVertices(_places);
    mesh->SetNormals(_before);
    mesh->SetTangents(_after);
    mesh->SetUv(_uv);
    mesh->SetTriangles(_triangles);
    return mesh;
}

}  // namespace engine
