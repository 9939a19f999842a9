#include "engine/scene/Camera.h"

#include <QtMath>

#include "engine/core/Object.h"

namespace engine {

namespace {
std::vector<Camera*>& List() {
    static std::vector<Camera*> list;
    return list;
}
}  // namespace

const std::vector<Camera*>& Camera::All() {
    return List();
}

Camera::Camera(Node* node) : Component(node) {
    List().push_back(this);
    SceneChanged();
}

Camera::~Camera() {
    std::erase(List(), this);
    SceneChanged();
}

Camera* Camera::Main() {
    Camera* main = nullptr;
    for (Camera* camera : List()) {
        if (!camera->Shows() || camera->GetNode()->tag != u"MainCamera") continue;
        if (!main || camera->_settings.depth > main->_settings.depth) main = camera;
    }
    return main;
}

std::vector<Camera*> Camera::At(QVector2D screen) {
    const QSizeF size = Screen::Size();
    std::vector<Camera*> cameras;
    for (Camera* camera : List()) {
        const Settings& s = camera->_settings;
        if (camera->Shows() && s.onScreen && s.pointer &&
            s.viewport.contains(screen.x() / size.width(), screen.y() / size.height())) {
            cameras.push_back(camera);
        }
    }
    std::stable_sort(cameras.begin(), cameras.end(),
                     [](auto* a, auto* b) { return a->_settings.depth > b->_settings.depth; });
    return cameras;
}

bool Camera::Shows() const {
    const Node* node = GetNode();
    return IsEnabled() && InService(node) && node->GetScene() && node->ActiveInHierarchy();
}

void Camera::OnEnable() {
    SceneChanged();
}
void Camera::OnDisable() {
    SceneChanged();
}

void Camera::Set(const Settings& settings) {
    if (settings == _settings) return;
    _settings = settings;
    SceneChanged();
}

float Camera::Aspect() const {
    const QSizeF size = Screen::Size();
    const double height = size.height() * _settings.viewport.height();
    return height > 0 ? float(size.width() * _settings.viewport.width() / height) : 1;
}

float Camera::HalfHeight() const {
    return _settings.orthographic ? _settings.orthographicSize : std::tan(qDegreesToRadians(_settings.fieldOfView / 2));
}

QVector3D Camera::WorldToViewport(QVector3D world) const {
    const Node* node = GetNode();
    if (!node) return {};
    const QVector3D at = node->Rotation().inverted().rotatedVector(world - node->Position());
    const float half = HalfHeight() * (_settings.orthographic ? 1 : std::max(std::abs(at.z()), 1e-6f));
    return {0.5f + at.x() / (2 * half * Aspect()), 0.5f + at.y() / (2 * half), at.z()};
}

QVector3D Camera::WorldToScreen(QVector3D world) const {
    const QVector3D at = WorldToViewport(world);
    const QRectF& part = _settings.viewport;
    const QSizeF size = Screen::Size();
    return {float((part.x() + at.x() * part.width()) * size.width()),
            float((part.y() + at.y() * part.height()) * size.height()), at.z()};
}

Ray Camera::ViewportRay(QVector2D viewport) const {
    const Node* node = GetNode();
    if (!node) return {};
    const float half = HalfHeight();
    const QVector3D across((2 * viewport.x() - 1) * half * Aspect(), (2 * viewport.y() - 1) * half, 0);
    const QQuaternion turn = node->Rotation();
    if (_settings.orthographic) return {node->Position() + turn.rotatedVector(across), turn.rotatedVector({0, 0, 1})};
    return {node->Position(), turn.rotatedVector(across + QVector3D(0, 0, 1)).normalized()};
}

Ray Camera::ScreenRay(QVector2D screen) const {
    const QRectF& part = _settings.viewport;
    const QSizeF size = Screen::Size();
    if (part.isEmpty() || size.isEmpty()) return {};
    return ViewportRay({float((screen.x() / size.width() - part.x()) / part.width()),
                        float((screen.y() / size.height() - part.y()) / part.height())});
}

QVector3D Camera::ScreenToWorld(QVector3D screen) const {
    const Ray ray = ScreenRay(screen.toVector2D());
    const float along = GetNode() ? QVector3D::dotProduct(ray.direction, GetNode()->Forward()) : 1;
    return ray.At(screen.z() / along);
}

void Camera::LookAt(QVector3D target, QVector3D up) {
    Node* node = GetNode();
    const QVector3D forward = target - node->Position();
    if (!forward.isNull()) node->SetRotation(QQuaternion::fromDirection(forward, up));
}

}  // namespace engine
