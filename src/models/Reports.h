#pragma once
#include "data/ProductRows.h"
#include "data/SceneRows.h"

namespace models {

// What the user does with a scene or a stone, reported in the words of the page that lists it. Some pages have no word
// for it: there it is not reported.
enum class Deed { Look, Open, Download, Collect, Share, PinToTop, Unpin, Delete };
void Report(Deed deed, const data::TScene& scene);
void Report(Deed deed, const data::TProduct& product);

// Counts a tap on a button, and in which row it was.
void CountTap(const QString& button, const QString& key, const QString& id = {});

}  // namespace models
