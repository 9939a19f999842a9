#include "geometry/KTools.h"

#include <QtMath>

#include "engine/core/Object.h"
#include "engine/core/Worker.h"
#include "geometry/Plane.h"
#include "geometry/UVMapper.h"

namespace geometry {

namespace {

engine::MeshPtr Quad(const KTools::Points& p) {
    auto mesh = std::make_shared<engine::Mesh>();
    if (p.size() < 4) return mesh;
    mesh->SetVertices({p[0], p[3], p[1], p[2]});
    mesh->SetUv({{0, 0}, {1, 0}, {0, 1}, {1, 1}});
    mesh->SetTangents(std::vector<QVector4D>(4, {1, 0, 0, -1}));
    mesh->SetTriangles({0, 2, 1, 1, 2, 3});
    mesh->RecalculateNormals();
    return mesh;
}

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

engine::Node* KTools::GenerateMeshObj(const Points& points, engine::Node* parent, QVector3D localPosition,
                                      const QString& layer) {
    auto node = new engine::Node(QStringLiteral("MyObj"));
    Attach(node, parent, localPosition, layer);
    RefreshMeshObj(points, node);
    return node;
}

void KTools::RefreshMeshObj(const Points& points, engine::Node* node) {
    node->SetMesh(Quad(points));
    node->hitByRays = true;
}

void KTools::ResetMesh(const Points& outline, const Holes& holes, engine::Node* node) {
    node->SetMesh(Filled(outline, holes));
    node->SetLocalScale({1, 1, 1});
    node->hitByRays = true;
}

void KTools::CreateMesh(const Points& outline, const Holes& holes, engine::Node* node) {
    const engine::MeshPtr mesh = Filled(outline, holes);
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

void KTools::DestroyAllChildren(engine::Node* parent) {
    if (!parent) return;
    while (!parent->Children().empty()) engine::Destroy(parent->Children().back());
}

void KTools::ActiveAllChildren(engine::Node* parent, bool active) {
    if (!parent) return;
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
    const float angle = float(qRadiansToDegrees(std::atan2(std::abs(v.x()), v.z())));
    return v.x() > 0 ? angle : 360 - angle;
}

engine::Async<engine::TexturePtr> KTools::LoadFromStreamingAsset(const QString& path) {
    return engine::OnWorker([path] { return engine::Texture::FromFile(path); });
}

}  // namespace geometry
