// A page of 40 pictures is opened and closed 500 times. Once the cache is filled, the process must not grow by more
// than 5 %: the counter `grown` tells by how many per cent it did.
#include <benchmark/benchmark.h>

#include <QGuiApplication>
#include <QTemporaryDir>

#include "Frames.h"
#include "engine/ui/Templates.h"
#include "engine/ui/Widgets.h"

using namespace engine;

namespace {

QTemporaryDir* g_folder = nullptr;

// The page is a local, so it is closed by leaving the function; a caller needs no step of its own
// for that.
void OpenAndClose() {
    QQuickItem page(Stage::Current()->Canvas());
    std::vector<Picture*> pictures;
    for (int i = 0; i < 40; ++i) {
        // Eight to a row, 240 apart: picture 13 is in column 5 of row 1, at x 1280 and y 320.
        const QVariantMap place{{"x", 80 + i % 8 * 240}, {"y", 80 + i / 8 * 240}, {"width", 224}, {"height", 224}};
        pictures.push_back(Templates::Create<Picture>(QStringLiteral("UI/Widgets/Picture"), &page, place));
        pictures.back()->SetFile(g_folder->filePath(QStringLiteral("%1.jpg").arg(i)));
    }
    // Waits until every picture reports 1, so that no page is closed with pictures still on their
    // way.
    FrameLoop::Instance().StepUntil([&] {
        return std::all_of(pictures.begin(), pictures.end(), [](const Picture* p) { return p->Shown() == 1; });
    });
    Stage::Current()->Capture();
}

void PageOfPictures(benchmark::State& state) {
    // Twenty rounds fill the cache first; measured from an empty one, `before` would be too small
    // and the growth too large.
    for (int i = 0; i < 20; ++i) OpenAndClose();
    const double before = Megabytes();
    for (auto _ : state) OpenAndClose();
    state.counters["MB"] = before;
    // From 200 MB to 208 MB gives 4.
    state.counters["grown"] = 100 * (Megabytes() - before) / before;
}
BENCHMARK(PageOfPictures)->Iterations(500)->Unit(benchmark::kMillisecond);

}  // namespace

int main(int argc, char** argv) {
    qputenv("QSG_RENDER_LOOP", "basic");
    QGuiApplication app(argc, argv);
    FrameLoop::Instance().SetManual(true);
    RegisterWidgets();
    QTemporaryDir folder;
    g_folder = &folder;
    for (int i = 0; i < 40; ++i) {
        QImage image(1024, 1024, QImage::Format_RGB32);
        for (int y = 0; y < image.height(); ++y) {
            auto line = reinterpret_cast<QRgb*>(image.scanLine(y));
            // Red and green end at 255. Blue runs far beyond, and qRgb keeps its low eight bits,
            // which makes repeating bands; `i * 6` shifts them, so each file differs.
            for (int x = 0; x < image.width(); ++x) line[x] = qRgb(x / 4, y / 4, (x * y >> 8) + i * 6);
        }
        image.save(folder.filePath(QStringLiteral("%1.jpg").arg(i)));
    }
    Stage stage;
    stage.show();
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
