#include "util/Line.h"

#include "engine/core/Singleton.h"
#include "engine/core/Tween.h"

using namespace engine;

namespace util {

namespace {

constexpr double kPauses[] = {5, 10, 30};
// Seconds without any arrival, after which the next arrival shows that the connection is back. While much arrives, a
// request that fails all the same has another reason, and waits for its pause.
constexpr double kSilence = 5;

}  // namespace

double Line::Patience(int tries, double most) {
    return std::min(10.0 * (tries + 1), most);
}

Async<bool> Line::Better(int tries) {
    auto& line = Single<Line>();
    std::erase_if(line._waiting, [](const Async<bool>& better) { return better.Done(); });
    const Async<bool> better;
    line._waiting.push_back(better);
    Delay(&line, kPauses[std::clamp(tries, 0, 2)], [better] { better.Finish(true); });
    return better;
}

void Line::Arrived() {
    auto& line = Single<Line>();
    const double now = FrameLoop::Instance().Time();
    if (now - std::exchange(line._lastSign, now) > kSilence) TryNow();
}

void Line::TryNow() {
    for (const Async<bool>& better : std::exchange(Single<Line>()._waiting, {})) better.Finish(true);
}

}  // namespace util
