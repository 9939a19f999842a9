// How long a room takes to open: what its bundle takes by itself, then the application's own way from the tap to the
// finished page, without the bar of the loading page. `worst` is the longest that the main thread was held in one
// frame, in milliseconds, all but drawing.
#include <benchmark/benchmark.h>

#include <QGuiApplication>
#include <QTemporaryDir>

#include "Frames.h"
#include "app/MainContext.h"
#include "data/SqlMgr.h"
#include "data/VersionUpdateManager.h"
#include "engine/core/Worker.h"
#include "engine/platform/Device.h"
#include "engine/scene/CameraView.h"
#include "engine/scene/World.h"
#include "models/Signals.h"
#include "scene/core/SceneMgr.h"
#include "standin/Standin.h"
#include "util/AppConst.h"
#include "util/FileUtil.h"
#include "util/Util.h"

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
    double worst = 0;
    const auto next = [&] { worst = std::max(worst, frames.Next()); };
    for (auto _ : state) {
        Inject<models::SceneOpenSignal2Cmd>()->Dispatch(*scene);
        while (!AppConst::InScene) {
            if (const auto load = scene::SceneMgr::Instance()._loadingAsync) load->held = false;
            next();
        }
        next();

        state.PauseTiming();
        Inject<models::SceneQuitSignal2Cmd>()->Dispatch();
        frames.Next();
        state.ResumeTiming();
    }
    state.counters["worst"] = worst;
}

}  // namespace

int main(int argc, char** argv) {
    qputenv("QSG_RENDER_LOOP", "basic");
    QGuiApplication application(argc, argv);
    const QTemporaryDir device;
    Device::Override(QStringLiteral("persistentPath"), device.path());
    Device::Override(QStringLiteral("cachePath"), QString(device.path() + QStringLiteral("/cache")));
    standin::Server server;
    server.Use();
    FrameLoop::Instance().SetManual(true);
    app::RegisterTemplates();
    Stage stage;
    stage.show();
    app::MainContext context;
    data::VersionUpdateManager::Initialize();
    const Task update = data::VersionUpdateManager::CheckUpdate(&context);
    if (!FrameLoop::Instance().StepUntil([&] { return !update.Running(); }, 60)) return 1;

    for (const QString id : kRooms) {
        const QString zip =
            QStringLiteral(STONE_WORLD "/files/") + data::SqlMgr::Instance().GetHouseSceneById(id)->package_android;
        if (!FileUtil::ExtractZipFile(zip, {}, util::PathIn(Util::ScenePath(), id)).isEmpty()) return 1;
        for (const auto& [name, run] : {std::pair("bundle/", &ReadBundle), std::pair("room/", &OpenRoom)}) {
            benchmark::RegisterBenchmark((name + id.toStdString()).c_str(),
                                         [id, run = run](benchmark::State& state) { run(state, id); })
                ->UseRealTime()
                ->Unit(benchmark::kMillisecond)
                ->Iterations(10);
        }
    }
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
