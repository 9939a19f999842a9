#pragma once

namespace records {

// Which joints a cut board has: level ones, upright ones, both, or both with every other row shifted by half a piece.
enum class GapEffectType { None = -1, Hor, Ver, Cross, CrissCross };

}  // namespace records
