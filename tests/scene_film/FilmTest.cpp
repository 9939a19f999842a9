#include <QTemporaryDir>

#include "engine/platform/Device.h"
#include "engine/platform/FilmWriter.h"
#include "engine/scene/CameraView.h"
#include "engine/ui/Slider.h"
#include "scene/Register.h"
#include "scene/film/SceneDownloadedView.h"
#include "scene_core/Room.h"
#include "testing/Difference.h"
#include "testing/Keyboard.h"
#include "testing/SmallDisk.h"
#include "util/AnalyticsMgr.h"
#include "util/Util.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswscale/swscale.h>
}

using namespace engine;
using namespace scene;

namespace {

// A film as a player shows it: its pictures, made small, and the loudness of its music.
struct Played {
    QSize size;
    double seconds = 0;
    std::vector<QImage> pictures;
    std::vector<float> loudness;  // 43 times a second
};

AVCodecContext* OpenCodec(const AVCodecParameters* track) {
    AVCodecContext* codec = avcodec_alloc_context3(nullptr);
    avcodec_parameters_to_context(codec, track);
    avcodec_open2(codec, avcodec_find_decoder(track->codec_id), nullptr);
    return codec;
}

Played Play(const QString& file) {
    Played played;
    AVFormatContext* film = nullptr;
    if (avformat_open_input(&film, QFile::encodeName(file).constData(), nullptr, nullptr) < 0) return played;
    avformat_find_stream_info(film, nullptr);
    const AVCodecParameters* video = film->streams[0]->codecpar;
    played.size = {video->width, video->height};
    played.seconds = double(film->duration) / AV_TIME_BASE;
    AVCodecContext *codec = OpenCodec(video),
                   *sound = film->nb_streams > 1 ? OpenCodec(film->streams[1]->codecpar) : nullptr;
    SwsContext* colours =
        sws_getContext(video->width, video->height, codec->pix_fmt, 90, 72, AV_PIX_FMT_BGRA,
                       SWS_BILINEAR | SWS_ACCURATE_RND | SWS_FULL_CHR_H_INT, nullptr, nullptr, nullptr);
    const int* matrix = sws_getCoefficients(video->color_space);
    sws_setColorspaceDetails(colours, matrix, 0, matrix, 1, 0, 1 << 16, 1 << 16);
    AVPacket* packet = av_packet_alloc();
    AVFrame* frame = av_frame_alloc();
    for (bool more = true; more;) {
        more = av_read_frame(film, packet) >= 0;
        avcodec_send_packet(more && packet->stream_index == 1 ? sound : codec, more ? packet : nullptr);
        av_packet_unref(packet);
        while (sound && avcodec_receive_frame(sound, frame) >= 0) {
            const auto* samples = reinterpret_cast<const float*>(frame->data[0]);
            played.loudness.push_back(*std::max_element(samples, samples + frame->nb_samples));
        }
        while (avcodec_receive_frame(codec, frame) >= 0) {
            QImage picture(90, 72, QImage::Format_RGB32);
            uint8_t* const rows[] = {picture.bits()};
            const int strides[] = {int(picture.bytesPerLine())};
            sws_scale(colours, frame->data, frame->linesize, 0, video->height, rows, strides);
            played.pictures.push_back(picture);
        }
    }
    av_frame_free(&frame);
    av_packet_free(&packet);
    sws_freeContext(colours);
    avcodec_free_context(&codec);
    avcodec_free_context(&sound);
    avformat_close_input(&film);
    return played;
}

class Film : public RoomTest {
 protected:
    Film() {
        BindCamera(context);
        BindShortcuts(context);
        BindMaterials(context);
        BindFilm(context);
        BindWorkspace(context);
        Resize({2048, 1536});
        KnowsRooms();
        QDir(Device::AlbumPath()).removeRecursively();
    }

    static QQuickItem* Part(const QString& path) { return Child(View(ui::SceneDownloadedUI()), path); }
    static QStringList Album() { return QDir(Device::AlbumPath()).entryList(QDir::Files); }
    void OpenRecorder() {
        for (int taps = 0; taps < 2; ++taps) Tap(Child(View(ui::Scene3dHomeViewUI()), u"Right/Rect/Unfold/Btn_Film"));
        ASSERT_TRUE(Until([] { return View(ui::SceneDownloadedUI()); }));
        Pass(0.4);
    }
    static void SetSlider(const char* name, double value) {
        Child<UISlider>(Part("TopMenu/Rect/Settings/Viewport/Content"), QString::fromLatin1(name) + "/Slider")
            ->SetValue(value);
    }
    // Records a film of three seconds, the shortest one.
    Played Record() {
        SetSlider("VideoDuration", 3);
        Tap(Part("TopMenu/Rect/ExportBtn"));
        Pass(0.5);
        testing_ui::Look("film-recording");
        EXPECT_TRUE(Until([] { return Box(); }, 1500));
        EXPECT_EQ(Message(), "视频已保存到相册");
        EXPECT_EQ(Album().size(), 1);
        return Play(Device::AlbumPath() + '/' + Album().value(0));
    }
};

}  // namespace

TEST(FilmWriter, LeavesNothingOnAFullDisk) {
    const QTemporaryDir folder;
    SmallDisk disk(folder.path(), 256);
    if (!disk.IsMounted()) GTEST_SKIP() << SmallDisk::kWhy;
    const QString file = folder.filePath("film.mp4");
    QImage noise(320, 241, QImage::Format_RGB32);
    bool isGood = true;
    {
        FilmWriter film(file, noise.size(), 30);
        for (int i = 0; i < 90; ++i) {
            for (int y = 0; y < noise.height(); ++y)
                for (int x = 0; x < noise.width(); ++x) noise.setPixel(x, y, QRandomGenerator::global()->generate());
            isGood = film.Add(noise) && isGood;
        }
        isGood = film.Finish() && isGood;
    }
    EXPECT_FALSE(isGood);
    EXPECT_EQ(QDir(folder.path()).entryList(QDir::Files), QStringList());
}

TEST(FilmWriter, BeginsAnewBeforeTheLastFilmIsGivenUp) {
    const QTemporaryDir folder;
    const QString file = folder.filePath("film.mp4");
    QImage picture(64, 48, QImage::Format_RGB32);
    picture.fill(Qt::gray);
    auto stopped = std::make_unique<FilmWriter>(file, picture.size(), 30);
    EXPECT_TRUE(stopped->Add(picture));
    FilmWriter film(file, picture.size(), 30);
    stopped.reset();
    EXPECT_TRUE(film.Add(picture) && film.Finish());
    EXPECT_EQ(Play(file).pictures.size(), 1u);
}

TEST(FilmWriter, MusicBeginsAgainInALongFilm) {
    const QTemporaryDir folder;
    const QString file = folder.filePath("film.mp4");
    QImage picture(64, 48, QImage::Format_RGB32);
    picture.fill(Qt::gray);
    FilmWriter film(file, picture.size(), 1);
    ASSERT_TRUE(film.AddMusic(":/SceneMusic/Music1.m4a", 60)) << "a film of 60 seconds, with a piece of 44";
    for (int second = 0; second < 60; ++second) film.Add(picture);
    EXPECT_TRUE(film.Finish());
    const Played played = Play(file);
    EXPECT_NEAR(played.seconds, 60, 0.2);
    ASSERT_NEAR(played.loudness.size(), 60 * 43, 50);
    EXPECT_GT(played.loudness[55 * 43], 0.05);
}

TEST_F(Film, AWalkThroughARoomIsAFilmInTheAlbum) {
    Open("1001");
    const float lens = Camera::Main()->Get().fieldOfView;
    const QVector3D ahead = Camera::Main()->GetNode()->Forward();
    OpenRecorder();
    Tap(Part("TopMenu/Rect/Settings/Viewport/Content/InputField"));
    Type("青檐空间设计");
    // A watermark stays in the film where it was put, also when it grows.
    QQuickItem* mark = Part("Film/WatermarkLabel");
    Drag(mark, {20, 20}, {900, 900});
    const QPointF corner(mark->x() + mark->width(), mark->y() + mark->height());
    EXPECT_EQ(corner, QPointF(1800, 1536));
    SetSlider("FontSize", 160);
    Pass(0.1);
    EXPECT_EQ(QPointF(mark->x() + mark->width(), mark->y() + mark->height()), corner);
    SetSlider("FontSize", 72);
    SetSlider("AutoSpeed", 30);
    Tap(Part("TopMenu/Rect/Settings/Viewport/Content/MusicSet/Row/Music1"));
    Pass(0.5);
    testing_ui::Look("film-settings");

    World::Instance().FindComponent<PanoramaLook>()->SetDirection({0, 90});  // it has turned by itself meanwhile
    std::optional<QVector3D> first;
    // The screen as it is while the 45th picture is taken.
    std::optional<Async<QImage>> screen;
    auto* recorder = static_cast<SceneDownloadedView*>(View(ui::SceneDownloadedUI()));
    QObject::connect(recorder, &SceneDownloadedView::changed, recorder, [&] {
        const double progress = recorder->property("progress").toDouble();
        if (!first && progress > 0) first = Camera::Main()->GetNode()->Forward();
        if (!screen && progress == 0.5) screen = Grab(Part("Film"), {1800, 1536});
    });

    // The application was ended during one film; another is still on its way into the album.
    QFile left(util::Util::GetAlbumPath() + "CaptureScreen_1.mp4.part"),
        last(util::Util::GetAlbumPath() + "CaptureScreen_2.mp4");
    EXPECT_TRUE(left.open(QIODevice::WriteOnly) && last.open(QIODevice::WriteOnly));
    EXPECT_TRUE(left.setFileTime(QDateTime::currentDateTime().addDays(-1), QFileDevice::FileModificationTime));

    const Played film = Record();
    EXPECT_FALSE(left.exists());
    EXPECT_TRUE(last.exists());
    EXPECT_GT(QVector3D::dotProduct(first.value(), ahead), 0.99f) << "it begins where the user looked";
    EXPECT_EQ(film.size, QSize(1800, 1536));
    EXPECT_NEAR(film.seconds, 3, 0.05);
    ASSERT_EQ(film.pictures.size(), 90u);
    // The view turns by the same angle from each picture to the next, whatever the device had to do meanwhile.
    std::vector<double> steps;
    for (size_t i = 1; i < film.pictures.size(); ++i)
        steps.push_back(Difference(film.pictures[i - 1], film.pictures[i]));
    std::sort(steps.begin(), steps.end());
    EXPECT_GT(steps.front(), 0.2);
    EXPECT_LT(steps.back(), 6 * steps[steps.size() / 2]);
    EXPECT_GT(Difference(film.pictures.front(), film.pictures.back()), 10);
    const QImage room = screen->Value().scaled(90, 72, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    EXPECT_LT(Difference(film.pictures[44], room), 3) << "stone has the colours that it has in the room";
    ASSERT_NEAR(film.loudness.size(), 130, 3);
    EXPECT_GT(film.loudness[40], 0.05);
    EXPECT_LT(film.loudness.back(), 0.01) << "the music ends with the film";

    const QVector3D filmed = Camera::Main()->GetNode()->Forward();
    Pass(0.5);
    EXPECT_NE(Camera::Main()->GetNode()->Forward(), filmed) << "the room turns on";
    Answer();
    EXPECT_FALSE(View(ui::SceneDownloadedUI()));
    EXPECT_TRUE(View(ui::Scene3dHomeViewUI())->isVisible());
    EXPECT_EQ(Camera::Main()->Get().fieldOfView, lens);
    EXPECT_GT(QVector3D::dotProduct(Camera::Main()->GetNode()->Forward(), ahead), 0.999f);
}

// A room with a single picture is filmed from one side to the other; a showroom turns.
TEST_F(Film, EveryKindOfRoomMoves) {
    for (const QString id : {"1005", "1007"}) {
        Open(id);
        const QVector3D eye = Camera::Main()->GetNode()->Position();
        OpenRecorder();
        testing_ui::Look("film-" + id);
        SetSlider("VideoDuration", 3);
        Tap(Part("TopMenu/Rect/ExportBtn"));
        const auto shot = [&] {
            const auto picture = Grab(Part("Film"), {90, 72});
            EXPECT_TRUE(Until([&] { return picture.Done(); }));
            return picture.Value();
        };
        const QImage first = shot();
        EXPECT_TRUE(Until([] { return View(ui::SceneDownloadedUI())->property("progress").toDouble() > 0.2; }));
        EXPECT_GT(Difference(first, shot()), 1) << id.toStdString();
        Tap(Part("TopMenu/ExportProgress/StopBtn"));
        Pass(0.5);
        EXPECT_TRUE(Album().isEmpty());
        Tap(Part("TopMenu/Rect/ReturnBtn"));
        EXPECT_TRUE(View(ui::Scene3dHomeViewUI())->isVisible());
        EXPECT_LT((Camera::Main()->GetNode()->Position() - eye).length(), 0.01) << "he is where he was";
    }
    Resize({2000, 900});
    OpenRecorder();
    testing_ui::Look("film-phone");
    testing_ui::ExpectInSightWhileWriting(Part("TopMenu/Rect/Settings/Viewport/Content/InputField"));
}

TEST_F(Film, ASingleViewNeedsRoomForItsPicture) {
    Open("1005");
    const QString place = util::Util::PicturesPath().chopped(1);
    QDir(place).removeRecursively();
    Put(place);
    for (int taps = 0; taps < 2; ++taps) Tap(Child(View(ui::Scene3dHomeViewUI()), u"Right/Rect/Unfold/Btn_Film"));
    ASSERT_TRUE(Until([] { return Box() || View(ui::SceneDownloadedUI()); }));
    EXPECT_FALSE(View(ui::SceneDownloadedUI()));
    EXPECT_EQ(Message(), "图片未能保存到相册，请检查设备的存储空间");
    QFile::remove(place);
}

// This also holds after another film, or a pinch in the room.
TEST_F(Film, ShowsAsMuchAsItsSettingSays) {
    Open("1001");
    for (const char* visit : {"first", "second"}) {
        OpenRecorder();
        EXPECT_FLOAT_EQ(Camera::Main()->Get().fieldOfView, 90) << visit;
        SetSlider("AutoCamerFov", 60);
        Pass(0.1);
        EXPECT_FLOAT_EQ(Camera::Main()->Get().fieldOfView, 60) << visit;
        Tap(Part("TopMenu/Rect/ReturnBtn"));
        Pass(0.5);
    }
}
