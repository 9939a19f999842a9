#pragma once
#include <QVector2D>
#include <optional>
#include <vector>

namespace house {

// Corners by number, counter-clockwise round each room that the walls enclose; rooms with fewer corners come first.
// Nothing when no walls close: then the rooms of before stay.
std::optional<std::vector<std::vector<int>>> FindRooms(const std::vector<QVector2D>& corners,
                                                       const std::vector<std::pair<int, int>>& walls);

}  // namespace house
