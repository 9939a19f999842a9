/*
 * Drives the share dialogs through their buttons against a test server and judges the outcome by
 * the calls that server has counted, the text of the message box and the files that turn up in the
 * album. Sending to a friend leaves a .txt file there whose last line is the address of the shared
 * page. A fault is queued with server.Add before the press or broadcast that is to meet it, so the
 * order of these lines matters. Answers come later than the press, which is why the tests poll
 * with Until before they look.
 */
#include "models/ShareSignals.h"
#include "models/StoneSignals.h"
#include "records/ShareSmallToolData.h"
#include "scene/Register.h"
#include "share/PosterView.h"
#include "share/Share.h"

TEST_F(ShareTest, EachContactHasACodeOfItsOwn) {
    ui::BaseView* dialog = ShareCatalogue("1001");
    ASSERT_TRUE(dialog);
    // Picks a row and waits until the send button can be pressed again, the sign that a share for
    // this contact is ready. The result of the wait is not checked here; a share that never came
    // shows up in the counts below.
    const auto choose = [&](int row) {
        Press(dialog, u"Content/Infomation/Contact");
        Pass(0.3);
        if (row == 1) Look("share-contacts");
        Child<Dropdown>(dialog, u"Content/Infomation/Contact")->Choose(row);
        Until([&] { return Child<UIButton>(dialog, u"Content/WxFriend")->Interactable(); });
    };
    // The counts are compared with one another and not with fixed numbers, as opening the dialog
    // may already have made a call.
    const auto shares = [this] { return server.Calls("ThirdPrivate/sceneshare").size(); };
    const size_t first = shares();
    choose(1);
    const size_t second = shares();
    EXPECT_GT(second, first);
    // Both contacts have their share by now, so going to row 0 and back to row 1 must leave the
    // count where it was.
    choose(0);
    choose(1);
    EXPECT_EQ(shares(), second);

    // The shared page names the contact that the dialog shows, and no second share is made for it.
    Press(dialog, u"Content/WxFriend");
    ASSERT_TRUE(Until([] { return !InAlbum(".txt").isEmpty(); }));
    // trimmed() takes off a final newline, which would otherwise make lines.last() an empty string
    // instead of the address.
    const QStringList lines = QString::fromUtf8(util::FileUtil::ReadByte(InAlbum(".txt"))).trimmed().split('\n');
    EXPECT_TRUE(lines.contains("联系人:林砚秋"));
    EXPECT_TRUE(Open(lines.last()).contains("13800138000"));
    EXPECT_EQ(shares(), second);

    // The name of a design office contains the word for "design" already, so the title does not repeat it.
    const auto shareAs = [&](const QString& company) {
        // The new name is stored before the next dialog opens, so that its share is made with it.
        // The lambda holds dialog by reference: the checks after a call look at the new dialog.
        Press(dialog, u"Content/Button_Cancel");
        auto user = model->LocalUserInfo();
        user.EnterName = company;
        model->SetLocalUserInfo(user);
        dialog = ShareCatalogue("1002");
    };
    shareAs("砚霁设计");
    // With the usual ending 设计案例· the title would begin with 砚霁设计设计案例·.
    EXPECT_TRUE(server.Calls("ThirdPrivate/sceneshare").back()["title"].startsWith("砚霁设计案例·"));

    shareAs("砚霁空间设计与天然石材应用技术研究（上海）股份有限公司");
    Look("share-long-name");
    const QQuickItem* frame = Child(dialog, u"Content");
    const QQuickItem* way = Child(dialog, u"Content/WxFriend");
    EXPECT_GT(Child(dialog, u"Content/Text_Title")->height(), 100) << "two lines";
    // The button's edge is mapped into the coordinates of the frame, as its own begin at its own
    // corner. A title of two lines pushes the button down, and 60 must still be left below it.
    EXPECT_LE(way->mapRectToItem(frame, way->boundingRect()).bottom(), frame->height() - 60);
}

// The first dialog is closed before its share has arrived. The next dialog still waits for its own share.
TEST_F(ShareTest, AShareAnswersTheDialogThatAskedForIt) {
    // Returns while the answer is still held back. The uploads are counted before the broadcast,
    // so that an earlier one cannot end the wait.
    const auto open = [this](const char* room, int delay) {
        server.Add({.path = "sceneshareupload", .delay = delay});
        const size_t uploads = server.Calls("sceneshareupload").size();
        Events::Broadcast(models::SceneShareOriginal, Scene(room));
        EXPECT_TRUE(Until([&] { return server.Calls("sceneshareupload").size() > uploads; }));
        return Child<UIButton>(View(ui::ShareUI()), u"Content/WxFriend");
    };
    // The delays of 500 and 2500 let the first answer arrive while the second dialog is open and
    // still waiting.
    open("1001", 500);
    Press(View(ui::ShareUI()), u"Content/Button_Cancel");
    const QPointer<UIButton> friends = open("1002", 2500);
    // The share made first is that of the closed dialog. This is the moment at which it could
    // wrongly enable the button of the new one.
    ASSERT_TRUE(Until([] { return !Made().empty(); }));
    EXPECT_FALSE(friends->Interactable());
    ASSERT_TRUE(Until([&] { return friends->Interactable(); }));
    Press(View(ui::ShareUI()), u"Content/WxFriend");
    ASSERT_TRUE(Until([] { return !InAlbum(".txt").isEmpty(); }));
    const QStringList lines = QString::fromUtf8(util::FileUtil::ReadByte(InAlbum(".txt"))).trimmed().split('\n');
    EXPECT_TRUE(Open(lines.last()).contains(Scene("1002")->name));
}

// The parts run in a row on one album and one server. A box is answered before the next part goes
// on, as its message would otherwise be taken for the next one.
TEST_F(ShareTest, WhatGoesWrongIsToldAndCanBeTriedAgain) {
    // If the server refuses, the dialog stays, and the next press asks again.
    server.Add({.path = "sceneshareupload", .refusal = "分享次数已用完"});
    ui::BaseView* dialog = ShareCatalogue("1001");
    ASSERT_TRUE(dialog);
    ASSERT_TRUE(Box());
    EXPECT_EQ(Message(), "分享次数已用完");
    Answer();
    const QQuickItem* retry = Child(dialog, u"Content/Infomation/QRcode/Retry");
    EXPECT_TRUE(retry->isVisible()) << "in the place of the code";
    Look("share-failed");
    // The refusal was used up by the first upload, so this second one succeeds and the same press
    // goes on to send the share.
    Press(dialog, u"Content/WxFriend");
    EXPECT_FALSE(retry->isVisible());
    EXPECT_TRUE(Until([] { return !InAlbum(".txt").isEmpty(); }));

    // When the answer gets lost, the message does not ask the user to look for a share, as there is none to be found.
    server.Add({.path = "sceneshareupload", .cut = 5});
    Press(dialog, u"Content/Button_Cancel");
    dialog = ShareCatalogue("1001");
    ASSERT_TRUE(Box());
    EXPECT_FALSE(Message().contains("先查看")) << Message().toStdString();
    Answer();
    Press(dialog, u"Content/WxFriend");
    Pass(0.1);

    // The code for the poster does not arrive.
    EXPECT_TRUE(Until(
        [&] { return Child<Picture>(dialog, u"Content/Infomation/QRcode/Image")->GetStatus() == Picture::Ready; }));
    // Stored pictures would let the poster succeed without the network. The wait above comes
    // first, so that the dialog's own code is loaded before downloads begin to fail.
    QDir(Util::SharePath()).removeRecursively();
    server.Add({.path = "share-", .times = 0, .status = 500});
    const auto poster = [&] {
        // An open box is not enough to end the wait: its message must have a text before it can be
        // compared.
        SavePoster(dialog, "方案");
        Until([] { return Box() && !Message().isEmpty(); });
    };
    poster();
    EXPECT_EQ(Message(), "海报的图片未能下载，请检查网络后重试");
    Answer();
    EXPECT_FALSE(View(ui::ShareDownQRUI()));
    server.ClearFaults();

    // The album cannot be written.
    Device::Override("albumPath", "/proc/none");
    // The downloads work again, so the poster now gets as far as the album and fails there, with
    // another message than before.
    poster();
    EXPECT_TRUE(Message().startsWith("图片未能保存到相册"));
    Answer();
    // Sending to a friend writes a text into the same album, so it fails there too, but is told in
    // words of its own.
    Press(dialog, u"Content/WxFriend");
    EXPECT_EQ(Message(), "分享未能完成，请检查设备的存储空间");
    Answer();
    Device::Override("albumPath", {});

    // A user who has closed the dialog of a failed share gets no poster over the next room.
    Press(dialog, u"Content/Button_Cancel");
    server.Add({.path = "sceneshareupload", .refusal = "分享次数已用完"});
    dialog = ShareCatalogue("1002");
    Answer();
    // The delay leaves time to close the dialog before the answer. That Made() grows proves that
    // the share did arrive, so a missing poster view does not just mean that it is too early.
    server.Add({.path = "sceneshareupload", .delay = 500});
    const size_t before = Made().size();
    Press(dialog, u"Content/WxFriends");
    Press(dialog, u"Content/Button_Cancel");
    ASSERT_TRUE(Until([&] { return Made().size() > before; }));
    EXPECT_FALSE(FirstOfType<share::ShareFriendsView>(TestStage().Overlay()));

    // Nor is that user told that the share has failed.
    const size_t uploads = server.Calls("sceneshareupload").size();
    server.Add({.path = "sceneshareupload", .delay = 300, .refusal = "分享次数已用完"});
    Events::Broadcast(models::SceneShareOriginal, Scene("1003"));
    ASSERT_TRUE(Until([&] { return server.Calls("sceneshareupload").size() > uploads; }));
    Press(View(ui::ShareUI()), u"Content/Button_Cancel");
    // Until returns false when its time runs out, which is the wanted end here: the refusal
    // arrives and opens no box.
    EXPECT_FALSE(Until([] { return Box(); }, 2));

    // When a session ends, its dialogs close.
    server.Add({.path = "sceneshareupload", .ended = true});
    ShareCatalogue("1002");
    ASSERT_TRUE(Box());
    // Opened while the message about the session is still up, so that the answer to it has two
    // views to close.
    ui::ViewManager::Instance().Open(ui::MineShareInfoUI());
    Answer();
    EXPECT_FALSE(View(ui::ShareUI()));
    EXPECT_FALSE(View(ui::MineShareInfoUI()));
}

TEST_F(ShareTest, AStoneGoesAsALinkAndAToolsResultAsAPicture) {
    Events::Broadcast(models::ShareProductDetail, Sql().GetProductById("5201").value());
    ui::BaseView* dialog = View(ui::ShareProductUI());
    ASSERT_TRUE(dialog);
    Look("share-product");
    Press(dialog, u"Content/Poster");
    // For a stone this button leads to a message; in the tool's dialog below, the button of the
    // same name saves a picture.
    EXPECT_EQ(Message(), "敬请期待！");
    Answer();

    // Closing the cover cancels the share.
    server.Add({.path = "productShare", .delay = -1});
    // A delay of -1 holds the answer until ClearFaults. The call must have reached the server
    // before the cover is closed, and the answer is released afterwards, so that a share that was
    // not really cancelled would still write its file.
    Press(dialog, u"Content/WxFriend");
    ASSERT_TRUE(Until([this] { return server.Calls("productShare").size() == 1; }));
    Tap(Child(TestStage().Overlay(), u"WaitingMask/Card/Button_Close"));
    server.ClearFaults();
    EXPECT_FALSE(Until([] { return !InAlbum(".txt").isEmpty(); }, 1));

    server.Add({.path = "productShare", .delay = -1});
    // The second press comes while the first is unanswered. The 2 calls expected below are the
    // cancelled one from above and a single one from here.
    for (int i = 0; i < 2; ++i) Press(dialog, u"Content/WxFriend");
    server.ClearFaults();
    ASSERT_TRUE(Until([] { return !InAlbum(".txt").isEmpty(); }));
    EXPECT_EQ(server.Calls("productShare").size(), 2u) << "however often one taps while it is on its way";
    const QString address = QString::fromUtf8(util::FileUtil::ReadByte(InAlbum(".txt"))).trimmed().section('\n', -1);
    EXPECT_TRUE(Open(address).contains("金川云白")) << qPrintable(address);
    Press(dialog, u"Content/Button_Cancel");

    records::ShareSmallToolData made;
    made.texture = std::make_shared<Texture>(QImage(STONE_WORLD "/files/photos/bare-room.jpg"));
    made.products = "松林绿、暗夜流金、蜜蜡玉、金川云白、雪澜白、金丝白";
    Dispatch<models::ShowShareSmallToolSignal2Cmd>(made);
    dialog = View(ui::ShareSmallToolUI());
    ASSERT_TRUE(dialog);
    Press(dialog, u"Content/Poster");
    ASSERT_TRUE(Until([] { return !InAlbum(".png").isEmpty(); }));
    EXPECT_TRUE(InAlbum(".png").contains("QQ"));
    QImage(InAlbum(".png")).save("out/pictures/poster-tool.png");
    Press(dialog, u"Content/Button_Cancel");
    // Anything logged along the way fails the test, even if the checks above have passed.
    EXPECT_EQ(TakeLog(), QStringList());
}

TEST_F(ShareTest, TheTutorialEndsOverTheDialog) {
    scene::BindGuide(context);
    model->SceneGuide = 33;
    ui::BaseView* dialog = ShareCatalogue("1001");
    Pass(0.5);
    EXPECT_TRUE(View(ui::SceneGuideUI()));
    // The guide opens on top and must neither close nor replace the dialog, so the same pointer is
    // expected.
    EXPECT_EQ(View(ui::ShareUI()), dialog);
    model->SceneGuide = 0;
}
