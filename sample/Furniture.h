#pragma once
#include "sample/Art.h"

namespace sample {

// Adds a room for each furniture scene.
void AddFurniture(Art& art, const std::vector<Furniture>& scenes);

// The room's file with the stones and the camera of its furniture scene; any other room's as it is.
QByteArray Dressed(const Art& art, const Room& room, const QByteArray& glb);

// The marks of the stones stand on the piece that is sold, not on the wall behind it.
QByteArray Marked(const QString& shape, const QByteArray& glb);

}  // namespace sample
