#pragma once
#include "engine/scene/Mesh.h"

namespace engine {

// Collects pieces of lines for the shader "Line", which gives them their width on the screen.
class Stroke {
 public:
    // Adds a line along the points, with mitred corners. A `ring` closes.
    void Add(const std::vector<QVector3D>& points, float width, bool ring = false);
    MeshPtr Take() const;

 private:
    std::vector<QVector3D> _places, _before;
    std::vector<QVector4D> _after;
    std::vector<QVector2D> _uv;
    Mesh::Indices _triangles;
};

}  // namespace engine
