#include "house/model/Plan.h"

#include <cmath>

#include "house/model/WallShape.h"

using geometry::SignedArea;

namespace house {

QPolygonF Polygon(const Room::Line& outline) {
    QPolygonF polygon;
    for (const QVector2D p : outline) polygon << p.toPointF();
    return polygon;
}

namespace {

// A point inside the outline: a millimetre from the middle of its first wall.
QPointF Within(const Room::Line& outline) {
    return ((outline[0] + outline[1]) / 2 + geometry::GetInvardsNormal({outline[0], outline[1]}) * 0.001f).toPointF();
}

// The outlines round all these rooms together. Walls between two of them are inside and left out.
std::vector<Room::Line> Around(const std::vector<const Room*>& rooms) {
    std::multimap<const Corner*, const Corner*> next;
    for (const Room* room : rooms) {
        for (size_t i = 0, n = room->CornerList.size(); i < n; ++i) {
            const Corner *from = room->CornerList[i].get(), *to = room->CornerList[(i + 1) % n].get();
            const auto [first, last] = next.equal_range(to);
            const auto back = std::find(first, last, std::pair<const Corner* const, const Corner*>(to, from));
            back == last ? void(next.emplace(from, to)) : void(next.erase(back));
        }
    }
    std::vector<Room::Line> lines;
    while (!next.empty()) {
        Room::Line& line = lines.emplace_back();
        for (auto at = next.begin(); at != next.end();) {
            line.push_back(at->first->Point);
            const Corner* to = at->second;
            next.erase(at);
            at = next.find(to);
        }
    }
    return lines;
}

}  // namespace

Room::Line Room::Outline() const {
    Line points;
    for (const CornerPtr& corner : CornerList) points.push_back(corner->Point);
    return points;
}

double Room::RoomArea() const {
    double area = std::abs(SignedArea(Outline()));
    for (const Line& island : Islands) area -= SignedArea(island);
    return std::max(0.0, std::nearbyint(area * 100) / 100);  // rooms of a damaged record may cover each other
}

// The place for the room's text. This is the mean of the corners, unless that lies by a wall or outside, as in a room
// that runs round a corner. Where another wall meets a straight wall from behind, the room has no corner.
QVector2D Room::Middle() const {
    const Line outline = Outline();
    std::vector<Line> lines = Islands;
    lines.push_back(outline);
    const QVector2D text(0.5f, 1);  // scale that makes up for the text being wider than high
    for (Line& line : lines) {
        for (QVector2D& point : line) point *= text;
    }
    const auto space = [&](QVector2D point) {
        point *= text;
        bool isInside = false;
        float nearest = 1e9f;
        for (const Line& line : lines) {
            isInside ^= Polygon(line).containsPoint(point.toPointF(), Qt::OddEvenFill);
            for (size_t i = 0; i < line.size(); ++i)
                nearest = std::min(nearest, geometry::Segment{line[i], line[(i + 1) % line.size()]}.Distance(point));
        }
        return isInside ? nearest : 0;
    };
    QVector2D best;
    float corners = 0;
    for (size_t i = 0, n = outline.size(); i < n; ++i) {
        const geometry::Segment to{outline[i], outline[(i + 1) % n]}, on{to.P1, outline[(i + 2) % n]};
        if (QVector2D::dotProduct(to.Direction(), on.Direction()) > kSameWay) continue;
        best += to.P1;
        ++corners;
    }
    best /= corners;
    float most = space(best);
    if (most > 0.55f) return best;
    const QRectF box = Polygon(outline).boundingRect();
    constexpr int steps = 16;
    for (int i = 1; i < steps * steps; ++i) {
        const QVector2D point(box.topLeft() + QPointF(box.width() * (i % steps), box.height() * (i / steps)) / steps);
        if (const float here = space(point); here > most * 1.05f) {
            most = here;
            best = point;
        }
    }
    return best;
}

void FindIslands(std::vector<Room>& rooms) {
    struct Floor {
        Room* room;
        Room::Line outline;
        QPolygonF polygon;
        QRectF box;
        double area;
        std::vector<const Room*> inside{};
    };
    std::vector<Floor> floors;
    for (Room& room : rooms) {
        room.Islands.clear();
        if (!room.Closed) continue;
        const Room::Line outline = room.Outline();
        const QPolygonF polygon = Polygon(outline);
        floors.push_back({&room, outline, polygon, polygon.boundingRect(), SignedArea(outline)});
    }
    for (const Floor& floor : floors) {
        const QPointF point = Within(floor.outline);
        Floor* around = nullptr;  // the smallest floor around this one
        for (Floor& other : floors) {
            if (other.area <= floor.area || !other.box.contains(point) || (around && around->area <= other.area))
                continue;
            if (other.polygon.containsPoint(point, Qt::OddEvenFill)) around = &other;
        }
        if (around) around->inside.push_back(floor.room);
    }
    for (Floor& floor : floors) floor.room->Islands = Around(floor.inside);
}

}  // namespace house
