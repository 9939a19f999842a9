/*
 * Pulls a point on the plan to nearby walls and corners, and straightens a line that is nearly
 * level or upright.
 */
#include "diy/plan/Snapping.h"

#include <algorithm>
#include <cmath>

namespace house {

// A later corner overrides an earlier one.
static QVector2D GetCueCorner(const HouseMgr& house, QVector2D point, float reach) {
    // Both axes are compared with the original point, so they may follow different corners: with
    // reach 0.2, (1.1, 2.9) between corners (1, 0) and (5, 3) becomes (1, 3).
    QVector2D cue = point;
    for (const CornerPtr& corner : house.CornerList()) {
        if (std::abs(point.x() - corner->Point.x()) < reach) cue.setX(corner->Point.x());
        if (std::abs(point.y() - corner->Point.y()) < reach) cue.setY(corner->Point.y());
    }
    return cue;
}

QVector2D CalcualteAttachCorner(const HouseMgr& house, QVector2D point, float reach) {
    const auto& walls = house.WallList();
    const auto nearest = std::min_element(walls.begin(), walls.end(), [&](const WallPtr& a, const WallPtr& b) {
        return a->Distance(point) < b->Distance(point);
    });
    if (nearest == walls.end() || (*nearest)->Distance(point) > reach) return GetCueCorner(house, point, reach);
    // Ends come before the wall's body, so that walls meet in a shared corner; if both are in
    // reach, Corner1 wins.
    for (const CornerPtr& end : {(*nearest)->Corner1, (*nearest)->Corner2}) {
        if (end->Point.distanceToPoint(point) < reach) return end->Point;
    }
    return (*nearest)->GetClosePoint(point);
}

QVector2D DrawLockerTo90Deg(QVector2D from, QVector2D to) {
    constexpr float near = 0.2f;
    const float dx = std::abs(from.x() - to.x()), dy = std::abs(from.y() - to.y());
    // From (0, 0), (3, 0.15) becomes (3, 0), while (3, 0.5) stays.
    if (dx > dy && dy < near) to.setY(from.y());
    if (dx <= dy && dx < near) to.setX(from.x());
    return to;
}

}  // namespace house
