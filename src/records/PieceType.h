#pragma once
#include "engine/scene/Texture.h"

namespace records {

// The layouts of vein matching.
enum class PieceType { None, TWO_HOR, TWO_HOR_T, TWO_VER, TWO_VER_T, THREE_HOR, THREE_VER, FOUR, ANGLE_T, ONE };

// The result of vein matching.
struct SavePiecesPara {
    int width = 0, height = 0;  // millimetres
    PieceType pieceType = PieceType::None;
    int type = 0;  // 0 save, 1 lay in rows, 2 lay as one board
    engine::TexturePtr texture;
};

}  // namespace records
