#include "engine/ui/ListIndex.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {
// Short lists are known whole at once, so that their length is exact.
constexpr int kAhead = 500;
}  // namespace

void ListIndex::Reset(int count, int columns, double spacing) {
    _count = count;
    _spacing = spacing;
    _ends.assign(std::max(1, columns), 0);
    _places.clear();
}

void ListIndex::Forget(int index) {
    if (index >= Known()) return;
    _places.resize(std::max(0, index));
    for (int column = 0; column < int(_ends.size()); ++column) {
        const auto last =
            std::find_if(_places.rbegin(), _places.rend(), [&](const Place& p) { return p.column == column; });
        _ends[column] = last == _places.rend() ? 0 : last->end + _spacing;
    }
}

void ListIndex::Add() {
    // comes first: the function may be a page's, and change the list
    const double length = std::max(0.0, size(Known()));
    // Sums of the same heights in another order differ by a hair; then the first column is meant.
    const double least = *std::min_element(_ends.begin(), _ends.end()) + 0.01;
    const auto column = std::find_if(_ends.begin(), _ends.end(), [&](double end) { return end <= least; });
    const double start = *column, end = start + length;
    *column = end + _spacing;
    _places.push_back(
        {start, end, int(column - _ends.begin()), std::max(end, _places.empty() ? end : _places.back().reach)});
}

void ListIndex::ReachIndex(int index) {
    if (_count < 0 || index < Known()) return;
    for (int to = std::min(_count, index + 1 + kAhead); Known() < to;) Add();
}

void ListIndex::ReachPosition(double position) {
    // The next cell begins where the shortest column ends.
    while (Known() < _count && *std::min_element(_ends.begin(), _ends.end()) <= position) ReachIndex(Known());
}

ListIndex::Place ListIndex::At(int index) {
    if (_count < 0) {
        const double start = index * Step(), end = start + Step() - _spacing;
        return {start, end, 0, end};
    }
    ReachIndex(index);
    return index >= 0 && index < Known() ? _places[index] : Place{};
}

int ListIndex::FirstAfter(double position) {
    if (_count < 0) return int(std::floor((position + _spacing) / Step()));
    ReachPosition(position);
    return int(std::upper_bound(_places.begin(), _places.end(), position,
                                [](double p, const Place& place) { return p < place.reach; }) -
               _places.begin());
}

double ListIndex::End() const {
    if (_places.empty()) return 0;
    const double known = _places.back().reach;
    return known + known / Known() * (_count - Known());
}

double ListIndex::Step() {
    if (_count < 0) {
        if (_places.empty()) Add();
        return std::max(1.0, _places.front().end + _spacing);
    }
    return _places.empty() ? 0 : _places.back().reach / Known() * double(_ends.size());
}

}  // namespace engine
