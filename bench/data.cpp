// The local database against bare statements on a file of the same kind, in processor time of the whole process.
// `ratio` compares a run with the plain one before it; `worst` is the longest frame in milliseconds.
#include <benchmark/benchmark.h>
#define SQLITE_HAS_CODEC
#include <sqlcipher/sqlite3.h>
#include <time.h>

#include <QCoreApplication>
#include <QThread>

#include "Rows.h"
#include "data/SyncPayload.h"
#include "engine/core/FrameLoop.h"
#include "engine/platform/Preferences.h"
#include "util/Util.h"

using namespace data;

namespace {

// The default clock adds up the processor time of all threads, so work moved off the main thread
// still counts, while sleeping does not.
double Seconds(clockid_t clock = CLOCK_PROCESS_CPUTIME_ID) {
    timespec time;
    clock_gettime(clock, &time);
    return double(time.tv_sec) + time.tv_nsec / 1e9;
}

// The pause between two frames.
void Rest() {
    // Sleeping lets other threads go on at hardly any processor time; the events processed next
    // can then deliver their results.
    QThread::usleep(500);
    QCoreApplication::processEvents();
}

// Seconds of the latest plain run. StatementsAlone and SelectAlone set it, Sync and List divide by
// it, so each of those must run right after its plain partner with the same argument.
double g_plain = 0;

// A connection to the application's own database file that goes straight to SQLite. The tables and
// the stored key must exist already, so a Database or Products() comes first.
class Bare {
 public:
    Bare() {
        // Ends the manager, so that the two do not hold the file at the same time.
        delete &SqlMgr::Instance();
        sqlite3_open((util::Util::DataPath() + "db/SqliteDataBase3.db").toUtf8().constData(), &_database);
        // In the form x'...' SQLCipher takes the hex digits as the key itself and does not derive
        // one from a passphrase. The key has to be set before the first statement touches the
        // file.
        const QByteArray key = "x'" + engine::ProtectedStore::Get("databaseKey").toLatin1() + "'";
        sqlite3_key(_database, key.constData(), int(key.size()));
        for (const char* text : {"pragma journal_mode = wal", "pragma synchronous = normal"}) Run(text);
    }
    ~Bare() { sqlite3_close_v2(_database); }
    void Run(const char* text) {
        // A failing statement ends the process, so no time is reported for work that was not done.
        if (sqlite3_exec(_database, text, nullptr, nullptr, nullptr) != SQLITE_OK)
            qFatal("%s", sqlite3_errmsg(_database));
    }
    // The caller owns the statement and must finalize it.
    sqlite3_stmt* Prepare(const QByteArray& text) {
        sqlite3_stmt* statement = nullptr;
        if (sqlite3_prepare_v2(_database, text.constData(), -1, &statement, nullptr) != SQLITE_OK)
            qFatal("%s", sqlite3_errmsg(_database));
        return statement;
    }
    // Counts the rows that the latest insert, update or delete touched. An update counts a
    // matching row even if its values stay the same.
    int Changes() const { return sqlite3_changes(_database); }

 private:
    sqlite3* _database = nullptr;
};

// 100,000 rows in three tables. The ids depend on the count alone, so a second call with another
// `updated` gives the same rows with a new updated_at.
DatabaseData Catalogue(int updated) {
    DatabaseData data;
    data.lastUpdateTime = "5";
    data.third_product = Rows<TProduct>(40000, updated);
    data.third_product_material = Rows<TProductMaterial>(40000, updated);
    data.third_product_category = Rows<TProductCategory>(20000, updated);
    return data;
}

// The data as the server sends it: without the columns of the device.
QByteArray Payload(const DatabaseData& data) {
    QJsonObject lists = engine::ToJson(data).toObject();
    for (const SyncPayload::List& list : SyncPayload::Lists()) {
        QJsonArray rows;
        for (const QJsonValue& value : lists[QString::fromUtf8(list.name)].toArray()) {
            QJsonObject row = value.toObject();
            for (const Column& column : list.table->columns) {
                // Taken out by name, so the text holds nothing that belongs to the device.
                if (column.IsDevice()) row.remove(QString::fromUtf8(column.name));
            }
            rows.append(row);
        }
        // The JSON objects above are copies, so the new array has to be put back into `lists`.
        lists[QString::fromUtf8(list.name)] = rows;
    }
    return QJsonDocument(lists).toJson(QJsonDocument::Compact);
}

void ReadColumns(sqlite3_stmt* row) {
    // Asking for the text makes SQLite decode each column, which stepping alone would not do.
    for (int i = 0; i < sqlite3_column_count(row); ++i) benchmark::DoNotOptimize(sqlite3_column_text(row, i));
}

// One field, ready to bind: `isText` tells whether `text` or `number` holds it.
struct Value {
    QByteArray text;
    qint64 number = 0;
    bool isText = false;
};

// Runs the bare statements that the rows need: find (where the row's class looks for changes), update, insert.
template <class T>
void Write(Bare& bare, const std::vector<T>& rows, bool finds, double& seconds) {
    // The first column must be the id: it is left out of the changes and bound to the where
    // clause. For columns id, name and a device column d, the insert lists all three, the update
    // sets "name"=? and `changing` is {1}.
    const Table& table = TableOf<T>();
    QByteArray names, marks, changes;
    std::vector<int> changing;
    for (size_t c = 0; c < table.columns.size(); ++c) {
        const QByteArray name = '"' + table.columns[c].name + '"';
        names += (c ? "," : "") + name;
        marks += c ? ",?" : "?";
        // Updates leave device columns alone, so what the device has stored there survives a sync.
        if (c && !table.columns[c].IsDevice()) {
            changes += (changing.empty() ? "" : ",") + name + "=?";
            changing.push_back(int(c));
        }
    }
    std::vector<std::vector<Value>> values;
    for (const T& row : rows) {
        auto& line = values.emplace_back();
        // The fields must come in the order of the table's columns, because `changing` indexes
        // both. A field that is neither a QString nor a number is passed over and would shift
        // those after it.
        engine::ForEachField(row, [&]<class F>(const QString&, const F& field) {
            if constexpr (std::is_same_v<F, QString>)
                line.push_back({field.toUtf8(), 0, true});
            else if constexpr (std::is_arithmetic_v<F>)
                line.push_back({{}, qint64(field)});
        });
    }
    // A null string becomes NULL, an empty one stays an empty text. SQLITE_STATIC makes no copy,
    // so `values` has to live until the last step.
    const auto bind = [](sqlite3_stmt* statement, int index, const Value& value) {
        if (!value.isText)
            sqlite3_bind_int64(statement, index, value.number);
        else if (value.text.isNull())
            sqlite3_bind_null(statement, index);
        else
            sqlite3_bind_text(statement, index, value.text.constData(), int(value.text.size()), SQLITE_STATIC);
    };
    // The clock starts after the texts and values are built, but covers preparing and finalizing.
    const double start = Seconds();
    sqlite3_stmt* find = bare.Prepare("select * from " + table.name + " where id = ?");
    sqlite3_stmt* update = bare.Prepare("update " + table.name + " set " + changes + " where id = ?");
    sqlite3_stmt* insert = bare.Prepare("insert into " + table.name + " (" + names + ") values (" + marks + ")");
    bare.Run("begin");
    int count = 0;
    for (const auto& line : values) {
        if (finds) {
            bind(find, 1, line[0]);
            if (sqlite3_step(find) == SQLITE_ROW) ReadColumns(find);
            // SQLite refuses to bind to a statement that has been stepped and not reset.
            sqlite3_reset(find);
        }
        // Parameters count from 1: the changed columns come first, the id last.
        int index = 0;
        for (int c : changing) bind(update, ++index, line[size_t(c)]);
        bind(update, ++index, line[0]);
        sqlite3_step(update);
        sqlite3_reset(update);
        // No row had this id, so it is new. In a first round each row takes this way, in a second
        // round the update is enough.
        if (bare.Changes() == 0) {
            index = 0;
            for (const Value& value : line) bind(insert, ++index, value);
            sqlite3_step(insert);
            sqlite3_reset(insert);
        }
        // A transaction for each 200 rows, so 40,000 rows make 200 of them. A new one opens at
        // once, so the commit after the loop has one to close even if it is empty.
        if (++count % 200 == 0) bare.Run("commit"), bare.Run("begin");
    }
    bare.Run("commit");
    for (sqlite3_stmt* statement : {find, update, insert}) sqlite3_finalize(statement);
    // Added, not set, so that the three tables of a round sum up.
    seconds += Seconds() - start;
}

// 100,000 rows; the first time all are new, the second time all have changed.
void StatementsAlone(benchmark::State& state) {
    for (auto _ : state) {
        Database database;
        // Made after the Database, which creates the tables, and destroyed before it, so the file
        // is closed when the folder goes.
        Bare bare;
        for (int time = 0; time <= state.range(0); ++time) {
            const DatabaseData data = Catalogue(time);
            // Reset in each round, so the last one counts: argument 0 measures new rows, argument
            // 1 fills the tables first and measures the changes.
            g_plain = 0;
            Write(bare, data.third_product, true, g_plain);
            Write(bare, data.third_product_category, false, g_plain);
            Write(bare, data.third_product_material, true, g_plain);
        }
        state.SetIterationTime(g_plain);
    }
}

void Sync(benchmark::State& state) {
    for (auto _ : state) {
        Database database;
        double seconds = 0, worst = 0;
        for (int time = 0; time <= state.range(0); ++time) {
            // Built before the clock starts; the making of the payload is not part of a sync.
            const QByteArray text = Payload(Catalogue(time));
            const double start = Seconds();
            const auto read = SyncPayload::Read(text);
            while (!read.Done()) Rest();
            const engine::Task task = SqlMgr::Instance().UpdateDatabaseCoroutine(read.Value());
            // As with `seconds`, the value of the last round is what remains.
            worst = 0;
            while (task.Running()) {
                // Thread time around Step alone: `worst` is what a frame costs the main thread,
                // without the rest and the other threads.
                const double frame = Seconds(CLOCK_THREAD_CPUTIME_ID);
                engine::FrameLoop::Instance().Step();
                worst = std::max(worst, (Seconds(CLOCK_THREAD_CPUTIME_ID) - frame) * 1000);
                Rest();
            }
            seconds = Seconds() - start;
            if (!read.Value()->error.isEmpty()) state.SkipWithError("the payload is not stored");
        }
        state.SetIterationTime(seconds);
        // With 0.9 seconds here and 0.6 for the bare statements the ratio is 1.5.
        state.counters["ratio"] = seconds / g_plain;
        state.counters["worst"] = worst;
    }
}

// The argument of SelectAlone and List picks the text, so both run the very same query.
const char* const kLists[] = {
    // all stones of the catalogue, newest first; its first page; one colour and category
    "select * from TProduct where baseresource = 0 and stone_pitcture = 0 and category_id != 3 and enter_id = '0' "
    "order by created_at desc, updated_at desc, sort desc",
    "select * from TProduct where baseresource = 0 and stone_pitcture = 0 and category_id != 3 and enter_id = '0' "
    "order by created_at desc, updated_at desc, sort desc limit 20",
    "select * from TProduct where deleted_at = 0 and stone_pitcture = 0 and category_id = 5 and color_id = 5 and "
    "enter_id = '0' "
    "order by created_at desc, downloads desc",
};

void SelectAlone(benchmark::State& state) {
    Products();
    // Made after Products(), whose tables it reads. It ends the manager, and List gets a new one
    // through Instance().
    Bare bare;
    double seconds = 0;
    for (auto _ : state) {
        const double start = Seconds();
        // Prepared anew in each iteration, because List also starts from the text each time.
        sqlite3_stmt* list = bare.Prepare(kLists[state.range(0)]);
        while (sqlite3_step(list) == SQLITE_ROW) {
            ReadColumns(list);
        }
        sqlite3_finalize(list);
        state.SetIterationTime(Seconds() - start);
        seconds += Seconds() - start;
    }
    // An average, because the library chooses the number of iterations for each benchmark. It may
    // call this function several times to find it, and the last call leaves its value.
    g_plain = seconds / double(state.iterations());
}

void List(benchmark::State& state) {
    Products();
    SqlMgr& sql = SqlMgr::Instance();
    double seconds = 0;
    for (auto _ : state) {
        const double start = Seconds();
        benchmark::DoNotOptimize(sql.QueryList<TProduct>(kLists[state.range(0)]));
        state.SetIterationTime(Seconds() - start);
        seconds += Seconds() - start;
    }
    state.counters["ratio"] = seconds / double(state.iterations()) / g_plain;
}

}  // namespace

int main(int argc, char** argv) {
    QCoreApplication app(argc, argv);
    // Drops debug and info messages, so that they do not mix with the results.
    qInstallMessageHandler([](QtMsgType type, const QMessageLogContext&, const QString& text) {
        if (type != QtInfoMsg && type != QtDebugMsg) fprintf(stderr, "%s\n", qPrintable(text));
    });
    // Frames advance only through Step(), which lets Sync time them one by one.
    engine::FrameLoop::Instance().SetManual(true);
    benchmark::Initialize(&argc, argv);
    const auto add = [](const char* name, void (*run)(benchmark::State&), int argument) {
        return benchmark::RegisterBenchmark(name, run)->Arg(argument)->UseManualTime()->Unit(benchmark::kMillisecond);
    };
    // The order makes the ratios right: plain run and counterpart alternate for each argument.
    for (int again : {0, 1}) {
        add("StatementsAlone", StatementsAlone, again)->Iterations(1);
        add("Sync", Sync, again)->Iterations(1);
    }
    for (int list : {0, 1, 2}) {
        add("SelectAlone", SelectAlone, list);
        add("List", List, list);
    }
    benchmark::RunSpecifiedBenchmarks();
    delete &SqlMgr::Instance();
}
