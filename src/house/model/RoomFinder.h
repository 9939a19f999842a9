#pragma once
#include <QVector2D>
#include <optional>
#include <vector>

namespace house {

// Finds the rooms that the walls enclose: for each, the indexes of its corners, counter-clockwise; rooms with fewer
// corners come first. Returns nothing when no walls close: then the caller keeps the rooms that it had.
std::optional<std::vector<std::vector<int>>> FindRooms(const std::vector<QVector2D>& corners,
                                                       const std::vector<std::pair<int, int>>& walls);

}  // namespace house
