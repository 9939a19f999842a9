// A flat from its first wall until it is opened again.
#include "app/Design.h"
#include "house/plan/Labels.h"
#include "house/rooms/HouseScene.h"
#include "house_plan/Plan.h"
#include "scene/core/Products.h"
#include "testing/Difference.h"

namespace {

// Joins the page helpers of Design with the drawing helpers of OnPlan. Wall and At take places on
// the plan, while Carry and PullDown take points of the window, so At stands between them whenever
// something is dropped on the plan.
class HouseWalk : public Design, protected OnPlan {
 protected:
    using OnPlan::At;
    using OnPlan::House;
    // Hides the inherited Press, which takes a page first; here the path is looked up in the house
    // page, and other pages need Walk::Press. The default argument is evaluated at the call, so
    // Tap gets the line of the test and not of this helper.
    static void Press(const QString& path, std::source_location line = std::source_location::current()) {
        Tap(Child(View(ui::DiyHomeViewUI()), path), line);
        Pass(0.5);
    }
    // Drags an item of the panel to a place of the window.
    static void Carry(const QQuickItem* cell, QPointF to) {
        // A failed ASSERT ends just this helper. The test itself runs on, and a later expectation
        // will fail as well.
        ASSERT_TRUE(cell);
        const QPointF from = cell->mapToItem(TestStage().contentItem(), {70, 70});
        Drag(TestStage().contentItem(), from, to - from, 20);
        Pass(0.3);
    }
    // Drags an item out of a list that has nothing to scroll; the finger first moves down.
    static void PullDown(const QQuickItem* cell, QPoint to) {
        ASSERT_TRUE(cell);
        const QPoint from = cell->mapToItem(TestStage().contentItem(), {70, 70}).toPoint();
        Fingertip finger(from);
        // Three moves: 60 down, halfway, and the target. From (100, 200) to (500, 600) the finger
        // goes over (100, 260) and (300, 400).
        for (const QPoint at : {from + QPoint(0, 60), (from + to) / 2, to}) {
            finger.To(at, 1);
            Pass(0.1);
        }
        finger.Up();
        Pass(0.3);
    }
    static void Hang(const char* item, QVector2D at) {
        Carry(Child(View(ui::DrawHouseViewUI()), QStringLiteral("List/Viewport/Content/%1").arg(QLatin1String(item))),
              At(at));
    }
    // The list is searched by the name of a product, so the id is first turned into its name. The
    // offset is added to the target: a stone meant for (560, 790) needs the finger at (659, 891).
    static void Pave(const char* stone, QPointF at) {  // the stone hangs beside the finger
        Carry(CellOf(View(ui::DiyHomeViewUI()), SqlMgr::Instance().Find<data::TProduct>(stone)->name),
              at + QPointF(99, 101));
    }
    static std::vector<records::MeshInfo> Stones() { return HouseScene::Instance()->GetDesignDM().info.list; }
    // The whole design except for the places of its pictures, as a saved design has copies of them.
    static QString All() {
        // Before saving and after opening, the design passes through the same steps, so the two
        // texts can be compared directly. The chained assignment in forget clears both fields, and
        // the stones inside patterns need it as much as the loose ones.
        records::DesignDM design = HouseScene::Instance()->GetDesignDM();
        const auto forget = [](records::MeshInfo& stone) { stone.board.texUrl = stone.board.productDir = QString(); };
        for (records::MeshInfo& stone : design.info.list) forget(stone);
        for (records::HpInfo& pattern : design.info.hpList) {
            pattern.angle = {};  // 180 degrees are -180, too
            for (records::MeshInfo& piece : pattern.dict) forget(piece);
        }
        return WriteJson(design);
    }
    // The lengths on the rulers along the four sides of the flat.
    static QString Rulers() {
        QStringList sides;
        for (int side = 0; side < 4; ++side) {
            const std::vector<QVector2D> marks = House().GetStaffGauge(side);
            QStringList lengths;
            // A length lies between two neighbouring marks, so three marks give two lengths, such
            // as 5000+4000. The loop starts at 1 and does not run for a side with fewer than two
            // marks.
            for (size_t i = 1; i < marks.size(); ++i) lengths << LengthText(marks[i].distanceToPoint(marks[i - 1]));
            sides << lengths.join(u'+');
        }
        return sides.join(u' ');
    }
    // Saves a waterjet pattern as the user's own.
    static void MakePattern(const QString& name) {
        data::TCustomizeProduct pattern = scene::CreateCustomizeProduct();
        pattern.name = name;
        pattern.type = int(records::BoardType::MOSAIC);
        pattern.width = pattern.height = 1200;
        const auto picture = Texture::FromFile(QStringLiteral(STONE_WORLD "/files/border/501/case_1.jpg"));
        const auto saving = scene::SaveCustomizeProduct(pattern, {.picture = picture});
        // Saving runs on beside the frames, so the helper waits for its end before anyone looks
        // for the pattern.
        ASSERT_TRUE(Until([&] { return saving.Done(); }));
    }
};

}  // namespace

// One long walk in which each stage builds on the state that the one before has left: walls,
// furniture, stones, the 3D view, undo, saving, clearing and opening again. The counts and texts
// near the end depend on every object placed earlier, so an added stone or wall changes
// expectations far below.
TEST_F(HouseWalk, AFlatIsDrawnFurnishedPavedAndOpenedAgain) {
    Arrive();
    MakePattern(QStringLiteral("团花"));
    Walk::Press(ui::MainMenuUI(), u"Bottom/AddProduct");
    ASSERT_TRUE(Arrives(ui::MineCloudStoneUI()));
    Walk::Press(ui::MineCloudStoneUI(), u"ProductScrollView/FilterPanel/PaiBanBtn");
    ASSERT_TRUE(Arrives(ui::DiyHomeViewUI()));
    Pass(0.5);

    // Draws four rooms round the middle of the screen. Fingers are not exact, typed lengths are.
    OnPlan::Wall({-4.8f, -3.1f}, {3.9f, -3}, "9 0 0 0");
    // The stroke is about 6.1 long, but the typed digits make the wall 6000. With the 9000 of the
    // first wall this fixes the outline at 9 by 6.
    OnPlan::Wall({4.2f, -3.1f}, {4.3f, 3}, "6 0 0 0");
    OnPlan::Wall({4.2f, 2.9f}, {-4.7f, 3});
    OnPlan::Wall({-4.8f, 2.9f}, {-4.7f, -3});
    // The three inner walls come last, and the undo steps further down rely on that order. This
    // one splits the width into 5000 and 4000; the next two divide the left and the right half.
    OnPlan::Wall({0.2f, -3.1f}, {0.2f, 2.8f});
    OnPlan::Wall({-4.8f, 0}, {0.1f, 0.1f});
    OnPlan::Wall({0.2f, 0.6f}, {4.1f, 0.6f});
    Editor().HideCursor();
    // The areas follow from the rulers below: 5 x 3.105 is 15.525, 4 x 2.295 is 9.18, 4 x 3.705 is
    // 14.82 and 5 x 2.895 is 14.475. Together they make the 54 of the whole flat.
    EXPECT_EQ(Rooms(), "15.52 9.18 14.82 14.48");
    EXPECT_EQ(Rulers(), "5000+4000 4000+5000 3105+2895 2295+3705");
    Step("house-01-walls");

    Press("Right/Rect/Btn_RightPopUp");
    Hang("door_single", {-4.7f, -2});
    Hang("door_sliding", {0.3f, -1});
    Hang("window_casement", {-2, 2.9f});
    Hang("window_floor", {2, -3});
    Hang("sofa", {4, -1.5f});
    Hang("bed", {-2, 0.2f});
    EXPECT_EQ(Editor().Items().GetGoodsDMList().size(), 6u);
    Step("house-02-furniture");

    Press("Right/Rect/Menu/Tog_General");
    Step("house-03-stones");
    Pave("5219", At({-2.5f, -1.5f}));
    TapAt({2.5f, 2});  // a tap beside the stones selects the floor
    Pass(0.5);
    EXPECT_TRUE(SceneMgr::Instance().Selected());
    Pave("5220", At({2.5f, 2}));
    Press("Bottom/Toggle_FourPiece");
    Step("house-04-paved");
    Pave("5202", At({2.5f, -2}));
    Press("Bottom/Toggle_Single");
    Step("house-05-single");
    Press("Right/Rect/Menu/Tog_Customize");
    PullDown(CellOf(View(ui::DiyHomeViewUI()), QStringLiteral("团花")), At({2.2f, 2}) + QPoint(99, 101));
    // Two, although one was pulled out: the four-piece laying of 5202 counts as a pattern as well.
    // That is also why Stones() has three entries further down after four calls of Pave.
    EXPECT_EQ(SceneMgr::Instance()._hpList.size(), 2u);
    Step("house-05a-pattern");
    Press("Right/Rect/Menu/Tog_General");
    // The tools of a room work in the house, too.
    Press("Left/Viewport/Content/Top_Layout/Tog_Rotate");
    // The tool is chosen first and then applied to the stone under the finger. This single tap
    // accounts for the 45 degrees expected below.
    TapAt({-2.5f, -1});
    Press("Left/Viewport/Content/Top_Layout/Tog_Move");
    DragAt({-2.5f, -1}, {-2, -1.5f});
    // A second press puts the tool down again, so that later touches do not move stones.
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
    // A point of the window, without At, because the places of the plan do not apply to the 3D
    // view.
    Pave("5202", {560, 790});
    Step("house-07-wall");
    EXPECT_EQ(Stones().size(), 3u);
    EXPECT_EQ(SceneMgr::Instance().Selected()->Type(), scene::ReviseType::DataGenWall);

    // Leaves 3D and enters it anew before the picture is taken, since the picture of the reopened
    // design is also taken right after entering.
    Press("ViewModeGroup/Toggle_2D");
    Press("ViewModeGroup/Toggle_3D");
    const QImage seen = See();
    Press("ViewModeGroup/Toggle_2D");
    Press("Right/Rect/Menu/Tog_Diy");
    Step("house-08-plan");
    const QString stones = WriteJson(Stones());
    // Three steps back remove the three inner walls, which leaves one room of 9 x 6 = 54. Stones
    // and furniture were placed later, yet they take no steps of their own here. Three steps
    // forward must bring the same stones back, compared as text, and all six pieces of furniture.
    for (int i = 0; i < 3; ++i) Press("Left/UndoRedo/Btn_Undo");
    EXPECT_EQ(Rooms(), "54");
    for (int i = 0; i < 3; ++i) Press("Left/UndoRedo/Btn_Redo");
    EXPECT_EQ(WriteJson(Stones()), stones);
    EXPECT_EQ(Editor().Items().GetGoodsDMList().size(), 6u);

    // Must be taken before the design is saved and cleared, as it is the measure for what is
    // opened later.
    const QString all = All();
    Press("Left/Viewport/Content/Top_Layout/Tog_Save");
    // The first box offers two ways; this answer leads on to the box with the field for the name.
    Answer("UnConfirm");
    Pass(0.3);
    Tap(Child(Box(), u"Content/InputField_Message"));
    Type(QStringLiteral("四室一厅"));
    Answer("InputConfirm");
    ASSERT_TRUE(Until([] { return Box() && GetText(Box(), u"Content/Text_Message") == u"保存方案成功"; }));
    Answer("Confirm");
    Press("Left/Viewport/Content/Top_Layout/Tog_Clear");
    EXPECT_TRUE(House().WallList().empty() && SceneMgr::Instance()._hpList.empty());
    Press("Left/UndoRedo/Btn_Undo");
    EXPECT_EQ(SceneMgr::Instance()._hpList.size(), 2u) << "patterns come back with their rooms";
    // Clears the flat again, so that whatever is compared below comes from the saved design and
    // not from the undo.
    Press("Left/UndoRedo/Btn_Redo");
    Press("Left/Viewport/Content/Top_Layout/Tog_Open");
    Step("house-09-designs");
    Tap(Child(View(ui::HouseDesignsViewUI()), u"Image/Scroll View/Viewport/Content/1/Open/Btn_Open"));
    Pass(0.5);
    Step("house-10-again");
    EXPECT_EQ(All(), all);
    Press("ViewModeGroup/Toggle_3D");
    Step("house-11-3d-again");
    EXPECT_LT(Difference(See(), seen), 0.01) << "all but what rounding does";

    Press("ViewModeGroup/Toggle_2D");
    Press("Right/Rect/Menu/Tog_Diy");
    Press("Left/Viewport/Content/Top_Layout/Tog_Cut");
    Step("house-12-cutting");
    EXPECT_TRUE(View(ui::CuttingViewUI()) && View(ui::CommonProductViewUI())) << "with the stones beside it";
}
