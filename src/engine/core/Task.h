#pragma once
#include <QObject>
#include <QPointer>
#include <coroutine>
#include <memory>
#include <optional>
#include <type_traits>
#include <vector>

#include "engine/core/FrameLoop.h"
#include "engine/core/Log.h"
#include "engine/core/Object.h"

namespace engine {

// A cooperative task: a coroutine that belongs to an object and ends with it. Write it as a member function of a
// QObject (never as a lambda with captures: its frame would outlive them). It runs at once up to its first wait.
//
//     engine::Task SplashView::Run() {
//         co_await engine::Seconds{0.5};
//         auto reply = co_await _http->Post(…);      // any Async<T>
//         co_await OtherTask();                      // another task; goes on however that one ends
//     }
class TaskState : public std::enable_shared_from_this<TaskState> {
 public:
    void Own(QObject* owner);
    void Suspended(std::coroutine_handle<> handle) { _handle = handle; }
    void Resume();
    // Ends the task where it waits; what its frame holds is released. A task that stops itself ends at its next wait.
    void Stop();
    void Finished();
    void Broken() { _broken = true; }
    bool Done() const { return _done; }
    bool Stopped() const { return _stopped; }
    bool IsBroken() const { return _broken; }  // ended by an error that nobody caught
    QObject* Owner() const { return _owner; }
    void OnDone(std::function<void()> then);

 private:
    std::coroutine_handle<> _handle;
    QPointer<QObject> _owner;
    bool _owned = false;  // has or had an owner: `_owner` reads as null once it is gone
    QMetaObject::Connection _death;
    std::vector<std::function<void()>> _then;
    bool _done = false;
    bool _stopped = false;
    bool _broken = false;
};

// A value that arrives later: the reply to a request, a decoded picture. Copies share the same value.
template <class T>
class Async {
 public:
    Async() : _state(std::make_shared<State>()) {}
    // The first call counts; later ones are ignored.
    void Finish(T value) const {
        auto state = _state;
        if (state->value) return;
        state->value.emplace(std::move(value));
        auto then = std::move(state->then);
        for (auto& f : then) f(*state->value);
    }
    bool Done() const { return _state->value.has_value(); }
    const T& Value() const { return *_state->value; }
    // Called with the value, at once when it is already there; never after `owner` was destroyed.
    template <class F>
    void Then(QObject* owner, F f) const {
        Then([guard = QPointer<QObject>(owner), f = std::move(f)](const T& value) {
            if (InService(guard)) Guard(guard, "result", [&] { f(value); });
        });
    }
    void Then(std::function<void(const T&)> f) const {
        if (_state->value) return f(*_state->value);
        _state->then.push_back(std::move(f));
    }

 private:
    struct State {
        std::optional<T> value;
        std::vector<std::function<void(const T&)>> then;
    };
    std::shared_ptr<State> _state;
};

struct NextFrame {};
struct EndOfFrame {};
struct Seconds {
    double count;
};

class Task {
 public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    Task() = default;
    explicit Task(std::shared_ptr<TaskState> state) : _state(std::move(state)) {}
    bool Running() const { return _state && !_state->Done(); }
    void Stop() {
        if (_state) _state->Stop();
    }
    const std::shared_ptr<TaskState>& State() const { return _state; }

 private:
    std::shared_ptr<TaskState> _state;
};

namespace detail {

struct FrameAwaiter {
    std::shared_ptr<TaskState> state;
    FrameLoop::Wait wait;
    double seconds = 0;
    bool await_ready() const noexcept { return false; }
    void await_suspend(std::coroutine_handle<> handle) {
        state->Suspended(handle);
        FrameLoop::Instance().Suspend(wait, seconds, state);
    }
    void await_resume() const noexcept {}
};

struct TaskAwaiter {
    std::shared_ptr<TaskState> state;
    std::shared_ptr<TaskState> other;
    bool await_ready() const noexcept { return !other || other->Done(); }
    void await_suspend(std::coroutine_handle<> handle) {
        state->Suspended(handle);
        other->OnDone([self = state] { self->Resume(); });
    }
    void await_resume() const noexcept {}
};

template <class T>
struct AsyncAwaiter {
    std::shared_ptr<TaskState> state;
    Async<T> async;
    bool await_ready() const noexcept { return async.Done(); }
    void await_suspend(std::coroutine_handle<> handle) {
        state->Suspended(handle);
        async.Then(std::function<void(const T&)>([self = state](const T&) { self->Resume(); }));
    }
    T await_resume() const { return async.Value(); }
};

}  // namespace detail

struct Task::promise_type {
    std::shared_ptr<TaskState> state = std::make_shared<TaskState>();

    // The owner is the object whose member function this is, or the QObject* that a free function takes first.
    template <class Owner, class... Args>
    explicit promise_type(Owner& owner, const Args&...) {
        using Type = std::remove_cvref_t<Owner>;  // some compilers deduce a reference
        if constexpr (std::is_pointer_v<Type>) {
            state->Own(owner);
        } else {
            static_assert(std::is_base_of_v<QObject, Type>, "a task belongs to a QObject");
            state->Own(&owner);
        }
    }
    Task get_return_object() { return Task(state); }
    std::suspend_never initial_suspend() noexcept { return {}; }
    std::suspend_never final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception();
    ~promise_type() { state->Finished(); }

    auto await_transform(NextFrame) { return detail::FrameAwaiter{state, FrameLoop::Wait::Frame}; }
    auto await_transform(EndOfFrame) { return detail::FrameAwaiter{state, FrameLoop::Wait::EndOfFrame}; }
    auto await_transform(Seconds s) { return detail::FrameAwaiter{state, FrameLoop::Wait::Seconds, s.count}; }
    auto await_transform(const Task& other) { return detail::TaskAwaiter{state, other.State()}; }
    template <class T>
    auto await_transform(const Async<T>& async) {
        return detail::AsyncAwaiter<T>{state, async};
    }
};

}  // namespace engine
