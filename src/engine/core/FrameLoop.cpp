#include "engine/core/FrameLoop.h"

#include <QAbstractAnimation>
#include <QAnimationDriver>
#include <QCoreApplication>
#include <QElapsedTimer>
#include <QThread>

#include "engine/core/Component.h"
#include "engine/core/Log.h"
#include "engine/core/Task.h"

namespace engine {

namespace {

// An animation that never ends. Without a running animation Qt's clock stands still, and the next one would begin with
// all the time that had passed meanwhile.
class Pulse : public QAbstractAnimation {
    int duration() const override { return -1; }
    void updateCurrentTime(int) override {}
};

// Lets the animations of Qt Quick run on the stepped clock.
class SteppedDriver : public QAnimationDriver {
 public:
    SteppedDriver() { _pulse.start(); }
    void Advance(double seconds) {
        _elapsed += seconds * 1000;
        advanceAnimation();
    }
    qint64 elapsed() const override { return qint64(_elapsed); }

 protected:
    // Qt starts the driver anew with the first animation after a rest, and counts from there.
    void start() override {
        _elapsed = 0;
        QAnimationDriver::start();
    }

 private:
    double _elapsed = 0;
    Pulse _pulse;
};

qint64 Now() {
    static QElapsedTimer clock = [] {
        QElapsedTimer t;
        t.start();
        return t;
    }();
    return clock.nsecsElapsed();
}

}  // namespace

FrameLoop& FrameLoop::Instance() {
    // Never deleted: items that end with the application still take their components out of it.
    static FrameLoop* const instance = new FrameLoop;
    return *instance;
}

FrameLoop::FrameLoop() {
    _timer.setTimerType(Qt::PreciseTimer);
    connect(&_timer, &QTimer::timeout, this, &FrameLoop::Tick);
}

void FrameLoop::Tick() {
    // After a pause that nobody planned (a dialog of the system, a sleeping device) time goes on by one short step.
    const qint64 now = Now();
    const double seconds = _last < 0 ? 1.0 / 60 : std::min((now - _last) / 1e9, _rest + 0.25);
    _last = now;
    _rest = 0;
    _woken = false;
    Step(seconds);

    const double rest = _woken ? 0 : Rest();
    if (std::isinf(rest)) {
        _timer.stop();
        _last = -1;
        return;
    }
    if (rest * 1000 > 2 * _interval) _rest = rest;
    const int next = std::max(_interval, int(_rest * 1000));
    if (next != _timer.interval()) _timer.start(next);
}

// Seconds that the loop has slept since the last frame; `_time` stands still meanwhile.
double FrameLoop::Slept() const {
    return _rest > 0 ? std::min((Now() - _last) / 1e9, _rest) : 0;
}

FrameLoop::~FrameLoop() = default;

void FrameLoop::SetTargetFrameRate(int rate) {
    _interval = std::max(1, 1000 / std::max(1, rate));
}

void FrameLoop::SetManual(bool manual) {
    _manual = manual;
    _rest = 0;
    if (manual) {
        _timer.stop();
        if (!_driver) {
            _driver = std::make_unique<SteppedDriver>();
            _driver->install();
        }
    } else {
        _driver.reset();
        Wake();
    }
}

void FrameLoop::Wake() {
    _woken = true;
    Run();
}

void FrameLoop::Run() {
    if (_manual || (_timer.isActive() && _rest == 0)) return;
    if (_rest > 0) {
        _time = Time();
        _last = Now();
        _rest = 0;
    }
    _timer.start(_interval);
}

// Seconds until somebody needs a frame; infinite when nobody does.
double FrameLoop::Rest() const {
    const bool moving = std::any_of(_components.begin(), _components.end(),
                                    [](const Component* c) { return c && c->_active && (!c->_started || c->_hooks); });
    double rest = moving ? 0 : std::numeric_limits<double>::infinity();
    for (const Waiting& w : _waiting) {
        if (w.wait != Wait::Seconds) return 0;
        rest = std::min(rest, w.until - _time);
    }
    return rest;
}

void FrameLoop::Add(Component* component) {
    _components.push_back(component);
    Wake();
}

void FrameLoop::Remove(Component* component) {
    auto it = std::find(_components.begin(), _components.end(), component);
    if (it == _components.end()) return;
    if (_stepping)
        *it = nullptr;
    else
        _components.erase(it);
}

void FrameLoop::Suspend(Wait wait, double seconds, std::shared_ptr<TaskState> task) {
    Run();
    _waiting.push_back({wait, _time + seconds, std::move(task)});
}

void FrameLoop::Step(double seconds) {
    if (_stepping) return;  // a hook that opens an event loop of its own must not step the frame again
    _stepping = true;
    ++_frames;
    _delta = seconds;
    _time += seconds;

    // By index: hooks add and remove components.
    const auto each = [this](auto&& visit) {
        for (size_t i = 0, n = _components.size(); i < n; ++i) {
            if (Component* c = _components[i]; c && c->_active) visit(c);
        }
    };
    // Items tell when they are shown or hidden; nodes of a scene are asked here.
    for (size_t i = 0; i < _components.size(); ++i) {
        if (Component* c = _components[i]) c->Refresh();
    }
    each([](Component* c) {
        if (c->_started) return;
        c->_started = true;
        Guard(c, "Start", [c] { c->Start(); });
    });
    each([](Component* c) {
        if (c->_started && (c->_hooks & Component::UpdateHook))
            Guard(
                c, "Update", [c] { c->Update(); }, LogOnce);
    });

    const auto resume = [this](bool endOfFrame) {
        std::vector<Waiting> due;
        auto keep = std::stable_partition(_waiting.begin(), _waiting.end(), [&](const Waiting& w) {
            if (endOfFrame != (w.wait == Wait::EndOfFrame)) return true;
            return w.wait == Wait::Seconds && w.until > _time;
        });
        std::move(keep, _waiting.end(), std::back_inserter(due));
        _waiting.erase(keep, _waiting.end());
        for (auto& w : due) w.task->Resume();
    };
    resume(false);
    each([](Component* c) {
        if (c->_started && (c->_hooks & Component::LateUpdateHook))
            Guard(
                c, "LateUpdate", [c] { c->LateUpdate(); }, LogOnce);
    });
    if (_driver) static_cast<SteppedDriver*>(_driver.get())->Advance(seconds);
    resume(true);
    _stepping = false;
    std::erase(_components, nullptr);
    if (_manual) {
        QCoreApplication::processEvents();
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    }
}

bool FrameLoop::StepUntil(const std::function<bool()>& condition, double seconds) {
    const qint64 end = Now() + qint64(seconds * 1e9);
    const double gameEnd = Time() + seconds;
    while (!condition()) {
        if (Now() > end && Time() > gameEnd) return false;
        Step();
        // Answers from outside need real time: without this pause, seconds of game time would pass before the first one
        // arrives.
        QThread::usleep(1000);
        QCoreApplication::processEvents(QEventLoop::AllEvents, 5);
    }
    return true;
}

}  // namespace engine
