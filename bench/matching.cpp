// A finger drags and two fingers zoom one of four slabs of 4,096 pixels, against the same page at rest.
#include <benchmark/benchmark.h>

#include "Frames.h"
#include "Visit.h"
#include "engine/ui/Child.h"
#include "engine/ui/Toggle.h"
#include "tools/matching/MultiPieceView.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;

namespace {

// Set by main() before the benchmarks run; all three work on this one page, one after the other.
tools::MultiPieceView* g_page = nullptr;

// Hands the input to the frame, so that its cost is part of the time taken. Steps count from 1 and
// start anew in each run.
void Run(benchmark::State& state, const std::function<void(int step)>& input) {
    Frames frames;
    double worst = 0;
    int step = 0;
    for (auto _ : state) {
        const double cost = frames.Next([&] { input(++step); });
        worst = std::max(worst, cost);
        state.SetIterationTime(cost / 1000);
    }
    state.counters["worst_ms"] = worst;
}

void Rest(benchmark::State& state) {
    // Asks for a repaint, so that the page at rest has a frame to draw too.
    Run(state, [](int) { g_page->update(); });
}
void Drag(benchmark::State& state) {
    auto piece = qobject_cast<tools::PieceItem*>(Child(g_page, u"Bg/Canvas/Pieces")->childItems().at(1));
    // Sends the signal directly, without touch events. In 100 steps x is 3 for 50 of them and -3
    // for the other 50, which cancel out, while y stays 1.
    Run(state, [piece](int step) { Q_EMIT piece->moved(QPointF(step % 100 < 50 ? 3 : -3, 1)); });
}
void Zoom(benchmark::State& state) {
    g_page->BeginZoom();
    // The factor climbs by 0.01 a step up to 1.99 and falls back to 1 at step 100.
    Run(state, [](int step) { g_page->Zoom(1 + step % 100 / 100.0); });
}
BENCHMARK(Rest)->UseManualTime()->Iterations(300)->Unit(benchmark::kMillisecond);
BENCHMARK(Drag)->UseManualTime()->Iterations(300)->Unit(benchmark::kMillisecond);
BENCHMARK(Zoom)->UseManualTime()->Iterations(300)->Unit(benchmark::kMillisecond);

}  // namespace

int main(int argc, char** argv) {
    qputenv("QSG_RENDER_LOOP", "basic");
    QGuiApplication application(argc, argv);
    Visit visit;
    ui::ViewManager::Instance().Open(ui::ShortCutToolViewUI());
    g_page = qobject_cast<tools::MultiPieceView*>(ui::ViewManager::Instance().Open(ui::MultiPieceViewUI()));
    Child<UIToggle>(g_page, u"Bg/PieceTypeGroup/Four")->SetIsOn(true);
    QImage slab(4096, 4096, QImage::Format_RGBA8888);
    for (int y = 0; y < slab.height(); ++y) {
        auto row = reinterpret_cast<quint32*>(slab.scanLine(y));
        // The top byte is alpha on a little-endian machine. The largest product, 4095 * 4095 =
        // 16,769,025, stays below 2^24, so it never reaches that byte and each pixel is opaque.
        for (int x = 0; x < slab.width(); ++x) row[x] = 0xFF000000u | quint32(x * y);
    }
    records::SceneProduct stone;
    stone._id = stone._name = QStringLiteral("slab");
    stone._width = stone._height = 3000;
    g_page->ImportProduct(stone, std::make_shared<Texture>(slab));
    // Taps the same piece that Drag moves later.
    Q_EMIT qobject_cast<tools::PieceItem*>(Child(g_page, u"Bg/Canvas/Pieces")->childItems().at(1))->tapped();
    // At least 1.2 seconds of frames, so that work begun by the import can run before anything is
    // measured.
    for (int i = 0; i < 120; ++i) {
        Frames().Next();
        QThread::msleep(10);
    }
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
