#pragma once
#include "data/Connection.h"

namespace data {

// A new data version makes tables of the catalogue anew, and the server fills them. What the device knows of a row,
// such as that it is a favourite or downloaded, would go with the old table. So that one is kept under another name,
// and each row comes back from there when the server names it again.
class FormerTables {
 public:
    static bool Keeps(const Table& table);  // some of its columns or rows belong to the device
    static QString NameOf(const Table& table) { return QString::fromLatin1(table.name) + QStringLiteral("Former"); }
    static QString CreateStatement(const Table& table);

    // Empties the place of the table.
    void Keep(Connection& connection, const Table& table);
    // What stands in no catalogue is there again at once.
    void BringBackOwn(Connection& connection, const Table& table);
    // What is on the device shows, also while the server says nothing: the built-in catalogue does not name all of it.
    // By a worker.
    static void BringBackDownloaded(Connection& connection);
    // To be called before a row of the server is stored.
    void BringBack(Connection& connection, const Table& table, const QString& id);
    // The catalogue is complete again: what was not named is gone.
    void Drop(Connection& connection);

 private:
    std::map<const Table*, QString> _copy;  // the statements that bring rows back; empty where there are none
};

}  // namespace data
