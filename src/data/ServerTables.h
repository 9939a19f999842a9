#pragma once
#include "data/Connection.h"

namespace data {

// The tables of the local database under the names that the server gives them.
struct ServerTable {
    QByteArray name;
    const Table& (*table)();
    bool kept = false;    // the user's own records: never emptied
    bool filled = false;  // comes with the catalogue, from which it can be made anew
};
const std::vector<ServerTable>& ServerTables();

// The statements that make a table with its indexes.
std::vector<QString> CreateStatements(const Table& table);

// The file may have been made by an earlier version, which knew fewer tables and columns. Those of the catalogue are to
// be made anew, so that a new column is filled in old rows, too; what stands nowhere else gets its columns here.
void AddNewColumns(Connection& connection);
QStringList MissingTables(Connection& connection);  // under the server's names, with those that lack a column

}  // namespace data
