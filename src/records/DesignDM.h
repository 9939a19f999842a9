#pragma once
#include "records/SceneInfoCnvrtObj.h"

// The design file of the house designer. Plan coordinates are metres. The file keeps the names of the members: none may
// change.
namespace records {

struct CornerDM {
    int Id = 0;
    QString X, Y;
};
BOOST_DESCRIBE_STRUCT(CornerDM, (), (Id, X, Y))

struct WallDM {
    int Id = 0, C1 = 0, C2 = 0;
    std::optional<QString> Width;  // only keeps its place in the file
    bool IsBearing = false;
};
BOOST_DESCRIBE_STRUCT(WallDM, (), (Id, C1, C2, Width, IsBearing))

struct RoomDM {
    std::vector<int> Corners, Walls;  // in order round the room
    QString RoomName;
    bool IsClosed = false;
};
BOOST_DESCRIBE_STRUCT(RoomDM, (), (Corners, Walls, RoomName, IsClosed))

struct HouseDM {
    std::vector<CornerDM> Corners;
    std::vector<WallDM> Walls;
    std::vector<RoomDM> Rooms;
    std::optional<QString> info;
};
BOOST_DESCRIBE_STRUCT(HouseDM, (), (Corners, Walls, Rooms, info))

struct Vector3D {
    double x = 0, y = 0, z = 0, w = 0;
};
BOOST_DESCRIBE_STRUCT(Vector3D, (), (x, y, z, w))

// A door, a window or another item on the plan.
struct GoodsDM {
    QString id;  // the name of its description
    Vector3D position;
    int change_count = 0;
};
BOOST_DESCRIBE_STRUCT(GoodsDM, (), (id, position, change_count))

struct DesignDM {
    std::optional<HouseDM> houseDM;                   // none for a plan without walls
    std::optional<std::vector<GoodsDM>> goodsDMList;  // none when nothing is placed
    SceneInfoCnvrtObj info;
};
BOOST_DESCRIBE_STRUCT(DesignDM, (), (houseDM, goodsDMList, info))

// The rooms of a house may be without `info`, but not with a damaged one.
inline bool FromJson(const QJsonValue& json, DesignDM& out) {
    const QJsonValue info = json[QLatin1String("info")];
    return (!info.isObject() || info[QLatin1String("list")].isArray()) && engine::FromJson(json, out);
}

}  // namespace records
