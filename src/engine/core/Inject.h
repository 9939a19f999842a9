#pragma once
#include <QObject>
#include <QPointer>
#include <any>
#include <functional>
#include <map>
#include <memory>
#include <typeindex>
#include <vector>

#include "engine/core/Signal.h"
#include "engine/core/Task.h"

class QQuickItem;

namespace engine {

class Context;

// A text as a template argument.
template <size_t N>
struct Name {
    char text[N];
    constexpr Name(const char (&t)[N]) { std::copy_n(t, N, text); }
};

// A member that the context fills on first use:
//     Inject<IUserModel> _user;
//     Inject<GetRecommendSignal2Cmd> _recommend;
template <class T>
class Inject {
 public:
    T* Get() const;
    T* operator->() const { return Get(); }
    T& operator*() const { return *Get(); }
    explicit operator bool() const { return Get() != nullptr; }

 private:
    mutable T* _value = nullptr;
    mutable quint64 _generation = 0;
};

// A piece of work that a signal starts. It ends when Execute returns, or, after Retain, when it releases itself.
// Tasks may be its member functions: they end with it.
class Command : public QObject {
    Q_OBJECT
 public:
    virtual void Execute() = 0;

 protected:
    void Retain() { _retained = true; }
    void Release() { End(true); }
    // Ends the command without its result: a sequence bound with OnFailure::Stop stops here.
    void Fail() { End(false); }
    // Ends the command when this task ends. The task may call Fail; a task that ends with an error has failed.
    void Hold(const Task& task) {
        Retain();
        task.State()->OnDone([self = QPointer<Command>(this), state = task.State().get()] {
            if (self) self->End(!state->IsBroken());
        });
    }

    template <class T>
    T Arg() const {
        return engine::Arg<T>(_payload);
    }
    const Payload& Args() const { return _payload; }

 private:
    friend class Context;
    void End(bool success);
    Payload _payload;
    std::function<void(bool)> _then;
    bool _retained = false;
    bool _ended = false;
};

// A command that is one task.
class TaskCommand : public Command {
    void Execute() override { Hold(Run()); }
    virtual Task Run() = 0;
};

// The part of a screen that talks to models and commands. Made when its view opens, removed with it.
class Mediator : public QObject {
    Q_OBJECT
 public:
    virtual void OnRegister() {}
    virtual void OnRemove() {}

 Q_SIGNALS:
    void Removed();  // after OnRemove

 protected:
    template <class V>
    V* ViewAs() const {
        return static_cast<V*>(_view);
    }
    friend class Context;
    QObject* _view = nullptr;
};

// A mediator of one class of views: `class MainMenuMediator : public MediatorOf<MainMenuView>`.
template <class V>
class MediatorOf : public Mediator {
 protected:
    V* View() const { return ViewAs<V>(); }
};

// Base of classes that every context can make without a binding: one shared instance, made on first use. A binding
// takes its place.
struct SelfBound {};

// All bindings of the application. The first context that is made answers every Inject.
class Context : public QObject {
    Q_OBJECT
 public:
    explicit Context(QObject* parent = nullptr);
    ~Context() override;
    static Context* First();

    // Binds one shared instance of C, made on first use, to the interface I.
    template <class I, class C = I>
    void BindSingleton() {
        Add(typeid(I), [] { return Made{std::shared_ptr<I>(new C)}; });
    }

    enum class OnFailure { GoOn, Stop };
    // Each dispatch of the signal makes and runs these commands, all at once. A signal is bound in one place: a second
    // binding replaces the first, and is logged.
    template <class S, class... C>
    void BindCommands() {
        BindRaw<S>({Factory<C>()...}, false, OnFailure::GoOn);
    }
    // The same, one after another: the next starts when the one before has ended.
    template <class S, class... C>
    void BindSequence(OnFailure failure = OnFailure::GoOn) {
        BindRaw<S>({Factory<C>()...}, true, failure);
    }

    template <class V, class M>
    void BindView() {
        _mediators[V::staticMetaObject.className()] = [] { return static_cast<Mediator*>(new M); };
    }
    // Makes the view's mediator and registers it; it is removed when the view dies.
    void Mediate(QObject* view);
    // Removes the mediator now: for a view that is about to be destroyed.
    void Unmediate(QObject* view);

    template <class T>
    T* Get() {
        if constexpr (std::is_base_of_v<SignalBase, T> || std::is_base_of_v<SelfBound, T>) {
            if (!_bindings.contains(typeid(T))) BindSingleton<T>();
        }
        auto made = Find(typeid(T));
        auto* held = std::any_cast<std::shared_ptr<T>>(&made);
        return held ? held->get() : nullptr;
    }

    static quint64 Generation();

 private:
    using Made = std::any;
    using CommandFactory = std::function<Command*()>;
    template <class C>
    static CommandFactory Factory() {
        return [] { return static_cast<Command*>(new C); };
    }

    template <class S>
    void BindRaw(std::vector<CommandFactory> commands, bool sequence, OnFailure failure) {
        S* signal = Get<S>();
        if (signal->onDispatched)
            LogError(SignalBase::NameOf(typeid(S)) +
                     QStringLiteral(": bound a second time, the first commands are lost"));
        signal->onDispatched = [this, commands = std::move(commands), sequence, failure](const Payload& payload) {
            if (sequence) return RunNext(commands, 0, payload, failure);
            for (auto& make : commands) Run(make, payload, {});
        };
    }
    void Run(const CommandFactory& make, const Payload& payload, std::function<void(bool)> then);
    void RunNext(std::vector<CommandFactory> commands, size_t index, Payload payload, OnFailure failure);

    void Add(std::type_index type, std::function<Made()> make);
    Made Find(const std::type_info& type);

    struct Binding {
        std::function<Made()> make;
        Made made;
    };
    std::map<std::type_index, Binding> _bindings;
    std::map<QByteArray, std::function<Mediator*()>> _mediators;
    std::map<QObject*, Mediator*> _registered;
};

template <class T>
T* Inject<T>::Get() const {
    if (!_value || _generation != Context::Generation()) {
        _generation = Context::Generation();
        _value = Context::First() ? Context::First()->Get<T>() : nullptr;
    }
    return _value;
}

}  // namespace engine
