#include "share/Share.h"
#include "share/Poster.h"

TEST_F(ShareTest, APosterIsInTheAlbumAndItsCodeOpensThePage) {
    ui::BaseView* dialog = ShareCatalogue("1001");
    ASSERT_TRUE(dialog);
    Look("share-dialog");
    Press(dialog, u"Content/Poster");
    ASSERT_TRUE(Until([] { return Box(); }));
    Tap(Child(Box(), u"Content/InputField_Message"));
    Type("金川云白电视背景墙方案");
    Answer("InputConfirm");
    ASSERT_TRUE(Until([] { return !InAlbum(".png").isEmpty(); }));
    Look("share-album-page");
    const QImage poster(InAlbum(".png"));
    EXPECT_EQ(poster.size(), QSize(2048, 2350));
    poster.save("out/pictures/poster-album.png");
    const QString page = Open(ReadCode(poster));
    EXPECT_TRUE(page.contains("设计案例·")) << qPrintable(page);
    EXPECT_TRUE(Until([] { return !View(ui::ShareDownQRUI()); }, 20));
    EXPECT_EQ(TakeLog(), QStringList());
}

TEST_F(ShareTest, TheStyleOfTheRoomChoosesTheLookOfItsPoster) {
    struct Case {
        const char *style, *picture;
        share::PosterLook look;
    };
    for (const Case& c : {Case{"现代", "paper", share::PosterLook::Paper}, Case{"轻奢", "night", share::PosterLook::Night},
                          Case{"新中式", "scroll", share::PosterLook::Scroll}}) {
        const auto rooms = Sql().QueryList<data::TScene>(
            "select s.* from TScene s join TSceneStyle t on s.style_id = t.id where t.name = ? limit 1", {c.style});
        ASSERT_FALSE(rooms.empty()) << c.style;
        EXPECT_EQ(share::LookOf(rooms[0]), c.look) << c.style;
        ui::BaseView* dialog = ShareCatalogue(rooms[0].id);
        ASSERT_TRUE(dialog);
        const QString before = InAlbum(".png");
        Press(dialog, u"Content/WxFriends");
        ASSERT_TRUE(Until([&] { return InAlbum(".png") != before; }));
        const QImage poster(InAlbum(".png"));
        poster.save(QStringLiteral("out/pictures/poster-%1.png").arg(c.picture));
        EXPECT_EQ(poster.size(), QSize(1152, 1536));
        // The address stands beside the picture, too.
        const QString address = ReadCode(poster);
        EXPECT_TRUE(QString::fromUtf8(util::FileUtil::ReadByte(InAlbum(".txt"))).contains(address)) << qPrintable(address);
        EXPECT_TRUE(Open(address).contains(rooms[0].name)) << c.style;
        Press(dialog, u"Content/Button_Cancel");
        EXPECT_FALSE(View(ui::ShareUI()));
    }
    EXPECT_EQ(TakeLog(), QStringList());
}
