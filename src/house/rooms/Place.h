#pragma once
#include "house/model/Plan.h"

namespace house {

// Where a surface of a drawn house is: the corners round a floor, from the leftmost one on, or the ends of a wall,
// looking along it from the room.
using Place = std::vector<std::pair<float, float>>;
Place PlaceOf(const std::vector<QVector2D>& corners);
Room::Line Corners(const Place& place);

// Metres of walls, square metres of floors. What two have in common is none where it is so little as rounding leaves.
double Size(const Place& place);
double Common(const Place& one, const Place& other);

// How far the farthest corner of one lies from the sides of the other, in metres; at most kBeside, and so it is for
// walls that run another way. The way between two is that of the farther one.
constexpr float kBeside = 1.5f;  // so far one corrects a wall
float Apart(const Place& one, const Place& other);
float Way(const Place& one, const Place& other);

}  // namespace house
