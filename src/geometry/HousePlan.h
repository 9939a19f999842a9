#pragma once
#include <QVector3D>
#include <map>
#include <optional>

#include "engine/core/Record.h"

// A floor plan that comes from elsewhere, and the faces of its walls. Angles are degrees, points lie on the ground.
namespace geometry {

struct RoomCenterLine {  // a corner
    int id = 0;
    QString x, y;
};
struct RoomWalls {
    int id = 0, c1_id = 0, c2_id = 0;
    QString width, height;
    bool isBearing = false;
};
struct Rooms {
    QString roomName;
    std::vector<int> corners, walls;
    bool closed = false;
    QString texFloor;
    bool wallFloorLine = false;
    QMap<QString, int> wall2Textures;
    QString texFloorRotate;
};
struct HouseRoom {
    QString softName, apartmentName, PicUrl, PicRatio;
    int HouseModelId = 0;
    QStringList textures;
    std::vector<RoomCenterLine> corners;
    std::vector<RoomWalls> walls;
    std::vector<Rooms> rooms;
};
BOOST_DESCRIBE_STRUCT(RoomCenterLine, (), (id, x, y))
BOOST_DESCRIBE_STRUCT(RoomWalls, (), (id, c1_id, c2_id, width, height, isBearing))
BOOST_DESCRIBE_STRUCT(Rooms, (),
                      (roomName, corners, walls, closed, texFloor, wallFloorLine, wall2Textures, texFloorRotate))
BOOST_DESCRIBE_STRUCT(HouseRoom, (),
                      (softName, apartmentName, PicUrl, PicRatio, HouseModelId, textures, corners, walls, rooms))

struct Line {
    QVector3D StartPoint, EndPoint;
    QVector3D Vector() const { return EndPoint - StartPoint; }
};

// The free angles at the end of a wall, on either side of it.
struct SideAngles {
    float x = 180, y = 180;
    bool IsFreeEnd() const { return x == 180 && y == 180; }
};

struct HouseLib {
    std::map<int, QVector3D> corners;
    std::map<int, Line> wallLines;

    // Reads a plan. Returns nothing when an id is unknown or there twice, or a coordinate is no number.
    static std::optional<HouseLib> Of(const HouseRoom& plan);

    // The other walls that meet the wall from p to q at its end p, as lines from there.
    std::vector<Line> GetCornerLines(QVector3D p, QVector3D q) const;
    SideAngles GetCornerSideAngle(QVector3D p, QVector3D q) const;
};

struct Liner {
    static float Angle360_ACW(QVector3D from, QVector3D to);  // 0 to 360; 0 for the same direction
    static float Angle360_CW(QVector3D from, QVector3D to) { return 360 - Angle360_ACW(from, to); }

    static Line CreatParallelSegment(QVector3D start, QVector3D end, float distance);  // to the right of its way
    static Line ChangeLineLength(const Line& line, float startAdd, float endAdd);

    // The two faces of a wall, mitred against the walls that it meets at its ends. Walls on top of each other have no
    // mitre.
    static std::vector<Line> RectCenterLineSide(QVector3D start, QVector3D end, const Line& startBefore,
                                                const Line& endLater, float thickness);
    // The same two faces from the angles at the wall's ends, and then the two lines of its skirting.
    static std::vector<Line> RectCenterLineSide(QVector3D start, QVector3D end, SideAngles startAngle,
                                                SideAngles endAngle, float thickness, float kickingLineWidth);
};

}  // namespace geometry
