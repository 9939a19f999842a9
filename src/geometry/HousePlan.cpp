/*
 * Turns a floor plan into corners and wall lines on the ground, and computes the side lines of a
 * wall with mitred ends. HouseLib::Of fills both maps; GetCornerLines then finds the walls that
 * share an end by comparing places, not ids, and GetCornerSideAngle reduces them to two angles.
 * These angles feed the second RectCenterLineSide, while the first takes the neighbouring walls
 * themselves.
 */
#include "geometry/HousePlan.h"

#include <QtMath>

#include "geometry/Plane.h"

namespace geometry {

namespace {

float Angle(QVector3D a, QVector3D b) {
    return float(qRadiansToDegrees(std::atan2(QVector3D::crossProduct(a, b).length(), QVector3D::dotProduct(a, b))));
}

// How much longer a face is than the middle of its wall, where the next wall stands at this angle.
float Mitre(float angle, float thickness) {
    // For walls 0.2 thick, 90 degrees gives -0.1 (shorter), 270 gives 0.1 (longer) and 180 about
    // 0. Near 0 and 360 the tangent vanishes, so the sine test prevents a division by almost
    // nothing.
    const float half = qDegreesToRadians(angle) / 2;
    return std::abs(std::sin(half)) < 1e-4f ? 0 : -thickness / std::tan(half) / 2;
}

}  // namespace

std::optional<HouseLib> HouseLib::Of(const HouseRoom& plan) {
    HouseLib lib;
    for (const RoomCenterLine& corner : plan.corners) {
        bool isX = false, isY = false;
        const QVector2D place(corner.x.toFloat(&isX), corner.y.toFloat(&isY));
        // A text of 35 becomes 3.5 m. A refused emplace means that the id is already there; the
        // half-built result is then dropped.
        if (!isX || !isY || !lib.corners.emplace(corner.id, XY2XZ(place / 10)).second) return {};
    }
    for (const RoomWalls& wall : plan.walls) {
        const auto from = lib.corners.find(wall.c1_id), to = lib.corners.find(wall.c2_id);
        if (from == lib.corners.end() || to == lib.corners.end()) return {};
        if (!lib.wallLines.emplace(wall.id, Line{from->second, to->second}).second) return {};
    }
    return lib;
}

std::vector<Line> HouseLib::GetCornerLines(QVector3D p, QVector3D q) const {
    std::vector<Line> lines;
    for (const auto& [id, wall] : wallLines) {
        const auto add = [&](QVector3D here, QVector3D there) {
            // The wall from p to q is itself in the map; its far end is q, which excludes it.
            if (qFuzzyCompare(here, p) && !qFuzzyCompare(there, q)) lines.push_back({p, there});
        };
        add(wall.StartPoint, wall.EndPoint);
        add(wall.EndPoint, wall.StartPoint);
    }
    return lines;
}

SideAngles HouseLib::GetCornerSideAngle(QVector3D p, QVector3D q) const {
    const std::vector<Line> lines = GetCornerLines(p, q);
    if (lines.empty()) return {};
    float least = 360, most = 0;
    for (const Line& line : lines) {
        // Only the nearest wall on either side counts: walls at 90 and 270 degrees give {90, 90},
        // a single one at 90 gives {90, 270}.
        const float angle = Liner::Angle360_ACW(q - p, line.Vector());
        least = std::min(least, angle);
        most = std::max(most, angle);
    }
    return {least, 360 - most};
}

float Liner::Angle360_ACW(QVector3D from, QVector3D to) {
    const QVector3D cross = QVector3D::crossProduct(from, to);
    const float angle = Angle(from, to);
    // Angle yields 0 to 180, so the sign of y picks the half turn: z to x is 90, x to z is 270.
    return cross.y() > 0 || (cross.y() == 0 && cross.x() >= 0) ? angle : 360 - angle;
}

Line Liner::CreatParallelSegment(QVector3D start, QVector3D end, float distance) {
    const Segment wall{XZ2XY(start), XZ2XY(end)};
    const QVector2D shift = GetOutwardsNormal(wall) * distance;
    return {XY2XZ(wall.P0 + shift), XY2XZ(wall.P1 + shift)};
}

Line Liner::ChangeLineLength(const Line& line, float startAdd, float endAdd) {
    const QVector3D way = line.Vector().normalized(), along(way.x(), 0, way.z());
    return {line.StartPoint - along * startAdd, line.EndPoint + along * endAdd};
}

std::vector<Line> Liner::RectCenterLineSide(QVector3D start, QVector3D end, const Line& startBefore,
                                            const Line& endLater, float thickness) {
    const float atStart = Mitre(Angle(end - start, startBefore.Vector()), thickness);
    const float atEnd = Mitre(Angle(start - end, endLater.Vector()), thickness);
    // At a right angle and thickness 0.2 the first face loses 0.1 at that end and the second gains
    // 0.1.
    return {ChangeLineLength(CreatParallelSegment(start, end, thickness / 2), atStart, atEnd),
            ChangeLineLength(CreatParallelSegment(start, end, -thickness / 2), -atStart, -atEnd)};
}

std::vector<Line> Liner::RectCenterLineSide(QVector3D start, QVector3D end, SideAngles startAngle, SideAngles endAngle,
                                            float thickness, float kickingLineWidth) {
    std::vector<Line> lines;
    const auto add = [&](float width, float startMore, float endMore) {
        // The angles at each end are seen from that end, so the side that is x at the start is y
        // at the end.
        lines.push_back(ChangeLineLength(CreatParallelSegment(start, end, width / 2),
                                         Mitre(startAngle.x, width) + startMore, Mitre(endAngle.y, width) + endMore));
        lines.push_back(ChangeLineLength(CreatParallelSegment(start, end, -width / 2),
                                         Mitre(startAngle.y, width) + startMore, Mitre(endAngle.x, width) + endMore));
    };
    add(thickness, 0, 0);
    // The skirting of a free end goes round it.
    add(thickness + 2 * kickingLineWidth, startAngle.IsFreeEnd() ? kickingLineWidth / 2 : 0,
        endAngle.IsFreeEnd() ? kickingLineWidth / 2 : 0);
    return lines;
}

}  // namespace geometry
