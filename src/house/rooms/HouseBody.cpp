#include "house/rooms/HouseBody.h"

#include <QPainter>

#include "engine/core/Worker.h"
#include "geometry/KTools.h"

using engine::Mesh, engine::MeshPtr, engine::Node;
using geometry::KTools;

namespace house {

namespace {

const QVector3D kSun = QVector3D(0.60f, -1.35f, -0.36f).normalized();
const QVector3D kPlaster(1.0f, 0.95f, 0.89f), kTop(0.047f, 0.044f, 0.041f);  // shares of the light that they reflect
constexpr float kHeight = HouseMgr::WallHeight;
constexpr float kShadow = 0.05f;  // height in metres: shadows also fall on the patterns on the floor

void Append(Mesh::Indices& to, const Mesh::Indices& triangles, size_t first) {
    for (const quint32 corner : triangles) to.push_back(quint32(first) + corner);
}

// Collects the parts of one mesh.
struct Parts {
    std::vector<QVector3D> places, normals;
    std::vector<QVector4D> colours;
    Mesh::Indices triangles;

    void Add(const Mesh& mesh, QVector3D colour, float height = 0) {
        Append(triangles, mesh.Triangles(), places.size());
        for (const QVector3D& place : mesh.Vertices()) places.push_back(place + QVector3D(0, height, 0));
        normals.insert(normals.end(), mesh.Normals().begin(), mesh.Normals().end());
        for (const QVector4D& light : mesh.Colours()) colours.push_back(light * QVector4D(colour, 1));
    }
    // Adds a horizontal face that is seen from above; the points run clockwise.
    void AddTop(const std::vector<QVector2D>& outline) {
        const size_t first = places.size();
        for (const QVector2D p : outline) {
            places.push_back({p.x(), kHeight, p.y()});
            normals.push_back({0, 1, 0});
            colours.push_back(QVector4D(kTop, 1));
        }
        for (quint32 i = 2; i < outline.size(); ++i) Append(triangles, {0, i - 1, i}, first);
    }
    MeshPtr Take() {
        if (places.empty()) return nullptr;
        auto mesh = std::make_shared<Mesh>();
        mesh->SetUv(std::vector<QVector2D>(places.size()));
        mesh->SetVertices(std::move(places));
        mesh->SetNormals(std::move(normals));
        mesh->SetColours(std::move(colours));
        mesh->SetTriangles(std::move(triangles));
        return mesh;
    }
};

// A ceiling over the floor, visible only from below.
MeshPtr Ceiling(const Mesh& floor) {
    auto mesh = std::make_shared<Mesh>();
    std::vector<QVector3D> places = floor.Vertices();
    for (QVector3D& place : places) place.setY(kHeight);
    mesh->SetNormals(std::vector<QVector3D>(places.size(), {0, -1, 0}));
    mesh->SetVertices(std::move(places));
    mesh->SetTriangles({floor.Triangles().rbegin(), floor.Triangles().rend()});
    Shine(*mesh);
    return mesh;
}

// A rectangle on the ground for a picture of that part of the plan.
MeshPtr OnGround(const QRectF& area, float height) {
    const float left = float(area.left()), right = float(area.right()), near = float(area.top()),
                far = float(area.bottom());
    return KTools::Quad({{left, height, near}, {left, height, far}, {right, height, far}, {right, height, near}});
}

Node* Picture(const QString& name, Node* parent, const engine::TexturePtr& picture) {
    auto node = new Node(name, parent);
    auto material = std::make_shared<engine::Material>(QStringLiteral("Unlit/Texture"));
    material->SetTexture(QStringLiteral("_MainTex"), picture);
    node->SetMaterial(material);
    return node;
}

// The picture of the ground: light in the middle, darker towards its edge.
engine::TexturePtr Ground() {
    QImage image(256, 256, QImage::Format_RGBX8888);
    QRadialGradient light(128, 128, 128);
    light.setColorAt(0, QColor(0xF6, 0xF4, 0xF1));
    light.setColorAt(0.45, QColor(0xE6, 0xE2, 0xDC));
    QPainter(&image).fillRect(image.rect(), light);
    return std::make_shared<engine::Texture>(image, QStringLiteral("ground"));
}

QRectF Around(const std::vector<WallShape>& walls) {
    QPolygonF ends;
    for (const WallShape& wall : walls) ends << wall.from.toPointF() << wall.to.toPointF();
    return ends.boundingRect().adjusted(-4, -4, 4, 4);
}

// The shadows of the walls on the floor, seen from above, with the far side of the plan at the top.
QImage Shadows(const std::vector<WallShape>& walls, const QRectF& area) {
    constexpr double most = 1536;
    const double pixels = std::min(64.0, most / std::max(area.width(), area.height()));  // for a metre
    QImage sharp((area.size() * pixels).toSize(), QImage::Format_RGB32);
    sharp.fill(Qt::black);
    QPainter painter(&sharp);
    painter.translate(0, sharp.height());
    painter.scale(pixels, -pixels);
    painter.translate(-area.topLeft());
    const QPointF fall = QPointF(kSun.x(), kSun.z()) / -kSun.y() * kHeight;
    painter.setCompositionMode(QPainter::CompositionMode_Lighten);
    for (const WallShape& wall : walls) {
        // Corners get little light.
        painter.setPen(QPen(QColor(70, 70, 70), 0.7));
        painter.drawLine(wall.from.toPointF(), wall.to.toPointF());
        painter.setPen(Qt::NoPen);
        painter.setBrush(QColor(190, 190, 190));
        const QPointF a = wall.from.toPointF(), b = wall.to.toPointF();
        painter.drawPolygon(QPolygonF({a, b, b + fall, a + fall}));
    }
    painter.end();
    // Edges become soft when the picture is made small, and large again.
    const QSize small = QSize(int(area.width() * 5), int(area.height() * 5));
    QImage soft = sharp.scaled(small, Qt::IgnoreAspectRatio, Qt::SmoothTransformation)
                      .scaled(sharp.size() / 2, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    soft.convertTo(QImage::Format_RGB32);
    QImage shadow(soft.size(), QImage::Format_ARGB32);
    for (int y = 0; y < soft.height(); ++y) {
        const auto* in = reinterpret_cast<const QRgb*>(soft.constScanLine(y));
        auto* out = reinterpret_cast<QRgb*>(shadow.scanLine(y));
        for (int x = 0; x < soft.width(); ++x) out[x] = qRgba(0x2A, 0x22, 0x1A, qRed(in[x]) * 55 / 100);
    }
    return shadow;
}

}  // namespace

MeshPtr Upright(QVector2D from, QVector2D to) {
    const QVector3D right = geometry::XY2XZ(from), left = geometry::XY2XZ(to), up(0, kHeight, 0);
    return KTools::Quad({left, left + up, right + up, right});
}

void Shine(Mesh& mesh) {
    std::vector<QVector4D> colours;
    for (size_t i = 0; i < mesh.Vertices().size(); ++i) {
        const QVector3D normal = mesh.Normals()[i];
        const float sun = std::max(0.0f, -QVector3D::dotProduct(normal, kSun));
        const bool isFloor = normal.y() > 0.5f, isFoot = mesh.Vertices()[i].y() < kHeight / 2;
        const float light = isFloor ? kFloorLight.x() : (1.15f + 1.9f * sun) * (isFoot ? 0.75f : 1);
        colours.push_back({light, light, light, 1});
    }
    mesh.SetColours(std::move(colours));
}

HouseBody::HouseBody(Node* rooms)
    : _plaster(new Node(QStringLiteral("Plaster"), rooms)),
      _ground(Picture(QStringLiteral("Ground"), rooms, Ground())),
      _shadow(Picture(QStringLiteral("Shadow"), rooms, nullptr)) {
    _plaster->SetMaterial(std::make_shared<engine::Material>());
    _plaster->hitByRays = true;  // rays hit the plaster, so that stone does not fall through it
    _plaster->SetLayer(kWall3D);
    _shadow->GetMaterial()->SetFloat(QStringLiteral("_Blend"), 1);
}

void HouseBody::Build(std::vector<WallShape> walls, const std::vector<MeshPtr>& floors) {
    Parts parts;
    const auto face = [&](QVector2D from, QVector2D to) {
        const MeshPtr mesh = Upright(from, to);
        Shine(*mesh);
        parts.Add(*mesh, kPlaster);
    };
    for (const geometry::Segment& seen : Faces(walls)) face(seen.P0, seen.P1);
    for (const WallShape& w : walls) {
        if (w.start.isFree) face(w.start.right, w.start.left);
        if (w.end.isFree) face(w.end.left, w.end.right);
        parts.AddTop({w.from, w.start.left, w.end.left, w.to, w.end.right, w.start.right});
    }
    for (const MeshPtr& floor : floors) {
        parts.Add(*floor, kPlaster, -kBefore);
        parts.Add(*Ceiling(*floor), kPlaster);
    }
    _plaster->SetMesh(parts.Take());

    const QPointF middle = Around(walls).center();
    _ground->SetMesh(OnGround({middle.x() - 40, middle.y() - 40, 80, 80}, -0.01f));
    _casting.Stop();
    _casting = CastShadows(std::move(walls));
}

engine::Task HouseBody::CastShadows(std::vector<WallShape> walls) {
    const QRectF area = Around(walls);
    std::vector<WallShape> copy = walls;
    const QImage shadow = co_await engine::OnWorker([walls = std::move(copy), area] { return Shadows(walls, area); });
    _shadow->GetMaterial()->SetTexture(QStringLiteral("_MainTex"), std::make_shared<engine::Texture>(shadow));
    _shadow->SetMesh(walls.empty() ? nullptr : OnGround(area, kShadow));
}

}  // namespace house
