#pragma once
#include <QPointF>
#include <array>
#include <vector>

namespace geometry {

// Constrained Delaunay triangles of a polygon minus its holes, counter-clockwise with y up. Corners are the given
// points; new ones only come up where outlines cross, or where one that touches itself is cut. Empty when there is no
// area.
std::vector<std::array<QPointF, 3>> Triangulate(const std::vector<std::vector<QPointF>>& rings);

}  // namespace geometry
