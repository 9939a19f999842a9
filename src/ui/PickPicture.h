#pragma once
#include "engine/core/Task.h"

namespace ui {

// Lets the user choose a picture from the album: a PNG that fits into a square of that side. Empty when there is none;
// a box with that title says why.
engine::Async<QByteArray> PickPicture(const QString& title, int side = 256);

// Says why a picture does not come: its file is missing, or cannot be read.
void TellNoPicture(const QString& file, const QString& title = {});

}  // namespace ui
