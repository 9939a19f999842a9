#pragma once
#include "engine/scene/Node.h"

namespace geometry {

// Turns a flat outline with holes into triangles.
struct Tessellator {
    struct Polygon {
        std::vector<QVector3D> outside;  // in order; the last point is not the first again
        std::vector<std::vector<QVector3D>> holes;
    };

    // The mesh faces the side from which the outline runs counter-clockwise by (b - a) x (c - a); its UVs are x and y
    // in metres. Null for an outline without area. For an outline that crosses itself, the mesh covers the areas that
    // it encloses an odd number of times.
    static engine::MeshPtr CreateMesh(const Polygon& polygon);
    // A node with that mesh and box UVs.
    static engine::Node* CreateSceneObject(const Polygon& polygon, const QString& name, engine::Node* parent = nullptr);
};

}  // namespace geometry
