#pragma once
#include "records/HpInfo.h"
#include "scene/core/ReviseMesh.h"

namespace scene {

// Metres from a surface to the lowest pattern on it: little enough to lie under thin rugs.
inline constexpr float kBefore = 0.005f;

// Puts a pattern on a surface, at the place that was touched: upright and whole on walls; on floors its upper edge lies
// to the north.
void StandOn(const ReviseMesh::Emerge& place, records::HpInfo& pattern);

// Keeps a pattern that stands on a wall within the wall, in its width (0) and height (1). A single slab that is too
// large is not scaled: the same amount is cut off on both sides, but no more than the user could cut off with a finger.
// Patterns with bands or a drawing stay whole.
void KeepOnWall(records::HpInfo& pattern, const std::vector<int>& axes = {0, 1});

}  // namespace scene
