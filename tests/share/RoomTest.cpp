/*
 * Shares rooms the way a user would and follows each share to where it ends up: the requests the
 * server received, the posters in the album, and the cases and logs the model lists. The open room
 * is shared by dispatching a command, while catalogue rooms and saved designs are shared by
 * broadcasting an event. In each case the share dialog appears, and its poster button becomes
 * usable once sharing has got far enough to be checked. Tests that share the open room set the
 * camera's samples to 0 and back to 4 at the end, because that setting is static and outlives the
 * test.
 */
#include "engine/scene/CameraView.h"
#include "engine/ui/Picture.h"
#include "models/PageState.h"
#include "scene/commands/DesignRow.h"
#include "share/MineShareCaseView.h"
#include "share/Share.h"
#include "testing/SmallDisk.h"
#include "ui/MenuBar.h"

// The design is shared as it is in the open room, not as the catalogue has the room.
TEST_F(ShareTest, WhatLiesInTheOpenRoomIsSharedAndListed) {
    engine::CameraView::SetSamples(0);
    const auto rooms =
        Sql().QueryList<data::TScene>("select * from TScene where type_id = 2 and rotation = '' limit 1");
    ASSERT_FALSE(rooms.empty());
    RoomTest::Open(rooms[0].id);
    // Emptying the log after the room has opened leaves the check at the end of the test to cover
    // only what sharing itself writes.
    TakeLog();  // the room has no page here
    Dispatch<models::SceneShareSignal2Cmd>();
    ASSERT_TRUE(Until([] { return View(ui::ShareUI()); }));
    ui::BaseView* dialog = View(ui::ShareUI());
    // The dialog is on screen before its buttons can be used. Waiting for the poster button also
    // puts the upload behind us, and back() on the next line needs at least one recorded call.
    ASSERT_TRUE(Until([&] { return Child<UIButton>(dialog, u"Content/Poster")->Interactable(); }));
    EXPECT_GT(server.Calls("sceneshareupload").back().FindFile("scene_zip")->bytes.size(), 100000);
    SavePoster(dialog, "这是一个很长很长的方案名称，长到一行放不下，只好分成两行来写");
    ASSERT_TRUE(Until([] { return !InAlbum(".png").isEmpty(); }));
    const QImage poster(InAlbum(".png"));
    poster.save("out/pictures/poster-room.png");
    EXPECT_EQ(poster.size(), QSize(2048, 2350));
    // Reads the code out of the finished poster and fetches the page at its address, so the whole
    // way from picture to page is covered. The page has to contain the catalogue's name of the
    // room, whatever title was typed for the poster.
    EXPECT_TRUE(Open(ReadCode(poster)).contains(rooms[0].name));

    EXPECT_EQ(model->GetShareLogList(2).size(), 1u);
    Until([] { return !View(ui::ShareDownQRUI()); });
    ui::ViewManager::Instance().Open(ui::MineShareLogUI());
    Child<ui::MenuBar>(View(ui::MineShareLogUI()), u"TopMenu")->ResetMenu(1);
    Look("share-records-plain");
    const auto cases = Cases(2);
    ASSERT_EQ(cases.size(), 1u);
    // The case keeps a picture of its own at 4:3, which is 814 rows lower than the poster checked
    // above.
    EXPECT_EQ(QImage(Util::SceneSharePath() + cases[0].pic).size(), QSize(2048, 1536));
    engine::CameraView::SetSamples(4);
    EXPECT_EQ(TakeLog(), QStringList());
}

// The user's session has ended in a room of the furniture zone, which guests can visit, too.
TEST_F(ShareTest, GuestsHearThatTheyHaveToSignInToShareARoom) {
    engine::CameraView::SetSamples(0);
    // The room is opened while the fixture's user is still signed in, so that sharing is the step
    // that meets the ended session.
    RoomTest::Open("1001");
    account::EndSession(*model);
    Dispatch<models::SceneShareSignal2Cmd>();
    EXPECT_TRUE(Until([] { return Box() && Message() == "登录用户才能分享，请先登录?"; }));
    engine::CameraView::SetSamples(4);
}

// Customers can turn the furniture on the shared page.
TEST_F(ShareTest, FurnitureIsSharedFromAllSides) {
    engine::CameraView::SetSamples(0);
    models::PageState::SetSurroundSceneShareFrames("4");
    // function_id is a list separated by commas. With a comma added at both ends, "7,31" becomes
    // ",7,31," and matches, whereas "131" becomes ",131," and does not.
    const auto rooms = Sql().QueryList<data::TScene>(
        "select * from TScene where type_id = 3 and ',' || function_id || ',' like '%,31,%' limit 1");
    ASSERT_FALSE(rooms.empty());
    RoomTest::Open(rooms[0].id);
    TakeLog();  // the room has no page here
    Dispatch<models::SceneShareSignal2Cmd>();
    const auto tells = [](const char* count) {
        QQuickItem* mask = OptionalChild(TestStage().Overlay(), u"WaitingMask");
        return mask && GetText(mask, u"Card/Text").endsWith(count);
    };
    // Waits for the first and the last count in this order. The counts between them are not asked
    // for, as they may pass between two looks at the mask.
    for (const char* count : {"1/4", "4/4"}) EXPECT_TRUE(Until([&] { return tells(count); }, 60)) << count;
    ASSERT_TRUE(Until([] { return View(ui::ShareUI()); }, 120));
    EXPECT_FALSE(OptionalChild(TestStage().Overlay(), u"WaitingMask"));
    ASSERT_TRUE(Until([&] { return !server.Calls("shareringscene").empty(); }));
    const standin::Call call = server.Calls("shareringscene").back();
    EXPECT_EQ(call["frames"], "4");
    EXPECT_GT(call.FindFile("file")->bytes.size(), 100000);
    ui::BaseView* dialog = View(ui::ShareUI());
    ASSERT_TRUE(Until([&] { return Child<UIButton>(dialog, u"Content/Poster")->Interactable(); }));
    Look("share-room-dialog");
    Press(dialog, u"Content/WxFriends");
    ASSERT_TRUE(Until([] { return !InAlbum(".png").isEmpty(); }));
    QImage(InAlbum(".png")).save("out/pictures/poster-furniture.png");
    EXPECT_TRUE(Open(ReadCode(QImage(InAlbum(".png")))).contains(rooms[0].name));
    EXPECT_EQ(model->GetShareLogList(2).size(), 1u);

    ui::ViewManager::Instance().Open(ui::MineShareCaseUI());
    Child<ui::MenuBar>(View(ui::MineShareCaseUI()), u"TopMenu")->ResetMenu(1);
    // The view, its cell and the picture in the cell appear one after the other, so each is
    // checked before the next is touched, and the wait ends only when the picture has loaded.
    EXPECT_TRUE(Until([] {
        const ui::BaseView* gallery = View(ui::MineShareCasePlaneUI());
        const auto cell = gallery ? gallery->findChild<share::ItemShareScene*>() : nullptr;
        return cell && Child<engine::Picture>(cell, u"RawImage")->GetStatus() == engine::Picture::Ready;
    })) << "with its picture";
    models::PageState::SetSurroundSceneShareFrames("12");
    engine::CameraView::SetSamples(4);
    EXPECT_EQ(TakeLog(), QStringList());
}

// If a room was shared without its picture, the gallery has one as soon as it can be fetched.
TEST_F(ShareTest, ThePictureOfACatalogueRoomIsFetchedAgain) {
    const QString thumb = Scene("1003")->thumb;
    // Each attempt during the first share has to fail, so this fault must not be used up by one
    // request. ClearFaults() lifts it before the second share.
    server.Add({.path = Util::GetFileNamePrefix(thumb), .times = 0, .status = 500});
    const auto hasPicture = [this] {
        return QFile::exists(Util::SceneSharePath() + model->GetOriginalShareCase("1003")->thumb);
    };
    // Sharing makes the case before any button is pressed, so closing the dialog is enough, and
    // hasPicture() can look the case up straight away.
    Press(ShareCatalogue("1003"), u"Content/Button_Cancel");
    EXPECT_FALSE(hasPicture());
    server.ClearFaults();
    Press(ShareCatalogue("1003"), u"Content/Button_Cancel");
    EXPECT_TRUE(hasPicture());
    EXPECT_EQ(Cases(1).size(), 1u);
}

// Shares a design from the list, with the pictures that were saved with it. A second share makes no second case.
TEST_F(ShareTest, ASavedDesignIsSharedAsItWasSaved) {
    const auto rooms = Sql().QueryList<data::TScene>("select * from TScene where type_id = 1 order by id limit 1");
    ASSERT_FALSE(rooms.empty());
    data::TSceneSavedCase saved;
    saved.id = "saved-1";
    saved.name = "三号方案";
    saved.sceneId = rooms[0].id;
    saved.type = 1;
    // Has to come before FilesOf(), which builds the paths from these names, and before the
    // insert, so that the row has the names too.
    scene::NamePictures(saved);
    const QStringList pictures = scene::FilesOf(saved, Util::SceneSavedPath());
    Sql().InsertOrReplace(saved);
    const auto listed = std::make_shared<data::SceneSaved>(rooms[0]);
    listed->id = saved.id;
    listed->name = saved.name;
    const QByteArray photo = util::FileUtil::ReadByte(STONE_WORLD "/files/photos/bare-room.jpg");
    // The first pass broadcasts twice, like a double tap, with 8 / 2 = 4 pictures on disk. The
    // second broadcasts once with 8 / 1 = 8.
    for (int taps : {2, 1}) {
        const int taken = 8 / taps;  // half of its pictures are missing at first, then all are taken anew
        // The digit after the photo makes the bytes of the two passes differ, so a copy left over
        // from the first pass fails the comparison in the second.
        for (const QString& picture : pictures.first(taken))
            util::FileUtil::SaveFile(picture, photo + QByteArray::number(taps));
        // The row in the database keeps the old name, so the name expected in the request can only
        // come from the design that is broadcast.
        if (taps == 1) listed->name = saved.name = "Villa Li";  // the user has renamed the design
        for (int i = 0; i < taps; ++i) Events::Broadcast(models::SceneShareSaved, models::ScenePtr(listed));
        ASSERT_TRUE(Until([] { return View(ui::ShareUI()); }));
        ui::BaseView* dialog = View(ui::ShareUI());
        ASSERT_TRUE(Until([&] { return Child<UIButton>(dialog, u"Content/Poster")->Interactable(); }));
        const standin::Call call = server.Calls("sceneshareupload").back();
        EXPECT_EQ(call["scene_id"], rooms[0].id);
        EXPECT_EQ(call["scene_name"], saved.name);
        // The archive has to grow with the pictures: more than 400000 bytes for four of them, more
        // than 800000 for eight.
        EXPECT_GT(call.FindFile("scene_zip")->bytes.size(), taken * 100000);
        const QStringList copies = scene::FilesOf(Cases(1)[0], Util::SceneSharePath());
        for (int i = 0; i < 8; ++i)
            EXPECT_EQ(util::FileUtil::ReadByte(copies[i]), util::FileUtil::ReadByte(pictures[i])) << i;
        Press(dialog, u"Content/Button_Cancel");
        EXPECT_FALSE(View(ui::ShareUI()));
    }
    ASSERT_EQ(Cases(1).size(), 1u);
    EXPECT_EQ(Cases(1)[0].name, saved.name);
    EXPECT_EQ(QDir(Util::SceneSharePath()).entryList(QDir::Dirs | QDir::NoDotAndDotDot).size(), 1);

    // If there is no room for the copies of the pictures, no case is made either.
    model->DeleteShareCase(Cases(1));
    SmallDisk disk(Util::SceneSharePath(), 256);
    // GTEST_SKIP returns from the test, so where no disk can be mounted only this last part is
    // left out. What stands above has been checked by then.
    if (!disk.IsMounted()) GTEST_SKIP() << SmallDisk::kWhy;
    Events::Broadcast(models::SceneShareSaved, models::ScenePtr(listed));
    ASSERT_TRUE(Until([] { return Box(); }));
    EXPECT_EQ(Message(), "请检查设备的存储空间后重新分享");
    Answer();
    EXPECT_EQ(Cases(1).size(), 0u);
    EXPECT_EQ(QDir(Util::SceneSharePath()).entryList(QDir::AllEntries | QDir::NoDotAndDotDot), QStringList());
}
