#pragma once
#include "records/HpInfo.h"

namespace records {

// A saved design: all surfaces and floor patterns of a scene.
struct SceneInfoCnvrtObj {
    std::vector<MeshInfo> list;
    std::vector<HpInfo> hpList;
};
BOOST_DESCRIBE_STRUCT(SceneInfoCnvrtObj, (), (list, hpList))

}  // namespace records
