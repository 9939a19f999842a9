#pragma once
#include <QPointF>
#include <vector>

namespace geometry {

// What Qt's points and vectors do not do by themselves. Angles are radians from +x towards +y, from 0 to 2π.
struct VectorTool {
    static double crossProduct(QPointF a, QPointF b) { return a.x() * b.y() - a.y() * b.x(); }
    static QPointF getRightNormal(QPointF v) { return {-v.y(), v.x()}; }
    static QPointF getLeftNormal(QPointF v) { return {v.y(), -v.x()}; }
    static int sign(QPointF a, QPointF b) {
        return QPointF::dotProduct(getRightNormal(a), b) >= 0 ? 1 : -1;
    }  // the side of a that b is on

    static double angle(QPointF v);
    static double angleTo(QPointF from, QPointF to) { return angle(to - from); }
    static double angleBetween(QPointF a, QPointF b);  // up to π
    static QPointF polar(double length, double angle);

    static QPointF rotate(QPointF v, double angle, QPointF pivot = {});
    static QPointF project(QPointF v, QPointF onto);
    static QPointF reflect(QPointF v, QPointF axis);
    static QPointF interpolate(QPointF a, QPointF b, double t) { return a + (b - a) * t; }

    // The point at that distance from `start` towards `end`; level and upright lines stay exactly so.
    static QPointF getPosFromSegment(QPointF start, QPointF end, double length);
    // So many points around the origin, evenly, from (0, -radius) by way of (radius, 0). Cameras around a thing stand so,
    // with z for y.
    static std::vector<QPointF> CalulatePointCoordinates(int number, double radius);
    // n points that part the segment into n + 1 equal lengths.
    static std::vector<QPointF> DevideBetweenPts(QPointF start, QPointF end, int n);
};

}  // namespace geometry
