#include "data/Connection.h"

#define SQLITE_HAS_CODEC  // declares sqlite3_key
#include <sqlcipher/sqlite3.h>

#include <QCache>
#include <QFile>
#include <QStringEncoder>
#include <QThread>
#include <QVariant>
#include <unordered_map>

namespace data {

namespace {

// A random key is used as it is, without the slow derivation that a password needs.
QString KeyText(const QString& key) {
    return key.size() == 64 ? QStringLiteral("x'%1'").arg(key) : key;
}

QByteArray Quoted(const QByteArray& name) {
    return '"' + name + '"';
}

// The SQL texts that are often needed for single rows of a table.
struct Texts {
    QByteArray find, insert, replace, update, remove;
    explicit Texts(const Table& table) {
        const QByteArray name = Quoted(table.name);
        const QByteArray byKey = " where " + Quoted(table.Key().name) + " = ?";
        QByteArray names, marks, changes;
        for (const Column& c : table.columns) {
            names += (names.isEmpty() ? "" : ", ") + Quoted(c.name);
            marks += marks.isEmpty() ? "?" : ", ?";
            if (&c != &table.Key() && !c.IsDevice())
                changes += (changes.isEmpty() ? "" : ", ") + Quoted(c.name) + " = ?";
        }
        find = "select * from " + name + byKey;
        insert = "insert into " + name + " (" + names + ") values (" + marks + ")";
        replace = "insert or replace" + insert.mid(6);
        update = "update " + name + " set " + changes + byKey;
        remove = "delete from " + name + byKey;
    }
};

}  // namespace

void RemoveDatabase(const QString& path) {
    for (const char* end : {"", "-wal", "-shm"}) QFile::remove(path + QLatin1String(end));
}

bool SqlError::IsDamage() const {
    return (code & 0xff) == SQLITE_CORRUPT || (code & 0xff) == SQLITE_NOTADB;
}

// A prepared statement. Between uses it holds neither a row nor values.
class Statement {
 public:
    Statement(sqlite3* database, const QByteArray& sql) : _database(database) {
        const char* rest = nullptr;
        Check(sqlite3_prepare_v2(database, sql.constData(), int(sql.size()), &_statement, &rest));
        if (!_statement) throw SqlError(SQLITE_MISUSE, "an empty statement");
        if (!QByteArray::fromRawData(rest, sql.constData() + sql.size() - rest).trimmed().replace(';', "").isEmpty()) {
            sqlite3_finalize(_statement);
            throw SqlError(SQLITE_MISUSE, "more than one statement");
        }
    }
    ~Statement() { sqlite3_finalize(_statement); }
    Statement(const Statement&) = delete;

    void Bind(int index, const QString& text) {
        if (text.isNull()) return Check(sqlite3_bind_null(_statement, index));
        // The values of most rows fit into the buffer, which saves allocating memory for each text.
        QStringEncoder encoder(QStringEncoder::Utf8);
        if (_texts.size() - _used < size_t(encoder.requiredSpace(text.size()))) {
            const QByteArray utf8 = text.toUtf8();
            return Check(sqlite3_bind_text(_statement, index, utf8.constData(), int(utf8.size()), SQLITE_TRANSIENT));
        }
        char* begin = _texts.data() + _used;
        char* end = encoder.appendToBuffer(begin, text);
        _used += size_t(end - begin);
        Check(sqlite3_bind_text(_statement, index, begin, int(end - begin), SQLITE_STATIC));
    }
    void Bind(const QVariantList& values) {
        if (values.size() != sqlite3_bind_parameter_count(_statement)) {
            throw SqlError(SQLITE_RANGE, "the statement takes " +
                                             std::to_string(sqlite3_bind_parameter_count(_statement)) +
                                             " values, not " + std::to_string(values.size()));
        }
        for (int i = 0; i < values.size(); ++i) {
            const QVariant& value = values[i];
            switch (value.typeId()) {
                case QMetaType::Bool:
                case QMetaType::Int:
                case QMetaType::UInt:
                case QMetaType::LongLong:
                    Check(sqlite3_bind_int64(_statement, i + 1, value.toLongLong()));
                    break;
                case QMetaType::Double:
                case QMetaType::Float:
                    Check(sqlite3_bind_double(_statement, i + 1, value.toDouble()));
                    break;
                default:
                    Bind(i + 1, value.toString());
            }
        }
    }
    void Bind(int index, const Column& column, const void* row) {
        const void* field = column.In(row);
        switch (column.kind) {
            case Column::Text:
                return Bind(index, *static_cast<const QString*>(field));
            case Column::Int:
                return Check(sqlite3_bind_int(_statement, index, *static_cast<const int*>(field)));
            case Column::Bool:
                return Check(sqlite3_bind_int(_statement, index, *static_cast<const bool*>(field)));
            case Column::Float:
                return Check(sqlite3_bind_double(_statement, index, *static_cast<const float*>(field)));
            case Column::OptionalInt: {
                const auto& value = *static_cast<const std::optional<int>*>(field);
                return Check(value ? sqlite3_bind_int(_statement, index, *value)
                                   : sqlite3_bind_null(_statement, index));
            }
        }
    }

    bool Step() {
        const int code = sqlite3_step(_statement);
        if (code == SQLITE_ROW) return true;
        if (code != SQLITE_DONE) Check(code);
        return false;
    }
    int Changes() const { return sqlite3_changes(_database); }

    // Assigns the columns of the result to the fields of the record.
    void Match(const Table& table) {
        _fields.assign(size_t(sqlite3_column_count(_statement)), nullptr);
        size_t next = 0;
        for (size_t i = 0; i < _fields.size(); ++i) {
            const char* name = sqlite3_column_name(_statement, int(i));
            // The columns nearly always come in the order of the fields.
            for (size_t tried = 0; tried < table.columns.size(); ++tried, ++next) {
                const Column& column = table.columns[next % table.columns.size()];
                if (column.name != name) continue;
                _fields[i] = &column;
                ++next;
                break;
            }
        }
    }
    void ReadRow(void* row) const {
        for (size_t i = 0; i < _fields.size(); ++i) {
            const Column* column = _fields[i];
            const int index = int(i);
            if (!column) continue;
            void* field = column->In(row);
            switch (column->kind) {
                case Column::Text:
                    if (const auto text = reinterpret_cast<const char*>(sqlite3_column_text(_statement, index))) {
                        *static_cast<QString*>(field) =
                            QString::fromUtf8(text, sqlite3_column_bytes(_statement, index));
                    }
                    break;
                case Column::Int:
                    *static_cast<int*>(field) = sqlite3_column_int(_statement, index);
                    break;
                case Column::Bool:
                    *static_cast<bool*>(field) = sqlite3_column_int(_statement, index) != 0;
                    break;
                case Column::Float:
                    *static_cast<float*>(field) = float(sqlite3_column_double(_statement, index));
                    break;
                case Column::OptionalInt:
                    if (sqlite3_column_type(_statement, index) != SQLITE_NULL) {
                        *static_cast<std::optional<int>*>(field) = sqlite3_column_int(_statement, index);
                    }
                    break;
            }
        }
    }

    void Reset() {
        sqlite3_reset(_statement);
        sqlite3_clear_bindings(_statement);
        _used = 0;
    }

 private:
    void Check(int code) const {
        if (code == SQLITE_OK) return;
        const QByteArray text = sqlite3_errmsg(_database);
        // A page that cannot be deciphered is sometimes reported as a general error without a reason.
        const bool malformed = text.startsWith("malformed database schema") || text == sqlite3_errstr(SQLITE_ERROR);
        const SqlError error(malformed ? SQLITE_CORRUPT : sqlite3_extended_errcode(_database), text.toStdString());
        if (error.IsDamage()) {
            QFile(Connection::DamageMark(QString::fromUtf8(sqlite3_db_filename(_database, "main"))))
                .open(QIODevice::WriteOnly);
        }
        throw error;
    }
    sqlite3* _database;
    sqlite3_stmt* _statement = nullptr;
    std::vector<const Column*> _fields;
    std::array<char, 8192> _texts;
    size_t _used = 0;
};

namespace {

// Holds a statement while it is in use, and resets it afterwards in any case.
struct Use {
    explicit Use(Statement& s) : statement(s) {}
    ~Use() { statement.Reset(); }
    Statement* operator->() { return &statement; }
    Statement& statement;
};

// The SQL function contains(text, word). All characters of the user's word are taken literally; small letters also
// match capital ones.
void Contains(sqlite3_context* context, int, sqlite3_value** values) {
    const auto text = [&](int i) {
        const auto* letters = reinterpret_cast<const char*>(sqlite3_value_text(values[i]));
        return std::string_view(letters, sqlite3_value_bytes(values[i]));
    };
    const auto small = [](char letter) { return letter >= 'A' && letter <= 'Z' ? char(letter + 32) : letter; };
    const std::string_view word = text(1);
    sqlite3_result_int(context, std::ranges::search(text(0), word, {}, small, small).size() == word.size());
}

}  // namespace

struct Connection::Cache {
    QCache<QByteArray, Statement> statements{256};
    std::unordered_map<const Table*, Texts> texts;
    const Texts& Of(const Table& table) { return texts.try_emplace(&table, table).first->second; }
};

Connection::Connection(const QString& path, const QString& key) : _statements(std::make_unique<Cache>()) {
    // A connection belongs to one thread, and so needs no locks.
    constexpr int kFlags = SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE | SQLITE_OPEN_NOMUTEX;
    const int code = sqlite3_open_v2(path.toUtf8().constData(), &_database, kFlags, nullptr);
    try {
        if (code != SQLITE_OK) throw SqlError(code, _database ? sqlite3_errmsg(_database) : "no memory");
        // Waits five seconds, and looks often: many small transactions of another thread leave only moments between
        // them.
        sqlite3_busy_handler(
            _database, [](void*, int tries) { return QThread::msleep(1), int(tries < 5000); }, nullptr);
        sqlite3_create_function(_database, "contains", 2, SQLITE_UTF8 | SQLITE_DETERMINISTIC, nullptr, Contains,
                                nullptr, nullptr);
        const QByteArray text = KeyText(key).toUtf8();
        sqlite3_key(_database, text.constData(), int(text.size()));
        // Changes go to a log beside the file: others can read during a write, and an interrupted write never shows.
        Execute(QStringLiteral("pragma journal_mode = wal"));
        Execute(QStringLiteral("select count(*) from sqlite_master"));
    } catch (...) {
        _statements.reset();
        sqlite3_close(_database);
        throw;
    }
}

Connection::~Connection() {
    _statements.reset();
    sqlite3_close(_database);
}

void Connection::Attach(const QString& path, const QString& key, const QString& name) {
    Execute(QStringLiteral("attach ? as %1 key ?").arg(name), {path, KeyText(key)});
}

Statement& Connection::Prepare(const QByteArray& sql) {
    if (Statement* known = _statements->statements.object(sql)) return *known;
    auto made = new Statement(_database, sql);
    _statements->statements.insert(sql, made);
    return *made;
}

int Connection::Execute(const QString& sql, const QVariantList& values) {
    Use statement(Prepare(sql.toUtf8()));
    statement->Bind(values);
    const int before = sqlite3_total_changes(_database);
    while (statement->Step()) {
    }
    // SQLite keeps the former count when a statement changes nothing.
    return sqlite3_total_changes(_database) == before ? 0 : statement->Changes();
}

void Connection::Read(const Table& table, const QByteArray& sql, const QVariantList& values,
                      const std::function<void*()>& next) {
    Use statement(Prepare(sql));
    statement->Bind(values);
    if (!statement->Step()) return;
    statement->Match(table);
    do statement->ReadRow(next());
    while (statement->Step());
}

bool Connection::Find(const Table& table, const QString& key, void* row) {
    Use statement(Prepare(_statements->Of(table).find));
    statement->Bind(1, key);
    if (!statement->Step()) return false;
    statement->Match(table);
    statement->ReadRow(row);
    return true;
}

void Connection::Insert(const Table& table, const void* row, bool replace) {
    const Texts& texts = _statements->Of(table);
    Use statement(Prepare(replace ? texts.replace : texts.insert));
    int index = 0;
    for (const Column& column : table.columns) statement->Bind(++index, column, row);
    statement->Step();
}

int Connection::Update(const Table& table, const void* row) {
    Use statement(Prepare(_statements->Of(table).update));
    int index = 0;
    for (const Column& column : table.columns) {
        if (&column != &table.Key() && !column.IsDevice()) statement->Bind(++index, column, row);
    }
    statement->Bind(++index, table.Key(), row);
    statement->Step();
    return statement->Changes();
}

int Connection::Delete(const Table& table, const void* row) {
    Use statement(Prepare(_statements->Of(table).remove));
    statement->Bind(1, table.Key(), row);
    statement->Step();
    return statement->Changes();
}

void Connection::Begin() {
    // Locks for writing at once. A transaction that only reads at first fails at its first write when another
    // connection has written in between.
    Execute(QStringLiteral("begin immediate"));
}
void Connection::Commit() {
    if (InTransaction()) Execute(QStringLiteral("commit"));
}
void Connection::Rollback() {
    if (!InTransaction()) return;
    try {
        Execute(QStringLiteral("rollback"));
    } catch (const SqlError&) {
        // The error that led here has already ended the transaction.
    }
}
bool Connection::InTransaction() const {
    return !sqlite3_get_autocommit(_database);
}

void Transaction::Commit() {
    if (_inner) return;
    // A full disk ends a transaction by itself, and the caller may have ignored that error.
    if (!_connection.InTransaction()) throw SqlError(SQLITE_ABORT, "the changes were taken back");
    _connection.Commit();
}

}  // namespace data
