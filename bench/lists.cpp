// The time that a frame costs the main thread while cells fly past: everything but drawing, so also the work on texts
// and pictures before they are drawn. `median` and `worst` are milliseconds of a frame, `made` the cells made
// meanwhile.
//
// PlainGrid is the baseline: Qt Quick's own grid with the same cards.
#include <benchmark/benchmark.h>

#include <QGuiApplication>
#include <QPainter>
#include <QTemporaryDir>

#include "Frames.h"
#include "engine/ui/Child.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"
#include "engine/ui/Widgets.h"

using namespace engine;

namespace {

constexpr int kPictures = 60;
// Borrowed from a local of main(), which fills the folder before the benchmarks run and keeps it
// until they have ended.
QTemporaryDir* g_folder = nullptr;

// Sets every text and the visibility from the index alone, false as well as true, so a card that
// was filled for another index before keeps nothing of it.
void FillCard(int index, QQuickItem* card) {
    // The cards share the 60 files in turn: card 125 takes 5.jpg.
    Child<Picture>(card, u"Picture")->SetFile(g_folder->filePath(QStringLiteral("%1.jpg").arg(index % kPictures)));
    SetText(card, u"Name", QStringLiteral("现代客厅 %1").arg(index));
    SetText(card, u"Number", QStringLiteral("编号：SC-%1").arg(index));
    SetText(card, u"Stones", QStringLiteral("鱼肚白、黑金花、银貂 %1").arg(index % 7));
    Child(card, u"New")->setVisible(index % 5 == 0);
}

// Flicks again and again. The first seconds fill the cache of pictures.
void Fly(benchmark::State& state, QQuickItem* flickable, QQuickItem* cells) {
    Frames frames;
    // Asks for a new flick only once the last has come to rest, then runs a frame and returns its
    // milliseconds. The negative speed moves the content towards its end.
    const auto next = [&] {
        if (!flickable->property("moving").toBool()) {
            QMetaObject::invokeMethod(flickable, "flick", Q_ARG(double, 0), Q_ARG(double, -9000));
        }
        return frames.Next();
    };
    for (int i = 0; i < 200; ++i) next();
    // Counted after the 200 frames above, so that `made` leaves out the cells that the start
    // needed.
    const auto made = cells->childItems().size();
    std::vector<double> times;
    for (auto _ : state) {
        times.push_back(next());
        // The library takes seconds, the frames report milliseconds.
        state.SetIterationTime(times.back() / 1000);
    }
    std::sort(times.begin(), times.end());
    // With 600 frames this is element 300 of the sorted times, the upper of the two in the middle.
    // It needs at least one frame.
    state.counters["median"] = times[times.size() / 2];
    state.counters["worst"] = times.back();
    state.counters["made"] = double(cells->childItems().size() - made);
}

void PlainGrid(benchmark::State& state) {
    std::unique_ptr<QQuickItem> grid(Templates::Create(QStringLiteral("UI/Bench/PlainGrid"), Stage::Current()->Canvas(),
                                                       {{"folder", g_folder->path()}}));
    Fly(state, grid.get(), grid->property("contentItem").value<QQuickItem*>());
}

void Cards(benchmark::State& state) {
    std::unique_ptr<RecyclingGrid> grid(
        Templates::Create<RecyclingGrid>(QStringLiteral("UI/Bench/Grid"), Stage::Current()->Canvas()));
    grid->SetSpacing(32);
    grid->SetColumns({.count = 5, .itemWidth = 352});
    const bool staggered = state.range(1);
    // The remainder is taken before the sum: staggered cell 6 gets 400 + 222 % 200 = 422. Sizes so
    // run from 400 to 599, and neighbours differ.
    grid->SetCells(int(state.range(0)), {.name = [](int) { return "UI/Bench/SceneCard"; },
                                         .size = [=](int i) { return staggered ? 400. + i * 37 % 200 : 536.; },
                                         .fill = FillCard});
    // Starts a third of the way in, at cell 333 of 1000, so that there are cells on both sides.
    grid->MoveTo(int(state.range(0)) / 3);
    Fly(state, grid->childItems().first(), Child(grid.get(), u"Viewport/Content"));
}

// The list's own part of a step, with cells that hold nothing.
void Step(benchmark::State& state) {
    std::unique_ptr<RecyclingGrid> grid(
        Templates::Create<RecyclingGrid>(QStringLiteral("UI/Bench/Grid"), Stage::Current()->Canvas()));
    grid->SetColumns({.count = 5, .itemWidth = 352});
    grid->SetCells(int(state.range(0)),
                   {.name = [](int) { return "UI/Bench/Empty"; }, .size = [](int i) { return 400. + i * 37 % 200; }});
    const double length = grid->ContentLength() * 0.9;
    double position = 0;
    // Advances by 75 a step and starts again at 0 once past nine tenths of the length. No frame is
    // run here, so the library's own clock times the call alone.
    for (auto _ : state) grid->SetPosition(position = position > length ? 0 : position + 75);
}

// A fixed count, so that median and worst come from equally many frames in each grid.
BENCHMARK(PlainGrid)->UseManualTime()->Iterations(600)->Unit(benchmark::kMillisecond);
BENCHMARK(Cards)
    ->ArgNames({"cells", "staggered"})
    ->Args({1000, 0})
    ->Args({100'000, 0})
    ->Args({100'000, 1})
    ->UseManualTime()
    ->Iterations(600)
    ->Unit(benchmark::kMillisecond);
BENCHMARK(Step)->ArgName("cells")->Arg(1000)->Arg(100'000)->Unit(benchmark::kMicrosecond);

}  // namespace

int main(int argc, char** argv) {
    // Makes Qt Quick render on the main thread. It has to be set before the first window is made,
    // since Qt reads it then.
    qputenv("QSG_RENDER_LOOP", "basic");
    QGuiApplication app(argc, argv);
    FrameLoop::Instance().SetManual(true);
    RegisterWidgets();
    QTemporaryDir folder;
    g_folder = &folder;
    for (int i = 0; i < kPictures; ++i) {
        QImage image(704, 528, QImage::Format_RGB32);
        // The hues run from 0 to 59 * 6 = 354 and so stay below 360, the end of the range.
        image.fill(QColor::fromHsv(i * 6, 90, 200));
        // The painter is a temporary that ends with this statement, so the image is finished
        // before it is saved.
        QPainter(&image).drawText(QRect(0, 0, 704, 528), Qt::AlignCenter, QString::number(i));
        image.save(folder.filePath(QStringLiteral("%1.jpg").arg(i)));
    }
    Stage stage;
    stage.show();
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
