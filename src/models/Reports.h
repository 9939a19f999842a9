#pragma once
#include "data/ProductRows.h"
#include "data/SceneRows.h"

namespace models {

// Reports what the user does with a scene or a stone, in the words of the page that lists it. Pages that have no words
// for it report nothing.
enum class Deed { Look, Open, Download, Collect, Share, PinToTop, Unpin, Delete };
void Report(Deed deed, const data::TScene& scene);
void Report(Deed deed, const data::TProduct& product);

// Counts a tap on a button. `id` is the row that the button belongs to.
void CountTap(const QString& button, const QString& key, const QString& id = {});

}  // namespace models
