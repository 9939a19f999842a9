/*
 * Keeps listeners by event key and calls them in the order in which they were added. Values travel
 * as an untyped pointer, so each listener carries the type it expects, and a broadcast compares it
 * before the call. Listeners are shared objects, which lets a removal reach a broadcast that is
 * already running.
 */
#include "engine/core/Events.h"

#include <QHash>

#include "engine/core/Object.h"

namespace engine {

namespace {

struct Listener {
    QPointer<QObject> owner;
    std::type_index type;
    std::function<void(const void*)> call;
    bool removed = false;
};

QHash<QString, std::vector<std::shared_ptr<Listener>>>& Table() {
    static QHash<QString, std::vector<std::shared_ptr<Listener>>> table;
    return table;
}

}  // namespace

void Events::AddRaw(const QString& key, QObject* owner, std::type_index type, std::function<void(const void*)> call) {
    auto& listeners = Table()[key];
    std::erase_if(listeners, [](const auto& l) { return !l->owner; });
    listeners.push_back(std::make_shared<Listener>(Listener{owner, type, std::move(call)}));
}

void Events::Remove(const QString& key, const QObject* owner) {
    auto it = Table().find(key);
    if (it == Table().end()) return;
    // Marked before being erased: a running broadcast has its own copy of the list and would still
    // call them.
    for (auto& l : *it) {
        if (l->owner == owner) l->removed = true;
    }
    std::erase_if(*it, [](const auto& l) { return l->removed || !l->owner; });
}

void Events::BroadcastRaw(const QString& key, std::type_index type, const void* values) {
    const auto it = Table().constFind(key);
    if (it == Table().constEnd()) return;
    // Listeners added meanwhile are first called by the next broadcast.
    const auto listeners = *it;  // the list may change during the calls
    for (const auto& l : listeners) {
        if (l->removed || !InService(l->owner)) continue;
        // The callback reads the pointer as its own type, so a mismatch must not get through.
        if (l->type != type) {
            LogOnce(QStringLiteral("event \"%1\": %2 listens for other types of values than are sent").arg(key, NameOf(l->owner)));
            continue;
        }
        Guard(l->owner, qPrintable(key), [&] { l->call(values); });
    }
}

}  // namespace engine
