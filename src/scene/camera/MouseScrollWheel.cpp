#include "scene/camera/MouseScrollWheel.h"

#include <QtMath>

#include "engine/scene/World.h"
#include "geometry/KTools.h"
#include "models/PageState.h"

using namespace engine;
using models::PageState;

namespace scene {

namespace {

constexpr float kFarthest = 20;                // metres
constexpr float kLowest = -20, kHighest = 80;  // degrees
constexpr float kRest = 3, kGlide = 0.5f;      // seconds
constexpr float kOverFloor = 0.1f;             // metres

}  // namespace

MouseScrollWheel::MouseScrollWheel(Camera* camera) : RoomLook(camera->GetNode(), LateUpdateHook), _camera(camera) {
    const Scene* room = camera->GetNode()->GetScene();
    const Node* target = room ? room->Find(QStringLiteral("target")) : nullptr;
    if (!target) {
        LogError(this, QStringLiteral("the room has no target to turn about"));
        SetEnabled(false);
        return;
    }
    // Keeps the pivot near the middle of the room: at the edges, or high above them, the camera would look past the
    // room.
    _reach = room->Light().room;
    const QVector3D edge = _reach.Size() / 8;
    _reach = {_reach.min + QVector3D(edge.x(), 0, edge.z()), _reach.max - QVector3D(edge.x(), 4 * edge.y(), edge.z())};
    _view = ViewFrom(camera->GetNode(), target);
    if (const Node* other = room->Find(QStringLiteral("AutoCamera"))) _autoView = ViewFrom(other, target);
    _farthest = std::max(kFarthest, 1.5f * _view.distance);
    Place();
    _first = _view;
}

MouseScrollWheel* MouseScrollWheel::Instance() {
    return World::Instance().FindComponent<MouseScrollWheel>();
}

// The pivot lies straight ahead of `eye`, as far away as the target. So a room looks as it did when it opened until the
// user turns it.
MouseScrollWheel::View MouseScrollWheel::ViewFrom(const Node* eye, const Node* target) {
    const QVector3D way = eye->Forward();
    const float distance = QVector3D::dotProduct(target->Position() - eye->Position(), way);
    return {eye->Position() + way * distance, qRadiansToDegrees(std::atan2(way.x(), way.z())),
            -qRadiansToDegrees(std::asin(std::clamp(way.y(), -1.0f, 1.0f))), distance};
}

void MouseScrollWheel::SetAutoCamer(bool on) {
    _isAuto = on && _autoView;
}

void MouseScrollWheel::LookFrom(const View& view) {
    _motion.Stop();
    _view = view;
    Place();
}

void MouseScrollWheel::ChangeDistance(float metres) {
    _view.distance += metres;
    Place();
}

void MouseScrollWheel::SetDistances(float farthest, float nearest) {
    _farthest = std::max(farthest, nearest);
    _nearest = nearest;
    Place();
}

void MouseScrollWheel::SetCanInteraction(bool can) {
    _canInteract = can;
    can ? _motion.Stop() : void(_motion = Approach([this] { return _first; }, 3));
}

void MouseScrollWheel::ResetParamManu() {
    _motion.Stop();
    _view = ViewFrom(_camera->GetNode(), _camera->GetNode()->GetScene()->Find(QStringLiteral("target")));
}

void MouseScrollWheel::MoveTargetTo(QVector3D place, float distance) {
    SetEnabled(true);
    _turns = _canInteract = true;
    View to = _view;
    to.pivot = place;
    to.distance = distance;
    _motion = Glide(to);
}

void MouseScrollWheel::MoveTargetTo(Node* node, float distance) {
    const QVector3D size = geometry::KTools::GetBounds(node).Size();
    MoveTargetTo(node->Position(), distance < 0 ? 2 * std::max({size.x(), size.y(), size.z()}) : distance);
}

void MouseScrollWheel::LockDistance(float distance, float spring) {
    const auto nearer = [this, distance = std::clamp(distance, _nearest, _farthest)] {
        View to = _view;
        to.distance = distance;
        return to;
    };
    _motion = Approach(nearer, spring);
}

MouseScrollWheel::View MouseScrollWheel::Between(const View& from, const View& to, float part) const {
    return {from.pivot + (to.pivot - from.pivot) * part, from.yaw + std::remainder(to.yaw - from.yaw, 360.0f) * part,
            from.pitch + (to.pitch - from.pitch) * part, from.distance + (to.distance - from.distance) * part};
}

Task MouseScrollWheel::Glide(View to) {
    const View from = _view;
    for (float part = 0; part < 1;) {
        co_await NextFrame{};
        part = std::min(1.0f, part + float(FrameLoop::Instance().DeltaTime()) / kGlide);
        _view = Between(from, to, part);
        Place();
    }
}

Task MouseScrollWheel::Approach(std::function<View()> to, float spring) {
    constexpr float kThere = 0.01f;
    const auto isFar = [&](const View& goal) {
        return (goal.pivot - _view.pivot).length() + std::abs(std::remainder(goal.yaw - _view.yaw, 360.0f)) +
                   std::abs(goal.pitch - _view.pitch) + std::abs(goal.distance - _view.distance) >=
               kThere;
    };
    while (isFar(to())) {
        co_await NextFrame{};
        _view = Between(_view, to(), std::min(1.0f, spring * float(FrameLoop::Instance().DeltaTime())));
        Place();
    }
}

void MouseScrollWheel::SetFurnitureSwitching(bool hidden) {
    if (std::exchange(_isBare, hidden) == hidden) return;
    std::vector<Node*> shaded, plain;
    _camera->GetNode()->GetScene()->Walk([&](Node* node) {
        if (node->tag == u"Finish") node->SetActive(!hidden);
        if (node->tag != u"SceneMesh") return;
        if (node->Name().contains(u"-display")) shaded.push_back(node);
        if (node->Name().contains(u"-Hide")) plain.push_back(node);
    });
    if (shaded.empty() || plain.empty()) return;
    const QVector3D here = shaded.back()->Position(), there = plain.back()->Position();
    for (Node* node : shaded) node->SetPosition(there);
    for (Node* node : plain) node->SetPosition(here);
}

void MouseScrollWheel::LateUpdate() {
    const float seconds = Seconds();
    FollowFingers(seconds);
    if (_isAuto) TurnByItself(seconds);
}

void MouseScrollWheel::FollowFingers(float seconds) {
    const QVector2D pulled = Pulled();
    if (!IsFree()) return;
    if (!Pointers::Touches().empty()) {
        _totaTime = kRest;
    } else if (PageState::OpenAutomaticRotation) {
        return;
    } else if (PageState::IsOpenFullScreen && (_totaTime -= seconds) <= 0) {
        _totaTime = kRest;
        return Events::Broadcast(ControlAutoRotate, true);
    }
    if (!_canInteract) return;
    const std::vector<Touch> fingers = Fingers();
    if (std::any_of(fingers.begin(), fingers.end(), [](const Touch& finger) { return !finger.delta.isNull(); }))
        Events::Broadcast(ControlAutoRotate, false);
    if (fingers.size() == 1) Turn(fingers[0].delta);
    HoldByHand(fingers, pulled);
}

void MouseScrollWheel::TurnByItself(float seconds) {
    const float t = std::min(1.0f, seconds);
    _view.yaw = std::remainder(_view.yaw + 15 * seconds, 360.0f);
    _view.pitch += (_autoView->pitch - _view.pitch) * t;
    _view.distance += (_autoView->distance - _view.distance) * t;
    _view.pivot += (_autoView->pivot - _view.pivot) * t;
    Place();
}

// Turns the room so that its near side follows the finger. When the camera is nearer than at first, it turns less, so
// that the room does not move faster on the screen.
void MouseScrollWheel::Turn(QVector2D finger) {
    if (finger.isNull() || !_turns) return;
    const float degrees = 0.2f * std::min(1.0f, _view.distance / _first.distance);
    _view.yaw += degrees * finger.x();
    _view.pitch -= degrees * finger.y();
    Place();
}

// Moves the view so that the point that was seen at `before`, as far away as the pivot, is seen at `now`.
void MouseScrollWheel::Hold(QVector2D before, QVector2D now, float scale) {
    if (_motion.Running()) scale = 1;
    if (before == now && scale == 1) return;
    const QVector3D held = _camera->ScreenToWorld({before, _view.distance});
    _view.distance *= scale;
    Place();
    _view.pivot += held - _camera->ScreenToWorld({now, _view.distance});
    Place();
}

void MouseScrollWheel::Place() {
    for (int k = 0; k < 3; ++k) _view.pivot[k] = std::clamp(_view.pivot[k], _reach.min[k], _reach.max[k]);
    _view.distance = std::clamp(_view.distance, _nearest, _farthest);
    const float floor = (_reach.min.y() + kOverFloor - _view.pivot.y()) / _view.distance;
    const float lowest = std::max(kLowest, qRadiansToDegrees(std::asin(std::clamp(floor, -1.0f, 1.0f))));
    _view.pitch = std::clamp(_view.pitch, lowest, kHighest);
    Node* eye = _camera->GetNode();
    eye->SetRotation(QQuaternion::fromEulerAngles(_view.pitch, _view.yaw, 0));
    eye->SetPosition(_view.pivot - eye->Forward() * _view.distance);
}

}  // namespace scene
