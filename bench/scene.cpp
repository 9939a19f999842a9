/*
 * Times rays against a large mesh, frames of a loaded room, and the parsing of a room's file. The
 * two ray benchmarks share BigRoom and RayNumber, so the same rays meet the same triangles by both
 * ways. The two frame benchmarks share the stage that Window makes at its first call, and differ
 * only in what changes before each capture. Manual stepping of the frame loop has to be on before
 * any of them runs, and the stage is deleted while the application still exists.
 */
#include <benchmark/benchmark.h>

#include <QFile>
#include <QGuiApplication>

#include "engine/core/FrameLoop.h"
#include "engine/scene/CameraView.h"
#include "engine/scene/World.h"
#include "engine/ui/Stage.h"

using namespace engine;

namespace {

// A hilly floor of 500,000 triangles in ten surfaces.
Node* BigRoom() {
    static Node* const room = [] {
        auto top = new Node("bench");
        World::Instance().Keep(top);
        constexpr int side = 159;
        // Each surface has 159 x 159 squares of two triangles, 50,562 in all, so ten make 505,620.
        for (int part = 0; part < 10; ++part) {
            std::vector<QVector3D> places;
            Mesh::Indices triangles;
            for (int z = 0; z <= side; ++z) {
                for (int x = 0; x <= side; ++x)
                    places.push_back({x * 0.05f, 0.3f * std::sin(x * 0.1f) * std::cos(z * 0.1f), z * 0.05f});
            }
            for (int z = 0; z < side; ++z) {
                for (int x = 0; x < side; ++x) {
                    // Rows are side + 1 = 160 corners apart: the square at 0 gives the triangles
                    // 0, 160, 1 and 1, 160, 161.
                    const quint32 at = quint32(z * (side + 1) + x);
                    for (const quint32 corner : {at, at + side + 1, at + 1, at + 1, at + side + 1, at + side + 2})
                        triangles.push_back(corner);
                }
            }
            auto mesh = std::make_shared<Mesh>();
            mesh->SetVertices(std::move(places));
            mesh->SetTriangles(std::move(triangles));
            auto node = new Node(QString::number(part), top);
            node->SetMesh(std::move(mesh));
            node->SetLocalPosition({0, -0.4f * part, 0});
            node->hitByRays = true;
        }
        return top;
    }();
    return room;
}

// The start moves over x from 1 to 6.9 and z from 1 to 6.2, and the slant is small, so a ray is
// still over the floor, 7.95 wide, at the lowest surface. 60 and 53 share no factor: a ray repeats
// only after 3,180 others.
Ray RayNumber(int i) {
    return {{1 + float(i % 60) * 0.1f, 5, 1 + float(i % 53) * 0.1f}, QVector3D(0.1f, -1, 0.05f).normalized()};
}

// The baseline: every triangle is tried.
void AllTriangles(benchmark::State& state) {
    const Node* room = BigRoom();
    int i = 0;
    for (auto _ : state) {
        const Ray ray = RayNumber(i++);
        int hits = 0;
        for (const Node* node : room->Children()) {
            // The nodes are moved but neither turned nor scaled, so a subtraction brings the ray
            // into the space of the mesh.
            const QVector3D from = ray.origin - node->Position();
            const Mesh& mesh = *node->GetMesh();
            const Mesh::Indices& t = mesh.Triangles();
            for (size_t k = 0; k < t.size(); k += 3) {
                const QVector3D a = mesh.Vertices()[t[k]], ab = mesh.Vertices()[t[k + 1]] - a,
                                ac = mesh.Vertices()[t[k + 2]] - a;
                const QVector3D across = QVector3D::crossProduct(ray.direction, ac);
                // Near zero when the ray runs along the triangle's plane. A division by exactly
                // zero gives infinity or NaN, which fails the test below, so no branch is needed.
                const float scale = QVector3D::dotProduct(ab, across);
                const float u = QVector3D::dotProduct(from - a, across) / scale;
                const float v = QVector3D::dotProduct(ray.direction, QVector3D::crossProduct(from - a, ab)) / scale;
                hits += u >= 0 && v >= 0 && u + v <= 1;
            }
        }
        benchmark::DoNotOptimize(hits);
    }
}
BENCHMARK(AllTriangles)->Unit(benchmark::kMicrosecond);

void AllHits(benchmark::State& state) {
    BigRoom();
    int i = 0;
    // Without this call the first measured ray would also pay for the trees.
    RaycastAll(RayNumber(0));  // the trees are made once
    for (auto _ : state) benchmark::DoNotOptimize(RaycastAll(RayNumber(i++)));
}
BENCHMARK(AllHits)->Unit(benchmark::kMicrosecond);

Stage& Window() {
    static Stage* const stage = [] {
        auto made = new Stage;
        made->resize(1024, 768);
        made->show();
        new SceneScreen(made->SceneLayer());
        QFile file("sample/art/rooms/living.glb");
        // The bundle has to be mounted before the room is loaded by the same name.
        if (file.open(QIODevice::ReadOnly)) World::Instance().Mount(Bundle::Parse(file.readAll(), "living"));
        const auto load = World::Instance().Load("living");
        FrameLoop::Instance().StepUntil([&] { return load->done.Done(); });
        return made;
    }();
    return *stage;
}

// The baseline of the next one: only the eye turns.
void FrameWithNewView(benchmark::State& state) {
    Stage& stage = Window();
    Node* eye = Camera::Main()->GetNode();
    float yaw = 0;
    for (auto _ : state) {
        // A degree more each time, so that no capture repeats the view before it.
        eye->SetLocalEuler({0, yaw += 1, 0});
        benchmark::DoNotOptimize(stage.Capture());
    }
}
BENCHMARK(FrameWithNewView)->Unit(benchmark::kMillisecond);

void FrameWithNewUvs(benchmark::State& state) {
    Stage& stage = Window();
    Node* floor = World::Instance().Find("Room/Floors/Floor");
    for (auto _ : state) {
        std::vector<QVector2D> uv = floor->GetMesh()->Uv();
        // The shift adds up, because the next round reads back what this one has set.
        for (QVector2D& p : uv) p += QVector2D(0.01f, 0);
        floor->GetMesh()->SetUv(std::move(uv));
        benchmark::DoNotOptimize(stage.Capture());
    }
}
BENCHMARK(FrameWithNewUvs)->Unit(benchmark::kMillisecond);

void OpenARoom(benchmark::State& state) {
    QFile file("sample/art/rooms/living.glb");
    if (!file.open(QIODevice::ReadOnly)) return state.SkipWithError("no sample room: start it in the project's folder");
    // Read before the loop, so that the disk is not part of the time.
    const QByteArray bytes = file.readAll();
    for (auto _ : state) benchmark::DoNotOptimize(Bundle::Parse(bytes, "living"));
}
BENCHMARK(OpenARoom)->Unit(benchmark::kMillisecond);

}  // namespace

int main(int argc, char** argv) {
    qputenv("QSG_RENDER_LOOP", "basic");
    QGuiApplication app(argc, argv);
    FrameLoop::Instance().SetManual(true);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
    delete Stage::Current();
}
