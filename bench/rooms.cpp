// Lists of 5,000 rooms, in milliseconds: from the touch to the list, at the most in `ready`; `worst` is the longest that
// the main thread was held in one frame, all but drawing, until the page has come to rest.
//
// Whole is the baseline: the same rows, read at once.
#include <benchmark/benchmark.h>

#include "Frames.h"
#include "Rows.h"
#include "Visit.h"
#include "engine/core/Events.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/PageState.h"
#include "scene/library/SceneBatchView.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;

namespace {

void Whole(benchmark::State& state) {
    for (auto _ : state)
        benchmark::DoNotOptimize(data::SqlMgr::Instance().QueryList<data::TScene>(
            "select * from TScene where belong_id = 1 and is_public = 1 order by created_at desc"));
}

ui::BaseView* Page(const ui::BaseUI& ui) { return ui::UIManager::Instance().ContainsKey(*ui.ViewType); }

// `open` is what the person does; `cells` are those of the page that it leads to, once they are there.
void Measure(benchmark::State& state, const std::function<void()>& open, const std::function<scene::SceneCells*()>& cells) {
    Frames frames;
    double worst = 0, ready = 0;
    const auto next = [&](const std::function<void()>& input = {}) { worst = std::max(worst, frames.Next(input)); };
    for (auto _ : state) {
        const double start = Now();
        next(open);
        while (!cells() || cells()->Ids().size() < 1000) next();
        const double time = Now() - start;
        ready = std::max(ready, time);
        state.SetIterationTime(time / 1e3);
        for (int i = 0; i < 30; ++i) next();
    }
    state.counters["ready"] = ready;
    state.counters["worst"] = worst;
}

template <class View>
std::function<scene::SceneCells*()> CellsOf(const ui::BaseUI& ui) {
    return [ui] {
        auto* view = static_cast<View*>(Page(ui));
        return view ? view->Scenes() : nullptr;
    };
}

void Tab(const char* id) { Events::Broadcast("Jump interface", QString::fromLatin1(id)); }

void AllRooms(benchmark::State& state) {
    Measure(
        state,
        [] {
            Tab("2");
            Tab("1");
        },
        CellsOf<scene::SceneListView>(ui::SceneDownloadedNewUI()));
}

void Shuffled(benchmark::State& state) {
    Measure(
        state,
        [] {
            models::PageState::ScenesDisorder = models::PageState::WallScenesDisorde = true;
            Tab("2");
            Tab("1");
        },
        CellsOf<scene::SceneListView>(ui::SceneDownloadedNewUI()));
}

void ToDownload(benchmark::State& state) {
    Tab("1");
    Measure(
        state,
        [] {
            if (auto* open = Page(ui::SceneBatchDownloadUI())) ui::ViewManager::Instance().Close(open);
            Child<UIButton>(Page(ui::SceneDownloadedNewUI()), u"ProductScrollView/FilterPanel/DownloadBtn")->Click();
        },
        CellsOf<scene::SceneBatchView>(ui::SceneBatchDownloadUI()));
}

}  // namespace

int main(int argc, char** argv) {
    qputenv("QSG_RENDER_LOOP", "basic");
    QGuiApplication application(argc, argv);
    const Visit visit;
    {
        data::Transaction all(data::SqlMgr::Instance().Connection());
        for (const auto& room : Rooms(5000)) data::SqlMgr::Instance().InsertOrReplace(room);
        all.Commit();
    }
    Inject<models::EnterHomePageSignal4Cmd>()->Dispatch(records::MainMenuType::SCENE);
    Frames frames;
    for (const double end = Now() + 2000; Now() < end;) frames.Next();
    benchmark::RegisterBenchmark("Whole", Whole)->UseRealTime()->Unit(benchmark::kMillisecond)->Iterations(5);
    const std::pair<const char*, void (*)(benchmark::State&)> pages[] = {
        {"AllRooms", AllRooms}, {"Shuffled", Shuffled}, {"ToDownload", ToDownload}};
    for (const auto& [name, run] : pages)
        benchmark::RegisterBenchmark(name, run)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(10);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
