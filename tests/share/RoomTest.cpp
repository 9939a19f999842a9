#include "engine/scene/CameraView.h"
#include "scene/commands/ShareSceneCmd.h"
#include "share/Share.h"
#include "util/AnalyticsMgr.h"

// The open room goes out with pictures of what lies in it.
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
