#pragma once
#include <QPointer>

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

// The result of a scheme editor, on its way into the scene or the user's products.
struct PaveWaveApplyPara {
    QString id;             // the scheme
    QString width, height;  // millimetres, as typed
    QString caseId;
    engine::TexturePtr tex;
    std::shared_ptr<PaveWaveTextures> wgTextures;
    QPointer<QObject> wgModel;  // of borders with a 3D model
    bool edit = false;          // replaces what is in the scene already
};

}  // namespace records
