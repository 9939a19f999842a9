#pragma once
#include <QVector3D>

#include "engine/scene/Texture.h"

namespace records {

// A picture to be shown on the full screen; it grows out of the small one that the page already shows.
struct BigImageData {
    engine::TexturePtr tex2d;
    QString url;         // a file, or an address when `fromServer`
    QVector3D position;  // of the small picture's middle, counted from the middle of the canvas, in the canvas's units
    bool fromServer = false;
};

}  // namespace records
