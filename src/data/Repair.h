#pragma once
#include "data/Connection.h"

namespace data {

// Opens the database. From a file that is damaged, or locked with the password of an earlier application, what can be
// read is taken over into a new one; the old file stays beside it. `lost` tells that nothing at all could be read.
std::shared_ptr<Connection> OpenDatabase(const QString& path, const QString& key, bool& lost);

}  // namespace data
