#pragma once
#include "records/HpInfo.h"
#include "records/ModelProducts.h"

namespace patterns {

// The pattern that a product becomes in the room; nothing when the product names no pattern.
std::optional<records::HpInfo> PatternOf(const records::SceneProduct& product);
// The pattern for one case of a scheme: a border made of pictures (WAVE_GUIDE_CS) or of a model (WAVE_GUIDE_MODEL), or
// waterjet work.
records::HpInfo PatternOf(const records::ModelProducts& products, records::BoardType kind);

// Enters patterns in the tables of the open room: for products that are dropped on a surface, and as tools that place a
// pattern where the user taps next:
//     tools.SetState(OperateType::Hp, HpInfo)                  a pattern as it is; without one a new slab
//     tools.SetState(OperateType::SINGLE, SceneProduct)        one slab; ModelProducts for waterjet work
//     tools.SetState(OperateType::WaveGuide, ModelProducts)    a border; WaveGuideModel for one made from a model
void RegisterPlacing();

}  // namespace patterns
