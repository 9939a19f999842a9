#pragma once
#include <functional>
#include <vector>

namespace engine {

// Where each cell of a list lies. Every cell goes below the shortest column, so its place follows from all cells before
// it: places are worked out in order, only as far as somebody has asked, and found again by halving.
class ListIndex {
 public:
    struct Place {
        double start;
        double end;
        int column;
        double reach;  // the furthest end of all cells up to this one: unlike `end` it never falls
    };
    // How long the cell is.
    std::function<double(int index)> size;

    // With a `count` below 0 the list has no end in either direction, and all cells are as long as the first.
    void Reset(int count, int columns, double spacing);
    // Call it when the cell's length has changed, and with it all places after it.
    void Forget(int index);

    void ReachIndex(int index);
    void ReachPosition(double position);
    Place At(int index);
    // The first cell that ends after the position; the count when there is none.
    int FirstAfter(double position);
    // The end of the whole list, guessed from the cells so far while not all are known.
    double End() const;
    // How far it is from one row to the next, on average.
    double Step();
    // How many places are worked out.
    int Known() const { return int(_places.size()); }

 private:
    void Add();
    int _count = 0;
    double _spacing = 0;
    std::vector<double> _ends{0};  // of the columns
    std::vector<Place> _places;
};

}  // namespace engine
