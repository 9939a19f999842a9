#pragma once
#include <time.h>
#include <unistd.h>

#include <QFile>

#include "engine/core/FrameLoop.h"
#include "engine/ui/Stage.h"

// Steps frames and tells what each costs the main thread, in milliseconds: everything but drawing.
class Frames : public QObject {
 public:
    Frames() {
        engine::Stage* stage = engine::Stage::Current();
        connect(
            stage, &QQuickWindow::afterSynchronizing, this, [this] { _from = Milliseconds(); }, Qt::DirectConnection);
        connect(
            stage, &QQuickWindow::frameSwapped, this,
            [this] {
                _drawing += Milliseconds() - _from;
                _drawn = true;
            },
            Qt::DirectConnection);
    }
    // `input` does what the user does in this frame.
    double Next(const std::function<void()>& input = {}) {
        _drawing = 0;
        _drawn = false;
        const double start = Milliseconds();
        if (input) input();
        engine::FrameLoop::Instance().Step();
        engine::Stage::Current()->update();
        while (!_drawn) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        return Milliseconds() - start - _drawing;
    }
    static double Milliseconds() {
        timespec time;
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return time.tv_sec * 1e3 + time.tv_nsec / 1e6;
    }

 private:
    double _from = 0, _drawing = 0;
    bool _drawn = false;
};

// Real time in milliseconds.
inline double Now() {
    timespec time;
    clock_gettime(CLOCK_MONOTONIC, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

// The memory that the process holds.
inline double Megabytes() {
    QFile file(QStringLiteral("/proc/self/statm"));
    if (!file.open(QIODevice::ReadOnly)) return 0;
    return file.readAll().split(' ').value(1).toDouble() * double(sysconf(_SC_PAGESIZE)) / 1048576;
}
