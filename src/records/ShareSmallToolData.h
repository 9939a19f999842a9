#pragma once
#include "engine/scene/Texture.h"

namespace records {

// The tool that made a picture: the pattern editors, cutting, vein matching.
enum class ShareSource { Normal, ShortcutPave, ShortcutCut, ShortcutPiece };

// A tool's picture on its way to a customer.
struct ShareSmallToolData {
    int share_way = 0;
    engine::TexturePtr texture;
    QString name, contact;
    QString products;  // the stones in it
    ShareSource source = ShareSource::Normal;
};

}  // namespace records
