#include "scene/board/JointBands.h"

#include <algorithm>
#include <cmath>

namespace board {

using enum Shade;
using GapEffectType::Hor, GapEffectType::Ver, GapEffectType::Cross, GapEffectType::CrissCross;
using GapType::Flat, GapType::Bevel, GapType::Notch;

JointBands::JointBands(int width, int height, int gap, int type, bool evenRow)
    : W(width),
      H(height),
      g(std::clamp(gap, 0, 2 * std::max(width, height))),
      hg((g + 1) / 2),
      k(width / 2),
      _type(type),
      _even(evenRow) {}

// clang-format off
std::vector<Band> JointBands::Row(int i) {
    _bands.clear();
    switch (_type) {
        case Joint(Flat, Hor): if (i <= hg || i >= H - hg) Add(0, W, Burn); break;
        case Joint(Flat, Ver): Sides(hg + 1, W - hg, Burn); break;
        case Joint(Flat, Cross):
            if (i <= hg || i >= H - hg) Add(0, W, BurnMore);
            else Sides(hg + 1, W - hg, BurnMore);
            break;
        case Joint(Flat, CrissCross):
            if (i < g) Add(0, W, Black);
            else if (_even) Add(int(std::floor((W - g) * 0.5)) + 1, int(std::floor((W + g) * 0.5)) + 1, Black);
            else Add(0, g, Black);
            break;
        case Joint(Bevel, Hor): if (i < g) Add(0, W, X12); if (i >= H - g) Add(0, W, X05); break;
        case Joint(Bevel, Ver): Add(0, g, X07); Add(W - g, W, X14); break;
        case Joint(Bevel, Cross): Frame(i, 0, g); break;
        case Joint(Bevel, CrissCross): if (_even) Frame(i, 0, g); else MiddleBevel(i); break;
        case Joint(Notch, Hor):
            if (i < hg || i > H - hg) Add(0, W, X09);
            if (i >= hg && i < hg + 3) Add(0, W, X05);
            if (i > H - hg - 3 && i <= H - hg) Add(0, W, X12);
            break;
        case Joint(Notch, Ver):
            Sides(hg, W - hg + 1, X09);
            Add(hg, hg + 3, X07);
            Add(W - hg - 2, W - hg + 1, X14);
            break;
        case Joint(Notch, Cross): NotchFrame(i); break;
        case Joint(Notch, CrissCross): if (_even) NotchFrame(i); else MiddleNotch(i); break;
        default: break;
    }
    return _bands;
}

void JointBands::Add(int from, int to, Shade shade) {
    from = std::max(from, 0);
    to = std::min(to, W);
    if (from < to) _bands.push_back({from, to, shade});
}

// Shades the columns before `left` and those from `right` on, no column twice.
void JointBands::Sides(int left, int right, Shade shade) {
    Add(0, left, shade);
    Add(std::max(left, right), W, shade);
}

// Adds a bevelled frame that is lit from the upper right: four bands of `width`, `inset` away from the edges.
void JointBands::Frame(int i, int inset, int width) {
    const int up = H - i;  // rows down from the upper edge
    if (i >= inset && i < inset + width) Add(i, W - i, X05);
    if (up > inset && up <= inset + width) Add(up, W - up + 1, X12);
    Add(inset, std::min({inset + width, i, up}), X07);
    Add(std::max({W - inset - width, W - i, W - up}), W - inset, X14);
}

void JointBands::NotchFrame(int i) {
    if (i < hg || i > H - hg) Add(0, W, X09);
    else Sides(hg, W - hg + 1, X09);
    Frame(i, hg, 3);
}

// In running bond every other row has its upright joint in the middle.
void JointBands::MiddleBevel(int i) {
    const int up = H - i;
    if (i < g) { Add(0, k - i + 1, X05); Add(k + i + 1, W, X05); }
    if (i >= H - g) { Add(0, k - up + 1, X12); Add(k, W, X12); }
    Add(std::max({k - g + 1, k - i + 1, k - up + 1}), k, X07);
    Add(k, std::min({k + g, k + i + 1, k + up}), X14);
}

void JointBands::MiddleNotch(int i) {
    const int up = H - i;
    if (i < hg || i > H - hg) Add(0, W, X09);
    else Add(k - hg + 1, k + hg, X09);
    if (i > hg && i < hg + 3) { Add(0, std::min(k - hg, k - i) + 1, X05); Add(std::max(k + hg, k + i), W, X05); }
    if (up > hg && up <= hg + 3) { Add(0, k - up + 1, X12); Add(k + hg, W, X12); }
    Add(std::max({k - hg - 2, k - i + 1, k - up + 1}), k - hg, X14);
    Add(k + hg, std::min({k + hg + 3, k + i + 1, k + up}), X07);
}
// clang-format on

}  // namespace board
