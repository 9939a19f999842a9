#pragma once
#include "sample/Art.h"

namespace sample {

// Adds a room for each furniture scene.
void AddFurniture(Art& art, const std::vector<Furniture>& scenes);

// The room's file with the stones and the camera of its furniture scene; without a furniture scene the file as it is.
QByteArray Dressed(const Art& art, const Room& room, const QByteArray& glb);

// Moves the marks of the stones onto the piece that is sold, away from the wall behind it.
QByteArray Marked(const QString& shape, const QByteArray& glb);

}  // namespace sample
