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
    bool IsDamage() const;  // whether the file itself is damaged, or has another key
};

class Statement;

void RemoveDatabase(const QString& path);  // also removes the files that belong to it

// An open database file, for one thread: workers open their own (Beside.h). Every failure is an SqlError.
class Connection {
 public:
    // The path of a mark beside a damaged file; because of it, the next start replaces the file.
    static QString DamageMark(const QString& path) { return path + QStringLiteral(".damaged"); }

    // `key`: 64 hex digits, or a password from which the key is derived. A missing file is created.
    Connection(const QString& path, const QString& key);
    ~Connection();

    // Runs one statement and returns how many rows it changed. The values replace each `?` in the text, in order.
    int Execute(const QString& sql, const QVariantList& values = {});
    // Reads rows into records. Fields without a column in the result keep their default.
    template <class T>
    std::vector<T> Query(const QString& sql, const QVariantList& values = {}) {
        std::vector<T> rows;
        Query(rows, sql, values);
        return rows;
    }
    // The same, but adds the records to a list, which keeps those that were read before a failure.
    template <class T>
    void Query(std::vector<T>& rows, const QString& sql, const QVariantList& values = {}) {
        Read(TableOf<T>(), sql.toUtf8(), values, [&rows]() -> void* {
            // Rows are large: moving them costs more than reserving memory that is never used.
            if (rows.size() == rows.capacity()) rows.reserve(rows.size() * 8 + 16);
            return &rows.emplace_back();
        });
    }
    // Opens another file beside this one; its tables are "NAME.TABLE".
    void Attach(const QString& path, const QString& key, const QString& name);

    // These handle single rows by their primary key, for any class of records: `row` is a record of the class that
    // `table` describes.
    bool Find(const Table& table, const QString& key, void* row);
    void Insert(const Table& table, const void* row, bool replace);
    int Update(const Table& table, const void* row);  // does not change columns that belong to the device
    int Delete(const Table& table, const void* row);

    void Begin();
    void Commit();  // without an open transaction, Commit and Rollback do nothing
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

// Changes that take effect together on Commit, and otherwise not at all. A transaction inside another one is part of
// that.
class Transaction {
 public:
    explicit Transaction(Connection& connection) : _connection(connection), _inner(connection.InTransaction()) {
        if (!_inner) _connection.Begin();
    }
    ~Transaction() {
        if (!_inner) _connection.Rollback();
    }
    Transaction(const Transaction&) = delete;
    void Commit();  // throws when an earlier error has already undone the changes

 private:
    Connection& _connection;
    const bool _inner;
};

}  // namespace data
