#include "house/plan/CameraDHMgr.h"

#include "engine/ui/Stage.h"

using namespace engine;

namespace house {

namespace {

constexpr float kNearest = 1, kFarthest = 9;  // half the height that it sees, metres
constexpr float kFirst = 7.314f;              // 105 units a metre
const QVector2D kPicture(2048, 1536);         // units
constexpr float kTools = 152;                 // how much of the screen they cover at the left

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
    _camera->Change([&](Camera::Settings& settings) {
        settings.orthographicSize = std::clamp(settings.orthographicSize + 0.2f * delta, kNearest, kFarthest);
    });
    Q_EMIT zoomed();
}

void CameraDHMgr::CenterToBuildingCenter(const HouseMgr::Box& house) {
    constexpr float rulers = 1.3f;
    const int bars =
        Stage::Current()->IsWide() ? 2 * 116 : 2 * 160;  // the switch of the view above, that of a floor below
    const QSizeF screen = Screen::Size(), free = screen - QSizeF(kTools + Covered(), bars);
    const QVector2D half = (house.max - house.min) / 2 + QVector2D(rulers, rulers),
                    middle = (house.min + house.max) / 2;
    const float size = float(screen.height() * std::max(half.y() / free.height(), half.x() / free.width()));
    SetZoomDelta((std::max(size, kFirst) - _camera->Get().orthographicSize) / 0.2f);
    _camera->GetNode()->SetLocalPosition({middle.x() - kTools / 2 * Unit(), middle.y(), -10});
}

// By the library.
double CameraDHMgr::Covered() const {
    return -2 * _camera->Get().viewport.left() * Screen::Size().width();
}

// The part of the screen that nothing covers.
QRectF CameraDHMgr::Free(float foot) const {
    constexpr float upper = 200;  // there is the switch of the view
    const QSizeF screen = Screen::Size();
    return {QPointF(kTools + kEdge, foot), QPointF(screen.width() - Covered() - kEdge, screen.height() - upper)};
}

void CameraDHMgr::BringIntoSight(QVector2D point, float foot) {
    const QRectF free = Free(foot);
    const QVector2D place = ToScreen(point);
    Hold(place,
         {std::clamp(place.x(), float(free.left()), float(free.right())),
          std::clamp(place.y(), float(free.top()), float(free.bottom()))},
         1);
}

void CameraDHMgr::BringIntoSight(const HouseMgr::Box& box, float foot) {
    const QVector2D size = ToScreen(box.max) - ToScreen(box.min);
    const QRectF free = Free(foot);
    if (size.x() > free.width() || size.y() > free.height()) return;
    for (const QVector2D corner : {box.min, box.max}) BringIntoSight(corner, foot);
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
    if (scale != 1) SetZoomDelta((scale - 1) * _camera->Get().orthographicSize / 0.2f);
    Node* eye = _camera->GetNode();
    eye->SetLocalPosition(eye->LocalPosition() + QVector3D(held - PointAt(now)));
}

}  // namespace house
