#pragma once
#include <QObject>
#include <QPointer>
#include <QString>
#include <functional>
#include <tuple>
#include <typeindex>

#include "engine/core/Log.h"

namespace engine {

// The global bus: events with a text as their key and up to four values. Broadcasting is synchronous: all effects are
// done when it returns. A listener may remove itself, or destroy its object, during the call.
//
//     Events::Add("Resource Downloder Progress", this, [this](DownloadType type, QString id, qint64 done, qint64 total) {…});
//     Events::Broadcast("Resource Downloder Progress", type, id, done, total);
//
// The values must have the very types that the listener takes; a listener with other types is skipped with a log line.
class Events {
    // Text literals travel as QString.
    template <class T>
    using Value = std::conditional_t<std::is_convertible_v<std::decay_t<T>, const char*> ||
                                         std::is_convertible_v<std::decay_t<T>, const char16_t*>,
                                     QString, std::decay_t<T>>;

    template <class F> struct Signature : Signature<decltype(&F::operator())> {};
    template <class C, class R, class... A> struct Signature<R (C::*)(A...) const> { using Values = std::tuple<std::decay_t<A>...>; };
    template <class C, class R, class... A> struct Signature<R (C::*)(A...)> { using Values = std::tuple<std::decay_t<A>...>; };

 public:
    template <class F>
    static void Add(const QString& key, QObject* owner, F listener) {
        using Values = typename Signature<F>::Values;
        static_assert(std::tuple_size_v<Values> <= 4, "up to four values");
        AddRaw(key, owner, typeid(Values),
               [f = std::move(listener)](const void* values) mutable { std::apply(f, *static_cast<const Values*>(values)); });
    }
    // All listeners of the owner under this key.
    static void Remove(const QString& key, const QObject* owner);

    template <class... A>
    static void Broadcast(const QString& key, A&&... values) {
        static_assert(sizeof...(A) <= 4, "up to four values");
        const std::tuple<Value<A>...> packed(ToValue(std::forward<A>(values))...);
        BroadcastRaw(key, typeid(packed), &packed);
    }

 private:
    template <class A>
    static Value<A> ToValue(A&& value) {
        if constexpr (std::is_convertible_v<std::decay_t<A>, const char*>) return QString::fromUtf8(value);
        else if constexpr (std::is_convertible_v<std::decay_t<A>, const char16_t*>) return QString::fromUtf16(value);
        else return std::forward<A>(value);
    }
    static void AddRaw(const QString& key, QObject* owner, std::type_index type, std::function<void(const void*)> call);
    static void BroadcastRaw(const QString& key, std::type_index type, const void* values);
};

}  // namespace engine
