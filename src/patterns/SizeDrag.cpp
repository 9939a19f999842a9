/*
 * Turns the movement of a finger into a new place or size for a pattern. DragBegin finds the part
 * that was touched, and each later event is measured against the place and size at the start, not
 * against the event before. Rounding therefore doesn't add up, and after a refused size the next
 * event can simply be tried afresh.
 */
#include "patterns/SizeDrag.h"

#include "scene/core/SceneMgr.h"

using engine::PointerEvent;

namespace patterns {

namespace {

constexpr float kLongest = 15000;

}  // namespace

SizeDrag::SizeDrag(Pattern& pattern, QVector2D handle, QVector3D place, const Grip& grip)
    : _pattern(&pattern),
      _handle(handle),
      _grip(grip),
      _edit(pattern),
      _place(place),
      _position(pattern.GetNode()->Position()),
      _size(pattern.Data().width, pattern.Data().height) {}

// If another finger has taken the pattern away meanwhile, takes the drag back, so that the pattern comes back as it
// was.
SizeDrag::~SizeDrag() {
    if (_pattern && !_pattern->IsPresent()) _edit.TakeBack();
}

std::optional<QVector3D> SizeDrag::Pressed(const PointerEvent& event, const scene::Node& plane) {
    if (!event.pressCamera) return {};
    return engine::HitPlane(event.pressCamera->ScreenRay(event.pressPosition), plane.Position(), plane.Forward());
}

std::unique_ptr<SizeDrag> SizeDrag::DragBegin(Pattern& pattern, const PointerEvent& event) {
    const auto point = Pressed(event, *pattern.GetNode());
    if (!point) return nullptr;
    const Grip grip = pattern.OwnGrip();
    const QVector2D place = pattern.GetNode()->ToLocal(*point).toVector2D() * 1000;
    // Distance from the finger to the nearest edge on each axis; negative means outside the
    // pattern.
    const QVector2D inside(pattern.Data().width / 2 - std::abs(place.x()),
                           pattern.Data().height / 2 - std::abs(place.y()));
    if (inside.x() < 0 || inside.y() < 0) return nullptr;
    // With a rim of 200 on a square of 2000, a touch at (900, 100) gives (1, 0), and one in the
    // middle gives (0, 0), which moves the whole pattern.
    QVector2D handle(inside.x() < grip.width ? std::copysign(1.f, place.x()) : 0,
                     inside.y() < grip.width ? std::copysign(1.f, place.y()) : 0);
    // Without corners only the nearer side is kept; at equal distances that is the one along y.
    if (!grip.hasCorners && handle.x() != 0 && handle.y() != 0) handle[inside.x() < inside.y() ? 1 : 0] = 0;
    return std::make_unique<SizeDrag>(pattern, handle, *point, grip);
}

bool SizeDrag::OnDragChangeSize(const PointerEvent& event) {
    // An event that can't be evaluated is passed over and doesn't count as a refused size.
    if (!_pattern || !event.camera) return true;
    const scene::Node* node = _pattern->GetNode();
    const auto point = engine::HitPlane(event.camera->ScreenRay(event.position), _place, node->Forward());
    if (!point) return true;
    const QVector3D way = *point - _place;
    if (_handle.isNull()) {
        _pattern->Drag(_position + way, _size.x(), _size.y());
        _edit.Rise();
        return true;
    }

    // The way is turned into the pattern's own axes. Multiplying by the handle makes a pull
    // outwards positive on either side and clears an axis that isn't held.
    const QVector2D moved = node->Rotation().conjugated().rotatedVector(way).toVector2D() * 1000 * _handle;
    const bool isCorner = _handle.x() != 0 && _handle.y() != 0;
    // Only the part of the pull along the diagonal counts. For 2000 by 1000 and a pull of (100,
    // 0), the scale is 1.04 and the size becomes 2080 by 1040.
    const float scale = 1 + QVector2D::dotProduct(moved, _size) / _size.lengthSquared();
    QVector2D size = isCorner && _grip.keepsShape ? _size * scale : _size + moved;
    size = {std::round(size.x()), std::round(size.y())};
    const float least = isCorner ? _grip.leastByCorner : _grip.leastBySide;
    // An unchanged side passes even outside the limits, so that the other one can still be pulled.
    const auto isAllowed = [&](float now, float before) { return now == before || (now >= least && now <= kLongest); };
    // The opposite side stays where it is.
    const QVector3D shift = node->Rotation().rotatedVector({(size - _size) * _handle / 2000, 0});
    // The limits are checked before Drag is called. The shift is half the growth, as the position
    // is the middle: 100 mm more width moves it by 0.05 m.
    if (!isAllowed(size.x(), _size.x()) || !isAllowed(size.y(), _size.y()) ||
        !_pattern->Drag(_position + shift, size.x(), size.y()))
        return false;
    _edit.Rise();
    engine::Events::Broadcast(scene::HpRefreshSize, size.x(), size.y());
    return true;
}

}  // namespace patterns
