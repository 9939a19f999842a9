#include <algorithm>
#include <charconv>
#include <cmath>
#include <map>

#include "house/model/HouseMgr.h"

using namespace records;

namespace house {

std::optional<HouseDM> HouseMgr::GetDrawHouseModel() const {
    if (_corners.empty() || _walls.empty()) return std::nullopt;
    HouseDM data;
    // The shortest text that gives exactly the same number when it is read again.
    const auto text = [](float metres) {
        char digits[32];
        return QString::fromLatin1(digits, std::to_chars(digits, std::end(digits), metres).ptr - digits);
    };
    for (const CornerPtr& c : _corners) data.Corners.push_back({c->Id, text(c->Point.x()), text(c->Point.y())});
    for (const WallPtr& w : _walls) {  // whichever way the walls run now
        const auto [first, second] = std::minmax({w->Corner1->Id, w->Corner2->Id});
        data.Walls.push_back({w->Id, first, second, {}, w->IsBearing});
    }
    for (const Room& room : _rooms) {
        RoomDM& record = data.Rooms.emplace_back(RoomDM{{}, {}, room.RoomName, room.Closed});
        for (const CornerPtr& corner : room.CornerList) record.Corners.push_back(corner->Id);
        for (const WallPtr& wall : room.WallList) record.Walls.push_back(wall->Id);
    }
    return data;
}

void HouseMgr::OnHouseLoad(const std::optional<HouseDM>& data) {
    _corners.clear();
    _walls.clear();
    _rooms.clear();
    if (data) Read(*data);
    Q_EMIT changed();
}

void HouseMgr::Read(const HouseDM& data) {
    std::map<int, CornerPtr> corners;  // corners at the same point become one, whatever ids the record gives them
    for (const CornerDM& record : data.Corners) {
        bool isX = false, isY = false;
        const QVector2D point(record.X.toFloat(&isX), record.Y.toFloat(&isY));
        if (!isX || !isY || !std::isfinite(point.x() + point.y()) || corners.count(record.Id)) continue;
        const CornerPtr present = FindCorner(point);
        corners[record.Id] =
            present ? present : _corners.emplace_back(std::make_shared<Corner>(Corner{record.Id, point}));
    }
    const auto find = [&](int id) {
        const auto at = corners.find(id);
        return at == corners.end() ? nullptr : at->second;
    };
    for (const RoomDM& record : data.Rooms) {
        Room room;
        room.Closed = record.IsClosed;
        for (int id : record.Corners) room.CornerList.push_back(find(id));
        const bool whole = std::count(room.CornerList.begin(), room.CornerList.end(), nullptr) == 0;
        if (!whole || room.CornerList.size() < (room.Closed ? 3 : 2)) continue;
        Refresh(room);
        _rooms.push_back(std::move(room));
    }
    FindIslands(_rooms);
    for (const WallDM& record : data.Walls) {
        if (const WallPtr wall = GetWall(find(record.C1), find(record.C2))) wall->IsBearing |= record.IsBearing;
    }
    Split(_walls, _corners);  // in a damaged record, corners may lie on walls
}

}  // namespace house
