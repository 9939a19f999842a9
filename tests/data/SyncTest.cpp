/*
 * Feeds server replies as JSON text through the two steps of a sync, parsing into a SyncPayload
 * and writing that to the database, and checks which rows remain. Both steps run as tasks, so Read
 * and Store wait for each to end before they look at its result. The later tests disturb the
 * writing with a trigger and with a file size limit, to show that it goes in batches which are
 * either kept or taken back.
 */
#include <sys/resource.h>

#include <csignal>

#include "Data.h"
#include "data/SyncPayload.h"

using namespace data;
using testing_ui::Until;

struct Health {
    QString integrity_check;
};
BOOST_DESCRIBE_STRUCT(Health, (), (integrity_check))

class SyncTest : public DataTest {
 protected:
    static std::shared_ptr<SyncPayload> Read(const QByteArray& text) {
        const auto read = SyncPayload::Read(text);
        EXPECT_TRUE(Until([&] { return read.Done(); }));
        return read.Value();
    }
    // Reads and stores a payload; gives its error.
    static QString Store(const QByteArray& text) {
        // A payload with an error is not written at all. The write puts its own failure into the
        // same object, so the error is read again at the end.
        const auto payload = Read(text);
        if (payload->error.isEmpty()) {
            const engine::Task task = Sql().UpdateDatabaseCoroutine(payload);
            EXPECT_TRUE(Until([&] { return !task.Running(); }));
        }
        EXPECT_FALSE(Sql().Connection().InTransaction());
        return payload->error;
    }
    // The range leaves out `to`: Scenes(0, 2) has the ids 0 and 1 with the names s0 and s1.
    static QByteArray Scenes(int from, int to) {
        QByteArray text = R"({"lastUpdateTime":9,"third_scene":[)";
        for (int i = from; i < to; ++i)
            text += (i == from ? "" : ",") + QByteArray(R"({"id":%,"name":"s%"})").replace('%', QByteArray::number(i));
        return text + "]}";
    }
};

TEST_F(SyncTest, APayloadNeedsItsTime) {
    struct Case {
        const char* text;
        const char* time;
    };
    for (const Case& c : {
             Case{R"({"lastUpdateTime":1700000000})", "1700000000"},
             Case{R"({"status":1,"data":{"LASTUPDATETIME":"2026-01-02 03:04:05"}})", "2026-01-02 03:04:05"},
             Case{R"({"third_scene":[{"id":"1","lastUpdateTime":"5"}]})", ""},  // this time belongs to the row
             Case{R"({"lastUpdateTime":0})", ""},
             Case{R"({"lastUpdateTime":null})", ""},
             Case{R"({"status":-100,"message":"login"})", ""},
             Case{"<html>502</html>", ""},
             Case{R"({"lastUpdateTime":"5","third_scene":[{"id":"1"},{"id":)", ""},
             Case{"", ""},
         }) {
        const auto payload = Read(c.text);
        // An empty expected time stands for a payload that must be refused. That includes the list
        // that breaks off, although its time came before the break.
        EXPECT_EQ(payload->error.isEmpty(), *c.time != 0) << c.text << ": " << payload->error.toStdString();
        if (*c.time) {
            EXPECT_EQ(payload->lastUpdateTime, c.time);
        }
    }
    EXPECT_FALSE(Read(QByteArray(1000000, '['))->error.isEmpty());  // however deeply it is nested
}

TEST_F(SyncTest, ListsAreFoundByTheirExactNames) {
    // Unlike the key of the time, list names must match in case, so "dict" and "THIRD_SCENE" add
    // nothing. In "Dict" the entries 5 and "x" are no objects and give no row, and the id of the
    // nested "sub" must not replace the 7.
    EXPECT_EQ(Store(R"({"lastUpdateTime":"5","data":{
        "dict":[{"id":"no"}],
        "Dict":[{"id":7,"name":"乌\u0061","sort":"12","width":800,"sub":{"id":"x","a":[1]},"height":null}, 5, "x"],
        "THIRD_SCENE":[{"id":"no"}],
        "third_scene":[{"id":"old"}],
        "other":[{"deep":[1],"third_scene":[{"id":"1","company_id":15,"_is_down":1,"fov":60.7},{"id":"2","company_id":null}]}],
        "third_product":[{"id":"p","price":"12.5","created_at":1764547200}]}})"),
              "");
    const auto dict = Sql().Find<TDict>("7");
    ASSERT_TRUE(dict);
    EXPECT_EQ(dict->name, QStringLiteral("乌a"));
    EXPECT_EQ(dict->sort, 12);
    EXPECT_EQ(dict->width, "800");
    EXPECT_TRUE(dict->height.isNull());
    EXPECT_EQ(Count("TDict"), 1);
    // The unknown list "other" is skipped only until its first inner list ends, so the scenes in it are found. Of two
    // lists with the same name, the later one counts.
    EXPECT_EQ(Count("TScene"), 2);
    EXPECT_EQ(Sql().GetHouseSceneById("1")->company_id, 15);
    EXPECT_EQ(Sql().GetHouseSceneById("1")->fov, 60);
    // The server sent 1, but this mark belongs to the device and is not taken over.
    EXPECT_EQ(Sql().GetHouseSceneById("1")->_is_down, 0);
    EXPECT_FALSE(Sql().GetHouseSceneById("2")->company_id);
    EXPECT_EQ(Sql().GetProductById("p")->price, 12.5f);
}

TEST_F(SyncTest, RowsAreStoredUpdatedOrDeleted) {
    // The digits 115 below are the marks _is_down, _is_collect and _top_time. Row 1 gets its new
    // name and keeps them, 2 and 3 stay untouched, 4 goes, and 5 and 6 are not created.
    for (const char* id : {"1", "2", "3", "4"}) {
        TScene scene;
        scene.id = id;
        scene.name = "old";
        scene._is_down = scene._is_collect = 1;
        scene._top_time = 5;
        Sql().InsertOrReplace(scene);
    }
    EXPECT_EQ(Store(R"({"lastUpdateTime":"5","third_scene":[
        {"id":"1","name":"new","updated_at":9},
        {"id":"2","name":"new","status":-1},
        {"id":"3","name":"new","baseresource":1},
        {"id":"4","deleted_at":1},
        {"id":"5","deleted_at":1},
        {"id":"6","baseresource":1},
        {"name":"without an id"},
        {"id":"7","name":"new"}]})"),
              "");
    QStringList rows;
    for (const TScene& s : Sql().QueryList<TScene>("select * from TScene order by id")) {
        rows << QStringLiteral("%1 %2 %3%4%5").arg(s.id, s.name).arg(s._is_down).arg(s._is_collect).arg(s._top_time);
    }
    EXPECT_EQ(rows, (QStringList{"1 new 115", "2 old 115", "3 old 115", "7 new 000"}));
}

TEST_F(SyncTest, NoFrameTakesMoreThanABatch) {
    const auto payload = Read(Scenes(0, 450));
    const engine::Task task = Sql().UpdateDatabaseCoroutine(payload);
    int rows = 0;
    const auto look = [&] {
        const int before = std::exchange(rows, Count("TScene"));
        EXPECT_LE(rows - before, 200);
        EXPECT_FALSE(Sql().Connection().InTransaction());
    };
    // The predicate is false once and then true, so there is a short wait between two counts.
    // Counting comes before the test of Running(), so the last batch is counted too.
    for (look(); task.Running(); look()) Until([n = 0]() mutable { return n++ > 0; });
    EXPECT_EQ(rows, 450);
}

TEST_F(SyncTest, ARowThatFailsTakesItsBatchBackAndIsToldOf) {
    Sql().Execute(
        "create trigger refuse before insert on TScene when new.id = '250' begin select raise(abort, 'refused'); end");
    EXPECT_EQ(Store(Scenes(0, 300)), "refused");
    EXPECT_GE(Count("TScene"), 1);
    // The ids are text, and as text '99' would be greater than '250'.
    EXPECT_EQ(Count("TScene where cast(id as integer) >= 250"), 0);
    Sql().Execute("drop trigger refuse");
    EXPECT_EQ(Store(Scenes(0, 300)), "");
    EXPECT_EQ(Count("TScene"), 300);
}

TEST_F(SyncTest, AFullDiskLeavesTheDatabaseWhole) {
    ASSERT_EQ(Store(Scenes(0, 100)), "");
    // By default this signal ends the process when a file outgrows the limit; ignored, it lets the
    // write fail with an error.
    std::signal(SIGXFSZ, SIG_IGN);
    rlimit limit;
    getrlimit(RLIMIT_FSIZE, &limit);
    // Just the soft limit is lowered, so that it can be raised again without special rights.
    const rlim_t all = std::exchange(limit.rlim_cur, 600000);
    setrlimit(RLIMIT_FSIZE, &limit);
    EXPECT_NE(Store(Scenes(100, 20000)), "");
    limit.rlim_cur = all;
    setrlimit(RLIMIT_FSIZE, &limit);
    Reopen();
    EXPECT_GE(Count("TScene"), 100);
    EXPECT_EQ(Store(Scenes(100, 20000)), "");
    EXPECT_EQ(Count("TScene"), 20000);
    EXPECT_EQ(Sql().QueryList<Health>("pragma integrity_check")[0].integrity_check, "ok");
}
