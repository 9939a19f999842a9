#pragma once
#include <QSizeF>

#include "records/GapEffectType.h"
#include "records/GapType.h"

namespace records {

// One cut of a board into equal pieces with joints between them.
struct CutPara {
    QSizeF pieceSize = {};  // millimetres
    QSizeF realSize = {};   // of the result, millimetres; as many whole pieces as the board gives when it is empty
    double startX = 0, startY = 0;  // where its lower left corner lies on the board, millimetres
    GapType gapType = GapType::None;
    GapEffectType gapEffectType = GapEffectType::Hor;
    int gapWidth = 0;  // millimetres
    bool isTilling = false;
};

}  // namespace records
