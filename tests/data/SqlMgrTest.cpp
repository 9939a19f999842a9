#include "Data.h"
#include "engine/platform/Device.h"

using namespace data;
using testing_ui::TakeLog;

class SqlMgrTest : public DataTest {};

TEST_F(SqlMgrTest, RowsComeBackAsTheyWere) {
    TProduct stone;
    stone.id = "12";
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
    EXPECT_TRUE(read->thumb.isNull());
    EXPECT_FALSE(read->sn.isNull());

    // A column that may be empty, ones named like words of SQL, a number with names, a key of another name.
    TScene scene;
    scene.id = "1";
    scene.company_id = 15;
    Sql().InsertOrReplace(scene);
    EXPECT_EQ(Sql().GetHouseSceneById("1")->company_id, 15);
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
    EXPECT_THROW(Sql().InsertTable(scene), SqlError);
    scene.name = "new";
    scene._top_time = 0;
    EXPECT_EQ(Sql().UpdateTable(scene), 1);
    EXPECT_EQ(Sql().GetHouseSceneById("1")->name, "new");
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
    Sql().CreateTables({"third_scene", "nobody", "scene_saved_case", "THIRD_PRODUCT"});
    EXPECT_EQ(Count("TScene"), 0);
    EXPECT_EQ(Count("TSceneSavedCase"), 1);
    EXPECT_EQ(SqlMgr::ServerTables().size(), 53);
    EXPECT_TRUE(Sql().HasTable("TScene"));
}

TEST_F(SqlMgrTest, FailuresOfExecuteAreLoggedOthersReachTheCaller) {
    EXPECT_EQ(Sql().Execute("update Nothing set a = ?", {1}), 0);
    EXPECT_TRUE(TakeLog().join("\n").contains(QStringLiteral("执行异常update Nothing set a = ?   ")));
    EXPECT_THROW(Sql().QueryList<TScene>("select * from Nothing"), SqlError);
    EXPECT_THROW(Sql().QueryList<TScene>("select * from TScene where id = ?"), SqlError);  // its value is missing
    EXPECT_EQ(Sql().Execute("delete from TScene; drop table TScene"), 0);                  // one statement at a time
    EXPECT_EQ(Count("TScene"), 0);
}

TEST_F(SqlMgrTest, ATransactionIsWholeOrNothing) {
    TScene scene;
    scene.id = "1";
    {
        const Transaction all(Sql().Connection());
        Sql().InsertOrReplace(scene);
    }
    EXPECT_EQ(Count("TScene"), 0);
    // An error on the way ends it, as a full disk does, and Execute keeps it quiet.
    Sql().Execute(
        "create trigger full before insert on TScene when new.id = 'x' begin select raise(rollback, 'full'); end");
    Transaction all(Sql().Connection());
    Sql().InsertOrReplace(scene);
    Sql().Execute("insert into TScene (id) values ('x')");
    EXPECT_THROW(all.Commit(), SqlError);
    EXPECT_EQ(Count("TScene"), 0);
}

TEST_F(SqlMgrTest, QueriesOfThePages) {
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
    add(TProductSupplier(), "s", [](auto&) {});
    add(TProductSupplierRelate(), "r", [](auto& r) {
        r.prod_id = "p";
        r.supplier_id = "s";
    });
    add(TProductSupplierRelate(), "r2", [](auto& r) {
        r.prod_id = "q";
        r.supplier_id = "gone";
    });
    add(TPaveCase(), "1", [](auto& r) {
        r.rel_id = 7;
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
    EXPECT_EQ(Sql().SSHHCategory()->id, "3");
    EXPECT_TRUE(Sql().IsSSHHProduct("p"));
    EXPECT_FALSE(Sql().IsSSHHProduct("q"));
    EXPECT_TRUE(Sql().HasSupplier("p"));
    EXPECT_FALSE(Sql().HasSupplier("q"));
    EXPECT_FALSE(Sql().HasSupplier(""));
    EXPECT_EQ(Sql().GetPaveCase("7")->id, "2");
    ASSERT_EQ(Sql().GetProcessCases("7", 2).size(), 1u);
    EXPECT_EQ(Sql().GetProcessCases("7", 2)[0].id, "3");
    EXPECT_FALSE(Sql().GetTWaveGuideById("w"));
    EXPECT_EQ(Sql().GetAllPaveStyle()[0].id, "b");

    // Read once: what comes later is seen at the next start.
    EXPECT_EQ(Sql().GetProductCategory()[0].id, "5");
    add(TProductCategory(), "6", [](auto&) {});
    EXPECT_EQ(Sql().GetProductCategory("6"), nullptr);
    EXPECT_EQ(Sql().GetProductCategory("3")->name, QStringLiteral("山水画系列"));
    EXPECT_EQ(Sql().GetProductCategory(""), nullptr);
    EXPECT_EQ(Sql().GetSceneType("2")->name, QStringLiteral("平面场景"));
}

TEST_F(SqlMgrTest, TheFileIsEncryptedAndItsKeyIsNotInIt) {
    TProduct stone;
    stone.id = "1";
    stone.name = "ReadableName";
    Sql().InsertOrReplace(stone);
    Reopen();
    QFile file(Database());
    ASSERT_TRUE(file.open(QIODevice::ReadOnly));
    const QByteArray bytes = file.readAll();
    EXPECT_FALSE(bytes.startsWith("SQLite format"));
    EXPECT_FALSE(bytes.contains("ReadableName"));
}

// A full disk, say. What was locked with it would be lost at the next start.
TEST_F(SqlMgrTest, AKeyThatCannotBeKeptLocksNothing) {
    const QString folder = engine::Device::PersistentPath();
    Reopen();
    engine::Device::Override("persistentPath", folder + "/new");
    Put(folder + "/new/settings", "in the way of the folder");
    EXPECT_THROW(Sql().Connection(), SqlError);
    EXPECT_FALSE(QFile::exists(Database()));
    QFile::remove(folder + "/new/settings");
    Sql().CreateTables({"third_scene"});
    Reopen();
    EXPECT_TRUE(Sql().HasTable("TScene"));
    Reopen();
    engine::Device::Override("persistentPath", folder);
}

// The user's own records are taken over as far as they can be read; the catalogue comes anew.
TEST_F(SqlMgrTest, ADamagedFileIsReplacedAtTheNextStart) {
    TSceneSavedCase design;
    design.id = "d";
    design.name = QStringLiteral("客厅");
    Sql().InsertOrReplace(design);
    const int first = int(QFileInfo(Database()).size());
    TScene scene;
    scene.name = QString(500, u'x');
    {
        Transaction all(Sql().Connection());
        for (int i = 0; i < 500; ++i) {
            scene.id = QString::number(i);
            Sql().InsertTable(scene);
        }
        all.Commit();
    }
    Reopen();
    {
        QFile file(Database());
        ASSERT_TRUE(file.open(QIODevice::ReadWrite));
        ASSERT_GT(file.size(), first + 300000);
        file.seek(file.size() - 200000);
        file.write(QByteArray(100000, 'z'));
    }
    EXPECT_THROW(Sql().QueryList<TScene>("select * from TScene"), SqlError);
    Reopen();
    EXPECT_FALSE(Sql().HasTable("TScene"));
    EXPECT_EQ(Sql().GetSavedCaseById("d")->name, design.name);

    // Nothing at all can be read.
    Reopen();
    Put(Database(), QByteArray(5000, 'z'));
    EXPECT_FALSE(Sql().HasTable("TScene"));
    Sql().CreateTables(SqlMgr::ServerTables());
    EXPECT_EQ(Count("TSceneSavedCase"), 0);
    Reopen();
    EXPECT_TRUE(Sql().HasTable("TScene"));
}
