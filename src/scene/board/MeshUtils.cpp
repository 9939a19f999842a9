#include "scene/board/MeshUtils.h"

#include <QtMath>

#include "geometry/KTools.h"

namespace board {

bool MeshUtils::IsPlaneMesh(const engine::MeshPtr& mesh) {
    if (!mesh) return false;
    const Vertices& normals = mesh->Normals();
    return std::all_of(normals.begin(), normals.end(),
                       [&](QVector3D n) { return (n - normals[0]).lengthSquared() < 1e-10f; });
}

QVector2D MeshUtils::Rotate(QVector2D uv, float degree, float width, float height) {
    return MeshUVRotate({uv}, width, height, degree).front();
}

MeshUtils::Uv MeshUtils::MeshUVRotate(Uv uv, float width, float height, float degree) {
    if (width <= 0 || height <= 0) return uv;
    const float a = float(qDegreesToRadians(degree)), cos = std::cos(a), sin = std::sin(a);
    for (QVector2D& p : uv) {
        const float x = p.x() * width, y = p.y() * height;
        p = {(cos * x - sin * y) / width, (sin * x + cos * y) / height};
    }
    return uv;
}

float MeshUtils::GetMeshTextureDegree(const engine::Mesh& mesh, int texWidth, int texHeight) {
    const Vertices& points = mesh.Vertices();
    const Uv& uv = mesh.Uv();
    if (texWidth <= 0 || texHeight <= 0 || points.size() < 2 || uv.size() < 2) return 0;
    const auto slant = [](float across, float up) { return across == 0 && up == 0 ? 0 : std::atan(up / across); };
    const QVector2D inPicture = (uv[1] - uv[0]) * QVector2D(float(texWidth), float(texHeight));
    return qRadiansToDegrees(slant(points[0].x() - points[1].x(), points[1].y() - points[0].y()) -
                             slant(inPicture.x(), inPicture.y()));
}

MeshUtils::Uv MeshUtils::AdaptHpUVHeight(Uv uv, float meshHeight, float boardHeight) {
    for (QVector2D& p : uv) p.setX(boardHeight > 0 ? p.x() * meshHeight / boardHeight : p.x());
    return uv;
}

MeshUtils::Uv MeshUtils::AdaptHpUVWidth(Uv uv, float meshWidth, float boardWidth) {
    for (QVector2D& p : uv) p.setY(boardWidth > 0 ? p.y() * meshWidth / boardWidth : p.y());
    return uv;
}

MeshUtils::Uv MeshUtils::AdaptUVByMeshVertice(const Vertices& vertices, QVector3D origin, int width, int height,
                                              bool isOnXY) {
    if (width <= 0 || height <= 0) return {};
    Uv uv;
    uv.reserve(vertices.size());
    for (const QVector3D& v : vertices) {
        const QVector3D p = (v - origin) * 1000;
        uv.push_back({-p.x() / float(width), (isOnXY ? p.y() : p.z()) / float(height)});
    }
    return uv;
}

MeshUtils::Vertices MeshUtils::GetSquareVertexList(float width, float height, QVector3D centre, float scaleRatio) {
    const float w = width / 2, h = height / 2;
    Vertices corners{{-w, -h, 0}, {w, -h, 0}, {w, h, 0}, {-w, h, 0}};
    for (QVector3D& c : corners) c = (c + centre) / scaleRatio;
    return corners;
}

MeshUtils::Vertices MeshUtils::GetPieceVertexList(float width, float height, QVector3D centre, float scaleRatio) {
    Vertices corners = GetSquareVertexList(width, height, centre, scaleRatio);
    std::swap(corners[1], corners[3]);
    return corners;
}

engine::Node* MeshUtils::GeneratePieceObject(const Vertices& corners, const QString& name, engine::Node* parent) {
    auto mesh = std::make_shared<engine::Mesh>();
    mesh->SetVertices(corners);
    mesh->SetUv(DefaultBoardUV);
    mesh->SetTriangles({0, 1, 2, 0, 2, 3});
    mesh->RecalculateNormals();
    auto node = new engine::Node(name, parent);
    node->SetMesh(std::move(mesh));
    node->SetMaterial(geometry::KTools::WallMaterial());
    node->SetLayer(QStringLiteral("Piece"));
    return node;
}

}  // namespace board
