#pragma once
#include <QCoreApplication>
#include <QThreadPool>

#include "engine/core/Task.h"

namespace engine {

// Runs `work` on a worker thread; its result arrives on the main thread. The work owns all that it touches and keeps
// its errors to itself.
//
//     const Picture picture = co_await engine::InBackground([bytes] { return Decode(bytes); });
template <class F>
auto InBackground(F work) {
    Async<std::invoke_result_t<F>> result;
    QThreadPool::globalInstance()->start([work = std::move(work), result]() mutable {
        auto value = work();
        QMetaObject::invokeMethod(QCoreApplication::instance(), [result, value = std::move(value)] { result.Finish(value); },
                                  Qt::QueuedConnection);
    });
    return result;
}

}  // namespace engine
