#pragma once
#include <QRandomGenerator>
#include <algorithm>
#include <cmath>
#include <numbers>
#include <optional>
#include <vector>

// Functions for numbers and plane vectors that Qt lacks. Vectors are QPointF or QVector2D. Angles are radians, from the
// x axis towards the y axis; results lie in 0 to 2π.
namespace geometry {

inline double roundAngle(double angle) {
    constexpr double turn = 2 * std::numbers::pi;
    const double rest = std::fmod(angle, turn);
    return rest < 0 ? rest + turn : rest;
}
inline double subAngle(double a, double b) {
    return roundAngle(a - b);
}
inline double reverseAngle(double angle) {
    return roundAngle(angle + std::numbers::pi);
}
inline bool isAngleVertical(double angle) {
    return std::abs(std::cos(angle)) < 0.001;
}
inline bool almostHorizontal(double angle) {
    return std::abs(std::cos(angle)) > std::abs(std::sin(angle));
}

// Places in a ring of n.
inline int circleIndex(int i, int n) {
    return (i % n + n) % n;
}
inline int nextIndex(int i, int n) {
    return circleIndex(i + 1, n);
}
inline int preIndex(int i, int n) {
    return circleIndex(i - 1, n);
}

// A random value from `lower` up to, but not, `upper` that is none of the excluded values; nothing when there seems to
// be none.
template <class T, class Draw>
std::optional<T> DrawOutside(const std::vector<T>& exclude, Draw draw) {
    for (int tries = 0; tries < 100000; ++tries) {
        if (const T value = draw(); std::find(exclude.begin(), exclude.end(), value) == exclude.end()) return value;
    }
    return {};
}
inline std::optional<double> randomFloat(double upper, double lower, const std::vector<double>& exclude = {}) {
    return DrawOutside(exclude, [=] { return lower + QRandomGenerator::global()->generateDouble() * (upper - lower); });
}
inline std::optional<int> randomInt(int upper, int lower, const std::vector<int>& exclude = {}) {
    return DrawOutside(exclude, [=] { return QRandomGenerator::global()->bounded(lower, upper); });
}

template <class V>
double Cross(V a, V b) {
    return double(a.x()) * b.y() - double(a.y()) * b.x();
}
template <class V>
double Dot(V a, V b) {
    return double(a.x()) * b.x() + double(a.y()) * b.y();
}

template <class V>
V polar(double length, double angle) {
    return V(length * std::cos(angle), length * std::sin(angle));
}
template <class V>
V rotate(V v, double angle, V pivot = {}) {
    const V d = v - pivot;
    const double c = std::cos(angle), s = std::sin(angle);
    return pivot + V(c * d.x() - s * d.y(), s * d.x() + c * d.y());
}
// The part of a that runs along b.
template <class V>
V project(V a, V b) {
    return b * (Dot(a, b) / Dot(b, b));
}
// a seen in a mirror that stands along b.
template <class V>
V reflect(V a, V b) {
    return project(a, b) * 2 - a;
}

// The side of a on which b lies: 1 when b is turned to the left or not at all, -1 to the right.
template <class V>
int sign(V a, V b) {
    return Cross(a, b) >= 0 ? 1 : -1;
}
template <class V>
double angleBetween(V a, V b) {
    return std::atan2(std::abs(Cross(a, b)), Dot(a, b));
}  // 0 to π
template <class V>
double angleTo(V from, V to) {
    return roundAngle(std::atan2(to.y() - from.y(), to.x() - from.x()));
}

template <class V>
V getPosFromSegment(V start, V end, double length) {
    const V way = end - start;
    const double whole = std::hypot(way.x(), way.y());
    return whole > 0 ? start + way * (length / whole) : start + V(length, 0);
}
// `count` points that divide a line into equal parts, without its ends.
template <class V>
std::vector<V> DevideBetweenPts(V start, V end, int count) {
    std::vector<V> points;
    for (int i = 1; i <= count; ++i) points.push_back(start + (end - start) * (double(i) / (count + 1)));
    return points;
}

template <class V>
bool isConvex(V a, V b, V c) {
    return Cross<V>(b - a, c - a) > 0;
}  // a turn to the left
template <class V>
bool isParallel(V a, V b, double tolerance = 1e-5) {
    const double lengths = std::sqrt(Dot(a, a) * Dot(b, b));
    return lengths > 0 && std::abs(Cross(a, b)) <= tolerance * lengths;
}
template <class V>
bool isOpposite(V a, V b, double tolerance = 1e-5) {
    return isParallel(a, b, tolerance) && Dot(a, b) < 0;
}
template <class V>
bool equals(V a, V b, double tolerance) {
    return std::abs(a.x() - b.x()) < tolerance && std::abs(a.y() - b.y()) < tolerance;
}

}  // namespace geometry
