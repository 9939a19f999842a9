#pragma once
#include "records/HpInfo.h"

namespace records {

// A saved design: all surfaces and floor patterns of a scene. The file keeps the names of the members: none may change.
struct SceneInfoCnvrtObj {
    std::vector<MeshInfo> list;
    std::vector<HpInfo> hpList;
    int border = 0;        // number of the shown line round the floor
    int lens = 0;          // number of the camera that shows the scene
    bool isMatte = false;  // whether the furniture is matt
};
BOOST_DESCRIBE_STRUCT(SceneInfoCnvrtObj, (), (list, hpList, border, lens, isMatte))

// A text without a list of surfaces is damaged: the room would open bare, and nobody would be told.
inline bool FromJson(const QJsonValue& json, SceneInfoCnvrtObj& out) {
    return json[QLatin1String("list")].isArray() && engine::FromJson(json, out);
}

}  // namespace records
