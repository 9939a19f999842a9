#pragma once
#include "records/HpInfo.h"

namespace records {

// A saved design: all surfaces and floor patterns of a scene. The names of its members are the file: none may change.
struct SceneInfoCnvrtObj {
    std::vector<MeshInfo> list;
    std::vector<HpInfo> hpList;
    int border = 0;        // which of the lines round its floor shows
    int lens = 0;          // through which it is seen
    bool isMatte = false;  // the finish of furniture
};
BOOST_DESCRIBE_STRUCT(SceneInfoCnvrtObj, (), (list, hpList, border, lens, isMatte))

// A text that tells of no surfaces is damaged: the room would open bare, without a word.
inline bool FromJson(const QJsonValue& json, SceneInfoCnvrtObj& out) {
    return json[QLatin1String("list")].isArray() && engine::FromJson(json, out);
}

}  // namespace records
