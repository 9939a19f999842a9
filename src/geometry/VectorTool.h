#pragma once
#include <QPointF>
#include <vector>

namespace geometry {

struct VectorTool {
    // So many points around the origin, evenly, from (0, -radius) by way of (radius, 0). Cameras around a thing stand
    // so, with z for y.
    static std::vector<QPointF> CalulatePointCoordinates(int number, double radius);
};

}  // namespace geometry
