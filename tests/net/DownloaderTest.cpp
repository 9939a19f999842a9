#include <QDirIterator>
#include <QProcess>
#include <csignal>

#include "Packages.h"
#include "engine/core/Object.h"
#include "engine/platform/Device.h"
#include "net/HttpDownloader.h"
#include "net/Transfer.h"
#include "testing/SmallDisk.h"
#include "ui/Register.h"
#include "ui/TipsBox.h"
#include "util/HttpConst.h"

using namespace engine;
using namespace net;
using namespace testing_ui;

class DownloaderTest : public PackageTest {
 protected:
    QString Folder() const { return Device::PersistentPath() + "/7"; }
    HttpDownloader::Package Package(const QString& name) {
        return {.url = _server->Url() + name, .localPath = Folder(), .saveName = "7.zip"};
    }
    // Downloads the package; returns the error, or nothing if the package has arrived.
    QString Fetch(HttpDownloader& http, HttpDownloader::Package package) {
        std::optional<QString> result;
        package.onError = [&](const QString& error) { result = error; };
        package.onFinished = [&] { result = QString(); };
        EXPECT_TRUE(http.AddDownloadTask(package));
        EXPECT_FALSE(http.AddDownloadTask(package));
        if (!Until([&] { return result.has_value(); })) return "no end";
        // The archive is deleted only after the package was noted.
        EXPECT_TRUE(!result->isEmpty() || Until([&] { return !QFile::exists(Folder() + "/7.zip.origin"); }));
        return *result;
    }
    QString Fetch(const QString& name) { return Fetch(_http, Package(name)); }
    QString LastRange() const { return _server->Calls().back().headers.value("range"); }

    HttpDownloader _http{{.TimeOutError = "Time-Out 3 "}};
    const Files _files{{"a.jpg", Noise(300000)}, {"sub/b.txt", "b"}};
};

TEST_F(DownloaderTest, UnpacksWhatItFetches) {
    Files files = _files;
    files["point.zip"] = Zip({{"hot.png", "hot"}});
    Offer("p", Zip(files));
    auto package = Package("p");
    std::vector<qint64> told;
    util::HttpConst::SetLocalUserInfo({.AuthKey = "k1"});
    package.onProgress = [&](qint64 done, qint64 total) { told = {done, total}; };
    EXPECT_EQ(Fetch(_http, package), "");
    const qint64 size = Zip(files).size();
    EXPECT_EQ(told, (std::vector<qint64>{size, size}));
    files = _files;
    files["point/hot.png"] = "hot";
    EXPECT_TRUE(Read(Folder()) == files);
    auto call = _server->Calls().back();
    EXPECT_EQ(call.headers["vorn-auth-key"], "k1");
    EXPECT_FALSE(call.headers.contains("vorn-device-info"));
}

TEST_F(DownloaderTest, GoesOnAfterWhateverEndedIt) {
    const QByteArray archive = Zip(_files), changed = Zip({{"a.jpg", Noise(300000, 2)}, {"new.txt", "new"}});
    struct Case {
        const char* name;
        standin::Fault first;
        QString error;
        QString range = "bytes=199999-";
        standin::Fault second = {.times = -1};
        bool another = false;   // the server has another file by then
        bool unmarked = false;  // the device no longer knows from which file the first part is
    };
    const Case cases[] = {
        {"cut", {.cut = 200000}, "Connection closed|200000 of"},
        {"stall", {.stall = 200000}, "Time-Out 3 "},
        {"status 500", {.status = 500}, R"(error: \(500\))", ""},
        {"error page", {.body = "<html>sorry</html>"}, "zip", ""},
        {"whole file to a range request",
         {.cut = 200000},
         "Connection closed|200000 of",
         "bytes=199999-",
         {.whole = true}},
        {"another file", {.cut = 200000}, "Connection closed|200000 of", "bytes=199999-", {.times = -1}, true},
        {"another file, unnoticed", {.cut = 200000}, "Connection closed|200000 of", "", {.times = -1}, true, true},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        QDir(Folder()).removeRecursively();
        Offer("p", archive);
        _server->Add(c.first);
        const QString error = Fetch("p");
        EXPECT_TRUE(error.contains(QRegularExpression(c.error))) << error.toStdString();
        EXPECT_TRUE(error.endsWith("," + _server->Url() + "p"));
        for (const auto& [name, bytes] : Read(Folder())) EXPECT_TRUE(name.startsWith("7.zip.")) << name.toStdString();

        // Another try finds no server: what has arrived is kept.
        const auto package = Package("p");
        const int port = QUrl(_server->Url()).port();
        _server.reset();
        EXPECT_NE(Fetch(_http, package), "");
        Serve(port);
        if (c.another) Offer("p", changed);
        if (c.unmarked) QFile::remove(Folder() + "/7.zip.origin");
        if (c.second.times >= 0) _server->Add(c.second);
        EXPECT_EQ(Fetch("p"), "");
        EXPECT_EQ(LastRange(), c.range) << "the part that is asked for";
        EXPECT_TRUE(Read(Folder()) == (c.another ? Files{{"a.jpg", Noise(300000, 2)}, {"new.txt", "new"}} : _files));
    }
}

TEST_F(DownloaderTest, LeavesNothingOutsideItsFolder) {
    Offer("p", Zip({{"a.txt", "a"}, {"../../evil.txt", "evil"}}));
    EXPECT_NE(Fetch("p"), "");
    for (const auto& [name, bytes] : Read(Device::PersistentPath()))
        EXPECT_FALSE(name.endsWith(".txt")) << name.toStdString();
}

TEST_F(DownloaderTest, AFullDiskStaysUsable) {
    SmallDisk disk(Device::PersistentPath() + "/disk", 30000);
    if (!disk.IsMounted()) GTEST_SKIP() << SmallDisk::kWhy;
    Device::Override("persistentPath", Device::PersistentPath() + "/disk");
    // A package that is too large for the disk is not downloaded, and one whose files are too large is not unpacked.
    Offer("p", Zip({{"a.jpg", Noise(12 << 20)}}));
    EXPECT_TRUE(Fetch("p").startsWith(kNoSpace));
    EXPECT_GT(disk.Free(), 29000000);
    Offer("p", Zip({{"a.jpg", QByteArray(26 << 20, 'x')}}));  // small until it is unpacked
    EXPECT_NE(Fetch("p"), "");
    EXPECT_GT(disk.Free(), 29000000);

    // If the disk fills up meanwhile, the first part of the package is deleted, so that the user can still save.
    Offer("p", Zip({{"a.jpg", Noise(8 << 20)}}));
    auto package = Package("p");
    package.onProgress = [&](qint64, qint64) { disk.Fill(1 << 20); };
    _server->Add({.stall = 100000});
    EXPECT_NE(Fetch(_http, package), "");
    _server->ClearFaults();
    EXPECT_TRUE(Fetch("p").startsWith(kNoSpace));
    EXPECT_GE(disk.Free(), 1 << 20);
    disk.Empty();
    EXPECT_EQ(Fetch("p"), "");
    EXPECT_EQ(Read(Folder()).size(), 1u);
}

TEST_F(DownloaderTest, EveryPackageHasTriesOfItsOwn) {
    Offer("p", Zip(_files));
    HttpDownloader scenes(HttpDownloader::SceneHttp);
    for (int package = 0; package < 3; ++package) {
        SCOPED_TRACE(package);
        QDir(Folder()).removeRecursively();
        _server->Add({.stall = 1000});
        _server->Add({.status = 500});
        EXPECT_EQ(Fetch(scenes, Package("p")), "");
    }
    EXPECT_EQ(_server->Calls().size(), 9);

    // With each try, more of the package arrives.
    QDir(Folder()).removeRecursively();
    _server->Add({.times = 0, .cut = 30000});
    EXPECT_EQ(Fetch(scenes, Package("p")), "");
    _server->ClearFaults();

    // A file that the server does not have is not asked for again. If the connection is cut every time, the download
    // ends with an error.
    _server->Add({.path = "none", .times = 0, .status = 404});
    EXPECT_NE(Fetch(scenes, Package("none")), "");
    EXPECT_EQ(_server->Calls("none").size(), 1);
    QDir(Folder()).removeRecursively();
    _server->Add({.path = "p", .times = 0, .cut = 0});
    QString error;
    auto package = Package("p");
    package.onError = [&](const QString& why) { error = why; };
    scenes.AddDownloadTask(package);
    for (int minute = 0; minute < 5 && error.isEmpty(); ++minute) {
        Pass(60);
        Until([&] { return !error.isEmpty(); }, 1);
    }
    EXPECT_FALSE(error.isEmpty());
}

// A heavy room is drawn in few, long frames.
TEST_F(DownloaderTest, ADeadLineIsGivenUpInTimeHoweverLongTheFramesAre) {
    _server->Add({.delay = -1});
    QString error;
    auto package = Package("p");
    package.onError = [&](const QString& why) { error = why; };
    _http.AddDownloadTask(package);
    const double start = FrameLoop::Instance().Time();
    const auto seconds = [start] { return FrameLoop::Instance().Time() - start; };
    while (error.isEmpty() && seconds() < 100) FrameLoop::Instance().Step(0.1);
    EXPECT_NEAR(seconds(), 10, 1);
}

TEST_F(DownloaderTest, AnAbortedOneIsSilentAndGoesOnLater) {
    Offer("p", Zip(_files));
    _server->Add({.stall = 200000});
    auto package = Package("p");
    qint64 arrived = 0;
    package.onProgress = [&](qint64 done, qint64) {
        arrived = done;
        if (done == 200000) _http.Abort();
    };
    package.onError = [](const QString&) { ADD_FAILURE(); };
    _http.AddDownloadTask(package);
    ASSERT_TRUE(Until([&] { return arrived == 200000; }));
    EXPECT_EQ(Fetch("p"), "");
    EXPECT_EQ(LastRange(), "bytes=199999-");
}

TEST_F(DownloaderTest, AsksBeforeItUsesMuchCarrierData) {
    ui::Register();
    TestStage();
    Device::Override("reachability", "carrier");
    Offer("small", Zip(_files));
    for (const char* name : {"large", "other"}) Offer(name, Zip({{"a.jpg", Noise(2 << 20)}}));
    HttpDownloader products(HttpDownloader::ProductHttp);
    EXPECT_EQ(Fetch(products, Package("small")), "");
    for (const bool yes : {false, true}) {
        HttpDownloader::AskAgain();
        QString result = "none";
        auto package = Package("large");
        package.onError = [&](const QString& error) { result = error; };
        package.onFinished = [&] { result = ""; };
        products.AddDownloadTask(package);
        ui::TipsBox* box = nullptr;
        const auto isAsked = [&] {
            box = TestStage().Overlay()->findChild<ui::TipsBox*>();
            return box && InService(box);
        };
        ASSERT_TRUE(Until(isAsked));
        Destroy(box);  // closes the question unanswered, as the end of a session does: it is asked again
        ASSERT_TRUE(Until(isAsked));
        Tap(Child(box, yes ? u"Content/Button_Confirm" : u"Content/Button_Cancel"));
        ASSERT_TRUE(Until([&] { return result != "none"; }));
        EXPECT_EQ(result.isEmpty(), yes);
    }
    EXPECT_EQ(Fetch(products, Package("other")), "") << "he has agreed for all";
    Device::Override("reachability", {});
}

// The application in a process of its own, for the tests below.
TEST_F(DownloaderTest, DISABLED_Child) {
    Device::Override("persistentPath", qEnvironmentVariable("CHILD_FOLDER"));
    const auto http = new HttpDownloader(HttpDownloader::SceneHttp);
    http->AddDownloadTask({.url = qEnvironmentVariable("CHILD_URL"),
                           .localPath = Folder(),
                           .saveName = "7.zip",
                           .onError = [](const QString&) {},
                           .onFinished = [] {}});
    Until([&] { return QFile::exists(Folder() + "/quit"); });
    http->setParent(QCoreApplication::instance());  // so that it is deleted after the threads have ended
}

class ChildTest : public DownloaderTest {
 protected:
    void Start() {
        auto environment = QProcessEnvironment::systemEnvironment();
        environment.insert("CHILD_FOLDER", Device::PersistentPath());
        environment.insert("CHILD_URL", _server->Url() + "p");
        _child.setProcessEnvironment(environment);
        _child.start(QCoreApplication::applicationFilePath(),
                     {"--gtest_also_run_disabled_tests", "--gtest_filter=*DISABLED_Child"});
    }
    QProcess _child;
};

TEST_F(ChildTest, TheApplicationDoesNotWaitForADownloadToEnd) {
    Offer("p", Zip(_files));
    _server->Add({.stall = 200000});
    Start();
    ASSERT_TRUE(Until([&] { return QFileInfo(Folder() + "/7.zip.temp").size() == 200000; }));
    Put(Folder() + "/quit");
    EXPECT_TRUE(_child.waitForFinished(20000));
}

TEST_F(ChildTest, AKilledApplicationCarriesOn) {
    Files many = _files;
    for (int i = 0; i < 1000; ++i) many[QString("small/%1").arg(i)] = "x";
    Offer("p", Zip(many));
    const auto killWhen = [&](const std::function<bool()>& condition) {
        Start();
        ASSERT_TRUE(Until(condition));
        _child.kill();
        _child.waitForFinished();
    };
    // Killed in the middle of the download.
    _server->Add({.stall = 200000});
    killWhen([&] { return QFileInfo(Folder() + "/7.zip.temp").size() == 200000; });
    // Killed while unpacking, after the download went on from there.
    killWhen([&] { return QFile::exists(Folder() + ".unpacking/small/100"); });
    EXPECT_EQ(LastRange(), "bytes=199999-");
    EXPECT_FALSE(QFile::exists(Folder() + "/a.jpg"));
    // After that, nothing is fetched again.
    const size_t calls = _server->Calls().size();
    EXPECT_EQ(Fetch("p"), "");
    EXPECT_EQ(_server->Calls().size(), calls);
    EXPECT_TRUE(Read(Folder()) == many);
    EXPECT_FALSE(QFile::exists(Folder() + ".unpacking"));
}
