#pragma once
#include <functional>

#include "engine/core/Log.h"
#include "engine/core/Task.h"

namespace engine {

namespace detail {
void StartWorker(std::function<void()> work, int priority);
void CallOnMain(std::function<void()> call);
}  // namespace detail

// Waits until all work that was started is done; its results arrive with the next events. For tests only, as it holds
// up the frames.
void AwaitWorkers();

// Runs work on one of a few worker threads; its result arrives on the main thread. Call it from the main thread, and
// let the work own all that it touches. Higher priorities start first. An error in it is logged and gives an empty
// result.
//
//     Show(co_await engine::OnWorker([plan] { return Compose(plan); }));
template <class F>
auto OnWorker(F work, int priority = 0) {
    using Result = std::invoke_result_t<F>;
    Async<Result> result;
    detail::StartWorker(
        [work = std::move(work), result]() mutable {
            Result value{};
            QString error;
            try {
                value = work();
            } catch (...) {
                error = CaughtError();
            }
            // Everything moves to the main thread, where whatever the result owns must be deleted, too.
            detail::CallOnMain([result = std::move(result), value = std::move(value), error]() mutable {
                if (!error.isEmpty()) LogError(QStringLiteral("worker: %1").arg(error));
                result.Finish(std::move(value));
            });
        },
        priority);
    return result;
}

}  // namespace engine
