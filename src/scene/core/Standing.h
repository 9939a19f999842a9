#pragma once
#include "records/HpInfo.h"
#include "scene/core/ReviseMesh.h"

namespace scene {

inline constexpr float kBefore = 0.005f;  // metres from a surface to the lowest pattern on it: under thin rugs

// Puts a pattern on a surface where that was touched: upright and whole on walls; on floors its upper edge lies to the
// north.
void StandOn(const ReviseMesh::Emerge& place, records::HpInfo& pattern);

}  // namespace scene
