#include "geometry/Plane.h"

#include <algorithm>
#include <cmath>

namespace geometry {

QVector2D Segment::ClosestPoint(QVector2D p) const {
    const QVector2D along = P1 - P0;
    const float square = along.lengthSquared();
    return square > 0 ? P0 + along * std::clamp(QVector2D::dotProduct(p - P0, along) / square, 0.0f, 1.0f) : P0;
}

std::optional<QVector2D> Crossing(const Segment& a, const Segment& b) {
    const auto cross = [](QVector2D v, QVector2D w) { return double(v.x()) * w.y() - double(v.y()) * w.x(); };
    const QVector2D along = a.P1 - a.P0, other = b.P1 - b.P0, gap = b.P0 - a.P0;
    const double turn = cross(along, other);
    if (std::abs(turn) <= 1e-5 * along.length() * other.length()) return {};
    const double t = cross(gap, other) / turn, u = cross(gap, along) / turn;
    if (t < 0 || t > 1 || u < 0 || u > 1) return {};
    return a.P0 + along * float(t);
}

std::vector<QVector2D> Margin(const std::vector<QVector2D>& polygon, float distance) {
    const size_t n = polygon.size();
    std::vector<Segment> moved(n);
    for (size_t i = 0; i < n; ++i) {
        const Segment edge{polygon[i], polygon[(i + 1) % n]};
        const QVector2D shift = GetOutwardsNormal(edge) * distance;
        moved[i] = {edge.P0 + shift, edge.P1 + shift};
    }
    std::vector<QVector2D> result(n);
    for (size_t i = 0; i < n; ++i) {
        const Segment &edge = moved[i], &before = moved[(i + n - 1) % n];
        const QVector2D d = edge.Direction(), e = before.Direction(), gap = before.P0 - edge.P0;
        const double cross = double(d.x()) * e.y() - double(d.y()) * e.x();
        // Parallel edges have no mitre.
        result[i] = std::abs(cross) < 1e-5
                        ? edge.P0
                        : edge.P0 + d * float((double(gap.x()) * e.y() - double(gap.y()) * e.x()) / cross);
    }
    return result;
}

double SignedArea(const std::vector<QVector2D>& polygon) {
    double sum = 0;
    for (size_t i = 0; i < polygon.size(); ++i) {
        const QVector2D a = polygon[i], b = polygon[(i + 1) % polygon.size()];
        sum += double(a.x()) * b.y() - double(b.x()) * a.y();
    }
    return sum / 2;
}

}  // namespace geometry
