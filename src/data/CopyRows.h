#pragma once
#include "data/Connection.h"

namespace data {

// The columns that a table in the file has; empty when there is no such table. Names may begin with that of an attached
// file: "old.TScene".
QStringList ColumnsOf(Connection& connection, const QString& table);
// Nothing when the table has that column.
void AddTableColumn(Connection& connection, const QString& table, const QString& column, const QString& type);

// The statement that copies rows into a table from one that may have been made by another version: columns that only
// one of them has are passed over. A condition may follow it.
QString CopyRows(Connection& connection, const Table& table, const QString& from, const QString& into);

}  // namespace data
