#pragma once
#include "data/UserRows.h"

namespace data {

// Creates a product of the user's own, with names for its files. The caller fills in the rest, and may simply drop the
// product: nothing is on the disk before it is saved.
TCustomizeProduct CreateCustomizeProduct();

// Writes the files of a product that is made of a photo: the photo itself and a small picture. Writes both or none. May
// be called on any thread.
enum class Saved { No, NoPicture, Yes };
Saved SavePhoto(const TCustomizeProduct& product, const QString& photo);

}  // namespace data
