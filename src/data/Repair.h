#pragma once
#include "data/Connection.h"

namespace data {

// Opens the database. If it is damaged, or locked with the password of an earlier version of this application,
// everything that can be read is copied into a new file; the old one is kept beside it. `lost` is set to true when
// nothing at all could be read.
std::shared_ptr<Connection> OpenDatabase(const QString& path, const QString& key, bool& lost);

}  // namespace data
