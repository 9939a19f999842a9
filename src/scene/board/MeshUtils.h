#pragma once
#include "engine/scene/Node.h"

namespace board {

// Small geometry of laid boards. Board sizes are millimetres, meshes metres, angles degrees.
struct MeshUtils {
    using Uv = std::vector<QVector2D>;
    using Vertices = std::vector<QVector3D>;

    static inline const Uv DefaultBoardUV{{0, 0}, {0, 1}, {1, 1}, {1, 0}};

    static bool IsPlaneMesh(const engine::MeshPtr& mesh);  // all normals are the same

    // UVs turned in the board's true proportions, so that a square stays square on a long board.
    static QVector2D Rotate(QVector2D uv, float degree, float width, float height);
    static Uv MeshUVRotate(Uv uv, float width, float height, float degree);
    static Uv RotateUVList(const Uv& uv, float degree) { return MeshUVRotate(uv, 1, 1, degree); }

    // Degrees from the mesh's first edge to the same edge in its picture, of that size; 0 when there is none.
    static float GetMeshTextureDegree(const engine::Mesh& mesh, int texWidth, int texHeight);

    static Uv AdaptHpUVHeight(Uv uv, float meshHeight, float boardHeight);  // stretches u
    static Uv AdaptHpUVWidth(Uv uv, float meshWidth, float boardWidth);     // stretches v
    // One unit a board from `origin`, with u against x; upright in x and y or flat in x and z.
    static Uv AdaptUVByMeshVertice(const Vertices& vertices, QVector3D origin, int width, int height, bool isOnXY);

    // The corners of a rectangle from the lower left one on, seen from +z: counter-clockwise, and clockwise.
    static Vertices GetSquareVertexList(float width, float height, QVector3D centre, float scaleRatio);
    static Vertices GetPieceVertexList(float width, float height, QVector3D centre, float scaleRatio);
    // A quad of such a piece's corners, with one picture over all of it.
    static engine::Node* GeneratePieceObject(const Vertices& corners, const QString& name, engine::Node* parent);

    // The names from the root on, by which saved designs find their surfaces again.
    static QString GetTransformFullName(const engine::Node* node) { return node ? node->FullName() : QString(); }
};

}  // namespace board
