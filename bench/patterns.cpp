// Borders made from 3D models, 64 pieces in all, on the floor of a room: one step of a finger that moves them, and a
// typed width, both against what drawing the same frame costs without them. The main thread may take 4 and 8 ms.
#include <benchmark/benchmark.h>

#include "Visit.h"
#include "engine/core/FrameLoop.h"
#include "models/SceneSignals.h"
#include "patterns/Pattern.h"
#include "patterns/Placing.h"
#include "scene/core/SceneMgr.h"

using scene::SceneMgr;

namespace {

constexpr int kBorders = 4;  // of 16 pieces
// Filled once by Lay() before the benchmarks run, which then all move and resize these same
// borders.
std::vector<patterns::Pattern*> borders;

void Step() {
    engine::FrameLoop::Instance().Step();
}

void Lay() {
    for (int i = 0; i < kBorders; ++i) {
        records::ModelProducts products;
        products.dataId = QStringLiteral("502");
        products.width = products.height = 2400;
        records::HpInfo info = patterns::PatternOf(products, records::BoardType::WAVE_GUIDE_MODEL);
        // Each border lies 0.01 above the one before, from 0.02 to 0.05, so that no two share a
        // plane.
        info.position = {0, 0.02f + 0.01f * float(i), 0};
        info.angle = {-90, 0, 0};
        auto border = static_cast<patterns::Pattern*>(scene::HpBase::GenerateHpByInfo(info));
        engine::FrameLoop::Instance().StepUntil([&] { return border->IsReady(); });
        border->SetPresent(true);
        borders.push_back(border);
    }
    size_t pieces = 0;
    // One entry of each border is not counted as a piece: 17 entries make 16 pieces, and four
    // borders 64. With fewer than 60 the program stops, as the figures would stand for a smaller
    // load.
    for (const auto border : borders) pieces += border->Pieces().size() - 1;
    if (pieces < 60) qFatal("only %d pieces", int(pieces));
}

void Frame(benchmark::State& state) {
    for (auto _ : state) Step();
}
BENCHMARK(Frame)->Unit(benchmark::kMillisecond);

// Runs no frame, so the time is that of the four calls to Drag alone; Frame gives the cost to set
// beside it.
void Move(benchmark::State& state) {
    float way = 0;
    for (auto _ : state) {
        // Goes from 0 to a little over 0.5 in steps of 0.01, then back to 0, so each step is a
        // real move. The height of the border is kept.
        way = way > 0.5f ? 0 : way + 0.01f;
        for (const auto border : borders)
            border->Drag({way, border->GetNode()->Position().y(), 0}, border->Data().width, border->Data().height);
    }
}
BENCHMARK(Move)->Unit(benchmark::kMillisecond);

void TypeWidth(benchmark::State& state) {
    float width = 2000;
    for (auto _ : state) {
        // Runs 2010, 2020 and so on to 3010, then 2000 again: no width equals the one before it.
        width = width > 3000 ? 2000 : width + 10;
        for (const auto border : borders) border->SetSize(width, 2400);
    }
}
BENCHMARK(TypeWidth)->Unit(benchmark::kMillisecond);

}  // namespace

int main(int argc, char** argv) {
    QGuiApplication application(argc, argv);
    Visit visit;
    engine::Inject<models::SceneOpenSignal2Cmd>()->Dispatch(Visit::Room(QStringLiteral("1002")));
    engine::FrameLoop::Instance().StepUntil([] { return util::AppConst::InScene; }, 60);
    // Has to come before Lay(), which builds its borders from the model with this same number.
    if (!Visit::Unpack(QStringLiteral("border/502/502.zip"), util::Util::GetWaveGuidePath(QStringLiteral("502"))))
        qFatal("no model");
    Lay();
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
