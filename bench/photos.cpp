// 100 photos of 12 megapixels become products of the user's own: how long it takes beside decoding, scaling and
// encoding them alone, as many at a time. `longest` is the main thread's longest frame, in milliseconds.
#include <benchmark/benchmark.h>

#include <QBuffer>
#include <QElapsedTimer>
#include <QGuiApplication>
#include <QTemporaryDir>

#include "Frames.h"
#include "account/Register.h"
#include "cloud/OwnProducts.h"
#include "cloud/Register.h"
#include "data/SqlMgr.h"
#include "engine/core/Worker.h"
#include "engine/platform/Device.h"
#include "engine/ui/Widgets.h"
#include "ui/Register.h"
#include "util/Util.h"

using namespace engine;

namespace {

constexpr int kPhotos = 100, kAtOnce = 4;
// Filled once in main() and only read afterwards, so the workers can share it without a lock.
QByteArray g_photo;

QByteArray Photo() {
    QImage image(4000, 3000, QImage::Format_RGB32);
    for (int y = 0; y < image.height(); ++y) {
        auto line = reinterpret_cast<QRgb*>(image.scanLine(y));
        // Red reaches at most 3999 / 16 + 6 = 255 and green 2999 / 12 = 249, so neither wraps. The
        // products add fine detail to the smooth ramps, which gives the encoder and decoder more
        // to do than a plain gradient.
        for (int x = 0; x < image.width(); ++x) line[x] = qRgb(x / 16 + (x * y >> 9) % 7, y / 12, (x * y >> 12) & 255);
    }
    QBuffer bytes;
    image.save(&bytes, "JPG", 90);
    return bytes.data();
}

void Alone(benchmark::State& state) {
    for (auto _ : state) {
        int started = 0, done = 0;
        while (done < kPhotos) {
            // Keeps four photos in work: with 7 started and 4 done, three are running and one more
            // may start.
            while (started < kPhotos && started - done < kAtOnce) {
                ++started;
                // The callback writes to a local of this pass. That holds because the outer loop
                // ends only when all 100 callbacks have counted.
                OnWorker([] {
                    // Each photo of 4000 x 3000 shrinks to 256 x 192, as the ratio is kept.
                    QBuffer png;
                    return DecodeImage(g_photo)
                        .scaled(256, 256, Qt::KeepAspectRatio, Qt::SmoothTransformation)
                        .save(&png, "PNG");
                }).Then([&done](bool) { ++done; });
            }
            FrameLoop::Instance().Step();
        }
    }
}
BENCHMARK(Alone)->Iterations(1)->Unit(benchmark::kMillisecond)->UseRealTime();

void AsProducts(benchmark::State& state) {
    Frames frames;
    double longest = 0;
    for (auto _ : state) {
        state.PauseTiming();
        for (int i = 0; i < 3; ++i) frames.Next();  // the window's first frames do not count
        std::vector<records::StoneAddData> photos;
        for (int i = 0; i < kPhotos; ++i) {
            const QString name = QStringLiteral("%1.jpg").arg(i);
            QFile file(util::Util::MultiAlbumPath() + name);
            // The files are written while the clock is paused; only what happens to them
            // afterwards counts.
            if (file.open(QIODevice::WriteOnly)) file.write(g_photo);
            photos.push_back({QString::number(i),
                              name,
                              QStringLiteral("3180"),
                              QStringLiteral("1580"),
                              QStringLiteral("大理石"),
                              {}});
        }
        state.ResumeTiming();
        // The table itself tells how far the work is: a photo counts as finished once its row can
        // be read.
        const auto stored = [] {
            return int(data::SqlMgr::Instance()
                           .QueryList<data::SqliMode>(QStringLiteral("select id from TCustomizeProduct"))
                           .size());
        };
        // Tops up to four unfinished photos, runs a frame, then counts the rows again. With 10
        // added and 8 stored, two more go in. The query adds to the total time but not to
        // `longest`, which covers the frame alone.
        for (int added = 0, here = 0; here < kPhotos; here = stored()) {
            while (added < kPhotos && added - here < kAtOnce) cloud::AddPhoto(photos[added++]);
            longest = std::max(longest, frames.Next());
        }
    }
    state.counters["longest"] = longest;
}
// One pass only: the rows of the first would still be in the table, and a second would end after
// its first frame.
BENCHMARK(AsProducts)->Iterations(1)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace

int main(int argc, char** argv) {
    qputenv("QSG_RENDER_LOOP", "basic");
    QGuiApplication app(argc, argv);
    FrameLoop::Instance().SetManual(true);
    const QTemporaryDir folder;
    // Both overrides come before the modules are bound and the tables made, so that files go to
    // the temporary folder and the device counts as offline.
    Device::Override(QStringLiteral("persistentPath"), folder.path());
    Device::Override(QStringLiteral("reachability"), QStringLiteral("none"));
    ui::Register();
    Stage stage;
    stage.show();
    // Has to exist before the modules are bound to it and before Inject() asks for the user model.
    Context context;
    account::Bind(context);
    cloud::Bind(context);
    Inject<models::IUserModel>()->AutoCloud = 0;
    data::SqlMgr::Instance().CreateTables(data::SqlMgr::ServerTables());
    g_photo = Photo();
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
