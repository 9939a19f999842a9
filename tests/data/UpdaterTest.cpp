/*
 * Runs whole starts of the application against a local HTTP server and files in the device's
 * folder, then looks at the database, the stored time and the texts shown. A start applies the
 * schema versions, reads the built-in catalogue and then asks the server for newer rows; many
 * tests disturb one of these stages and check what is left or what the next start makes of it.
 * Start() works within the test process, while StartAndDieAt() uses a second process that kills
 * itself at a given log line. The server answers from its own thread with what _sync and _status
 * hold.
 */
#include <httplib.h>

#include <QImage>
#include <QProcess>
#include <QSet>
#include <QUrlQuery>
#include <csignal>
#include <mutex>
#include <thread>

#include "Data.h"
#include "data/CopyRows.h"
#include "data/ServerTables.h"
#include "data/VersionUpdateManager.h"
#include "engine/platform/Device.h"
#include "engine/platform/Preferences.h"
#include "testing/SmallDisk.h"
#include "ui/Register.h"
#include "ui/TipsBox.h"
#include "util/AppConst.h"

using namespace data;
using engine::Device;
using engine::Preferences;
using testing_ui::Until;

namespace {

// The version adds a row to Runs, so a second 1 there would mean that it was applied twice. `more`
// follows inside the same list and must begin with a comma. The ~ in the delimiter is needed
// because the SQL itself contains a closing parenthesis followed by a quote.
QByteArray Versions(const char* more = "") {
    return R"~({"versions":[{"versionNumber":"1.0.0","createTableList":[")~" +
           SqlMgr::ServerTables().join("\",\"").toUtf8() +
           R"~("],"executeSqlList":["create table Runs (id integer)","insert into Runs values (1)"]})~" + more + "]}";
}

// The seed adds a material and deletes it again. That writes a log line, at which a test can kill the application.
const char* const kSeed =
    R"({"lastUpdateTime":"100","third_scene":[{"id":"1","name":"old"}],"third_product":[{"id":"p"}],
    "third_product_material":[{"id":"m","material_url":"m.jpg"},{"id":"m","material_url":"m.jpg","deleted_at":5},{"id":"n"}]})";
// Scene 1 gets a new name and o2 stays, while o is added and deleted again. The deleting row has
// no url; the o.jpg in its log line comes from the row stored before.
const char* const kSync = R"({"lastUpdateTime":200,"third_scene":[{"id":"1","name":"new"}],
    "third_product_material":[{"id":"o","material_url":"o.jpg"},{"id":"o","deleted_at":1},{"id":"o2"}]})";

// The settings of the device in a test; the second process gets the same ones.
void SetUpDevice(const QString& folder, int port) {
    Device::Override("persistentPath", folder);
    Device::Override("reachability", "local");
    const QString address = QStringLiteral("http://127.0.0.1:%1/").arg(port);
    Device::Override("server", "test");
    Device::Override("servers", QVariantMap{{"test", QVariantMap{{"api", address}, {"resource", address}}}});
    QDir::setSearchPaths("builtin", {folder});
}

// A Qt message handler is a plain function and cannot capture, so the former handler and the
// awaited line are globals.
QtMessageHandler g_before;
QString g_lastLine;

}  // namespace

class UpdaterTest : public testing::Test {
 protected:
    UpdaterTest() {
        delete &SqlMgr::Instance();
        _server.Post("/third_resource/updateresource",
                     [this](const httplib::Request& request, httplib::Response& reply) {
                         while (_silent) std::this_thread::sleep_for(std::chrono::milliseconds(1));
                         // Taken after the wait, so that a request held back by _silent does not
                         // block others.
                         const std::lock_guard lock(_mutex);
                         _asked << QString::fromStdString(request.get_param_value("lastUpdateTime") + ' ' +
                                                          request.get_param_value("zrvVersionFirstUpdate"));
                         reply.status = _status;
                         reply.set_content(_sync, "application/json");
                     });
        _server.set_keep_alive_max_count(1);
        // The system picks the port, so it has to be bound before SetUpDevice can write the
        // address.
        _port = _server.bind_to_any_port("127.0.0.1");
        _thread = std::thread([this] { _server.listen_after_bind(); });
        _folder = Device::PersistentPath();
        SetUpDevice(_folder, _port);
        Put(_folder + "/TextAssets/versions", Versions());
        Put(_folder + "/BuiltInData/data", kSeed);
    }
    ~UpdaterTest() override {
        // A handler that still waits would keep the thread from ending, and join() would hang.
        _silent = false;
        _server.stop();
        _thread.join();
        delete &SqlMgr::Instance();
        // Overrides belong to the process and would carry over into the next test.
        for (const char* name : {"reachability", "server", "servers", "platform"}) Device::Override(name, {});
    }
    // Starts the application, and returns the texts that the launch view shows.
    QStringList Start() {
        // The process goes on between two starts, so what a real start would find fresh is reset
        // by hand: the database manager here, and the state of VersionUpdateManager below.
        delete &SqlMgr::Instance();
        _asked.clear();
        QObject host;
        QStringList texts;
        VersionUpdateManager::Initialize();
        const engine::Task update = VersionUpdateManager::CheckUpdate(&host);
        EXPECT_TRUE(Until(
            [&] {
                if (texts.isEmpty() || texts.last() != VersionUpdateManager::Text())
                    texts << VersionUpdateManager::Text();
                if (texts.last().startsWith(QStringLiteral("默认数据"))) _bar << VersionUpdateManager::Progress();
                return !update.Running();
            },
            30));
        return texts;
    }
    static QString Time() { return Preferences::GetString("lastUpdateTime", "0"); }
    // `from` may carry a where clause. Id and name are joined without a gap: id 1 with the name
    // new gives "1new", and a table without names, such as Runs, gives the bare id.
    static QStringList Ids(const QString& from) {
        QStringList ids;
        for (const SqliMode& row : SqlMgr::Instance().QueryList<SqliMode>("select * from " + from + " order by id"))
            ids << row.id + row.name;
        return ids;
    }
    // Starts the application in another process, which dies when it logs `line`.
    void StartAndDieAt(const char* line) {
        // The database is closed and the preferences are written out first, because the second
        // process works on the same files.
        delete &SqlMgr::Instance();
        Preferences::Flush();
        QProcess process;
        auto environment = QProcessEnvironment::systemEnvironment();
        environment.insert("STONE_TEST_DIE_AT", line);
        environment.insert("STONE_TEST_FOLDER", _folder);
        environment.insert("STONE_TEST_PORT", QString::number(_port));
        process.setProcessEnvironment(environment);
        // Runs this same test program again with just the disabled test, which an ordinary run
        // leaves out.
        process.start(QCoreApplication::applicationFilePath(),
                      {"--gtest_filter=*DISABLED_OneStart", "--gtest_also_run_disabled_tests"});
        EXPECT_TRUE(process.waitForFinished());
        // Being killed counts as a crash. A normal exit would mean that the line was not logged.
        ASSERT_EQ(process.exitStatus(), QProcess::CrashExit) << process.readAllStandardOutput().toStdString();
        // The other process has written the same preferences file: this one must read it anew.
        Device::Override("persistentPath", _folder + "/..");
        Preferences::GetString("");
        Device::Override("persistentPath", _folder);
    }

    httplib::Server _server;
    std::thread _thread;
    std::mutex _mutex;
    QStringList _asked;
    QSet<float> _bar;  // the positions of the progress bar while the built-in catalogue was read
    std::string _sync = kSync;
    std::atomic<bool> _silent = false;  // the server has the request, but does not answer yet
    int _status = 200, _port = 0;
    QString _folder;
};

// Stands for the application in the second process and gets its settings from the environment.
// SIGKILL cannot be caught, so nothing is flushed or closed and the files stay as they were at
// that line.
TEST(UpdaterProcess, DISABLED_OneStart) {
    SetUpDevice(qEnvironmentVariable("STONE_TEST_FOLDER"), qEnvironmentVariableIntValue("STONE_TEST_PORT"));
    g_lastLine = qEnvironmentVariable("STONE_TEST_DIE_AT");
    g_before = qInstallMessageHandler([](QtMsgType type, const QMessageLogContext& context, const QString& text) {
        if (text == g_lastLine) raise(SIGKILL);
        g_before(type, context, text);
    });
    QObject host;
    const engine::Task update = VersionUpdateManager::CheckUpdate(&host);
    Until([&] { return !update.Running(); });
}

TEST_F(UpdaterTest, AFirstStartFillsTheDatabase) {
    QByteArray materials;
    for (int i = 0; i < 1000; ++i) materials += R"({"id":")" + QByteArray::number(i) + R"("},)";  // for several frames
    Put(_folder + "/BuiltInData/data", QByteArray(kSeed).replace(R"({"id":"n"})", materials + R"({"id":"n"})"));
    const QStringList texts = Start();
    EXPECT_EQ(texts.first(), QStringLiteral("检测数据更新中..."));
    EXPECT_TRUE(texts.contains(QStringLiteral("更新数据正在写入数据库..."))) << texts.join("|").toStdString();
    EXPECT_EQ(texts.last(), QStringLiteral("数据加载完成!"));
    EXPECT_GT(_bar.size(), 2) << "the bar moves";
    EXPECT_EQ(VersionUpdateManager::Error(), "");
    // The 100 is the time of the built-in catalogue, which is read before the server is asked; the
    // 1 marks a first update. The next start sends the 200 of this sync and a 0.
    EXPECT_EQ(_asked, QStringList("100 1"));
    EXPECT_EQ(Time(), "200");
    EXPECT_EQ(util::AppConst::AppVersion(), "1.0.0");
    EXPECT_EQ(Ids("TScene"), QStringList("1new"));
    EXPECT_EQ(Ids("TProduct where _is_see = 1"), QStringList("p"));

    Start();
    EXPECT_EQ(_asked, QStringList("200 0"));
}

TEST_F(UpdaterTest, AFirstStartTakesOverTheStonesOfAnEarlyVersion) {
    Device::Override("platform", "ios");
    const QString stone = _folder + "/ZQEL/appframework/Source/Common/Product/stone-00001";
    QDir().mkpath(stone);
    ASSERT_TRUE(QImage(40, 20, QImage::Format_RGB32).save(stone + "/pic_stone-00001.png"));
    Start();
    EXPECT_EQ(Ids("TCustomizeProduct where width = 40").size(), 1);
}

TEST_F(UpdaterTest, NewerVersionsAreAppliedInTheOrderOfTheirFile) {
    Start();
    SqlMgr::Instance().Execute("insert into TSceneSavedCase (id) values ('mine')");
    // The device is at 1.0.0. Version 1.0 is not newer and "nonsense" is no version, so neither
    // runs. 1.2.5 is applied although 1.3.0 stands before it, and is the version that remains. Its
    // statement "broken" fails without stopping the next one, hence 1 and 3 in Runs.
    Put(_folder + "/TextAssets/versions", Versions(R"~(,{"versionNumber":"1.3.0","createTableList":["third_scene"]},
        {"versionNumber":"1.0","executeSqlList":["insert into Runs values (2)"]},{"versionNumber":"nonsense","executeSqlList":["drop table Runs"]},
        {"versionNumber":"1.2.5","createTableList":["scene_saved_case"],"executeSqlList":["broken","insert into Runs values (3)"]})~"));
    Start();
    EXPECT_EQ(util::AppConst::AppVersion(), "1.2.5");
    EXPECT_EQ(Ids("Runs"), (QStringList{"1", "3"}));
    EXPECT_EQ(Ids("TScene"), QStringList("1new"));
    EXPECT_EQ(Ids("TSceneSavedCase"), QStringList("mine"));
}

TEST_F(UpdaterTest, AFailedSyncKeepsTheTimeAndTheApplicationStarts) {
    Start();
    struct Case {
        int status;
        const char* body;
    };
    // The replies fail by their status code, by not being JSON, by an error status in the JSON, by
    // being empty, and by breaking off. In the last one scene 2 is complete, but must not be
    // stored.
    for (const Case& c : {Case{500, "{}"}, Case{200, "<html>please sign in</html>"}, Case{200, R"({"status":-100})"},
                          Case{200, ""}, Case{200, R"({"lastUpdateTime":"300","third_scene":[{"id":"2"},{"id":)"}}) {
        _status = c.status;
        _sync = c.body;
        EXPECT_EQ(Start().last(), QStringLiteral("下载失败! ")) << c.body;
        EXPECT_EQ(VersionUpdateManager::TaskType(), TaskType::Completed);
        EXPECT_EQ(Time(), "200");
        EXPECT_EQ(Ids("TScene"), QStringList("1new"));
    }
}

// The server may need a while to put its answer together.
TEST_F(UpdaterTest, EachFurtherTryHasMoreTime) {
    Start();
    _silent = true;
    QObject host;
    // The first try must still run at 9 and end by 14, the second at 19 and by 24. CheckUpdate is
    // called directly, since Start() would initialize the manager again between the tries.
    for (const double patience : {10, 20}) {
        const engine::Task update = VersionUpdateManager::CheckUpdate(&host);
        testing_ui::Pass(patience - 1);
        EXPECT_TRUE(update.Running()) << patience;
        EXPECT_TRUE(Until([&] { return !update.Running(); }, 5)) << patience;
        EXPECT_FALSE(VersionUpdateManager::IsHeard());
    }
    // The third try outlasts 25, when the first two would have given up, and then gets its answer.
    const engine::Task update = VersionUpdateManager::CheckUpdate(&host);
    testing_ui::Pass(25);
    _silent = false;
    ASSERT_TRUE(Until([&] { return !update.Running(); }));
    EXPECT_TRUE(VersionUpdateManager::IsHeard());
}

// A new release may have a column, or a table, that the database on the device does not have.
TEST_F(UpdaterTest, DevicesInUseGetWhatIsNew) {
    Put(_folder + "/BuiltInData/data",
        R"({"lastUpdateTime":"100","third_scene":[{"id":"1","name":"old","price":"7"}],"third_pave":[{"id":"4"}],
            "third_default_customized_category":[{"id":"6","name":"stone"}],
            "enter_prod_enter_info":[{"id":"7","is_encrypted":1,"updated_at":1}]})");
    // This first sync brings the enterprise to updated_at 2. The later one sends 2 again, so its
    // row is not newer and must not undo the unlocking.
    _sync = R"({"lastUpdateTime":200,"enter_prod_enter_info":[{"id":"7","is_encrypted":1,"updated_at":2}]})";
    Start();
    SqlMgr::Instance().Execute("insert into TCustomizeCategory (id, name) values ('a-b', 'typed')");
    SqlMgr::Instance().Execute("update TEnterprise set is_encrypted = 2");  // unlocked
    _sync = R"({"lastUpdateTime":300,"third_scene":[{"id":"2","price":"8"}],"third_pave":[{"id":"5"}],
        "enter_prod_enter_info":[{"id":"7","is_encrypted":1,"updated_at":2}]})";
    struct Case {
        const char *table, *column = "";  // if empty, the whole table is missing
        bool former = false;              // a repair has left a table with the marks
    };
    for (const auto& [table, column, former] :
         {Case{"TScene", "price"}, Case{"TRecommend", "description"}, Case{"TPave"}, Case{"TScene", "", true},
          Case{"TCustomizeCategory", "sort"}, Case{"TEnterprise", "area"}}) {
        const std::string earlier = std::string(table) + ' ' + column;
        SqlMgr& sql = SqlMgr::Instance();
        // Sets the mark to the result of the comparison: 1 for scene 1 and 0 for others.
        sql.Execute("update TScene set _is_collect = id = '1'");
        if (former) sql.Execute("create table TSceneFormer as select * from TScene");
        // An empty column name removes nothing here. The copy with the remaining columns then
        // takes the place of the table, or is dropped as well when the whole table is to be
        // missing.
        QStringList columns = ColumnsOf(sql.Connection(), table);
        columns.removeOne(column);
        sql.Execute(QStringLiteral("create table Earlier as select \"%1\" from %2").arg(columns.join("\",\""), table));
        sql.Execute(QStringLiteral("drop table %1").arg(table));
        if (*column) sql.Execute(QStringLiteral("alter table Earlier rename to %1").arg(table));
        sql.Execute("drop table if exists Earlier");
        // Start() deletes the manager, so `sql` must not be used after this; the last check calls
        // Instance() again.
        Start();
        EXPECT_EQ(VersionUpdateManager::Error(), "") << earlier;
        EXPECT_EQ(Time(), "300") << earlier;
        // Scene 1 has the price 7 from the catalogue and scene 2 the price 8 from the sync. Merely
        // adding the missing column would leave scene 1 without its price.
        EXPECT_EQ(Ids("TScene where price = id + 6"), (QStringList{"1old", "2"})) << earlier;
        EXPECT_EQ(Ids("TScene where _is_collect = 1"), QStringList("1old")) << earlier;
        EXPECT_EQ(Ids("TPave"), (QStringList{"4", "5"})) << earlier;
        EXPECT_EQ(Ids("TCustomizeCategory"), (QStringList{"6stone", "a-btyped"})) << earlier;
        EXPECT_EQ(Ids("TEnterprise where is_encrypted = 2"), QStringList("7")) << earlier;
        EXPECT_TRUE(MissingTables(SqlMgr::Instance().Connection()).isEmpty()) << earlier;
    }
}

// The device keeps its marks of the former rows until the server has sent all rows.
TEST_F(UpdaterTest, FormerTablesGoWithASyncThatSucceeded) {
    Start();
    SqlMgr::Instance().Execute("insert into TScene (id, name, _is_collect) values ('2', 'mine', 1)");
    SqlMgr::Instance().Execute("insert into TScene (id, name, _is_down) values ('3', 'here', 1)");
    Put(_folder + "/TextAssets/versions",
        Versions(R"~(,{"versionNumber":"1.1.0","createTableList":["third_scene"]})~"));
    _status = 500;
    Start();
    // Scene 1 had no marks, and scene 3 is already back in the new table. The mark of scene 2
    // waits here until the server sends a row to put it on.
    EXPECT_EQ(Ids("TSceneFormer"), QStringList("2mine"));
    EXPECT_EQ(Ids("TScene where _is_down = 1"), QStringList("3here")) << "its package is on the device";
    _status = 200;
    _sync = R"({"lastUpdateTime":300,"third_scene":[{"id":"2","name":"late"}]})";
    Start();
    EXPECT_EQ(Ids("TScene where _is_collect = 1"), QStringList("2late"));
    EXPECT_FALSE(SqlMgr::Instance().HasTable("TSceneFormer"));
}

// The second version finds no room after the first one has emptied its table. The server would not fill that table
// again, because it only sends what is new.
TEST_F(UpdaterTest, AVersionThatFailsLeavesTheCatalogueAndItsMarks) {
    Start();
    SqlMgr::Instance().Execute("update TScene set _is_collect = 1");
    // The blob cannot fit: 2000 pages of the usual 4096 bytes are 8192000 bytes, less than its
    // 9000000.
    Put(_folder + "/TextAssets/versions", Versions(R"~(,{"versionNumber":"1.1.0","createTableList":["third_scene"]},
        {"versionNumber":"1.2.0","executeSqlList":["pragma max_page_count = 2000","create table Large (id)",
         "insert into Large values (zeroblob(9000000))"]})~"));
    _sync = R"({"lastUpdateTime":300})";
    Start();
    // Neither new version counts as applied, although 1.1.0 comes before the one that fails.
    EXPECT_EQ(util::AppConst::AppVersion(), "1.0.0");
    // The name is old and not new: the sync sent no rows, so this one was read from the built-in
    // catalogue and got its mark back.
    EXPECT_EQ(Ids("TScene where _is_collect = 1"), QStringList("1old"));
}

TEST_F(UpdaterTest, AStartThatWasKilledIsTakenUpAgain) {
    Start();
    const QStringList materials = Ids("TProductMaterial");
    for (const char* line : {
             "create table....third_product",  // in the middle of the schema
             "delete material m m.jpg",        // of the built-in catalogue
             "delete material o o.jpg",        // of the sync
         }) {
        // Each round begins as a first start, with neither data nor preferences. The manager has
        // to let go of the files before they are removed.
        delete &SqlMgr::Instance();
        QDir(util::Util::DataPath()).removeRecursively();
        Preferences::DeleteAll();
        StartAndDieAt(line);
        EXPECT_EQ(Start().last(), QStringLiteral("数据加载完成!")) << line;
        EXPECT_EQ(Time(), "200");
        // A single row: the statements of the version took effect once, although the start was
        // made twice.
        EXPECT_EQ(Ids("Runs"), QStringList("1"));
        EXPECT_EQ(Ids("TScene"), QStringList("1new"));
        EXPECT_EQ(Ids("TProductMaterial"), materials);
    }
}

// Only the built-in catalogue has all rows; the server only sends newer ones.
TEST_F(UpdaterTest, ACatalogueThatFoundNoRoomIsReadAtTheNextStart) {
    // The trigger is there before the catalogue is read and refuses its products, as a full disk
    // would. kSync has no products, so the p at the end can only come from a second reading of the
    // catalogue.
    Put(_folder + "/TextAssets/versions", Versions(R"~(,{"versionNumber":"1.1.0","executeSqlList":[
        "create trigger full before insert on TProduct begin select raise(abort, 'full'); end"]})~"));
    Start();
    EXPECT_EQ(Ids("TProduct"), QStringList());
    SqlMgr::Instance().Execute("drop trigger full");
    Start();
    EXPECT_EQ(Ids("TProduct"), QStringList("p"));
}

// Otherwise the user would not know why lists stay empty.
TEST_F(UpdaterTest, ADiskThatFillsUpOnTheWayIsTold) {
    ui::Register();
    testing_ui::TestStage();
    // Looks anew on each call, because the box may appear during a start.
    const auto box = [] { return testing_ui::TestStage().contentItem()->findChild<ui::TipsBox*>(); };
    SmallDisk disk(_folder + "/VORN", 3000);
    if (!disk.IsMounted()) GTEST_SKIP() << SmallDisk::kWhy;
    Start();
    EXPECT_FALSE(box());
    disk.Fill(300'000);
    _sync = R"({"lastUpdateTime":"300","third_scene":[{"id":"2","name":")" + std::string(600'000, 'x') + "\"}]}";
    Start();
    EXPECT_EQ(Time(), "200");
    EXPECT_TRUE(box());
    engine::Destroy(box());
    // The disk goes out of scope before the fixture is destroyed, so the database has to be closed
    // here.
    delete &SqlMgr::Instance();
}

TEST_F(UpdaterTest, SettingsThatCannotBeReadAreToldAndLockNothing) {
    ui::Register();
    testing_ui::TestStage();
    // A folder in the place of the settings file cannot be read as a file, whatever rights the
    // process has.
    const QString settings = _folder + "/settings/protected";
    ASSERT_TRUE(QDir().mkpath(settings));
    Start();
    auto box = testing_ui::TestStage().contentItem()->findChild<ui::TipsBox*>();
    ASSERT_TRUE(box);
    EXPECT_TRUE(engine::GetText(box, u"Content/Text_Message").contains(QStringLiteral("设置暂时无法读取")));
    engine::Destroy(box);
    QDir().rmdir(settings);
    Start();
    EXPECT_EQ(Ids("TScene"), QStringList("1new"));
}

TEST_F(UpdaterTest, WithoutANetworkTheUserIsAskedToQuit) {
    Device::Override("reachability", "none");
    ui::Register();
    testing_ui::TestStage();
    QObject host;
    // Start() would wait for the task to end, but it stays open while the box waits for the user.
    // The task is declared after `host` and is therefore destroyed before it.
    const engine::Task update = VersionUpdateManager::CheckUpdate(&host);
    testing_ui::Pass(1);
    EXPECT_TRUE(update.Running());
    EXPECT_EQ(Time(), "0");
    EXPECT_TRUE(testing_ui::TestStage().contentItem()->findChild<ui::TipsBox*>());
}
