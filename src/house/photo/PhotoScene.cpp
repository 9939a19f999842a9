#include "house/photo/PhotoScene.h"

#include <QtMath>

#include "engine/core/Worker.h"
#include "engine/scene/World.h"
#include "geometry/KTools.h"
#include "geometry/Plane.h"
#include "geometry/Tessellator.h"
#include "house/plan/Flat.h"
#include "scene/core/SceneMgr.h"

using engine::MeshPtr, engine::Node, engine::TexturePtr;

namespace house {

namespace {

constexpr float kLens = 60;   // degrees, from top to bottom
constexpr float kAway = 6;    // distance of the plane in metres
constexpr float kPlane = 60;  // size of the plane
const QColor kGround(0xF4, 0xF2, 0xEF);

// A frame that hides the plane outside of a photo of this size.
MeshPtr Frame(QSizeF photo) {
    constexpr float far = 10;
    const float x = float(photo.width() / 2), y = float(photo.height() / 2);
    Flat frame;
    for (const float side : {-1.0f, 1.0f}) {
        frame.Add({side * (x + far), 0}, {far, 0}, {0, 2 * far});
        frame.Add({0, side * (y + far)}, {x, 0}, {0, far});
    }
    return frame.Take();
}

// A black picture that is the more transparent, the brighter the photo is at that place. Small bright things on the old
// floor do not count as light.
QImage Shade(const QImage& photo, const std::vector<QPointF>& outline) {
    const QImage soft = photo.scaled(64, 48, Qt::IgnoreAspectRatio, Qt::SmoothTransformation)
                            .convertToFormat(QImage::Format_Grayscale8);
    QPolygonF floor;
    for (const QPointF p : outline) floor << QPointF(p.x() * soft.width(), p.y() * soft.height());
    std::vector<int> lights;
    for (int y = 0; y < soft.height(); ++y) {
        for (int x = 0; x < soft.width(); ++x) {
            if (floor.containsPoint(QPointF(x + 0.5, y + 0.5), Qt::OddEvenFill))
                lights.push_back(soft.constScanLine(y)[x]);
        }
    }
    if (lights.empty()) return {};
    std::sort(lights.begin(), lights.end());
    const int brightest = std::max(1, lights[lights.size() * 95 / 100]);
    QImage shade(soft.size(), QImage::Format_ARGB32);
    for (int y = 0; y < soft.height(); ++y) {
        auto* row = reinterpret_cast<QRgb*>(shade.scanLine(y));
        for (int x = 0; x < soft.width(); ++x)
            row[x] = qRgba(0, 0, 0, std::clamp(255 - 255 * soft.constScanLine(y)[x] / brightest, 0, 200));
    }
    return shade.scaled(512, 384, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
}

}  // namespace

static QPointer<PhotoScene> g_instance;

PhotoScene* PhotoScene::Instance() {
    return g_instance;
}

PhotoScene::PhotoScene(engine::Scene* scene) : Component(new Node(QStringLiteral("Photo"), scene)) {
    g_instance = this;
    auto eye = new Node(QStringLiteral("Camera"), scene);
    eye->tag = QStringLiteral("MainCamera");
    _camera = new engine::Camera(eye);
    _camera->Change([](engine::Camera::Settings& settings) {
        settings.fieldOfView = kLens;
        settings.nearPlane = 0.1f;
        settings.farPlane = 200;
        settings.colour = kGround;
    });
    _cover = FlatNode(QStringLiteral("Bg"), scene, Level::Floor);
    _frame = FlatNode(QStringLiteral("Frame"), scene, Level::Floor, kGround);
    _frame->SetLocalPosition({0, 0, 1});
    _light = FlatNode(QStringLiteral("Light"), scene, Level::Floor);
    for (Node* node : {_cover, _light}) node->SetLocalPosition({});

    // The model is turned over, so that a tilt moves the upper edge of the plane away from the eye.
    auto model = new Node(QStringLiteral("KouTuModel"), scene);
    model->SetLocalEuler({0, 0, 180});
    _plane = new Node(QStringLiteral("Plane"), model);
    _plane->tag = QStringLiteral("SceneMesh");
    _plane->SetMaterial(geometry::KTools::WallMaterial());
    Flat flat;
    flat.Add({}, {kPlane / 2, 0}, {0, kPlane / 2});
    _plane->SetMesh(flat.Take());
    _plane->SetActive(false);
    scene::SceneMgr::Instance().Add(new scene::ReviseMesh(_plane));
}

QVector3D PhotoScene::Place(QPointF photo, float distance) const {
    return QVector3D(float((photo.x() - 0.5) * _size.width()), float((0.5 - photo.y()) * _size.height()), 1) * distance;
}

QSizeF PhotoScene::ShowPhoto(const TexturePtr& photo) {
    const QSizeF screen = engine::Screen::Size();
    const QSizeF shown = QSizeF(photo->Width(), photo->Height()).scaled(screen, Qt::KeepAspectRatio);
    _size = shown * (2 * qTan(qDegreesToRadians(kLens) / 2) / screen.height());
    _cover->GetMaterial()->SetTexture(QStringLiteral("_MainTex"), photo);
    _cover->SetMesh(Cover({}, true));
    _frame->SetMesh(Frame(_size));
    _plane->SetActive(false);
    return shown;
}

// A mesh with the photo except for the part inside the outline, or, with `isHole`, only that part.
MeshPtr PhotoScene::Cover(const std::vector<QPointF>& outline, bool isHole) const {
    geometry::Tessellator::Polygon polygon;
    std::vector<QVector3D> points;
    for (const QPointF p : outline) points.push_back(Place(p, 1));
    // Whichever way round the points were tapped, the mesh faces the eye.
    if (geometry::SignedArea({outline.begin(), outline.end()}) < 0) std::reverse(points.begin(), points.end());
    if (isHole) {
        for (const QPointF corner : {QPointF(0, 0), {1, 0}, {1, 1}, {0, 1}})
            polygon.outside.push_back(Place(corner, 1));
        if (!points.empty()) polygon.holes.push_back(points);
    } else {
        polygon.outside = points;
    }
    const MeshPtr mesh = geometry::Tessellator::CreateMesh(polygon);
    if (!mesh) return nullptr;
    std::vector<QVector2D> uv;
    for (const QVector3D& p : mesh->Vertices())
        uv.push_back({float(p.x() / _size.width() + 0.5), float(p.y() / _size.height() + 0.5)});
    mesh->SetUv(std::move(uv));
    return mesh;
}

engine::Async<bool> PhotoScene::Cut(std::vector<QPointF> outline) {
    engine::Async<bool> done;
    QPointF middle;
    for (const QPointF p : outline) middle += p / double(outline.size());
    MeshPtr cover = Cover(outline, true), floor = Cover(outline, false);
    if (!cover || !floor) {  // the user tapped crosswise: sorted round their middle, the corners are in order
        const auto angle = [&](QPointF p) { return std::atan2(p.y() - middle.y(), p.x() - middle.x()); };
        std::sort(outline.begin(), outline.end(), [&](QPointF a, QPointF b) { return angle(a) < angle(b); });
        cover = Cover(outline, true);
        floor = Cover(outline, false);
    }
    if (!cover || !floor) {
        done.Finish(false);
        return done;
    }
    const QImage photo = _cover->GetMaterial()->GetTexture()->Image();
    engine::OnWorker([photo, outline] { return Shade(photo, outline); }).Then(this, [=, this](const QImage& shade) {
        _cover->SetMesh(cover);
        if (!shade.isNull()) SetPicture(_light, std::make_shared<engine::Texture>(shade));
        _light->SetMesh(shade.isNull() ? nullptr : floor);
        _plane->SetPosition(Place(middle, kAway));
        _plane->SetActive(true);
        done.Finish(true);
    });
    return done;
}

void PhotoScene::SetStoneSize(float times) {
    _plane->GetMaterial()->SetScale(QStringLiteral("_MainTex"), {1 / times, 1 / times});
}

// Patterns lie on the plane, and turn with it.
void PhotoScene::SetPerspective(float sideways, float tilt) {
    const QQuaternion before = _plane->Rotation();
    _plane->SetLocalEuler({-tilt, -sideways, 0});
    const QQuaternion turn = _plane->Rotation() * before.inverted();
    const QVector3D middle = _plane->Position();
    for (const auto& pattern : scene::SceneMgr::Instance()._hpList) {
        auto node = pattern ? static_cast<Node*>(pattern->Carrier()) : nullptr;
        if (!node) continue;
        node->SetPosition(middle + turn.rotatedVector(node->Position() - middle));
        node->SetRotation(turn * node->Rotation());
    }
}

}  // namespace house
