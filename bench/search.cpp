// A search over 50,000 stones and 5,000 rooms, in milliseconds: `ready` is the longest time from the touch to the first
// cells of its page, `worst` the longest that the main thread was held in one frame, all but drawing, until the page is
// complete.
//
// Whole is the baseline: the same rows, read at once.
#include <benchmark/benchmark.h>

#include "Frames.h"
#include "Rows.h"
#include "Visit.h"
#include "models/AppSignals.h"
#include "models/SearchSignals.h"
#include "records/Pages.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;
using records::SearchType;

namespace {

void Store() {
    auto& sql = data::SqlMgr::Instance();
    data::Transaction all(sql.Connection());
    for (const auto& stone : Rows<data::TProduct>(50000, 1)) sql.InsertOrReplace(stone);
    for (const auto& room : Rooms(5000)) sql.InsertOrReplace(room);
    all.Commit();
}

void Whole(benchmark::State& state, const QString& key) {
    for (auto _ : state) {
        const QString like = u'%' + key + u'%';
        benchmark::DoNotOptimize(
            data::SqlMgr::Instance().QueryProductList("select * from TProduct where name like ?", {like}));
        benchmark::DoNotOptimize(
            data::SqlMgr::Instance().QueryList<data::TScene>("select * from TScene where name like ?", {like}));
    }
}

void Search(benchmark::State& state, const QString& key) {
    Frames frames;
    double worst = 0, ready = 0;
    const auto next = [&](const std::function<void()>& input = {}) { worst = std::max(worst, frames.Next(input)); };
    const auto page = [] { return ui::UIManager::Instance().ContainsKey(ui::SearchResultUI().ViewType); };
    for (auto _ : state) {
        const double start = Now();
        next([&] { Inject<models::SearchSignal2Cmd>()->Dispatch(SearchType::ALL, key); });
        while (!page()) next();
        const double time = Now() - start;
        ready = std::max(ready, time);
        state.SetIterationTime(time / 1e3);
        for (int i = 0; i < 20; ++i) next();
        ui::ViewManager::Instance().CloseHighPriority(ui::SearchResultUI());
        frames.Next();
    }
    state.counters["ready"] = ready;
    state.counters["worst"] = worst;
}

}  // namespace

int main(int argc, char** argv) {
    qputenv("QSG_RENDER_LOOP", "basic");
    QGuiApplication application(argc, argv);
    const Visit visit;
    Store();
    const auto rest = [frames = std::make_shared<Frames>()](double milliseconds) {
        for (const double end = Now() + milliseconds; Now() < end;) frames->Next();
    };
    // The user has looked at the tabs of rooms and stones, and types a word.
    for (const auto tab : {records::MainMenuType::SCENE, records::MainMenuType::STONE}) {
        Inject<models::EnterHomePageSignal4Cmd>()->Dispatch(tab);
        rest(2000);
    }
    Inject<models::SearchMainSignal2Cmd>()->Dispatch(QString());
    rest(1000);
    for (const QString key : {"石", "理石 777", "S49", "nothing"}) {
        const std::string name = key.toStdString();
        benchmark::RegisterBenchmark(("Whole/" + name).c_str(), [key](auto& state) { Whole(state, key); })
            ->UseRealTime()
            ->Unit(benchmark::kMillisecond)
            ->Iterations(3);
        benchmark::RegisterBenchmark(("Search/" + name).c_str(), [key](auto& state) { Search(state, key); })
            ->UseManualTime()
            ->Unit(benchmark::kMillisecond)
            ->Iterations(10);
    }
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
