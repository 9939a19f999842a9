/*
 * Turns a room given as corners and walls by id into wall centre lines, measures the angles
 * between walls that meet, and gives a wall faces whose ends fit such angles. SetHouseRoom must
 * fill `wallLines` before GetCornerSideAngle can find neighbours; RectCenterLineSide takes one
 * pair of angles for each end.
 */
#include "geometry/HouseLib.h"

#include <QtMath>

namespace geometry {

bool HouseLib::SetHouseRoom(const HouseRoom& room) {
    // Cleared first: after a false return, the maps hold the part read so far, not the room
    // before.
    corners.clear();
    wallLines.clear();
    for (const RoomCenterLine& corner : room.corners) {
        bool isX = false, isY = false;
        const QVector2D point(corner.x.toFloat(&isX), corner.y.toFloat(&isY));
        if (!isX || !isY || corners.contains(corner.id)) return false;
        corners[corner.id] = point * 0.1f;
    }
    for (const RoomWalls& wall : room.walls) {
        if (wallLines.contains(wall.id) || !corners.contains(wall.c1_id) || !corners.contains(wall.c2_id)) return false;
        wallLines[wall.id] = {corners[wall.c1_id], corners[wall.c2_id]};
    }
    return true;
}

HouseLib::SideAngle HouseLib::GetCornerSideAngle(QVector2D p, QVector2D q) const {
    const auto same = [](QVector2D a, QVector2D b) { return (a - b).lengthSquared() < 1e-10f; };
    std::vector<float> angles;
    for (const Segment& line : wallLines) {
        const bool leaves = same(line.P0, p), arrives = same(line.P1, p);
        const QVector2D far = leaves ? line.P1 : line.P0;
        if ((leaves || arrives) && !same(far, q)) angles.push_back(Liner::Angle360_ACW(q - p, far - p));
    }
    if (angles.empty()) return {};
    const auto [least, most] = std::minmax_element(angles.begin(), angles.end());
    // The gaps on the two sides of the wall: other walls at 90 and 200 degrees give 90 and 160.
    return {*least, 360 - *most};
}

float Liner::Angle360_ACW(QVector2D a, QVector2D b) {
    // Seen from above, with z up the page, the turn goes clockwise: y of the cross product on the ground.
    const double turn = double(a.y()) * b.x() - double(a.x()) * b.y(),
                 angle = qRadiansToDegrees(std::atan2(turn, double(QVector2D::dotProduct(a, b))));
    // atan2 gives -180 to 180: from (0, 1) to (1, 0) is 90, the way back is -90 and becomes 270.
    return float(angle < 0 ? angle + 360 : angle);
}

float Liner::Tan(float angle, float width) {
    const double half = std::tan(qDegreesToRadians(double(angle)) / 2);
    // A corner under 180 degrees shortens the face, one above lengthens it: a width of 20 gives
    // -10 at 90 and 10 at 270. Near 0 the quotient would grow without bound, so nothing is added.
    return std::abs(half) < 1e-6 ? 0 : float(-width / half / 2);
}

Segment Liner::CreatParallelSegment(const Segment& line, float distance) {
    const QVector2D shift = GetOutwardsNormal(line) * distance;
    return {line.P0 + shift, line.P1 + shift};
}

Segment Liner::ChangeLineLength(const Segment& line, float startAdd, float endAdd) {
    return {line.P0 - line.Direction() * startAdd, line.P1 + line.Direction() * endAdd};
}

std::array<Segment, 4> Liner::RectCenterLineSide(const Segment& centre, HouseLib::SideAngle start,
                                                 HouseLib::SideAngle end, float thickness, float kickingLineWidth) {
    const auto isFree = [](HouseLib::SideAngle a) { return a.x == 180 && a.y == 180; };
    const auto face = [&](float side, float skirting) {
        const float width = thickness + 2 * skirting;
        const float startAdd = Tan(side > 0 ? start.x : start.y, width) + (isFree(start) ? skirting / 2 : 0);
        // Looking back from the end corner, the sides change places, so `y` serves here where `x`
        // serves at the start.
        const float endAdd = Tan(side > 0 ? end.y : end.x, width) + (isFree(end) ? skirting / 2 : 0);
        return ChangeLineLength(CreatParallelSegment(centre, side * width / 2), startAdd, endAdd);
    };
    // With a thickness of 20 and a skirting of 2, the first two lie 10 from the centre line, the
    // last two 12.
    return {face(1, 0), face(-1, 0), face(1, kickingLineWidth), face(-1, kickingLineWidth)};
}

}  // namespace geometry
