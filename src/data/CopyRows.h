#pragma once
#include "data/Connection.h"

namespace data {

// The columns of a table in the file; empty when there is no such table. `table` may begin with the name of an attached
// file: "old.TScene".
QStringList ColumnsOf(Connection& connection, const QString& table);
// Does nothing when the table has that column.
void AddTableColumn(Connection& connection, const QString& table, const QString& column, const QString& type);

// The statement that copies rows from one table into another. Either may have been made by another version: columns
// that only one of them has are left out. A condition may be appended.
QString CopyRows(Connection& connection, const Table& table, const QString& from, const QString& into);

}  // namespace data
