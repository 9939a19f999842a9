// Stone on one large surface, against what its mesh costs by itself.
#include <benchmark/benchmark.h>

#include <QGuiApplication>

#include "scene/core/SceneMgr.h"

using namespace engine;
using scene::ReviseMesh;

namespace {

// A flat floor of 20,000 vertices.
ReviseMesh* Floor() {
    // Built on the first call and then shared by all the benchmarks. That call comes after main
    // has made the application, and before the timed loops, so the building is not measured.
    static ReviseMesh* const floor = [] {
        constexpr quint32 across = 200, along = 100;
        std::vector<QVector3D> places;
        std::vector<QVector2D> uv;
        Mesh::Indices triangles;
        for (quint32 z = 0; z < along; ++z) {
            for (quint32 x = 0; x < across; ++x) {
                places.push_back({float(x) * 0.05f, 0, float(z) * 0.05f});
                uv.push_back({float(x) * 0.05f, float(z) * 0.05f});
                // Vertices lie row by row: x = 3, z = 2 is number 403, with 404 beside it and 603
                // in the next row.
                const quint32 at = z * across + x;
                // The last column and row have vertices but start no square, which leaves 199 by
                // 99 squares.
                if (x + 1 == across || z + 1 == along) continue;
                // Two triangles for a square, both wound so that they face up, like the normals.
                for (const quint32 corner : {at, at + across, at + 1, at + 1, at + across, at + across + 1})
                    triangles.push_back(corner);
            }
        }
        auto mesh = std::make_shared<Mesh>();
        // Has to come before the places are moved away, since it needs their number.
        mesh->SetNormals(std::vector<QVector3D>(places.size(), {0, 1, 0}));
        mesh->SetVertices(std::move(places));
        mesh->SetTriangles(std::move(triangles));
        mesh->SetUv(std::move(uv));
        auto node = new Node(QStringLiteral("Floor"));
        World::Instance().Keep(node);
        node->SetMesh(mesh);
        node->SetMaterial(std::make_shared<Material>());
        auto floor = new ReviseMesh(node);
        records::MeshInfo laid;
        laid.board.width = laid.board.height = 600;
        floor->Revert(laid);
        return floor;
    }();
    return floor;
}

// New UVs for each vertex, whatever they are.
void PlainUvs(benchmark::State& state) {
    // The baseline for Drag: copy the UVs, shift each and set them again.
    Mesh& mesh = *Floor()->GetNode()->GetMesh();
    for (auto _ : state) {
        std::vector<QVector2D> uv = mesh.Uv();
        for (QVector2D& p : uv) p += QVector2D(0.001f, 0);
        mesh.SetUv(std::move(uv));
    }
}
BENCHMARK(PlainUvs)->Unit(benchmark::kMillisecond);

// A step of a finger that moves the picture, also a turned one.
void Drag(benchmark::State& state) {
    // The floor is shared, so the turn is taken back after the loop; otherwise the next run would
    // start from a turned picture.
    Floor()->RotateMeshUV(float(state.range(0)));
    for (auto _ : state) Floor()->DragMoveUV({0.001f, 0, 0});
    Floor()->RotateMeshUV(-float(state.range(0)));
}
BENCHMARK(Drag)->Arg(0)->Arg(45)->Unit(benchmark::kMillisecond);

}  // namespace

int main(int argc, char** argv) {
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
