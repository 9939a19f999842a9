#pragma once

namespace records {

// The layouts of vein matching.
enum class PieceType { None, TWO_HOR, TWO_HOR_T, TWO_VER, TWO_VER_T, THREE_HOR, THREE_VER, FOUR, ANGLE_T, ONE };

}  // namespace records
