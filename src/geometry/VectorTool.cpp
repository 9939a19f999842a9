#include "geometry/VectorTool.h"

#include <cmath>
#include <numbers>

namespace geometry {

std::vector<QPointF> VectorTool::CalulatePointCoordinates(int number, double radius) {
    std::vector<QPointF> points;
    for (int i = 0; i < number; ++i) {
        const double angle = 2 * std::numbers::pi * i / number;
        points.emplace_back(radius * std::sin(angle), -radius * std::cos(angle));
    }
    return points;
}

}  // namespace geometry
