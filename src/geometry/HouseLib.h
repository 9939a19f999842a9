#pragma once
#include <QMap>

#include "engine/core/Record.h"
#include "geometry/Plane.h"

namespace geometry {

// A house plan as it is exchanged. Texts are decimal numbers in units of 0.1 m.
struct RoomCenterLine {
    int id = 0;
    QString x, y;
};
BOOST_DESCRIBE_STRUCT(RoomCenterLine, (), (id, x, y))

struct RoomWalls {
    int id = 0, c1_id = 0, c2_id = 0;
    QString width, height;
    bool isBearing = false;
};
BOOST_DESCRIBE_STRUCT(RoomWalls, (), (id, c1_id, c2_id, width, height, isBearing))

struct HouseRoom {
    std::vector<RoomCenterLine> corners;
    std::vector<RoomWalls> walls;
};
BOOST_DESCRIBE_STRUCT(HouseRoom, (), (corners, walls))

// Where the corners and the centre lines of the walls are, and how walls meet. Points are metres on the ground: (x, z).
struct HouseLib {
    QMap<int, QVector2D> corners;
    QMap<int, Segment> wallLines;

    // False when a number is none, an id comes twice or a wall names no corner; what stands before that is taken.
    bool SetHouseRoom(const HouseRoom& room);

    struct SideAngle {
        float x = 180, y = 180;  // degrees on either side of the wall
    };
    // At the corner p of the wall from p to q. 180 where no other wall meets it.
    SideAngle GetCornerSideAngle(QVector2D p, QVector2D q) const;
};

// The faces of a wall along its centre line, mitred by the angles at its ends.
struct Liner {
    static float Angle360_ACW(QVector2D from, QVector2D to);
    // How much longer a face becomes at a corner of that angle; negative when it gets shorter. 0 for walls on top of
    // each other.
    static float Tan(float angle, float width);
    static Segment CreatParallelSegment(const Segment& line, float distance);
    static Segment ChangeLineLength(const Segment& line, float startAdd, float endAdd);
    // Both faces, then both skirting boards.
    static std::array<Segment, 4> RectCenterLineSide(const Segment& centre, HouseLib::SideAngle start,
                                                     HouseLib::SideAngle end, float thickness, float kickingLineWidth);
};

}  // namespace geometry
