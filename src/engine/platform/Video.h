#pragma once
#include <QQuickItem>

#include "engine/core/Task.h"
#include "engine/platform/Film.h"
#include "engine/platform/Http.h"

namespace engine {

// Shows a film in its frame, whole and in its own proportions; music plays, too, in an item that shows nothing. Times
// are milliseconds. A film from the web is fetched whole before it begins, and then stays in the cache; calls made
// meanwhile take effect once it is there. While the clock is stepped by hand nothing is decoded: every film then lasts
// as many seconds as the setting "filmSeconds" says, or 10.
class Video : public QQuickItem {
    Q_OBJECT
 public:
    using QQuickItem::QQuickItem;
    ~Video() override;

    // A file, also one compiled in (":/…"), or a web address.
    void Open(const QString& source, bool play = true);
    void Stop();  // closes it
    void Play() { SetPlaying(true); }
    void Pause() { SetPlaying(false); }
    void Seek(qint64 time);

    bool IsPlaying() const { return _film ? _film->IsPlaying() : _playing; }
    qint64 Time() const { return _film ? _film->Time() : _time; }
    qint64 Duration() const { return _film ? _film->Duration() : 0; }
    QSize FrameSize() const { return _film ? _film->FrameSize() : QSize(); }
    double Fetched() const;  // how much of it has come from the web, 0 to 1
    void SetLoop(bool loop);
    void SetMuted(bool muted);

 Q_SIGNALS:
    void started();  // its first picture is there; size and duration are known
    void ended();    // not while it loops
    void failed();

 private:
    Task Fetch(QUrl address);
    void Show(const QUrl& source);
    void Fail(const QString& why);
    void SetPlaying(bool playing);

    QPointer<Film> _film;
    std::shared_ptr<HttpCall> _call;
    Task _fetching;
    bool _playing = false;  // `_playing` and `_time` are for the film that is still to come
    qint64 _time = 0;
    bool _loop = false;
    bool _muted = false;
};

}  // namespace engine
