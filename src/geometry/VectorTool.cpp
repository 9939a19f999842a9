#include "geometry/VectorTool.h"

#include "geometry/MathTool.h"

namespace geometry {

double VectorTool::angle(QPointF v) {
    return MathTool::roundAngle(std::atan2(v.y(), v.x()));
}

double VectorTool::angleBetween(QPointF a, QPointF b) {
    return std::atan2(std::abs(crossProduct(a, b)), QPointF::dotProduct(a, b));
}

QPointF VectorTool::polar(double length, double angle) {
    return {length * std::cos(angle), length * std::sin(angle)};
}

QPointF VectorTool::rotate(QPointF v, double angle, QPointF pivot) {
    const QPointF d = v - pivot, turn = polar(1, angle);
    return pivot + QPointF(turn.x() * d.x() - turn.y() * d.y(), turn.y() * d.x() + turn.x() * d.y());
}

QPointF VectorTool::project(QPointF v, QPointF onto) {
    const double square = QPointF::dotProduct(onto, onto);
    return square > 0 ? onto * (QPointF::dotProduct(v, onto) / square) : QPointF();
}

QPointF VectorTool::reflect(QPointF v, QPointF axis) {
    return project(v, axis) * 2 - v;
}

QPointF VectorTool::getPosFromSegment(QPointF start, QPointF end, double length) {
    const QPointF d = polar(length, angleTo(start, end));
    const auto exact = [](double value) { return MathTool::isZeroNumber(value, 0.001) ? 0 : value; };
    return start + QPointF(exact(d.x()), exact(d.y()));
}

std::vector<QPointF> VectorTool::CalulatePointCoordinates(int number, double radius) {
    std::vector<QPointF> points;
    for (int i = 0; i < number; ++i) points.push_back(polar(radius, (double(i) / number - 0.25) * MathTool::Turn));
    return points;
}

std::vector<QPointF> VectorTool::DevideBetweenPts(QPointF start, QPointF end, int n) {
    std::vector<QPointF> points;
    for (int k = 1; k <= n; ++k) points.push_back(interpolate(start, end, double(k) / (n + 1)));
    return points;
}

}  // namespace geometry
