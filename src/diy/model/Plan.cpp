/*
 * Derives a room's outline and area from its corners.
 */
#include "diy/model/Plan.h"

#include <cmath>

namespace house {

std::vector<QVector2D> Room::Outline() const {
    std::vector<QVector2D> points;
    for (const CornerPtr& corner : CornerList) points.push_back(corner->Point);
    return points;
}

double Room::RoomArea() const {
    // The sign depends on the direction of the corners; -12.346 becomes 12.35.
    return std::nearbyint(std::abs(geometry::SignedArea(Outline())) * 100) / 100;
}

}  // namespace house
