#include "house/model/WallShape.h"

#include <algorithm>
#include <cmath>
#include <map>

using geometry::GetInvardsNormal, geometry::Segment;

namespace house {

namespace {

constexpr float kHalf = HouseMgr::WallWidth / 2;

struct Arm {
    QVector2D way;  // direction away from the corner
    float angle;
    const Wall* wall;
};

// The point where the left face of one wall meets the right face of the next one round the corner.
QVector2D Mitre(QVector2D corner, QVector2D way, QVector2D next) {
    const QVector2D left = GetInvardsNormal({{}, way}) * kHalf, right = -GetInvardsNormal({{}, next}) * kHalf;
    const float cross = way.x() * next.y() - way.y() * next.x();
    if (std::abs(cross) < 1e-3f) return corner + left;
    const QVector2D gap = right - left;
    const float along = (gap.x() * next.y() - gap.y() * next.x()) / cross;
    // The tip of a very sharp corner is cut off.
    return corner + left + way * std::clamp(along, -6 * kHalf, 6 * kHalf);
}

}  // namespace

std::vector<WallShape> ShapeWalls(const HouseMgr& house) {
    std::map<const Corner*, std::vector<Arm>> arms;
    for (const WallPtr& wall : house.WallList()) {
        for (const CornerPtr& corner : {wall->Corner1, wall->Corner2}) {
            const QVector2D way = (wall->Other(corner)->Point - corner->Point).normalized();
            arms[corner.get()].push_back({way, std::atan2(way.y(), way.x()), wall.get()});
        }
    }
    for (auto& [corner, ring] : arms)
        std::sort(ring.begin(), ring.end(), [](const Arm& a, const Arm& b) { return a.angle < b.angle; });

    // Left and right as seen by somebody who stands in the corner and looks along the wall.
    const auto endAt = [&](const Corner& corner, const Wall& wall) -> WallShape::End {
        const std::vector<Arm>& ring = arms[&corner];
        const size_t n = ring.size();
        const size_t i =
            std::find_if(ring.begin(), ring.end(), [&](const Arm& arm) { return arm.wall == &wall; }) - ring.begin();
        const QVector2D way = ring[i].way, left = GetInvardsNormal({{}, way}) * kHalf;
        if (n == 1) return {corner.Point + left, corner.Point - left, true};
        return {Mitre(corner.Point, way, ring[(i + 1) % n].way), Mitre(corner.Point, ring[(i + n - 1) % n].way, way),
                false};
    };
    std::vector<WallShape> shapes;
    for (const WallPtr& wall : house.WallList()) {
        const Corner *from = wall->Corner1.get(), *to = wall->Corner2.get();
        const auto place = [](const Corner* c) { return std::pair(c->Point.x(), c->Point.y()); };
        if (place(to) < place(from)) std::swap(from, to);
        WallShape& shape =
            shapes.emplace_back(WallShape{from->Point, to->Point, endAt(*from, *wall), endAt(*to, *wall)});
        std::swap(shape.end.left, shape.end.right);  // at the far end one looks the other way
    }
    return shapes;
}

std::vector<Segment> Faces(const std::vector<WallShape>& walls) {
    std::vector<Segment> faces;
    for (const WallShape& wall : walls) {
        faces.push_back({wall.start.left, wall.end.left});
        faces.push_back({wall.end.right, wall.start.right});
    }
    return faces;
}

Segment StraightRun(const std::vector<Segment>& faces, Segment part) {
    const QVector2D along = part.Direction();
    for (const auto& [end, start] : {std::pair(&Segment::P0, &Segment::P1), std::pair(&Segment::P1, &Segment::P0)}) {
        const auto next = [&, end = end, start = start] {
            return std::find_if(faces.begin(), faces.end(), [&](const Segment& face) {
                return (face.*start - part.*end).lengthSquared() < 1e-6f && face.Length() > 0.01f &&
                       QVector2D::dotProduct(face.Direction(), along) > kSameWay;
            });
        };
        for (auto face = next(); face != faces.end(); face = next()) part.*end = (*face).*end;
    }
    return part;
}

}  // namespace house
