/*
 * Corrects a finger's position in stages, so that walls meet exactly. The finger is first drawn to
 * a wall, a wall's end or the level of a corner; then the new wall is straightened; last, its end
 * is moved to a corner or wall close by. EndOfWall runs these stages in that order, and the later
 * ones work on the result of the earlier.
 */
#include "house/plan/Snapping.h"

#include <algorithm>
#include <cmath>

namespace house {

// Makes the point level with the nearest corner in each direction.
static QVector2D GetCueCorner(const HouseMgr& house, QVector2D point, float reach) {
    QVector2D cue = point;
    // The directions are independent and may use different corners. With corners at (0, 0) and (3,
    // 2), the point (0.1, 1.9) becomes (0, 2).
    for (const int way : {0, 1}) {
        float nearest = reach;
        for (const CornerPtr& corner : house.CornerList()) {
            const float apart = std::abs(point[way] - corner->Point[way]);
            if (apart >= nearest) continue;
            nearest = apart;
            cue[way] = corner->Point[way];
        }
    }
    return cue;
}

QVector2D CalcualteAttachCorner(const HouseMgr& house, QVector2D point, float reach) {
    const WallPtr nearest = house.NearestWall(point);
    if (!nearest || nearest->Distance(point) > reach) return GetCueCorner(house, point, reach);
    QVector2D one = nearest->Corner1->Point, other = nearest->Corner2->Point;
    if (other.distanceToPoint(point) < one.distanceToPoint(point)) std::swap(one, other);
    // An end within reach wins over the closest point of the wall, though that may be nearer.
    return one.distanceToPoint(point) < reach ? one : nearest->GetClosePoint(point);
}

QVector2D DrawLockerTo90Deg(QVector2D from, QVector2D to, float reach) {
    const float dx = std::abs(from.x() - to.x()), dy = std::abs(from.y() - to.y());
    // Only the smaller difference is removed: from (0, 0), the point (3, 0.15) becomes (3, 0) at a
    // reach of 0.2.
    if (dx > dy && dy < reach) to.setY(from.y());
    if (dx <= dy && dx < reach) to.setX(from.x());
    return to;
}

std::optional<QVector2D> MeetWalls(const HouseMgr& house, QVector2D from, QVector2D to) {
    std::optional<QVector2D> met;
    const auto meet = [&](QVector2D point, float reach) {
        // The first point must be within reach, and each later one nearer than the last. The start
        // is left out, as a wall cannot end there.
        const bool isNearest = point.distanceToPoint(to) < (met ? met->distanceToPoint(to) : reach);
        if (isNearest && point.distanceToPoint(from) > 0.01f) met = point;
    };
    for (const CornerPtr& corner : house.CornerList()) meet(corner->Point, kReach);
    // A corner wins even when a wall is nearer.
    if (met) return met;
    // Looking to both sides of the end finds walls just ahead and walls just passed.
    const QVector2D ahead = (to - from).normalized() * kReach;
    for (const WallPtr& wall : house.WallList()) {
        if (const auto point = geometry::Crossing({to - ahead, to + ahead}, wall->Line())) meet(*point, kReach);
    }
    return met;
}

QVector2D EndOfWall(const HouseMgr& house, QVector2D from, QVector2D finger, float reach) {
    // With a reach of 0.8, a finger 2 metres away gets 0.5, and one 0.4 metres away gets kReach.
    // The given reach must not be below kReach, or the clamp has no valid range.
    reach = std::clamp(finger.distanceToPoint(from) / 4, kReach, reach);  // shorter, so that short walls can be drawn
    const QVector2D aim = CalcualteAttachCorner(house, finger, reach), level = DrawLockerTo90Deg(from, aim, reach);
    const auto& corners = house.CornerList();
    const bool isCorner =
        std::any_of(corners.begin(), corners.end(), [&](const CornerPtr& c) { return c->Point == aim; });
    // Without a meeting point, a corner that was aimed at is kept even if the wall then leans.
    return MeetWalls(house, from, level).value_or(isCorner && aim != from ? aim : level);
}

}  // namespace house
