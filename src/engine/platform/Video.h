#pragma once
#include <QQuickItem>

#include "engine/platform/Film.h"

namespace engine {

// Shows a film in its frame, whole and in its own proportions; music plays, too, in an item that shows nothing. Times
// are milliseconds. While the clock is stepped by hand nothing is decoded: every film then lasts as many seconds as the
// setting "filmSeconds" says, or 10.
class Video : public QQuickItem {
    Q_OBJECT
 public:
    using QQuickItem::QQuickItem;

    // A file, also one compiled in (":/…"), or a web address.
    void Open(const QString& source, bool play = true);
    void Stop();  // closes it
    void Play() { if (_film) _film->Play(); }
    void Pause() { if (_film) _film->Pause(); }
    void Seek(qint64 time) { if (_film) _film->Seek(time); }

    bool IsPlaying() const { return _film && _film->IsPlaying(); }
    qint64 Time() const { return _film ? _film->Time() : 0; }
    qint64 Duration() const { return _film ? _film->Duration() : 0; }
    QSize FrameSize() const { return _film ? _film->FrameSize() : QSize(); }
    void SetLoop(bool loop);
    void SetMuted(bool muted);

 Q_SIGNALS:
    void started();  // its first picture is there; size and duration are known
    void ended();    // not while it loops
    void failed();

 private:
    QPointer<Film> _film;
    bool _loop = false;
    bool _muted = false;
};

}  // namespace engine
