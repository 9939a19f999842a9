#pragma once
#include "house/model/Plan.h"

namespace house {

// The place of a surface in a drawn house: the corners of a floor, beginning with the leftmost one, or the two ends of
// a wall from left to right, as seen from the room.
using Place = std::vector<std::pair<float, float>>;
Place PlaceOf(const std::vector<QVector2D>& corners);
Room::Line Corners(const Place& place);

// Size gives metres for walls, square metres for floors. Common gives the size of what two places have in common, and 0
// if that is so little that it may come from rounding.
double Size(const Place& place);
double Common(const Place& one, const Place& other);

// Apart gives the distance in metres from the sides of `other` to the corner of `one` that is farthest from them. It is
// kBeside at most, and also for walls that run in another direction. Way gives the larger value of Apart in both
// directions.
constexpr float kBeside = 1.5f;  // a wall that is corrected moves less than this
float Apart(const Place& one, const Place& other);
float Way(const Place& one, const Place& other);

// The place of a part of a wall after the wall has moved to `wall`.
Place OnWall(const Place& part, const Place& wall);

}  // namespace house
