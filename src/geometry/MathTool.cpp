/*
 * Rounds numbers up to powers of two and draws random values outside a list of excluded ones. Each
 * draw function starts mt19937 from its default seed, so equal arguments give equal results.
 */
#include "geometry/MathTool.h"

#include <algorithm>
#include <limits>
#include <random>

namespace geometry {

namespace {

constexpr int Tries = 100001;  // then everything seems to be excluded

template <class T, class Draw>
T Other(const std::vector<T>& exclude, T none, Draw draw) {
    for (int i = 0; i < Tries; ++i) {
        const T value = draw();
        if (std::find(exclude.begin(), exclude.end(), value) == exclude.end()) return value;
    }
    return none;
}

}  // namespace

int MathTool::calculateCeilingPow2(int n) {
    return n < 1 ? 0 : int(1u << (int(std::ceil(std::log(n) / 0.693147)) % 32));
}

double MathTool::randomFloat(double upper, double lower, const std::vector<double>& exclude) {
    std::mt19937 random;
    // NaN marks failure; test it with std::isnan, since it equals nothing.
    return Other(exclude, std::numeric_limits<double>::quiet_NaN(),
                 [&] { return lower + (upper - lower) * (random() / 4294967296.0); });
}

int MathTool::randomInt(int upper, int lower, const std::vector<int>& exclude) {
    std::mt19937 random;
    // Subtracting as double keeps wide ranges from overflowing. floor sends -0.5 to -1, where a
    // cast would give 0 and favour it.
    const auto draw = [&] { return int(std::floor(lower + (double(upper) - lower) * (random() / 4294967296.0))); };
    return double(exclude.size()) >= double(upper) - lower ? draw() : Other(exclude, -1, draw);
}

}  // namespace geometry
