#pragma once
#include "data/Connection.h"

namespace data {

// The tables of the local database under the names that the server gives them.
struct ServerTable {
    QByteArray name;
    const Table& (*table)();
    bool kept = false;  // the user's own records: never emptied
};
const std::vector<ServerTable>& ServerTables();

// The statements that make a table with its indexes.
std::vector<QString> CreateStatements(const Table& table);
// What is there of the user's own records may have been made by an earlier version, which knew fewer columns.
void AddNewColumns(Connection& connection);

}  // namespace data
