#include "engine/core/Task.h"

namespace engine {

void TaskState::Own(QObject* owner) {
    _owner = owner;
    _owned = owner;
    if (!owner) return;
    // The task keeps itself alive through whatever it waits for, so the connection must not own it.
    _death = QObject::connect(owner, &QObject::destroyed, [weak = std::weak_ptr<TaskState>(weak_from_this())] {
        if (auto self = weak.lock()) self->Stop();
    });
}

void TaskState::Resume() {
    if (!_handle) return;
    auto keep = shared_from_this();
    if (_owned && !InService(_owner)) _stopped = true;
    if (!_stopped) std::exchange(_handle, nullptr).resume();
    if (_stopped && _handle) std::exchange(_handle, nullptr).destroy();
}

void TaskState::Stop() {
    if (_done || _stopped) return;
    auto keep = shared_from_this();
    _stopped = true;
    // While the task runs its frame cannot be taken away; that happens at its next wait.
    if (_handle) std::exchange(_handle, nullptr).destroy();
}

void TaskState::Finished() {
    if (_done) return;
    _done = true;
    QObject::disconnect(_death);
    auto then = std::move(_then);
    for (auto& f : then) f();
}

void TaskState::OnDone(std::function<void()> then) {
    if (_done) return then();
    _then.push_back(std::move(then));
}

void Task::promise_type::unhandled_exception() {
    state->Broken();
    Guard(state->Owner(), "task", [] { throw; });
}

}  // namespace engine
