#include "engine/platform/FilmWriter.h"

#include <QDir>
#include <QFile>
#include <QFileInfo>
#include <QTemporaryFile>
#include <QUuid>

#include "engine/core/Log.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/opt.h>
#include <libswscale/swscale.h>
}

namespace engine {

namespace {

template <auto free>
struct Freed {
    template <class T>
    void operator()(T* object) const {
        free(&object);
    }
};

struct Closed {
    void operator()(AVFormatContext* film) const {
        avio_closep(&film->pb);
        avformat_free_context(film);
    }
};

using Codec = std::unique_ptr<AVCodecContext, Freed<avcodec_free_context>>;
using Frame = std::unique_ptr<AVFrame, Freed<av_frame_free>>;

// Reads the samples of a piece of music, and begins again when it ends.
struct Music {
    std::unique_ptr<AVFormatContext, Freed<avformat_close_input>> file;
    Codec codec;
    Frame frame{av_frame_alloc()};
    std::unique_ptr<AVPacket, Freed<av_packet_free>> packet{av_packet_alloc()};
    int track = -1;

    bool Open(const QByteArray& name) {
        AVFormatContext* opened = nullptr;
        if (avformat_open_input(&opened, name.constData(), nullptr, nullptr) < 0) return false;
        file.reset(opened);
        avformat_find_stream_info(opened, nullptr);
        const AVCodec* kind = nullptr;
        track = av_find_best_stream(opened, AVMEDIA_TYPE_AUDIO, -1, -1, &kind, 0);
        if (track < 0 || !kind) return false;
        codec.reset(avcodec_alloc_context3(kind));
        return avcodec_parameters_to_context(codec.get(), opened->streams[track]->codecpar) >= 0 &&
               avcodec_open2(codec.get(), kind, nullptr) >= 0;
    }
    // Reads the next samples into `frame`.
    bool Read() {
        for (int starts = 0; starts < 2;) {
            const int result = avcodec_receive_frame(codec.get(), frame.get());
            if (result >= 0) return true;
            if (result != AVERROR(EAGAIN)) return false;
            if (av_read_frame(file.get(), packet.get()) < 0) {
                ++starts;
                if (av_seek_frame(file.get(), track, 0, AVSEEK_FLAG_BACKWARD) < 0) return false;
                continue;
            }
            const int sent = packet->stream_index == track ? avcodec_send_packet(codec.get(), packet.get()) : 0;
            av_packet_unref(packet.get());
            if (sent < 0) return false;
        }
        return false;
    }
};

constexpr double kFade = 2;  // seconds in which the music fades out

}  // namespace

struct FilmWriter::Encoder {
    std::unique_ptr<AVFormatContext, Closed> film;
    Codec codec;
    Frame frame{av_frame_alloc()};
    std::unique_ptr<AVPacket, Freed<av_packet_free>> packet{av_packet_alloc()};
    std::unique_ptr<SwsContext, decltype(&sws_freeContext)> colours{nullptr, sws_freeContext};

    bool Open(const QByteArray& file, QSize size, int rate) {
        av_log_set_level(AV_LOG_ERROR);
        AVFormatContext* made = nullptr;
        avformat_alloc_output_context2(&made, nullptr, "mp4", file.constData());
        film.reset(made);
        const AVCodec* kind = avcodec_find_encoder(AV_CODEC_ID_H264);
        if (!kind) kind = avcodec_find_encoder(AV_CODEC_ID_MPEG4);
        AVStream* stream = film && kind ? avformat_new_stream(film.get(), nullptr) : nullptr;
        if (!stream) return false;

        codec.reset(avcodec_alloc_context3(kind));
        codec->width = size.width();
        codec->height = size.height();
        codec->pix_fmt = AV_PIX_FMT_YUV420P;
        codec->colorspace = AVCOL_SPC_BT709;  // players assume this in a film of this size
        codec->color_primaries = AVCOL_PRI_BT709;
        codec->color_trc = AVCOL_TRC_BT709;
        codec->color_range = AVCOL_RANGE_MPEG;
        codec->time_base = {1, rate};
        codec->framerate = {rate, 1};
        codec->gop_size = rate;
        codec->bit_rate = 12'000'000;  // for a codec that has no setting for quality
        if (film->oformat->flags & AVFMT_GLOBALHEADER) codec->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
        AVDictionary* options = nullptr;
        if (kind->id == AV_CODEC_ID_H264) {
            av_dict_set(&options, "preset", "veryfast", 0);
            av_dict_set(&options, "crf", "23", 0);
            codec->bit_rate = 0;
            codec->thread_count = 3;  // each holds several pictures, and drawing them takes longer anyway
        }
        const int opened = avcodec_open2(codec.get(), kind, &options);
        av_dict_free(&options);
        if (opened < 0 || avcodec_parameters_from_context(stream->codecpar, codec.get()) < 0) return false;
        stream->time_base = codec->time_base;
        stream->avg_frame_rate = codec->framerate;

        frame->format = codec->pix_fmt;
        frame->width = codec->width;
        frame->height = codec->height;
        frame->pts = 0;
        colours.reset(sws_getContext(codec->width, codec->height, AV_PIX_FMT_BGRA, codec->width, codec->height,
                                     codec->pix_fmt, SWS_BILINEAR | SWS_ACCURATE_RND, nullptr, nullptr, nullptr));
        const int* matrix = sws_getCoefficients(SWS_CS_ITU709);
        return colours && sws_setColorspaceDetails(colours.get(), matrix, 1, matrix, 0, 0, 1 << 16, 1 << 16) >= 0 &&
               av_frame_get_buffer(frame.get(), 0) >= 0 && avio_open(&film->pb, file.constData(), AVIO_FLAG_WRITE) >= 0;
    }

    // Writes the head of the film, once, when it is known what the film holds.
    bool Begin() {
        if (hasBegun) return true;
        film->max_interleave_delta = 0;  // the music is kept back until its pictures come
        return hasBegun = avformat_write_header(film.get(), nullptr) >= 0;
    }

    bool AddPicture() { return Begin() && Encode(codec.get(), 0, frame.get()); }

    // Writes all the music, before the first picture.
    bool AddMusic(const QByteArray& file, double seconds) {
        Music music;
        const AVCodec* kind = avcodec_find_encoder(AV_CODEC_ID_AAC);
        AVStream* stream = kind && !hasBegun && music.Open(file) ? avformat_new_stream(film.get(), nullptr) : nullptr;
        if (!stream) return false;
        const Codec sound(avcodec_alloc_context3(kind));
        sound->sample_fmt = music.codec->sample_fmt;
        sound->sample_rate = music.codec->sample_rate;
        sound->time_base = {1, sound->sample_rate};
        sound->bit_rate = 128'000;
        if (film->oformat->flags & AVFMT_GLOBALHEADER) sound->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
        if (av_channel_layout_copy(&sound->ch_layout, &music.codec->ch_layout) < 0 ||
            avcodec_open2(sound.get(), kind, nullptr) < 0 ||
            sound->frame_size !=
                music.file->streams[music.track]->codecpar->frame_size ||  // samples are passed on in the same portions
            avcodec_parameters_from_context(stream->codecpar, sound.get()) < 0 ||
            !Begin())
            return false;
        const auto end = qint64(seconds * sound->sample_rate);
        for (qint64 at = 0; at < end;) {
            if (!music.Read()) return false;
            AVFrame* samples = music.frame.get();
            if (samples->nb_samples != sound->frame_size) continue;  // the incomplete portion at the end of the piece
            const double loudness = std::clamp((seconds - double(at) / sound->sample_rate) / kFade, 0.0, 1.0);
            if (av_frame_make_writable(samples) < 0) return false;
            for (int side = 0; side < sound->ch_layout.nb_channels; ++side) {
                auto* values = reinterpret_cast<float*>(samples->extended_data[side]);
                for (int i = 0; i < samples->nb_samples; ++i) values[i] *= float(loudness);
            }
            samples->pts = at;
            at += samples->nb_samples;
            if (!Encode(sound.get(), stream->index, samples)) return false;
        }
        return Encode(sound.get(), stream->index, nullptr);
    }

    // Without a `picture`, writes what the codec still holds.
    bool Encode(AVCodecContext* with, int stream, const AVFrame* picture) {
        int result = avcodec_send_frame(with, picture);
        while (result >= 0) {
            result = avcodec_receive_packet(with, packet.get());
            if (result == AVERROR(EAGAIN) || result == AVERROR_EOF) return true;
            if (result < 0) break;
            packet->stream_index = stream;
            packet->duration = std::max<int64_t>(1, packet->duration);
            av_packet_rescale_ts(packet.get(), with->time_base, film->streams[stream]->time_base);
            result = av_interleaved_write_frame(film.get(), packet.get());
        }
        return false;
    }
    bool hasBegun = false;
};

FilmWriter::FilmWriter(const QString& file, QSize size, int rate)
    : _file(file),
      // A name of its own, as another writer of the same film may just be giving up.
      _part(QStringLiteral("%1.%2.part").arg(file, QUuid::createUuid().toString(QUuid::WithoutBraces))),
      _encoder(std::make_unique<Encoder>()) {
    QDir().mkpath(QFileInfo(file).path());
    if (_encoder->Open(QFile::encodeName(_part), Even(size), rate)) return;
    LogError(QStringLiteral("no film can be written to %1").arg(file));
    _encoder.reset();
}

FilmWriter::~FilmWriter() {
    _encoder.reset();
    QFile::remove(_part);
}

bool FilmWriter::Add(const QImage& picture) {
    if (!_encoder) return false;
    AVFrame* frame = _encoder->frame.get();
    const QSize size(frame->width, frame->height);
    QImage source = picture.convertToFormat(QImage::Format_RGB32);
    if (source.size() != size) source = source.scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    if (source.isNull() || av_frame_make_writable(frame) < 0) return Keep(false);
    const uint8_t* const rows[] = {source.constBits()};
    const int strides[] = {int(source.bytesPerLine())};
    sws_scale(_encoder->colours.get(), rows, strides, 0, size.height(), frame->data, frame->linesize);
    const bool isWritten = _encoder->AddPicture();
    ++frame->pts;
    return Keep(isWritten);
}

bool FilmWriter::AddMusic(const QString& file, double seconds) {
    QFile music(file);
    // Only a file that is compiled in needs a copy.
    const std::unique_ptr<QTemporaryFile> copy(QTemporaryFile::createNativeFile(music));
    return _encoder && Keep(_encoder->AddMusic(QFile::encodeName(copy ? copy->fileName() : file), seconds));
}

bool FilmWriter::Keep(bool good) {
    if (good) return true;
    LogError(QStringLiteral("%1 could not be written").arg(_file));
    _encoder.reset();
    return false;
}

bool FilmWriter::Finish() {
    if (!_encoder || !Keep(_encoder->Encode(_encoder->codec.get(), 0, nullptr))) return false;
    const bool isWhole = av_write_trailer(_encoder->film.get()) >= 0 && avio_closep(&_encoder->film->pb) >= 0;
    _encoder.reset();
    return isWhole && (!QFile::exists(_file) || QFile::remove(_file)) && QFile::rename(_part, _file);
}

}  // namespace engine
