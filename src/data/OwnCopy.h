#pragma once
#include "data/Connection.h"

namespace data {

// What the user has made is nowhere else: a second file beside the database holds the same records, kept up by
// triggers. From there they come back when a page of the database can no longer be read.
QString OwnCopyPath(const QString& database);
QString OwnCopyOf(const Table& table);  // its name there

// To be called when the database has been opened and when tables were made. Without room for it all goes on without it.
void KeepOwnCopy(Connection& connection, const QString& database, const QString& key);

}  // namespace data
