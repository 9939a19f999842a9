#include "engine/core/Log.h"
#include "engine/scene/Pointer.h"
#include "engine/ui/List.h"

// How a list moves and comes to rest.
namespace engine {

namespace {
constexpr double kTurn = 40;    // how far the list goes back before it counts as moving the other way
constexpr double kSwipe = 50;   // units a second: a slower finger only shifts the cell
constexpr double kFar = 90000;  // from here on cells are placed anew, see ScrollArea::Origin
}  // namespace

void RecyclingList::OnMoved() {
    const double position = Position(), way = _forward ? position - _turn : _turn - position;
    if (way < -kTurn) _forward = !_forward;
    if (way > 0 || way < -kTurn) _turn = position;
    if (std::abs(position - Origin()) > kFar) SetOrigin(position);
    Update();
    if (_snapping) SetNearest(NearestTo(position));
}

void RecyclingList::geometryChange(const QRectF& now, const QRectF& before) {
    ScrollArea::geometryChange(now, before);
    if (now.size() == before.size() || !_cells) return;
    _index.Forget(0);
    if (_snapping) Place(_index.At(_nearest).start);
    Update();
}

void RecyclingList::Reach(double position) {
    _approach.Stop();
    _index.ReachPosition(position + ViewLength());
    SetEnds();
}

void RecyclingList::SetSnapping(Snapping snapping) {
    _snapping = snapping;
    setFiltersChildMouseEvents(true);
    Pointers::Watch();
    TellSnapped();
}

void RecyclingList::TellSnapped() {
    if (_snapping && _cells && Exists(_nearest)) Guard(this, "snapped", [this] { Q_EMIT snapped(_nearest); });
}

void RecyclingList::SetNearest(int index) {
    if (index == _nearest) return;
    _nearest = index;
    Guard(this, "nearest cell", [this] { Q_EMIT nearestChanged(_nearest); });
}

// The cell that begins nearest to the position; with a direction, the next one on that side of it.
int RecyclingList::NearestTo(double position, int direction) {
    int after = _index.FirstAfter(position);
    while (Exists(after) && _index.At(after).start <= position + 0.5) ++after;
    int before = after - 1;
    if (direction < 0 && Exists(before) && _index.At(before).start >= position - 0.5) --before;
    const bool forward =
        direction > 0 || (direction == 0 && _index.At(after).start - position < position - _index.At(before).start);
    return std::clamp(forward ? after : before, _first, std::max(_first, _last - 1));
}

void RecyclingList::OnDragStarted() {
    _approach.Stop();
    _chosen = false;
}

void RecyclingList::OnDragEnded() {
    if (!_snapping || _chosen) return;
    GoTo(NearestTo(Position(), Velocity() > kSwipe ? 1 : Velocity() < -kSwipe ? -1 : 0));
}

bool RecyclingList::childMouseEventFilter(QQuickItem*, QEvent* event) {
    const bool isPress = event->type() == QEvent::MouseButtonPress || event->type() == QEvent::TouchBegin;
    if (isPress && _approach.Running()) {
        _approach.Stop();
        _approach = BeHeld();
    }
    return false;
}

// Waits while a finger holds the list on its way to a cell. Unless the finger drags, the list goes on when it leaves.
Task RecyclingList::BeHeld() {
    const auto lies = [this](const Touch& touch) { return contains(Screen::ToItem(touch.position, this)); };
    do co_await NextFrame{};
    while (std::ranges::any_of(Pointers::Touches(), lies));
    GoTo(_target);
}

void RecyclingList::SnapTo(int index) {
    _chosen = true;
    GoTo(index);
}

void RecyclingList::GoTo(int index) {
    _approach.Stop();
    if (!Exists(index)) return;
    _target = index;
    _approach = Approach(index);
}

// A damped spring: it starts with the speed that the finger gave and never swings back.
Task RecyclingList::Approach(int index) {
    const Snapping snapping = _snapping.value_or(Snapping{});
    const double pull = 2 / std::max(snapping.damping, 0.001);
    _index.ReachIndex(index);
    SetEnds();
    const double to = Reachable(_index.At(index).start);
    double rest = Position() - to, speed = Velocity();
    do {
        co_await NextFrame{};
        if (IsDragging()) co_return;
        const double seconds = FrameLoop::Instance().DeltaTime(), push = (speed + pull * rest) * seconds;
        const double fade = std::exp(-pull * seconds);
        speed = (speed - pull * push) * fade;
        rest = (rest + push) * fade;
        Place(to + rest);
    } while (std::abs(rest) > snapping.threshold);
    Place(to);
    Guard(this, "snapped", [&] { Q_EMIT snapped(index); });
}

}  // namespace engine
