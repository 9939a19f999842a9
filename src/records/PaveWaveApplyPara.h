#pragma once
#include <QPointer>

#include "records/PaveWaveTextures.h"

namespace records {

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
