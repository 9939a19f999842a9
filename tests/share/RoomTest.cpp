#include "engine/scene/CameraView.h"
#include "scene/commands/ShareSceneCmd.h"
#include "share/Share.h"
#include "ui/MenuBar.h"
#include "util/AnalyticsMgr.h"

// The design goes out as it is, not the room of the catalogue.
TEST_F(ShareTest, WhatLiesInTheOpenRoomIsSharedAndListed) {
    engine::CameraView::SetSamples(0);
    const auto rooms = Sql().QueryList<data::TScene>("select * from TScene where type_id = 2 and rotation = '' limit 1");
    ASSERT_FALSE(rooms.empty());
    RoomTest::Open(rooms[0].id);
    TakeLog();  // the room has no page here
    Dispatch<models::SceneShareSignal2Cmd>();
    ASSERT_TRUE(Until([] { return View(ui::ShareUI()); }, 60));
    ui::BaseView* dialog = View(ui::ShareUI());
    ASSERT_TRUE(Until([&] { return Child<UIButton>(dialog, u"Content/Poster")->Interactable(); }));
    EXPECT_GT(server.Calls("sceneshareupload").back().FindFile("scene_zip")->bytes.size(), 100000);
    Press(dialog, u"Content/Poster");
    Tap(Child(Box(), u"Content/InputField_Message"));
    Type("这是一个很长很长的方案名称，长到一行放不下，只好分成两行来写");
    Answer("InputConfirm");
    ASSERT_TRUE(Until([] { return !InAlbum(".png").isEmpty(); }));
    const QImage poster(InAlbum(".png"));
    poster.save("out/pictures/poster-room.png");
    EXPECT_TRUE(Open(ReadCode(poster)).contains(rooms[0].name));

    EXPECT_EQ(model->GetShareLogList(2).size(), 1u);
    Until([] { return !View(ui::ShareDownQRUI()); });
    ui::ViewManager::Instance().Open(ui::MineShareLogUI());
    Child<ui::MenuBar>(View(ui::MineShareLogUI()), u"TopMenu")->ResetMenu(1);
    Look("share-records-plain");
    const auto cases = model->GetShareCaseList(2);
    ASSERT_EQ(cases.size(), 1u);
    EXPECT_EQ(QImage(Util::SceneSharePath() + cases[0].pic).size(), QSize(2048, 1536));
    engine::CameraView::SetSamples(4);
    EXPECT_EQ(TakeLog(), QStringList());
}

// Customers can turn it.
TEST_F(ShareTest, FurnitureIsSharedFromAllSides) {
    engine::CameraView::SetSamples(0);
    util::AnalyticsMgr::SetSurroundSceneShareFrames("4");
    const auto rooms = Sql().QueryList<data::TScene>("select * from TScene where type_id = 3 and ',' || function_id || ',' like '%,31,%' limit 1");
    ASSERT_FALSE(rooms.empty());
    RoomTest::Open(rooms[0].id);
    TakeLog();  // the room has no page here
    util::AnalyticsMgr::isSceneInside = true;  // as the page of the room says
    Dispatch<models::SceneShareSignal2Cmd>();
    ASSERT_TRUE(Until([] { return View(ui::ShareUI()); }, 120));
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
    util::AnalyticsMgr::isSceneInside = false;
    util::AnalyticsMgr::SetSurroundSceneShareFrames("12");
    engine::CameraView::SetSamples(4);
    EXPECT_EQ(TakeLog(), QStringList());
}
