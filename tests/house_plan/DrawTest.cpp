/*
 * Drives the plan editor through taps, drags, typed lengths and direct calls, and checks the
 * walls, rooms, items, rulers, view and undo steps that come of it. Plan coordinates are metres
 * and typed digits are millimetres. Wall takes typed digits where given, while AddWall takes the
 * exact ends; items are dropped through OnWinDoorHoleDragEnd and need a wall in reach. Loops start
 * over with Open or Clear, since plan and items would otherwise carry on into the next case. The
 * last two tests cover form fields and notes of VornOperateManager.
 */
#include <random>

#include "Plan.h"
#include "engine/platform/Preferences.h"
#include "house/plan/TipBox_InputSize.h"
#include "house/plan/VornOperateManager.h"
#include "util/HttpConst.h"

using engine::Child;
using util::HttpConst;

TEST_F(PlanTest, WallsAreDrawnAndTyped) {
    // The digits make 3600 mm, so the corner lies at x = 3.6 although the finger stopped at (3.55,
    // 0.1). The later ends at 3.1 and 0.1 are off as well; the area of 3.6 x 2.995 = 10.78 comes
    // out only if they are drawn to the earlier lines and corners.
    Wall({0, 0}, {3.55f, 0.1f}, "3 6 0 0");
    Wall({3.6f, 0}, {3.6f, 3}, "2 9 9 5");
    Wall({3.6f, 2.995f}, {0, 3.1f});
    Wall({0, 2.995f}, {0.05f, 0.1f});
    EXPECT_EQ(Rooms(), "10.78") << "ends that were only agreed to close the room";
    // A typed length holds, also near a corner.
    Wall({3.6f, 0}, {7.2f, 0}, "3 7 0 0");
    EXPECT_EQ(House().CornerList().back()->Point, QVector2D(7.3f, 0));

    TapAt({3.6f, 1});
    TapAt({7.28f, 0});
    DragAt({7.3f, 0}, {7.3f, 2.9f});  // the cursor goes where it is wanted
    Look("plan-length");
    // The pad keeps what was typed after a refusal. The second round adds five zeros to the 5,
    // which makes 500000 mm.
    for (const char* size : {"5", "0 0 0 0 0"}) {
        Keys(QString(size) + " Button_Confirm");
        ASSERT_TRUE(Box() && Pad()) << "neither 5 mm nor 500 m is a wall";
        Look("plan-too-short");
        Tap(Child(Box(), u"Content/Button_Confirm"));
        Pass(0.3);
    }
    Tap(Child(Pad(), u"MaskButton"));
    Pass(0.1);
    EXPECT_EQ(House().WallList().size(), 5u) << "the wall was given up";
    const engine::Node* cursor = engine::World::Instance().Find(QStringLiteral("2D/DrawLocation"));
    EXPECT_TRUE(cursor->Active() && cursor->LocalPosition().toVector2D().distanceToPoint({7.3f, 0}) < 0.01f)
        << "it begins there anew";
    Look("plan-room");

    Wall({7.3f, 0}, {7.3f, -2}, "1 5 0 0 0");
    EXPECT_EQ(House().CornerList().back()->Point, QVector2D(7.3f, -15));
    EXPECT_TRUE(QRectF(0, 0, 2048, 1536).contains(At({7.3f, -15}))) << "the cursor stays at hand";
    Wall({7.3f, -15}, {9.3f, -15});
    Wall({9.3f, -15}, {9.3f, -13}, "1 5 0 0 0");
    EXPECT_GT(At({9.3f, 0}).y(), 150) << "not under the switch of the view";
}

TEST_F(PlanTest, TheCursorGoesWhereOneTaps) {
    const auto draw = [](QVector2D from, QVector2D to) {
        TapAt(from);
        DragAt(from, to);
        ASSERT_TRUE(Pad());
        Keys(QStringLiteral("Button_Confirm"));
    };
    TapAt({0, 0});
    TapAt({0, 0});  // on the cursor, which is there by then
    draw({2, 1}, {4, 1});
    EXPECT_LT(House().CornerList().at(0)->Point.distanceToPoint({2, 1}), 0.01f);
    draw({2, 1}, {4, 1});  // a wall that is there already
    draw({2, -1}, {4, -1});
    // Corner 2 begins the third drag only if the repeated wall before it added no corners of its
    // own.
    EXPECT_LT(House().CornerList().at(2)->Point.distanceToPoint({2, -1}), 0.01f);
    TapAt({2, -3});
    const QVector2D from = Screen({2, -3}), by = Screen({4, -3}) - from;
    // Both fingers move by the same way, so their distance stays equal and it is no pinch. The
    // first pair has its second finger far off, the second pair has it 30 pixels beside the
    // cursor.
    for (const QVector2D other : {Screen({5, 2}), from + QVector2D(30, 0)}) {
        Swipe({{from, by}, {other, by}});
        EXPECT_FALSE(Pad()) << "two fingers draw no wall, not even both at the cursor";
    }
    draw({2, -3}, {4, -3});
    EXPECT_EQ(House().WallList().size(), 3u);
}

// No tape measures to the millimetre, and many measure from face to face.
TEST_F(PlanTest, RoomsCloseAsTheyAreMeasured) {
    const auto square = [](const char* upper) {
        Editor().Open({});
        Wall({-2, -1}, {2, -1}, "4 0 0 0");
        Wall({2, -1}, {2, 2}, "3 0 0 0");
        Wall({2, 2}, {-2, 2}, upper);
        const QVector2D end = House().CornerList().back()->Point;
        Wall(end, {end.x(), -0.9f}, "3 0 0 0");
    };
    // The upper wall is 20 mm too long. The last wall still ends at the first corner, so the room
    // is a trapezoid of (4 + 4.02) / 2 x 3 = 12.03 and not a rectangle.
    square("4 0 2 0");
    EXPECT_EQ(Rooms(), "12.03");
    // The last wall leads to the first corner, whatever is missing or too much.
    const auto keys = [](int size) { return QString::number(size).split(QString(), Qt::SkipEmptyParts).join(u' '); };
    // With -200 the lower wall is typed as 4 8 0 0 and ends at x = -1.8 instead of -2; the last
    // wall is then typed once as 3000 and once as 2900. Four walls and one room mean that the
    // outline closed without a leftover piece.
    for (const int miss : {-200, -120, -50, 50, 120, 200}) {
        for (const int last : {3000, 3000 + miss / 2}) {
            Editor().Open({});
            Wall({-2, 2}, {3, 2}, "5 0 0 0");
            Wall({3, 2}, {3, -1}, "3 0 0 0");
            Wall({3, -1}, {-2, -1}, keys(5000 + miss));
            Wall(House().CornerList().back()->Point, {-2, 2}, keys(last));
            EXPECT_EQ(House().WallList().size(), 4u) << miss << ' ' << last;
            EXPECT_EQ(House().RoomList().size(), 1u) << miss << ' ' << last;
        }
    }
    // One partition is 150 mm shorter than the 3 m between the walls, the other 15 mm longer. Both
    // have to meet the far wall and give 2 x 3 = 6 on either side.
    for (const char* partition : {"2 8 5 0", "3 0 1 5"}) {
        square("4 0 0 0");
        Wall({0, -1}, {0, 1.5f}, partition);
        EXPECT_EQ(Rooms(), "6 6") << partition;
    }
    // Beside a corner a wall stays upright, and begins where the finger is.
    square("4 0 0 0");
    Wall({-1, -1}, {-1, -3}, "2 0 0 0");
    Editor().AddWall({-1.75f, -1}, {-1.75f, -2.5f});
    // The wall begins 0.25 m beside the corner at x = -2 and ends slightly aslant near the upper
    // one. It has to stay at -1.75, which gives 0.25 x 3 = 0.75 and 3.75 x 3 = 11.25; the two
    // pieces below the room are the open ends.
    Wall({-1.75f, -1}, {-1.74f, 1.95f});
    EXPECT_EQ(Rooms(), "0.75 11.25 open 2 open 2");
}

// This holds at every zoom of the plan.
TEST_F(PlanTest, CornersAreWithinAFingertip) {
    // The upper wall stops short of its corner and the last one short of the first corner, both by
    // shortOf. With 0.28 at the opening zoom they still count as met, and the area is the full 4 x
    // 3 = 12.
    const auto square = [](float shortOf) {
        Wall({-2, -1}, {2, -1});
        Wall({2, -1}, {2, 2});
        Wall({2, 2}, {-2 + shortOf, 2});
        Wall(House().CornerList().back()->Point, {-2, -1 + shortOf});
    };
    square(0.28f);
    EXPECT_EQ(Rooms(), "12");
    // Three sides of 0.27 m stand outside the right wall, which is the fourth side. Their corners
    // are about as close as the gaps closed above, yet they may not merge: 0.27 x 0.27 = 0.0729,
    // shown as 0.07.
    for (const auto& [from, to] : {std::pair<QVector2D, QVector2D>{{2, 0}, {2.27f, 0}},
                                   {{2.27f, 0}, {2.27f, 0.27f}},
                                   {{2.27f, 0.27f}, {2, 0.27f}}})
        Wall(from, to);
    EXPECT_EQ(Rooms(), "0.07 12") << "a shaft has its shape";
    Editor().Open({});
    // The same 0.28 m is more of the screen in this nearer view, so both gaps stay: four corners
    // of the drawing and the free end make five.
    Editor().Camera().SetZoomDelta(-16);
    square(0.28f);
    EXPECT_EQ(House().CornerList().size(), 5u) << "from near, what is apart stays apart";
}

// Tries short spans, at every zoom.
TEST_F(PlanTest, NoDigitOfARulerIsHidden) {
    std::mt19937 random(3);
    for (int plan = 0; plan < 60; ++plan) {
        Editor().Open({});
        // Odd plans have steps of 0.1 m up to 5.9 m, even ones steps of 0.025 m up to 1.475 m,
        // which brings walls very close together.
        const auto any = [&] { return float(random() % 60) / (plan % 2 ? 10.0f : 40.0f); };
        for (int wall = 0; wall < 8; ++wall) Editor().AddWall({any(), any()}, {any(), any()});
        Editor().Camera().SetZoomDelta(float(random() % 60) - 30);
        const engine::Node* numbers = engine::World::Instance().Find(QStringLiteral("2D/RuleParent"));
        ASSERT_TRUE(numbers && numbers->GetMesh());
        const engine::MeshPtr mesh = numbers->GetMesh();
        std::vector<QRectF> texts;  // the texts and their backgrounds, in the order in which they are drawn
        // Four vertices make one quad: 0 and 3 are opposite corners, 1 lies along the text and 2
        // across it. The box takes 0.49 of the width and 0.35 of the height to each side of the
        // middle, so neighbours that merely touch do not count as overlapping.
        for (size_t i = 0; i < mesh->Vertices().size(); i += 4) {
            const auto corner = [&](size_t k) { return mesh->Vertices()[i + k].toVector2D(); };
            const QVector2D middle = (corner(0) + corner(3)) / 2, right = (corner(1) - corner(0)) * 0.49f,
                            up = (corner(2) - corner(0)) * 0.35f;  // there is some air above and below
            const QRectF place =
                QRectF((middle - right - up).toPointF(), (middle + right + up).toPointF()).normalized();
            const bool isDigit = mesh->Uv()[i].y() < 0.3f;
            // A quad drawn later would cover what lies below it, so each one, digit or background,
            // is checked against the digits before it. Backgrounds are not kept, because a digit
            // may lie on them.
            for (const QRectF& text : texts) ASSERT_FALSE(text.intersects(place)) << plan;
            if (isDigit) texts.push_back(place);
        }
        EXPECT_GT(texts.size(), 10u);
        const auto ticks = dynamic_cast<const engine::Line*>(engine::World::Instance().Find(QStringLiteral("2D/刻度")));
        ASSERT_TRUE(ticks && !ticks->Points().empty());
        for (size_t i = 0; i < ticks->Points().size(); i += 2) {
            const QPointF from = ticks->Points()[i].toPointF(), to = ticks->Points()[i + 1].toPointF();
            // An upright or level tick has no width or no height, and QRectF reports no
            // intersection for such a rectangle, so it is widened by 0.001 on all sides.
            const QRectF tick = QRectF(from, to).normalized().adjusted(-0.001, -0.001, 0.001, 0.001);
            for (const QRectF& text : texts) ASSERT_FALSE(text.intersects(tick)) << plan;
        }

        engine::Node* eye = Editor().Overlook();
        const engine::Bounds all = numbers->GetMesh()->GetBounds();
        for (const QVector3D corner : {all.min, all.max}) {
            const QVector3D place = engine::GetComponent<engine::Camera>(eye)->WorldToScreen(numbers->ToWorld(corner));
            EXPECT_TRUE(QRectF(0, 0, 2048, 1536).contains(place.toPointF())) << "a saved picture shows all of them";
        }
        engine::Destroy(eye);
    }
}

TEST_F(PlanTest, AreasOfAnySizeAreWrittenInDigits) {
    struct {
        QVector2D size;
        const char* text;
    } cases[] = {{{4, 3}, "12"}, {{0.5f, 0.5f}, "0.25"}, {{100, 123.45f}, "12345"}, {{1000, 1234.5f}, "1234500"}};
    for (const auto& c : cases) {
        Editor().Open({});
        const QVector2D corners[] = {{0, 0}, {c.size.x(), 0}, c.size, {0, c.size.y()}};
        for (size_t i = 0; i < 4; ++i) Editor().AddWall(corners[i], corners[(i + 1) % 4]);
        const engine::Node* area = engine::World::Instance().Find(QStringLiteral("2D/RoomParent"));
        const size_t ground = 3, unit = 1;
        // The text is not read back but counted, one quad for each character with the point among
        // them: 0.25 takes 3 + 4 + 1 = 8 quads, and 1234500 takes 3 + 7 + 1 = 11. An exponent form
        // like 1.2345e+06 would take 14.
        EXPECT_EQ(area->GetMesh()->Vertices().size() / 4, ground + strlen(c.text) + unit) << c.text;
    }
}

TEST_F(PlanTest, ASavedPictureShowsWhatStandsOutside) {
    Editor().AddWall({-2, 0}, {2, 0});
    ASSERT_TRUE(Editor().Items().OnWinDoorHoleDragEnd(*FindGoods("bed"), Screen({0, 0.3f})));
    const engine::Node* bed = engine::World::Instance().Find(QStringLiteral("2D/Goods2DParent"))->Children().at(0);
    ASSERT_TRUE(Until([&] { return bool(bed->GetMesh()); }));
    const engine::Node* eye = Editor().Overlook();
    for (const QVector3D& corner : bed->GetMesh()->Vertices()) {
        const QVector3D place = engine::GetComponent<engine::Camera>(eye)->WorldToScreen(bed->ToWorld(corner));
        EXPECT_TRUE(QRectF(0, 0, 2048, 1536).contains(place.toPointF()));
    }
}

// The switch of the view lies above the plan, the bar for a tapped floor below it.
TEST_F(PlanTest, BarsLeaveTheRulersOfALargePlanFree) {
    const auto seen = [] { return Editor().Camera().GetCamera()->Get().orthographicSize; };
    const float near = seen();
    for (const QSize screen : {QSize(2048, 1536), QSize(2048, 1280), QSize(2048, 922)}) {
        Resize(screen);
        ASSERT_TRUE(Until([&] { return std::abs(engine::Screen::Size().height() - screen.height()) < 1; }));
        Editor().Open({});
        EXPECT_FLOAT_EQ(seen(), near) << "a small plan after a large one";
        const std::vector<QVector2D> corners{{0, 0}, {10, 0}, {10, 9}, {0, 9}};
        for (size_t i = 0; i < 4; ++i) Editor().AddWall(corners[i], corners[(i + 1) % 4]);
        Editor().Open(House().GetDrawHouseModel());
        const engine::Node* numbers = engine::World::Instance().Find(QStringLiteral("2D/RuleParent"));
        const engine::Bounds all = numbers->GetMesh()->GetBounds();
        const int bar = engine::Stage::Current()->IsWide() ? 116 : 160;
        EXPECT_GT(Screen(all.min.toVector2D()).y(), bar) << screen.height();
        EXPECT_LT(Screen(all.max.toVector2D()).y(), screen.height() - bar) << screen.height();
    }
}

TEST_F(PlanTest, WallsAreTakenBack) {
    Wall({0, 0}, {4, 0});
    // The view goes along with a wall that is typed too long, and back.
    Wall({4, 0}, {6, 0}, "2 0 0 0 0");
    Editor().UndoRedo().Undo();
    EXPECT_TRUE(QRectF(0, 0, 2048, 1536).contains(At({2, 0}))) << At({2, 0}).x();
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
    // The door and the window were dropped after the partition, yet one Undo takes back the
    // partition: placing them is no step of its own. The door hung on that wall and goes with it.
    steps.Undo();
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
    // Nine is more than there are steps, and going back stops at the empty plan. Four steps
    // forward then bring the outline without the partition, 4 x 3 = 12.
    steps.Undo(9);
    EXPECT_TRUE(House().WallList().empty());
    steps.Redo(4);
    EXPECT_EQ(Rooms(), "12");

    // One step with two changes.
    const auto before = House().GetDrawHouseModel();
    Editor().Open({});
    // The first part holds the plan before and none after, the second only a door. One Undo has to
    // do both, and the door at (2, 0) needs the lower wall that comes back with the plan.
    steps.PutCommand(PllCmd({{before, {}, {}}, {{}, {}, {{"door_single", {2, 0}}}}}));
    steps.Undo();
    EXPECT_EQ(Rooms(), "12");
    EXPECT_EQ(items(), 1u);
    steps.Redo();
    EXPECT_EQ(Rooms(), "");

    // A wall over two in line changes nothing, and there is nothing to take back.
    Editor().Open({});
    Editor().AddWall({0, 0}, {2, 0});
    Editor().AddWall({4, 0}, {2, 0});
    const auto plan = [] { return engine::WriteJson(*House().GetDrawHouseModel()); };
    const QString drawn = plan();
    EXPECT_FALSE(Editor().AddWall({0, 0}, {4, 0}));
    EXPECT_EQ(plan(), drawn);
    // The refused wall left no step, so this takes back the second short wall and one remains.
    steps.Undo();
    EXPECT_EQ(House().WallList().size(), 1u);
}

// If one finger drags an item while another one removes its wall, the item comes back with the wall, to its old place.
TEST_F(PlanTest, AnItemInTheHandIsNotLost) {
    GoodsMgr& items = Editor().Items();
    const auto door = [&] {
        const auto list = items.GetGoodsDMList();
        return list.empty() ? QString() : engine::WriteJson(list.at(0));
    };
    DHUnRedoMgr& steps = Editor().UndoRedo();
    // The wall goes once by Undo and once by Reset, so Redo brings it back in the first round and
    // Undo in the second.
    for (const bool clears : {false, true}) {
        Editor().Open({});
        Editor().AddWall({-2, 0}, {3, 0});
        ASSERT_TRUE(items.OnWinDoorHoleDragEnd(*FindGoods("door_single"), Screen({0.5f, 0.1f})));
        ASSERT_TRUE(Until([] { return Touched({0.5f, 0.3f}); }));
        const QString before = door();
        Fingertip finger(At({0.5f, 0.3f}));
        finger.To(At({1, 2}));
        EXPECT_EQ(door(), before) << "it is not put down yet";
        clears ? Editor().Reset() : steps.Undo();
        EXPECT_EQ(door(), "");
        // The finger still moves and lifts after its item is gone. That may neither bring the item
        // back nor change the place to which it returns.
        finger.To(At({1, 1}));
        finger.Up();
        clears ? steps.Undo() : steps.Redo();
        EXPECT_EQ(door(), before) << clears;
    }
}

TEST_F(PlanTest, ItemsFindTheirWall) {
    Wall({0, 0}, {4, 0});
    Wall({4, 0}, {4, 3});
    GoodsMgr& items = Editor().Items();
    const auto saved = [&] { return items.GetGoodsDMList().at(0); };
    EXPECT_FALSE(items.OnWinDoorHoleDragEnd(*FindGoods("sofa"), Screen({2, 0.5f})));
    EXPECT_TRUE(engine::FirstOfType<ui::Tips>(TestStage().Overlay())) << "nothing falls away without a word";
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

    // Drags the item from wall to wall, and then away from all walls.
    DragAt({2, -0.6f}, {3.9f, 1.5f});
    EXPECT_FLOAT_EQ(float(saved().position.x), 4);
    DragAt({3.9f, 1.5f}, {-1, 2.5f});
    ASSERT_TRUE(Box());
    Tap(Child(Box(), u"Content/Button_Confirm"));
    Pass(0.3);
    EXPECT_TRUE(items.GetGoodsDMList().empty());

    ASSERT_TRUE(items.OnWinDoorHoleDragEnd(*FindGoods("window_bay"), Screen({2, 0})));
    EXPECT_TRUE(Until([] { return Touched({2, -0.5f}); })) << "a bay is taken where one sees it: out of the room";
    EXPECT_FALSE(Touched({2, 0.5f}));
}

TEST_F(PlanTest, ItemsGoWithTheFingerThatTookThem) {
    const std::vector<QVector2D> corners{{-2, -1}, {3, -1}, {3, 2}, {-2, 2}};
    for (size_t k = 0; k < corners.size(); ++k) Editor().AddWall(corners[k], corners[(k + 1) % corners.size()]);
    Editor().AddWall({0.5f, -1}, {0.5f, -3});  // the wall is in two parts
    Editor().SetOperate(OperateEN::Drag);
    // The distance between finger and middle is kept: taken at -0.4, the sofa is held 0.4 m to the
    // right of its middle at -0.8, so a drop at 1.4 puts the middle at 1. Places right of 0.5 are
    // also on the other part of the lower wall.
    struct {
        QVector2D from, to, stands;
        bool isOutside;
        const char* name;
    } cases[] = {
        {{-0.8f, -0.6f}, {1.4f, -0.5f}, {1.4f, -1}, false, "taken in the middle"},
        {{-0.8f, -1}, {1.4f, -1.04f}, {1.4f, -1}, false, "taken at the wall"},
        {{-0.4f, -0.6f}, {1.4f, -0.4f}, {1, -1}, false, "taken at its end"},
        {{-0.8f, -0.6f}, {-0.8f, -1.3f}, {-0.8f, -1}, true, "over the wall"},
        {{-0.8f, -0.6f}, {-0.7f, 1.7f}, {-0.7f, 2}, false, "to another wall"},
        {{-0.8f, -0.6f}, {0.5f, 0.6f}, {-0.8f, -1}, false, "to no wall"},
    };
    for (const auto& c : cases) {
        Editor().Items().Clear();
        ASSERT_TRUE(Editor().Items().OnWinDoorHoleDragEnd(*FindGoods("sofa"), Screen({-0.8f, -1.03f})));
        Pass(0.1);
        ASSERT_TRUE(Until([] { return Touched({-0.8f, -0.6f}); })) << "a finger on an outer wall means the room";
        DragAt(c.from, c.to);
        const auto saved = Editor().Items().GetGoodsDMList().at(0);
        EXPECT_LT(QVector2D(float(saved.position.x), float(saved.position.y)).distanceToPoint(c.stands), 0.05f)
            << c.name;
        // This points from the wall into the room, up from the lower wall at -1 and down from the
        // upper one at 2. The sofa is sought on that side, or on the opposite one if it went
        // outside.
        const QVector2D in(0, c.stands.y() > 0 ? -0.6f : 0.6f);
        EXPECT_TRUE(Touched(c.stands + (c.isOutside ? -in : in))) << c.name;
    }
}

// The middle of an item stays half its width and half the next wall's thickness away from the corner.
TEST_F(PlanTest, ItemsStandInCornersNotInWalls) {
    const std::vector<QVector2D> corners{{-2, -1}, {3, -1}, {3, 2}, {-2, 2}};
    for (size_t k = 0; k < corners.size(); ++k) Editor().AddWall(corners[k], corners[(k + 1) % corners.size()]);
    Editor().AddWall({0.5f, -1}, {0.5f, -3});  // it meets the lower wall from outside
    GoodsMgr& items = Editor().Items();
    const auto place = [&] {
        const auto at = items.GetGoodsDMList().at(0).position;
        return QVector2D(float(at.x), float(at.y));
    };
    // The sofa keeps 1.175 m from a corner: 3 - 1.175 = 1.825 inside and, measured from the wall
    // at x = 0.5, 0.5 - 1.175 = -0.675 outside. The door keeps 0.525 m and counts that wall even
    // from inside, 0.5 - 0.525 = -0.025, as it goes through the lower wall. The floor window finds
    // too little room between y = -1 and 2 and is centred at 0.5.
    struct {
        const char* name;
        QVector2D dropped, stands;
    } cases[] = {
        {"door_single", {-1.9f, 2}, {-1.475f, 2}},     {"window_casement", {3, -0.8f}, {3, -0.175f}},
        {"window_bay", {2.9f, 2}, {2.025f, 2}},        {"sofa", {2.9f, -0.9f}, {1.825f, -1}},
        {"sofa", {0.4f, -0.9f}, {0.4f, -1}},            // the wall at x = 0.5 is behind this sofa
        {"sofa", {0.1f, -1.2f}, {-0.675f, -1}},         // this sofa stands outside, where that wall pushes it aside
        {"door_single", {0.4f, -0.9f}, {-0.025f, -1}},  // nobody cuts a door there
        {"window_floor", {-2, 1.9f}, {-2, 0.5f}},       // too long for its wall
    };
    for (const auto& c : cases) {
        items.Clear();
        Pass(0.1);
        ASSERT_TRUE(items.OnWinDoorHoleDragEnd(*FindGoods(c.name), Screen(c.dropped))) << c.name;
        EXPECT_LT(place().distanceToPoint(c.stands), 0.021f) << c.name << ' ' << place().x() << ' ' << place().y();
    }
    // A new wall pushes the item aside. When that wall is removed, the item stands in its old place again.
    items.Clear();
    Pass(0.1);
    ASSERT_TRUE(items.OnWinDoorHoleDragEnd(*FindGoods("toilet"), Screen({-0.5f, 1.9f})));
    Editor().AddWall({-0.4f, -1}, {-0.4f, 2});
    // The wall stands 0.1 m beside the middle of the toilet, which has to keep 0.275 m from it:
    // -0.4 - 0.275 = -0.675. The place chosen at the drop has to be remembered, since the item
    // returns to -0.5 once the wall is gone.
    EXPECT_NEAR(place().x(), -0.675f, 0.01f);
    Editor().UndoRedo().Undo();
    EXPECT_NEAR(place().x(), -0.5f, 0.01f);
    // A new wall can also make another one too short for its window.
    items.Clear();
    ASSERT_TRUE(items.OnWinDoorHoleDragEnd(*FindGoods("window_floor"), Screen({0.4f, 2})));
    ASSERT_TRUE(Until([] { return Touched({0.4f, 2}); }));
    Editor().AddWall({0.5f, -1}, {0.5f, 2});
    // The new wall cuts the upper one at 0.5 and leaves 2.5 m from -2 for the window, whose box
    // has to fit between both corners.
    const HouseMgr::Box box = items.With({place(), place()}, 0);
    EXPECT_GT(box.min.x(), -2);
    EXPECT_LT(box.max.x(), 0.5f);
}

TEST_F(PlanTest, AWindowBehindABedIsInReach) {
    Editor().AddWall({-2, 0}, {2, 0});
    Editor().HideCursor();
    const auto touched = [](QVector2D plan) {
        const auto hit = engine::Raycast(Editor().Camera().GetCamera()->ScreenRay(Screen(plan)));
        return hit ? hit->node->ParentNode()->Name().toInt() : 0;
    };
    const HomeGoods bed = *FindGoods("bed"), window = *FindGoods("window_casement");
    // Each is dropped first once, because the bed overlaps the window and the order of dropping
    // may not decide which one a finger gets.
    for (const bool isFirst : {false, true}) {
        Editor().Items().Clear();
        Pass(0.1);
        for (const HomeGoods& item : {isFirst ? window : bed, isFirst ? bed : window})
            ASSERT_TRUE(Editor().Items().OnWinDoorHoleDragEnd(item, Screen({0, 0.1f})));
        EXPECT_TRUE(Until([&] { return touched({0, 0}) == window.id && touched({0, 1}) == bed.id; })) << isFirst;
    }
}

// The order in which they were placed does not matter.
TEST_F(PlanTest, ADoorShowsAboveTheSofaBeforeIt) {
    for (const bool isFirst : {false, true}) {
        Editor().Open({});
        Editor().AddWall({-2, 0}, {2, 0});
        Editor().HideCursor();
        for (const char* name : {isFirst ? "door_single" : "sofa", isFirst ? "sofa" : "door_single"})
            ASSERT_TRUE(Editor().Items().OnWinDoorHoleDragEnd(*FindGoods(name), Screen({0, 0.1f})));
        const auto items = engine::World::Instance().Find(QStringLiteral("2D/Goods2DParent"))->Children();
        // The picture is taken only when both items have their meshes, or a missing sofa would let
        // the leaf show for the wrong reason.
        ASSERT_TRUE(Until([&] {
            return std::all_of(items.begin(), items.end(), [](const engine::Node* n) { return bool(n->GetMesh()); });
        }));
        const auto picture = engine::Capture(Editor().Camera().GetCamera(), {2048, 1536});
        ASSERT_TRUE(Until([&] { return picture.Done(); }));
        // The point lies on the leaf of the door and within the sofa. Lightness runs to 255, so
        // under 100 is the dark line of the leaf and not the sofa over it.
        EXPECT_LT(picture.Value().pixelColor(At({-0.43f, 0.5f})).lightness(), 100) << "its leaf, " << isFirst;
    }
}

// An item in a corner is equally near to two walls.
TEST_F(PlanTest, ItemsInCornersKeepTheirWall) {
    const std::vector<QVector2D> corners{{-2, -1}, {3, -1}, {3, 2}, {-2, 2}};
    const auto angles = [] {
        QStringList angles;
        // Places are rounded to whole metres and the lines sorted, so neither a small shift nor
        // the order of the nodes counts, but which way an item faces at which corner.
        for (const Goods* goods :
             engine::ComponentsBelow<Goods>(engine::World::Instance().Find(QStringLiteral("Goods2DParent")), true))
            angles << QStringLiteral("%1 %2: %3")
                          .arg(std::lround(goods->Place().x()))
                          .arg(std::lround(goods->Place().y()))
                          .arg(goods->Angle());
        angles.sort();
        return angles.join(u' ');
    };
    // The outline begins at another corner in each round. Every outer wall thus takes each place
    // in the order of drawing once, and a choice by order alone would show.
    for (size_t first = 0; first < corners.size(); ++first) {
        Editor().Open({});
        for (size_t k = first; k < first + 4; ++k) Editor().AddWall(corners[k % 4], corners[(k + 1) % 4]);
        Editor().AddWall({0.5f, -1}, {0.5f, 2});
        for (const QVector2D corner : corners) {
            const QVector2D beyond(corner.x() > 0 ? 0.1f : -0.1f, corner.y() > 0 ? 0.1f : -0.1f);
            EXPECT_TRUE(Editor().Items().OnWinDoorHoleDragEnd(*FindGoods("sofa"), Screen(corner + beyond)));
        }
        const QString before = angles();
        // Five walls were added and the drops are no steps, so four steps back leave one wall. The
        // sofas on the others go and have to return with the same angles.
        Editor().UndoRedo().Undo(4);
        Editor().UndoRedo().Redo(4);
        EXPECT_EQ(angles(), before) << first;
        Editor().Open(House().GetDrawHouseModel(), Editor().Items().GetGoodsDMList());
        EXPECT_EQ(angles(), before) << first;
    }
    // A wall meets another where an item hangs.
    Editor().Open({});
    Editor().AddWall({-2, 0}, {3, 0});
    ASSERT_TRUE(Editor().Items().OnWinDoorHoleDragEnd(*FindGoods("door_single"), Screen({0.5f, 0.1f})));
    const auto door = Editor().Items().GetGoodsDMList().at(0).position;
    Editor().AddWall({float(door.x), -2}, {float(door.x), 0});
    const QString before = angles();
    Editor().Open(House().GetDrawHouseModel(), Editor().Items().GetGoodsDMList());
    EXPECT_EQ(angles(), before);
}

// A gesture ends when the finger lifts, a second one comes or the system takes it away. Only the intended change
// happens, and the next finger finds everything as it was.
TEST_F(PlanTest, EachGestureEndsAsItIsMeant) {
    const std::vector<QVector2D> corners{{-2, -1}, {3, -1}, {3, 2}, {-2, 2}};
    for (size_t k = 0; k < corners.size(); ++k) Editor().AddWall(corners[k], corners[(k + 1) % corners.size()]);
    const auto plan = House().GetDrawHouseModel();
    const engine::Node* cursor = engine::World::Instance().Find(QStringLiteral("2D/DrawLocation"));
    const auto state = [&] {
        QString state = cursor->Active() ? QStringLiteral("cursor ") : QString();
        const QVector3D at = cursor->LocalPosition();
        state += QStringLiteral("%1 %2 ").arg(at.x(), 0, 'f', 1).arg(at.y(), 0, 'f', 1);
        for (const auto& item : Editor().Items().GetGoodsDMList()) state += engine::WriteJson(item);
        return state + (Pad() ? engine::GetText(Pad(), u"Content/Title/Text") : QString());
    };
    const QVector2D item{0, 1.6f}, start{-2, -2};
    const auto key = [](const char* name) {
        const QQuickItem* key = Child(Pad(), QStringLiteral("Content/Panel/%1").arg(QLatin1String(name)));
        return key->mapToScene(key->boundingRect().center());
    };
    struct {
        const char* name;
        OperateEN mode;
        QVector2D from, to;
        bool isKey = false;
    } gestures[] = {
        {"a tap brings the cursor", OperateEN::FreeDraw, {0, -3}, {0, -3}},
        {"the cursor draws a wall", OperateEN::FreeDraw, start, {1, -2}},
        {"a tap on an item turns it", OperateEN::Drag, item, item},
        {"an item is dragged", OperateEN::Drag, item, {1.5f, 1.6f}},
        {"a key is typed", OperateEN::FreeDraw, start, {1, -2}, true},
    };
    enum class End { Lifts, SecondComes, IsTaken };
    for (const auto& g : gestures) {
        for (const End end : {End::SecondComes, End::IsTaken}) {
            SCOPED_TRACE(std::string(g.name) + (end == End::IsTaken ? ", taken away" : ", a second finger"));
            Editor().Open(plan, {{QStringLiteral("sofa"), {0, 2}, 2}});
            Editor().SetOperate(g.mode);
            ASSERT_TRUE(Until([&] { return Touched(item); }));
            if (g.mode == OperateEN::FreeDraw) TapAt(start);
            if (g.isKey) DragAt(g.from, g.to);
            // A key is pressed and released in one place, so from and to are the same there. The
            // small offsets added below stay within a tap.
            const QPointF from = g.isKey ? key("7") : At(g.from), to = g.isKey ? from : At(g.to);
            const QString before = state();
            const QVector2D view = Editor().Camera().PointAt({});
            See();
            Fingertip finger(from);
            finger.To(to + QPointF(3, 2));
            if (end == End::SecondComes) {
                // The second finger moves only where the first one drags; for a tap its mere
                // arrival has to end the gesture.
                Fingertip second(to + QPointF(-60, 200));
                if (from != to) second.To(to + QPointF(-120, 240));
                finger.To(to + QPointF(5, 2));
            } else {
                Fingertip::Cancel();
            }
            finger.Up();
            Pass(0.1);
            // A key counts even if a second finger comes, since two thumbs may type at once, so
            // that case is left out of this check.
            if (!g.isKey || end == End::IsTaken) EXPECT_EQ(state(), before);
            if (from != to) EXPECT_EQ(Editor().Camera().PointAt({}), view) << "a palm is no pinch";
            See();
            // The temporary Fingertip lifts when the statement ends. This is the plain gesture,
            // and it has to work after the broken one.
            Fingertip(from).To(to + QPointF(3, 2));
            Pass(0.1);
            EXPECT_NE(state(), before) << "the next one does it";
            if (Pad()) Tap(Child(Pad(), u"MaskButton"));
            Pass(0.3);
        }
    }
    // Another finger switches from drawing to moving meanwhile.
    TapAt(start);
    Fingertip finger(At(start));
    finger.To(At({1, -2}));
    Editor().SetOperate(OperateEN::Drag);
    Fingertip::Cancel();
    Pass(0.1);
    EXPECT_FALSE(cursor->Active());
}

// Two thumbs type at a time.
TEST_F(PlanTest, NoKeyIsLost) {
    TapAt({-2, 0});
    DragAt({-2, 0}, {1, 0});
    ASSERT_TRUE(Pad());
    See();
    std::optional<Fingertip> last;
    for (const char* name : {"3", "6", "5", "0"}) {
        const QQuickItem* key = Child(Pad(), QStringLiteral("Content/Panel/%1").arg(QLatin1String(name)));
        // The next finger is down before the last one is reset, so two fingers are on the pad from
        // the second digit on.
        Fingertip next(key->mapToScene(key->boundingRect().center()));
        last.reset();  // the other thumb lifts only now
        last.emplace(std::move(next));
    }
    last.reset();
    EXPECT_EQ(engine::GetText(Pad(), u"Content/Title/Text"), "3650 mm");
    // The second one of two quick taps does not go through to the plan.
    const QQuickItem* confirm = Child(Pad(), u"Content/Panel/Button_Confirm");
    const QPointF at = confirm->mapToScene(confirm->boundingRect().center());
    See();
    // The pad is closed by the first tap, so the second falls where the plan lies. It may neither
    // draw nor move the cursor, which stays at the end of the new wall.
    for (int tap = 0; tap < 2; ++tap) Fingertip(at).To(at + QPointF(2, 1), 1);
    EXPECT_FALSE(Pad());
    EXPECT_EQ(House().WallList().size(), 1u);
    const engine::Node* cursor = engine::World::Instance().Find(QStringLiteral("2D/DrawLocation"));
    EXPECT_LT(cursor->LocalPosition().toVector2D().distanceToPoint(House().CornerList().at(1)->Point), 0.001f);
}

TEST_F(PlanTest, TellsWhenAnItemHasNoObject) {
    HomeGoods goods;
    goods.source_url_android = QStringLiteral("http://localhost/door");
    EXPECT_EQ(GetSourceUrl(goods), goods.source_url_android);
    EXPECT_FALSE(Box());
    // Goods without an address give an empty string and a message box, while a known address comes
    // back silently.
    EXPECT_EQ(GetSourceUrl({}), QString());
    ASSERT_TRUE(Box());
    Tap(engine::Child(Box(), u"Content/Button_Confirm"));
    Pass(0.3);
}

TEST_F(PlanTest, LoadBearingWallsTakeNoItems) {
    Wall({0, 0}, {4, 0});
    Wall({4, 0}, {4, 3});
    House().WallList()[0]->IsBearing = true;
    GoodsMgr& items = Editor().Items();
    const HomeGoods window = *FindGoods("window_casement");
    EXPECT_FALSE(items.OnWinDoorHoleDragEnd(window, Screen({2, 0.1f})));
    ASSERT_TRUE(items.OnWinDoorHoleDragEnd(window, Screen({3.9f, 1.5f})));
    ASSERT_TRUE(Until([] { return Touched({3.9f, 1.5f}); }));
    Editor().SetOperate(OperateEN::Drag);
    DragAt({3.9f, 1.5f}, {2, 0.1f});
    auto saved = items.GetGoodsDMList();
    ASSERT_EQ(saved.size(), 1u);
    EXPECT_FLOAT_EQ(float(saved[0].position.x), 4) << "it goes back";
    // The item on the bearing wall comes first in the list, so refusing it may not end the loop
    // over the others.
    saved.insert(saved.begin(), {window.name, {2, 0}});
    items.Clear();
    items.CreateAllGoods(saved);
    EXPECT_EQ(items.GetGoodsDMList().size(), 1u) << "the others of a design come back";
}

TEST_F(PlanTest, AsksForWidthAndHeight) {
    // A width of 500 and a height of 3000 are still accepted, 499 and 3001 not. An empty field is
    // refused too, and a refusal calls neither function, so answer stays empty.
    struct {
        const char *width, *height;
        QString answer;
    } cases[] = {{"500", "3000", "500 3000"}, {"", "900", ""}, {"499", "900", ""}, {"900", "3001", ""}};
    QString answer;
    const auto ask = [&] {
        answer.clear();
        return TipBox_InputSize::CreatInputSize(
            [&](int width, int height) { answer = QStringLiteral("%1 %2").arg(width).arg(height); },
            [&] { answer = QStringLiteral("cancelled"); });
    };
    for (const auto& c : cases) {
        const QPointer<TipBox_InputSize> box = ask();
        ASSERT_TRUE(box);
        engine::Child<engine::UIInput>(box, u"Content/InputField_Width")->SetInputText(c.width);
        engine::Child<engine::UIInput>(box, u"Content/InputField_Height")->SetInputText(c.height);
        if (!c.answer.isEmpty()) Look("plan-size");
        Tap(engine::Child(box, u"Content/Button_Enture"));
        Pass(0.3);
        EXPECT_FALSE(box);
        EXPECT_EQ(answer, c.answer);
        EXPECT_EQ(bool(Box()), c.answer.isEmpty()) << "a refused size is told";
        if (Box()) Tap(engine::Child(Box(), u"Content/Button_Confirm"));
        Pass(0.3);
    }
    Tap(engine::Child(ask(), u"Content/Button_Cancel"));
    EXPECT_EQ(answer, u"cancelled");
}

TEST(VornOperateManager, FormsAreSignedAndCarryOnlyWhatIsKnown) {
    const auto names = [](const QString& value) {
        QStringList names;
        for (const auto& [name, text] : VornOperateManager::GetPostForm("note", value)) names << name;
        return names.join(u' ');
    };
    HttpConst::PHPSESSID.clear();
    // Without a session and a token their fields are left out of the form, while note stays even
    // with the empty value below.
    EXPECT_EQ(names("x"), "devCode softCode version timestamp sign device_info note");
    HttpConst::PHPSESSID = "s1";
    HttpConst::Token = "t1";
    EXPECT_EQ(names({}), "PHPSESSID devCode softCode version token timestamp sign device_info note");
    const auto form = VornOperateManager::GetPostForm("note", "x");
    // Index 5 is the timestamp and 6 the sign, which holds only while PHPSESSID and token are both
    // in the form. The sign is made from that very timestamp.
    EXPECT_EQ(form[6].second, HttpConst::Sign(form[5].second.toInt()));
    HttpConst::PHPSESSID.clear();
    HttpConst::Token.clear();
}

TEST(VornOperateManager, NotesBelongToTheirAccount) {
    const auto notes = [] {
        QStringList notes;
        const auto log = engine::ParseJson<QJsonObject>(engine::Preferences::GetString(QStringLiteral("UserAddUp")));
        for (const QJsonValue& note : log->value(u"logList").toArray())
            notes << QStringLiteral("%1 %2").arg(note[u"type"].toInt()).arg(note[u"para"][u"id"].toString());
        return notes;
    };
    VornOperateManager::SaveLocalAccount(QStringLiteral("li"));
    VornOperateManager::EnterLeanrScene();
    EXPECT_EQ(notes(), QStringList()) << "no scene was chosen";
    data::TScene scene;
    scene.id = QStringLiteral("1002");
    VornOperateManager::EnterLeanrScene(scene);
    VornOperateManager::SaveAddUp(AddUpType::TypeSetting);
    VornOperateManager::EnterLeanrScene();
    VornOperateManager::SaveLocalAccount(QStringLiteral("li"));
    // The scene is remembered, so the later call without one notes 1002 again. The setting note
    // carries no id, and saving the same account once more keeps the notes, while another name
    // empties them.
    EXPECT_EQ(notes(), QStringList({"2 1002", "5 ", "2 1002"}));
    VornOperateManager::SaveLocalAccount(QStringLiteral("wang"));
    EXPECT_EQ(notes(), QStringList());

    engine::Preferences::SetString(QStringLiteral("UserAddUp"), QStringLiteral("{\"logList"));
    VornOperateManager::SaveAddUp(AddUpType::TypeSetting);
    // The stored text breaks off in the middle and cannot be parsed; the new note is dropped
    // rather than written over it.
    EXPECT_EQ(engine::Preferences::GetString(QStringLiteral("UserAddUp")), u"{\"logList")
        << "a damaged log stays as it is";
}
