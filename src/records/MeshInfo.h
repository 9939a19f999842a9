#pragma once
#include <memory>

#include "records/ApplyBoard.h"
#include "records/VectorJson.h"

namespace records {

// One surface as it was: for undo and for saved designs. The files keep the names of the members: none may change.
struct MeshInfo {
    ApplyBoard board;
    QVector3D boardDisplacement;  // in the mesh's own coordinates, metres
    float rotateDegree = 0;
    QString fullName;  // the name by which a saved design finds its surface again
    bool _hide = false;
    std::optional<bool> isRough;  // bush-hammered; older designs leave it as the room has it
    // The surface as it was before its stone was laid; null for stone that came with the room. Designs are saved
    // without it.
    std::shared_ptr<const MeshInfo> below;
};
BOOST_DESCRIBE_STRUCT(MeshInfo, (), (board, boardDisplacement, rotateDegree, fullName, _hide, isRough))

}  // namespace records
