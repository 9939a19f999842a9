#pragma once
#include "data/Connection.h"

namespace data {

// The tables of the local database, with the names that the server gives them.
struct ServerTable {
    QByteArray name;
    const Table& (*table)();
    bool kept = false;    // has records of the user's own, and is never emptied
    bool filled = false;  // comes with the catalogue, and can be filled again from there
};
const std::vector<ServerTable>& ServerTables();

// The statements that make a table with its indexes.
std::vector<QString> CreateStatements(const Table& table);

// Adds missing columns to tables that an earlier version has made, except for those of the catalogue. These are made
// anew instead (see MissingTables), so that old rows get a value for the new column, too.
void AddNewColumns(Connection& connection);
QStringList MissingTables(Connection& connection);  // by the server's names; includes tables that lack a column

}  // namespace data
