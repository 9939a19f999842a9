#include "geometry/Plane.h"

#include <algorithm>
#include <cmath>

#include "geometry/MathTool.h"

namespace geometry {

QVector2D Segment::ClosestPoint(QVector2D p) const {
    const QVector2D along = P1 - P0;
    const float square = along.lengthSquared();
    return square > 0 ? P0 + along * std::clamp(QVector2D::dotProduct(p - P0, along) / square, 0.0f, 1.0f) : P0;
}

std::optional<QVector2D> Crossing(const Segment& a, const Segment& b) {
    const QVector2D along = a.P1 - a.P0, other = b.P1 - b.P0, gap = b.P0 - a.P0;
    const double turn = Cross(along, other);
    if (std::abs(turn) <= 1e-5 * along.length() * other.length()) return {};
    const double t = Cross(gap, other) / turn, u = Cross(gap, along) / turn;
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
        const double cross = Cross(d, e);
        // Parallel edges have no mitre.
        result[i] = std::abs(cross) < 1e-5 ? edge.P0 : edge.P0 + d * float(Cross(gap, e) / cross);
    }
    return result;
}

QString ToStringValue(QVector3D point) {
    return QStringLiteral("%1,%2,%3").arg(std::lrint(point.x())).arg(std::lrint(point.y())).arg(std::lrint(point.z()));
}

QVector2D ToVector2(const QString& text) {
    return ToVector3(text).toVector2D();
}

QVector3D ToVector3(const QString& text) {
    const QStringList parts = text.split(u',');
    return {parts[0].toFloat(), parts.value(1).toFloat(), parts.value(2).toFloat()};
}

double SignedArea(const std::vector<QVector2D>& polygon) {
    double sum = 0;
    for (size_t i = 0; i < polygon.size(); ++i) {
        sum += Cross(polygon[i], polygon[(i + 1) % polygon.size()]);
    }
    return sum / 2;
}

}  // namespace geometry
