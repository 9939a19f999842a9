#pragma once
#include <QHash>
#include <QObject>
#include <QPointer>
#include <functional>
#include <memory>
#include <vector>

#include "engine/core/Log.h"
#include "engine/core/Object.h"

namespace engine {

// An event that carries values of these types to everybody who listens. Each event has a line in a header of the code
// that broadcasts it; no two have the same key.
template <class... A>
struct Event {
    const char* key;
};

// The global bus. Broadcasting is synchronous: all effects are done when it returns. A listener may remove itself, or
// destroy its object, during the call.
//
//     inline constexpr engine::Event<EUploadType, QString> ResourceUploadStart{"Resource upload start"};
//
//     Events::Add(ResourceUploadStart, this, [this](EUploadType type, QString id) {…});
//     Events::Broadcast(ResourceUploadStart, type, id);
class Events {
    template <class... A>
    struct Listener {
        QPointer<QObject> owner;
        std::function<void(A...)> call;
        bool removed = false;
    };
    template <class... A>
    static auto& Of(const Event<A...>& event) {
        static QHash<QByteArray, std::vector<std::shared_ptr<Listener<A...>>>> table;
        return table[event.key];
    }

 public:
    template <class... A>
    static void Add(const Event<A...>& event, QObject* owner,
                    std::type_identity_t<std::function<void(A...)>> listener) {
        auto& listeners = Of(event);
        std::erase_if(listeners, [](const auto& l) { return !l->owner; });
        listeners.push_back(std::make_shared<Listener<A...>>(Listener<A...>{owner, std::move(listener)}));
    }
    // Removes all listeners that `owner` has to this event.
    template <class... A>
    static void Remove(const Event<A...>& event, const QObject* owner) {
        std::erase_if(Of(event), [owner](const auto& l) { return l->removed |= l->owner == owner; });
    }
    template <class... A>
    static void Broadcast(const Event<A...>& event, std::type_identity_t<A>... values) {
        const auto listeners = Of(event);  // the list may change during the calls
        for (const auto& l : listeners)
            if (!l->removed && InService(l->owner)) Guard(l->owner, event.key, [&] { l->call(values...); });
    }
};

}  // namespace engine
