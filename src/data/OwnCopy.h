#pragma once
#include "data/Connection.h"

namespace data {

// The user's own records exist only on this device. So a second file beside the database has a copy of them, which
// triggers keep up to date. They are restored from there when a page of the database can no longer be read.
QString OwnCopyPath(const QString& database);
QString OwnCopyOf(const Table& table);  // name of the table's copy in that file

// Call this after opening the database and after making tables. If there is no space for the copy, the application
// works without it.
void KeepOwnCopy(Connection& connection, const QString& database, const QString& key);

}  // namespace data
