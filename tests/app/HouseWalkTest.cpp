// A flat from the first wall to the day when it is opened again.
#include "app/Design.h"
#include "diy/rooms/HouseScene.h"
#include "diy_plan/Plan.h"

namespace {

class HouseWalk : public Design, protected OnPlan {
 protected:
    using OnPlan::At;
    using OnPlan::House;
    static void Press(const QString& path) {
        Tap(Child(View(ui::DiyHomeViewUI()), path));
        Pass(0.5);
    }
    // Something of the panel falls on a place of the window.
    static void Carry(const QQuickItem* cell, QPointF to) {
        ASSERT_TRUE(cell);
        const QPointF from = cell->mapToItem(TestStage().contentItem(), {70, 70});
        Drag(TestStage().contentItem(), from, to - from, 20);
        Pass(0.3);
    }
    static void Hang(const char* item, QVector2D at) {
        Carry(Child(View(ui::DrawHouseViewUI()), QStringLiteral("List/Viewport/Content/%1").arg(QLatin1String(item))), At(at));
    }
    static void Pave(const char* stone, QPointF at) {  // the stone hangs beside the finger
        Carry(CellOf(View(ui::DiyHomeViewUI()), SqlMgr::Instance().Find<data::TProduct>(stone)->name), at + QPointF(99, 101));
    }
    static std::vector<records::MeshInfo> Stones() { return HouseScene::Instance()->GetDesignDM().info.list; }
};

}  // namespace

TEST_F(HouseWalk, AFlatIsDrawnFurnishedPavedAndOpenedAgain) {
    Arrive();
    Walk::Press(ui::MainMenuUI(), u"Bottom/AddProduct");
    ASSERT_TRUE(Arrives(ui::MineCloudStoneUI()));
    Walk::Press(ui::MineCloudStoneUI(), u"ProductScrollView/FilterPanel/PaiBanBtn");
    ASSERT_TRUE(Arrives(ui::DiyHomeViewUI()));
    Pass(0.5);

    // Four rooms round the middle of the screen. Fingers are not exact, keys are.
    OnPlan::Wall({-4.8f, -3.1f}, {3.9f, -3}, "9 0 0 0");
    OnPlan::Wall({4.2f, -3.1f}, {4.3f, 3}, "6 0 0 0");
    OnPlan::Wall({4.2f, 2.9f}, {-4.7f, 3});
    OnPlan::Wall({-4.8f, 2.9f}, {-4.7f, -3});
    OnPlan::Wall({0.2f, -3.1f}, {0.2f, 2.8f});
    OnPlan::Wall({-4.8f, 0}, {0.1f, 0.1f});
    OnPlan::Wall({0.2f, 0.6f}, {4.1f, 0.6f});
    Editor().HideCursor();
    EXPECT_EQ(Rooms(), "15.52 9.18 14.82 14.48");
    Step("house-01-walls");

    Press("Right/Rect/Btn_RightPopUp");
    Hang("door_single", {-4.7f, -2});
    Hang("door_sliding", {0.3f, -1});
    Hang("window_casement", {-2, 2.9f});
    Hang("window_floor", {2, -3});
    EXPECT_EQ(Editor().Items().GetGoodsDMList().size(), 4u);
    Step("house-02-doors");

    Press("Right/Rect/Menu/Tog_General");
    Step("house-03-stones");
    Pave("5219", At({-2.5f, -1.5f}));
    QTest::mouseClick(&TestStage(), Qt::LeftButton, {}, At({2.5f, 2}));  // beside the stones a tap chooses a floor
    Pass(0.5);
    EXPECT_TRUE(SceneMgr::Instance().Selected());
    Pave("5220", At({2.5f, 2}));
    Press("Bottom/Toggle_FourPiece");
    Step("house-04-paved");
    Pave("5202", At({2.5f, -2}));
    Press("Bottom/Toggle_Single");
    Step("house-05-single");
    // The tools of a room work in the house, too.
    Press("Left/Viewport/Content/Top_Layout/Tog_Rotate");
    QTest::mouseClick(&TestStage(), Qt::LeftButton, {}, At({-2.5f, -1}));
    Press("Left/Viewport/Content/Top_Layout/Tog_Move");
    DragAt({-2.5f, -1}, {-2, -1.5f});
    Press("Left/Viewport/Content/Top_Layout/Tog_Move");
    for (const records::MeshInfo& stone : Stones()) {
        if (stone.board.id != u"5219") continue;
        EXPECT_EQ(stone.rotateDegree, 45);
        EXPECT_NE(stone.boardDisplacement.x(), 0);
    }
    Step("house-05b-turned");

    Press("ViewModeGroup/Toggle_3D");
    Step("house-06-3d");
    Press("Right/Rect/Btn_RightPopUp");
    Pave("5202", {560, 790});
    Step("house-07-wall");
    EXPECT_EQ(Stones().size(), 3u);
    EXPECT_EQ(SceneMgr::Instance().Selected()->Type(), scene::ReviseType::DataGenWall);

    Press("ViewModeGroup/Toggle_2D");
    Press("ViewModeGroup/Toggle_3D");
    const QImage seen = See();
    Press("ViewModeGroup/Toggle_2D");
    Press("Right/Rect/Menu/Tog_Diy");
    Step("house-08-plan");
    const QString stones = WriteJson(Stones());
    for (int i = 0; i < 3; ++i) Press("Left/UndoRedo/Btn_Undo");
    EXPECT_EQ(Rooms(), "54");
    for (int i = 0; i < 3; ++i) Press("Left/UndoRedo/Btn_Redo");
    EXPECT_EQ(WriteJson(Stones()), stones);
    EXPECT_EQ(Editor().Items().GetGoodsDMList().size(), 4u);

    Press("Left/Viewport/Content/Top_Layout/Tog_Save");
    Answer("UnConfirm");
    Pass(0.3);
    Tap(Child(Box(), u"Content/InputField_Message"));
    Type(QStringLiteral("四室一厅"));
    Answer("InputConfirm");
    ASSERT_TRUE(Until([] { return Box() && GetText(Box(), u"Content/Text_Message") == u"保存方案成功"; }, 30));
    Answer("Confirm");
    Press("Left/Viewport/Content/Top_Layout/Tog_Clear");
    EXPECT_TRUE(House().WallList().empty());
    Press("Left/Viewport/Content/Top_Layout/Tog_Open");
    Step("house-09-designs");
    Tap(Child(View(ui::HouseDesignsViewUI()), u"Image/Scroll View/Viewport/Content/1/Open/Btn_Open"));
    Pass(0.5);
    Step("house-10-again");
    Press("ViewModeGroup/Toggle_3D");
    Step("house-11-3d-again");
    EXPECT_EQ(See(), seen);

    Press("ViewModeGroup/Toggle_2D");
    Press("Right/Rect/Menu/Tog_Diy");
    Press("Left/Viewport/Content/Top_Layout/Tog_Cut");
    Step("house-12-cutting");
    EXPECT_TRUE(View(ui::CuttingViewUI()) && View(ui::CommonProductViewUI())) << "with the stones beside it";
}
