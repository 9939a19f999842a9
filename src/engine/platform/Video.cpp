#include "engine/platform/Video.h"

#include <QDir>

#include "engine/core/FrameLoop.h"
#include "engine/core/Log.h"
#include "engine/core/Object.h"
#include "engine/core/Worker.h"
#include "engine/platform/FilmCache.h"

namespace engine {

Video::~Video() {
    if (_call) _call->Abort();
}

void Video::Open(const QString& source, bool play) {
    Stop();
    _playing = play;
    const QUrl url = source.startsWith(u":/")  ? QUrl(QStringLiteral("qrc") + source)
                     : source.contains(u"://") ? QUrl(source)
                                               : QUrl::fromLocalFile(source);
    if (url.isValid() && (url.scheme() == u"http" || url.scheme() == u"https"))
        _fetching = Fetch(url);
    else if (url.isValid() && (url.isLocalFile() || url.scheme() == u"qrc"))
        Show(url);
    else
        Fail(QStringLiteral("no film: %1").arg(source));
}

Task Video::Fetch(QUrl address) {
    const QString file = FilmCache::File(address);
    if (!QFileInfo::exists(file)) {
        const auto film = std::make_shared<QSaveFile>(file);
        if (!QDir().mkpath(QFileInfo(file).path()) || !film->open(QIODevice::WriteOnly))
            co_return Fail(film->errorString());
        HttpRequest request;
        request.url = address;
        request.into = film;
        _call = HttpClient::Instance().Send(request);
        const HttpReply reply = co_await _call->reply;
        _call.reset();
        if (!reply.Ok()) co_return Fail(QStringLiteral("%1: %2").arg(address.toString(), reply.error));
        if (!co_await OnWorker([film] { return FilmCache::Keep(*film); })) co_return Fail(film->errorString());
    }
    FilmCache::Touch(file);
    Show(QUrl::fromLocalFile(file));
    // A file that does not play may be no film at all: it is removed, and fetched anew the next time.
    connect(_film, &Film::failed, this, [file] { QFile::remove(file); });
}

void Video::Show(const QUrl& source) {
    _film = FrameLoop::Instance().IsManual() ? OpenSteppedFilm(source, this) : OpenMediaFilm(source, this);
    connect(_film, &Film::started, this, &Video::started);
    connect(_film, &Film::ended, this, &Video::ended);
    connect(_film, &Film::failed, this, &Video::failed);
    _film->SetLoop(_loop);
    _film->SetMuted(_muted);
    if (_time > 0) _film->Seek(_time);
    if (_playing) _film->Play();
}

void Video::Fail(const QString& why) {
    LogError(this, why);
    _playing = false;
    Q_EMIT failed();
}

void Video::Stop() {
    _fetching.Stop();
    if (_call) std::exchange(_call, nullptr)->Abort();
    if (_film) Destroy(_film);
    _film = nullptr;
    _playing = false;
    _time = 0;
}

void Video::SetPlaying(bool playing) {
    if (!_film)
        _playing = playing && _fetching.Running();
    else if (playing)
        _film->Play();
    else
        _film->Pause();
}

void Video::Seek(qint64 time) {
    if (_film)
        _film->Seek(time);
    else if (_fetching.Running())
        _time = time;
}

double Video::Fetched() const {
    return _call ? std::max(0.0, 2 * _call->Progress() - 1) : _film ? 1 : 0;
}

void Video::SetLoop(bool loop) {
    _loop = loop;
    if (_film) _film->SetLoop(loop);
}

void Video::SetMuted(bool muted) {
    _muted = muted;
    if (_film) _film->SetMuted(muted);
}

}  // namespace engine
