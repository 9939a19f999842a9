/*
 * Drives a house editor as a user does, by taps, drags, keys and buttons, and compares what then
 * lies on the plan, in the rooms and in the saved design. Each test opens the house, draws walls,
 * and then lays stones, slabs or goods. The tests share the state behind `Manager()`, `Editor()`
 * and `HouseScene::Instance()`, so one that needs an empty plan halfway opens an empty design.
 * Undo steps count walls and a cleared plan, but not what is laid: laying neither adds a step nor
 * drops the walls that can be redone, and many expectations build on that.
 */
#include <random>

#include "House.h"
#include "house/rooms/GoodsPDHandler3D.h"
#include "patterns/Register.h"
#include "scene/core/Standing.h"

// A pattern on the plan moves to the matching place in the rooms and back again, while one that
// already hangs in the rooms must not move at all.
TEST_F(HouseTest, PatternsGoWithTheView) {
    OpenHouse();
    const auto put = [](QVector3D place, QVector3D forward) {
        auto node = new Node(QStringLiteral("pattern"), World::Instance().ActiveScene());
        node->SetPosition(place);
        node->SetRotation(QQuaternion::fromDirection(forward, {0, 1, 0}));
        Manager()._hpList.push_back(new Medallion(node));
        return node;
    };
    // The depth tells the two apart: z near -500 is on the plan, z = 2 is in the rooms. Both get
    // the same direction, so that only the place can decide.
    const Node *onFloor = put({1, 2, -500.12f}, {0, 0, 1}), *onWall = put({1, 1.5f, 2}, {0, 0, 1});
    const QVector3D up = onFloor->Up();
    HouseScene::Instance()->ViewSwitch(ViewMode::D3);
    // The plan's x stays x, and its y becomes z: (1, 2) on the plan is (1, 2) in x and z here. The
    // height comes from the floor, not from the plan's depth.
    EXPECT_LT((onFloor->Position() - QVector3D(1, 0.023f, 2)).length(), 1e-4f) << "just above the stone";
    EXPECT_LT((onFloor->Up() - QVector3D(0, 0, 1)).length(), 1e-4f) << "its upper edge lies to the north";
    HouseScene::Instance()->ViewSwitch(ViewMode::D2);
    EXPECT_LT((onFloor->Position() - QVector3D(1, 2, -500.12f)).length(), 1e-4f);
    EXPECT_LT((onFloor->Up() - up).length(), 1e-4f);
    // Compared exactly, since no view switch may touch this pattern, not even by rounding.
    EXPECT_EQ(onWall->Position(), QVector3D(1, 1.5f, 2));
}

// The tool's state and the lit button are two things that can drift apart. This walks through the
// ways in which a tool ends and checks one or the other each time.
TEST_F(HouseTest, TheToolThatIsLitWorksOnPatterns) {
    OpenHouse();
    scene::OperateSystem& tools = Manager()._operateSystem;
    const QString move = "Left/Viewport/Content/Top_Layout/Tog_Move",
                  rotate = "Left/Viewport/Content/Top_Layout/Tog_Rotate";
    Press(move);
    EXPECT_FALSE(Editor().CanDraw()) << "the finger is for stone now";
    engine::Events::Broadcast(LayoutClear);
    EXPECT_EQ(tools.Current(), scene::OperateType::None) << "a door has come: a finger turns that, or moves the plan";
    Press(move);
    // The pattern is handed to the tools directly, so it needs no slab, no stone and no place in
    // the manager's list.
    auto pattern = new Medallion(new Node(QStringLiteral("pattern"), World::Instance().ActiveScene()));
    tools.Change2Selected(pattern, nullptr);
    const auto isOn = [](const QString& tool) { return Child<UIToggle>(View(ui::DiyHomeViewUI()), tool)->IsOn(); };
    // Selecting a pattern ends the tool that was lit before, so its button must go out without a
    // press.
    EXPECT_FALSE(isOn(move));
    Press(rotate);
    EXPECT_EQ(tools.Current(), scene::OperateType::HpRotate);
    // Pressing a lit tool puts it out. As the pattern is still selected, the state falls back to
    // `Selected`, not to `None`.
    Press(rotate);
    EXPECT_EQ(tools.Current(), scene::OperateType::Selected);
    // The third press lights the tool again, so that the next step can show that losing the
    // selection puts it out.
    Press(rotate);
    EXPECT_TRUE(isOn(rotate));
    SceneMgr::Select(nullptr);
    EXPECT_FALSE(isOn(rotate)) << "a tap selects now";
    tools.Change2Selected(pattern, nullptr);
    TapAt({3, 3});
    EXPECT_FALSE(Manager().SelectedHp()) << "beside it";
}

// Lays a slab on the plan and leaves it unselected. The size is in millimetres and the place in
// metres. Something that rays can hit must lie at `at`, since the hit is used at once. The callers
// bind the patterns before they open the house.
static scene::HpBase* LaySlab(float width, float height, QVector2D at) {
    const auto floor = SceneMgr::Touched(OnPlan::Screen(at));
    records::HpInfo slab{.hpData = std::make_shared<records::HpData>()};
    slab.hpData->width = width;
    slab.hpData->height = height;
    // Must come before the pattern is made: `GenerateHpByInfo` gets nothing but `slab`, so the
    // place has to be in it by then.
    scene::StandOn({floor->point, floor->normal}, slab);
    scene::HpBase* pattern = scene::HpBase::GenerateHpByInfo(slab);
    pattern->Put();
    // Without this, a caller's first tap could meet a slab that is already selected, and a tap on
    // such a slab does something else than select it.
    SceneMgr::Select(nullptr);
    Pass(0.1);
    return pattern;
}

// On a phone, the panel for the first pattern covers much of the plan.
TEST_F(HouseTest, ThePlanStaysUnderTheFingerFromPatternToPattern) {
    patterns::Bind(context);
    OpenHouse();
    Resize({2048, 946});
    // The new size does not have to be there as soon as `Resize` returns, and the places that are
    // tapped are worked out from the screen.
    ASSERT_TRUE(Until([] { return std::abs(Screen::Size().height() - 946) < 1; }));
    // Each round adds one upright and one level wall, which makes a room of 6 by 6 metres around
    // the origin.
    for (const float side : {-3.0f, 3.0f}) {
        Editor().AddWall({side, -3}, {side, 3});
        Editor().AddWall({-3, side}, {3, side});
    }
    // With the pen in hand, the taps below would draw instead of select.
    Editor().SetOperate(OperateEN::Drag);
    // The slabs cover y from -2.5 to -1.5 and from -0.5 to 0.5, so there is a metre between them
    // and no tap can mean both.
    LaySlab(1500, 1000, {0, -2});
    const scene::HpBase* second = LaySlab(1500, 1000, {0, 0});
    // Asks which point of the plan lies under one fixed place of the screen. The answer changes as
    // soon as the plan is shifted.
    const auto view = [] { return Editor().Camera().PointAt({}); };
    const QVector2D before = view();
    TapAt({0, -2});
    See();
    const QVector2D aside = view();
    // The first selection has to shift the plan noticeably. Otherwise the next check, that it
    // stays, would prove nothing.
    EXPECT_GT(before.distanceToPoint(aside), 0.1f);
    TapAt({0, 0});
    EXPECT_EQ(Manager().SelectedHp(), second);
    // Exactly equal: going from one pattern to the next must not shift the plan a second time, or
    // it would slip away under the finger.
    EXPECT_EQ(view(), aside);
    // The same tap again, now on the selected pattern, gives the plan its old place back.
    TapAt({0, 0});
    EXPECT_LT(view().distanceToPoint(before), 0.01f);
}

// A threshold lies wholly under its door. Taps and drags beside it still turn and move the door.
TEST_F(HouseTest, AThresholdIsSetRightUnderItsDoor) {
    patterns::Bind(context);
    OpenHouse();
    // Two walls along x and three along y make two rooms, with the door's wall at x = 0 between
    // them.
    for (const float y : {-2.0f, 2.0f}) Editor().AddWall({-3, y}, {3, y});
    for (const float x : {-3.0f, 0.0f, 3.0f}) Editor().AddWall({x, -2}, {x, 2});
    Editor().SetOperate(OperateEN::Drag);
    ASSERT_TRUE(Editor().Items().OnWinDoorHoleDragEnd(*FindGoods("door_single"), OnPlan::Screen({0.1f, 0})));
    // The door cannot be touched as soon as it is dropped. Tapping earlier would reach what lies
    // under it.
    ASSERT_TRUE(Until([] { return Touched({0.6f, 0}); }));
    // The goods as text: a door that was turned or shifted by any amount gives another text, so
    // one comparison covers both.
    const auto door = [] { return WriteJson(Editor().Items().GetGoodsDMList()); };
    const auto place = [](const scene::HpBase* pattern) {
        return static_cast<const Node*>(pattern->Carrier())->Position().toVector2D();
    };
    // The rug reaches from x = 0.5 to 2.5, so its left end lies where the door can be tapped, and
    // the rest lies free.
    const scene::HpBase* rug = LaySlab(2000, 1500, {1.5f, 0});
    QString before = door();
    // Door and rug both lie at x = 0.7. Nothing is selected, and the rug is not wholly under the
    // door, so the tap turns the door.
    TapAt({0.7f, 0});
    EXPECT_FALSE(Manager().SelectedHp()) << "one can tap that beside the door";
    EXPECT_NE(door(), before);

    // 240 by 900 mm around (0.01, 0) is x from -0.11 to 0.13 and y from -0.45 to 0.45, which the
    // door covers completely.
    const scene::HpBase* threshold = LaySlab(240, 900, {0.01f, 0});
    before = door();
    TapAt({0.05f, 0.1f});
    EXPECT_EQ(Manager().SelectedHp(), threshold);
    // The selected threshold follows by the length of the drag, 0.3 m along y, from (0.01, 0) to
    // (0.01, 0.3). The door above it has to stay.
    DragAt({0.05f, 0.1f}, {0.05f, 0.4f});
    EXPECT_LT(place(threshold).distanceToPoint({0.01f, 0.3f}), 0.03f);
    EXPECT_EQ(door(), before);
    // At x = 1 the rug lies beyond the door's reach, so this tap selects it.
    TapAt({1, 0});
    EXPECT_EQ(Manager().SelectedHp(), rug);
    DragAt({0.7f, 0}, {1, 0});
    // The left edge goes 0.3 m to the right while the right one stays: 2000 - 300 = 1700 mm. The
    // same place turned the door above, when the rug was not selected.
    EXPECT_NEAR(rug->Data().width, 1700, 20) << "its handle lies under the door, too";
    EXPECT_EQ(door(), before);
    // With nothing selected, a drag belongs to the door again, even though it begins on the
    // threshold.
    SceneMgr::Select(nullptr);
    DragAt({0.05f, 0.3f}, {0.05f, 0.8f});
    EXPECT_NE(door(), before);
    const scene::HpBase* other = LaySlab(1000, 1000, {-2, 0});
    TapAt({-2, 0});
    EXPECT_EQ(Manager().SelectedHp(), other);
    before = door();
    // At y = 0.6 the threshold, now around y = 0.3, still lies under the finger. A selected
    // pattern takes drags from the door only where it lies itself.
    DragAt({0.05f, 0.6f}, {0.05f, 0.2f});
    EXPECT_NE(door(), before) << "the one that is selected lies elsewhere";
}

// The user reaches the slab in the rooms, where no furniture stands, or after removing the bed.
TEST_F(HouseTest, ATapOnABedIsNotForTheSlabBelow) {
    patterns::Bind(context);
    OpenHouse();
    for (const float y : {-2.0f, 2.0f}) Editor().AddWall({-3, y}, {3, y});
    for (const float x : {-3.0f, 3.0f}) Editor().AddWall({x, -2}, {x, 2});
    Editor().SetOperate(OperateEN::Drag);
    ASSERT_TRUE(Editor().Items().OnWinDoorHoleDragEnd(*FindGoods("bed"), OnPlan::Screen({0, 1.9f})));
    const QVector2D place(0, 1.2f);
    // Waits until the bed can be touched. Before that, a tap here could not tell bed and slab
    // apart.
    ASSERT_TRUE(Until([&] { return Touched(place); }));
    const scene::HpBase* slab = LaySlab(600, 400, place);
    Press("ViewModeGroup/Toggle_3D");
    // Read after the switch, since the switch is what moves the slab from the plan into the room.
    const QVector3D inRoom = static_cast<const Node*>(slab->Carrier())->Position();
    testing_ui::TapAt(
        engine::Screen::ToItem(Camera::Main()->WorldToScreen(inRoom).toVector2D(), TestStage().contentItem()));
    EXPECT_EQ(Manager().SelectedHp(), slab);
    // Goes back to the plan without a selection, because a selected slab might keep the tap that
    // is meant for the bed.
    SceneMgr::Select(nullptr);
    Press("ViewModeGroup/Toggle_2D");
    const auto bed = [] { return WriteJson(Editor().Items().GetGoodsDMList()); };
    const QString before = bed();
    TapAt(place);
    EXPECT_FALSE(Manager().SelectedHp());
    EXPECT_NE(bed(), before) << "it turns";
    // The same place as before: the first tap has turned the bed away from it, so now the slab is
    // on top.
    TapAt(place);
    EXPECT_EQ(Manager().SelectedHp(), slab) << "nothing lies on it now";
}

// The plan stands upright like a wall. But a slab on it is not kept within a surface, and replaces no other slab.
TEST_F(HouseTest, OnThePlanSlabsLieAsOnAFloor) {
    patterns::Bind(context);
    OpenHouse();
    for (const float side : {-2.0f, 2.0f}) {
        Editor().AddWall({side, -2}, {side, 2});
        Editor().AddWall({-2, side}, {2, side});
    }
    scene::HpBase* threshold = LaySlab(900, 900, {1, 0});
    auto node = static_cast<Node*>(threshold->Carrier());
    // Keeps the slab's own depth, so that it stays on the plan and only moves to the right, next
    // to the wall at x = 2.
    const QVector3D entrance(1.95f, 0, node->Position().z());
    node->SetPosition(entrance);
    // Around x = 1.95, a width of 300 mm reaches from 1.8 to 2.1, past the wall's line at 2. On a
    // wall such a slab would be pushed back; here its centre must not move.
    threshold->SetSize(300, 1000);
    EXPECT_EQ(threshold->Data().width, 300);
    EXPECT_LT((node->Position() - entrance).length(), 0.001f);
    records::SceneProduct painting = Stone("5219");
    // Makes the same stone a slab that is put down, instead of paving for the whole floor.
    painting._isSlab = true;
    // One slab is in the list already, so the two that are dropped at the same point make it 2 and
    // then 3.
    for (int count = 2; count < 4; ++count) {
        EXPECT_TRUE(Manager().RaycastChangeProduct(painting, OnPlan::Screen({0, 0})));
        EXPECT_EQ(Manager()._hpList.size(), size_t(count));
    }
}

// A tap on any part of the house that is not a pattern ends the selection, and it has to do so
// while another finger rests on the screen.
TEST_F(HouseTest, ATapOnTheHouseEndsTheSelection) {
    OpenHouse();
    DrawFlat();
    Press("ViewModeGroup/Toggle_3D");
    // Fetched after the switch to the rooms, because the places below are projected onto the
    // screen with that view.
    const Camera* eye = Camera::Main();
    const Fingertip thumb(Part("Btn_LeftPopUp")->mapToScene({20, 20}));                // holds the tablet
    for (const QVector2D screen : {Place(Wall({5.4f, 0}, {5.4f, 3.6f})),               // a bare wall
                                   eye->WorldToScreen({0.6f, 3, -2}).toVector2D(),     // its upper edge
                                   eye->WorldToScreen({0, 0, -5.2f}).toVector2D()}) {  // the ground before it
        // Each tap ends the selection, so each place needs a selected pattern of its own.
        auto pattern = new Medallion(new Node(QStringLiteral("pattern"), World::Instance().ActiveScene()));
        Manager()._operateSystem.Change2Selected(pattern, nullptr);
        ASSERT_TRUE(Manager().SelectedHp());
        testing_ui::TapAt(engine::Screen::ToItem(screen, TestStage().contentItem()));
        EXPECT_FALSE(Manager().SelectedHp()) << screen.x() << ' ' << screen.y();
    }
}

// One finger moves stone where stone lies and turns the view elsewhere. The test tries a paved
// wall, a bare one and the ground beside the house while the same tool is lit.
TEST_F(HouseTest, TheRoomsTurnWhileStoneIsMoved) {
    OpenHouse();
    DrawFlat();
    const ReviseMesh *paved = Wall({5.4f, 0}, {5.4f, 3.6f}), *bare = Wall({5.4f, 4.8f}, {5.4f, 8.4f});
    Press("Left/Viewport/Content/Top_Layout/Tog_Move");
    Press("ViewModeGroup/Toggle_3D");
    ASSERT_TRUE(Manager().RaycastChangeProduct(Stone("5219"), Place(paved)));
    // The drag below is meant for a stone whose picture has been loaded.
    Until([] { return Manager().textures.IsQuiet(); });
    // Drags 100 to the right from a place on the screen and tells whether the view turned. The
    // displacement of a wall then tells whether its stone took the drag instead.
    const auto turns = [](QVector2D from) {
        const QQuaternion before = Camera::Main()->GetNode()->Rotation();
        Drag(TestStage().contentItem(), engine::Screen::ToItem(from, TestStage().contentItem()), {100, 0});
        Pass(0.1);
        return Camera::Main()->GetNode()->Rotation() != before;
    };
    EXPECT_FALSE(turns(Place(paved)));
    EXPECT_GT(paved->Displacement().length(), 0.1f);
    const QQuaternion before = Camera::Main()->GetNode()->Rotation();
    const QVector3D eye = Camera::Main()->GetNode()->Position();
    {
        const QPointF at = engine::Screen::ToItem(Place(paved), TestStage().contentItem());
        // The finger moves stone first, and the palm comes down later. Even when the finger is
        // lifted and the palm moves on alone, the view must neither turn nor shift.
        Fingertip finger(at);
        finger.To(at + QPointF(60, 0));
        Fingertip palm({200, 700});
        palm.To({200, 600});
        finger.Up();
        palm.To({300, 600});
    }
    EXPECT_EQ(Camera::Main()->GetNode()->Rotation(), before) << "a palm does not, either";
    EXPECT_EQ(Camera::Main()->GetNode()->Position(), eye);
    // Here both touches begin together, which is what makes them a gesture for the view, even with
    // the tool lit.
    testing_ui::Swipe({{{100, 100}, {60, 0}}, {{100, 300}, {60, 0}}});
    EXPECT_NE(Camera::Main()->GetNode()->Position(), eye) << "two that come down at once do";
    EXPECT_TRUE(turns(Place(bare)));
    // Exactly zero: a wall without stone must not gather a displacement that would show once it is
    // paved.
    EXPECT_EQ(bare->Displacement(), QVector3D());
    EXPECT_TRUE(turns({100, 100})) << "beside the house";
    Press("ViewModeGroup/Toggle_2D");
    // The detour through the rooms must not release the lock that keeps the plan still while stone
    // is moved.
    EXPECT_TRUE(models::ViewLock::IsHeld());
}

// The whole way of a design: drawn, furnished, paved, divided and restored, saved, closed and
// opened again. The pictures taken on the way belong to the same run, so steps that are put in
// between change them as well.
TEST_F(HouseTest, AFlatIsDrawnPavedKeptAndOpenedAgain) {
    OpenHouse();
    Look("empty");
    DrawFlat();
    // The areas in square metres. They add up to 80.64, which is the whole flat of 9.6 by 8.4, so
    // no room is missing or counted twice.
    EXPECT_EQ(Rooms(), "15.12 12.96 6.48 20.16 25.92");
    // The places are counted from the flat's corner. The plan has its origin in the flat's middle,
    // hence `at - kMiddle` below.
    for (const auto& [name, at] : std::vector<std::pair<const char*, QVector2D>>{{"door_single", {0.1f, 1}},
                                                                                 {"door_single", {5.5f, 4}},
                                                                                 {"door_sliding", {1, 4.8f}},
                                                                                 {"window_floor", {2.5f, 0}},
                                                                                 {"window_casement", {9.6f, 6}},
                                                                                 {"sofa", {0.2f, 3}},
                                                                                 {"bed", {7.5f, 8.2f}},
                                                                                 {"bathtub", {4.5f, 8.2f}},
                                                                                 {"kitchen", {7.5f, 3.4f}}}) {
        EXPECT_TRUE(Editor().Items().OnWinDoorHoleDragEnd(*FindGoods(name), OnPlan::Screen(at - kMiddle))) << name;
    }
    for (const auto& [stone, at] : std::vector<std::pair<const char*, QVector2D>>{
             {"5219", {2.5f, 1.5f}}, {"5220", {1, 7.5f}}, {"5221", {7.5f, 5}}})
        EXPECT_TRUE(Lay(stone, at)) << stone;
    Editor().Camera().BringIntoSight({12, 0});  // moves the house to the left
    Press("Right/Rect/Btn_RightPopUp");
    EXPECT_GT(At(-kMiddle).x(), 200) << "not behind the tools";
    Look("plan");
    // Kept to be compared after the undo: an equal number of paved rooms would not show that each
    // one got its own stone back.
    const QStringList laid = Laid();
    EXPECT_EQ(laid.size(), 3);

    // Draws a wall through the paved living room, and takes it back: each room has its stone again.
    OnPlan::Wall(QVector2D(0, 2.4f) - kMiddle, QVector2D(5.4f, 2.4f) - kMiddle);
    EXPECT_EQ(Laid().size(), 4) << "both parts keep it";
    Press("Left/UndoRedo/Btn_Undo");
    EXPECT_EQ(Laid(), laid);

    Press("ViewModeGroup/Toggle_3D");
    EXPECT_TRUE(Manager().RaycastChangeProduct(Stone("5219"), Place(Wall({5.4f, 0}, {5.4f, 3.6f}))));
    // The picture and the saved design are taken only when no texture is still on its way.
    Until([] { return Manager().textures.IsQuiet(); });
    Look("3d");
    Press("ViewModeGroup/Toggle_2D");
    const auto design = HouseScene::Instance()->GetDesignDM();
    // Empties the house first, so that the comparison below cannot succeed with what was simply
    // left standing.
    HouseScene::Instance()->Open({});
    EXPECT_TRUE(Laid().isEmpty());
    HouseScene::Instance()->Open(design);
    EXPECT_EQ(WriteJson(HouseScene::Instance()->GetDesignDM()), WriteJson(design));
    Look("again");
}

// The keys act on the plan only while the user can see it and work on it. In the rooms and under a
// message box, the key that clears the plan must do nothing.
TEST_F(HouseTest, KeysTakeThePen) {
    OpenHouse();
    DrawFlat();
    TestStage().requestActivate();
    // The keys are meant for an active window, so there is no use in going on without one.
    ASSERT_TRUE(QTest::qWaitForWindowActive(&TestStage()));
    Dispatch<ViewSwitchSignal2Cmd>(ViewMode::D3);
    QTest::keyClick(&TestStage(), Qt::Key_C);
    EXPECT_FALSE(House().WallList().empty()) << "there is no pen in the rooms";
    Dispatch<ViewSwitchSignal2Cmd>(ViewMode::D2);
    // Puts the pen away, so that the space key has something to bring back.
    Child<UIToggle>(View(ui::DrawHouseViewUI()), u"List/Viewport/Content/DrawGroup/DrawWall")->SetIsOn(false);
    QTest::keyClick(&TestStage(), Qt::Key_Space);
    EXPECT_TRUE(Editor().CanDraw());
    QTest::keyClick(&TestStage(), Qt::Key_C);
    EXPECT_TRUE(House().WallList().empty());
    EXPECT_TRUE(Editor().CanDraw());
    // Takes the clearing back. The next check needs the walls, or it could not show that the key
    // leaves them alone.
    Editor().UndoRedo().Undo();
    Press("Left/Btn_Return");
    // The same key as before, now with the question about the unsaved design on the screen. All
    // five rooms must survive it.
    QTest::keyClick(&TestStage(), Qt::Key_C);
    EXPECT_EQ(House().RoomList().size(), 5u) << "a box covers the plan";
    EXPECT_TRUE(Message().contains("尚未保存")) << qPrintable(Message());
    Answer("Cancel");
    Press("Left/Viewport/Content/Top_Layout/Tog_Clear");
    EXPECT_TRUE(House().WallList().empty() && Editor().CanDraw()) << "an empty plan is there to be drawn on";
    const Node* cursor = World::Instance().Find(QStringLiteral("2D/DrawLocation"));
    ASSERT_TRUE(cursor && cursor->Active()) << "and shows where to begin";
    const QVector2D start = cursor->LocalPosition().toVector2D();
    // With the tool in front, a drag must not begin a wall. The same drag afterwards does, which
    // shows that the cover made the difference and not the place.
    Dispatch<models::MainMaskVisableSignal2UI>(true);
    DragAt(start, start + QVector2D(2, 0));
    EXPECT_FALSE(Pad()) << "a tool covers the plan";
    Dispatch<models::MainMaskVisableSignal2UI>(false);
    DragAt(start, start + QVector2D(2, 0));
    ASSERT_TRUE(Pad());
    Tap(Child(Pad(), u"MaskButton"));
    Pass(0.1);
}

// If the system takes the touch away in the middle of a drag, nothing may be put down, and the
// item must be ready to be dragged once more.
TEST_F(HouseTest, AnItemThatTheSystemTakesAwayStaysInItsList) {
    OpenHouse();
    Editor().AddWall({-2, 0}, {2, 0});
    Press("Right/Rect/Btn_RightPopUp");
    const QQuickItem* door = Child(View(ui::DrawHouseViewUI()), u"List/Viewport/Content/door_single");
    const QPointF from = door->mapToScene(door->boundingRect().center());
    // The cancelled drag comes first: no goods after it and one after the second show that it left
    // nothing behind and did not block the list.
    for (const bool isTaken : {true, false}) {
        See();
        Fingertip finger(from);
        finger.To(from - QPointF(100, 0));
        finger.To(At({0, 0.1f}));
        EXPECT_TRUE(door->property("dragging").toBool());
        // The cancel comes before the finger is lifted. The lift that still follows must not count
        // as dropping the door on the wall.
        if (isTaken) Fingertip::Cancel();
        finger.Up();
        Pass(0.1);
        EXPECT_FALSE(door->property("dragging").toBool());
        EXPECT_EQ(Editor().Items().GetGoodsDMList().size(), isTaken ? 0u : 1u);
    }
}

TEST_F(HouseTest, ThePlanStaysWhereItIsUnderThePen) {
    OpenHouse();
    DrawFlat();
    Node* eye = Editor().Camera().GetCamera()->GetNode();
    // Puts the view where it would not be by itself. If a tap with the pen centred or tidied the
    // view, the comparison below would show it.
    eye->SetLocalPosition(eye->LocalPosition() + QVector3D(0, 1, 0));  // a ruler is behind a bar
    const QVector3D before = eye->LocalPosition();
    TapAt({1, 1});
    EXPECT_EQ(eye->LocalPosition(), before);
    const Node* cursor = World::Instance().Find(QStringLiteral("2D/DrawLocation"));
    // The tap is still read correctly in the shifted view: the mark stands where the finger was.
    EXPECT_LT(cursor->LocalPosition().toVector2D().distanceToPoint({1, 1}), 0.02f);
}

// Clearing the plan hands over the pen and shows the starting mark even with the list of stones
// open. The mark has to outlast a visit to the rooms and a change of lists.
TEST_F(HouseTest, ACleanSheetShowsWhereToBeginBesideTheStonesToo) {
    OpenHouse();
    DrawFlat();
    Press("Right/Rect/Btn_RightPopUp");
    Press("Right/Rect/Menu/Tog_General");
    ASSERT_TRUE(View(ui::CommonProductViewUI()));
    Press("Left/Viewport/Content/Top_Layout/Tog_Clear");
    EXPECT_TRUE(Editor().CanDraw());
    // The same node is asked again after each switch, so it has to stay the same object and be
    // shown anew, not be replaced.
    const Node* cursor = World::Instance().Find(QStringLiteral("2D/DrawLocation"));
    EXPECT_TRUE(cursor && cursor->Active());
    Press("ViewModeGroup/Toggle_3D");
    Press("ViewModeGroup/Toggle_2D");
    EXPECT_TRUE(cursor->Active()) << "who has looked at 3D begins there, too";
    Press("Right/Rect/Menu/Tog_General");
    Press("Right/Rect/Menu/Tog_Diy");
    EXPECT_TRUE(cursor->Active()) << "and who has looked at stones";
}

// This holds if the wall is large enough.
TEST_F(HouseTest, PaintingsHangWhollyOnTheirWall) {
    patterns::Bind(context);
    OpenHouse();
    DrawFlat();
    Press("ViewModeGroup/Toggle_3D");
    const Node* face = Wall({5.4f, 0}, {5.4f, 3.6f})->GetNode();
    // The painting may not leave this face. The wall runs along z, so height is y and the place
    // along it is z.
    const Bounds wall = face->GetMesh()->GetBounds();
    records::SceneProduct painting = Stone("5219");
    painting._boardType = records::BoardType::SSH;
    // In millimetres: 1.2 by 1.6 m, so its centre needs 0.6 m on either side and 0.8 m above and
    // below. These halves return in the checks below.
    painting._width = 1200;
    painting._height = 1600;
    int seen = 0;  // other walls stand before some places
    for (const float height : {0.1f, 0.5f, 0.95f}) {
        for (const float along : {0.05f, 0.25f, 0.5f, 0.75f, 0.95f}) {
            QVector3D at = wall.Centre();
            // On a wall 3 m high, 0.1 aims at 0.3 m and 0.95 at 2.85 m. The centre may only be
            // between 0.8 and 2.2 m, so both have to be pushed back.
            at.setY(wall.max.y() * height);
            at.setZ(wall.min.z() + wall.Size().z() * along);
            const QVector2D screen = Camera::Main()->WorldToScreen(at).toVector2D();
            const auto hit = SceneMgr::Touched(screen);
            // Another wall can stand before the place that is aimed at. The painting would then
            // hang on that one, and these bounds would not apply.
            if (!hit || hit->node != face) continue;
            ++seen;
            ASSERT_TRUE(Manager().RaycastChangeProduct(painting, screen));
            const auto pattern = Manager()._hpList.back();
            const QVector3D hangs = static_cast<const Node*>(pattern->Carrier())->Position();
            EXPECT_GT(hangs.y() - 0.8f, -0.01f) << height;
            EXPECT_LT(hangs.y() + 0.8f, 3.01f) << height;
            EXPECT_GT(hangs.z() - 0.6f, wall.min.z() - 0.01f) << along;
            // `wall.max.z()` is not the limit here, because the straight wall runs on beyond this
            // part.
            EXPECT_LT(hangs.z() + 0.6f, 0.535f) << along << ": where the wall goes on, it may, too";
            // Clears the face, so that the next painting is placed only by where it is aimed, not
            // by one that hangs there already.
            pattern->Delete();
        }
    }
    // With too many places skipped, the loop would pass without having tested much. At least 6 of
    // the 15 must count.
    EXPECT_GT(seen, 5);
}

// Walking is done with two fingers and looking round with one. The order of the swipes matters,
// since each one starts from where the last one left the eyes.
TEST_F(HouseTest, AWalkThroughTheHouse) {
    OpenHouse();
    DrawFlat();
    ASSERT_TRUE(Lay("5219", {2.5f, 1.5f}));
    // The request by signal is not followed: the plan's camera still shows. The scene is therefore
    // switched directly.
    Dispatch<ViewSwitchSignal2Cmd>(ViewMode::Fps);
    EXPECT_TRUE(Editor().Camera().GetCamera()->Shows()) << "it is not offered";
    HouseScene::Instance()->ViewSwitch(ViewMode::Fps);
    const auto eyes = [] { return Camera::Main()->GetNode()->Position(); };
    EXPECT_LT((eyes() - QVector3D(0, 1.6f, 0)).length(), 1e-3f);
    Pass(0.1);
    // Two fingers that go down by 400 carry the eyes 2 m back, at an unchanged height of 1.6 m.
    Swipe({{{900, 600}, {0, 400}}, {{1100, 600}, {0, 400}}});
    EXPECT_LT((eyes() - QVector3D(0, 1.6f, -2)).length(), 0.1f) << "the floor goes away";
    Swipe({{{1000, 700}, {170, 0}}});
    Until([] { return Manager().textures.IsQuiet(); });
    Look("walk");
    // Turns back by the same amount, so that the walk below runs along z again.
    Swipe({{{1000, 700}, {-170, 0}}});
    // At the rate above, 800 is 4 m, so five swipes would lead from z = -2 to 18. The eyes have to
    // stop at 4.2 instead.
    for (int i = 0; i < 5; ++i) Swipe({{{900, 1000}, {0, -800}}, {{1100, 1000}, {0, -800}}});
    EXPECT_NEAR(eyes().z(), 4.2f, 1e-3f) << "nobody leaves the house";
    HouseScene::Instance()->ViewSwitch(ViewMode::D3);
    const QVector3D before = eyes();
    HouseScene::Instance()->Cameras().Zoom(true);
    EXPECT_NEAR((eyes() - before).length(), 0.5f, 1e-3f);
}

// Objects that belong on a floor, a desk, a ceiling or a wall find the right height and side by
// themselves from the place where their symbol lies on the plan.
TEST_F(HouseTest, ObjectsFindTheirPlaceInTheRooms) {
    OpenHouse();
    DrawFlat();
    HouseScene::Instance()->ViewSwitch(ViewMode::D3);
    auto table = new Node(QStringLiteral("table"), World::Instance().FindScene(QStringLiteral("DIY")));
    auto top = std::make_shared<Mesh>();
    top->SetVertices({{-3, 0, -3}, {3, 0, -3}, {-3, 0, 3}, {3, 0, 3}});
    // The order of the corners makes the top face upwards: (0, 0, 6) x (6, 0, 0) = (0, 36, 0).
    top->SetTriangles({0, 2, 1, 1, 2, 3});
    table->SetMesh(top);
    table->SetPosition({-2, 0.8f, -2});
    // Without this, the rays that look for something to stand on would pass through the table.
    table->hitByRays = true;
    struct {
        PlaceTypeEN place;
        QVector3D dropped, stands;
        // For walls, the angle in degrees that the object is turned by. For the other kinds no
        // angle is returned, and 0 stands for that.
        float turned;
    } cases[] = {
        {PlaceTypeEN::Floor, {-2, 0, -2}, {-2, 0, -2}, 0},
        {PlaceTypeEN::Win, {-2, 0, -2}, {-2, 0.9f, -2}, 0},
        {PlaceTypeEN::Ceiling, {-2, 0, -2}, {-2, 3, -2}, 0},
        {PlaceTypeEN::Desktop, {-2, 0, -2}, {-2, 0.8f, -2}, 0},
        {PlaceTypeEN::Wall, {-4, 0, -2}, {-4.725f, 0.9f, -2}, 90},
        {PlaceTypeEN::Wall, {-2, 0, -4.15f}, {-2, 0.9f, -4.125f}, 0},
    };
    // Watches the handler without owning it, and becomes null if that is destroyed before the
    // table is removed.
    QPointer<GoodsPDHandler3D> onTable;
    for (const auto& c : cases) {
        SCOPED_TRACE(int(c.place));
        HomeGoods data = *FindGoods("window_casement");
        // Only the kind of place differs from case to case, so the different results cannot come
        // from the object's size.
        data.place = c.place;
        auto goods = new Goods(data, World::Instance().Find(QStringLiteral("2D")));
        auto handler = new GoodsPDHandler3D(new Node(QStringLiteral("object"), table->GetScene()), goods);
        const auto turned = handler->UpdateHandler3D(c.dropped);
        const auto node = static_cast<const Node*>(handler->Carrier());
        EXPECT_LT((node->Position() - c.stands).length(), 1e-3f) << node->Position().y();
        EXPECT_EQ(turned.has_value(), c.place == PlaceTypeEN::Wall);
        EXPECT_NEAR(turned.value_or(0), c.turned, 0.1f);
        if (c.place == PlaceTypeEN::Desktop) onTable = handler;
        if (!turned) continue;
        // The house lies around the origin, so `-Position()` points inwards, and a positive
        // product means that the object looks that way too.
        EXPECT_GT(QVector3D::dotProduct(node->Forward(), -node->Position()), 0) << "it faces the room";
        // The object stands at the wall's face and its symbol on the wall's middle line, about
        // 0.075 m apart. The limit leaves a little for rounding.
        EXPECT_LT(geometry::XZ2XY(node->Position()).distanceToPoint(goods->Place()), 0.08f)
            << "its symbol is on that wall";
    }
    // Takes the table out of the rays' way, so the search for a support now ends at the floor.
    table->SetActive(false);
    onTable->UpdateDeskTop3DGoodsPosition(0.1f);
    // Longer than the 0.1 handed over above, so the fall has ended when the height is read.
    Pass(0.3);
    EXPECT_NEAR(static_cast<const Node*>(onTable->Carrier())->Position().y(), 0, 0.01f) << "it falls to the floor";
}

// A wall that only touches or enters a room changes its outline but does not divide it. The floor
// must stay one paved piece until a wall runs right across.
TEST_F(HouseTest, AWallThatMeetsARoomLeavesItsFloorPaved) {
    OpenHouse();
    const std::vector<QVector2D> corners{{-2, -2}, {2, -2}, {2, 1}, {-2, 1}};
    // The remainder leads from the last corner back to the first and so closes the room.
    for (size_t k = 0; k < corners.size(); ++k) Editor().AddWall(corners[k], corners[(k + 1) % corners.size()]);
    ASSERT_TRUE(Manager().RaycastChangeProduct(Stone("5219"), OnPlan::Screen({-1, -1})));
    ASSERT_EQ(Laid().size(), 1);
    Editor().AddWall({2, 0}, {4, 0});
    EXPECT_EQ(Laid().size(), 1) << "from outside";
    // Ends in the middle of the room. The wall after the next one continues it to the far side,
    // and only that makes two floors.
    Editor().AddWall({0, 1}, {0, 0});
    EXPECT_EQ(Laid().size(), 1) << "from within";
    Editor().AddWall({0, 0}, {0, -2});
    EXPECT_EQ(Laid().size(), 2) << "both halves have it";
}

TEST_F(HouseTest, SlabsComeOutOfStoneOnly) {
    // The kinds are kept outside the test and may have been added by an earlier one, so this adds
    // the kind only if it is not there yet.
    if (!scene::HpBase::HasKind(records::HpType::Single))
        scene::HpBase::AddKind(records::HpType::Single, [](Node* node, const auto&) { return new Medallion(node); });
    OpenHouse();
    DrawFlat();
    Editor().SetOperate(OperateEN::Drag);
    const QQuickItem* single = Part("Bottom/Toggle_Single");
    TapAt(QVector2D(2.5f, 1.5f) - kMiddle);
    ASSERT_TRUE(Manager().Selected());
    EXPECT_FALSE(single->isVisible()) << "the floor is bare";
    ASSERT_TRUE(Lay("5219", {2.5f, 1.5f}));
    EXPECT_TRUE(single->isVisible());
}

// After an undo or redo, a floor has the stone that lies there now, not the one it had when its
// walls last stood like this.
TEST_F(HouseTest, StoneThatWasReplacedStaysAway) {
    OpenHouse();
    const std::vector<QVector2D> corners{{-2, -2}, {2, -2}, {2, 1}, {-2, 1}};
    for (size_t k = 0; k < corners.size(); ++k) Editor().AddWall(corners[k], corners[(k + 1) % corners.size()]);
    // An assertion in here leaves only the lambda, so a stone that could not be laid shows up
    // again in the comparisons that follow.
    const auto lay = [](const char* stone) {
        ASSERT_TRUE(Manager().RaycastChangeProduct(Stone(stone), OnPlan::Screen({-1, -1})));
    };
    // Lists paved surfaces only: a bare house gives an empty text, however many floors it has.
    const auto stones = [] {
        QStringList ids;
        for (const records::MeshInfo& info : HouseScene::Instance()->GetDesignDM().info.list) ids << info.board.id;
        return ids.join(u' ');
    };
    DHUnRedoMgr& steps = Editor().UndoRedo();
    lay("5219");
    Editor().AddWall({0, -2}, {0, 1});
    EXPECT_EQ(stones(), "5219 5219");
    steps.Undo();
    // Lays another stone while the dividing wall is taken back. The redo must hand this one to
    // both halves, although they had the first stone when they were last seen.
    lay("5220");
    steps.Redo();
    EXPECT_EQ(stones(), "5220 5220");
    steps.Undo();
    // Takes stones away: all of them, or only in the left half, whose middle lies at a negative x.
    const auto bare = [](bool isAll) {
        for (ReviseMesh* surface : Manager().Surfaces()) {
            const float x = surface->GetNode()->GetMesh()->GetBounds().Centre().x();
            if (surface->Board().origin != records::BoardOrigin::DEFAULT && (isAll || x < 0)) surface->SetBoard({});
        }
    };
    bare(true);
    Editor().AddWall({0, -2}, {0, 1});
    EXPECT_EQ(stones(), "");
    steps.Undo();
    EXPECT_EQ(stones(), "");
    lay("5221");
    steps.Redo();
    // Strips the left half only. The undivided room then still has the stone from its right half,
    // and after the redo the left half is bare again.
    bare(false);
    steps.Undo();
    EXPECT_EQ(stones(), "5221") << "a part of it still had it";
    steps.Redo();
    EXPECT_EQ(stones(), "5221");
    bare(true);
    steps.Undo();
    EXPECT_EQ(stones(), "") << "no part had it any more";
}

// A wall that meets a straight one from behind cuts it in two, but from the room it looks like one.
TEST_F(HouseTest, VeinsRunThroughOnAStraightWall) {
    OpenHouse();
    const std::vector<QVector2D> corners{{-2, -2}, {3, -2}, {3, 1}, {-2, 1}};
    for (size_t k = 0; k < corners.size(); ++k) Editor().AddWall(corners[k], corners[(k + 1) % corners.size()]);
    Editor().AddWall({-0.7f, 1}, {-0.7f, 4});
    Pass(0.1);
    // The places in the stone's picture at the foot of the wall, where its parts meet and at its ends
    const auto places = [] {
        Until([] { return Manager().textures.IsQuiet(); });
        // Whole millimetres as keys, so that the ends of two parts that meet fall together in
        // spite of rounding.
        std::map<int, std::vector<float>> places;  // by millimetres
        for (const ReviseMesh* surface : Manager().Surfaces()) {
            const MeshPtr mesh = surface->GetNode()->GetMesh();
            // Keeps the faces that look towards -z and stand at a positive z, which is the inner
            // side of the wall at y = 1.
            if (surface->Type() != ReviseType::DataGenWall || mesh->Normals()[0].z() > -0.9f ||
                mesh->Vertices()[0].z() < 0)
                continue;
            // These two corners are the foot of the wall, one at either end of a part.
            for (const int corner : {0, 1})
                places[int(std::lround(mesh->Vertices()[corner].x() * 1000))].push_back(mesh->Uv()[corner].x());
        }
        return places;
    };
    std::vector<ReviseMesh*> parts;
    for (ReviseMesh* surface : Manager().Surfaces()) {
        const MeshPtr mesh = surface->GetNode()->GetMesh();
        if (surface->Type() == ReviseType::DataGenWall && mesh->Normals()[0].z() < -0.9f && mesh->Vertices()[0].z() > 0)
            parts.push_back(surface);
    }
    ASSERT_EQ(parts.size(), 2u);
    for (ReviseMesh* part : parts) Manager().LayBoard(*part, Stone("5219"));
    auto uv = places();
    // Checked before the map is used with a key, since asking for a missing key would add it. The
    // three places are both ends of the wall and the joint at x = -0.7.
    ASSERT_EQ(uv.size(), 3u);
    ASSERT_EQ(uv[-700].size(), 2u);
    EXPECT_NEAR(uv[-700][0], uv[-700][1], 1e-4f);
    // The ends are equally far from the middle of the picture: if the left one is at a, the right
    // one is at 1 - a.
    EXPECT_NEAR(uv.begin()->second[0] + uv.rbegin()->second[0], 1, 1e-4f) << "it is centred on the whole";
    // Both parts are moved by the same amount. The joint stays invisible only if each part applies
    // it in the same way.
    for (ReviseMesh* part : parts) part->DragMoveUV({0.3f, 0, 0});
    uv = places();
    EXPECT_NEAR(uv[-700][0], uv[-700][1], 1e-4f) << "moved by hand";
}

// Walls cannot be moved: the user takes one back, and draws it again beside.
TEST_F(HouseTest, WhoCorrectsWallsKeepsStonesAndDoors) {
    OpenHouse();
    // Each pair of corners becomes one wall and one undo step, which the numbers given to `Undo`
    // below count.
    const auto draw = [](const std::vector<QVector2D>& corners) {
        for (size_t k = 1; k < corners.size(); ++k) Editor().AddWall(corners[k - 1], corners[k]);
    };
    // Surfaces whose node has no parent are not part of the house as it stands, so they are left
    // out.
    const auto count = [](bool isPaved) {
        const auto surfaces = Manager().Surfaces();
        return std::count_if(surfaces.begin(), surfaces.end(), [&](const ReviseMesh* surface) {
            return surface->GetNode()->ParentNode() &&
                   isPaved == (surface->Board().origin != records::BoardOrigin::DEFAULT);
        });
    };
    const auto floors = [] {
        // Floors with the same stone share a key. Two entries therefore mean two different stones,
        // not just two floors.
        std::map<QString, ReviseMesh*> floors;  // by their stones
        for (ReviseMesh* surface : Manager().Surfaces()) {
            const bool isFloor = surface->Type() == scene::ReviseType::DataGenFloor3D;
            if (isFloor && surface->GetNode()->ParentNode()) floors[surface->Board().id] = surface;
        }
        return floors;
    };
    const auto doors = [] { return Editor().Items().GetGoodsDMList().size(); };
    DHUnRedoMgr& steps = Editor().UndoRedo();
    draw({{-2, -2}, {2, -2}, {2, 1}, {-2, 1}, {-2, -2}});
    draw({{0, -2}, {0, 1}});
    for (ReviseMesh* surface : Manager().Surfaces()) Manager().LayBoard(*surface, Stone("5219"));
    // Gives one of the two rooms another stone, whichever of them the map holds, so that a mix-up
    // can be noticed.
    Manager().LayBoard(*floors()["5219"], Stone("5220"));
    Editor().Items().CreateAllGoods({{"door_single", {0, 0}}, {"door_single", {-2, 0}}});
    ASSERT_EQ(count(false), 0);
    steps.Undo();
    draw({{0.3f, -2}, {0.3f, 1}});
    EXPECT_EQ(count(false), 0) << "a little beside";
    EXPECT_EQ(floors().size(), 2u) << "each room has its own stone";
    // Takes back the new dividing wall and the left outer wall. The door at (-2, 0) goes with its
    // wall and returns when that is drawn again.
    steps.Undo(2);
    EXPECT_EQ(doors(), 0u);
    draw({{-2, 1}, {-2, -2}});
    EXPECT_EQ(doors(), 1u) << "at its place";
    // Leaves only the first wall. The other three are drawn anew half a metre further out and must
    // still count as the old ones, corrected.
    steps.Undo(3);
    draw({{2, -2}, {2, 1.5f}, {-2, 1.5f}, {-2, -2}});
    EXPECT_EQ(count(false), 0) << "a larger room";
    // What is remembered for corrections must end here: the same outline drawn again gets neither
    // stones nor doors.
    Editor().Reset();
    draw({{-2, -2}, {2, -2}, {2, 1}, {-2, 1}, {-2, -2}});
    EXPECT_EQ(count(true), 0) << "a new house";
    EXPECT_EQ(doors(), 0u);
    for (ReviseMesh* surface : Manager().Surfaces()) Manager().LayBoard(*surface, Stone("5219"));
    draw({{0, 1}, {0, 3}});
    // Half a metre from a paved wall, as close as a correction would be. But that wall still
    // stands, so this is an additional one and stays bare.
    draw({{-2, 0.5f}, {2, 0.5f}});
    const ReviseMesh* face = Wall(QVector2D(-2, 0.5f) + kMiddle, QVector2D(2, 0.5f) + kMiddle);
    ASSERT_TRUE(face);
    EXPECT_EQ(face->Board().id, "") << "beside a wall that is still there";
}

// This holds even if the correction halves or doubles a small room.
TEST_F(HouseTest, ACorrectedWallLeavesBothRoomsTheirStones) {
    OpenHouse();
    const records::SceneProduct left = Stone("5219"), right = Stone("5220");
    const auto floors = [] {
        // Ordered by the middle of each floor: the first entry is the left room and the last one
        // the right, wherever the wall stands.
        std::map<float, ReviseMesh*> floors;  // from left to right
        for (ReviseMesh* surface : Manager().Surfaces()) {
            if (surface->Type() == ReviseType::DataGenFloor3D && surface->GetNode()->ParentNode())
                floors[surface->GetNode()->GetMesh()->GetBounds().Centre().x()] = surface;
        }
        return floors;
    };
    const std::vector<QVector2D> corners{{0, 0}, {4.5f, 0}, {4.5f, 2.7f}, {0, 2.7f}};
    for (const auto& [before, after] :
         std::vector<std::pair<float, float>>{{0.6f, 1.6f}, {1.6f, 0.6f}, {3.9f, 2.9f}, {2.9f, 3.9f}, {2, 2.5f}}) {
        // Begins with an empty house, so that no pair can profit from stones remembered for the
        // one before.
        HouseScene::Instance()->Open({});
        for (size_t k = 0; k < corners.size(); ++k) Editor().AddWall(corners[k], corners[(k + 1) % corners.size()]);
        Editor().AddWall({before, 0}, {before, 2.7f});
        ASSERT_EQ(floors().size(), 2u);
        Manager().LayBoard(*floors().begin()->second, left);
        Manager().LayBoard(*floors().rbegin()->second, right);
        Editor().UndoRedo().Undo();
        // From 0.6 to 1.6 the left room grows from 0.6 to 1.6 m, and most of its new ground had
        // the other stone. It must still keep its own.
        Editor().AddWall({after, 0}, {after, 2.7f});
        ASSERT_EQ(floors().size(), 2u);
        EXPECT_EQ(floors().begin()->second->Board().id, left._id) << before << " to " << after;
        EXPECT_EQ(floors().rbegin()->second->Board().id, right._id) << before << " to " << after;
    }
}

// Corrects two walls at once, beside a column. Two of the rooms have stone on floor and walls, the third one is bare.
TEST_F(HouseTest, CorrectedWallsLeaveEachRoomWhatItHad) {
    OpenHouse();
    const char* const stones[] = {"5219", "5220", ""};
    const auto draw = [](float x, float y) {
        Editor().AddWall({x, 0}, {x, 7.5f});
        Editor().AddWall({x, y}, {7.5f, y});
    };
    const auto rooms = [&](float x, float y) {  // the surfaces that face into the house, with the stones of their rooms
        std::vector<std::pair<ReviseMesh*, QString>> all;
        // Left of `x` is the first room; right of it, `y` divides the second from the third. The
        // same rule serves before and after the correction.
        for (const auto& [seen, surface] : SeenFrom(QRectF(0, 0, 7.5, 7.5)))
            all.emplace_back(surface, stones[seen.x() < x ? 0 : seen.y() < y ? 1 : 2]);
        return all;
    };
    const std::vector<QVector2D> corners{{0, 0}, {7.5f, 0}, {7.5f, 7.5f}, {0, 7.5f}};
    for (size_t k = 0; k < corners.size(); ++k) Editor().AddWall(corners[k], corners[(k + 1) % corners.size()]);
    const std::vector<QVector2D> column{{1.8f, 0}, {1.8f, 0.3f}, {2.1f, 0.3f}, {2.1f, 0}};
    for (size_t k = 1; k < column.size(); ++k) Editor().AddWall(column[k - 1], column[k]);
    draw(2.6f, 4.7f);
    for (const auto& [surface, stone] : rooms(2.6f, 4.7f))
        if (!stone.isEmpty()) Manager().LayBoard(*surface, Stone(stone));
    Editor().UndoRedo().Undo(2);
    draw(2.8f, 4.5f);
    const auto now = rooms(2.8f, 4.5f);
    // The loop below checks only what is found, so a surface that has gone missing would otherwise
    // not be noticed.
    EXPECT_EQ(now.size(), 25u);
    for (const auto& [surface, stone] : now) {
        const QVector3D at = surface->GetNode()->GetMesh()->GetBounds().Centre();
        EXPECT_EQ(surface->Board().id, stone) << at.x() << ' ' << at.z();
    }
}

// The wall tried in the south and the one drawn in the north differ by only 0.2 m in x. The
// corridor between them must keep the second from being taken for a correction of the first.
TEST_F(HouseTest, WhoTriesAWallInOneRoomChangesNoneAcrossTheCorridor) {
    OpenHouse();
    const QRectF flat(0, 0, 9, 8);
    const auto stone = [](QVector2D at) {  // for the room in the south, the corridor, and the room in the north
        return QString(at.y() < 3.4f ? "5219" : at.y() < 4.6f ? "5220" : "5221");
    };
    const std::vector<QVector2D> corners{{0, 0}, {9, 0}, {9, 8}, {0, 8}};
    for (size_t k = 0; k < corners.size(); ++k) Editor().AddWall(corners[k], corners[(k + 1) % corners.size()]);
    Editor().AddWall({0, 3.4f}, {9, 3.4f});
    Editor().AddWall({0, 4.6f}, {9, 4.6f});
    for (const auto& [at, surface] : SeenFrom(flat)) Manager().LayBoard(*surface, Stone(stone(at)));
    Editor().AddWall({4, 0}, {4, 3.4f});
    Editor().UndoRedo().Undo();
    Editor().AddWall({4.2f, 4.6f}, {4.2f, 8});
    const auto now = SeenFrom(flat);
    EXPECT_EQ(now.size(), 21u);
    for (const auto& [at, surface] : now) {
        // Picks out the two faces of the new wall. The floors beside it have their middles about 2
        // m away in x and are not meant.
        const bool isNew = std::abs(at.x() - 4.2f) < 0.5f && at.y() > 4.9f && at.y() < 7.7f;
        EXPECT_EQ(surface->Board().id, isNew ? QString() : stone(at)) << at.x() << ' ' << at.y();
    }
}

// If a wall is corrected several times and its room is paved in between, the latest stone counts,
// not the one from the first place.
TEST_F(HouseTest, ACorrectedWallHasTheStoneThatWasLaidLast) {
    OpenHouse();
    const auto pave = [](float x, const char* stone) {  // lays the stone in the rooms right of `x`
        for (const auto& [at, surface] : SeenFrom(QRectF(x, 0, 8 - x, 4))) Manager().LayBoard(*surface, Stone(stone));
    };
    // Looks at a strip half a metre wide, right of the wall. `sides` is the number of faces there,
    // which also shows whether the wall was cut.
    const auto expect = [](float x, const QString& stone, size_t sides) {
        const auto seen = SeenFrom(QRectF(x, 0, 0.5, 4));
        EXPECT_EQ(seen.size(), sides);
        for (const auto& [at, surface] : seen) EXPECT_EQ(surface->Board().id, stone) << at.x() << ' ' << at.y();
    };
    const std::vector<QVector2D> corners{{0, 0}, {8, 0}, {8, 4}, {0, 4}};
    for (size_t k = 0; k < corners.size(); ++k) Editor().AddWall(corners[k], corners[(k + 1) % corners.size()]);
    Editor().AddWall({4, 0}, {4, 4});
    Editor().AddWall({4, 2}, {8, 2});
    pave(4, "5219");
    Editor().UndoRedo().Undo(2);
    Editor().AddWall({4.3f, 0}, {4.3f, 4});
    expect(4.3f, "5219", 1);
    pave(4.3f, "5220");
    // Meets the wall from the right and cuts its face in two, hence two faces. Both keep the
    // stone.
    Editor().AddWall({4.3f, 2.1f}, {8, 2.1f});
    expect(4.3f, "5220", 2);
    // Now stones are remembered for x = 4 and for x = 4.3. The wall at 4.1 lies between them and
    // must take the later one.
    Editor().UndoRedo().Undo(2);
    Editor().AddWall({4.1f, 0}, {4.1f, 4});
    expect(4.1f, "5220", 1);
    Editor().UndoRedo().Undo();
    Editor().AddWall({3.2f, 0}, {3.2f, 4});
    Editor().AddWall({4.1f, 0}, {4.1f, 4});
    expect(4.1f, "5220", 1);  // the two make a corridor
    Editor().UndoRedo().Undo(2);
    // Going back and forth over the same two steps must give the same stone as drawing them did.
    Editor().UndoRedo().Redo(2);
    expect(4.1f, "5220", 1);
}

// Somebody tries a dividing wall at several places. On the left lies one stone, on the right another.
TEST_F(HouseTest, AWallThatIsCorrectedTwiceKeepsTheStonesOfBothSides) {
    OpenHouse();
    const auto draw = [](float x, float from = 0, float to = 4) { Editor().AddWall({x, from}, {x, to}); };
    const auto undo = [](int steps = 1) { Editor().UndoRedo().Undo(steps); };
    // Sets up an empty house with a wall at `x`, the first stone on its left and the second on its
    // right, so that the cases do not affect each other.
    const auto begin = [&](float x) {
        HouseScene::Instance()->Open({});
        const std::vector<QVector2D> corners{{0, 0}, {6, 0}, {6, 4}, {0, 4}};
        for (size_t k = 0; k < corners.size(); ++k) Editor().AddWall(corners[k], corners[(k + 1) % corners.size()]);
        draw(x);
        for (const auto& [at, surface] : SeenFrom(QRectF(0, 0, 6, 4)))
            Manager().LayBoard(*surface, Stone(at.x() < x ? "5219" : "5220"));
    };
    const auto expect = [](float x, const QString& left, const QString& right) {
        const auto sides = SeenFrom(QRectF(x - 0.3, 0, 0.6, 4));
        EXPECT_EQ(sides.size(), 2u);
        for (const auto& [at, surface] : sides) EXPECT_EQ(surface->Board().id, at.x() < x ? left : right) << x;
    };
    // The second place is only a trial and gets no stones from the test. The third must still find
    // both.
    for (const auto& [first, tried, last] : {std::tuple(1.6f, 0.7f, 1.6f), {1.6f, 0.9f, 2.0f}}) {
        begin(first);
        undo();
        draw(tried);
        undo();
        draw(last);
        expect(last, "5219", "5220");
    }
    // A longer detour: other walls, some of them only part of the way across, are drawn and taken
    // back before the wall returns to x = 3.
    begin(3);
    undo();
    draw(2);
    draw(3, 0, 1.5f);
    undo();
    draw(3.5f, 0, 2.5f);
    undo(2);
    draw(2);
    draw(3);
    expect(3, "5219", "5220");  // also if a part of it was drawn meanwhile, and another wall stands beside it now

    // No other wall gets these stones.
    begin(3);
    undo();
    draw(2.5f);
    // The wall at 2.5 has already taken the place of the one at 3, so nothing is left for this one
    // to inherit.
    draw(4);
    expect(4, "", "");  // a second one
    begin(3);
    draw(3.5f);
    for (const auto& [at, surface] : SeenFrom(QRectF(3.5, 0, 2.5, 4))) Manager().LayBoard(*surface, Stone("5221"));
    undo();
    // The wall at 3 still stands between this one and the wall that was taken back.
    draw(2.2f);
    expect(2.2f, "", "");  // one behind the wall that stands between
    begin(3);
    Editor().AddWall({0, 2.5f}, {3.5f, 2.5f});
    undo();
    draw(2.2f, 0, 2.5f);
    expect(2.2f, "", "");  // one beside a wall that was cut in two for a while
}

// A gap as wide as a wall has a floor on the plan, and none in the room.
TEST_F(HouseTest, ANarrowGapTakesTheStoneOfATool) {
    OpenHouse();
    const std::vector<QVector2D> corners{{0, 0}, {6, 0}, {6, 4}, {0, 4}};
    for (size_t k = 0; k < corners.size(); ++k) Editor().AddWall(corners[k], corners[(k + 1) % corners.size()]);
    Editor().AddWall({3, 0}, {3, 4});
    Editor().AddWall({3.15f, 0}, {3.15f, 4});
    records::SceneProduct product = Stone("5219");
    product._boardType = records::BoardType::Magic;
    // The point is the middle of the gap between 3 and 3.15. The tool has to find a floor there,
    // although the room has none.
    EXPECT_TRUE(Manager().RaycastChangeProduct(product, OnPlan::Screen({3.075f, 2})));
}

// The rooms that stood there earlier do not matter.
TEST_F(HouseTest, ADividedRoomKeepsTheStoneThatLiesThere) {
    OpenHouse();
    const auto draw = [](float width, float height) {
        HouseScene::Instance()->Open({});
        const std::vector<QVector2D> corners{{0, 0}, {width, 0}, {width, height}, {0, height}};
        for (size_t k = 0; k < corners.size(); ++k) Editor().AddWall(corners[k], corners[(k + 1) % corners.size()]);
    };
    const auto lay = [](const char* stone, QVector2D at) {
        ASSERT_TRUE(Manager().RaycastChangeProduct(Stone(stone), OnPlan::Screen(at)));
    };
    const auto stones = [] {
        QStringList ids;
        for (const records::MeshInfo& info : HouseScene::Instance()->GetDesignDM().info.list) ids << info.board.id;
        ids.sort();
        return ids.join(u' ');
    };
    draw(4.2f, 3.6f);
    Editor().AddWall({1.7f, 0}, {1.7f, 3.6f});
    // Paves the right part, which is the larger one, so the whole room has this stone once the
    // wall is taken back.
    lay("5219", {4, 0.2f});
    Editor().UndoRedo().Undo();
    Editor().AddWall({0, 1.8f}, {4.2f, 1.8f});
    lay("5220", {0.2f, 0.2f});
    // The new right part covers much of the ground that had the first stone earlier. What lies
    // there now is the second, so both parts must get that.
    Editor().AddWall({2.1f, 0}, {2.1f, 1.8f});
    EXPECT_EQ(stones(), "5219 5220 5220");

    draw(5.4f, 3);
    Editor().AddWall({0, 1.8f}, {5.4f, 1.8f});
    Editor().AddWall({2.2f, 1.8f}, {2.2f, 3});
    lay("5219", {0.2f, 0.2f});
    // The paved part was 5.4 by 1.8, that is 9.72 of 16.2 square metres. It is the larger one and
    // passes its stone to the whole.
    Editor().UndoRedo().Undo(2);
    EXPECT_EQ(stones(), "5219") << "of the larger part";
    Editor().AddWall({1.6f, 0}, {1.6f, 3});
    EXPECT_EQ(stones(), "5219 5219");

    // The same holds for a room that stands free in another one.
    draw(4, 4);
    lay("5219", {0.5f, 0.5f});
    const std::vector<QVector2D> inner{{1, 1}, {3, 1}, {3, 3}, {1, 3}};
    // The inner room touches no outer wall, so the outer floor runs round it and its middle lies
    // within the inner room.
    for (size_t k = 0; k < inner.size(); ++k) Editor().AddWall(inner[k], inner[(k + 1) % inner.size()]);
    lay("5220", {1.5f, 1.5f});
    Editor().AddWall({2, 1}, {2, 3});
    EXPECT_EQ(stones(), "5219 5220 5220");
    lay("5221", {1.5f, 1.5f});
    lay("5221", {2.5f, 1.5f});
    Editor().UndoRedo().Undo();
    EXPECT_EQ(stones(), "5219 5221");
    // Paves only the ring around the inner room. The redo then divides the inner room again, whose
    // halves must not take this stone.
    lay("5222", {0.5f, 0.5f});
    Editor().UndoRedo().Redo();
    EXPECT_EQ(stones(), "5221 5221 5222") << "what is laid round it is not laid in it";

    // Walls keep their stones, too, although a wall that was taken back stood beside them.
    draw(6, 4);
    const auto side = [](float y) { return Wall(QVector2D(0, y) + kMiddle, QVector2D(6, y) + kMiddle); };
    Manager().LayBoard(*side(0), Stone("5219"));
    // Stands for a while one metre before the paved wall with another stone. When it is gone, it
    // must not affect what the wall behind it keeps.
    Editor().AddWall({0, 1}, {6, 1});
    Manager().LayBoard(*side(1), Stone("5220"));
    Editor().UndoRedo().Undo();
    // Meets the paved wall and cuts it in two, so its stone appears twice.
    Editor().AddWall({5, 0}, {5, 4});
    EXPECT_EQ(stones(), "5219 5219");

    // New ground is bare, also a little beside a paved room.
    draw(4, 4);
    Editor().AddWall({1.2f, 0}, {1.2f, 4});
    // The paved strip is 1.2 by 4, only 4.8 of 16 square metres, so the whole room is bare once
    // the wall is taken back.
    lay("5219", {0.6f, 2});
    Editor().UndoRedo().Undo();
    const std::vector<QVector2D> outside{{0, 0}, {-1.2f, 0}, {-1.2f, 4}, {0, 4}};
    // A room of the same size on the other side of the outer wall. It is new ground, not the strip
    // moved over.
    for (size_t k = 1; k < outside.size(); ++k) Editor().AddWall(outside[k - 1], outside[k]);
    EXPECT_EQ(stones(), "");
}

// Walls over walls, rooms in rooms, thresholds under walls: each undo and redo leads to the design that was there at
// that step, and a design that is opened is as it was saved.
TEST_F(HouseTest, NothingThatWasLaidIsLost) {
    patterns::Bind(context);
    OpenHouse();
    HouseScene& house = *HouseScene::Instance();
    // A fixed seed, so that a failure can be repeated with the same plan and step numbers.
    std::mt19937 random(11);
    const auto any = [&](const auto& list) { return list[random() % list.size()]; };
    // Few points, 1.2 m apart, that include the corners of the house: walls often overlap, meet or
    // coincide, which are the hard cases.
    const auto point = [&] { return QVector2D(float(random() % 6), float(random() % 5)) * 1.2f; };
    // Puts a slab in the middle of a closed room or half under one of its walls. It needs at least
    // one surface, because the click is reported for the first of them.
    const auto putPattern = [&] {
        std::vector<Room> rooms = House().RoomList();
        std::erase_if(rooms, [](const Room& room) { return !room.Closed; });
        if (rooms.empty()) return;
        const Room room = any(rooms);
        const geometry::Segment wall = any(room.WallList)->Line();
        const QVector3D place(random() % 2 ? room.Middle() : (wall.P0 + wall.P1) / 2, -500.105f);
        const QSize size = any(std::vector<QSize>{{800, 150}, {1200, 900}, {2400, 1800}});
        Manager()._operateSystem.SetState(scene::OperateType::Hp);
        Manager()._operateSystem.OnClick({.worldPosition = place, .worldNormal = {0, 0, -1}}, *Manager().Surfaces()[0]);
        scene::HpBase* pattern = Manager().SelectedHp();
        // The new size comes before the place, since changing the size may move a slab and the
        // place below has to be exact.
        pattern->SetSize(float(size.width()), float(size.height()));
        static_cast<Node*>(pattern->Carrier())->SetPosition(place);  // as a finger drags it
    };
    for (int plan = 0; plan < 10; ++plan) {
        house.Open({});
        // The first visit to a step stores its design, and each later visit is compared with that.
        std::map<int, QString> designs;  // at each step; laying something forgets the earlier ones
        int now = 0, last = 0;
        const auto compare = [&] {
            const QString design = Everything();
            EXPECT_EQ(design, designs.try_emplace(now, design).first->second) << "plan " << plan << ", step " << now;
        };
        const auto go = [&](int way) {
            // Steps outside the range are left out, so `now` cannot drift away from the editor's
            // own position.
            if (now + way < 0 || now + way > last) return;
            way < 0 ? Editor().UndoRedo().Undo() : Editor().UndoRedo().Redo();
            now += way;
            compare();
        };
        const auto change = [&] {
            // A new step after an undo drops what could have been redone, so the designs stored
            // for those steps no longer count.
            designs.erase(designs.upper_bound(now), designs.end());
            last = ++now;
            compare();
        };
        compare();
        const std::vector<QVector2D> corners{{0, 0}, {6, 0}, {6, 4.8f}, {0, 4.8f}, {0, 0}};
        for (size_t k = 1; k < corners.size(); ++k) {
            Editor().AddWall(corners[k - 1], corners[k]);
            change();
        }
        // Stops at the first difference, because everything after it would only repeat that one.
        for (int k = 0; k < 40 && !HasFailure(); ++k) {
            const int what = int(random() % 12);
            if (what < 4) {
                const QVector2D from = point(), to = point();
                // A wall that was not accepted adds no step, so nothing may be counted for it.
                if (!Editor().AddWall(from, to)) continue;
                change();
                if (random() % 2) continue;
                // After the undo and the same wall again, `now` is back at `last`. The stored
                // design is kept on purpose: drawing it again must give exactly the same one.
                go(-1);
                Editor().AddWall(from, to);  // the user draws the same wall again
                ++now;
                compare();
            } else if (what == 4 && !House().WallList().empty()) {
                // Clearing is a step as well, and taking it back must bring everything again,
                // including what was laid.
                house.Reset();
                change();
                go(-1);
            } else if (what == 5) {
                house.ViewSwitch(ViewMode::D3);
                house.ViewSwitch(ViewMode::D2);
                compare();
            } else if (what < 8) {
                // Two of three moves go back on average. With no walls to clear, the choice 4 ends
                // up here too.
                for (int steps = 0; steps < 4; ++steps) go(random() % 3 ? -1 : 1);
            } else if (const auto surfaces = Manager().Surfaces(); !surfaces.empty()) {
                // Moved off the points of the grid, so that a door is not dropped exactly on a
                // crossing of walls.
                const QVector2D item = point() + QVector2D(0.35f, 0.2f);
                if (what == 8) Editor().Items().CreateAllGoods({{"door_single", {item.x(), item.y()}}});
                if (what == 9) Manager().LayBoard(*any(surfaces), Stone(random() % 2 ? "5219" : "5220"));
                if (what > 9) putPattern();
                // What is laid also changes what the neighbouring steps lead to, so only the
                // present step is known from now on. The steps themselves remain and can still be
                // undone and redone.
                designs = {{now, Everything()}};
            }
        }
        // Goes back to the empty plan and forward again to here, so that every step is visited in
        // both directions before the design is saved and opened.
        const int end = now;
        while (now > 0) go(-1);
        while (now < end) go(1);
        // Compared with the design stored for the step reached above, so opening must bring back
        // exactly what was saved.
        house.Open(house.GetDesignDM());
        compare();
        if (HasFailure()) return;
    }
}
