#pragma once
#include <functional>
#include <vector>

namespace engine {

// Where each cell of a list lies. Every cell goes below the shortest column, so its place follows from all cells before
// it: places are worked out in order, no further than somebody looked, and found again by halving.
class ListIndex {
 public:
    struct Place {
        double start;
        double end;
        int column;
        double reach;  // the furthest end up to here: unlike the ends it never falls
    };
    // How long the cell is.
    std::function<double(int index)> size;

    // A count below 0: no end in either direction, all cells as long as the first.
    void Reset(int count, int columns, double spacing);
    // The cell's length changed, and with it all places after it.
    void Forget(int index);

    void ReachIndex(int index);
    void ReachPosition(double position);
    Place At(int index);
    // The first cell that is not over at the position; the count when there is none.
    int FirstAfter(double position);
    // Guessed from the cells so far while not all are known.
    double End() const;
    // How far it is from one row to the next, on average.
    double Step();
    // So many places are worked out.
    int Known() const { return int(_places.size()); }

 private:
    void Add();
    int _count = 0;
    double _spacing = 0;
    std::vector<double> _ends{0};  // of the columns
    std::vector<Place> _places;
};

}  // namespace engine
