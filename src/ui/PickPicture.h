#pragma once
#include "engine/core/Task.h"

namespace ui {

// Lets the user choose a picture from the album. Returns it as a PNG that fits into a square of `side` pixels, or
// nothing when there is none; then a box with this title says why.
engine::Async<QByteArray> PickPicture(const QString& title, int side = 256);

// Tells the user why a picture does not come: its file is missing, or cannot be read.
void TellNoPicture(const QString& file, const QString& title = {});

}  // namespace ui
