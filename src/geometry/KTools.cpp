/*
 * Builds meshes and nodes from point lists and answers geometric questions about nodes and points.
 * Strip makes the four-point pictures and the border lines, Filled the outlines with holes that
 * Tessellator triangulates; Attach gives a new node its material, parent, place and layer. The
 * functions for angles, circles and planes keep no state and can be called in any order.
 */
#include "geometry/KTools.h"

#include <QtMath>

#include "engine/core/Object.h"
#include "engine/core/Worker.h"
#include "geometry/MathTool.h"
#include "geometry/Plane.h"
#include "geometry/UVMapper.h"

namespace geometry {

namespace {

engine::MeshPtr Strip(const KTools::Points& right, const KTools::Points& left) {
    auto mesh = std::make_shared<engine::Mesh>();
    // The shorter rail decides the length. A single step would make the division for v below one
    // by zero, so the mesh stays empty.
    const auto steps = quint32(std::min(right.size(), left.size()));
    if (steps < 2) return mesh;
    KTools::Points vertices;
    std::vector<QVector2D> uv;
    engine::Mesh::Indices triangles;
    for (quint32 i = 0; i < steps; ++i) {
        const float v = float(i) / float(steps - 1);
        vertices.insert(vertices.end(), {left[i], right[i]});
        uv.insert(uv.end(), {{0, v}, {1, v}});
        // Left points have even indices, right ones odd. The first step yields 0-2-1 and 1-2-3,
        // which share an edge and wind the same way.
        const quint32 at = 2 * i;
        if (i + 1 < steps) triangles.insert(triangles.end(), {at, at + 2, at + 1, at + 1, at + 2, at + 3});
    }
    // Needs the vertex count, so it must come before the vertices are moved away.
    mesh->SetTangents(std::vector<QVector4D>(vertices.size(), {1, 0, 0, -1}));
    mesh->SetVertices(std::move(vertices));
    mesh->SetUv(std::move(uv));
    mesh->SetTriangles(std::move(triangles));
    mesh->RecalculateNormals();
    return mesh;
}

// Gives an empty mesh in place of null, because CreateMesh dereferences the result.
engine::MeshPtr Filled(const KTools::Points& outline, const KTools::Holes& holes) {
    engine::MeshPtr mesh = Tessellator::CreateMesh({outline, holes});
    return mesh ? mesh : std::make_shared<engine::Mesh>();
}

void Attach(engine::Node* node, engine::Node* parent, QVector3D localPosition, const QString& layer) {
    node->SetMaterial(KTools::WallMaterial());
    node->SetParentNode(parent);
    node->SetLocalScale({1, 1, 1});
    node->SetLocalPosition(localPosition);
    node->SetLayer(layer);
}

}  // namespace

engine::MaterialPtr KTools::WallMaterial() {
    auto material = std::make_shared<engine::Material>();
    material->SetName(QStringLiteral("House/materials/wall"));
    return material;
}

engine::MeshPtr KTools::Quad(const Points& points) {
    // The vertices end up in the order 0, 3, 1, 2. Fewer than four points would be read out of
    // range; RefreshMeshObj checks this before it calls.
    return Strip({points[3], points[2]}, {points[0], points[1]});
}

engine::Node* KTools::GenerateMeshObj(const Points& points, engine::Node* parent, QVector3D localPosition,
                                      const QString& layer) {
    auto node = new engine::Node(QStringLiteral("MyObj"));
    Attach(node, parent, localPosition, layer);
    RefreshMeshObj(points, node);
    return node;
}

void KTools::RefreshMeshObj(const Points& points, engine::Node* node) {
    node->SetMesh(points.size() < 4 ? std::make_shared<engine::Mesh>() : Quad(points));
    node->hitByRays = true;
}

engine::Node* KTools::GenerateMesh(const Points& dList, const Points& tList, engine::Node* parent,
                                   engine::MaterialPtr material, const QString& name) {
    auto node = new engine::Node(name);
    Attach(node, parent, {}, QStringLiteral("bgwline"));
    // Replaces the wall material that Attach has set, so it has to follow that call.
    node->SetMaterial(std::move(material));
    node->SetMesh(Strip(dList, tList));
    node->hitByRays = true;
    return node;
}

void KTools::ResetMesh(const Points& outline, const Holes& holes, engine::Node* node) {
    node->SetMesh(Filled(outline, holes));
    node->SetLocalScale({1, 1, 1});
    node->hitByRays = true;
}

void KTools::CreateMesh(const Points& outline, const Holes& holes, engine::Node* node) {
    const engine::MeshPtr mesh = Filled(outline, holes);
    // The scale is part of the matrix that BoxUV receives, so it is reset first.
    node->SetLocalScale({1, 1, 1});
    UVMapper::BoxUV(*mesh, node->LocalToWorld());
    node->SetMesh(mesh);
    node->hitByRays = true;
}

engine::Node* KTools::CreateMeshObject(const Points& outline, const Holes& holes, engine::Node* parent,
                                       const QString& name, const QString& layer) {
    engine::Node* node = Tessellator::CreateSceneObject({outline, holes}, name);
    Attach(node, parent, {}, layer);
    return node;
}

// Takes the last child until none is left, which relies on engine::Destroy removing it from the
// parent's list at once.
void KTools::DestroyAllChildren(engine::Node* parent) {
    if (!parent) return;
    while (!parent->Children().empty()) engine::Destroy(parent->Children().back());
}

void KTools::ActiveAllChildren(engine::Node* parent, bool active) {
    if (!parent) return;
    // Walks a copy of the list, so that a change to the children during SetActive cannot disturb
    // the loop.
    for (engine::Node* child : std::vector(parent->Children())) child->SetActive(active);
}

void KTools::SetLayer(engine::Node* node, const QString& layer) {
    node->SetLayer(layer, false);
    for (engine::Node* child : node->Children()) {
        if (child->Active()) SetLayer(child, layer);
    }
}

engine::Bounds KTools::GetBounds(engine::Node* node) {
    Points corners;
    node->Walk([&](engine::Node* n) {
        if (!n->ActiveInHierarchy() || !n->GetMesh() || n->GetMesh()->Vertices().empty()) return;
        const QMatrix4x4 toWorld = n->LocalToWorld();
        const engine::Bounds local = n->GetMesh()->GetBounds();
        // The bits of k choose the corner: 5 is max x, min y, max z. All eight are needed because
        // after a rotation any of them may be outermost; the box can then be larger than the mesh
        // needs.
        for (int k = 0; k < 8; ++k) {
            corners.push_back(
                toWorld.map(QVector3D((k & 1 ? local.max : local.min).x(), (k & 2 ? local.max : local.min).y(),
                                      (k & 4 ? local.max : local.min).z())));
        }
    });
    engine::Mesh box;
    box.SetVertices(std::move(corners));
    return box.GetBounds();
}

KTools::Centre KTools::GetCenterWithPoints(const Points& points) {
    if (points.empty()) return {};
    // Starts at 0, not at the default 10 that an empty list returns. For (0, 0, 0) and (4, 0, 0)
    // the mean is (2, 0, 0) and the distance 4.
    Centre centre{{}, 0};
    for (const QVector3D& p : points) {
        centre.point += p / float(points.size());
        centre.distance = std::max(centre.distance, p.distanceToPoint(points[0]));
    }
    return centre;
}

KTools::Points KTools::Get3DPointsList(const std::vector<QVector2D>& plan, float ratio) {
    Points points;
    points.reserve(plan.size());
    for (const QVector2D& p : plan) points.push_back(XY2XZ(p) / ratio);
    return points;
}

float KTools::AngleBetween(QVector2D v) {
    return float(qRadiansToDegrees(std::atan2(std::abs(v.y()), std::abs(v.x()))));
}

float KTools::AngleBetweenForward2Vector(QVector3D v) {
    // This is 0 to 180, and the sign of x tells right from left: (1, 0, 0) becomes 90, (-1, 0, 0)
    // becomes 270.
    const float angle = float(qRadiansToDegrees(std::atan2(std::abs(v.x()), v.z())));
    return v.x() > 0 ? angle : 360 - angle;
}

float KTools::GetArcPointAngleWithCenter(QVector3D point, QVector3D centre) {
    return AngleBetweenForward2Vector({point.x() - centre.x(), 0, point.y() - centre.y()});
}

std::optional<QVector3D> KTools::GetCircleCenter(QVector3D p1, QVector3D p2, QVector3D p3) {
    const QVector2D a = QVector2D(p2 - p1), b = QVector2D(p3 - p1);
    const float turn = 2 * Cross(a, b);
    // Measured against the lengths, so the test works at any scale; coinciding points end here
    // too.
    if (std::abs(turn) <= 1e-5f * a.length() * b.length()) return {};
    const float p = a.lengthSquared(), q = b.lengthSquared();
    // For (0, 0), (2, 0) and (0, 2), turn is 8 and the offset (8, 8) / 8 gives the centre (1, 1).
    // z stays that of p1.
    return p1 + QVector3D(b.y() * p - a.y() * q, a.x() * q - b.x() * p, 0) / turn;
}

std::optional<QVector3D> KTools::GetLinePlaneInter(QVector3D point, QVector3D direction, QVector3D planePoint,
                                                   QVector3D planeNormal) {
    const float slope = QVector3D::dotProduct(direction, planeNormal);
    if (std::abs(slope) <= 1e-5f * direction.length() * planeNormal.length()) return {};
    // Neither vector needs unit length. From (0, 3, 0) along (0, -1, 0) to the ground, slope is -1
    // and the factor -3 / -1 = 3, which gives the origin.
    return point + direction * (QVector3D::dotProduct(planePoint - point, planeNormal) / slope);
}

KTools::Points KTools::GetCSVLinePlaneIntro(const Points& points, QVector3D direction, QVector3D planePoint,
                                            QVector3D planeNormal) {
    Points met;
    for (const QVector3D& point : points) {
        // Being parallel does not depend on the point, so results keep the order and places of the
        // input, or there are none.
        if (const auto there = GetLinePlaneInter(point, direction, planePoint, planeNormal)) met.push_back(*there);
    }
    return met;
}

float KTools::GetCameraDistance(const engine::Bounds& bounds, float fieldOfView) {
    const QVector3D size = bounds.Size();
    if (size.isNull()) return -1;
    // A largest side of 2 at 90 degrees gives 1.6.
    return std::max({size.x(), size.y(), size.z()}) * 0.8f / std::tan(qDegreesToRadians(fieldOfView) / 2);
}

engine::Async<engine::TexturePtr> KTools::LoadFromStreamingAsset(const QString& path) {
    // The path is captured by value, because the caller's string may be gone when the worker runs.
    return engine::OnWorker([path] { return engine::Texture::FromFile(path); });
}

}  // namespace geometry
