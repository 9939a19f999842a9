#pragma once
#include <QQuaternion>
#include <QVector2D>
#include <QVector3D>
#include <vector>

#include "engine/scene/Mesh.h"

namespace engine {

// Our numbers are left-handed, with v of a picture running up. Files and the renderer are right-handed, and v runs
// down. These functions turn one into the other, at the two places where they meet: where a file is read and where a
// frame is drawn.
inline QVector3D TurnAxes(QVector3D v) {
    return {v.x(), v.y(), -v.z()};
}
inline QQuaternion TurnAxes(QQuaternion q) {
    return {q.scalar(), -q.x(), -q.y(), q.z()};
}
inline Bounds TurnAxes(const Bounds& b) {
    return {{b.min.x(), b.min.y(), -b.max.z()}, {b.max.x(), b.max.y(), -b.min.z()}};
}
inline QVector2D TurnUv(QVector2D uv) {
    return {uv.x(), 1 - uv.y()};
}
// Mirroring turns a triangle's back to the front; with its corners the other way round it keeps its front.
inline void TurnTriangles(std::vector<quint32>& triangles) {
    for (size_t i = 0; i + 2 < triangles.size(); i += 3) std::swap(triangles[i + 1], triangles[i + 2]);
}

}  // namespace engine
