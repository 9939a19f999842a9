/*
 * Times the making of a floor mesh and the room search in a house plan. Floor gives one polygon to
 * both a bare GEOS triangulation and the path through Tessellator and BoxUV, so the difference
 * between the two is the cost of all that surrounds the triangulation. Rooms builds a grid of
 * walls once for each size and then repeats the recalculation on the unchanged plan.
 */
#include <benchmark/benchmark.h>
#include <geos_c.h>

#include "geometry/Tessellator.h"
#include "geometry/UVMapper.h"
#include "house/model/HouseMgr.h"

// A floor with 2,000 points and 20 holes: the whole way to a mesh with UVs against the triangulator alone.
namespace {

geometry::Tessellator::Polygon Floor() {
    const auto circle = [](float x, float z, float radius, int points) {
        std::vector<QVector3D> ring;
        for (int i = 0; i < points; ++i) {
            // Every other point lies 3% further in, at 9.7 instead of 10 for the outline, which
            // makes a zigzag with many concave corners.
            const float a = 6.2831853f * i / points, r = radius * (i % 2 ? 1 : 0.97f);
            ring.push_back({x + r * std::cos(a), 0, z - r * std::sin(a)});
        }
        return ring;
    };
    geometry::Tessellator::Polygon floor{circle(0, 0, 10, 2000), {}};
    // Centres stand 2 apart in five columns and four rows: i = 7 lies at x = 0, z = -1. The
    // farthest is 5 from the middle, so the holes touch neither each other nor the outline.
    for (int i = 0; i < 20; ++i) floor.holes.push_back(circle(-4.f + i % 5 * 2, -3.f + i / 5 * 2, 0.4f, 4));
    return floor;
}

void TriangulatorAlone(benchmark::State& state) {
    const auto floor = Floor();
    GEOSContextHandle_t geos = GEOS_init_r();
    const auto ring = [&](const std::vector<QVector3D>& points) {
        std::vector<double> numbers;
        for (const QVector3D& p : points) {
            const QVector3D q =
                QQuaternion::rotationTo({0, 1, 0}, {0, 0, 1}).rotatedVector(p);  // as the mesh's outline lies
            // The floor has y = 0, so z is 0 after the turn and can be dropped: (1, 0, 2) becomes
            // (1, -2).
            numbers.insert(numbers.end(), {q.x(), q.y()});
        }
        // GEOS needs a closed ring, whose last point repeats the first.
        numbers.insert(numbers.end(), {numbers[0], numbers[1]});
        return GEOSGeom_createLinearRing_r(
            geos, GEOSCoordSeq_copyFromBuffer_r(geos, numbers.data(), numbers.size() / 2, 0, 0));
    };
    std::vector<GEOSGeometry*> holes;
    for (const auto& hole : floor.holes) holes.push_back(ring(hole));
    // The polygon takes over the rings, so destroying it frees them as well.
    GEOSGeometry* polygon = GEOSGeom_createPolygon_r(geos, ring(floor.outside), holes.data(), holes.size());
    for (auto _ : state) GEOSGeom_destroy_r(geos, GEOSConstrainedDelaunayTriangulation_r(geos, polygon));
    GEOSGeom_destroy_r(geos, polygon);
    GEOS_finish_r(geos);
}
BENCHMARK(TriangulatorAlone)->Unit(benchmark::kMillisecond);

void FloorMesh(benchmark::State& state) {
    const auto floor = Floor();
    for (auto _ : state) {
        const engine::MeshPtr mesh = geometry::Tessellator::CreateMesh(floor);
        geometry::UVMapper::BoxUV(*mesh, {});
        benchmark::DoNotOptimize(mesh);
    }
}
BENCHMARK(FloorMesh)->Unit(benchmark::kMillisecond);

// The whole update after a stroke in a plan with this number of walls, a grid of rooms.
void Rooms(benchmark::State& state) {
    house::HouseMgr plan;
    // A grid of side n takes 2n(n + 1) walls, so the argument is met roughly: 125 gives side 7 and
    // 112 walls, 1000 gives side 22 and 1,012. The counter tells the real number.
    const int side = int(std::sqrt(state.range(0) / 2));
    const auto wall = [&](int x, int y, int toX, int toY) {
        const house::CornerPtr from = plan.GetCorner({float(x), float(y)});
        plan.GetWall(from, plan.GetCorner({float(toX), float(toY)}));
    };
    for (int y = 0; y <= side; ++y) {
        for (int x = 0; x < side; ++x) {
            wall(x, y, x + 1, y);
            // The same wall with its axes swapped, so one pair of loops draws both directions.
            wall(y, x, y, x + 1);
        }
    }
    for (auto _ : state) plan.CalculateAndRenderRoom({{0, 0}, {1, 0}});
    state.counters["walls"] = double(plan.WallList().size());
    state.counters["rooms"] = double(plan.RoomList().size());
}
BENCHMARK(Rooms)->Arg(125)->Arg(250)->Arg(500)->Arg(1000)->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
