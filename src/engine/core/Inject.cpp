/*
 * Binds types to objects made on first request, runs commands one after another and gives views
 * their mediators. A command reports its end through a callback, which is how a sequence moves on,
 * even when a command finishes later. Mediators belong to the context and are removed when their
 * view is destroyed or the context ends.
 */
#include "engine/core/Inject.h"

#include "engine/core/Log.h"
#include "engine/core/Object.h"

namespace engine {

namespace {
QPointer<Context> g_first;
// Changes with a new first context, a binding or the end of a context, so that a stored lookup can
// be recognised as outdated.
quint64 g_generation = 1;
}  // namespace

Context::Context(QObject* parent) : QObject(parent) {
    if (!g_first) {
        g_first = this;
        ++g_generation;
    }
}

Context::~Context() {
    while (!_registered.empty()) Unmediate(_registered.begin()->first);
    ++g_generation;
}

Context* Context::First() {
    return g_first;
}
quint64 Context::Generation() {
    return g_generation;
}

void Context::Add(std::type_index type, std::function<Made()> make) {
    // Binding a type again also drops the object already made; the next request makes a new one.
    _bindings[type] = {std::move(make), {}};
    ++g_generation;
}

Context::Made Context::Find(const std::type_info& type) {
    auto it = _bindings.find(type);
    if (it == _bindings.end()) {
        LogOnce(QStringLiteral("nothing is bound to %1").arg(SignalBase::NameOf(type)));
        return {};
    }
    if (!it->second.made.has_value()) {
        // Making the object may bind or ask for others, so the entry is looked up again.
        auto made = it->second.make();
        auto& binding = _bindings[type];
        // If a nested request has already made the object, that one stays and this one is dropped.
        if (!binding.made.has_value()) binding.made = std::move(made);
        return binding.made;
    }
    return it->second.made;
}

void Context::Run(const CommandFactory& make, const Payload& payload, std::function<void(bool)> then) {
    Command* command = make();
    command->setParent(this);
    command->_payload = payload;
    command->_then = std::move(then);
    const bool fine = Guard(command, "Execute", [command] { command->Execute(); });
    // A retained command is left to end itself. One that ended within Execute may get here too;
    // its second End does nothing.
    if (!fine)
        command->End(false);
    else if (!command->_retained)
        command->End(true);
}

void Context::RunNext(std::vector<CommandFactory> commands, size_t index, Payload payload, OnFailure failure) {
    if (index == commands.size()) return;
    // Copied first, because the list and the payload are moved into the callback within the same
    // call.
    const CommandFactory make = commands[index];
    auto keep = payload;
    Run(make, keep, [this, commands = std::move(commands), index, payload = std::move(payload), failure](bool success) {
        if (success || failure == OnFailure::GoOn) RunNext(commands, index + 1, payload, failure);
    });
}

void Command::End(bool success) {
    if (_ended) return;
    _ended = true;
    // Deferred, since End may be called from within Execute, and Run still reads the command
    // afterwards.
    deleteLater();
    if (auto then = std::exchange(_then, nullptr)) then(success);
}

void Context::Mediate(QObject* view) {
    if (!view || _registered.contains(view)) return;
    // Takes the nearest bound class, so that a page built on another page's class may share its mediator.
    for (const QMetaObject* type = view->metaObject(); type; type = type->superClass()) {
        auto it = _mediators.find(type->className());
        if (it == _mediators.end()) continue;
        Mediator* mediator = it->second();
        mediator->setParent(this);
        mediator->_view = view;
        // Entered before OnRegister, so that mediating the same view from there does nothing.
        _registered[view] = mediator;
        connect(view, &QObject::destroyed, this, [this, view] { Unmediate(view); });
        Guard(mediator, "OnRegister", [mediator] { mediator->OnRegister(); });
        return;
    }
}

void Context::Unmediate(QObject* view) {
    auto it = _registered.find(view);
    if (it == _registered.end()) return;
    Mediator* mediator = it->second;
    // Erased before OnRemove, so that a nested call for this view finds nothing to remove twice.
    _registered.erase(it);
    // Otherwise a view mediated again would hold two connections.
    disconnect(view, &QObject::destroyed, this, nullptr);
    Guard(mediator, "OnRemove", [mediator] { mediator->OnRemove(); });
    Q_EMIT mediator->Removed();
    Destroy(mediator);
}

}  // namespace engine
