#pragma once
#include "data/UserRows.h"

namespace data {

// A new product of the user's own, with names for its files. Whoever makes it fills in the rest, and may still drop it:
// nothing of it is on the disk before it is saved.
TCustomizeProduct CreateCustomizeProduct();

// The files of one that is made of a photo: the photo as it is, and a small picture. Safe on any thread. All of them
// are there, or none.
enum class Saved { No, NoPicture, Yes };
Saved SavePhoto(const TCustomizeProduct& product, const QString& photo);

}  // namespace data
