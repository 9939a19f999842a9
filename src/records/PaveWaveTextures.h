#pragma once
#include "engine/scene/Texture.h"
#include "records/SceneProduct.h"

namespace records {

// The pictures and products of one case of a scheme; the pictures are those of border lines.
struct PaveWaveTextures {
    engine::TexturePtr _bTexture, _zTextrue;                 // strip, corner
    engine::TexturePtr _bTemplateTexure, _zTemplateTexture;  // and their templates
    QMap<QString, SceneProduct> _productDic;                 // "product_1", "product_2", …

    void Clear() { _bTexture = _zTextrue = _bTemplateTexure = _zTemplateTexture = nullptr; }
};

}  // namespace records
