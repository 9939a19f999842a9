#include "house/rooms/CameraMgr.h"

#include <QtMath>

#include "engine/core/Object.h"
#include "engine/scene/World.h"
#include "scene/camera/MouseScrollWheel.h"

using engine::Camera, engine::Node;

namespace house {

namespace {

constexpr float kYaw = 30, kPitch = 55, kLens = 34;  // degrees; kLens is measured from side to side
constexpr float kWidth = 0.73f, kHeight = 0.94f;     // shares of the screen that the house takes up

// The distance from which an eye that is turned like `eye` sees the whole house. `across` and `up` are half of the
// width and height that it sees at a distance of one metre.
float Distance(const engine::Bounds& house, QQuaternion eye, float across, float up) {
    float distance = 0;
    for (int corner = 0; corner < 8; ++corner) {
        QVector3D place = house.Size() / 2;
        for (int k = 0; k < 3; ++k) place[k] *= corner >> k & 1 ? 1 : -1;
        place = eye.conjugated().rotatedVector(place);
        distance = std::max({distance, std::abs(place.x()) / across - place.z(), std::abs(place.y()) / up - place.z()});
    }
    return distance;
}

}  // namespace

CameraMgr::CameraMgr(CameraDHMgr& plan, Node* rooms)
    : _plan(plan), _rooms(rooms), _target(new Node(QStringLiteral("target"), rooms)) {
    auto eye = new Node(QStringLiteral("Camera3D"), rooms);
    eye->tag = QStringLiteral("MainCamera");
    _camera = new Camera(eye);
    _camera->Change([](Camera::Settings& settings) {
        settings.nearPlane = 0.3f;
        settings.farPlane = 300;
        settings.layers = engine::Layers::AllBut({QStringLiteral("2D")});
        settings.colour = QColor(0xE6, 0xE2, 0xDC);
    });
    _walk = new FpsWalk(rooms);
    _walk->GetCamera()->Set(_camera->Get());
    _walk->GetCamera()->Change([](Camera::Settings& settings) { settings.fieldOfView = 75; });
    _rooms->SetActive(false);
}

void CameraMgr::ChangeView(ViewMode view, const engine::Bounds& house) {
    _view = view;
    _plan.GetCamera()->SetEnabled(view == ViewMode::D2);
    _rooms->SetActive(view != ViewMode::D2);
    _camera->SetEnabled(view == ViewMode::D3);
    static_cast<Node*>(_walk->Carrier())->SetActive(view == ViewMode::Fps);
    if (_look) engine::Destroy(_look);
    if (view == ViewMode::D2) return;
    if (engine::Scene* scene = _rooms->GetScene()) {
        engine::RoomLight light = scene->Light();
        light.room = house;
        scene->SetLight(light);
    }
    if (view == ViewMode::Fps) return _walk->InitFps(house);

    const QSizeF screen = engine::Screen::Size();
    const float across = qTan(qDegreesToRadians(kLens) / 2), up = across * float(screen.height() / screen.width());
    _camera->Change([&](Camera::Settings& settings) { settings.fieldOfView = 2 * qRadiansToDegrees(std::atan(up)); });
    Node* eye = _camera->GetNode();
    _target->SetLocalPosition(house.Centre());
    eye->SetLocalEuler({kPitch, kYaw, 0});
    const float distance = Distance(house, eye->LocalRotation(), across * kWidth, up * kHeight);
    eye->SetLocalPosition(_target->LocalPosition() - eye->Forward() * distance);
    _look = new scene::MouseScrollWheel(_camera);
}

void CameraMgr::Zoom(bool nearer) {
    if (_view == ViewMode::D2) _plan.SetZoomDelta(nearer ? -3 : 3);
    if (_look) _look->ChangeDistance(nearer ? -0.5f : 0.5f);
}

void CameraMgr::SetCovered(float units) {
    for (Camera* camera : {_plan.GetCamera(), _camera, _walk->GetCamera()})
        camera->Change([&](Camera::Settings& settings) { settings.viewport.moveLeft(-units / 2 / 2048); });
}

}  // namespace house
