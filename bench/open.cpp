// How long a room takes to open: first the bundle by itself, then the application's own way from the tap to the
// finished page, without the bar of the loading page. `worst` is the longest that the main thread was held in one
// frame, in milliseconds, all but drawing; `grown` tells by how many per cent the process is larger after 20 more
// rooms.
#include <benchmark/benchmark.h>

#include "Frames.h"
#include "Visit.h"
#include "engine/core/Worker.h"
#include "engine/scene/CameraView.h"
#include "engine/scene/World.h"
#include "models/SceneSignals.h"
#include "scene/core/SceneMgr.h"

using namespace engine;
using util::AppConst, util::FileUtil, util::Util;

namespace {

constexpr const char* kRooms[] = {"1001", "1006", "1009"};

// The baseline: read, unscrambled, decoded, and on the graphics card.
void ReadBundle(benchmark::State& state, const QString& id) {
    const QString name = Util::GetSceneName(id),
                  file = util::PathIn(Util::ScenePath(), id, name + QStringLiteral(".m"));
    Frames frames;
    double worst = 0;
    const auto next = [&] { worst = std::max(worst, frames.Next()); };
    for (auto _ : state) {
        const auto reading = OnWorker([&] { return Bundle::Parse(FileUtil::Decrypt(FileUtil::ReadByte(file)), name); });
        while (!reading.Done()) next();
        World::Instance().Mount(reading.Value());
        const auto load = World::Instance().Load(name);
        while (!load->done.Done()) next();
        SceneScreen screen(Stage::Current()->SceneLayer());
        next();

        state.PauseTiming();
        World::Instance().Unload(name);
        World::Instance().Unmount(reading.Value());
        frames.Next();
        state.ResumeTiming();
    }
    state.counters["worst"] = worst;
}

void OpenRoom(benchmark::State& state, const QString& id) {
    const auto scene = data::SqlMgr::Instance().GetHouseSceneById(id);
    Frames frames;
    double worst = 0, before = 0;
    const auto next = [&] { worst = std::max(worst, frames.Next()); };
    int opened = 0;
    for (auto _ : state) {
        Inject<models::SceneOpenSignal2Cmd>()->Dispatch(*scene);
        while (!AppConst::InScene) {
            if (const auto load = scene::SceneMgr::Instance()._loadingAsync) load->held = false;
            next();
        }
        next();  // the page opens
        next();

        state.PauseTiming();
        Inject<models::SceneQuitSignal2Cmd>()->Dispatch();
        frames.Next();
        if (++opened == 5) before = Megabytes();
        state.ResumeTiming();
    }
    state.counters["worst"] = worst;
    state.counters["grown"] = 100 * (Megabytes() - before) / before;
}

}  // namespace

int main(int argc, char** argv) {
    qputenv("QSG_RENDER_LOOP", "basic");
    QGuiApplication application(argc, argv);
    const Visit visit;
    for (const QString id : kRooms) {
        Visit::Room(id);
        for (const auto& [name, run] : {std::pair("bundle/", &ReadBundle), std::pair("room/", &OpenRoom)}) {
            benchmark::RegisterBenchmark((name + id.toStdString()).c_str(),
                                         [id, run = run](benchmark::State& state) { run(state, id); })
                ->UseRealTime()
                ->Unit(benchmark::kMillisecond)
                ->Iterations(25);
        }
    }
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
