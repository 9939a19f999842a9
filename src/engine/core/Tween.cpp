/*
 * Runs callbacks over the time of the frame loop, in tasks that end with their owner; Guard logs a
 * callback's error and the task goes on.
 */
#include "engine/core/Tween.h"

#include "engine/core/Log.h"

namespace engine {

Task Tween(QObject* owner, double seconds, double from, double to, std::function<void(double)> set,
           QEasingCurve::Type easing, std::function<void()> done) {
    const QEasingCurve curve(easing);
    const FrameLoop& loop = FrameLoop::Instance();
    const double start = loop.Time();
    // With zero or negative seconds the loop is skipped, and `to` is set before Tween returns.
    while (seconds > 0 && loop.Time() - start < seconds) {
        const double t = curve.valueForProgress((loop.Time() - start) / seconds);
        // From 10 to 20, a curve value of 0.25 sets 12.5.
        Guard(owner, "tween", [&] { set(from + (to - from) * t); });
        co_await NextFrame{};
    }
    // Frames seldom meet the end exactly, so `to` is set here; if that throws, `done` is not
    // called.
    Guard(owner, "tween", [&] {
        set(to);
        if (done) done();
    });
}

Task Delay(QObject* owner, double seconds, std::function<void()> call) {
    co_await Seconds{seconds};
    Guard(owner, "delayed call", call);
}

Task Repeat(QObject* owner, double first, double seconds, std::function<void()> call) {
    co_await Seconds{first};
    for (;;) {
        Guard(owner, "repeated call", call);
        co_await Seconds{std::max(seconds, 0.001)};
    }
}

}  // namespace engine
