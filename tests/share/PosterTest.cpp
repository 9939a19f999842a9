/*
 * Checks posters on two ways: those saved through the dialog are loaded from the album, and others
 * come straight from share::Compose, without dialog or server. They are judged from outside, by
 * their size, by the number of colours in a rectangle, and by whether the address in the code can
 * be read. The last test lets the disk and the network fail and expects a whole poster or none.
 */
#include "sample/Files.h"
#include "share/Poster.h"
#include "share/Share.h"
#include "testing/SmallDisk.h"

// The number of colours in a part of the picture; it is 1 if only the background is there.
static qsizetype Colours(const QImage& picture, const QRect& place) {
    // The place must lie within the picture, as pixel() has no colour to give outside it. Both
    // edges count, since right() is left + width - 1: {65, 945, 590, 40} covers x from 65 to 654
    // and y from 945 to 984.
    QSet<QRgb> colours;
    for (int y = place.top(); y <= place.bottom(); ++y)
        for (int x = place.left(); x <= place.right(); ++x) colours << picture.pixel(x, y);
    return colours.size();
}

TEST_F(ShareTest, APosterIsInTheAlbumAndItsCodeOpensThePage) {
    ui::BaseView* dialog = ShareCatalogue("1001");
    ASSERT_TRUE(dialog);
    Look("share-dialog");
    SavePoster(dialog, "金川云白电视背景墙方案");
    ASSERT_TRUE(Until([] { return !InAlbum(".png").isEmpty(); }));
    Look("share-album-page");
    const QImage poster(InAlbum(".png"));
    EXPECT_EQ(poster.size(), QSize(1024, 1172));  // the catalogue has a small picture of the room
    poster.save("out/pictures/poster-album.png");
    EXPECT_GT(Colours(poster, {65, 945, 590, 40}), 1) << "the company's name";
    const QString page = Open(ReadCode(poster));
    EXPECT_TRUE(page.contains("设计案例·")) << qPrintable(page);
    // The view closes by itself, but possibly later than the file appears, hence the wait.
    EXPECT_TRUE(Until([] { return !View(ui::ShareDownQRUI()); }));
    EXPECT_EQ(TakeLog(), QStringList());
}

TEST_F(ShareTest, TheStyleOfTheRoomChoosesTheLookOfItsPoster) {
    struct Case {
        const char *style, *picture;
        share::PosterLook look;
    };
    for (const Case& c :
         {Case{"现代", "paper", share::PosterLook::Paper}, Case{"轻奢", "night", share::PosterLook::Night},
          Case{"新中式", "scroll", share::PosterLook::Scroll}}) {
        // Takes some room of the style instead of a fixed id. If the catalogue has none, the test
        // stops before rooms[0] is read.
        const auto rooms = Sql().QueryList<data::TScene>(
            "select s.* from TScene s join TSceneStyle t on s.style_id = t.id where t.name = ? limit 1", {c.style});
        ASSERT_FALSE(rooms.empty()) << c.style;
        EXPECT_EQ(share::LookOf(rooms[0]), c.look) << c.style;
        ui::BaseView* dialog = ShareCatalogue(rooms[0].id);
        ASSERT_TRUE(dialog);
        // Posters of earlier rounds stay in the album, so the new one is recognised by another
        // file name.
        const QString before = InAlbum(".png");
        Press(dialog, u"Content/WxFriends");
        ASSERT_TRUE(Until([&] { return InAlbum(".png") != before; }));
        const QImage poster(InAlbum(".png"));
        poster.save(QStringLiteral("out/pictures/poster-%1.png").arg(c.picture));
        EXPECT_EQ(poster.size(), QSize(1152, 1536));
        // A plain background has few colours; more than 100 show that a photo was drawn here.
        EXPECT_GT(Colours(poster, {100, 100, 700, 400}), 100) << c.style << ": the room";
        if (c.look == share::PosterLook::Scroll) {
            // The strip reaches from x 940 to 1139 and so stays inside the width of 1152.
            EXPECT_GT(Colours(poster, {940, 200, 200, 200}), 1) << "the title runs down beside it";
        }
        // The address is also in the text beside the picture.
        const QString address = ReadCode(poster);
        EXPECT_TRUE(QString::fromUtf8(util::FileUtil::ReadByte(InAlbum(".txt"))).contains(address))
            << qPrintable(address);
        EXPECT_TRUE(Open(address).contains(rooms[0].name)) << c.style;
        Press(dialog, u"Content/Button_Cancel");
        EXPECT_FALSE(View(ui::ShareUI()));
    }
    EXPECT_EQ(TakeLog(), QStringList());
}

// Texts of any length leave room for the code.
TEST(Poster, TheCodeOfEveryLookCanBeRead) {
    const QString address = "https://example.com/share/1024";
    share::Poster poster;
    poster.picture = QImage(STONE_WORLD "/files/photos/bare-room.jpg");
    poster.code = QImage::fromData(sample::QrCode(address));
    // With 4, a name of 10 characters grows to 40, and the other texts grow likewise.
    for (int length : {1, 4}) {
        poster.title = QStringLiteral("意大利灰（第 3 版）Living Room").repeated(length);
        poster.name = QStringLiteral("砚霁石业发展有限公司").repeated(length);
        poster.address = QStringLiteral("地址:福建省南安市水头镇砚霁路 8 号").repeated(length);
        poster.contact = QStringLiteral("联系人:林砚秋/13800138000").repeated(length);
        for (auto look : {share::PosterLook::Paper, share::PosterLook::Night, share::PosterLook::Scroll,
                          share::PosterLook::Album}) {
            poster.look = look;
            const QImage made = share::Compose(poster);
            // ReadCode returns an empty text if it finds no code, so a code that is covered or too
            // small fails here as well.
            EXPECT_EQ(ReadCode(made), address) << int(look) << " " << length;
            made.save(QStringLiteral("out/pictures/poster-texts-%1-%2.png").arg(int(look)).arg(length));
        }
    }
}

TEST_F(ShareTest, APosterIsWholeOrNotThereAtAll) {
    ui::BaseView* dialog = ShareCatalogue("1001");
    ASSERT_TRUE(dialog);
    // The disk is full in the album, or where the device keeps the poster before.
    for (const QString& folder : {Album(), Util::GetAlbumPath()}) {
        // The disk lives for one round, so the two folders are short of space in turn and not
        // together. If it cannot be mounted, GTEST_SKIP leaves the whole test, including the parts
        // below.
        SmallDisk disk(folder, 64);
        if (!disk.IsMounted()) GTEST_SKIP() << SmallDisk::kWhy;
        SavePoster(dialog, "方案");
        ASSERT_TRUE(Until([] { return Box() && !Message().isEmpty(); }));
        EXPECT_TRUE(Message().startsWith("图片未能保存到相册")) << folder.toStdString();
        Answer();
        // No poster was saved before in this test, so a file found here would be what is left of
        // the failed one.
        EXPECT_EQ(InAlbum(".png"), "");
        EXPECT_TRUE(Until([] { return !View(ui::ShareDownQRUI()); }));
    }
    // The pictures for the poster need no space on the disk: only the poster is kept.
    {
        // The stored pictures are removed so that they have to be fetched again, while the full
        // disk has no room to keep them.
        QDir(Util::SharePath()).removeRecursively();
        SmallDisk disk(Util::SharePath(), 64);
        disk.Fill();
        SavePoster(dialog, "方案");
        ASSERT_TRUE(Until([] { return !InAlbum(".png").isEmpty(); }));
        EXPECT_NE(ReadCode(QImage(InAlbum(".png"))), "");
        EXPECT_TRUE(Until([] { return !View(ui::ShareDownQRUI()); }));
    }
    // The user need not wait for a network that does not answer.
    QDir(Util::SharePath()).removeRecursively();
    // The downloads are held without an answer, so the view stays open until it is cancelled.
    // Stored pictures would need no request, which is why they were removed first.
    server.Add({.path = "share-", .times = 0, .delay = -1});
    SavePoster(dialog, "方案");
    ASSERT_TRUE(View(ui::ShareDownQRUI()));
    Look("share-poster-waits");
    Press(View(ui::ShareDownQRUI()), u"Cancel");
    EXPECT_FALSE(View(ui::ShareDownQRUI()));
    // Cancelling closes the poster's view alone; the dialog below it is still the same object.
    EXPECT_EQ(View(ui::ShareUI()), dialog);
}
