#pragma once
#include <vector>

#include "records/CutInfo.h"

namespace board {

using records::GapType, records::GapEffectType;

// Look and way of joints as one number.
constexpr int Joint(GapType look, GapEffectType way) {
    return 10 * int(look) + int(way);
}

// What a band does to the stone under it.
enum class Shade { Black, Burn, BurnMore, X05, X07, X09, X12, X14 };

// A band in one row of a piece: columns from … to - 1.
struct Band {
    int from, to;
    Shade shade;
};

// The joints of one piece, row by row from the bottom. Bands end at 45 degrees, so that they meet in mitres.
class JointBands {
 public:
    // `type` is one of Joint().
    JointBands(int width, int height, int gap, int type, bool evenRow);
    // In the order in which they are laid on top of each other.
    std::vector<Band> Row(int i);

 private:
    void Add(int from, int to, Shade shade);
    void Sides(int left, int right, Shade shade);
    void Frame(int i, int inset, int width);
    void NotchFrame(int i);
    void MiddleBevel(int i);
    void MiddleNotch(int i);

    const int W, H;   // of the piece
    const int g, hg;  // the joint's width, and half of it
    const int k;      // the middle column
    const int _type;
    const bool _even;
    std::vector<Band> _bands;
};

}  // namespace board
