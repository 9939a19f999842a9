/*
 * Sends photos of known stones through the search page to a simulated service, and checks the
 * phase in which the page ends and the stones it lists. A photo comes from the album or with a
 * dispatched command, and the answer becomes a list of stone ids ordered by similarity. Page,
 * Phase and Found look everything up anew on each call, since the page may open, close or start
 * over in between. The last tests cover the size of what is sent, refused addresses and the photos
 * that are improved for the device's album.
 */
#include <QTemporaryDir>

#include "engine/platform/Album.h"
#include "home/Home.h"
#include "home/Register.h"
#include "models/SearchModel.h"
#include "models/SearchSignals.h"
#include "models/StoneSignals.h"
#include "scene/Register.h"
#include "scene/search/IdentifyView.h"
#include "scene/search/ImageService.h"
#include "scene/search/ItemSearchStone.h"
#include "scene/search/Retouch.h"
#include "util/FileUtil.h"

using namespace engine;
using scene::IdentifyView, scene::ImageService;

namespace {

class PhotoSearch : public HomeTest {
 protected:
    PhotoSearch() {
        scene::BindLibrary(context);
        scene::BindSearch(context);
        home::BindSearch(context);
        Resize({2048, 1536});
    }
    QString Photo(const QString& stone) { return Copy("files/" + Sql().Find<data::TProduct>(stone)->img); }
    // Copies a photo, because the page deletes the one that it gets in the end.
    QString Copy(const QString& file) {
        // The new id in front keeps two copies of one photo apart; QFile::copy would not overwrite
        // the first.
        const QString copy = photos.filePath(util::FileUtil::GenerateGuid() + QFileInfo(file).fileName());
        QFile::copy(QStringLiteral(STONE_WORLD "/") + file, copy);
        return copy;
    }
    static IdentifyView* Page() { return qobject_cast<IdentifyView*>(View(ui::IdentifyUI())); }
    static IdentifyView::Phase Phase() {
        // Without a page the answer is Failed, so Ended is also true then, and a test has to check
        // for the phase it expects.
        return Page() ? Page()->property("phase").value<IdentifyView::Phase>() : IdentifyView::Failed;
    }
    static bool Ended() {
        return Until([] { return Phase() != IdentifyView::Searching; });
    }
    static QStringList Found() { return Inject<models::ISearchModel>()->CurrSearchResult->productList; }
    const QTemporaryDir photos;
};

TEST_F(PhotoSearch, FindsTheStoneInAPhoto) {
    records::UserInfo user = model->LocalUserInfo();
    // Gives the user a key that could travel along in a cookie, which the check of the headers
    // below rules out.
    user.AuthKey = "key";
    model->SetLocalUserInfo(user);
    ui::BaseView* menu = Menu(records::MainMenuType::SCENE);
    // The pick has to be prepared before the button asks for it.
    Album::AnswerNextPick({Photo("5219")});
    Press(menu, u"Top/CameraBtn");
    ASSERT_TRUE(Page());
    Pass(2);
    Shot("photo-searching");
    ASSERT_TRUE(Ended());
    EXPECT_EQ(Phase(), IdentifyView::Found);
    EXPECT_EQ(Found().at(0), "5219");
    testing_ui::Look("photo-found");

    const standin::Call call = server.Calls("img_cls").at(0);
    EXPECT_EQ(call["name"], "searchimg.jpg");
    EXPECT_EQ(call.FindFile("file")->fileName, "searchimg.jpg");
    EXPECT_FALSE(call.headers.contains("cookie")) << "the service is none of ours";

    data::TProduct opened;
    Inject<models::StoneProductDetailSignal2Cmd>()->AddListener(&context,
                                                                [&](data::TProduct stone) { opened = stone; });
    Tap(Child(FirstOfType<scene::ItemSearchStone>(Page()), u"Bg"));
    EXPECT_EQ(opened.id, "5219");

    Album::AnswerNextPick({Photo("5220")});
    Press(Page(), u"RestGetPhotoBtn");
    Pass(0.05);
    EXPECT_EQ(Phase(), IdentifyView::Searching);
    ASSERT_TRUE(Ended());
    EXPECT_EQ(Found().at(0), "5220");
    Press(Page(), u"Back");
    Pass(0.05);
    EXPECT_FALSE(Page());
    EXPECT_TRUE(View(ui::MainMenuUI()));
    EXPECT_EQ(QDir(util::Util::GetCachPaht()).entryList(QDir::Files), QStringList()) << "no copy of a photo stays";
}

TEST_F(PhotoSearch, OddAnswersEndWell) {
    using enum IdentifyView::Phase;
    // A key needs a dash, and the stone's id may stand on either side of it: slab-5202 and 5203-a
    // count, plain 5201 does not. An id without a stone, such as 1, is dropped even with the
    // highest value. Text after the number does no harm; nan, words and empty texts make the
    // result Unsure and leave the order as it was. With 0.5 the page reports Found, with 0.15 only
    // Unsure.
    const struct {
        standin::Fault fault;
        IdentifyView::Phase phase;
        QStringList found;
        QString told;
    } cases[] = {
        {{.body = R"({"data":[{"slab-5201":"0.31 x","slab-5202":"0.94 x","slab-1":"0.99 x"}]})"},
         Found,
         {"5202", "5201"}},
        {{.body = R"({"data":[{"5203-a":"0.5"}]})"}, Found, {"5203"}},
        {{.body = R"({"data":[{"slab-5201":"nan","slab-5202":"much","slab-5203":""}]})"},
         Unsure,
         {"5201", "5202", "5203"}},
        {{.body = R"({"data":[{"slab-5201":0.15}]})"}, Unsure, {"5201"}},
        {{.body = R"({"data":[{"5201":"0.9"}]})"}, Nothing, {}},
        {{.body = R"({"data":[]})"}, Nothing, {}},
        {{.body = R"({"message":"busy"})"}, Nothing, {}},
        {{.body = "<html>"}, Failed, {}},
        {{.status = 503}, Failed, {}, "识图服务暂时不可用，请稍后重试"},
        {{.cut = 20}, Failed, {}, "没有连上识图服务，请检查网络后重试"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.fault.body.toStdString() + std::to_string(c.fault.status));
        standin::Fault fault = c.fault;
        fault.path = "img_cls";
        fault.times = 0;
        server.ClearFaults({fault});
        Dispatch<models::PhotoSearchSignal2Cmd>(Photo("5201"));
        ASSERT_TRUE(Ended());
        EXPECT_EQ(Phase(), c.phase);
        // Plain Found is the phase inside this test, so the function needs its class in front.
        // After a failure the list is not compared.
        if (c.phase != Failed) EXPECT_EQ(PhotoSearch::Found(), c.found);
        if (c.phase == Unsure) {
            Pass(0.1);
            const QString told = GetText(FirstOfType<scene::ItemSearchStone>(Page()), u"Similarity");
            EXPECT_TRUE(told.contains(Sql().Find<data::TProduct>("5201")->name)) << told.toStdString();
        }
        EXPECT_EQ(Box() ? Message() : QString(), c.told);
        if (Box()) {
            // The photo must outlive the failure: closing the box searches again, and this answer
            // lets that search succeed.
            server.ClearFaults({{.path = "img_cls", .body = R"({"data":[{"5203-a":"0.5"}]})"}});
            Answer();  // the same photo once more
            EXPECT_TRUE(Until([&] { return Phase() == Found; }));
        }
        Pass(0.3);
        if (c.phase == Unsure || c.phase == Nothing) testing_ui::Look(QStringLiteral("photo-%1").arg(c.phase));
    }
}

TEST_F(PhotoSearch, ALaterPhotoCounts) {
    Resize({2400, 1080});
    server.Add({.path = "img_cls", .delay = 400});
    Dispatch<models::PhotoSearchSignal2Cmd>(Photo("5219"));
    // Waits until the first request has arrived, so that it takes the delay and not the second
    // one.
    ASSERT_TRUE(Until([this] { return server.Calls("img_cls").size() == 1; }));
    Dispatch<models::PhotoSearchSignal2Cmd>(Photo("5220"));
    ASSERT_TRUE(Ended());
    // The first answer is held back for 400 milliseconds; 600 more give it time to arrive, and it
    // must not replace the later result.
    QDeadlineTimer late(600);
    Until([&] { return late.hasExpired(); });
    EXPECT_EQ(Found().at(0), "5220");
    testing_ui::Look("photo-phone");

    // Searches with a file that is gone, and with one that is no picture.
    Dispatch<models::PhotoSearchSignal2Cmd>(QString("/nowhere.jpg"));
    EXPECT_EQ(Message(), "图片不存在!");
    Answer();
    Dispatch<models::PhotoSearchSignal2Cmd>(Copy("rows.json"));
    ASSERT_TRUE(Ended());
    EXPECT_EQ(Phase(), IdentifyView::Failed);
}

TEST_F(PhotoSearch, SendsSmallPhotosToSafePlacesOnly) {
    // The longer side is brought to 1728 and the other follows: 1000 * 1728 / 3000 = 576. Smaller
    // photos are not enlarged.
    EXPECT_EQ(ImageService::Fit({1000, 3000}), QSize(576, 1728));
    EXPECT_EQ(ImageService::Fit({3000, 1000}), QSize(1728, 576));
    EXPECT_EQ(ImageService::Fit({500, 400}), QSize(500, 400));

    Device::Override("imageService", "http://photos.example");
    const auto refused = ImageService::Post("/img_cls", "photo");
    // The plain http address is refused at once, without waiting for a connection.
    ASSERT_TRUE(refused.Done());
    EXPECT_FALSE(refused.Value().Ok());
}

TEST_F(PhotoSearch, ImprovesPhotosForTheDevicesOwnPage) {
    const QDir album(Device::AlbumPath());
    const auto improve = [&] { Events::Broadcast(scene::ReceotionIOsCaBack, Photo("5219"), 2); };
    improve();
    ASSERT_TRUE(Until([&] { return !album.entryList(QDir::Files).isEmpty(); }));
    EXPECT_FALSE(QImage(album.filePath(album.entryList(QDir::Files).at(0))).isNull());
    // Each round below waits for a log entry and takes it out, so the log must be empty before the
    // first.
    TakeLog();
    for (const char* body : {R"({"success":false})", R"({"data":{"download_url":"http://elsewhere.example/a.jpg"}})",
                             R"({"data":{"download_url":"file:///etc/hostname"}})"}) {
        server.Add({.path = "img_process", .body = body});
        improve();
        EXPECT_TRUE(Until([] { return !TakeLog().isEmpty(); })) << body;
    }
    // This is still the picture of the first call: the failed answer, the http link and the file
    // link have added none.
    EXPECT_EQ(album.entryList(QDir::Files).size(), 1);
}

}  // namespace
