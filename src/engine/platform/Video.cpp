#include "engine/platform/Video.h"

#include "engine/core/FrameLoop.h"
#include "engine/core/Log.h"
#include "engine/core/Object.h"

namespace engine {

void Video::Open(const QString& source, bool play) {
    Stop();
    const QUrl url = source.startsWith(u":/")   ? QUrl(QStringLiteral("qrc") + source)
                     : source.contains(u"://") ? QUrl(source)
                                               : QUrl::fromLocalFile(source);
    const QStringList schemes{QStringLiteral("http"), QStringLiteral("https"), QStringLiteral("file"), QStringLiteral("qrc")};
    if (!url.isValid() || !schemes.contains(url.scheme())) {
        LogError(this, QStringLiteral("no film: %1").arg(source));
        Q_EMIT failed();
        return;
    }
    _film = FrameLoop::Instance().IsManual() ? OpenSteppedFilm(url, this) : OpenMediaFilm(url, this);
    connect(_film, &Film::started, this, &Video::started);
    connect(_film, &Film::ended, this, &Video::ended);
    connect(_film, &Film::failed, this, &Video::failed);
    _film->SetLoop(_loop);
    _film->SetMuted(_muted);
    if (play) _film->Play();
}

void Video::Stop() {
    if (_film) Destroy(_film);
    _film = nullptr;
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
