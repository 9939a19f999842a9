/*
 * Drags stones out of the library of an open room with simulated fingers, and checks what lights
 * up, what is laid and what is put back. A test calls Start to open the room, Take to lift a stone
 * off its cell, Carry to move it over a surface and Up to let it go. The picture under way is
 * looked up in the overlay, and light is read from the colour of a surface's material. Sliding
 * panels need time, so the tests let 0.4 seconds pass before they ask whether the library is open.
 */
#include "models/AppSignals.h"
#include "scene/Register.h"
#include "scene/materials/DraggingRaycast.h"
#include "scene_materials/Library.h"

using namespace scene;
using engine::Events;

namespace {

// A finger on the canvas. Carry takes the place of the stone on the screen, which is beside the finger.
class Finger {
 public:
    void Down(QPointF at) { _tip.emplace(Window(at)); }
    void To(QPointF at, int steps = 6) { _tip->To(Window(at), steps); }
    // The place of a stone counts y upwards from the bottom of a canvas 1536 high, while the
    // finger counts downwards from the top. A stone at (700, -50) puts the finger at (799, 1687),
    // below the canvas.
    void Carry(QVector2D stone, int steps = 6) { To({stone.x() + 99.0, 1536 - stone.y() + 101.0}, steps); }
    // Destroying the fingertip ends the touch. With no finger down this does nothing.
    void Up() { _tip.reset(); }

 private:
    static QPointF Window(QPointF canvas) { return TestStage().Canvas()->mapToScene(canvas); }
    std::optional<Fingertip> _tip;
};

// Drags on the page of the open room, whose library moves aside for the stone.
class Drags : public StoneLibrary {
 protected:
    Drags() {
        BindCamera(context);
        BindShortcuts(context);
        BindWorkspace(context);
        KnowsRooms();
    }
    // An ASSERT that fails in here leaves only this method, not the test that called it; the same
    // holds for Take.
    void Start(const QString& room) {
        for (const char* id : {"5219", "5220", "5226"}) Stone(id);
        Sql().Execute("update TProductMaterial set scene_thumb = '' where prod_id = 5219");  // shown as it is laid
        Open(room);
        tab = View(ui::CommonProductViewUI());
        ASSERT_TRUE(tab);
        Tap(Part(u"Right/Rect/Btn_RightPopUp"));
        Pass(0.4);
        ASSERT_TRUE(IsLibraryOpen());
        TakeLog();
    }
    static QQuickItem* Part(QStringView path) { return engine::Child(View(ui::Scene3dHomeViewUI()), path); }
    // The panel lies near x = 0 when it is open and is pushed aside when a stone is in the air.
    static bool IsLibraryOpen() { return Part(u"Right/Rect")->x() < 10; }
    // Gives the centre in canvas coordinates, the ones Finger expects.
    QPointF Cell(int index) const {
        const QQuickItem* cell = Grid(tab)->Cell(index);
        return cell->mapToItem(TestStage().Canvas(), cell->boundingRect().center());
    }
    QString Name(int index) const { return static_cast<ItemCommon*>(Grid(tab)->Cell(index))->Name(); }
    // Takes a stone out of the library, and holds it in the air.
    void Take(int index = 0) {
        finger.Down(Cell(index));
        // The way leads mostly sideways, since a steep one would scroll the list instead.
        finger.To(Cell(index) - QPointF(60, 10), 2);
        ASSERT_TRUE(Picture());
    }
    static QQuickItem* Picture() { return engine::FirstOfType<DraggingRaycast>(TestStage().Overlay()); }
    static bool Lit(const ReviseMesh* surface) {
        return surface->GetNode()->GetMaterial()->GetColour() == DraggingRaycast::kLight;
    }
    static bool AnyLit() {
        const auto surfaces = Manager().Surfaces();
        return std::any_of(surfaces.begin(), surfaces.end(), Lit);
    }

    ui::BaseView* tab = nullptr;
    Finger finger;
};

TEST_F(Drags, AStoneFallsOnTheSurfaceThatLitUp) {
    Start("1001");
    ReviseMesh* floor = Surface("Floor");
    ReviseMesh* wall = Surface("CoreHT");
    // Both places are worked out before the drag begins, then used as targets for Carry.
    const QVector2D onFloor = Place(floor), onWall = Place(wall);
    Look("library");
    for (int i = 0; i < Grid(tab)->Count(); ++i) {
        EXPECT_EQ(engine::FirstOfType<engine::Picture>(Grid(tab)->Cell(i))->GetStatus(), engine::Picture::Ready) << i;
    }
    Take();
    Pass(0.4);
    EXPECT_FALSE(IsLibraryOpen());
    EXPECT_TRUE(models::ViewLock::IsHeld());
    finger.Carry(onFloor);
    EXPECT_TRUE(Lit(floor));
    EXPECT_FALSE(Lit(wall));
    // Moving on must put out the floor before the wall counts as the only target.
    finger.Carry(onWall);
    EXPECT_FALSE(Lit(floor));
    EXPECT_TRUE(Lit(wall));
    Look("dragging");
    // The board is noted while the stone is still held, to show later that merely passing over the
    // floor changed nothing there.
    const QString before = floor->Board().id;
    finger.Up();
    EXPECT_FALSE(Picture() || AnyLit());
    Pass(0.4);
    EXPECT_TRUE(IsLibraryOpen());
    EXPECT_FALSE(models::ViewLock::IsHeld());
    EXPECT_EQ(floor->Board().id, before);
    EXPECT_EQ(wall->Board().name, Name(0));
    // The board has its new name before the textures need be ready, so Look waits for them.
    Until([] { return Manager().textures.IsQuiet(); });
    Look("laid");
}

TEST_F(Drags, AFingerScrollsOrTakesAStoneByItsWay) {
    // Sixty more stones make the list long enough to scroll.
    for (int i = 0; i < 60; ++i) PutStone(QString::number(100 + i), QStringLiteral("石材 %1").arg(i), "5", "1", i);
    Start("1001");
    const auto moves = [this](QPointF way, int steps) {
        finger.Down(Cell(4));
        finger.To(Cell(4) + way, steps);
        // This has to be read before Up, which ends both a drag and a scroll.
        const QString what = Picture() ? "stone" : Grid(tab)->IsDragging() ? "list" : "";
        finger.Up();
        Pass(0.5);
        if (Box()) Answer();  // there is no such stone to lay
        // Back to the top, so that cell 4 is in the same place for the next way.
        Grid(tab)->SetPosition(0);
        return what;
    };
    // The slope decides, not the number of steps: 165 down for 100 across, about 59 degrees, still
    // takes the stone, and 185 for 100, about 62 degrees, scrolls. A move of 3 by 3 does neither.
    const std::tuple<QPointF, int, const char*> ways[] = {
        {{-200, 0}, 8, "stone"}, {{200, 0}, 8, "stone"},     {{-100, -165}, 12, "stone"}, {{-100, 165}, 1, "stone"},
        {{0, -200}, 8, "list"},  {{-100, -185}, 12, "list"}, {{-100, 185}, 2, "list"},    {{3, -3}, 1, ""},
    };
    for (const auto& [way, steps, what] : ways) EXPECT_EQ(moves(way, steps), what) << way.x() << ", " << way.y();
}

TEST_F(Drags, GroupsLightUpAndChangeTogetherUntilTheyAreSplit) {
    Start("1002");
    const auto surfaces = Manager().Surfaces();
    const auto grouped =
        std::find_if(surfaces.begin(), surfaces.end(), [](ReviseMesh* mesh) { return mesh->Together().size() > 1; });
    ASSERT_NE(grouped, surfaces.end());
    // Counts over the surfaces fetched above; the light is read afresh on each call.
    const auto lit = [&] { return std::count_if(surfaces.begin(), surfaces.end(), Lit); };
    const QVector2D at = Place(*grouped);
    Take();
    finger.Carry(at);
    EXPECT_EQ(lit(), long((*grouped)->Together().size()));
    finger.Carry({700, -50});
    EXPECT_EQ(lit(), 0);
    // The flag is changed while the stone is in the air, and the very next move lights one surface
    // instead of the group.
    Manager()._isSceneSplited = true;
    finger.Carry(at);
    EXPECT_EQ(lit(), 1);
    finger.Up();
    EXPECT_EQ(lit(), 0);
}

TEST_F(Drags, NothingIsLaidWhereNothingTakesTheStone) {
    Start("1001");
    QString before = Manager().GetSceneInfo();
    const QVector2D onFloor = Place(Surface("Floor"));
    // Carries a stone along the given places in order, lets go and tells whether the room is
    // unchanged. It captures before by reference, so a later value of it counts from then on.
    const auto drop = [&](auto... way) {
        Take();
        (finger.Carry(way, 1), ...);
        finger.Up();
        EXPECT_FALSE(Picture() || AnyLit());
        Pass(0.4);
        EXPECT_TRUE(IsLibraryOpen());
        EXPECT_FALSE(models::ViewLock::IsHeld());
        return Manager().GetSceneInfo() == before;
    };
    Take();
    finger.Carry(onFloor);
    Fingertip::Cancel();  // a phone call ends the touch
    EXPECT_FALSE(Picture() || AnyLit());
    finger.Up();
    EXPECT_EQ(Manager().GetSceneInfo(), before);
    Pass(0.4);
    // The ways start over the floor, so a surface has already been lit when the finger leaves.
    // Here it ends at (-301, 937), left of the canvas, and on the next line at (999, -2363), above
    // it.
    EXPECT_TRUE(drop(onFloor, QVector2D(-400, 700)));  // beyond the screen
    EXPECT_TRUE(drop(onFloor, QVector2D(900, 4000)));
    EXPECT_TRUE(drop(onFloor, QVector2D(90, 1200)));   // on the tools
    Dispatch<models::MainMaskVisableSignal2UI>(true);  // a tool covers the room
    EXPECT_TRUE(drop(onFloor));
    Dispatch<models::MainMaskVisableSignal2UI>(false);
    // The same drop does change the room once nothing covers it, which shows that the results
    // above were not due to a drag that never works.
    EXPECT_FALSE(drop(onFloor));

    util::FileUtil::DeleteDirectoryAndFiles(util::Util::ProductPath());
    // The last drop changed the floor, so the room is noted again. The wall serves as target
    // because the floor already has this stone.
    before = Manager().GetSceneInfo();
    EXPECT_TRUE(drop(Place(Surface("CoreHT"))));
    EXPECT_EQ(Message(), "这款石材已不在设备上，请重新下载后再使用");
}

TEST_F(Drags, GoOnWhateverElseHappens) {
    Start("1001");
    ReviseMesh* floor = Surface("Floor");
    const QVector2D onFloor = Place(floor);
    // The name is kept now, because the search below removes the cell it is read from.
    const QString stone = Name(0);
    Take();
    Dispatch<CommonProductSearchSignal2Cmd>(QString("no such stone"));  // its cell is gone
    Finger second;
    second.Down({600, 500});
    second.To({700, 500});
    finger.Carry(onFloor);
    second.Up();
    EXPECT_TRUE(Lit(floor));
    finger.Up();
    EXPECT_EQ(floor->Board().name, stone);
    Look("no-match");

    // The tab itself closes meanwhile.
    Dispatch<CommonProductFilterSignal2Cmd>(ProductFilter());
    Pass(0.1);
    // Picks a stone that differs from the one on the floor, or the second drop would show no
    // change. The comparison in Take turns into the index: true takes cell 1, false cell 0.
    const QString other = Name(0) == stone ? Name(1) : Name(0);
    Take(Name(0) == stone);
    Tab(ui::CustomizeProductViewUI());
    finger.Carry(onFloor);
    finger.Up();
    EXPECT_EQ(floor->Board().name, other);
    EXPECT_FALSE(Picture() || AnyLit());
    EXPECT_EQ(TakeLog(), QStringList());
}

TEST_F(Drags, RoomsOfFurnitureTakeNoPaintings) {
    Start("1009");
    PutOwn("p", "山水", "山水画", "3", 1);
    PutOwn("q", "切割山水", "山水画", "3", 2);
    Sql().Execute("update TCustomizeProduct set type = ? where id = 'q'", {int(records::BoardType::Cut)});
    // PutOwn files the stones under the test account, so they appear only once it has signed in.
    SignIn();
    Tap(Part(u"Right/Rect/Menu/Tog_Customize"));
    tab = View(ui::CustomizeProductViewUI());
    ASSERT_TRUE(tab);
    Pass(0.05);
    for (const int own : {0, 1}) {
        finger.Down(Cell(own));
        // This way would lift a stone in another room; here the message comes while the finger is
        // still down, and the box has to be answered before the next stone is tried.
        finger.To(Cell(own) - QPointF(300, 0));
        EXPECT_FALSE(Picture()) << Name(own).toStdString();
        EXPECT_EQ(Message(), "家具场景不能使用山水画或水刀");
        finger.Up();
        ASSERT_TRUE(Box());
        Answer("Confirm");
    }
    EXPECT_FALSE(SceneMgr::Instance().Refuses(Stone("5220")));
    // The category is looked up by its name, so the test does not depend on its id.
    Sql().Execute(
        "update TProduct set category_id = (select id from TProductCategory where name like '%山水画%') where id = "
        "'5220'");
    EXPECT_TRUE(SceneMgr::Instance().Refuses(Stone("5220")));
}

}  // namespace
