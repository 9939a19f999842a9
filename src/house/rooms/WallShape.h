#pragma once
#include "house/model/HouseMgr.h"

namespace house {

// A wall with its thickness, as seen from above. Its corners are mitred with the walls that it meets. It runs from the
// end that is further left, or further down, whatever the model says: so it is the same wall after each update.
struct WallShape {
    QVector2D from, to;
    struct End {
        QVector2D left, right;  // looking along the wall
        bool isFree = true;     // no other wall is there
    };
    End start, end;
};

std::vector<WallShape> ShapeWalls(const HouseMgr& house);

}  // namespace house
