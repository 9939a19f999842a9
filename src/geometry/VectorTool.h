#pragma once
#include <QPointF>
#include <vector>

namespace geometry {

struct VectorTool {
    // `number` points at equal distances on a circle round the origin, from (0, -radius) towards (radius, 0). The
    // cameras round an object stand like this, with z in place of y.
    static std::vector<QPointF> CalulatePointCoordinates(int number, double radius);
};

}  // namespace geometry
