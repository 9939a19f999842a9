#pragma once
#include "house/model/HouseMgr.h"

namespace house {

constexpr float kSameWay = 0.999f;  // two walls run on straight if the cosine between them is larger

// A wall with its thickness, as seen from above. Its corners are mitred with the walls that it meets. It always runs
// from the end that is further left (or further down, if both are equally far left), in whichever direction the model
// has it: so it is the same wall after each update.
struct WallShape {
    QVector2D from, to;
    struct End {
        QVector2D left, right;  // looking along the wall
        bool isFree = true;     // no other wall meets this end
    };
    End start, end;
};

std::vector<WallShape> ShapeWalls(const HouseMgr& house);
// The two faces of each wall, as they are visible from its sides: first the face on the wall's left. Each face runs so
// that the viewer is on its left.
std::vector<geometry::Segment> Faces(const std::vector<WallShape>& walls);
// The whole straight wall that `part` belongs to, as the viewer sees it. Other walls may meet it from behind.
geometry::Segment StraightRun(const std::vector<geometry::Segment>& faces, geometry::Segment part);

}  // namespace house
