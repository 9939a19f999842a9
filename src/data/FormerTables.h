#pragma once
#include "data/Connection.h"

namespace data {

// A new data version makes tables of the catalogue anew, and the server fills them. The old table has values that only
// the device knows, for example which rows are favourites or downloaded. So it is kept under another name, and each row
// is copied back from there when the server sends it again.
class FormerTables {
 public:
    static bool Keeps(const Table& table);  // whether some of its columns or rows belong to the device
    static QString NameOf(const Table& table) { return QString::fromLatin1(table.name) + QStringLiteral("Former"); }
    static QString CreateStatement(const Table& table);

    // Renames the table, so that a new one can take its place.
    void Keep(Connection& connection, const Table& table);
    // Copies back at once the rows that are in no catalogue.
    void BringBackOwn(Connection& connection, const Table& table);
    // Copies back all rows that have been downloaded, so that the user sees them even if the server cannot be reached:
    // the built-in catalogue does not contain all of them. Runs on a worker thread.
    static void BringBackDownloaded(Connection& connection);
    // Call this before storing a row from the server.
    void BringBack(Connection& connection, const Table& table, const QString& id);
    // Deletes the former tables. Call this when the catalogue is complete again: the server no longer has the rows that
    // are still there.
    void Drop(Connection& connection);

 private:
    std::map<const Table*, QString> _copy;  // the statements that copy rows back; empty for tables without a former one
};

}  // namespace data
