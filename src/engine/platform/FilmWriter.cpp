#include "engine/platform/FilmWriter.h"

#include <QDir>
#include <QFile>
#include <QFileInfo>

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

}  // namespace

struct FilmWriter::Encoder {
    std::unique_ptr<AVFormatContext, Closed> film;
    std::unique_ptr<AVCodecContext, Freed<avcodec_free_context>> codec;
    std::unique_ptr<AVFrame, Freed<av_frame_free>> frame{av_frame_alloc()};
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
        codec->colorspace = AVCOL_SPC_SMPTE170M;  // as the conversion below has it
        codec->color_range = AVCOL_RANGE_MPEG;
        codec->time_base = {1, rate};
        codec->framerate = {rate, 1};
        codec->gop_size = rate;
        codec->bit_rate = 12'000'000;  // for a codec that knows no quality
        if (film->oformat->flags & AVFMT_GLOBALHEADER) codec->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
        AVDictionary* options = nullptr;
        if (kind->id == AV_CODEC_ID_H264) {
            av_dict_set(&options, "preset", "veryfast", 0);
            av_dict_set(&options, "crf", "23", 0);
            codec->bit_rate = 0;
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
                                     codec->pix_fmt, SWS_BILINEAR, nullptr, nullptr, nullptr));
        return colours && av_frame_get_buffer(frame.get(), 0) >= 0 &&
               avio_open(&film->pb, file.constData(), AVIO_FLAG_WRITE) >= 0 &&
               avformat_write_header(film.get(), nullptr) >= 0;
    }

    // No picture: what the encoder still holds.
    bool Encode(const AVFrame* picture) {
        int result = avcodec_send_frame(codec.get(), picture);
        while (result >= 0) {
            result = avcodec_receive_packet(codec.get(), packet.get());
            if (result == AVERROR(EAGAIN) || result == AVERROR_EOF) return true;
            if (result < 0) break;
            packet->duration = 1;
            av_packet_rescale_ts(packet.get(), codec->time_base, film->streams[0]->time_base);
            result = av_interleaved_write_frame(film.get(), packet.get());
        }
        return false;
    }
};

FilmWriter::FilmWriter(const QString& file, QSize size, int rate)
    : _file(file), _part(file + QStringLiteral(".part")), _encoder(std::make_unique<Encoder>()) {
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
    const bool isWritten = _encoder->Encode(frame);
    ++frame->pts;
    return Keep(isWritten);
}

bool FilmWriter::Keep(bool good) {
    if (good) return true;
    LogError(QStringLiteral("a picture of %1 could not be written").arg(_file));
    _encoder.reset();
    return false;
}

bool FilmWriter::Finish() {
    if (!_encoder || !Keep(_encoder->Encode(nullptr))) return false;
    const bool isWhole = av_write_trailer(_encoder->film.get()) >= 0 && avio_closep(&_encoder->film->pb) >= 0;
    _encoder.reset();
    return isWhole && (!QFile::exists(_file) || QFile::remove(_file)) && QFile::rename(_part, _file);
}

}  // namespace engine
