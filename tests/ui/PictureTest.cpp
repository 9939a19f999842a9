/*
 * Loads pictures from a local test server into items on the stage and checks what arrives on
 * screen, what is kept in a folder of the device and how often the server was asked. A test orders
 * a picture, waits until the item no longer reports that it is waiting, and then compares status,
 * sizes, files and the server's list of calls. Faults added to the server beforehand make it
 * refuse, delay, cut or replace an answer. Later tests cover enciphered pictures, the boot picture
 * and the banner, which build on the same loading.
 */
#include <QBuffer>

#include "Controls.h"
#include "engine/platform/Device.h"
#include "standin/Standin.h"
#include "ui/BannerItem.h"
#include "ui/LoadServerImage.h"
#include "ui/TipsBox.h"
#include "util/AppConst.h"
#include "util/DesForImage.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using namespace engine;
using namespace testing_ui;
using namespace ui;
using util::Util;

namespace {

// Gives each test its own server and the banner folder. Members are built before the constructor
// body runs, so the server exists by the time it is put to use.
class ServerPictures : public Controls {
 protected:
    ServerPictures() {
        server.Use();
        // Replaces the answer of the device about its connection, so that the tests don't depend
        // on the network of the machine. The destructor takes the replacement back, also after the
        // test that pretends to be offline.
        Device::Override("reachability", "local");
    }
    ~ServerPictures() override { Device::Override("reachability", {}); }
    UIRawImage* Picture() { return Make<UIRawImage>("UIRawImage { width: 400; height: 300 }"); }
    // Tells only that loading is over, not that it went well, so callers still have to check the
    // status or the picture.
    static bool Ends(const UIRawImage* picture) {
        return Until([&] { return !picture->Waiting(); });
    }
    QString File(const QString& name) const { return folder + name; }

    standin::Server server;
    // File() joins folder and name without a separator, so this path has to end with one.
    const QString folder = Util::BannerPath();
};

}  // namespace

TEST_F(ServerPictures, AreDownloadedOnceAndThenComeFromTheDevice) {
    std::vector<bool> told;
    UIRawImage* picture = Picture();
    PictureOptions options;
    options.complete = [&](bool ok) { told.push_back(ok); };
    // The query belongs to the request but not to the file name: "banner/home-1.jpg?w=100" is kept
    // as home-1.jpg. Without a scale in the options, the item keeps its 400 x 300 although the
    // picture has 2000 x 546.
    picture->LoadAndSave("banner/home-1.jpg?w=100", folder, options);
    EXPECT_TRUE(picture->Waiting());
    ASSERT_TRUE(Ends(picture));
    EXPECT_EQ(picture->ImageSize(), QSize(2000, 546));
    EXPECT_EQ(picture->size(), QSizeF(400, 300));
    EXPECT_EQ(util::FileUtil::ReadByte(File("home-1.jpg")),
              util::FileUtil::ReadByte(QStringLiteral(STONE_WORLD "/files/banner/home-1.jpg")));

    // The same request on the same item is answered at once. The status is Ready without any
    // waiting, and the callback isn't told a second time, so the list still holds one entry.
    picture->LoadAndSave("banner/home-1.jpg?w=100", folder, options);  // a cell is filled anew
    EXPECT_EQ(picture->GetStatus(), engine::Picture::Ready);
    EXPECT_EQ(told, std::vector<bool>{true});

    // Another one finds the file, and it appears without fading in.
    UIRawImage* again = Picture();
    // A full address and a relative one lead to the same file, which is why the server still
    // counts a single call for home-1 afterwards.
    again->LoadAndSave(server.Url() + "banner/home-1.jpg", folder);
    ASSERT_TRUE(Ends(again));
    EXPECT_EQ(again->Shown(), 1);
    EXPECT_EQ(server.Calls("home-1").size(), 1u);

    // The suffix goes between name and extension: home-2.jpg with "_small" becomes
    // home-2_small.jpg.
    again->LoadAndSave(server.Url() + "banner/home-2.jpg", folder, {.suffix = "_small"});
    ASSERT_TRUE(Ends(again));
    EXPECT_TRUE(QFile::exists(File("home-2_small.jpg")));
}

TEST_F(ServerPictures, GiveTheirShapeToTheItem) {
    // The missing side follows from 2000 x 546 and is cut to whole numbers. Width 1380 gives 1380
    // * 546 / 2000 = 376.7, so 376; height 300 gives 1098.9, so 1098; inside 500 x 500 the width
    // limits, and 136.5 becomes 136.
    const std::pair<PictureOptions, QSizeF> cases[] = {
        {{.scale = Util::ByWidth, .width = 1380}, {1380, 376}},
        {{.scale = Util::ByHeight, .height = 300}, {1098, 300}},
        {{.scale = Util::Inside, .width = 500, .height = 500}, {500, 136}},
    };
    for (const auto& [options, size] : cases) {
        // The scale decides the size whether or not the item had one of its own before.
        for (const char* qml : {"UIRawImage {}", "UIRawImage { width: 400; height: 300 }"}) {
            auto picture = Make<UIRawImage>(qml);
            picture->LoadAndSave("banner/home-1.jpg", folder, options);
            ASSERT_TRUE(Ends(picture));
            EXPECT_EQ(picture->size(), size) << qml;
        }
    }
}

TEST_F(ServerPictures, ThatDoNotArriveAreNotKept) {
    // Three ways to get no picture: a refusal, an answer that arrives whole but isn't an image,
    // and a transfer that ends early. Only looking at the content reveals the second.
    const std::pair<const char*, standin::Fault> faults[] = {
        {"no file", {.path = "home-1", .status = 404}},
        {"a page in its place", {.path = "home-1", .body = "<html>Please sign in</html>"}},
        {"cut", {.path = "home-1", .times = 0, .cut = 9000}},
    };
    for (const auto& [what, fault] : faults) {
        server.Add(fault);
        // Starts as true, so that false afterwards proves that the callback has run.
        bool ok = true;
        UIRawImage* picture = Picture();
        PictureOptions options;
        options.complete = [&](bool loaded) { ok = loaded; };
        picture->LoadAndSave("banner/home-1.jpg", folder, options);
        ASSERT_TRUE(Ends(picture)) << what;
        EXPECT_FALSE(ok) << what;
        EXPECT_EQ(picture->GetStatus(), engine::Picture::Failed) << what;
        EXPECT_FALSE(QFile::exists(File("home-1.jpg"))) << what;
        server.ClearFaults();
        // The same item has to recover once the server answers properly; a failure must not stick
        // to it or to the address.
        picture->LoadAndSave("banner/home-1.jpg", folder);
        ASSERT_TRUE(Ends(picture)) << what;
        EXPECT_EQ(picture->GetStatus(), engine::Picture::Ready) << what;
        // Without this the next case would find the file in the folder and never meet its fault.
        util::FileUtil::DeleteFile(File("home-1.jpg"));
    }
    // A name that leaves the folder.
    UIRawImage* picture = Picture();
    // The last part of the path would be the file name, and ".." is none. The request is dropped
    // at once, so there is nothing to wait for and the status is Empty rather than Failed.
    picture->LoadAndSave("banner/..", folder);
    EXPECT_EQ(picture->GetStatus(), engine::Picture::Empty);
}

TEST_F(ServerPictures, ComeByThemselvesWhenTheLineIsBack) {
    server.Add({.path = "home-1", .status = 503});
    server.Add({.path = "home-2", .status = 503});
    UIRawImage *shown = Picture(), *hidden = Picture();
    QList<bool> told;
    // The callback can run more than once for a single request: first with false when the try
    // fails, then with true when a later try brings the picture.
    shown->LoadAndSave("banner/home-1.jpg", folder, {.complete = [&told](bool ok) { told << ok; }});
    hidden->LoadAndSave("banner/home-2.jpg", folder);
    ASSERT_TRUE(Ends(shown) && Ends(hidden));
    // Hidden only after its first try has failed. From here on it must not ask again until it is
    // visible, hence the single call for home-2 even after the other picture has come.
    hidden->setVisible(false);
    EXPECT_EQ(told, QList{false});
    EXPECT_TRUE(Until([&] { return shown->GetStatus() == engine::Picture::Ready; }));
    EXPECT_EQ(told, (QList{false, true})) << "a button that waits for it can be used now";
    EXPECT_EQ(server.Calls("home-2").size(), 1u);
    hidden->setVisible(true);
    EXPECT_TRUE(Until([&] { return hidden->GetStatus() == engine::Picture::Ready; }));

    // A 503 may pass and is tried again, but a 404 is a definite answer. Even a long time later
    // there has been just one call.
    server.Add({.path = "home-3", .times = 0, .status = 404});
    UIRawImage* none = Picture();
    none->LoadAndSave("banner/home-3.jpg", folder);
    ASSERT_TRUE(Ends(none));
    Pass(70);
    EXPECT_EQ(server.Calls("home-3").size(), 1u) << "a refusal is no missing line";

    // The server may need longer than a first try lasts.
    server.Add({.path = "home-2", .times = 0, .delay = -1});
    // The part above has saved this picture, and with the file in place the server would not be
    // asked.
    QFile::remove(File("home-2.jpg"));
    UIRawImage* slow = Picture();
    slow->LoadAndSave("banner/home-2.jpg", folder);
    // The first try has been given up by now. After 45 more, a later try is still waiting, so it
    // is allowed to last longer than the first.
    Pass(11);
    EXPECT_EQ(slow->GetStatus(), engine::Picture::Failed);
    Pass(45);
    EXPECT_TRUE(slow->Waiting());
    server.ClearFaults();
    EXPECT_TRUE(Until([&] { return slow->GetStatus() == engine::Picture::Ready; }));
}

TEST_F(ServerPictures, ADamagedFileIsDownloadedAnew) {
    // Begins like a JPEG but holds no image, so the existence of the file alone must not count as
    // success.
    util::FileUtil::SaveFile(File("home-1.jpg"), "\xFF\xD8 cut short");
    UIRawImage* picture = Picture();
    picture->LoadAndSave("banner/home-1.jpg", folder);
    ASSERT_TRUE(Ends(picture));
    EXPECT_EQ(picture->ImageSize(), QSize(2000, 546));
}

TEST_F(ServerPictures, TheLastRequestWins) {
    // The delay lets the answer to the first request arrive after the one to the second.
    server.Add({.path = "home-1", .delay = 300});
    std::vector<int> told;
    const auto ended = [&](int which) {
        PictureOptions options;
        options.complete = [&told, which](bool) { told.push_back(which); };
        return options;
    };
    UIRawImage* picture = Picture();
    picture->LoadAndSave("banner/home-1.jpg", folder, ended(1));
    picture->LoadAndSave("banner/custom-1.jpg", folder, ended(2));
    ASSERT_TRUE(Ends(picture));
    // A second item waits for the delayed picture, which makes sure that it has arrived before the
    // first item is checked. The extra time leaves room for a late delivery, which would show as
    // 2000 x 546 or as a 1 in the list.
    UIRawImage* other = Picture();
    other->LoadAndSave("banner/home-1.jpg", folder);
    ASSERT_TRUE(Ends(other));
    Pass(0.5);
    EXPECT_EQ(picture->ImageSize(), QSize(1800, 400));
    EXPECT_EQ(told, std::vector<int>{2});
}

TEST_F(ServerPictures, OfCellsThatScrolledAwayGiveWay) {
    // Slow answers keep the first downloads running while the cells are being hidden.
    server.Add({.path = "pave", .times = 0, .delay = 200});
    std::vector<UIRawImage*> cells;
    const auto fill = [&](const char* name) {
        for (const char* scheme : {"401", "403"}) {
            cells.push_back(Picture());
            // Both schemes use the same file names, so each needs a folder of its own.
            cells.back()->LoadAndSave(QStringLiteral("pave/%1/%2.jpg").arg(scheme, name), Util::GetPavePath(scheme));
        }
    };
    // Fills cells 0 to 7, two for each name, so cells 6 and 7 are the two schemes of case_2_small.
    // The thumbs that follow are cells 8 and 9.
    for (const char* name : {"case_1", "case_2", "case_1_small", "case_2_small"}) fill(name);
    for (UIRawImage* cell : cells) cell->setVisible(false);
    fill("thumb");
    ASSERT_TRUE(Until([&] {
        return cells[8]->GetStatus() == engine::Picture::Ready && cells[9]->GetStatus() == engine::Picture::Ready;
    }));
    // At most four downloads had started before the cells were hidden, and the two visible thumbs
    // make six. The other hidden cells have to stay in the queue.
    EXPECT_LE(server.Calls("pave").size(), 6u) << "four at a time, and no more of those";

    // Becoming visible moves a waiting cell ahead of its hidden neighbour, although that one was
    // ordered earlier.
    cells[7]->setVisible(true);
    ASSERT_TRUE(Until([&] { return cells[7]->GetStatus() == engine::Picture::Ready; }));
    EXPECT_TRUE(cells[6]->Waiting());
}

TEST_F(ServerPictures, ProtectedOnesStayEnciphered) {
    QImage image(300, 200, QImage::Format_RGB32);
    image.fill(Qt::darkGreen);
    QBuffer png;
    image.save(&png, "PNG");
    const QByteArray enciphered = util::DesForImage::DesEncodeFile(png.data());
    const QString world = Device::PersistentPath() + "/world/";
    util::FileUtil::SaveFile(world + "files/board.png", enciphered);
    for (const char* rows : {"rows.json", "replies.json"})
        QFile::link(QStringLiteral(STONE_WORLD "/") + rows, world + rows);
    // The second server gets a folder of its own with the enciphered picture in it. It isn't the
    // one in use, so the request below needs its full address.
    standin::Server::Options options;
    options.world = world;
    standin::Server other(options);
    // The first round downloads and the second finds the file. Both have to decipher for display
    // only and leave the bytes in the folder as they came.
    for (int again = 0; again < 2; ++again) {
        UIRawImage* picture = Picture();
        picture->LoadAndSave(other.Url() + "board.png", folder, {.isDesImg = true});
        ASSERT_TRUE(Ends(picture));
        EXPECT_EQ(picture->ImageSize(), QSize(300, 200));
        EXPECT_EQ(util::FileUtil::ReadByte(File("board.png")), enciphered);
    }
}

TEST_F(ServerPictures, AFileOfTheUserThatCannotBeReadIsTold) {
    UIRawImage* picture = Picture();
    // Load reads a given file and tells the user about a failure with a box, which the test
    // removes from the overlay at the end.
    picture->Load(File("nowhere.jpg"));
    ASSERT_TRUE(Ends(picture));
    auto box = FirstOfType<TipsBox>(TestStage().Overlay());
    ASSERT_TRUE(box);
    EXPECT_EQ(GetText(box, u"Content/Text_Message"), "加载失败，请重新加载！");
    Destroy(box);
}

TEST_F(ServerPictures, TheServerChoosesTheBootPicture) {
    // The url is the picture to fall back on; the server may name another one.
    const char* const boot = "LoadServerImage { width: 400; height: 300; url: 'banner/loading-1.jpg'; delLanch: true }";
    auto launch = new QQuickItem(TestStage().Overlay());
    launch->setObjectName("LaunchCanvas");
    const QPointer<QQuickItem> launching = launch;
    server.Add({.path = "tabletbootadimg", .body = R"({"status":1,"data":{"url":"banner/loading-2.jpg"}})"});
    auto picture = Make<LoadServerImage>(boot);
    ASSERT_TRUE(Until([&] { return picture->GetStatus() == engine::Picture::Ready; }));
    EXPECT_TRUE(QFile::exists(Util::ServerImagePath() + "loading-2.jpg"));
    EXPECT_FALSE(OptionalChild(TestStage().Overlay(), u"LaunchCanvas"));
    // Counts loading-1 and loading-2 together, so one call means that the fallback wasn't fetched
    // as well.
    EXPECT_EQ(server.Calls("loading").size(), 1u);

    // Whatever goes wrong with the question, the page has its picture, and the file is renewed for the next start.
    for (const standin::Fault& fault :
         {standin::Fault{.status = 500}, standin::Fault{.body = "<html>"}, standin::Fault{.body = R"({"status":0})"}}) {
        // The list holds constant elements, so the path is set on a copy.
        standin::Fault on = fault;
        on.path = "tabletbootadimg";
        server.Add(on);
        auto next = Make<LoadServerImage>(boot);
        ASSERT_TRUE(Until([&] { return next->GetStatus() == engine::Picture::Ready; }));
    }
    EXPECT_TRUE(Until([&] { return server.Calls("loading-1").size() > 1; }));
    // Without a connection the picture can only come from the file that an earlier start has left.
    Device::Override("reachability", "none");
    auto offline = Make<LoadServerImage>(boot);
    ASSERT_TRUE(Until([&] { return offline->GetStatus() == engine::Picture::Ready; }));
}

TEST_F(ServerPictures, ABannerLeadsSomewhere) {
    auto banner = Make<BannerItem>("BannerItem { width: 1000; height: 273 }");
    QStringList opened;
    // The banner is set up twice, as when a cell is used again. If the first handler stayed
    // connected, the second tap would open two links and the list would have three entries.
    for (int again = 0; again < 2; ++again) {
        banner->Init({"banner/home-1.jpg", "stone"}, [&](const QString& link) { opened << link; });
        ASSERT_TRUE(
            Until([&] { return Child<UIRawImage>(banner, u"RawImage")->GetStatus() == engine::Picture::Ready; }));
        Tap(banner);
    }
    EXPECT_EQ(opened, QStringList({"stone", "stone"}));
    EXPECT_EQ(util::AppConst::SceneCustomNew(), 0);  // a banner does not change this preference
}
