/*
 * Checks the encrypted database from single rows up to the repair of its file. `Sql()` opens the
 * file when it is needed and `Reopen` closes it, so a Reopen between two steps stands for a new
 * start of the application. Tests that read, copy or damage the file close it first, because an
 * open connection may still hold changes. Those that move `persistentPath` close the database
 * again before they put the path back. Rows written before a step and counted after it show
 * whether anything was lost.
 */
#include "Data.h"
#include "data/Beside.h"
#include "data/NewPackages.h"
#include "engine/platform/Device.h"
#include "engine/platform/Preferences.h"
#include "testing/SmallDisk.h"

using namespace data;
using testing_ui::TakeLog;

class SqlMgrTest : public DataTest {};

TEST_F(SqlMgrTest, RowsComeBackAsTheyWere) {
    TProduct stone;
    stone.id = "12";
    // The quotation marks and the statement inside the name must be stored as plain text, so
    // values have to be bound and not pasted into the SQL.
    stone.name = QStringLiteral("雅士白 \"A\" '; drop table TProduct; --");
    stone.price = 12.5f;
    stone.created_at = 1764547200;
    stone._is_down = true;
    stone.sn = "";
    Sql().InsertOrReplace(stone);
    const auto read = Sql().GetProductById("12");
    ASSERT_TRUE(read);
    EXPECT_EQ(read->name, stone.name);
    EXPECT_EQ(read->price, 12.5f);
    EXPECT_EQ(read->created_at, 1764547200);
    EXPECT_TRUE(read->_is_down);
    // A text that was never set comes back as null and an empty one as empty; the two must not be
    // mixed up.
    EXPECT_TRUE(read->thumb.isNull());
    EXPECT_FALSE(read->sn.isNull());

    // Special columns: one that may be empty, one named like a word of SQL, an enumeration, and a key that is not
    // called `id`.
    TScene scene;
    scene.id = "1";
    scene.company_id = 15;
    Sql().InsertOrReplace(scene);
    EXPECT_EQ(Sql().GetHouseSceneById("1")->company_id, 15);
    // No value must replace the stored 15 and come back as no value, not as 0.
    scene.company_id.reset();
    Sql().InsertOrReplace(scene);
    EXPECT_FALSE(Sql().GetHouseSceneById("1")->company_id);
    TPaveProduct lump;
    lump.id = "1";
    lump.index = 7;
    Sql().InsertOrReplace(lump);
    EXPECT_EQ(Sql().Find<TPaveProduct>("1")->index, 7);
    TShare share;
    share.id = "1";
    share.share_way = EShareWay::DownQR;
    Sql().InsertOrReplace(share);
    EXPECT_EQ(Sql().Find<TShare>("1")->share_way, EShareWay::DownQR);
    TCustomer customer;
    customer.customerId = "c";
    customer.name = "n";
    Sql().InsertOrReplace(customer);
    EXPECT_EQ(Sql().Find<TCustomer>("c")->name, "n");
}

TEST_F(SqlMgrTest, AnUpdateLeavesTheDevicesColumnsAlone) {
    TScene scene;
    scene.id = "1";
    scene._top_time = 5;
    Sql().InsertTable(scene);
    // InsertTable refuses an id that is already there, where InsertOrReplace would overwrite the
    // row and with it the columns of the device.
    EXPECT_THROW(Sql().InsertTable(scene), SqlError);
    scene.name = "new";
    scene._top_time = 0;
    // The result is the number of rows changed. For the unknown id below it is 0, and no row is
    // added.
    EXPECT_EQ(Sql().UpdateTable(scene), 1);
    EXPECT_EQ(Sql().GetHouseSceneById("1")->name, "new");
    // `scene` carries 0 here, but the update leaves out this column, so the stored 5 remains.
    EXPECT_EQ(Sql().GetHouseSceneById("1")->_top_time, 5);
    scene.id = "2";
    EXPECT_EQ(Sql().UpdateTable(scene), 0);
    EXPECT_EQ(Count("TScene"), 1);
}

TEST_F(SqlMgrTest, NewTablesKeepTheUsersRecords) {
    TScene scene;
    scene.id = "1";
    Sql().InsertOrReplace(scene);
    TSceneSavedCase design;
    design.id = "d";
    Sql().InsertOrReplace(design);
    // The names are those of the server. `third_scene` empties TScene, `scene_saved_case` is named
    // but holds the user's work and stays, and the unknown `nobody` must not stop the others.
    Sql().CreateTables({"third_scene", "nobody", "scene_saved_case", "THIRD_PRODUCT"});
    EXPECT_EQ(Count("TScene"), 0);
    EXPECT_EQ(Count("TSceneSavedCase"), 1);
    EXPECT_EQ(SqlMgr::ServerTables().size(), 53);
    // The table was made again after it was emptied, not just dropped.
    EXPECT_TRUE(Sql().HasTable("TScene"));
}

TEST_F(SqlMgrTest, TablesAreMadeAnewAndGetColumns) {
    TDict one;
    one.id = "1";
    Sql().InsertOrReplace(one);
    one.id = "2";
    // The second row repeats the id of the first and breaks the primary key. By then the old table
    // has already been replaced, so only a transaction brings row 1 back.
    EXPECT_THROW(Sql().CreatTable(std::vector{one, one}), SqlError);
    EXPECT_TRUE(Sql().Find<TDict>("1")) << "all or nothing";
    Sql().CreatTable(std::vector{one});
    EXPECT_TRUE(Sql().Find<TDict>("2") && !Sql().Find<TDict>("1"));
    // The second round asks for a column that is there already, which must not be an error.
    for (int i = 0; i < 2; ++i) Sql().AddTableColumn("TDict", "new", "integer");
    EXPECT_EQ(Sql().Execute("update TDict set \"new\" = 7"), 1);
}

TEST_F(SqlMgrTest, ALongListIsStoredOverFrames) {
    std::vector<TScene> rooms(450);
    for (size_t i = 0; i < rooms.size(); ++i) rooms[i].id = QString::number(i);
    // The call returns before all 450 rows are stored; the rest follows while the test waits. A
    // caller that needs the whole table has to wait for the task.
    const engine::Task storing = Sql().UpdateTableDataCoroutine(rooms);
    EXPECT_TRUE(storing.Running());
    EXPECT_LT(Count("TScene"), 450);
    ASSERT_TRUE(testing_ui::Until([&] { return !storing.Running(); }));
    EXPECT_EQ(Count("TScene"), 450);
    EXPECT_FALSE(storing.State()->IsBroken());

    Sql().Execute("drop table TScene");
    const engine::Task failing = Sql().UpdateTableDataCoroutine(rooms);
    // Without the table the first part fails within the call. The error is kept in the state of
    // the task and does not reach the caller as an exception.
    EXPECT_TRUE(failing.State()->IsBroken());
    testing_ui::TakeLog();
}

TEST_F(SqlMgrTest, FailuresOfExecuteAreLoggedOthersReachTheCaller) {
    // A failed statement gives 0, just as one that changes no row, so only the log tells them
    // apart.
    EXPECT_EQ(Sql().Execute("update Nothing set a = ?", {1}), 0);
    EXPECT_TRUE(TakeLog().join("\n").contains(QStringLiteral("执行异常update Nothing set a = ?   ")));
    EXPECT_THROW(Sql().QueryList<TScene>("select * from Nothing"), SqlError);
    EXPECT_THROW(Sql().QueryList<TScene>("select * from TScene where id = ?"), SqlError);  // its value is missing
    EXPECT_EQ(Sql().Execute("delete from TScene; drop table TScene"), 0);                  // one statement at a time
    // Count throws if the table is missing, so this also shows that the second statement did not
    // run.
    EXPECT_EQ(Count("TScene"), 0);
}

TEST_F(SqlMgrTest, ATransactionIsWholeOrNothing) {
    TScene scene;
    scene.id = "1";
    {
        // The transaction ends here without Commit, so its destructor takes the insert back.
        const Transaction all(Sql().Connection());
        Sql().InsertOrReplace(scene);
    }
    EXPECT_EQ(Count("TScene"), 0);
    // An error such as a full disk ends the transaction, although Execute only logs it.
    Sql().Execute(
        "create trigger full before insert on TScene when new.id = 'x' begin select raise(rollback, 'full'); end");
    Transaction all(Sql().Connection());
    Sql().InsertOrReplace(scene);
    Sql().Execute("insert into TScene (id) values ('x')");
    // The trigger has rolled everything back inside SQLite, row 1 included. If Commit returned
    // quietly, the caller would take that row for stored.
    EXPECT_THROW(all.Commit(), SqlError);
    EXPECT_EQ(Count("TScene"), 0);
}

TEST_F(SqlMgrTest, WorkersReadWhatIsThereNow) {
    // The query runs on a worker with a connection of its own, which must see what the connection
    // of this thread has just written.
    const auto count = [] {
        const auto found =
            Beside([](Connection& connection) { return QueryIds(connection, "select id from TProduct"); });
        EXPECT_TRUE(testing_ui::Until([&] { return found.Done(); }));
        return found.Value().size();
    };
    TProduct stone;
    for (int i = 1; i <= 3; ++i) {
        stone.id = QString::number(i);
        Sql().InsertTable(stone);
        EXPECT_EQ(count(), i);
    }
    Sql().CreateTables({"third_product"});
    EXPECT_EQ(count(), 0);
    // The database is another file now, as after a repair.
    Reopen();
    // The same path leads to a new file afterwards. A worker that still had the old one open would
    // count 0, since that table was emptied above, and would miss the row stored now.
    QDir(QFileInfo(Database()).path()).removeRecursively();
    Sql().CreateTables(SqlMgr::ServerTables());
    Sql().InsertTable(stone);
    EXPECT_EQ(count(), 1);
}

TEST_F(SqlMgrTest, QueriesOfThePages) {
    // Stores a row of any type under the given id, after `set` has filled the columns that matter
    // for the queries below.
    const auto add = [&](auto row, const char* id, auto set) {
        row.id = id;
        set(row);
        Sql().InsertOrReplace(row);
    };
    add(TProductCategory(), "3", [](auto& r) { r.name = QStringLiteral("山水画系列"); });
    add(TProductCategory(), "5", [](auto& r) {
        r.name = QStringLiteral("大理石");
        r.sort = 9;
    });
    add(TProduct(), "p", [](auto& r) { r.category_id = "3"; });
    add(TProduct(), "q", [](auto& r) { r.category_id = "5"; });
    // A product can be in several categories, listed with commas around each id. Category 3 has to
    // be found inside ",5,3," as well.
    add(TProduct(), "both", [](auto& r) { r.category_id = ",5,3,"; });
    add(TProductSupplier(), "s", [](auto&) {});
    add(TProductSupplierRelate(), "r", [](auto& r) {
        r.prod_id = "p";
        r.supplier_id = "s";
    });
    add(TProductSupplierRelate(), "r2", [](auto& r) {
        r.prod_id = "q";
        // This supplier has no row of its own, so the relation alone must not count as a supplier
        // for `q`.
        r.supplier_id = "gone";
    });
    add(TPaveCase(), "1", [](auto& r) {
        r.rel_id = 7;
        // A status of -1 hides a row: GetPaveCase passes over this one and finds "2", and the wave
        // guide `w` below is not found at all.
        r.status = -1;
        r.belong_to = 1;
    });
    add(TPaveCase(), "2", [](auto& r) {
        r.rel_id = 7;
        r.belong_to = 1;
    });
    add(TPaveCase(), "3", [](auto& r) {
        r.rel_id = 7;
        r.belong_to = 2;
    });
    add(TWaveGuide(), "w", [](auto& r) { r.status = -1; });
    add(TPaveStyle(), "a", [](auto& r) { r.sort = 1; });
    add(TPaveStyle(), "b", [](auto& r) { r.sort = 2; });
    EXPECT_TRUE(Sql().IsSSHHProduct("p"));
    EXPECT_TRUE(Sql().IsSSHHProduct("both"));
    EXPECT_FALSE(Sql().IsSSHHProduct("q"));
    EXPECT_TRUE(Sql().HasSupplier("p"));
    EXPECT_FALSE(Sql().HasSupplier("q"));
    EXPECT_FALSE(Sql().HasSupplier(""));
    EXPECT_EQ(Sql().GetPaveCase("7")->id, "2");
    ASSERT_EQ(Sql().GetProcessCases("7", 2).size(), 1u);
    // All three cases belong to 7; the second argument picks the one whose `belong_to` is 2.
    EXPECT_EQ(Sql().GetProcessCases("7", 2)[0].id, "3");
    EXPECT_FALSE(Sql().GetTWaveGuideById("w"));
    // A larger `sort` comes first, so 2 stands before 1; the categories below follow the same
    // order with 9 in front.
    EXPECT_EQ(Sql().GetAllPaveStyle()[0].id, "b");

    // The categories are read only once, until the server sends others.
    EXPECT_EQ(Sql().GetProductCategory()[0].id, "5");
    TProductCategory late;
    late.id = "6";
    // Storing new rows must also drop the list that was read before. Otherwise "6" would not be
    // found, although its row is in the table.
    Sql().UpdateTableData(std::vector{late}, true);
    EXPECT_TRUE(Sql().GetProductCategory("6"));
    EXPECT_EQ(Sql().GetProductCategory("3")->name, QStringLiteral("山水画系列"));
    EXPECT_EQ(Sql().GetProductCategory(""), nullptr);
    EXPECT_EQ(Sql().GetSceneType("2")->name, QStringLiteral("平面场景"));
}

TEST_F(SqlMgrTest, TheFileIsEncryptedAndItsKeyIsNotInIt) {
    TProduct stone;
    stone.id = "1";
    stone.name = "ReadableName";
    Sql().InsertOrReplace(stone);
    // Closes the database, so that the row is in the file before its bytes are read.
    Reopen();
    QFile file(Database());
    ASSERT_TRUE(file.open(QIODevice::ReadOnly));
    const QByteArray bytes = file.readAll();
    EXPECT_FALSE(bytes.startsWith("SQLite format"));
    EXPECT_FALSE(bytes.contains("ReadableName"));
}

// The key cannot be kept when the disk is full, for example. Data that was locked with it would be lost at the next
// start.
TEST_F(SqlMgrTest, AKeyThatCannotBeKeptLocksNothing) {
    const QString folder = engine::Device::PersistentPath();
    Reopen();
    engine::Device::Override("persistentPath", folder + "/new");
    // A plain file stands where the folder for the settings has to be made, so the new key cannot
    // be written.
    Put(folder + "/new/settings", "in the way of the folder");
    EXPECT_THROW(Sql().Connection(), SqlError);
    EXPECT_FALSE(SqlMgr::HasKey());
    // Not even an empty database may be left behind, since the next start would find a file
    // without a key.
    EXPECT_FALSE(QFile::exists(Database()));
    QFile::remove(folder + "/new/settings");
    Sql().CreateTables({"third_scene"});
    Reopen();
    // After a new start the table can be read only if the key was really kept this time.
    EXPECT_TRUE(Sql().HasTable("TScene"));
    Reopen();
    engine::Device::Override("persistentPath", folder);
}

namespace {

// The files whose names contain that of the database: the database itself and those beside it.
QStringList Files(const QString& database) {
    return QFileInfo(database).dir().entryList(QDir::Files).filter(QFileInfo(database).fileName());
}

// Overwrites bytes in place. ReadWrite keeps the rest of the file, while WriteOnly would cut it
// off.
void Damage(const QString& path, qint64 from, qint64 size) {
    QFile file(path);
    ASSERT_TRUE(file.open(QIODevice::ReadWrite));
    file.seek(from);
    file.write(QByteArray(size, 'z'));
}

}  // namespace

// Whichever page of the file is damaged, everything that the user has made is there after the next start.
TEST_F(SqlMgrTest, NoDamagedPageCostsADesign) {
    TSceneSavedCase design;
    design.sceneInfo = QString(3000, u'i');  // on pages of its own
    TProduct stone;
    TCustomizeProduct own;
    for (int i = 0; i < 12; ++i) {
        design.id = own.id = stone.id = QString::number(i);
        stone._is_collect = true;
        Sql().InsertOrReplace(design);
        Sql().InsertOrReplace(own);
        Sql().InsertOrReplace(stone);
    }
    Sql().KeepOwnCopy();
    // The name changes only after the copy was made, so the check for `renamed` below fails if a
    // repair goes back to the state of that moment. `design` still has the id of the last round,
    // 11.
    design.Rename("renamed");
    Reopen();
    const QString whole = Database() + ".whole";
    // Copied while the database is closed. Each round starts from this whole file, so damage does
    // not add up.
    ASSERT_TRUE(QFile::copy(Database(), whole));
    constexpr int kPage = 1024;
    const int pages = int(QFileInfo(whole).size() / kPage);
    ASSERT_GT(pages, 100);
    int repairs = 0, favourites = 0;
    for (int page = 0; page < pages; ++page) {
        SCOPED_TRACE(page);
        QFile::remove(Database());
        ASSERT_TRUE(QFile::copy(whole, Database()));
        // Spoils eight bytes of one page: for page 7 they start at 7 * 1024 + 100 = 7268. The size
        // of the file and the other pages stay as they are.
        Damage(Database(), page * kPage + 100, 8);
        // A statement that meets the damage fails, and the next start repairs the file.
        for (const char* statement : {"update TSceneSavedCase set _top_time = 1", "select * from TCustomizeProduct",
                                      "select * from TProduct"}) {
            Sql().Execute(statement);
        }
        Reopen();
        // This start may itself fail on the damage it meets. One more start has to be enough, so a
        // second failure is not caught.
        try {
            Sql().CreateTables({"third_product"});
            Sql().UpdateTableData(std::vector<TProduct>(1, stone), true);
        } catch (const SqlError&) {
            Reopen();
            Sql().CreateTables({"third_product"});
            Sql().UpdateTableData(std::vector<TProduct>(1, stone), true);
        }
        // The length is checked too, because a row that came back with a shortened text would
        // still be counted.
        ASSERT_EQ(Count("TSceneSavedCase where length(sceneInfo) = 3000"), 12);
        ASSERT_EQ(Count("TCustomizeProduct"), 12);
        ASSERT_EQ(Sql().GetSavedCaseById("11")->name, "renamed");
        favourites += Sql().GetProductById("11")->_is_collect;
        Reopen();
        const QStringList aside = Files(Database()).filter("aside");
        // A repair leaves the former file beside the new one. Each round counts once, and its
        // files are removed so that the next round does not count them again.
        repairs += !aside.isEmpty();
        for (const QString& name : aside) QFile::remove(QFileInfo(Database()).path() + '/' + name);
    }
    // Without this the test would also pass if no damage was ever noticed.
    EXPECT_GT(repairs, 20);
    // Marks of products may be lost with some pages, unlike designs: with 200 pages, more than 180
    // rounds must keep the mark.
    EXPECT_GT(favourites, pages * 9 / 10);
}

TEST_F(SqlMgrTest, AFullDiskEndsARepairWithoutLoss) {
    const QString folder = engine::Device::PersistentPath();
    Reopen();
    SmallDisk disk(folder + "/small", 4000);
    // Leaves before `persistentPath` is changed, so nothing has to be put back.
    if (!disk.IsMounted()) GTEST_SKIP() << SmallDisk::kWhy;
    engine::Device::Override("persistentPath", folder + "/small");
    Sql().CreateTables(SqlMgr::ServerTables());
    TSceneSavedCase design;
    for (int i = 0; i < 10; ++i) {
        design.id = QString::number(i);
        Sql().InsertOrReplace(design);
    }
    // Different amounts of free space let the repair run out of room at different steps.
    for (const int leave : {0, 20000, 40000, 70000, 150000, 400000}) {
        SCOPED_TRACE(leave);
        Reopen();
        // The mark beside the file makes the next opening treat it as damaged and start a repair.
        Put(Connection::DamageMark(Database()), "");
        disk.Fill(leave);
        try {
            // Both a finished repair and a failed one are accepted here; what counts is that all
            // ten designs are there once the disk has room again.
            Sql().Connection();
        } catch (const SqlError&) {
        }
        Reopen();
        disk.Empty();
        EXPECT_EQ(Count("TSceneSavedCase"), 10);
    }
    Reopen();
    engine::Device::Override("persistentPath", folder);
}

// A user who updates from an early version has a file that is locked with the password of that version.
TEST_F(SqlMgrTest, AFileOfAnEarlyVersionIsTakenOver) {
    Reopen();
    // Removes what the fixture has made, with the files beside it, so that the connection below
    // creates the file with the early password.
    for (const QString& name : Files(Database())) QFile::remove(QFileInfo(Database()).path() + '/' + name);
    {
        Connection old(Database(), engine::Setting("databasePassword").toString());
        // The old table has a column that is no longer known and lacks most of today's, and the
        // row must survive both.
        old.Execute("create table TSceneSavedCase (id varchar primary key not null, name varchar, forgotten integer)");
        old.Execute("insert into TSceneSavedCase values ('d', 'n', 1)");
    }
    EXPECT_EQ(Sql().GetSavedCaseById("d")->name, "n");
    EXPECT_FALSE(Sql().IsLost());
    // The second reading shows that the file can also be opened again after it was taken over.
    Reopen();
    EXPECT_EQ(Sql().GetSavedCaseById("d")->name, "n");
}

TEST_F(SqlMgrTest, RecordsOfAnEarlierVersionGetItsNewColumns) {
    Sql().Execute("drop table THouseDesign");
    Sql().Execute(
        "create table THouseDesign (id varchar primary key not null, name varchar, images varchar, info varchar)");
    Sql().Execute("insert into THouseDesign values ('h', 'n', 'h.jpg', '{}')");
    // The missing columns, `_owner` among them, are added when the database is opened, not by the
    // query.
    Reopen();
    // A record without an owner is shown to whoever asks. Once it is stored with the owner `li`,
    // it is found for `li` and no longer for `wang`.
    THouseDesign design = Sql().GetAllDesigns("li").at(0);
    EXPECT_EQ(design.info, "{}");
    design._owner = "li";
    Sql().InsertOrReplace(design);
    Reopen();
    EXPECT_EQ(Sql().GetAllDesigns("li").size(), 1u);
    EXPECT_EQ(Sql().GetAllDesigns("wang").size(), 0u);
}

TEST_F(SqlMgrTest, WhatNoKeyOpensIsKept) {
    TSceneSavedCase design;
    design.id = "d";
    Sql().InsertOrReplace(design);
    Reopen();
    QFile file(Database());
    ASSERT_TRUE(file.open(QIODevice::ReadOnly));
    const QByteArray before = file.readAll();
    // Keeps the key for the last check and then empties its place, so that the next start finds a
    // file it cannot open.
    const QString key = engine::ProtectedStore::Get("databaseKey");
    engine::ProtectedStore::Set("databaseKey", {});
    Sql().CreateTables(SqlMgr::ServerTables());
    EXPECT_TRUE(Sql().IsLost());
    EXPECT_EQ(Count("TSceneSavedCase"), 0);
    Reopen();
    // The loss is reported only by the start that met it; the next one opens the new, empty file
    // normally.
    EXPECT_FALSE(Sql().IsLost());

    // The file that was set aside is unchanged, and opens with its key.
    QFile aside(Database() + ".aside1");
    ASSERT_TRUE(aside.open(QIODevice::ReadOnly));
    EXPECT_EQ(aside.readAll(), before);
    EXPECT_EQ(Connection(aside.fileName(), key).Query<TSceneSavedCase>("select * from TSceneSavedCase").size(), 1u);
}

// The server refills tables that a new data version names; the marks of the device come back with their rows.
TEST_F(SqlMgrTest, ANewDataVersionKeepsFavouritesAndDownloads) {
    TScene room;
    room.package_android = "a";
    room._is_collect = room._is_down = 1;
    room._top_time = 5;
    for (const char* id : {"1", "2", "3", "own"}) {
        room.id = id;
        // Compares the text, since `id` is a plain pointer. Only `own` gets the 2 that keeps a
        // room when the catalogue is emptied.
        room.belong_id = id == std::string("own") ? 2 : 1;
        Sql().InsertOrReplace(room);
    }
    TScene incoming;
    incoming.id = "1";
    incoming.name = "new";
    incoming.package_android = "a";
    Sql().CreateTables({"third_scene"});
    EXPECT_EQ(Count("TScene"), 1);  // the room made for the user stays, because no catalogue has it
    // The incoming row carries no marks; they are taken from the former row with the same id.
    Sql().UpdateTableData<TScene>({incoming}, true);
    // Another data version comes before the server has sent all rooms.
    Sql().CreateTables({"third_scene"});
    // The marks of room 2 must outlast a second emptying and a new start, although its row has not
    // come back yet.
    Reopen();
    TScene second = incoming;
    second.id = "2";
    second.package_android = "b";
    second.updated_at = 1;
    TScene unknown;
    unknown.id = "4";
    Sql().UpdateTableData<TScene>({incoming, second, unknown}, true);
    Sql().DropFormerTables();
    // Rooms 1, 2 and `own` have their marks. Room 4 is new and has none, and room 3 was not sent
    // again, so four rows are left in all.
    EXPECT_EQ(Count("TScene where _is_collect = 1 and _is_down = 1 and _top_time = 5"), 3);
    EXPECT_EQ(Count("TScene"), 4);
    EXPECT_EQ(Sql().GetHouseSceneById("1")->name, "new");
    ASSERT_EQ(NewPackages().size(), 1u);  // as if the table had never been emptied
    // Room 2 was downloaded with package "a" and comes back with "b"; room 1 has the same package
    // as before and is not listed.
    EXPECT_EQ(NewPackages()[0].id, "2");
}
