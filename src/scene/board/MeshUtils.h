#pragma once
#include "engine/scene/Node.h"

namespace board {

// Small geometry of laid boards. Board sizes are millimetres, meshes metres, angles degrees.
struct MeshUtils {
    using Uv = std::vector<QVector2D>;
    using Vertices = std::vector<QVector3D>;

    static inline const Uv DefaultBoardUV{{0, 0}, {0, 1}, {1, 1}, {1, 0}};

    static bool IsPlaneMesh(const engine::MeshPtr& mesh);  // whether all normals are the same

    // UVs turned in the board's true proportions, so that a square stays square on a long board.
    static QVector2D Rotate(QVector2D uv, float degree, float width, float height);
    static Uv MeshUVRotate(Uv uv, float width, float height, float degree);
    static Uv RotateUVList(const Uv& uv, float degree) { return MeshUVRotate(uv, 1, 1, degree); }

    // The angle in degrees from the mesh's first edge to the same edge in its picture, which has texWidth x texHeight
    // pixels. 0 when there is no edge or no picture.
    static float GetMeshTextureDegree(const engine::Mesh& mesh, int texWidth, int texHeight);

    static Uv AdaptHpUVHeight(Uv uv, float meshHeight, float boardHeight);  // stretches u
    static Uv AdaptHpUVWidth(Uv uv, float meshWidth, float boardWidth);     // stretches v
    // UVs counted from `origin`, in units of one board of `width` x `height`. u runs against x. v runs with y when
    // `isOnXY`, for an upright mesh; else with z, for a flat one.
    static Uv AdaptUVByMeshVertice(const Vertices& vertices, QVector3D origin, int width, int height, bool isOnXY);

    // The corners of a rectangle, beginning at the smallest x and y. With x to the right and y up, GetSquareVertexList
    // goes round counter-clockwise, GetPieceVertexList clockwise.
    static Vertices GetSquareVertexList(float width, float height, QVector3D centre, float scaleRatio);
    static Vertices GetPieceVertexList(float width, float height, QVector3D centre, float scaleRatio);
    // A new node with a quad of these corners (from GetPieceVertexList) and one picture over all of it.
    static engine::Node* GeneratePieceObject(const Vertices& corners, const QString& name, engine::Node* parent);

    // The names of the node and of all above it, from the root down. Saved designs find their surfaces by this.
    static QString GetTransformFullName(const engine::Node* node) { return node ? node->FullName() : QString(); }
};

}  // namespace board
