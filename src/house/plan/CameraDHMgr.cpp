#include "house/plan/CameraDHMgr.h"

#include "engine/ui/Stage.h"

using namespace engine;

namespace house {

namespace {

constexpr float kNearest = 1, kFarthest = 9;  // metres: half the height of the visible part
constexpr float kFirst = 7.314f;              // at first, 105 units are a metre
const QVector2D kPicture(2048, 1536);         // units
constexpr float kTools = 152;                 // the part of the screen that the tools cover at the left

}  // namespace

CameraDHMgr::CameraDHMgr(Node* plan) : RoomLook(new Node(QStringLiteral("Camera2D"), plan), LateUpdateHook) {
    auto node = static_cast<Node*>(Carrier());
    node->SetLocalPosition({0, 0, -10});
    node->tag = QStringLiteral("MainCamera");
    _camera = new Camera(node);
    _camera->Change([](Camera::Settings& settings) {
        settings.orthographic = true;
        settings.orthographicSize = kFirst;
        settings.farPlane = 20;
        settings.colour = QColor(0xFB, 0xFA, 0xF8);
    });
}

QVector2D CameraDHMgr::PointAt(QVector2D screen) const {
    const Node* plan = _camera->GetNode()->ParentNode();
    return plan->ToLocal(_camera->ScreenToWorld({screen, 1})).toVector2D();
}

QVector2D CameraDHMgr::ToScreen(QVector2D point) const {
    return _camera->WorldToScreen(_camera->GetNode()->ParentNode()->ToWorld(QVector3D(point))).toVector2D();
}

float CameraDHMgr::Unit() const {
    return float(2 * _camera->Get().orthographicSize / Screen::Size().height());
}

void CameraDHMgr::SetZoomDelta(float delta) {
    SetSize(_camera->Get().orthographicSize + 0.2f * delta);
}

void CameraDHMgr::SetSize(float size) {
    _camera->Change(
        [&](Camera::Settings& settings) { settings.orthographicSize = std::clamp(size, kNearest, kFarthest); });
    Q_EMIT zoomed();
}

void CameraDHMgr::CenterToBuildingCenter(const HouseMgr::Box& house) {
    const QSizeF free = Free(0).size();
    const QVector2D half = (house.max - house.min) / 2, middle = (house.min + house.max) / 2;
    const auto size = float(Screen::Size().height() * std::max(half.y() / free.height(), half.x() / free.width()));
    SetSize(std::max(size, kFirst));
    _camera->GetNode()->SetLocalPosition({middle.x() - kTools / 2 * Unit(), middle.y(), -10});
}

// The width of the screen that the library covers.
double CameraDHMgr::Covered() const {
    return -2 * _camera->Get().viewport.left() * Screen::Size().width();
}

// The part of the screen that nothing covers. The switch of the view is at the top, the panel for a floor at the
// bottom.
QRectF CameraDHMgr::Free(float foot) const {
    const float bar = Stage::Current()->IsWide() ? 116 : 160;
    const QSizeF screen = Screen::Size();
    return {QPointF(kTools, std::max(foot, bar)), QPointF(screen.width() - Covered(), screen.height() - bar)};
}

void CameraDHMgr::BringIntoSight(const HouseMgr::Box& box, float foot) {
    const QRectF free = Free(foot);
    const QVector2D size = ToScreen(box.max) - ToScreen(box.min), middle = ToScreen((box.min + box.max) / 2);
    Hold(middle, middle, std::max({1.0f, size.x() / float(free.width()), size.y() / float(free.height())}));
    const QVector2D low = ToScreen(box.min), high = ToScreen(box.max);
    const QVector2D into(std::max(0.0f, float(free.left()) - low.x()) - std::max(0.0f, high.x() - float(free.right())),
                         std::max(0.0f, float(free.top()) - low.y()) - std::max(0.0f, high.y() - float(free.bottom())));
    Hold(low, low + into, 1);
}

void CameraDHMgr::BringIntoSight(QVector2D point) {
    const QVector2D edge = QVector2D(1, 1) * 100 * Unit();
    BringIntoSight({point - edge, point + edge});
}

void CameraDHMgr::StepAside(const HouseMgr::Box& box, float foot) {
    const View before = IsAside() ? _aside->first : Now();
    BringIntoSight(box, foot);
    _aside = {before, Now()};
}

void CameraDHMgr::StepBack() {
    if (IsAside()) {
        _camera->GetNode()->SetLocalPosition(_aside->first.place);
        SetSize(_aside->first.size);
    }
    _aside.reset();
}

bool CameraDHMgr::Sees(const HouseMgr::Box& box) const {
    return Free(0).intersects({ToScreen(box.min).toPointF(), ToScreen(box.max).toPointF()});
}

bool CameraDHMgr::LooksAt(const HouseMgr::Box& box) const {
    const QVector2D size = ToScreen(box.max) - ToScreen(box.min);
    const QRectF screen({}, Screen::Size());
    return size.x() <= screen.width() && size.y() <= screen.height() &&
           screen.contains(ToScreen((box.min + box.max) / 2).toPointF());
}

float CameraDHMgr::Unit(const HouseMgr::Box& box) {
    const QVector2D size = box.max - box.min;
    return std::max({size.x() / kPicture.x(), size.y() / kPicture.y(), 4 / kPicture.y()});
}

Node* CameraDHMgr::Overlook(const HouseMgr::Box& box) const {
    auto eye = new Node(QStringLiteral("PictureCamera"), _camera->GetNode()->ParentNode());
    eye->SetLocalPosition({(box.min + box.max) / 2, -10});
    auto camera = new Camera(eye);
    camera->Set(_camera->Get());
    camera->Change([&](Camera::Settings& settings) {
        settings.orthographicSize = Unit(box) * kPicture.y() / 2;
        settings.onScreen = settings.pointer = false;
    });
    return eye;
}

void CameraDHMgr::LateUpdate() {
    const QVector2D pulled = Pulled();
    if (!IsFree() || !_camera->Shows()) return;
    HoldByHand(CanMoveDrawCanvas() ? Fingers() : std::vector<Touch>(), pulled);
}

void CameraDHMgr::Hold(QVector2D before, QVector2D now, float scale) {
    if (before == now && scale == 1) return;
    const QVector2D held = PointAt(before);
    if (scale != 1) SetSize(scale * _camera->Get().orthographicSize);
    Node* eye = _camera->GetNode();
    eye->SetLocalPosition(eye->LocalPosition() + QVector3D(held - PointAt(now)));
}

}  // namespace house
