#include "Home.h"
#include "engine/ui/List.h"
#include "models/SceneSignals.h"
#include "net/Arrivals.h"

using namespace engine;
using namespace models;
using net::DownloadType;

// Real packages from the stand-in server, which is slow until its faults are cleared.
TEST_F(HomeTest, TheTransferListPausesResumesAndCancels) {
    // At two MiB a second a package of 5MB takes about two and a half seconds, long enough to tap
    // buttons while it is on its way.
    server.Add({.path = ".zip", .times = 0, .bytesPerSecond = 2 << 20});
    QStringList finished;
    net::Follow(&context, DownloadType::Scene, [&](const QStringList& ids, net::Arrival now) {
        if (now == net::Arrival::Here) finished << ids;
    });
    for (const char* id : {"1001", "1002", "1003", "1004"}) {
        Events::Broadcast(ResourceDownloderRequest, DownloadType::Scene, RowPtr(Scene(id)));
    }
    ui::ViewManager::Instance().Open(ui::DownloadCenterUI());
    ui::BaseView* page = View(ui::DownloadCenterUI());
    ASSERT_TRUE(page);
    // A row may not exist yet, so the lookup may give null; shows tests for that first, while
    // press expects a row that is there.
    const auto row = [&](int index) {
        return OptionalChild(page, QStringLiteral("LoopListView/Viewport/Content/%1").arg(index));
    };
    const auto press = [&](int index, QStringView button) { Tap(Child(row(index), button)); };
    // Whether a row shows this name and this button.
    const auto shows = [&](int index, const QString& name, QStringView button) {
        return row(index) && row(index)->isVisible() && GetText(row(index), u"NameTxt") == name &&
               Child(row(index), button)->isVisible();
    };
    const auto rows = [&] { return Child<RecyclingList>(page, u"LoopListView")->Count(); };

    ASSERT_TRUE(
        Until([&] { return shows(0, "云境客厅", u"PauseBtn") && GetText(row(0), u"DownloadSlider") == "1MB/5MB"; }));
    EXPECT_TRUE(shows(1, "云顶大堂", u"WaitBtn"));
    // One room loads at a time. Pausing the first hands the turn to the second, and the first,
    // once resumed, has to wait and does not push the second aside.
    press(0, u"PauseBtn");
    ASSERT_TRUE(Until([&] { return shows(0, "云境客厅", u"PlayBtn") && shows(1, "云顶大堂", u"PauseBtn"); }));
    testing_ui::Look("home-transfers");
    press(0, u"PlayBtn");
    ASSERT_TRUE(Until([&] { return shows(0, "云境客厅", u"WaitBtn"); }));

    press(1, u"CancelBtn");
    ASSERT_TRUE(Until([&] { return rows() == 3 && shows(0, "云境客厅", u"PauseBtn"); }));
    Press(page, u"PauseAllBtn");
    ASSERT_TRUE(Until([&] { return shows(0, "云境客厅", u"PlayBtn") && shows(2, "晨雾卧室", u"PlayBtn"); }));
    testing_ui::Look("home-transfers-paused");

    // The download goes on where it stopped.
    server.ClearFaults();
    press(0, u"PlayBtn");
    ASSERT_TRUE(Until([&] { return rows() == 2; }));
    EXPECT_EQ(finished, QStringList("1001"));
    EXPECT_EQ(Scene("1001")->_is_down, 1);
    // A resumed request carries a header such as bytes=1200000-; section gives 1200000- and
    // chopped takes off the dash. The number must lie above 1048576, as the row had already shown
    // 1MB.
    EXPECT_GT(server.Calls("living.zip").back().headers["range"].section('=', 1).chopped(1).toInt(), 1 << 20);

    Press(page, u"CancelAllBtn");
    ASSERT_TRUE(Until([&] { return Child(page, u"Empty")->isVisible(); }));
    testing_ui::Look("home-transfers-empty");
    EXPECT_EQ(net::SceneDownloader::Instance().TotalCount(), 0);
    Press(page, u"ReturnBtn");
    EXPECT_FALSE(View(ui::DownloadCenterUI()));
}

TEST_F(HomeTest, TheTransferListShowsStones) {
    server.Add({.path = ".zip", .times = 0, .bytesPerSecond = 10000});
    for (const auto& product : Sql().QueryProductList("select * from TProduct where download_zip <> '' limit 30")) {
        net::ProductDownloader::Instance().AddDownloadTask(std::make_shared<net::ProductDownloadTask>(product));
    }
    ui::ViewManager::Instance().Open(ui::DownloadCenterUI());
    ui::BaseView* page = View(ui::DownloadCenterUI());
    Press(page, u"ProductTog");
    ASSERT_TRUE(Until([&] { return Child(page, u"CancelAllBtn")->isVisible(); }));
    EXPECT_FALSE(Child(page, u"PauseAllBtn")->isVisible());
    Resize({1280, 576});
    testing_ui::Look("home-transfers-stones-phone");
    Resize({1280, 960});
    Press(page, u"CancelAllBtn");
    // Compared without Until: the queue has to be empty by the time Press returns.
    EXPECT_EQ(net::ProductDownloader::Instance().TotalCount(), 0);
}

// Tens of thousands of stones may wait after a sign-in.
TEST_F(HomeTest, TheTransferListReadsWhatItShows) {
    server.Add({.path = ".zip", .times = 0, .delay = -1});
    auto& queue = net::ProductDownloader::Instance();
    for (int i = 0; i < 100; ++i) {
        data::TProduct stone;
        stone.id = QString::number(i);
        stone.name = "石材";
        stone.download_zip = "product.zip";
        Sql().InsertOrReplace(stone);
        queue.AddDownloadTask(std::make_shared<net::ProductDownloadTask>(stone));
    }
    ui::ViewManager::Instance().Open(ui::DownloadCenterUI());
    ui::BaseView* page = View(ui::DownloadCenterUI());
    Press(page, u"ProductTog");
    auto list = Child<RecyclingList>(page, u"LoopListView");
    ASSERT_TRUE(Until([&] { return list->Count() == 100; }));
    // The name changes in the database after the list is built, while the queued task was made
    // from the old one. Row 99 shows the new name if it reads the table when it scrolls into view.
    Sql().Execute("update TProduct set name = '最后一块' where id = '99'");
    list->MoveTo(98);
    Pass(0.1);
    EXPECT_EQ(GetText(list, u"Viewport/Content/99/NameTxt"), "最后一块");
}
