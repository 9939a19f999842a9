#pragma once
#include <QSize>
#include <QUrl>

#include "engine/core/Component.h"

namespace engine {

// Plays a film into the item that carries it. It starts paused. Times are milliseconds.
class Film : public Component {
    Q_OBJECT
 public:
    using Component::Component;
    virtual void Play() = 0;
    virtual void Pause() = 0;
    virtual void Seek(qint64 time) = 0;
    virtual bool IsPlaying() const = 0;
    virtual qint64 Time() const = 0;
    virtual qint64 Duration() const = 0;
    virtual QSize FrameSize() const = 0;
    virtual void SetLoop(bool loop) = 0;
    virtual void SetMuted(bool muted) = 0;

 Q_SIGNALS:
    void started();  // the first picture is there
    void ended();
    void failed();
};

// Call it before anything else of Qt Multimedia, which chooses its decoder only once in a run.
void ChooseMediaBackend();
Film* OpenMediaFilm(const QUrl& source, QQuickItem* frame);
// A film that decodes nothing and moves with the clock of the frame loop.
Film* OpenSteppedFilm(const QUrl& source, QQuickItem* frame);

}  // namespace engine
