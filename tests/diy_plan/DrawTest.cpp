/*
 * Drives a floor plan editor with simulated fingers and keypad taps, then reads back walls,
 * corners, room areas and placed goods. Points are in metres, typed digits in millimetres. Rooms()
 * gives the areas as text, so a closed outline shows up as a number. The steps of a test build on
 * one another: a coordinate moved early on shifts the results further down.
 */
#include "Plan.h"

using engine::Child;

TEST_F(PlanTest, WallsAreDrawnAndTyped) {
    // Typing overrules the finger: it stops at 3.55, but 3 6 0 0 puts the corner at 3.6. With a
    // typed depth of 2995 the room has 3.6 * 2.995 = 10.782, which Rooms() gives as 10.78.
    Wall({0, 0}, {3.55f, 0.1f}, "3 6 0 0");
    Wall({3.6f, 0}, {3.6f, 3}, "2 9 9 5");
    Wall({3.6f, 2.995f}, {0, 3.1f});
    Wall({0, 2.995f}, {0.05f, 0.1f});
    EXPECT_EQ(Rooms(), "10.78") << "ends that were only agreed to close the room";
    // A typed length holds, also near a corner.
    Wall({3.6f, 0}, {7.2f, 0}, "3 7 0 0");
    EXPECT_EQ(House().CornerList().back()->Point, QVector2D(7.3f, 0));

    DragAt({7.3f, 0}, {7.3f, 2.9f});  // the cursor waits where the wall ended
    Look("plan-length");
    Keys("5 Button_Confirm");
    ASSERT_TRUE(Box() && Pad()) << "5 mm is no wall";
    Look("plan-too-short");
    Tap(Child(Box(), u"Content/Button_Confirm"));
    Pass(0.3);
    Tap(Child(Pad(), u"MaskButton"));
    Pass(0.1);
    EXPECT_EQ(House().WallList().size(), 5u) << "the wall was given up";
    Look("plan-room");

    Wall({7.3f, 0}, {7.3f, -2}, "1 5 0 0 0");
    EXPECT_EQ(House().CornerList().back()->Point, QVector2D(7.3f, -15));
    EXPECT_TRUE(QRectF(0, 0, 2048, 1536).contains(At({7.3f, -15}))) << "the cursor stays at hand";
}

TEST_F(PlanTest, WallsAreTakenBack) {
    Wall({0, 0}, {4, 0});
    Wall({4, 0}, {4, 3});
    Wall({4, 3}, {0, 3});
    Wall({0, 3}, {0, 0});
    Wall({2, 0}, {2, 3});
    EXPECT_EQ(Rooms(), "6 6");
    Editor().Items().OnWinDoorHoleDragEnd(*FindGoods("door_single"), Screen({2.1f, 1.5f}));
    Editor().Items().OnWinDoorHoleDragEnd(*FindGoods("window_casement"), Screen({1, 3}));
    const auto items = [] { return Editor().Items().GetGoodsDMList().size(); };
    EXPECT_EQ(items(), 2u);

    DHUnRedoMgr& steps = Editor().UndoRedo();
    steps.Undo();
    // The items were placed after the dividing wall, yet one Undo takes back that wall: placing an
    // item is no step of its own here.
    EXPECT_EQ(Rooms(), "12");
    EXPECT_EQ(items(), 1u) << "the door went with its wall, the window stays";
    steps.Redo();
    EXPECT_EQ(Rooms(), "6 6");
    EXPECT_EQ(items(), 2u);
    Editor().Reset();
    EXPECT_TRUE(House().WallList().empty());
    EXPECT_EQ(items(), 0u);
    steps.Undo();
    EXPECT_EQ(Rooms(), "6 6");
    EXPECT_EQ(items(), 2u);
    // Nine is more than the five walls need, so Undo also runs with nothing left to take back.
    for (int i = 0; i < 9; ++i) steps.Undo();
    EXPECT_TRUE(House().WallList().empty());
}

TEST_F(PlanTest, ItemsFindTheirWall) {
    Wall({0, 0}, {4, 0});
    Wall({4, 0}, {4, 3});
    GoodsMgr& items = Editor().Items();
    const auto saved = [&] { return items.GetGoodsDMList().at(0); };
    // Half a metre from the wall is too far for the sofa to find it, 0.3 m is near enough.
    EXPECT_FALSE(items.OnWinDoorHoleDragEnd(*FindGoods("sofa"), Screen({2, 0.5f})));
    ASSERT_TRUE(items.OnWinDoorHoleDragEnd(*FindGoods("sofa"), Screen({2, 0.3f})));
    Pass(0.1);
    ASSERT_TRUE(Until([] { return Touched({2, 0.4f}); }));
    EXPECT_FALSE(Touched({2, -0.6f})) << "it stands on the side on which it was dropped";
    const int before = saved().change_count;
    Editor().SetOperate(OperateEN::Drag);
    TapAt({2, 0.4f});
    EXPECT_NE(saved().change_count, before);
    EXPECT_TRUE(Touched({2, -0.6f})) << "a tap turns it over";
    Look("plan-items");

    // From wall to wall, and away from all of them.
    DragAt({2, -0.6f}, {3.9f, 1.5f});
    EXPECT_FLOAT_EQ(float(saved().position.x), 4);
    DragAt({3.9f, 1.5f}, {-1, 2.5f});
    ASSERT_TRUE(Box());
    Tap(Child(Box(), u"Content/Button_Confirm"));
    Pass(0.3);
    EXPECT_TRUE(items.GetGoodsDMList().empty());
}
