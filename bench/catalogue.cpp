// The first screen of a list of stones, out of 50,000: `ready` is the time until a page can show it, `main` the longest
// that it holds the main thread in one piece, both in milliseconds.
//
// Whole is the baseline: the same list, all of its rows read at once.
#include <benchmark/benchmark.h>
#include <time.h>

#include <QCoreApplication>

#include "Rows.h"
#include "models/StonePageModel.h"
#include "scene/core/Scene3dModel.h"

using models::StoneQuery;

namespace {

// The number of rows that count as the first screen; a shorter list is read to its end.
constexpr int kScreen = 30;

// The callers choose the clock: thread time for what the main thread spends, monotonic time for
// what a user waits. Sleeping in the event loop shows in the second alone.
double Milliseconds(clockid_t clock) {
    timespec time;
    clock_gettime(clock, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

// `ask` is a plain function pointer, so the lambdas in the table can't capture anything. They get
// the model as their argument.
struct Query {
    const char* name;
    models::IStonePageModel::Ids (*ask)(models::IStonePageModel&);
};
// The position in this table is the Arg of FirstScreen, and `name` becomes the name of the
// benchmark.
const Query kQueries[] = {
    {"Everything", [](auto& model) { return model.GetStoneAllList({}); }},
    {"Platform", [](auto& model) { return model.GetStoneAllList({.enter = 0, .landscape = 0, .granite = 0}); }},
    {"ByDownloads",
     [](auto& model) {
         return model.GetFilterStoneAllList({.order = {"1", "", "downloads"}, .enter = 0});
     }},
    {"ColorAndType",
     [](auto& model) {
         // Rows puts 5 in both category and colour at i = 5, 89, 173 and so on, and none of these
         // rows has enter_id 15.
         return model.GetFilterStoneAllList({.type = {"5", "5"}, .color = {"5", "5"}, .enter = 0});
     }},
    {"Word", [](auto& model) { return model.GetFilterStoneAllList(QStringLiteral("石 777"), -1); }},
    {"Brand", [](auto& model) { return model.GetEnterpriseProductList(QStringLiteral("15"), {}); }},
};

// Runs `piece` and tells how long it held the main thread.
template <class F>
double Held(F piece) {
    // Thread time leaves out waiting, so a piece that sleeps for events is charged for its work
    // alone.
    const double start = Milliseconds(CLOCK_THREAD_CPUTIME_ID);
    piece();
    return Milliseconds(CLOCK_THREAD_CPUTIME_ID) - start;
}

void Whole(benchmark::State& state) {
    Products();
    for (auto _ : state) {
        const double start = Milliseconds(CLOCK_MONOTONIC);
        // Set anew in each iteration, so the last one is reported; Measure keeps the longest
        // instead.
        state.counters["main"] = Held([] {
            benchmark::DoNotOptimize(data::SqlMgr::Instance().QueryProductList(
                "select * from TProduct where baseresource = 0 and stone_pitcture = 0 "
                "order by created_at desc, updated_at desc, sort desc"));
        });
        // The library takes seconds, the clock gives milliseconds.
        state.SetIterationTime((Milliseconds(CLOCK_MONOTONIC) - start) / 1e3);
    }
}

// `ask` gives a list that comes later, `read` reads its first cells.
template <class Ask, class Read>
void Measure(benchmark::State& state, Ask ask, Read read) {
    // Both are maxima over all iterations, not averages.
    double worst = 0, ready = 0;
    for (auto _ : state) {
        const double start = Milliseconds(CLOCK_MONOTONIC);
        // Declared empty and assigned inside Held, so that the asking itself counts as a piece.
        decltype(ask()) found;
        worst = std::max(worst, Held([&] { found = ask(); }));
        // Each round of the event loop is a piece of its own: rounds of 4, 9 and 2 ms leave 9 in
        // `worst`, not 15.
        while (!found.Done())
            worst = std::max(worst, Held([] { QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents); }));
        worst = std::max(worst, Held([&] { read(found.Value()); }));
        const double time = Milliseconds(CLOCK_MONOTONIC) - start;
        ready = std::max(ready, time);
        state.SetIterationTime(time / 1e3);
    }
    state.counters["ready"] = ready;
    state.counters["main"] = worst;
}

void FirstScreen(benchmark::State& state) {
    Products();
    models::IStonePageModel model;
    Measure(
        state, [&] { return kQueries[state.range(0)].ask(model); },
        [&](const QStringList& ids) {
            for (const QString& id : ids.mid(0, kScreen)) benchmark::DoNotOptimize(model.GetStoneProduct(id));
        });
}

// The stones beside an open room, all of them downloaded.
void RoomLibrary(benchmark::State& state) {
    Products();
    auto& sql = data::SqlMgr::Instance();
    // The database outlives this function, so a repeated run finds the materials and skips the
    // filling.
    if (sql.QueryList<data::TProductMaterial>("select id from TProductMaterial limit 1").empty()) {
        data::Transaction all(sql.Connection());
        sql.Connection().Execute("update TProduct set _is_down = 1");
        for (data::TProductMaterial& row : Rows<data::TProductMaterial>(50000, 1)) {
            // Rows gives both tables the same ids for the same count, so each product gets exactly
            // one material. This replaces the prod_id of i / 2 that Rows has set.
            row.prod_id = row.id.toInt();
            sql.InsertTable(row);
        }
        all.Commit();
    }
    scene::IScene3dModel model;
    Measure(
        state,
        [&] {
            // The categories belong to the same piece as the list, so `main` sees the two
            // together.
            benchmark::DoNotOptimize(model.GetProductCategory());
            return model.GetCommonListRemoverGranite();
        },
        [](const scene::ProductList& list) {
            for (int i = 0; i < std::min(kScreen, list.count); ++i) benchmark::DoNotOptimize(list.at(i));
        });
}

}  // namespace

int main(int argc, char** argv) {
    QCoreApplication app(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RegisterBenchmark("Whole", Whole)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(5);
    for (size_t i = 0; i < std::size(kQueries); ++i) {
        benchmark::RegisterBenchmark(kQueries[i].name, FirstScreen)
            ->Arg(int(i))
            ->UseManualTime()
            ->Unit(benchmark::kMillisecond)
            ->Iterations(20);
    }
    // Registered last, because it marks all products in the shared database as downloaded; the
    // lists above run before that.
    benchmark::RegisterBenchmark("RoomLibrary", RoomLibrary)
        ->UseManualTime()
        ->Unit(benchmark::kMillisecond)
        ->Iterations(10);
    benchmark::RunSpecifiedBenchmarks();
    // Deleted by hand while the application object still exists.
    delete &data::SqlMgr::Instance();
}
