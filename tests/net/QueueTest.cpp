#include <ctime>

#include "Packages.h"
#include "engine/core/Events.h"
#include "net/Arrivals.h"
#include "net/Downloaders.h"
#include "net/StonePackages.h"
#include "ui/Register.h"
#include "ui/TipsBox.h"
#include "util/HttpConst.h"

using namespace data;
using namespace engine;
using namespace net;
using namespace testing_ui;
using util::Util;

class QueueTest : public PackageTest {
 protected:
    QueueTest() {
        for (const auto kind : {DownloadType::Scene, DownloadType::Product, DownloadType::CustomStone,
                                DownloadType::Pave, DownloadType::Ar, DownloadType::WaveGuide}) {
            Follow(&_listener, kind, [this](const QStringList& ids, Arrival now) {
                static const char* kNames[] = {"waits", "here", "failed", "away"};
                _told << ids.join(u',') + u' ' + QLatin1String(kNames[int(now)]);
            });
        }
        Offer("p", Zip({{"a.jpg", "a"}}));
    }
    bool Told(const QString& line) {
        return Until([&] { return _told.contains(line); });
    }
    QStringList Finished() const { return _told.filter("here").replaceInStrings(" here", ""); }
    static std::shared_ptr<ProductDownloadTask> Product(const QString& id) {
        TProduct row;
        row.id = id;
        row.download_zip = "p";
        return std::make_shared<ProductDownloadTask>(row);
    }
    static TScene Scene(const QString& id) {
        TScene row;
        row.id = id;
        row.package_android = "p";
        return row;
    }

    QObject _listener;
    QStringList _told;
};

TEST_F(QueueTest, EveryKindArrivesInItsFolderAndMarksItsRow) {
    const auto check = [&]<class Download, class Row>(DownloadQueue& queue, Row row, const QString& folder,
                                                      const QString& marked) {
        SCOPED_TRACE(folder.toStdString());
        _told.clear();
        row.id = "3";
        if constexpr (requires { row.download_zip; }) row.download_zip = "p";
        Sql().InsertOrReplace(row);
        const auto task = std::make_shared<Download>(row);
        queue.AddDownloadTask(task);
        EXPECT_TRUE(queue.HasDownloadState(task->Type, "3"));
        EXPECT_TRUE(Told("3 here"));
        EXPECT_FALSE(queue.HasDownloadState(task->Type, "3"));
        EXPECT_TRUE(QFile::exists(folder + "/a.jpg"));
        EXPECT_EQ(Count(marked), 1);
    };
    TCustomizeCategory marble("5", "大理石");
    Sql().InsertOrReplace(marble);
    TCustomizeProduct stone;
    stone.category = "大理石";
    auto& products = ProductDownloader::Instance();
    auto& others = ResDownloader::Instance();
    check.operator()<SceneDownloadTask>(SceneDownloader::Instance(), Scene("3"), Util::ScenePath() + "3",
                                        "TScene where _is_down = 1 and _down_time > 0");
    check.operator()<ProductDownloadTask>(products, TProduct(), Util::ProductPath() + "3",
                                          "TProduct where _is_down = 1");
    check.operator()<CustomStoneDownloadTask>(products, stone, Util::CustomizeProductPath() + "3",
                                              "TCustomizeProduct where _is_local = 1 and _category_id = '5'");
    check.operator()<ArDownloadTask>(others, TArTemplate(), Util::ARPath() + "3", "TArTemplate where _is_down = 1");
    check.operator()<PaveDownloadTask>(others, TPave(), Util::GetPavePath("3"),
                                       "TPave where _is_down = 1 and _topping_time = '0'");
    check.operator()<WaveGuideDownloadTask>(others, TWaveGuide(), Util::GetWaveGuidePath("3"),
                                            "TWaveGuide where _is_down = 1 and _topping_time = '0'");
}

// The ids may be equal because the rows of patterns and of border lines are in different tables.
TEST_F(QueueTest, APatternAndABorderLineMayHaveTheSameId) {
    auto& queue = ResDownloader::Instance();
    TPave pattern;
    pattern.id = "3";
    pattern.download_zip = "p";
    _server->Add({.delay = -1});
    queue.AddDownloadTask(std::make_shared<PaveDownloadTask>(pattern));
    EXPECT_FALSE(queue.HasDownloadState(DownloadType::WaveGuide, "3"));
    EXPECT_FALSE(IsAwaited(DownloadType::Ar, "3"));
    queue.Delete(DownloadType::WaveGuide, "3");
    EXPECT_TRUE(queue.HasDownloadState(DownloadType::Pave, "3"));
    queue.AbortAll();
}

TEST_F(QueueTest, ProductsWithPriorityGoFirst) {
    auto& queue = ProductDownloader::Instance();
    queue.SetMaxProduct(40);
    _server->Add({.delay = -1});
    for (const char* id : {"A", "B"}) queue.AddDownloadTask(Product(id));
    for (const char* id : {"C", "D", "B"}) queue.AddDownloadTask(Product(id), true);
    EXPECT_EQ(queue.TotalCount(), 4);
    EXPECT_EQ(queue.Progress(), 8);
    ASSERT_TRUE(Until([&] { return !_server->Calls().empty(); }));
    _server->ClearFaults();
    ASSERT_TRUE(Told("B here"));
    EXPECT_EQ(Finished(), QStringList({"A", "D", "C", "B"}));
    EXPECT_EQ(queue.Progress(), 0);
}

TEST_F(QueueTest, WhatTheUserAsksForWaitsForNothingElse) {
    auto& queue = ProductDownloader::Instance();
    _server->Add({.times = 1, .delay = -1});
    const char* const ids[] = {"A", "B", "C", "D", "E", "F"};
    for (const char* id : ids) {
        const auto task = Product(id);
        task->ByItself = true;
        queue.AddDownloadTask(task);
    }
    ASSERT_TRUE(Until([&] { return !_server->Calls().empty(); }));
    for (const char* id : {"1", "E", "2"}) queue.AddDownloadTask(Product(id));
    ASSERT_TRUE(Told("2 here"));
    _server->ClearFaults();
    ASSERT_TRUE(Told("F here"));
    EXPECT_EQ(Finished(), QStringList({"1", "E", "2", "A", "B", "C", "D", "F"}));

    // The user asks for one that waits already, for example for a room that was deleted while its new package waited.
    _told.clear();
    _server->Add({.times = 1, .delay = -1});
    for (const char* id : ids) {
        const auto task = Product(id);
        task->ByItself = true;
        queue.AddDownloadTask(task);
    }
    queue.Play(DownloadType::Product, "E");
    ASSERT_TRUE(Told("E here"));
    _server->ClearFaults();
    ASSERT_TRUE(Told("F here"));
    EXPECT_EQ(Finished(), QStringList({"E", "A", "B", "C", "D", "F"}));
}

TEST_F(QueueTest, ScenesPauseAndGoOn) {
    auto& queue = SceneDownloader::Instance();
    const auto type = DownloadType::Scene;
    const auto add = [&](const char* id) { queue.AddDownloadTask(std::make_shared<SceneDownloadTask>(Scene(id))); };
    const auto begins = [&](const char* id) {
        return Until([&] { return queue.GetTaskById(type, id)->Status == DownloadStatus::Downloading; });
    };
    _server->Add({.times = 2, .stall = 50});
    for (const char* id : {"A", "B", "C", "D"}) add(id);
    ASSERT_TRUE(begins("A"));
    queue.Pause(type, "A");
    EXPECT_EQ(queue.GetTaskById(type, "A")->Status, DownloadStatus::Pause);
    ASSERT_TRUE(begins("B"));
    queue.Delete(type, "C");
    queue.Play(type, "A");
    queue.Delete(type, "B");
    ASSERT_TRUE(Told("D here"));
    EXPECT_EQ(Finished(), QStringList({"A", "D"}));

    _server->Add({.times = 2, .stall = 50});
    for (const char* id : {"E", "F"}) add(id);
    ASSERT_TRUE(begins("E"));
    queue.PauseAll();
    Pass(1);
    EXPECT_FALSE(queue.IsBusy());
    queue.AbortAll();
    EXPECT_EQ(_told.back(), "E,F away");
    EXPECT_EQ(queue.TotalCount(), 0);
}

TEST_F(QueueTest, WhatCannotBeFetchedEndsWithoutHarm) {
    Put(Util::ProductPath() + "8/keep.jpg");
    for (const char* id : {"", "..", ".", "a/b"}) ProductDownloader::Instance().AddDownloadTask(Product(id));
    ProductDownloader::Instance().AddDownloadTask(std::make_shared<ProductDownloadTask>(TProduct()));
    TProduct unnamed;
    unnamed.id = "9";  // a row without a package
    ProductDownloader::Instance().AddDownloadTask(std::make_shared<ProductDownloadTask>(unnamed));
    ASSERT_TRUE(Told("9 failed"));
    EXPECT_EQ(_told.filter(" failed"), QStringList({" failed", ".. failed", ". failed", "a/b failed", "9 failed"}));
    EXPECT_TRUE(_server->Calls().empty());
    EXPECT_TRUE(Read(Util::ProductPath()).size() == 1);

    SceneDownloader::Instance().AddDownloadTask(std::make_shared<SceneDownloadTask>("77"));  // no such scene
    ASSERT_TRUE(Told("77 failed"));

    // Products of a brand need an account. If one is refused because the session has ended, it is asked for again in
    // the next session.
    ui::Register();
    TestStage();
    auto& queue = ProductDownloader::Instance();
    TProduct brand;
    brand.id = "4";
    Sql().InsertOrReplace(brand);
    for (const char* key : {"ended", "new"}) {
        util::HttpConst::SetLocalUserInfo({.Account = "139", .AuthKey = key});
        _server->Add({.path = "downloadenterprod", .status = 401});
        if (key == QString("ended"))
            queue.AddDownloadTask(std::make_shared<EnterpriseProductDownloadTask>(brand));
        else
            queue.FollowAccount();
        const auto isAsked = [&] {
            const auto calls = _server->Calls("downloadenterprod");
            return !calls.empty() && calls.back().headers["vorn-auth-key"] == key && calls.back()["prod_id"] == "4";
        };
        ASSERT_TRUE(Until(isAsked));
        ASSERT_TRUE(Until([&] { return queue.TotalCount() == 0; }));
        queue.FollowAccount();
        EXPECT_EQ(queue.TotalCount(), 0) << "not as long as the same session lasts";
    }
    EXPECT_TRUE(Told("4 failed")) << "once is enough";
    EXPECT_EQ(Count("TProduct where _is_down = 1"), 0);
    util::HttpConst::SetLocalUserInfo({});
    for (auto* box : TestStage().Overlay()->findChildren<ui::TipsBox*>()) Destroy(box);  // they ask to sign in anew
    EnterpriseProductDownloadTask task(brand);
    EXPECT_EQ(task.LocalPath, Util::SceneProductPath(3, "4"));  // where a room looks for it
    task.OnDownLoadResult(true);
    EXPECT_EQ(Count("TProduct where _is_down = 1"), 1);
}

// Two colleagues take turns at one device.
TEST_F(QueueTest, ARoomThatHasComeForAColleagueIsNotFetchedAgain) {
    auto& queue = SceneDownloader::Instance();
    const auto come = [&](const char* account, const char* owners) {
        util::HttpConst::SetLocalUserInfo({.Account = account, .AuthKey = account});
        queue.FollowAccount();
        TScene room = Scene("5");
        room._owner = owners;
        Sql().InsertOrReplace(room);
        queue.AddDownloadTask(std::make_shared<SceneDownloadTask>(room));
    };
    _server->Add({.delay = -1});
    come("A", "A");
    _server->ClearFaults();
    come("B", "A,B");
    ASSERT_TRUE(Told("5 here"));
    util::HttpConst::SetLocalUserInfo({.Account = "A", .AuthKey = "A"});
    queue.FollowAccount();
    EXPECT_EQ(queue.TotalCount(), 0);
    util::HttpConst::SetLocalUserInfo({});
}

TEST_F(QueueTest, StonesOfFloorPatternsComeByThemselves) {
    for (const char* id : {"1", "2", "3", "33"}) {
        TProduct stone;
        stone.id = id;
        stone.download_zip = "p";
        stone._is_down = stone.id == "2";
        Sql().InsertOrReplace(stone);
    }
    _server->Add({.path = "getPaveUsedProducts", .body = R"({"status":1,"data":["33","2","nobody","1"]})"});
    const Task queueing = QueuePaveStones(&_listener);
    EXPECT_TRUE(Told("1 here") && Told("33 here"));
    EXPECT_EQ(Count("TProduct where _is_down = 0"), 1);
    EXPECT_EQ(_server->Calls().size(), 3u);  // the question and two packages

    // The stones that the server wants on every device come by themselves, too.
    _server->Add({.path = "defaultResource",
                  .body = R"({"status":1,"data":{"third_product":[{"id":"2","name":"b"},{"id":"3"}]}})"});
    const Task ordered = QueueDefaultStones(&_listener);
    EXPECT_TRUE(Told("3 here"));
    EXPECT_EQ(_server->Calls().size(), 5u);
}

TEST_F(QueueTest, WhatFailedComesWithTheNextCall) {
    for (const char* id : {"1", "2", "3"}) {
        TProduct stone;
        stone.id = id;
        stone.enter_id = "0";
        stone.is_default = stone.id != "3";
        stone.download_zip = "p";
        Sql().InsertOrReplace(stone);
    }
    const auto here = [&](bool isSignedIn) {
        const Task queueing = QueueCatalogue(&_listener, isSignedIn);
        EXPECT_TRUE(Until([&] { return !queueing.Running() && StonesToCome() == 0; }));
        return Count("TProduct where _is_down = 1");
    };
    _server->Add({.path = "p", .times = 0, .status = 404});
    EXPECT_EQ(here(true), 0);
    _server->ClearFaults();
    EXPECT_EQ(here(false), 2);
    EXPECT_EQ(here(true), 3);
    const auto deleted = DeleteStones({"1", "3"});
    ASSERT_TRUE(Until([&] { return deleted.Done(); }));
    EXPECT_EQ(here(true), 1) << "what the user has just deleted stays away";
    EXPECT_EQ(here(false), 2);
}

// A stone that every device gets may also be one of a brand.
TEST_F(QueueTest, AStoneThatTwoListsNameComesOnce) {
    TEnterprise brand;
    brand.id = "7";
    Sql().InsertOrReplace(brand);
    for (const char* id : {"1", "2"}) {
        TProduct stone;
        stone.id = id;
        stone.enter_id = "7";
        stone.is_default = stone.id == "1";
        stone.download_zip = "p";
        Sql().InsertOrReplace(stone);
    }
    const Task queueing = QueueCatalogue(&_listener, true);
    EXPECT_TRUE(Until([&] { return !queueing.Running() && StonesToCome() == 0; }));
    EXPECT_EQ(Count("TProduct where _is_down = 1"), 2);
    EXPECT_EQ(_server->Calls().size(), 2u);
}

TEST_F(QueueTest, AStoneIsFollowedWhicheverQueueBringsIt) {
    for (const char* id : {"1", "2", "3", "4", "5"}) {
        TProduct stone;
        stone.id = id;
        stone.enter_id = "7";
        stone.download_zip = stone.id == "2" || stone.id == "4" ? "none" : "p";
        Sql().InsertOrReplace(stone);
    }
    TEnterprise brand;
    brand.id = "7";
    Sql().InsertOrReplace(brand);
    _server->Add({.path = "none", .times = 0, .status = 404});
    const auto hears = [&](const QStringList& expected) {
        Until([&] { return _told.size() >= expected.size() && StonesToCome() == 0; });
        EXPECT_EQ(_told, expected);
        _told.clear();
    };
    QueueStones(&_listener, &EnterpriseDownloader::Instance(), "select id from TProduct where id < '3' order by id");
    hears({"1 here", "2 away"});
    FetchStones(&_listener, {"3"}, Catalogue::General);
    hears({"3 waits", "3 here"});
    // The user asks for a stone that would have come by itself.
    _server->ClearFaults({{.path = "none", .times = 0, .delay = -1}});
    const Task queueing =
        QueueStones(&_listener, &ProductDownloader::Instance(), "select id from TProduct where id > '3' order by id");
    ASSERT_TRUE(Until([&] { return !queueing.Running(); }));
    EXPECT_FALSE(IsAwaited(DownloadType::Product, "4"));
    EXPECT_GT(StonesToCome(), 0);
    FetchStones(&_listener, {"4"}, Catalogue::General);
    ASSERT_TRUE(Until([] { return IsAwaited(DownloadType::Product, "4"); }));
    _server->ClearFaults();
    hears({"4 waits", "4 failed", "5 here"});
    EXPECT_EQ(Count("TEnterprise where _down = 1"), 0);
    DeleteStones({"1", "3"});
    hears({"1,3 away"});
    Sql().Execute("delete from TProduct where id in ('1', '2', '4')");
    FetchStones(&_listener, {"3"}, Catalogue::General);
    hears({"3 waits", "3 here"});
    EXPECT_EQ(Count("TEnterprise where _down = 1"), 1);
}

// The old package can be used until the new one is here, even if that takes several starts.
TEST_F(QueueTest, ANewPackageTakesThePlaceOfTheOld) {
    TScene room = Scene("5");
    room._is_down = 1;
    room._top_time = 7;
    Sql().InsertOrReplace(room);
    TArTemplate ar;
    ar.id = "6";
    ar.download_zip = "p";
    ar._is_down = 1;
    Sql().InsertOrReplace(ar);
    TProduct stone;
    stone.id = "7";
    stone.download_zip = "p";
    stone._is_down = true;
    Sql().InsertOrReplace(stone);
    TPave pattern;
    pattern.id = "8";
    pattern.download_zip = "p";
    pattern._is_down = 1;
    pattern._topping_time = "7";
    Sql().InsertOrReplace(pattern);
    TWaveGuide border;
    border.id = "9";
    border.download_zip = "old";
    border._is_down = 1;
    border._topping_time = "7";
    Sql().InsertOrReplace(border);
    border.download_zip = "p", border.updated_at = 1;
    border.Update();  // as the server's list does
    Sql().UpdateTable(border);
    Put(Util::ScenePath() + "5/old.m");
    Put(Util::ProductPath() + "7/old.jpg");
    NoteNewPackage(PackageKind::Scene, "5");
    NoteNewPackage(PackageKind::Ar, "6");
    NoteNewPackage(PackageKind::Stone, "7");
    NoteNewPackage(PackageKind::Pave, "8");
    NoteNewPackage(PackageKind::Scene, "gone");
    _server->Add({.path = "p", .times = 0, .status = 404});
    const auto areTold = [this] {
        for (const char* id : {"5", "6", "7", "8", "9"}) EXPECT_TRUE(Told(id + QString(" here"))) << id;
        EXPECT_EQ(_told.size(), 5);
        _told.clear();
    };
    FetchNewPackages(&Sql());
    areTold();  // lists go on offering the old ones
    EXPECT_TRUE(QFile::exists(Util::ScenePath() + "5/old.m"));

    _server->ClearFaults();
    FetchNewPackages(&Sql());
    areTold();
    EXPECT_TRUE(Read(Util::GetPavePath("8")) == Files({{"a.jpg", "a"}}));
    EXPECT_TRUE(Read(Util::GetWaveGuidePath("9")) == Files({{"a.jpg", "a"}}));
    EXPECT_EQ(Sql().GetPaveById("8")->_topping_time, "7");
    EXPECT_EQ(Sql().GetTWaveGuideById("9")->_topping_time, "7");
    EXPECT_TRUE(Read(Util::ProductPath() + "7") == Files({{"a.jpg", "a"}}));
    EXPECT_TRUE(Read(Util::ScenePath() + "5") == Files({{"a.jpg", "a"}}));
    EXPECT_EQ(Sql().GetHouseSceneById("5")->_top_time, 7);
    EXPECT_TRUE(Sql().CheckCaseDownloaded("5"));
    EXPECT_TRUE(NewPackages().empty());
}

TEST_F(QueueTest, WhatIsDeletedWhileItsNewPackageComesMayBeAskedForAgain) {
    for (const char* id : {"7", "8"}) {
        TProduct stone;
        stone.id = id;
        stone.download_zip = "p";
        stone._is_down = true;
        Sql().InsertOrReplace(stone);
        NoteNewPackage(PackageKind::Stone, id);
    }
    TScene room = Scene("5");
    room._is_down = 1;
    Sql().InsertOrReplace(room);
    NoteNewPackage(PackageKind::Scene, "5");
    _server->Add({.path = "p", .times = 0, .delay = -1});
    FetchNewPackages(&Sql());
    room.Delete();
    SceneDownloader::Instance().Play(DownloadType::Scene, "5");
    EXPECT_TRUE(IsAwaited(DownloadType::Scene, "5"));
    const auto deleted = DeleteStones({"7", "8"});
    ASSERT_TRUE(Until([&] { return deleted.Done(); }));
    FetchStones(&_listener, {"7"}, Catalogue::General);
    ASSERT_TRUE(Until([] { return IsAwaited(DownloadType::Product, "7"); }));
    _server->ClearFaults();
    EXPECT_TRUE(Told("7 here") && Told("5 here"));
    EXPECT_TRUE(Until([] { return ProductDownloader::Instance().TotalCount() == 0; }));
    EXPECT_EQ(Count("TProduct where _is_down = 1"), 1);
    EXPECT_TRUE(Sql().CheckCaseDownloaded("5"));
    EXPECT_TRUE(QFile::exists(Util::ProductPath() + "7/a.jpg"));
    EXPECT_EQ(Read(Util::ProductPath()).size(), 1u);
}

// Deleting the files of many stones takes a while.
TEST_F(QueueTest, AStoneThatIsFetchedAgainWhileOthersAreDeletedHasItsFiles) {
    Offer("p", Zip({{"a.jpg", "a"}}));
    for (const char* id : {"1", "2"}) {
        TProduct stone;
        stone.id = id;
        stone.download_zip = "p";
        stone._is_down = 1;
        Sql().InsertOrReplace(stone);
    }
    for (int i = 0; i < 20000; ++i) Put(Util::ProductPath() + "1/" + QString::number(i), "");
    const auto deleted = DeleteStones({"1", "2"});
    ASSERT_TRUE(Until([&] { return Count("TProduct where _is_down = 1") == 0; }));
    FetchStones(&_listener, {"2"}, Catalogue::General);
    ASSERT_TRUE(Until([&] { return deleted.Done() && Count("TProduct where _is_down = 1") == 1; }));
    EXPECT_TRUE(QFile::exists(Util::ProductPath() + "2/a.jpg"));
    EXPECT_EQ(deleted.Value(), QStringList("1"));
}

TEST_F(QueueTest, TheUserSavesWhileThousandsOfStonesAreDeleted) {
    QStringList ids;
    {
        data::Transaction all(Sql().Connection());
        for (int i = 0; i < 20000; ++i) {
            TProduct stone;
            stone.id = QString::number(i);
            stone._is_down = 1;
            Sql().InsertOrReplace(stone);
            ids << stone.id;
        }
        all.Commit();
    }
    const auto deleted = DeleteStones(ids);
    ASSERT_TRUE(Until([] { return Count("TProduct where _is_down = 0") > 0; }));
    Sql().InsertOrReplace(Scene("1"));
    EXPECT_GT(Count("TProduct where _is_down = 1"), 0) << "it had to wait until all were changed";
    ASSERT_TRUE(Until([&] { return deleted.Done(); }));
}

// Otherwise each of these downloads would fail at once.
TEST_F(QueueTest, AServerThatIsAwayForAMomentCostsNothing) {
    const int port = QUrl(_server->Url()).port();
    _server.reset();
    QStringList all;
    for (int i = 0; i < 40; ++i) {
        all << QString::number(i);
        ProductDownloader::Instance().AddDownloadTask(Product(all.back()));
    }
    for (const char* id : {"A", "B", "C", "D"})
        SceneDownloader::Instance().AddDownloadTask(std::make_shared<SceneDownloadTask>(Scene(id)));
    Pass(5);
    Serve(port);
    EXPECT_TRUE(Until([&] { return Finished().size() == 44; })) << Finished().size();
    EXPECT_TRUE(_told.filter(" failed").empty());
}

TEST_F(QueueTest, WhatTheServerFailsLetsTheOthersGoFirst) {
    Offer("bad", Zip({{"a.jpg", "a"}}));
    _server->Add({.path = "bad", .times = 0, .status = 500});
    TScene broken = Scene("A");
    broken.package_android = "bad";
    for (const TScene& room : {broken, Scene("B"), Scene("C")})
        SceneDownloader::Instance().AddDownloadTask(std::make_shared<SceneDownloadTask>(room));
    EXPECT_TRUE(Until([&] { return Finished() == QStringList({"B", "C"}); }));
    EXPECT_TRUE(_told.filter(" failed").empty());
    _server->ClearFaults();
    EXPECT_TRUE(Told("A here"));

    // A package that had begun to arrive waits like the others.
    Offer("bad", Zip({{"a.jpg", Noise(300000)}}));
    const auto begun = std::make_shared<SceneDownloadTask>(broken);
    _server->Add({.path = "bad", .cut = 100000});
    _server->Add({.path = "bad", .times = 0, .status = 500});
    SceneDownloader::Instance().AddDownloadTask(begun);
    EXPECT_TRUE(Until([&] { return begun->Tries > 0; }));
    EXPECT_GT(begun->DownloadLength, 0);
    EXPECT_EQ(begun->Status, DownloadStatus::Wait);
    SceneDownloader::Instance().AbortAll();
    _server->ClearFaults();

    // The application does not try for ever.
    _server->Add({.path = "bad", .times = 0, .status = 500});
    SceneDownloader::Instance().AddDownloadTask(std::make_shared<SceneDownloadTask>(broken));
    EXPECT_TRUE(Until([&] { return _told.contains("A failed"); }, 200));
}

// Signing in queues the whole catalogue.
TEST_F(QueueTest, TensOfThousandsMayWait) {
    auto& queue = ProductDownloader::Instance();
    _server->Add({.delay = -1});
    std::vector<std::shared_ptr<ProductDownloadTask>> tasks;
    for (int i = 0; i < 20000; ++i) tasks.push_back(Product(QString::number(i)));
    const std::clock_t start = std::clock();  // processor time, because the machine may be busy
    for (int twice = 0; twice < 2; ++twice) {
        for (const auto& task : tasks) queue.AddDownloadTask(task);
    }
    const int seconds = qEnvironmentVariableIsSet("SANITIZE") ? 20 : 1;  // sanitizers make it slower
    EXPECT_LT(std::clock() - start, seconds * CLOCKS_PER_SEC);
    EXPECT_EQ(queue.TotalCount(), 20000);
    EXPECT_EQ(queue.GetTaskById(DownloadType::Product, "19999"), tasks.back());
    queue.AbortAll();
    EXPECT_FALSE(queue.HasDownloadState(DownloadType::Product, "19999"));
}
