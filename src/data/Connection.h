#pragma once
#include <QVariantList>
#include <functional>
#include <memory>
#include <stdexcept>

#include "data/Table.h"

struct sqlite3;

namespace data {

class SqlError : public std::runtime_error {
 public:
    SqlError(int code, const std::string& text) : std::runtime_error(text), code(code) {}
    int code;
    bool IsDamage() const;  // the file itself is broken, or its key is another
};

class Statement;

void RemoveDatabase(const QString& path);  // with the files that belong to it

// An open database file, for one thread: workers open their own (Beside.h). Every failure is an SqlError.
class Connection {
 public:
    // Stands beside a file that was found to be damaged, so that the next start replaces it.
    static QString DamageMark(const QString& path) { return path + QStringLiteral(".damaged"); }

    // The key is 64 hex digits, or a password that one is derived from. The file is made when it is missing.
    Connection(const QString& path, const QString& key);
    ~Connection();

    // Runs one statement and returns how many rows it changed. `?` in the text stand for the values, in order.
    int Execute(const QString& sql, const QVariantList& values = {});
    // The records have the fields that the result names; a field without a column keeps its default.
    template <class T>
    std::vector<T> Query(const QString& sql, const QVariantList& values = {}) {
        std::vector<T> rows;
        Query(rows, sql, values);
        return rows;
    }
    // The same into a list that keeps what was read before a failure.
    template <class T>
    void Query(std::vector<T>& rows, const QString& sql, const QVariantList& values = {}) {
        Read(TableOf<T>(), sql.toUtf8(), values, [&rows]() -> void* {
            // Rows are large: moving them costs more than room that is never touched.
            if (rows.size() == rows.capacity()) rows.reserve(rows.size() * 8 + 16);
            return &rows.emplace_back();
        });
    }
    // Opens another file beside this one; its tables are "NAME.TABLE".
    void Attach(const QString& path, const QString& key, const QString& name);

    // Rows by their primary key, for records of any class: `row` is the record that `table` describes.
    bool Find(const Table& table, const QString& key, void* row);
    void Insert(const Table& table, const void* row, bool replace);
    int Update(const Table& table, const void* row);  // leaves the device's own columns alone
    int Delete(const Table& table, const void* row);

    void Begin();
    void Commit();  // nothing happens when no transaction is open; the same holds for Rollback
    void Rollback();
    bool InTransaction() const;

 private:
    friend class Statement;
    struct Cache;
    Statement& Prepare(const QByteArray& sql);
    void Read(const Table& table, const QByteArray& sql, const QVariantList& values,
              const std::function<void*()>& next);
    sqlite3* _database = nullptr;
    std::unique_ptr<Cache> _statements;
};

// Changes that come into effect together. What is not committed is taken back. Inside another one it is a part of that.
class Transaction {
 public:
    explicit Transaction(Connection& connection) : _connection(connection), _inner(connection.InTransaction()) {
        if (!_inner) _connection.Begin();
    }
    ~Transaction() {
        if (!_inner) _connection.Rollback();
    }
    Transaction(const Transaction&) = delete;
    void Commit();  // fails when an error on the way has taken all of it back

 private:
    Connection& _connection;
    const bool _inner;
};

}  // namespace data
