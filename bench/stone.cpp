// Stones between the library and an open room: looking for the surface under the finger, a frame of a drag, and a frame
// of a library of 5,000 stones that flies past; and stones that are laid. `median` and `worst` are milliseconds of the
// main thread, all but drawing. Idle, the same page without a finger, is the baseline.
#include <benchmark/benchmark.h>

#include <QtTest/QTest>

#include "Frames.h"
#include "Visit.h"
#include "engine/ui/Child.h"
#include "engine/ui/Grid.h"
#include "models/SceneSignals.h"
#include "scene/core/Products.h"
#include "scene/core/SceneMgr.h"
#include "scene/core/UndoRedoMgr.h"
#include "scene/materials/DraggingRaycast.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;
using data::SqlMgr;
using util::Util;

namespace {

constexpr char kRoom[] = "1002";  // the room with most triangles
constexpr int kStones = 5000;

QPoint Window(double x, double y) {
    return Stage::Current()->Canvas()->mapToScene({x, y}).toPoint();
}

void Measure(benchmark::State& state, const std::function<void(int frame)>& input) {
    Frames frames;
    for (int i = 0; i < 60; ++i) frames.Next([&] { input(i); });
    std::vector<double> times;
    int frame = 60;
    for (auto _ : state) {
        times.push_back(frames.Next([&] { input(frame); }));
        state.SetIterationTime(times.back() / 1000);
        ++frame;
    }
    std::sort(times.begin(), times.end());
    state.counters["median"] = times[times.size() / 2];
    state.counters["worst"] = times.back();
}

void Idle(benchmark::State& state) {
    Measure(state, [](int) {});
}

void Probe(benchmark::State& state) {
    int i = 0;
    for (auto _ : state) {
        const QVector2D at(float(100 + i * 37 % 1400), float(100 + i * 53 % 1300));
        benchmark::DoNotOptimize(Pointers::IsOverInterface(at));
        benchmark::DoNotOptimize(scene::SceneMgr::Touched(at));
        ++i;
    }
}

void Drag(benchmark::State& state) {
    Stage* stage = Stage::Current();
    QTest::mousePress(stage, Qt::LeftButton, {}, Window(1700, 900));
    QTest::mouseMove(stage, Window(1600, 900));
    if (!FirstOfType<scene::DraggingRaycast>(stage->Overlay())) return state.SkipWithError("there is no stone to drag");
    Measure(state, [&](int i) {
        QTest::mouseMove(stage, Window(1100 + 400 * std::cos(i / 20.0), 800 + 500 * std::sin(i / 30.0)));
    });
    QTest::mouseRelease(stage, Qt::LeftButton, {}, Window(-500, 800));
}

void Scroll(benchmark::State& state) {
    auto grid = Child<RecyclingGrid>(ui::UIManager::Instance().ContainsKey(ui::CommonProductViewUI().ViewType),
                                     u"Library/Scroll View");
    QQuickItem* flick = grid->childItems().first();
    Measure(state, [&](int) {
        if (!flick->property("moving").toBool())
            QMetaObject::invokeMethod(flick, "flick", Q_ARG(double, 0), Q_ARG(double, -7000));
    });
    state.counters["stones"] = grid->Count();
}

// Lays a stone that was not laid before, a step further in each frame, until it shows; a stone that is still known
// shows in the next frame. Then all 100 are taken back: `grown` tells by how many per cent the process is larger than
// before.
void Lay(benchmark::State& state) {
    scene::SceneMgr& manager = scene::SceneMgr::Instance();
    const auto surfaces = manager.Surfaces();
    scene::ReviseMesh* floor =
        *std::find_if(surfaces.begin(), surfaces.end(), [](auto* s) { return s->CheckName(u"Floors"); });
    const auto rows = SqlMgr::Instance().QueryList<data::TProductMaterial>(
        QStringLiteral("select m.* from TProductMaterial m join TProduct p on m.prod_id = p.id where p.enter_id = '0' "
                       "and p.category_id not in ('3', '12') and length(m.id) < 9 limit 50"));
    const auto picture = [&] { return floor->GetNode()->GetMaterial()->GetTexture(); };
    Frames frames;
    const auto lay = [&](size_t i) {
        double worst = frames.Next([&] {
            const scene::UndoRedoMgr::Step step;
            floor->ChangeBoard(scene::BoardOf(scene::ProductOf(rows[i % rows.size()], records::BoardOrigin::COMMON)));
        });
        while (!manager.textures.IsQuiet()) worst = std::max(worst, frames.Next());
        return worst;
    };
    for (size_t i = 0; i < 20; ++i) lay(i);
    const double before = Megabytes();
    double worst = 0;
    size_t i = 20;
    for (auto _ : state) {
        const double cost = lay(i++);
        worst = std::max(worst, cost);
        state.SetIterationTime(cost / 1000);
    }
    lay(i - 2);  // the one before the last
    const TexturePtr known = picture();
    frames.Next([&] { scene::UndoRedoMgr::Instance().Undo(); });
    state.counters["again"] = picture() != known;
    for (size_t k = 0; k < i; ++k) scene::UndoRedoMgr::Instance().Undo();
    while (!manager.textures.IsQuiet()) frames.Next();
    state.counters["worst"] = worst;
    state.counters["grown"] = 100 * (Megabytes() - before) / before;
}

BENCHMARK(Idle)->UseManualTime()->Iterations(300)->Unit(benchmark::kMillisecond);
BENCHMARK(Probe)->Unit(benchmark::kMicrosecond);
BENCHMARK(Drag)->UseManualTime()->Iterations(300)->Unit(benchmark::kMillisecond);
BENCHMARK(Lay)->UseManualTime()->Iterations(100)->Unit(benchmark::kMillisecond);
BENCHMARK(Scroll)->UseManualTime()->Iterations(600)->Unit(benchmark::kMillisecond);

// Fills the library with copies of the platform's own stones, all on the device.
void FillLibrary() {
    SqlMgr& sql = SqlMgr::Instance();
    const auto stones =
        sql.QueryProductList("select * from TProduct where enter_id = '0' and category_id not in ('3', '12')");
    const auto pictures = sql.QueryList<data::TProductMaterial>("select * from TProductMaterial");
    for (const data::TProduct& stone : stones) {
        Visit::Unpack(stone.download_zip, util::PathIn(Util::ProductPath(), stone.id));
    }
    sql.Execute("update TProduct set _is_down = 1");
    int id = 900'000'000;
    for (int i = 0; i < kStones; ++i) {
        const data::TProduct& stone = stones[i % stones.size()];
        data::TProductMaterial copy = *std::find_if(pictures.begin(), pictures.end(),
                                                    [&](const auto& p) { return p.prod_id == stone.id.toInt(); });
        copy.id = QString::number(++id);
        sql.InsertTable(copy);
    }
}

}  // namespace

int main(int argc, char** argv) {
    qputenv("QSG_RENDER_LOOP", "basic");
    QGuiApplication application(argc, argv);
    const Visit visit;
    FillLibrary();
    Inject<models::SceneOpenSignal2Cmd>()->Dispatch(Visit::Room(kRoom));
    if (!FrameLoop::Instance().StepUntil([] { return util::AppConst::InScene; }, 60)) return 1;
    Events::Broadcast(scene::ProductViewsPopUp, true);

    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
