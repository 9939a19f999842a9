#include "house/plan/Flat.h"

#include <QPolygonF>

#include "geometry/Plane.h"
#include "scene/core/HpBase.h"

namespace house {

void Flat::Add(QVector2D middle, QVector2D right, QVector2D up, const QRectF& picture) {
    const auto first = quint32(_places.size());
    for (const float v : {-1.0f, 1.0f}) {
        for (const float u : {-1.0f, 1.0f}) {
            _places.emplace_back(middle + right * u + up * v);
            _uv.push_back(
                {float(u < 0 ? picture.left() : picture.right()), float(v < 0 ? picture.top() : picture.bottom())});
        }
    }
    for (const quint32 corner : {0, 2, 1, 1, 2, 3}) _triangles.push_back(first + corner);
}

void Flat::AddBand(QVector2D from, QVector2D to, float width) {
    Add((from + to) / 2, (to - from) / 2, geometry::GetInvardsNormal({from, to}) * (width / 2));
}

engine::MeshPtr Flat::Take() const {
    if (_places.empty()) return nullptr;
    auto mesh = std::make_shared<engine::Mesh>();
    mesh->SetVertices(_places);
    mesh->SetNormals(std::vector<QVector3D>(_places.size(), {0, 0, -1}));
    mesh->SetUv(_uv);
    mesh->SetTriangles(_triangles);
    return mesh;
}

float Depth(Level level) {
    return level == Level::Grid ? 2.5f : -0.1f * float(level);
}

engine::Node* FlatNode(const QString& name, engine::Node* parent, Level level, QColor colour) {
    auto node = new engine::Node(name, parent);
    node->SetLocalPosition({0, 0, Depth(level)});
    node->SetLayer(QStringLiteral("2D"));
    auto material = std::make_shared<engine::Material>(QStringLiteral("Unlit/Texture"));
    material->SetColour(QStringLiteral("_Color"), colour);
    node->SetMaterial(material);
    return node;
}

engine::Line* FlatLine(const QString& name, engine::Node* parent, Level level, float width, QColor colour) {
    auto line = new engine::Line(name, parent);
    line->SetLocalPosition({0, 0, Depth(level)});
    line->SetLayer(QStringLiteral("2D"));
    line->SetWidth(width);
    line->SetColour(colour);
    return line;
}

void Catch(engine::Node* node) {
    node->hitByRays = true;
    node->tag = QStringLiteral("Drawing");
}

void SetPicture(engine::Node* node, const engine::TexturePtr& picture) {
    node->GetMaterial()->SetFloat(QStringLiteral("_Blend"), 1);
    node->GetMaterial()->SetTexture(QStringLiteral("_MainTex"), picture);
}

QRectF BoxOf(const scene::HpBase& pattern, const engine::Node& plane) {
    const auto node = static_cast<const engine::Node*>(pattern.Carrier());
    QPolygonF corners;
    for (const QVector2D side : {QVector2D(-1, -1), {-1, 1}, {1, -1}, {1, 1}}) {
        const QVector3D corner(side * QVector2D(pattern.Data().width, pattern.Data().height) / 2000);
        corners << plane.ToLocal(node->ToWorld(corner)).toPointF();
    }
    return corners.boundingRect();
}

}  // namespace house
