#pragma once
#include <QtGlobal>
#include <utility>

#include "engine/core/FrameLoop.h"

namespace engine {

// Whoever gives up what has stopped asks here: what still flows goes on, however slowly, whether or not its length is
// known. Counted by the clock of the frames: a pause that nobody planned is a short one there, and ends nothing early.
class Silence {
 public:
    // To be called in each frame, with the bytes that have moved so far.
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
