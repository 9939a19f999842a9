/*
 * Leads one finger from press to release and calls the hooks of the targets on the node where it
 * went down. Press picks that node with Aim and keeps it in _state; Move and Release look up
 * afresh what lies under the finger, but the events still go to the first node. End clears the
 * target, and from then on Move and Release do nothing until a Press finds a new one.
 */
#include "engine/scene/PointerRouter.h"

#include "engine/core/Log.h"
#include "engine/core/Object.h"
#include "engine/scene/World.h"
#include "engine/ui/Finger.h"

namespace engine {

namespace {

// Guarded pointers, because a hook may delete a component that is still to be told.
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
        // The first camera with a hit decides, even if no target carries what it hit; then only
        // the scene's own targets are left.
        break;
    }
    Scene* beside = World::Instance().ActiveScene();  // gets the events that are meant for no node
    return TargetsOn(beside).empty() ? nullptr : beside;
}

void PointerRouter::Tell(Hook hook) const {
    // A copy, so that a hook that calls back into the router does not change what the next
    // component reads.
    PointerEvent event = _state.event;
    event.pressed = _state.pressed;
    if (!_state.target || !InService(_state.target)) return;
    for (const auto& component : TargetsOn(_state.target)) {
        if (component) Guard(component, "pointer", [&] { (component->*hook)(event); });
    }
}

void PointerRouter::Press(QVector2D at) {
    // Also ends the earlier finger when a second one comes; the return below then leaves no
    // target.
    Cancel();
    if (!Pointers::IsAlone() || Finger::IsSurprised() || Pointers::IsOverInterface(at)) return;
    _state = {};
    _state.target = Aim(_state.event, at);
    _state.event.pressPosition = at;
    _state.event.pressCamera = _state.event.camera;
    _state.pressed = _state.event.node;
    Tell(&PointerTarget::OnPointerDown);
}

void PointerRouter::Move(QVector2D at) {
    if (!_state.target) return;
    const Camera* camera = _state.event.pressCamera;
    if (camera && !camera->Shows()) return Cancel();
    const QVector2D before = _state.event.position;
    Aim(_state.event, at);
    _state.event.delta = at - before;
    // Once begun, it stays a drag even when the finger comes back to where it started.
    if (!_state.dragging && Finger::HasLeft((at - _state.event.pressPosition).toPointF())) {
        _state.dragging = true;
        Tell(&PointerTarget::OnBeginDrag);
    }
    if (_state.dragging) Tell(&PointerTarget::OnDrag);
}

void PointerRouter::End(Hook hook) {
    Tell(&PointerTarget::OnPointerUp);
    if (hook) Tell(hook);
    // Cleared last, since Tell sends nothing without a target.
    _state.target = nullptr;
}

void PointerRouter::Cancel() {
    End(_state.dragging ? &PointerTarget::OnCancelDrag : nullptr);
}

void PointerRouter::Release(QVector2D at) {
    Move(at);  // a quick finger may have moved since its last event
    if (!_state.target) return;
    // A tap counts where the finger came down: it may tremble over the edge of the node there.
    const Node* over = Aim(_state.event, _state.dragging ? at : _state.event.pressPosition);
    _state.event.delta = {};
    // No click if the target of another node has meanwhile come to lie in front there.
    const bool isTap = over && over == _state.target;
    End(_state.dragging ? &PointerTarget::OnEndDrag : isTap ? &PointerTarget::OnPointerClick : nullptr);
}

}  // namespace engine
