#pragma once
#include <QtGlobal>
#include <utility>

#include "engine/core/FrameLoop.h"

namespace engine {

// Tells how long a transfer has stood still, so that only one that has stopped is given up, and never one that still
// flows, however slowly and whether or not its length is known. Time is that of the frames: an unplanned pause of the
// application counts there as a short one, and ends no transfer early.
class Silence {
 public:
    // Seconds since `moved`, the number of bytes transferred so far, last changed. Call it in each frame.
    double Seconds(qint64 moved) {
        const double now = FrameLoop::Instance().Time();
        if (std::exchange(_moved, moved) != moved) _since = now;
        return now - _since;
    }

 private:
    qint64 _moved = -1;
    double _since = 0;
};

}  // namespace engine
