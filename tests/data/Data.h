#pragma once
#include <QDir>
#include <QFile>

#include "data/SqlMgr.h"
#include "testing/Testing.h"
#include "util/Util.h"

// A database of its own for every test, with all tables.
class DataTest : public testing::Test {
 protected:
    DataTest() {
        Reopen();
        Sql().CreateTables(data::SqlMgr::ServerTables());
    }
    ~DataTest() override { Reopen(); }
    static data::SqlMgr& Sql() { return data::SqlMgr::Instance(); }
    // Closes the database, so that it is opened anew as after a new start.
    static void Reopen() { delete &data::SqlMgr::Instance(); }
    // Waits for a value that a worker reads, and returns it.
    template <class Value>
    static Value Get(const engine::Async<Value>& value) {
        EXPECT_TRUE(testing_ui::Until([&] { return value.Done(); }));
        return value.Done() ? value.Value() : Value();
    }
    static int Count(const QString& table) {
        return int(Sql().QueryList<data::SqliMode>("select id from " + table).size());
    }
    static QString Database() { return util::Util::DataPath() + QStringLiteral("db/SqliteDataBase3.db"); }
};

inline void Put(const QString& path, const QByteArray& bytes = "x") {
    QDir().mkpath(QFileInfo(path).path());
    QFile file(path);
    ASSERT_TRUE(file.open(QIODevice::WriteOnly)) << path.toStdString();
    file.write(bytes);
}
