// The house designer with a plan of 300 walls and 60 rooms, against an empty one. Each time is what one frame costs the
// main thread, all but drawing: while a finger draws a wall, when that wall is finished, and when the plan turns to 3D.
#include <benchmark/benchmark.h>

#include "Frames.h"
#include "Visit.h"
#include "house/rooms/HouseScene.h"
#include "models/AppSignals.h"
#include "models/DiySignals.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;
using namespace house;

namespace {

constexpr int kAcross = 10, kAlong = 6;  // rooms of 3 x 3 metres

// Each room has a corner in the middle of each side; a row of low walls stands beside the house.
records::HouseDM BigPlan() {
    // Built in a plan of its own, outside the designer, and returned as a copy of its model.
    HouseMgr plan;
    const auto wall = [&](float x, float y, float toX, float toY) {
        const CornerPtr from = plan.GetCorner({x, y});
        plan.GetWall(from, plan.GetCorner({toX, toY}));
    };
    // 11 lines of 12 half sides make 132 walls; the 7 lines of 20 in the next loop bring them to
    // 272.
    for (int i = 0; i <= kAcross; ++i) {
        for (int j = 0; j < 2 * kAlong; ++j) wall(3 * i, 1.5f * j, 3 * i, 1.5f * j + 1.5f);
    }
    for (int j = 0; j <= kAlong; ++j) {
        for (int i = 0; i < 2 * kAcross; ++i) wall(1.5f * i, 3 * j, 1.5f * i + 1.5f, 3 * j);
    }
    // The last 28 walls stand clear of the house and close no room.
    for (int i = 0; plan.WallList().size() < 300; ++i) wall(i, -4, i, -3);
    plan.CalculateAndRenderRoom({{0, 0}});
    return *plan.GetDrawHouseModel();
}

// Opens the designer for one benchmark and leaves it at the end, so that the next one enters it
// afresh. The stage must exist already, because Frames connects to it.
struct Designer {
    explicit Designer(bool isBig) {
        Inject<models::DiyOpenSignal2Cmd>()->Dispatch(QStringLiteral("1"));
        FrameLoop::Instance().StepUntil([] { return ui::ViewManager::Instance().Contains(ui::DiyHomeViewUI()); }, 10);
        if (isBig) HouseScene::Instance()->Open({BigPlan(), {}, {}});
        // Work left over from opening runs out here, before anything is measured.
        for (int i = 0; i < 30; ++i) frames.Next();
    }
    ~Designer() {
        Inject<models::EnterHomePageSignal4Cmd>()->Dispatch(records::MainMenuType::SCENE);
        frames.Next();
    }
    Frames frames;
};

// Runs `input` in a measured frame and then `after`, which takes the change back, outside the
// measurement.
void Run(benchmark::State& state, bool isBig, const std::function<void(int)>& input,
         const std::function<void()>& after = {}) {
    Designer designer(isBig);
    int i = 0;
    double worst = 0;
    for (auto _ : state) {
        const double cost = designer.frames.Next([&] { input(i); });
        ++i;
        worst = std::max(worst, cost);
        // Frames gives milliseconds, the library takes seconds.
        state.SetIterationTime(cost / 1000);
        if (after) after();
        // Work that the input or `after` puts off to later frames ends here and does not burden
        // the next measurement.
        for (int rest = 0; rest < 5; ++rest) designer.frames.Next();
    }
    state.counters["worst"] = worst;
    state.counters["walls"] = double(HouseScene::Instance()->Editor().House().WallList().size());
    state.counters["rooms"] = double(HouseScene::Instance()->Editor().House().RoomList().size());
}

DrawHouseMgr& Editor() {
    return HouseScene::Instance()->Editor();
}

void DrawWall(benchmark::State& state, bool isBig) {
    Run(state, isBig, [](int i) {
        Editor().DrawStart({1, 1});
        // The end moves on by 0.01 with each iteration, so no frame gets the same wall as the one
        // before.
        Editor().DrawingWall2({2 + 0.01f * float(i), 2});
    });
}

void NewWall(benchmark::State& state, bool isBig) {
    Run(
        state, isBig,
        [](int i) {
            // Runs from the middle of one side of the first room to the opposite side, so in the
            // big plan it cuts that room in two. The end stays between 1.5 and 2.49, and the undo
            // brings back the same plan for each iteration.
            Editor().AddWall({1.5f, 0}, {1.5f + 0.01f * float(i % 100), 3});
        },
        [] { Editor().UndoRedo().Undo(); });
}

// Only the turn to 3D is timed; the way back to 2D is `after`.
void TurnTo3D(benchmark::State& state, bool isBig) {
    Run(
        state, isBig, [](int) { HouseScene::Instance()->ViewSwitch(ViewMode::D3); },
        [] { HouseScene::Instance()->ViewSwitch(ViewMode::D2); });
}

}  // namespace

int main(int argc, char** argv) {
    // Must be set before the first window. The basic loop renders on the main thread, so the
    // signals that Frames listens to arrive there and its thread clock can subtract the drawing.
    qputenv("QSG_RENDER_LOOP", "basic");
    QGuiApplication application(argc, argv);
    // Needs the application object above, and lives until all benchmarks have run.
    const Visit visit;
    // The first pair is spelled out to fix the type of the list, and the braces after it follow.
    for (const auto& [name, run] : {std::pair("finger", &DrawWall), {"wall", &NewWall}, {"view", &TurnTo3D}}) {
        for (const bool isBig : {false, true}) {
            benchmark::RegisterBenchmark((std::string(name) + (isBig ? "/300" : "/0")).c_str(),
                                         [isBig, run = run](benchmark::State& state) { run(state, isBig); })
                ->UseManualTime()
                ->Unit(benchmark::kMillisecond)
                ->Iterations(20);
        }
    }
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
