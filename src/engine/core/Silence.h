#pragma once
#include <QtGlobal>
#include <utility>

namespace engine {

// Whoever gives up what has stopped asks here: what still flows goes on, however slowly, whether or not its length is
// known. Counted in frames, so that a device that is busy gives up nothing early.
class Silence {
 public:
    // To be called in each frame, with the bytes that have moved so far.
    double Seconds(qint64 moved) {
        _frames = std::exchange(_moved, moved) == moved ? _frames + 1 : 0;
        return _frames / 60.0;
    }

 private:
    qint64 _moved = -1;
    int _frames = 0;
};

}  // namespace engine
