#pragma once
#include <QObject>
#include <QPointer>
#include <any>
#include <functional>
#include <typeinfo>
#include <vector>

#include "engine/core/Log.h"
#include "engine/core/Object.h"

namespace engine {

// The values that a signal carries to its commands, or that a page is opened with.
using Payload = std::vector<std::any>;
// The first value of type T in `payload`; a fresh one if there is none.
template <class T>
T Arg(const Payload& payload) {
    for (const auto& value : payload) {
        if (const T* found = std::any_cast<T>(&value)) return *found;
    }
    return T{};
}

// The base of all signals. The context listens here to start the commands that are bound to a signal.
class SignalBase {
 public:
    // The name of a class as it stands in the code, for the log.
    static QString NameOf(const std::type_info& type);

    virtual ~SignalBase() = default;
    // Called after the listeners, with the payload in order of dispatch.
    std::function<void(const Payload&)> onDispatched;

 protected:
    // Logs once that no command is bound to this signal, if its name asks for one ("…2Cmd" or "…4Cmd"): somebody forgot
    // to bind it.
    void TellUnanswered() const;
};

// A typed signal with up to four values. Every use has a class of its own:
//     struct SceneOpenSignal2Cmd : engine::Signal<TScene> {};
// Everybody who injects the class gets the same instance. Dispatching is synchronous.
template <class... A>
class Signal : public SignalBase {
    static_assert(sizeof...(A) <= 4, "up to four values");

 public:
    void AddListener(QObject* owner, std::function<void(A...)> listener) {
        Clean();
        _listeners.push_back(std::make_shared<Listener>(Listener{owner, std::move(listener)}));
    }
    void Dispatch(A... values) {
        const auto listeners = _listeners;
        for (const auto& l : listeners) {
            if (InService(l->owner)) Guard(l->owner, "signal", [&] { l->call(values...); });
        }
        Clean();
        if (onDispatched)
            onDispatched({std::any(values)...});
        else if (listeners.empty())
            TellUnanswered();
    }

 private:
    struct Listener {
        QPointer<QObject> owner;
        std::function<void(A...)> call;
    };
    void Clean() {
        std::erase_if(_listeners, [](const auto& l) { return !l->owner; });
    }
    std::vector<std::shared_ptr<Listener>> _listeners;
};

}  // namespace engine
