#pragma once
#include <QString>

namespace data {

// Puts a new file in the place of a damaged one, with the user's own records as far as they can be read. Cut short, it
// begins again at the next start.
void ReplaceDamaged(const QString& path, const QString& key);

}  // namespace data
