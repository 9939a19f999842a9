#pragma once
#include <QColor>
#include <QSizeF>

#include "engine/scene/Texture.h"
#include "records/GapEffectType.h"
#include "records/GapType.h"
#include "records/SceneProduct.h"

namespace records {

// One cut, as the cutting tool hands it on.
struct CutPara {
    int type = 0;  // 1 save, 2 apply to the scene
    engine::TexturePtr originTex = {};
    QSizeF realSize = {};        // of the result, millimetres
    int startX = 0, startY = 0;  // the block's lower left pixel
    QSizeF cutSize = {}, pieceSize = {};  // pixels
    GapType gapType = GapType::None;
    GapEffectType gapEffectType = GapEffectType::Hor;
    int gapWidth = 0;  // millimetres
    QColor gapColor = Qt::white;
    bool isTilling = false;
    SceneProduct sp = {};
};

}  // namespace records
