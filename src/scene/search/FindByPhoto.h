#pragma once
#include <QString>

namespace scene {

// Turns the matches of the last photo into products of the catalogue: the result of the search model.
void FindByPhoto(const QString& key);

}  // namespace scene
