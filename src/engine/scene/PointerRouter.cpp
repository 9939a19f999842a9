#include "engine/scene/PointerRouter.h"

#include "engine/core/FrameLoop.h"
#include "engine/core/Log.h"
#include "engine/core/Object.h"
#include "engine/scene/World.h"

namespace engine {

namespace {

constexpr float kDragStart = 12;     // units of the screen that a finger may tremble
constexpr double kNextClick = 0.35;  // seconds between two clicks that belong together

std::vector<QPointer<PointerTarget>> TargetsOn(const Node* node) {
    auto targets =
        node ? node->findChildren<PointerTarget*>(QString(), Qt::FindDirectChildrenOnly) : QList<PointerTarget*>();
    targets.removeIf([](const PointerTarget* t) { return !t->IsEnabled(); });
    return {targets.begin(), targets.end()};
}

}  // namespace

Node* PointerRouter::Aim(PointerEvent& event, QVector2D at) {
    event.position = at;
    event.node = nullptr;
    event.worldPosition = event.worldNormal = {};
    const std::vector<Camera*> cameras = Camera::At(at);
    for (Camera* camera : cameras) {
        const Layers& layers = camera->Get().layers;
        const auto hit =
            Raycast(camera->ScreenRay(at), {{}, {}, [&](const Node* n) { return layers.Has(n->Layer()); }});
        if (!hit) continue;
        event.camera = camera;
        event.node = hit->node;
        event.worldPosition = hit->point;
        event.worldNormal = hit->normal;
        event.uv = hit->uv;
        for (Node* node = hit->node; node; node = node->ParentNode()) {
            if (!TargetsOn(node).empty()) return node;
        }
        return nullptr;
    }
    event.camera = cameras.empty() ? nullptr : cameras.front();
    return nullptr;
}

void PointerRouter::Tell(Node* target, Hook hook, PointerEvent event, const State& state) {
    event.pressed = state.pressed;
    if (!target || !InService(target)) return;
    for (const auto& component : TargetsOn(target)) {
        if (component) Guard(component, "pointer", [&] { (component->*hook)(event); });
    }
}

void PointerRouter::Enter(State& state, Node* target) {
    if (state.over == target) return;
    const QPointer<Node> entered = target;
    if (state.over) Tell(state.over, &PointerTarget::OnPointerExit, state.event, state);
    state.over = entered;
    if (entered) Tell(entered, &PointerTarget::OnPointerEnter, state.event, state);
}

void PointerRouter::Press(int id, QVector2D at) {
    std::erase_if(_states, [](const auto& entry) { return entry.second.gone; });
    State& state = _states[id];
    PointerEvent& event = state.event;
    Click& click = _clicks[std::min(id, 0)];
    const double now = FrameLoop::Instance().Time();
    const bool again = now - click.time < kNextClick && (at - click.place).length() < 4 * kDragStart;
    click = {now, at, again ? click.count + 1 : 1};
    event.pointerId = id;
    event.clickCount = click.count;
    event.delta = {};
    event.pressPosition = at;
    state.dragging = false;
    state.target = Aim(event, at);
    event.pressCamera = event.camera;
    state.pressed = event.node;
    Enter(state, state.target);
    Tell(state.target, &PointerTarget::OnPointerDown, event, state);
}

void PointerRouter::Move(int id, QVector2D at) {
    const auto it = _states.find(id);
    if (it == _states.end()) return Hover(at);
    State& state = it->second;
    const QVector2D before = state.event.position;
    Node* over = Aim(state.event, at);
    state.event.delta = at - before;
    Enter(state, over);
    if (!state.dragging && (at - state.event.pressPosition).length() >= kDragStart) {
        state.dragging = true;
        Tell(state.target, &PointerTarget::OnBeginDrag, state.event, state);
    }
    if (state.dragging) Tell(state.target, &PointerTarget::OnDrag, state.event, state);
}

void PointerRouter::Up(State& state, bool click) {
    Tell(state.target, &PointerTarget::OnPointerUp, state.event, state);
    if (click && !state.dragging) Tell(state.target, &PointerTarget::OnPointerClick, state.event, state);
    if (state.dragging) Tell(state.target, &PointerTarget::OnEndDrag, state.event, state);
    state.dragging = false;
    state.target = nullptr;
    if (state.event.pointerId < 0) return;  // the mouse still hovers
    Enter(state, nullptr);
    state.gone = true;
}

void PointerRouter::Release(int id, QVector2D at) {
    const auto it = _states.find(id);
    if (it == _states.end()) return;
    State& state = it->second;
    const Node* over = Aim(state.event, at);
    state.event.delta = {};
    Up(state, over && over == state.target);
}

void PointerRouter::Cancel(int id) {
    if (const auto it = _states.find(id); it != _states.end()) Up(it->second, false);
}

void PointerRouter::CancelFingers() {
    for (auto& [id, state] : _states) {
        if (id >= 0) Up(state, false);
    }
}

void PointerRouter::Hover(QVector2D at) {
    State& state = _states[PointerEvent::kLeft];
    Node* over = Aim(state.event, at);
    Enter(state, over);
}

void PointerRouter::Leave() {
    if (const auto it = _states.find(PointerEvent::kLeft); it != _states.end()) Enter(it->second, nullptr);
}

void PointerRouter::Scroll(QVector2D at, QVector2D notches) {
    State state;
    state.event.scroll = notches;
    Node* over = Aim(state.event, at);
    Tell(over, &PointerTarget::OnScroll, state.event, state);
}

}  // namespace engine
