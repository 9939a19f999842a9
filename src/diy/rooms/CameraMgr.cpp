/*
 * Switches between the flat plan and the 3D rooms, and places the 3D camera so that the house fits
 * the width of the screen. Each change of view enables one side and disables the other; for 3D it
 * then derives lens, distance and light from the bounds of the house. Both cameras share the
 * sideways shift for a covered part of the screen.
 */
#include "diy/rooms/CameraMgr.h"

#include <QtMath>

#include "engine/core/Object.h"
#include "engine/scene/World.h"
#include "scene/camera/MouseScrollWheel.h"

using engine::Camera, engine::Node;

namespace house {

namespace {

constexpr float kYaw = 30, kPitch = 55, kLens = 34;  // degrees; the last from side to side
constexpr float kFree = 0.69f;                        // of the width is for the house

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
    _rooms->SetActive(false);
}

void CameraMgr::ChangeView(ViewMode view, const engine::Bounds& house) {
    _view = view;
    _plan.GetCamera()->SetEnabled(view == ViewMode::D2);
    _rooms->SetActive(view == ViewMode::D3);
    // Each 3D view gets a new control below, so the previous one goes first, also on the way to
    // 2D.
    if (_look) engine::Destroy(_look);
    if (view == ViewMode::D2) return;

    const QSizeF screen = engine::Screen::Size();
    const float across = qTan(qDegreesToRadians(kLens) / 2), yaw = qDegreesToRadians(kYaw);
    _camera->Change([&](Camera::Settings& settings) {
        // The lens is fixed from side to side, so the upright angle follows the screen: 34 degrees
        // on a square one, about 63 on one twice as high as wide.
        settings.fieldOfView = 2 * qRadiansToDegrees(std::atan(across * float(screen.height() / screen.width())));
    });
    const QVector3D size = house.Size();
    // Width of the turned box as the camera sees it: 10 by 8 gives 8.66 + 4 = 12.66. The minimum
    // of 3 keeps the camera off the target when the house is empty.
    const float width = std::max(3.0f, size.x() * std::abs(std::cos(yaw)) + size.z() * std::abs(std::sin(yaw)));
    Node* eye = _camera->GetNode();
    _target->SetLocalPosition(house.Centre());
    eye->SetLocalEuler({kPitch, kYaw, 0});
    // Forward depends on the angles set above. A width of 12.66 gives a distance of about 30.
    eye->SetLocalPosition(_target->LocalPosition() - eye->Forward() * (width / (2 * kFree * across)));
    if (engine::Scene* scene = _rooms->GetScene()) {
        engine::RoomLight light = scene->Light();
        light.room = house;
        scene->SetLight(light);
    }
    _look = new scene::MouseScrollWheel(_camera);
}

void CameraMgr::SetCovered(float units) {
    for (Camera* camera : {_plan.GetCamera(), _camera})
        camera->Change([&](Camera::Settings& settings) { settings.viewport.moveLeft(-units / 2 / 2048); });
}

}  // namespace house
