#include <QAudioDevice>
#include <QAudioOutput>
#include <QMediaDevices>
#include <QMediaPlayer>
#include <QQmlComponent>
#include <QVideoFrame>
#include <QVideoSink>

#include "engine/core/Log.h"
#include "engine/platform/Film.h"
#include "engine/ui/Templates.h"

namespace engine {

namespace {

constexpr qint64 kLastPicture = 100;

// Qt 6.4 shows the colours of large films (BT.709) too green, those of small ones (BT.601) as they are. The two
// standards are nearly the same, so the pictures of a large film are marked as those of a small one.
QVideoFrame InTrueColours(QVideoFrame picture) {
    QVideoFrameFormat format = picture.surfaceFormat();
    const bool isLarge = format.colorSpace() == QVideoFrameFormat::ColorSpace_Undefined && format.frameHeight() > 576;
    if (!isLarge && format.colorSpace() != QVideoFrameFormat::ColorSpace_BT709) return picture;
    format.setColorSpace(QVideoFrameFormat::ColorSpace_BT601);
    QVideoFrame copy(format);
    if (!picture.map(QVideoFrame::ReadOnly) || !copy.map(QVideoFrame::WriteOnly)) return picture;
    for (int plane = 0; plane < std::min(picture.planeCount(), copy.planeCount()); ++plane) {
        const int from = picture.bytesPerLine(plane), to = copy.bytesPerLine(plane);
        const int rows = std::min(picture.mappedBytes(plane) / from, copy.mappedBytes(plane) / to);
        for (int y = 0; y < rows; ++y)
            memcpy(copy.bits(plane) + y * to, picture.bits(plane) + y * from, size_t(std::min(from, to)));
    }
    copy.unmap();
    picture.unmap();
    return copy;
}

class MediaFilm : public Film {
 public:
    MediaFilm(const QUrl& source, QQuickItem* frame) : Film(frame) {
        QQmlComponent output(&Templates::Engine());
        output.setData("import QtQuick\nimport QtMultimedia\nVideoOutput { anchors.fill: parent }", {});
        _output.reset(Templates::Create(output, frame));
        if (_output) _output->setParent(nullptr);  // deleted with the film; the frame only shows it
        // Qt 6.4 crashes when it plays sound on a device that has none.
        if (!QMediaDevices::defaultAudioOutput().isNull()) _player.setAudioOutput(&_sound);
        if (!_output) return;
        if (qgetenv("QT_MEDIA_BACKEND") == "ffmpeg") {
            _player.setVideoSink(&_pictures);
            connect(&_pictures, &QVideoSink::videoFrameChanged, this,
                    [this](const QVideoFrame& picture) { Sink()->setVideoFrame(InTrueColours(picture)); });
        } else {  // on phones the pictures can only go to the screen
            _player.setVideoOutput(_output.get());
        }
        connect(Sink(), &QVideoSink::videoSizeChanged, this, [this] {
            if (!std::exchange(_shown, true)) Q_EMIT started();
        });
        connect(&_player, &QMediaPlayer::mediaStatusChanged, this, [this](QMediaPlayer::MediaStatus status) {
            if (status != QMediaPlayer::EndOfMedia) return;
            // Qt 6.4 counts loops, but stops at the first end all the same.
            if (_loop && _playing)
                QMetaObject::invokeMethod(&_player, &QMediaPlayer::play, Qt::QueuedConnection);
            else
                Q_EMIT ended();
        });
        // Queued, because the player reports a bad file before anybody listens.
        connect(
            &_player, &QMediaPlayer::errorOccurred, this,
            [this](QMediaPlayer::Error, const QString& text) {
                LogError(this, text);
                Q_EMIT failed();
            },
            Qt::QueuedConnection);
        _player.setSource(source);
    }

    void Play() override {
        _playing = true;
        _player.play();
    }
    void Pause() override {
        _playing = false;
        _player.pause();
    }
    // Stops a little before the end, where there is no picture any more. Some players know the length only later.
    void Seek(qint64 time) override {
        const qint64 last = std::max<qint64>(0, Duration() - kLastPicture);
        _player.setPosition(Duration() > 0 ? std::min(time, last) : time);
    }
    bool IsPlaying() const override { return _player.playbackState() == QMediaPlayer::PlayingState; }
    qint64 Time() const override { return _player.position(); }
    qint64 Duration() const override { return _player.duration(); }
    QSize FrameSize() const override { return _output ? Sink()->videoSize() : QSize(); }
    void SetLoop(bool loop) override { _loop = loop; }
    void SetMuted(bool muted) override { _sound.setMuted(muted); }

 private:
    QVideoSink* Sink() const { return _output->property("videoSink").value<QVideoSink*>(); }

    std::unique_ptr<QQuickItem> _output;
    QAudioOutput _sound;
    QVideoSink _pictures;
    QMediaPlayer _player;
    bool _shown = false, _loop = false, _playing = false;
};

}  // namespace

void ChooseMediaBackend() {
#if defined(Q_OS_LINUX) && !defined(Q_OS_ANDROID)
    // Qt's first choice there needs codecs that few desktops have, and waits for ever without them.
    if (!qEnvironmentVariableIsSet("QT_MEDIA_BACKEND")) qputenv("QT_MEDIA_BACKEND", "ffmpeg");
#endif
}

Film* OpenMediaFilm(const QUrl& source, QQuickItem* frame) {
    ChooseMediaBackend();
    return new MediaFilm(source, frame);
}

}  // namespace engine
