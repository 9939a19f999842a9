#pragma once
#include <QObject>

// QMetaObject::invokeMethod calls a method by its name, if it is marked Q_INVOKABLE.
namespace engine {

// Removes an object: it leaves the tree at once, hears and does nothing any more, and is deleted when the frame ends.
// So an object may be destroyed from its own callback. With `frames` a large object is deleted that many frames later.
void Destroy(QObject* object, int frames = 0);

// Takes an object out of service before it is deleted: no event, signal or task reaches it or what it owns.
void Retire(QObject* object);

inline bool InService(const QObject* object) {
    return object && !object->signalsBlocked();
}

}  // namespace engine
