#pragma once
#include "house/model/HouseMgr.h"

namespace house {

constexpr float kSameWay = 0.999f;  // the cosine between walls that run on straight

// A wall with its thickness, as seen from above. Its corners are mitred with the walls that it meets. It runs from the
// end that is further left, or further down, whatever the model says: so it is the same wall after each update.
struct WallShape {
    QVector2D from, to;
    struct End {
        QVector2D left, right;  // looking along the wall
        bool isFree = true;     // no other wall meets this end
    };
    End start, end;
};

std::vector<WallShape> ShapeWalls(const HouseMgr& house);
// What one sees of each of them from both sides: first that which lies on its left. The way along a face has its viewer
// on the left.
std::vector<geometry::Segment> Faces(const std::vector<WallShape>& walls);
// The straight wall of which one sees that part: others may meet it from behind.
geometry::Segment StraightRun(const std::vector<geometry::Segment>& faces, geometry::Segment part);

}  // namespace house
