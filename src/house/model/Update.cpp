#include <algorithm>
#include <map>
#include <set>

#include "house/model/HouseMgr.h"
#include "house/model/RoomFinder.h"

namespace house {

namespace {
constexpr float kOnWall = 0.001f;  // metres
}

void HouseMgr::CalculateAndRenderRoom(const std::vector<QVector2D>& stroke) {
    if (stroke.empty()) return;
    Split(_walls, {FindCorner(stroke.front()), FindCorner(stroke.back())});
    for (size_t i = 1; i < stroke.size(); ++i) {
        const CornerPtr from = FindCorner(stroke[i - 1]), to = FindCorner(stroke[i]);
        const auto drawn = std::find_if(_walls.begin(), _walls.end(), [&](const WallPtr& wall) {
            return from && to && wall->EndsAt(from) && wall->EndsAt(to);
        });
        if (drawn == _walls.end()) continue;
        // The new wall splits the walls that it crosses, and is split at the corners that it is drawn over.
        const WallPtr wall = *drawn;
        std::vector<WallPtr> others = _walls;
        std::erase(others, wall);
        Split(others, Cross(*wall));
        Split({wall}, _corners);
    }
    UpdateAllRooms();
    Q_EMIT changed();
}

// Makes new corners where the wall crosses others, except at corners that are there already.
std::vector<CornerPtr> HouseMgr::Cross(const Wall& drawn) {
    std::vector<CornerPtr> crossings;
    for (const WallPtr& wall : std::vector(_walls)) {
        const auto point = geometry::Crossing(drawn.Line(), wall->Line());
        const auto isNear = [&](const CornerPtr& corner) { return corner->Point.distanceToPoint(*point) < kOnWall; };
        if (point && std::none_of(_corners.begin(), _corners.end(), isNear)) crossings.push_back(GetCorner(*point));
    }
    return crossings;
}

// Splits every wall on which some of the corners lie into a row of walls from one corner to the next.
void HouseMgr::Split(const std::vector<WallPtr>& walls, const std::vector<CornerPtr>& corners) {
    for (const WallPtr& wall : std::vector(walls)) {
        std::vector<CornerPtr> row;
        for (const CornerPtr& corner : corners) {
            if (corner && !wall->EndsAt(corner) && wall->Distance(corner->Point) < kOnWall) row.push_back(corner);
        }
        if (row.empty()) continue;
        const QVector2D start = wall->Corner1->Point;
        std::sort(row.begin(), row.end(), [&](const CornerPtr& a, const CornerPtr& b) {
            return a->Point.distanceToPoint(start) < b->Point.distanceToPoint(start);
        });
        row.push_back(wall->Corner2);
        CornerPtr last = wall->Corner1;
        std::erase(_walls, wall);
        for (const CornerPtr& corner : row) {
            if (const WallPtr part = GetWall(std::exchange(last, corner), corner)) part->IsBearing |= wall->IsBearing;
        }
    }
}

void HouseMgr::UpdateAllRooms() {
    std::vector<QVector2D> points;
    std::map<CornerPtr, int> number;
    for (const CornerPtr& corner : _corners) {
        number[corner] = int(points.size());
        points.push_back(corner->Point);
    }
    std::vector<std::pair<int, int>> lines;
    for (const WallPtr& wall : _walls) lines.emplace_back(number[wall->Corner1], number[wall->Corner2]);
    const auto found = FindRooms(points, lines);
    if (!found) return;

    _rooms.clear();
    for (const std::vector<int>& corners : *found) {
        Room& room = _rooms.emplace_back();
        room.Closed = true;
        for (int corner : corners) room.CornerList.push_back(_corners[corner]);
        Refresh(room);
    }
    FindIslands(_rooms);
    for (Room& chain : GetOpenRoom()) _rooms.push_back(std::move(chain));
}

// The walls that are in no room, as chains that start at their free ends.
std::vector<Room> HouseMgr::GetOpenRoom() {
    std::set<WallPtr> taken;
    for (const Room& room : _rooms) taken.insert(room.WallList.begin(), room.WallList.end());
    std::map<CornerPtr, std::vector<WallPtr>> free;  // walls without a room, by each of their two corners
    for (const WallPtr& wall : _walls) {
        if (taken.count(wall)) continue;
        free[wall->Corner1].push_back(wall);
        free[wall->Corner2].push_back(wall);
    }
    std::vector<Room> chains;
    for (const WallPtr& start : std::vector(_walls)) {
        if (taken.count(start)) continue;
        const bool first = free[start->Corner1].size() == 1, second = free[start->Corner2].size() == 1;
        if (!first && !second) continue;
        Room& chain = chains.emplace_back();
        CornerPtr end = first ? start->Corner1 : start->Corner2;
        chain.CornerList.push_back(end);
        for (WallPtr wall = start; wall;) {
            taken.insert(wall);
            end = wall->Other(end);
            chain.CornerList.push_back(end);
            const std::vector<WallPtr>& next = free[end];
            const auto at = std::find_if(next.begin(), next.end(), [&](const WallPtr& w) { return !taken.count(w); });
            wall = at == next.end() ? nullptr : *at;
        }
        Refresh(chain);
    }
    return chains;
}

}  // namespace house
