#pragma once
#include <QString>
#include <QVector2D>
#include <QVector3D>
#include <optional>
#include <vector>

// Plan geometry: x to the right, y up. Left of a direction is inward for a room whose corners run counter-clockwise.
namespace geometry {

struct Segment {
    QVector2D P0, P1;
    QVector2D Direction() const { return (P1 - P0).normalized(); }
    float Length() const { return P0.distanceToPoint(P1); }
    QVector2D ClosestPoint(QVector2D p) const;
    float Distance(QVector2D p) const { return p.distanceToPoint(ClosestPoint(p)); }
};

// The one point in which two segments meet; nothing for parallel ones.
std::optional<QVector2D> Crossing(const Segment& a, const Segment& b);

// Plan to ground and back.
inline QVector3D XY2XZ(QVector2D p) {
    return {p.x(), 0, p.y()};
}
inline QVector2D XZ2XY(QVector3D p) {
    return {p.x(), p.z()};
}

inline QVector2D GetInvardsNormal(const Segment& s) {
    return {-s.Direction().y(), s.Direction().x()};
}
inline QVector2D GetOutwardsNormal(const Segment& s) {
    return -GetInvardsNormal(s);
}

// Every edge of an outline moved outwards by the distance; corners are mitred. A counter-clockwise outline grows.
std::vector<QVector2D> Margin(const std::vector<QVector2D>& polygon, float distance);

// A point as text: whole numbers, halves to the even one, joined by commas. A number that is missing in a text is 0.
QString ToStringValue(QVector3D point);
QVector2D ToVector2(const QString& text);
QVector3D ToVector3(const QString& text);

// Positive for an outline that runs counter-clockwise.
double SignedArea(const std::vector<QVector2D>& polygon);

}  // namespace geometry
