#include "geometry/Triangulate.h"

#include <geos_c.h>

#include <cmath>
#include <memory>

namespace geometry {

namespace {

struct Library {
    GEOSContextHandle_t handle = GEOS_init_r();
    ~Library() { GEOS_finish_r(handle); }
};

GEOSContextHandle_t Handle() {
    thread_local Library library;
    return library.handle;
}

struct Free {
    void operator()(GEOSGeometry* g) const { GEOSGeom_destroy_r(Handle(), g); }
};
using Shape = std::unique_ptr<GEOSGeometry, Free>;

using Rings = std::vector<std::vector<QPointF>>;

GEOSGeometry* Ring(const std::vector<QPointF>& points) {
    if (points.size() < 3) return nullptr;
    std::vector<double> numbers;
    numbers.reserve(2 * points.size() + 2);
    for (const QPointF& p : points) {
        if (!std::isfinite(p.x()) || !std::isfinite(p.y())) return nullptr;
        numbers.insert(numbers.end(), {p.x(), p.y()});
    }
    numbers.insert(numbers.end(), {points[0].x(), points[0].y()});
    GEOSCoordSequence* sequence =
        GEOSCoordSeq_copyFromBuffer_r(Handle(), numbers.data(), unsigned(points.size() + 1), 0, 0);
    return sequence ? GEOSGeom_createLinearRing_r(Handle(), sequence) : nullptr;
}

Shape Polygon(const Rings& rings) {
    GEOSGeometry* outside = Ring(rings[0]);
    if (!outside) return nullptr;
    std::vector<GEOSGeometry*> holes;
    for (size_t i = 1; i < rings.size(); ++i) {
        if (GEOSGeometry* hole = Ring(rings[i])) holes.push_back(hole);
    }
    return Shape(GEOSGeom_createPolygon_r(Handle(), outside, holes.data(), unsigned(holes.size())));
}

bool IsValid(const Shape& shape) {
    return GEOSisValid_r(Handle(), shape.get()) == 1;
}

// The first ring minus the others, wherever these lie and however they cross.
Shape Outline(const Rings& rings) {
    Shape whole = Polygon(rings);
    if (!whole || IsValid(whole)) return whole;
    const auto area = [](const std::vector<QPointF>& ring) {
        Shape shape = Polygon({ring});
        if (shape && !IsValid(shape)) shape.reset(GEOSMakeValid_r(Handle(), shape.get()));
        return shape;
    };
    whole = area(rings[0]);
    for (size_t i = 1; whole && i < rings.size(); ++i) {
        if (const Shape hole = area(rings[i])) whole.reset(GEOSDifference_r(Handle(), whole.get(), hole.get()));
    }
    return whole;
}

using Triangles = std::vector<std::array<QPointF, 3>>;

constexpr int kMaxCuts = 12;

void Add(const Shape& outline, Triangles& result, int cuts = 0) {
    double area = 0;
    if (!outline || !GEOSArea_r(Handle(), outline.get(), &area) || area <= 0) return;
    const Shape triangles(GEOSConstrainedDelaunayTriangulation_r(Handle(), outline.get()));
    const int count = triangles ? GEOSGetNumGeometries_r(Handle(), triangles.get()) : 0;
    if (count == 0 && cuts < kMaxCuts) {
        // The library gives up where a hole touches the wall or another hole. Each half has fewer such places.
        double x0, y0, x1, y1;
        if (!GEOSGeom_getExtent_r(Handle(), outline.get(), &x0, &y0, &x1, &y1)) return;
        const bool wide = x1 - x0 > y1 - y0;
        const double x = wide ? (x0 + x1) / 2 : x1, y = wide ? y1 : (y0 + y1) / 2;
        const Shape halves[] = {Shape(GEOSGeom_createRectangle_r(Handle(), x0, y0, x, y)),
                                Shape(GEOSGeom_createRectangle_r(Handle(), wide ? x : x0, wide ? y0 : y, x1, y1))};
        for (const Shape& half : halves) {
            Add(Shape(GEOSIntersection_r(Handle(), outline.get(), half.get())), result, cuts + 1);
        }
        return;
    }
    result.reserve(result.size() + count);
    for (int i = 0; i < count; ++i) {
        const GEOSGeometry* ring = GEOSGetExteriorRing_r(Handle(), GEOSGetGeometryN_r(Handle(), triangles.get(), i));
        const GEOSCoordSequence* sequence = ring ? GEOSGeom_getCoordSeq_r(Handle(), ring) : nullptr;
        double n[8];
        unsigned size = 0;
        if (!sequence || !GEOSCoordSeq_getSize_r(Handle(), sequence, &size) || size != 4) continue;
        GEOSCoordSeq_copyToBuffer_r(Handle(), sequence, n, 0, 0);
        result.push_back(
            {QPointF(n[0], n[1]), QPointF(n[4], n[5]), QPointF(n[2], n[3])});  // the library's run clockwise
    }
}

}  // namespace

std::vector<std::array<QPointF, 3>> Triangulate(const std::vector<std::vector<QPointF>>& rings) {
    Triangles result;
    if (!rings.empty()) Add(Outline(rings), result);
    return result;
}

}  // namespace geometry
