#include "engine/scene/PointerRouter.h"

#include "engine/core/Log.h"
#include "engine/core/Object.h"
#include "engine/scene/World.h"
#include "engine/ui/Finger.h"

namespace engine {

namespace {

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
    event.camera = cameras.empty() ? nullptr : cameras.front();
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
        break;
    }
    Scene* beside = World::Instance().ActiveScene();  // hears what is meant for no node
    return TargetsOn(beside).empty() ? nullptr : beside;
}

void PointerRouter::Tell(const State& state, Hook hook) {
    PointerEvent event = state.event;
    event.pressed = state.pressed;
    if (!state.target || !InService(state.target)) return;
    for (const auto& component : TargetsOn(state.target)) {
        if (component) Guard(component, "pointer", [&] { (component->*hook)(event); });
    }
}

void PointerRouter::Press(int id, QVector2D at) {
    const bool isAlone = _states.empty();
    for (auto& [other, state] : _states) TakeAway(state);
    State& state = _states[id] = {};
    Node* target = Aim(state.event, at);
    state.event.pressPosition = at;
    state.event.pressCamera = state.event.camera;
    state.pressed = state.event.node;
    if (!isAlone || Finger::IsSurprised() || Pointers::IsOverInterface(at)) return;
    state.target = target;
    Tell(state, &PointerTarget::OnPointerDown);
}

void PointerRouter::Move(int id, QVector2D at) {
    const auto it = _states.find(id);
    if (it == _states.end() || !it->second.target) return;
    State& state = it->second;
    const Camera* camera = state.event.pressCamera;
    if (camera && !camera->Shows()) return TakeAway(state);
    const QVector2D before = state.event.position;
    Aim(state.event, at);
    state.event.delta = at - before;
    if (!state.dragging && Finger::HasLeft((at - state.event.pressPosition).toPointF())) {
        state.dragging = true;
        Tell(state, &PointerTarget::OnBeginDrag);
    }
    if (state.dragging) Tell(state, &PointerTarget::OnDrag);
}

void PointerRouter::End(State& state, Hook hook) {
    Tell(state, &PointerTarget::OnPointerUp);
    if (hook) Tell(state, hook);
    state.target = nullptr;
}

void PointerRouter::TakeAway(State& state) {
    End(state, state.dragging ? &PointerTarget::OnCancelDrag : nullptr);
}

void PointerRouter::Release(int id, QVector2D at) {
    Move(id, at);  // a quick finger may tell of its way only now
    auto state = _states.extract(id);
    if (!state) return;
    const bool dragging = state.mapped().dragging;
    // A tap means where the finger came down: it may tremble over the edge of what lies there.
    const Node* over = Aim(state.mapped().event, dragging ? at : state.mapped().event.pressPosition);
    state.mapped().event.delta = {};
    const bool isTap = over && over == state.mapped().target;
    End(state.mapped(), dragging ? &PointerTarget::OnEndDrag : isTap ? &PointerTarget::OnPointerClick : nullptr);
}

void PointerRouter::Cancel() {
    for (auto& [id, state] : std::exchange(_states, {})) TakeAway(state);
}

}  // namespace engine
