#pragma once
#include <QPolygonF>
#include <QString>
#include <memory>

#include "geometry/Plane.h"

// The parts of a floor plan. Plan points are metres, x to the right and y up; ground points are (x, 0, y).
namespace house {

// A corner of the plan. There is only one at each point: walls that end there share it.
struct Corner {
    int Id = 0;
    QVector2D Point;
};
using CornerPtr = std::shared_ptr<Corner>;

struct Wall {
    int Id = 0;
    CornerPtr Corner1, Corner2;  // in the order of the room that was refreshed last
    bool IsBearing = false;      // a load-bearing wall: no openings are cut into it

    geometry::Segment Line() const { return {Corner1->Point, Corner2->Point}; }
    float Distance(QVector2D point) const { return Line().Distance(point); }
    QVector2D GetClosePoint(QVector2D point) const { return Line().ClosestPoint(point); }
    bool EndsAt(const CornerPtr& corner) const { return Corner1 == corner || Corner2 == corner; }
    const CornerPtr& Other(const CornerPtr& corner) const { return Corner1 == corner ? Corner2 : Corner1; }
};
using WallPtr = std::shared_ptr<Wall>;

// A closed room, its corners counter-clockwise, or an open chain of walls.
struct Room {
    QString RoomName = QStringLiteral("未命名");
    std::vector<CornerPtr> CornerList;
    std::vector<WallPtr> WallList;  // between one corner and the next
    bool Closed = false;
    using Line = std::vector<QVector2D>;
    std::vector<Line> Islands;  // outlines of the rooms that stand inside this one, counter-clockwise

    Line Outline() const;
    double RoomArea() const;   // area of its own floor in square metres, to two decimals
    QVector2D Middle() const;  // a place on its floor, away from the walls
};

QPolygonF Polygon(const Room::Line& outline);
void FindIslands(std::vector<Room>& rooms);

}  // namespace house
