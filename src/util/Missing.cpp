/*
 * Keeps a list of unanswered operations without duplicates, and signals a change from Set only
 * when the list really differs.
 */
#include "util/Missing.h"

#include "engine/core/Singleton.h"
#include "util/Line.h"

namespace util {

Missing& Missing::Instance() {
    return engine::Single<Missing>();
}

void Missing::Set(const QString& operation, bool missing) {
    if (_operations.contains(operation) == missing) return;
    if (missing)
        _operations << operation;
    else
        _operations.removeAll(operation);
    Q_EMIT changed();
}

void Missing::Clear() {
    _operations.clear();
    Q_EMIT changed();
}

void Missing::tryNow() {
    // Counted first, so that code which TryNow wakes finds the new number.
    ++_wishes;
    Line::TryNow();
}

}  // namespace util
