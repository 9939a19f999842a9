#include "scene/preview/PanoramaLook.h"

#include <QtMath>

#include "engine/core/FrameLoop.h"
#include "models/PageState.h"
#include "scene/core/SceneMgr.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;
using models::PageState;

namespace scene {

namespace {

constexpr float kNearest = 45, kWidest = 120;  // field of view
constexpr float kRest = 20;                    // seconds before it turns by itself

// The angle of a rotation about a single axis; `part` is the quaternion's value for this axis.
float AngleOf(const QQuaternion& rotation, float part) {
    return qRadiansToDegrees(2 * std::atan2(part, rotation.scalar()));
}

QVector2D Middle() {
    const QSizeF screen = Screen::Size();
    return QVector2D(float(screen.width()), float(screen.height())) / 2;
}

void Turn(Node* node, float pitch, float yaw) {
    const QQuaternion rotation = QQuaternion::fromEulerAngles(pitch, yaw, 0);
    if (rotation != node->LocalRotation()) node->SetLocalRotation(rotation);
}

}  // namespace

PanoramaLook::PanoramaLook(Node* rig)
    : RoomLook(rig, UpdateHook), _cam(new Camera(new Node(QStringLiteral("FpsCamera"), rig))) {}

PanoramaLook* PanoramaLook::Make(Node* parent) {
    return new PanoramaLook(new Node(QStringLiteral("FPS"), parent));
}

void PanoramaLook::SetScene(int type, const QString& rotation) {
    _isLimited = type == data::TScene::SingleView;
    if (rotation.isEmpty()) return;
    bool isLower = false, isUpper = false;
    const float lower = rotation.section(u',', 0, 0).toFloat(&isLower),
                upper = rotation.section(u',', 1, 1).toFloat(&isUpper);
    if (!isLower || !isUpper) return LogError(this, QStringLiteral("no rotation: '%1'").arg(rotation));
    std::tie(_lower, _upper) = std::minmax(lower, upper);
}

void PanoramaLook::SetDirection(QVector2D direction) {
    _pitch = direction.x();
    _yaw = direction.y();
    Apply();
}

void PanoramaLook::OnEnable() {
    Events::Add(MoveRotateRect, this, [this](int x1, int x2) {
        const auto set = [](int& edge, int x, int first) { edge = x > 0 ? x : x == -1 ? first : edge; };
        set(_minX, x1, kMinX);
        set(_maxX, x2, kMaxX);
    });
    Events::Add(VideoAutoSpeed, this, [this](float speed) { _fpsAutoSpeed = speed; });
    Events::Add(VideoAutoCameraFov, this, [this](float fov) { _fov = fov; });
}

void PanoramaLook::OnDisable() {
    Events::Remove(MoveRotateRect, this);
    Events::Remove(VideoAutoSpeed, this);
    Events::Remove(VideoAutoCameraFov, this);
}

void PanoramaLook::Start() {
    const QQuaternion side = static_cast<Node*>(Carrier())->LocalRotation(), up = _cam->GetNode()->LocalRotation();
    _yaw = AngleOf(side, side.y());
    _pitch = AngleOf(up, up.x());
    Apply();
}

void PanoramaLook::Update() {
    const float seconds = Seconds();
    const bool isRecording = PageState::OpenRecod;
    // While something is selected, a box is open or the tutorial shows, the user means to keep this view.
    const auto isCovered = [] {
        return Pointers::IsOverInterface(Middle()) || ui::ViewManager::Instance().Contains(ui::SceneGuideUI());
    };
    const bool isStill =
        isRecording || (IsFree() && Pointers::Touches().empty() && !SceneMgr::Instance().Selected() && !isCovered());
    _staticTime = isStill ? _staticTime + seconds : 0;
    if (isRecording || _staticTime > kRest) TurnByItself(seconds);

    if (!IsFree()) return;
    if (const float notches = Wheel()) Zoom(3 * notches);
    const std::vector<Touch> touches = Fingers();
    if (touches.empty()) return;
    const QVector2D at = touches[0].position;
    const double top = std::max(1536.0, Screen::Size().height()) - 136;
    if (at.x() <= _minX || at.x() >= _maxX || at.y() <= 120 || at.y() >= top) return;
    if (touches.size() == 1) Look(touches[0]);
    if (touches.size() == 2) Pinch(touches[0], touches[1]);
}

void PanoramaLook::TurnByItself(float seconds) {
    if (_isLimited) {
        _yaw += _way * 10 * seconds;
        _way = _yaw >= _upper ? -1 : _yaw <= _lower ? 1 : _way;
    } else {
        _yaw = std::remainder(_yaw + _fpsAutoSpeed * seconds, 360.0f);
        _pitch -= _pitch * std::min(1.0f, seconds);
        // Without a film the view stays as near as the user has brought it.
        if (PageState::OpenRecod) Zoom(0);
    }
    Apply();
}

// Turns the view so that the point under the finger stays there. A single view also turns when the finger goes up or
// down.
void PanoramaLook::Look(const Touch& finger) {
    if (finger.delta.isNull()) return;
    if (_isLimited) {
        _yaw -= 0.1f * (finger.delta.x() + finger.delta.y());
    } else {
        const QVector2D middle = Middle();
        const float distance = middle.y() / std::tan(qDegreesToRadians(_cam->Get().fieldOfView) / 2);
        const auto angle = [&](float place) { return qRadiansToDegrees(std::atan(place / distance)); };
        const QVector2D now = finger.position - middle, before = now - finger.delta;
        _yaw -= angle(now.x()) - angle(before.x());
        _pitch += angle(now.y()) - angle(before.y());
    }
    Apply();
}

// Two fingers that move the same way do not zoom. Otherwise the finger that moves further counts: the other may rest.
void PanoramaLook::Pinch(const Touch& one, const Touch& other) {
    if (QVector2D::dotProduct(one.delta, other.delta) > 0) return;
    const auto side = [](float here, float there) { return here > there ? 1.0f : -1.0f; };
    const QVector2D apart(side(one.position.x(), other.position.x()), side(one.position.y(), other.position.y()));
    const float way = QVector2D::dotProduct(one.delta, apart), otherWay = -QVector2D::dotProduct(other.delta, apart);
    if (way != 0 || otherWay != 0) Zoom(0.05f * (std::abs(way) > std::abs(otherWay) ? way : otherWay));
}

// A film keeps the field of view that was set for it.
void PanoramaLook::Zoom(float degrees) {
    if (!PageState::OpenRecod) _fov = _cam->Get().fieldOfView - degrees;
    _fov = std::clamp(_fov, kNearest, kWidest);
    _cam->Change([this](Camera::Settings& settings) { settings.fieldOfView = _fov; });
}

void PanoramaLook::Apply() {
    if (_isLimited) _yaw = std::clamp(_yaw, _lower, _upper);
    _pitch = std::clamp(_pitch, -90.0f, 90.0f);
    Turn(static_cast<Node*>(Carrier()), 0, _yaw);
    Turn(_cam->GetNode(), _pitch, 0);
}

}  // namespace scene
