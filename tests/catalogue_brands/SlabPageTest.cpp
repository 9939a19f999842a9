/*
 * Opens the slab detail page against the test server and checks what a user gets from it: texts,
 * scrolling, cached pictures, the answer to an outdated request and saving to the album. A test
 * broadcasts a product id, waits until the page reports itself filled, and then reads the page's
 * parts by path. Answers put in with server.Add must come before the request they are meant for.
 * The tests count on such an answer serving one request, after which the server replies as usual.
 */
#include <QDir>

#include "Slabs.h"
#include "engine/platform/Device.h"
#include "engine/ui/ScrollArea.h"
#include "models/StoneSignals.h"
#include "ui/TipsBox.h"
#include "util/Util.h"

using namespace engine;

namespace {

constexpr const char* kSlab = "1581";

class SlabPageTest : public SlabTest {
 protected:
    // The view has to be open before the broadcast, because the id reaches the page through that
    // event. On return the answer may still be outstanding, so callers wait with Filled before
    // they read texts.
    ui::BaseView* Open(const QString& id = kSlab) {
        ui::ViewManager::Instance().Open(ui::StoneLandscapeDetailUI());
        Events::Broadcast(models::ZozUdiOpenDetailPages, id);
        return View(ui::StoneLandscapeDetailUI());
    }
    static QString Text(ui::BaseView* page, const char* part) {
        return GetText(page, QStringLiteral("ScrollView/Viewport/Content/ProductDetail/%1").arg(part));
    }
    static bool Filled(ui::BaseView* page) {
        return Until([page] { return page->property("filled").toBool(); });
    }
};

}  // namespace

TEST_F(SlabPageTest, ShowsWhatTheCatalogueTellsOfTheSlab) {
    Resize({2048, 1536});
    ui::BaseView* page = Open();
    ASSERT_TRUE(page);
    // Comes before the wait for Filled, to catch the page while its answer is outstanding.
    Shot("slab-waiting");
    ASSERT_TRUE(Filled(page));
    Look("slab-page");
    EXPECT_EQ(server.Calls("product-detail").back()["product_id"], kSlab);
    EXPECT_TRUE(Text(page, "Number").startsWith("规格："));
    EXPECT_TRUE(Text(page, "Number").endsWith("mm"));

    auto scroll = Child<ScrollArea>(page, u"ScrollView");
    // The finger goes from y 1400 up to 300, inside the 1536 high window. The 900 expected below
    // leaves some slack against the 1100 dragged.
    Drag(scroll, {1000, 1400}, {0, -1100});
    Pass(2);
    Look("slab-further-down");
    EXPECT_GT(scroll->Position(), 900);

    // A QPointer turns null when its object is destroyed, so this tells a deleted page from a
    // hidden one.
    const QPointer<ui::BaseView> gone = page;
    Press(page, u"TopMenu/BackBtn");
    Pass(0.1);
    EXPECT_FALSE(gone);
    EXPECT_FALSE(View(ui::StoneLandscapeDetailUI()));
}

TEST_F(SlabPageTest, KeepsThePicturesOfOneSlab) {
    const auto kept = [] { return QDir(util::Util::GetCachPaht() + "Slab").entryList(QDir::Files).size(); };
    // Waits until no more pictures have come for half a second, and returns their number.
    const auto settled = [&kept] {
        // No count equals -1, so the body runs at least once. With counts of 2, 4 and 4, last
        // becomes 2, then 4, and the third check ends the loop.
        for (qsizetype last = -1; last != kept();) {
            last = kept();
            // The condition never holds, so this lasts the full half second while downloads go on.
            Until([] { return false; }, 0.5);
        }
        return kept();
    };
    ASSERT_TRUE(Filled(Open()));
    ASSERT_TRUE(Until([&] { return kept() > 1; }));
    const auto all = settled();
    ASSERT_TRUE(Filled(Open()));
    EXPECT_EQ(settled(), all);
    // The failing answer brings no new pictures. The count is taken right after Open, so the old
    // ones must be gone as soon as the page is opened anew.
    server.Add({.path = "product-detail", .status = 500});
    Open();
    EXPECT_EQ(kept(), 0);
}

TEST_F(SlabPageTest, FitsAWidePhone) {
    Resize({2400, 1080});
    ASSERT_TRUE(Filled(Open()));
    Look("slab-page-phone");
}

TEST_F(SlabPageTest, TheAnswerForAnEarlierSlabIsVoid) {
    // The delay falls on the request for 1592, so its answer arrives after the one for 1581. The
    // 500 ms timer starts once the page is filled and outlasts the 300 ms.
    server.Add({.path = "product-detail", .delay = 300});
    Open("1592");
    ui::BaseView* page = Open();
    ASSERT_TRUE(Filled(page));
    const QString name = Text(page, "Name");
    QDeadlineTimer later(500);
    Until([&] { return later.hasExpired(); });
    EXPECT_EQ(Text(page, "Name"), name);
}

TEST_F(SlabPageTest, SaysWhenNothingComes) {
    server.Add({.path = "product-detail", .refusal = "没有"});
    ui::BaseView* page = Open();
    // The page must stay unfilled, so there is no change to wait for and the time simply passes.
    Pass(7);
    EXPECT_FALSE(page->property("filled").toBool());
    Look("slab-late");
}

TEST_F(SlabPageTest, TheFullPictureGoesIntoTheAlbum) {
    const QStringView button = u"ScrollView/Viewport/Content/ProductDetail/DloadBtn";
    // This product has no picture fields, so the download button has to be hidden.
    server.Add({.path = "product-detail", .body = R"({"status":1,"data":{"product":{"id":"1","name":"无图"}}})"});
    ui::BaseView* page = Open();
    ASSERT_TRUE(Filled(page));
    Look("slab-bare");
    EXPECT_FALSE(Child(page, button)->isVisible()) << "there is none";

    page = Open();
    ASSERT_TRUE(Filled(page));
    const auto saved = [] { return QDir(Device::AlbumPath()).entryList(QDir::Files).size(); };

    SignIn(Guest);
    Press(page, button);
    ASSERT_TRUE(Box());  // a guest is asked to sign in
    Answer("Cancel");
    EXPECT_EQ(saved(), 0);

    SignIn();
    server.Add({.path = "product/", .status = 404});
    Press(page, button);
    // A failed download opens no box, so the end of the button's busy state marks the moment to
    // check for the tip.
    Until([&] { return !Child<UIButton>(page, button)->Busy(); });
    EXPECT_FALSE(Box());
    EXPECT_TRUE(FirstOfType<ui::Tips>(TestStage().Overlay()));

    // The album cannot be written.
    const QString album = Device::AlbumPath();
    // A plain file takes the place of the album folder, so nothing can be saved inside it. It is
    // removed again below, and the last save must then work without the folder being there
    // beforehand.
    QDir(album).removeRecursively();
    ASSERT_TRUE(QFile(album).open(QIODevice::WriteOnly));
    Press(page, button);
    ASSERT_TRUE(Until([&] { return Box() != nullptr; }));
    EXPECT_EQ(Message(), "图片未能保存到相册，请检查设备的存储空间");
    Answer();
    QFile::remove(album);

    Press(page, button);
    ASSERT_TRUE(Until([&] { return Box() != nullptr; }));
    EXPECT_EQ(Message(), "图片下载成功！");
    EXPECT_EQ(saved(), 1);
}

TEST_F(SlabTest, ASlabIsLookedUpByItsNumber) {
    int found = 0;
    Inject<catalogue::DazIdeSearchForSignal2UI>()->AddListener(&context, [&] { ++found; });
    server.Add({.body = R"({"status":2})"});
    Dispatch<models::DazIdeSearchForSignal2Cmd>("YS-1581");
    // Waits the whole second, since status 2 must not raise the signal. Status 1 must raise it
    // afterwards.
    EXPECT_FALSE(Until([&] { return found > 0; }, 1));
    server.Add({.body = R"({"status":1})"});
    Dispatch<models::DazIdeSearchForSignal2Cmd>("YS-1581");
    EXPECT_TRUE(Until([&] { return found > 0; }));
    EXPECT_EQ(server.Calls("").back().path, "");
    EXPECT_EQ(server.Calls("").back()["dazIdee_ID"], "YS-1581");
}
