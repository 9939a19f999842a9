// Lists of 5,000 rooms, in milliseconds: `ready` is the longest time from the touch to the list, `worst` the longest
// that the main thread was held in one frame, all but drawing, until the page has come to rest.
//
// Whole is the baseline: the same rows, read at once.
#include <benchmark/benchmark.h>

#include "Frames.h"
#include "Rows.h"
#include "Visit.h"
#include "engine/ui/Child.h"
#include "models/AppSignals.h"
#include "scene/library/SceneListView.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;

namespace {

void Whole(benchmark::State& state) {
    for (auto _ : state)
        benchmark::DoNotOptimize(data::SqlMgr::Instance().QueryList<data::TScene>(
            "select * from TScene where belong_id = 1 and is_public = 1 order by created_at desc"));
}

ui::BaseView* Page(const ui::BaseUI& ui) {
    return ui::UIManager::Instance().ContainsKey(ui.ViewType);
}

// `act` does what the user does; after that, the page `list` shows the rooms.
template <class View>
void Measure(benchmark::State& state, const ui::BaseUI& list, const std::function<void()>& act) {
    const auto isThere = [&] {
        auto* view = static_cast<View*>(Page(list));
        return view && !Child(view, u"ProductScrollView")->property("searching").toBool() &&
               view->Scenes()->Ids().size() >= 5000;
    };
    Frames frames;
    double worst = 0, ready = 0;
    const auto next = [&](const std::function<void()>& input = {}) { worst = std::max(worst, frames.Next(input)); };
    for (auto _ : state) {
        const double start = Now();
        next(act);
        while (!isThere()) next();
        const double time = Now() - start;
        ready = std::max(ready, time);
        state.SetIterationTime(time / 1e3);
        for (int i = 0; i < 30; ++i) next();
    }
    state.counters["ready"] = ready;
    state.counters["worst"] = worst;
}

// Chooses another style on the page that is open.
void Choice(benchmark::State& state) {
    auto* page = static_cast<scene::SceneListView*>(Page(ui::SceneDownloadedNewUI()));
    Measure<scene::SceneListView>(state, ui::SceneDownloadedNewUI(),
                                  [page, index = 0]() mutable { page->Menu(u"Style")->ResetMenu(index = 2 - index); });
}

// Opens the page, so that it and its cells are made.
void Opening(benchmark::State& state) {
    Measure<scene::SceneListView>(state, ui::SceneDownloadedNewUI(),
                                  [] { Events::Broadcast(models::JumpInterface, "1"); });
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
    for (const auto& [name, run] : {std::pair{"Choice", &Choice}, std::pair{"Opening", &Opening}})
        benchmark::RegisterBenchmark(name, run)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(20);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
