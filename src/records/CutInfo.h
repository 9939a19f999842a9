#pragma once
#include <QSizeF>

#include "engine/core/Record.h"

namespace records {

// The look of a joint.
enum class GapType { None = 0, Flat = 1, Bevel = 2, Notch = 3 };

// Which joints a cut board has: level ones, upright ones, both, or both with every other row shifted by half a piece.
enum class GapEffectType { None = -1, Hor = 0, Ver = 1, Cross = 2, CrissCross = 3 };

// One cut of a board into equal pieces with joints between them.
struct CutPara {
    QSizeF pieceSize = {};  // millimetres
    QSizeF realSize = {};   // size of the result, millimetres; if empty, as many whole pieces as the board gives
    double startX = 0, startY = 0;  // where its lower left corner lies on the board, millimetres
    GapType gapType = GapType::None;
    GapEffectType gapEffectType = GapEffectType::Hor;
    int gapWidth = 0;  // millimetres
    bool isTilling = false;
};

// How a product was cut into equal pieces; kept as JSON with the product and with the board that is laid of it,
// under the names of its members: none may change.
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
