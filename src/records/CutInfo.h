#pragma once
#include "engine/core/Record.h"
#include "records/GapEffectType.h"
#include "records/GapType.h"

namespace records {

// How a product was cut into equal pieces; kept as JSON with the product and with the board that is laid of it.
struct CutInfo {
    GapType gapType = GapType::None;
    GapEffectType gapEffectType = GapEffectType::Hor;
    int gapWidth = 0;  // pixels of the full picture
    bool isTilling = false;
    int boardWidth = 0, boardHeight = 0;        // millimetres
    int pieceTexWidth = 0, pieceTexHeight = 0;  // pixels
    int texWidth = 0, texHeight = 0;
};
BOOST_DESCRIBE_STRUCT(CutInfo, (),
                      (gapType, gapEffectType, gapWidth, isTilling, boardWidth, boardHeight, pieceTexWidth,
                       pieceTexHeight, texWidth, texHeight))

}  // namespace records
