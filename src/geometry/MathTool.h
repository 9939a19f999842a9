#pragma once
#include <algorithm>
#include <cmath>
#include <numbers>
#include <vector>

namespace geometry {

// Angles in radians, tolerant comparisons, places in a ring, random numbers that leave some out.
struct MathTool {
    static constexpr double RADIAN_TO_DEGREE = 57.29577951308232, DEGREE_TO_RADIAN = 0.017453292519943295;
    static constexpr double Turn = 2 * std::numbers::pi;

    static double roundAngle(double a) { return std::fmod(a + Turn, Turn); }  // to 0 … 2π, from one turn below on
    static double subAngle(double a, double b) { return roundAngle(a - b); }
    static double reverseAngle(double a) { return roundAngle(a + std::numbers::pi); }
    static bool isAngleVertical(double a) {
        return numberEquals(a, Turn / 4, 0.001) || numberEquals(a, Turn * 3 / 4, 0.001);
    }
    // The direction is nearer to the y axis than to the x axis.
    static bool almostHorizontal(double a) { return (a > Turn / 8 && a < 2.35619) || (a > 3.92699 && a < 5.49779); }

    static bool numberEquals(double a, double b, double eps) { return std::abs(a - b) < eps; }
    static bool numberLess(double a, double b, double eps) { return a < b - eps; }
    static bool numberLessEqual(double a, double b, double eps) {
        return numberLess(a, b, eps) || numberEquals(a, b, eps);
    }
    static bool numberGreater(double a, double b, double eps) { return numberLess(b, a, eps); }
    static bool numberGreaterEqual(double a, double b, double eps) { return numberLessEqual(b, a, eps); }
    static bool numberBetween(double a, double b, double c, double eps) {
        return numberGreater(a, std::min(b, c), eps) && numberLess(a, std::max(b, c), eps);
    }
    static bool isZeroNumber(double a, double eps) { return numberEquals(a, 0, eps); }

    static double pow(double a, double p) { return std::copysign(std::pow(std::abs(a), p), a); }  // keeps the sign
    static int calculateCeilingPow2(int n);

    // Places in a ring of n, one step beyond either end.
    static int circleIndex(int i, int n) { return i < 0 ? i + n : i % n; }
    static int nextIndex(int i, int n) { return (i + 1) % n; }
    static int preIndex(int i, int n) { return (i + n - 1) % n; }

    // From `lower` up to `upper`, none of `exclude`; NaN and -1 when nothing else comes up.
    static double randomFloat(double upper, double lower, const std::vector<double>& exclude = {});
    static int randomInt(int upper, int lower, const std::vector<int>& exclude = {});
};

}  // namespace geometry
