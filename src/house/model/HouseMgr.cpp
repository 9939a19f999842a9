#include "house/model/HouseMgr.h"

#include <algorithm>
#include <cmath>

namespace house {

CornerPtr HouseMgr::FindCorner(QVector2D point) const {
    const auto at = std::find_if(_corners.begin(), _corners.end(), [&](const CornerPtr& c) {
        return c->Point.x() == point.x() && c->Point.y() == point.y();
    });
    return at == _corners.end() ? nullptr : *at;
}

CornerPtr HouseMgr::GetCorner(QVector2D point) {
    if (!std::isfinite(point.x()) || !std::isfinite(point.y())) return nullptr;
    if (CornerPtr corner = FindCorner(point)) return corner;
    // Rounds the point, so that walls that are meant to be in line really are.
    for (int k = 0; k < 2; ++k) point[k] = float(std::round(double(point[k]) * 1e4) / 1e4);
    if (CornerPtr corner = FindCorner(point)) return corner;
    int highest = 0;
    for (const CornerPtr& corner : _corners) highest = std::max(highest, corner->Id);
    return _corners.emplace_back(std::make_shared<Corner>(Corner{highest + 1, point}));
}

CornerPtr HouseMgr::GetCornerById(int id) const {
    const auto at = std::find_if(_corners.begin(), _corners.end(), [id](const CornerPtr& c) { return c->Id == id; });
    return at == _corners.end() ? nullptr : *at;
}

WallPtr HouseMgr::GetWall(const CornerPtr& from, const CornerPtr& to) {
    if (!from || !to || from == to) return nullptr;
    int highest = -1;
    for (const WallPtr& wall : _walls) {
        highest = std::max(highest, wall->Id);
        if (!wall->EndsAt(from) || !wall->EndsAt(to)) continue;
        wall->Corner1 = from;
        wall->Corner2 = to;
        return wall;
    }
    return _walls.emplace_back(std::make_shared<Wall>(Wall{highest + 1, from, to}));
}

WallPtr HouseMgr::NearestWall(QVector2D point) const {
    const auto nearest = std::min_element(_walls.begin(), _walls.end(), [&](const WallPtr& a, const WallPtr& b) {
        return a->Distance(point) < b->Distance(point);
    });
    return nearest == _walls.end() ? nullptr : *nearest;
}

void HouseMgr::Refresh(Room& room) {
    room.WallList.clear();
    const size_t n = room.CornerList.size();
    for (size_t i = 0; i + (room.Closed ? 0 : 1) < n; ++i) {
        if (const WallPtr wall = GetWall(room.CornerList[i], room.CornerList[(i + 1) % n]))
            room.WallList.push_back(wall);
    }
}

HouseMgr::Box HouseMgr::GetHouseAAB2(float extent) const {
    if (_corners.empty()) return {};
    Box box{_corners[0]->Point, _corners[0]->Point};
    for (const CornerPtr& corner : _corners) {
        for (int k = 0; k < 2; ++k) {
            box.min[k] = std::min(box.min[k], corner->Point[k]);
            box.max[k] = std::max(box.max[k], corner->Point[k]);
        }
    }
    return {box.min - QVector2D(extent, extent), box.max + QVector2D(extent, extent)};
}

std::vector<QVector2D> HouseMgr::GetStaffGauge(int side) const {
    if (side < 0 || side > 3) return {};
    constexpr float near = 0.05f, same = 0.001f, lean = 0.25f;  // metres
    const Box house = GetHouseAAB2(0), box = GetHouseAAB2(Rulers);
    const QVector2D centre = (house.min + house.max) / 2;
    const int along = side < 2 ? 0 : 1, across = 1 - along;
    const bool upper = side == 0 || side == 3;
    const QVector2D edge = upper ? box.max : box.min;
    const auto isBefore = [&](const CornerPtr& corner) {  // the corner lies in the ruler's half of the house
        const float height = corner->Point[across], middle = centre[across];
        return side == 0   ? height >= middle
               : side == 1 ? height < middle
               : side == 2 ? height <= middle
                           : height > middle;
    };
    std::vector<CornerPtr> corners;
    std::copy_if(_corners.begin(), _corners.end(), std::back_inserter(corners), isBefore);
    std::stable_sort(corners.begin(), corners.end(), [&](const CornerPtr& a, const CornerPtr& b) {
        return std::abs(a->Point[across] - edge[across]) < std::abs(b->Point[across] - edge[across]);
    });
    // Whether a wall that can be seen from the ruler ends at the corner. Such a wall runs along the ruler or slants,
    // and no other wall stands between the two.
    const auto isRead = [&](const CornerPtr& corner, bool fromAbove) {
        return std::any_of(_walls.begin(), _walls.end(), [&](const WallPtr& wall) {
            if (!wall->EndsAt(corner)) return false;
            const QVector2D way = wall->Other(corner)->Point - corner->Point;
            if (std::abs(way[along]) < std::min(std::abs(way[across]), lean)) return false;
            geometry::Segment sight;
            sight.P0 = sight.P1 = corner->Point + way.normalized() * std::min(near, way.length() / 2);
            sight.P0[across] += fromAbove ? same : -same;
            sight.P1[across] = (fromAbove ? box.max : box.min)[across];
            return std::none_of(_walls.begin(), _walls.end(),
                                [&](const WallPtr& other) { return geometry::Crossing(sight, other->Line()); });
        });
    };
    // A wall inside that reaches the opposite side is measured there, and does not divide the walls on this side.
    const auto isReadOpposite = [&](const CornerPtr& corner) {
        return std::any_of(_corners.begin(), _corners.end(), [&](const CornerPtr& other) {
            return std::abs(other->Point[along] - corner->Point[along]) < same && !isBefore(other) &&
                   isRead(other, !upper);
        });
    };
    std::vector<QVector2D> marks;
    for (const CornerPtr& corner : corners) {
        const bool isWallsEnd = isRead(corner, upper);
        if (!isWallsEnd && isReadOpposite(corner)) continue;
        QVector2D mark = edge;
        mark[along] = corner->Point[along];
        float apart = near;
        for (const QVector2D other : marks) apart = std::min(apart, mark.distanceToPoint(other));
        // Close to another mark, only the end of a wall gets its own, but not a wall that leans a little or stands
        // inside.
        if (apart >= near || (apart >= same && isWallsEnd)) marks.push_back(mark);
    }
    // Sorted so that the house lies on the right when one follows the marks.
    std::sort(marks.begin(), marks.end(),
              [&](QVector2D a, QVector2D b) { return side % 2 ? a[along] > b[along] : a[along] < b[along]; });
    return marks.size() < 2 ? std::vector<QVector2D>() : marks;
}

void HouseMgr::Clear() {
    OnHouseLoad({});
}

}  // namespace house
