#pragma once
#include <QMatrix4x4>

#include "engine/scene/Mesh.h"

namespace geometry {

// Texture coordinates by box projection: every triangle is seen along the axis that it faces most. Positions are taken
// in the world, in metres, so that stone runs on from one surface to the next.
struct UVMapper {
    // The normalised (b - a) x (c - a); zero for a triangle without area.
    static QVector3D TriangleNormal(QVector3D a, QVector3D b, QVector3D c);
    // The axis that a unit normal is nearest to, with its sign: 1 for x, 2 for y, 3 for z. If several are equally near,
    // the last of them.
    static int GetBoxDir(QVector3D normal);
    static QVector2D GetBoxUV(QVector3D world, int boxDir);

    // Gives the mesh UVs of one unit a metre; a vertex on an edge between two directions becomes two.
    static void BoxUV(engine::Mesh& mesh, const QMatrix4x4& toWorld);
    // UVs of one unit a board, one for every vertex, with the vertices moved by `delta`. Sizes are millimetres; a board
    // without size gives none. The mesh stays as it is.
    static std::vector<QVector2D> MapUV(const engine::Mesh& mesh, const QMatrix4x4& toWorld, QVector3D delta, int width,
                                        int height);
};

}  // namespace geometry
