#pragma once
#include "engine/scene/Texture.h"
#include "records/PieceType.h"

namespace records {

// The result of vein matching.
struct SavePiecesPara {
    int width = 0, height = 0;  // millimetres
    PieceType pieceType = PieceType::None;
    int type = 0;  // 0 save, 1 lay in rows, 2 lay as one board
    engine::TexturePtr texture;
};

}  // namespace records
