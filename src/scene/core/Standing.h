#pragma once
#include "records/HpInfo.h"
#include "scene/core/ReviseMesh.h"

namespace scene {

inline constexpr float kBefore = 0.005f;  // metres from a surface to the lowest pattern on it: under thin rugs

// Puts a pattern on a surface where that was touched: upright and whole on walls; on floors its upper edge lies to the
// north.
void StandOn(const ReviseMesh::Emerge& place, records::HpInfo& pattern);

// Keeps one that stands on a wall within it, in its width (0) and height (1). A single slab that is larger keeps its
// scale: as much is cut off on both sides, but no more than a finger could. What has bands or a drawing stays whole.
void KeepOnWall(records::HpInfo& pattern, const std::vector<int>& axes = {0, 1});

}  // namespace scene
