#pragma once
#include <vector>

#include "records/CutInfo.h"

namespace board {

using records::GapType, records::GapEffectType;

// The look of joints and the direction in which they run, as one number.
constexpr int Joint(GapType look, GapEffectType way) {
    return 10 * int(look) + int(way);
}

// The way in which a band changes the colour of the stone under it. X05 multiplies it by 0.5, X14 by 1.4.
enum class Shade { Black, Burn, BurnMore, X05, X07, X09, X12, X14 };

// A band in one row of a piece: columns `from` to `to` - 1.
struct Band {
    int from, to;
    Shade shade;
};

// The joints of one piece, row by row from the bottom. Bands end at 45 degrees, so that they meet in mitres.
class JointBands {
 public:
    // `type` is a result of Joint().
    JointBands(int width, int height, int gap, int type, bool evenRow);
    // The bands of row `i`, in the order in which they are laid on top of each other.
    std::vector<Band> Row(int i);

 private:
    void Add(int from, int to, Shade shade);
    void Sides(int left, int right, Shade shade);
    void Frame(int i, int inset, int width);
    void NotchFrame(int i);
    void MiddleBevel(int i);
    void MiddleNotch(int i);

    const int W, H;   // size of the piece
    const int g, hg;  // the joint's width, and half of it
    const int k;      // the middle column
    const int _type;
    const bool _even;
    std::vector<Band> _bands;
};

}  // namespace board
