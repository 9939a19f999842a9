#include <QFileInfo>

#include "engine/core/FrameLoop.h"
#include "engine/platform/Device.h"
#include "engine/platform/Film.h"

namespace engine {

namespace {

class SteppedFilm : public Film {
 public:
    SteppedFilm(const QUrl& source, QQuickItem* frame)
        : Film(frame, UpdateHook),
          _missing(source.isLocalFile() && !QFileInfo::exists(source.toLocalFile())),
          _duration(1000 * Setting(QStringLiteral("filmSeconds")).toDouble(10)) {}

    void Play() override { _playing = true; }
    void Pause() override { _playing = false; }
    void Seek(qint64 time) override { _time = std::clamp<double>(time, 0, _duration); }
    bool IsPlaying() const override { return _playing; }
    qint64 Time() const override { return qint64(_time); }
    qint64 Duration() const override { return _shown ? qint64(_duration) : 0; }
    QSize FrameSize() const override { return _shown ? QSize(1280, 720) : QSize(); }
    void SetLoop(bool loop) override { _loop = loop; }
    void SetMuted(bool) override {}

 protected:
    void Start() override {
        _shown = !_missing;
        if (_missing)
            Q_EMIT failed();
        else
            Q_EMIT started();
    }
    void Update() override {
        if (!_playing || !_shown) return;
        _time += 1000 * FrameLoop::Instance().DeltaTime();
        if (_time < _duration) return;
        _playing = _loop;
        _time = _loop ? 0 : _duration;
        if (!_loop) Q_EMIT ended();
    }

 private:
    const bool _missing;
    const double _duration;
    double _time = 0;
    bool _shown = false, _playing = false, _loop = false;
};

}  // namespace

Film* OpenSteppedFilm(const QUrl& source, QQuickItem* frame) {
    return new SteppedFilm(source, frame);
}

}  // namespace engine
