#pragma once
#include <QCoreApplication>
#include <QPointer>

namespace engine {

// One instance of T for the whole run, made on first use. It is deleted with the application object, so that it may
// still use Qt while it ends.
template <class T>
T& Single() {
    static QPointer<T> instance;
    if (!instance) {
        instance = new T;
        instance->setObjectName(QString::fromLatin1(T::staticMetaObject.className()));
        if (!instance->parent()) instance->setParent(QCoreApplication::instance());
    }
    return *instance;
}

}  // namespace engine
