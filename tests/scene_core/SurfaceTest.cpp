/*
 * Builds small surfaces in an opened room, so that their sizes are known in advance, and checks
 * laying, moving, undoing and restoring on them and on the room's floor. SetBoard puts a stone on
 * without an undo step, while ChangeBoard records one, and changes made while a Step lives count
 * as one. TakeOff goes by the stones that lay there before, not by the steps. Positions are in
 * metres and boards in millimetres, hence the factor 1000.
 */
#include "scene/board/TextureUtil.h"
#include "scene/core/Standing.h"
#include "scene_core/Stones.h"

using namespace scene;
using records::BoardType, records::HpInfo, records::SceneProduct, records::SchemeType;

namespace {

class Surfaces : public StoneTest {
 protected:
    // The order is lower left, upper left, lower right, upper right. The triangles, Across and the
    // tests pick corners by these indices, for example 0 and 3 for opposite ones.
    static std::vector<QVector3D> Corners(float width, float height) {
        return {{0, 0, 0}, {0, height, 0}, {width, 0, 0}, {width, height, 0}};
    }
    // A surface of two metres by one, upright before the room's main wall.
    template <class Surface>
    static Surface* Build(ReviseType type) {
        auto node = new Node("Piece", engine::World::Instance().ActiveScene());
        auto mesh = std::make_shared<engine::Mesh>();
        mesh->SetVertices(Corners(2, 1));
        mesh->SetUv({{0, 0}, {0, 1}, {1, 0}, {1, 1}});
        mesh->SetTriangles({0, 1, 2, 1, 3, 2});
        mesh->RecalculateNormals();
        node->SetMesh(mesh);
        node->SetMaterial(std::make_shared<engine::Material>());
        return new Surface(node, type);
    }
    // The number of pictures along the lower edge.
    static float Across(const ReviseMesh* surface) { return (Uv(surface)[2] - Uv(surface)[0]).length(); }
};

// Lays a picture from the lower left corner on, whatever scheme the board has.
class Strip : public ReviseMesh {
 public:
    using ReviseMesh::ReviseMesh;

 private:
    // Turns metres into pictures: with a picture 800 mm wide, the corner at x = 2 gets U 2 * 1000
    // / 800 = 2.5. The size goes back with the UVs.
    Layout Lay(const engine::Mesh& mesh, const records::ApplyBoard& board) const override {
        const QSizeF size = board::TextureUtil::Shown(board);
        Layout layout{.uv = {}, .picture = size};
        for (const QVector3D& p : mesh.Vertices())
            layout.uv.emplace_back(float(p.x() * 1000 / size.width()), float(p.y() * 1000 / size.height()));
        return layout;
    }
    // Works on a copy, so the surface's own board keeps the scheme it was given and only what is
    // shown becomes plain.
    records::ApplyBoard ShownBoard() const override {
        records::ApplyBoard board = Board();
        board._schemeType = SchemeType::Tiling;
        return board;
    }
};

TEST_F(Surfaces, LayStoneInTheirOwnWay) {
    Open("1001");
    auto strip = Build<Strip>(ReviseType::Hp);
    auto board = BoardOf(Stone("5219"), SchemeType::FourPiece);
    strip->SetBoard(board);
    Settle();
    EXPECT_FALSE(UndoRedoMgr::Instance().Last());
    const QVector2D size(float(board.width) / 1000, float(board.height) / 1000);
    EXPECT_EQ(Uv(strip)[0], QVector2D());
    EXPECT_NEAR(Across(strip), 2 / size.x(), 1e-4) << "plain, though its board has four";

    strip->DragMoveUV({0.5f, 0, 0});
    // When the picture goes right, the corner meets a part further left, so U falls: by 0.5 for a
    // drag of 0.5 m and a board 1000 mm wide.
    EXPECT_NEAR(Uv(strip)[0].x(), -0.5f / size.x(), 1e-4) << "the picture went with the finger";
    strip->RotateMeshUV(90);
    // After a quarter turn the lower edge runs along V, so its 2 m are now divided by the height.
    // The sign is left open.
    EXPECT_NEAR(std::abs(Uv(strip)[2].y() - Uv(strip)[0].y()), 2 / size.y(), 1e-4) << "as long as before";
    // The very same board is laid again, and still this leaves a step to undo.
    strip->ChangeBoard(board);
    EXPECT_TRUE(UndoRedoMgr::Instance().Last());
}

// This also holds for a wall that has more corners in one part, for example round a niche or where other walls meet it.
TEST_F(Surfaces, HaveTheMiddleOfAPictureInTheirOwn) {
    Open("1001");
    auto wall = Build<ReviseMesh>(ReviseType::DataGenWall);
    std::vector<QVector3D> corners = Corners(2, 1);
    std::vector<QVector2D> uv = Uv(wall);
    // The triangle 0, 1, 2 gives way to a fan round corner 2, with 16 more corners up the left
    // edge at 1/17 to 16/17 of the height. The shape stays the same, but the average of all
    // corners moves to x = 4 / 20 = 0.2 m, while the middle is at 1 m.
    engine::Mesh::Indices triangles{1, 3, 2};
    quint32 last = 0;
    for (quint32 i = 4; i < 20; ++i) {
        const float height = float(i - 3) / 17;
        corners.push_back({0, height, 0});
        uv.push_back({0, height});
        triangles.insert(triangles.end(), {std::exchange(last, i), i, 2});
    }
    triangles.insert(triangles.end(), {last, 1, 2});
    const auto mesh = std::make_shared<engine::Mesh>();
    mesh->SetVertices(corners);
    mesh->SetUv(uv);
    mesh->SetTriangles(triangles);
    mesh->RecalculateNormals();
    wall->GetNode()->SetMesh(mesh);
    wall->SetBoard(BoardOf(Stone("5219"), SchemeType::FourPiece));
    Settle();
    // Corners 0 and 3 are opposite, so their mean is the UV at the true middle of the surface.
    const QVector2D middle = (Uv(wall)[0] + Uv(wall)[3]) / 2;
    EXPECT_NEAR(middle.x(), 0.5, 1e-4);
    EXPECT_NEAR(middle.y(), 0.5, 1e-4);
}

TEST_F(Surfaces, KeepTheSizeOfStoneWhenTheyChangeTheirShape) {
    Open("1001");
    for (ReviseMesh* surface :
         {static_cast<ReviseMesh*>(Build<Strip>(ReviseType::Hp)), Build<ReviseMesh>(ReviseType::DataGenWall)}) {
        surface->SetBoard(BoardOf(Stone("5219"), SchemeType::Tiling));
        Settle();
        const float before = Across(surface);
        const engine::MeshPtr mesh = surface->GetNode()->GetMesh();
        // Changes the mesh in place, so the node still holds the same object. A width of 1 m
        // instead of 2 takes half as many pictures.
        mesh->SetVertices(Corners(1, 1));
        surface->DragMoveUV({0.1f, 0, 0});
        EXPECT_NEAR(Across(surface), before / 2, 1e-4) << "the next move notices it";
        auto other = std::make_shared<engine::Mesh>(*mesh);
        other->SetVertices(Corners(4, 1));
        surface->GetNode()->SetMesh(other);
        surface->Refresh();
        EXPECT_NEAR(Across(surface), before * 2, 1e-4) << "another mesh";
    }
}

TEST_F(Surfaces, AreCoveredUpToTheirEdges) {
    Open("1001");
    std::vector<QVector2D> column;
    for (int i = 0; i <= 24; ++i) {
        // Steps of 15 degrees on a circle of radius 0.3 m that lies behind the origin. The shift
        // by half a step puts a face before the slab, not an edge, and the 25th point closes the
        // ring on the first.
        const double turn = (i + 0.5) * std::numbers::pi / 12;
        column.emplace_back(float(0.3 * std::sin(turn)), float(0.3 - 0.3 * std::cos(turn)));
    }
    // The laid width is what is left of the slab: the flat wall cuts 3000 to its 1600, the bay and
    // the niche to their middle part of 800, the ledge to the 1200 from -0.4 to 0.8, and the
    // column to its diameter of 600. A slab of 500 fits the column and stays.
    const struct {
        const char* what;
        std::vector<QVector2D> plan;  // seen from above: the slab lies before the origin
        float slab, laid;             // millimetres
    } cases[] = {
        {"flat", {{-0.8f, 0}, {0.8f, 0}}, 3000, 1600},
        {"a bay", {{-0.8f, 0.4f}, {-0.4f, 0}, {0.4f, 0}, {0.8f, 0.4f}}, 3000, 800},
        {"a niche", {{-0.8f, -0.4f}, {-0.4f, 0}, {0.4f, 0}, {0.8f, -0.4f}}, 3000, 800},
        {"a wall that bends a little", {{-0.8f, 0.1f}, {-0.4f, 0}, {0.4f, 0}, {0.8f, 0.1f}}, 3000, 816},
        {"a ledge", {{-0.8f, 0.01f}, {-0.4f, 0.01f}, {-0.4f, 0}, {0.8f, 0}}, 3000, 1200},
        {"a column", column, 3000, 600},
        {"a smaller slab", column, 500, 500},
    };
    for (const auto& c : cases) {
        std::vector<QVector3D> corners;
        engine::Mesh::Indices triangles;
        for (const QVector2D& p : c.plan) corners.insert(corners.end(), {{p.x(), 0, p.y()}, {p.x(), 1, p.y()}});
        // Each point of the plan gave a lower corner and the upper one after it, so two
        // neighbouring points make a face. The flat wall has 4 corners and gets the one at i = 0.
        for (quint32 i = 0; i + 2 < corners.size(); i += 2)
            triangles.insert(triangles.end(), {i, i + 1, i + 2, i + 1, i + 3, i + 2});
        auto wall = Build<ReviseMesh>(ReviseType::DataGenWall);
        const auto mesh = std::make_shared<engine::Mesh>();
        mesh->SetVertices(corners);
        mesh->SetTriangles(triangles);
        wall->GetNode()->SetMesh(mesh);
        wall->GetNode()->SetPosition({0, 100, 0});  // away from the room
        HpInfo slab{.hpData = std::make_shared<records::HpData>()};
        slab.hpData->width = c.slab;
        StandOn({.point = {0, 100.5f, 0}, .normal = {0, 0, -1}}, slab);
        EXPECT_NEAR(slab.hpData->width, c.laid, 10) << c.what;
        // Each case stands at the same place, so a wall left behind could get in the way of the
        // next.
        engine::Destroy(wall->GetNode());
    }
}

TEST_F(Surfaces, OfADrawnHouseTakeStoneWithoutARoom) {
    Open("1001");
    Manager().Clear();
    engine::Camera::Main()->GetNode()->tag = "PlanCamera";
    Manager().Init({}, {});
    auto wall = Build<ReviseMesh>(ReviseType::DataGenWall);
    const engine::Camera* eye = engine::Camera::At({1000, 700}).at(0);
    // The lower left corner is 0.4 m straight ahead of the eye and the rotations agree, so the
    // point touched below lies on the surface, 0.1 m in from that corner.
    wall->GetNode()->SetPosition(eye->GetNode()->Position() + eye->GetNode()->Forward() * 0.4f);
    wall->GetNode()->SetRotation(eye->GetNode()->Rotation());
    const QVector2D at = eye->WorldToScreen(wall->GetNode()->ToWorld({0.1f, 0.1f, 0})).toVector2D();
    Manager().Add(wall);
    ASSERT_TRUE(Manager().RaycastChangeProduct(Stone("5219"), at));
    EXPECT_EQ(wall->Board().id, "5219");
    EXPECT_EQ(Manager().Selected(), wall);
    const QString design = Manager().GetSceneInfo();
    UndoRedoMgr::Instance().Undo();
    EXPECT_NE(wall->Board().id, "5219");
    ASSERT_TRUE(Manager().RevertScene(design));
    EXPECT_EQ(wall->Board().id, "5219");
}

TEST_F(Surfaces, ThatChangeTwiceInAStepComeBackToItsBeginning) {
    Open("1001");
    ReviseMesh* floor = Surface("Floor");
    const QString before = Manager().GetSceneInfo();
    {
        // Both changes become one step when this goes out of scope, so the block has to close
        // before Undo. Going back leads past 5219 to the start, and going forward straight to
        // 5220.
        const UndoRedoMgr::Step step;
        floor->ChangeBoard(BoardOf(Stone("5219")));
        floor->ChangeBoard(BoardOf(Stone("5220")));
    }
    UndoRedoMgr::Instance().Undo();
    EXPECT_EQ(Manager().GetSceneInfo(), before);
    UndoRedoMgr::Instance().Redo();
    EXPECT_EQ(floor->Board().id, "5220");
}

TEST_F(Surfaces, HaveBackWhatLayUnderTheLastStone) {
    Open("1001");
    ReviseMesh* floor = Surface("Floor");
    const QString own = floor->Board().id;
    const auto lay = [&](const char* stone) { floor->ChangeBoard(BoardOf(Stone(stone))); };
    // The lists hold what each TakeOff leaves. A change of scheme is no stone of its own, undone
    // stones do not count, and with nothing below, the floor keeps its own. Each case ends with
    // that one, so the next starts afresh.
    const std::pair<std::function<void()>, QStringList> cases[]{
        {[&] { lay("5219"); }, {own, own}},
        {[&] { lay("5219"), lay("5220"); }, {"5219", own}},
        {[&] { lay("5219"), Manager().ChangeSchemeType(floor, SchemeType::FourPiece); }, {own}},
        {[&] { lay("5219"), lay("5220"), UndoRedoMgr::Instance().Undo(); }, {own}},
        {[&] { lay("5219"), lay("5220"), lay("5202"), UndoRedoMgr::Instance().Undo(2); }, {own}},
    };
    for (const auto& [change, left] : cases) {
        change();
        for (const QString& stone : left) {
            floor->TakeOff();
            EXPECT_EQ(floor->Board().id, stone) << &change - &cases[0].first;
        }
    }
}

TEST_F(Surfaces, StepsAreCountedOnceAndGoWithThem) {
    Open("1001");
    UndoRedoMgr& steps = UndoRedoMgr::Instance();
    ReviseMesh* floor = Surface("Floor");
    const QString own = floor->Board().id;
    for (const char* stone : {"5219", "5220", "5202"}) floor->ChangeBoard(BoardOf(Stone(stone)));
    const auto last = steps.Last();
    // Putting the same step again, alone or within another, must add nothing. Otherwise Undo(2)
    // would not get from 5202 down to 5219.
    steps.PutCommand(last);
    {
        const UndoRedoMgr::Step step;
        steps.PutCommand(last);
    }
    steps.Undo(2);
    EXPECT_EQ(floor->Board().id, "5219");
    // Asks for more steps than there are and stops at the last one.
    steps.Redo(9);
    EXPECT_EQ(floor->Board().id, "5202");
    steps.RemoveCommand(steps.Last());
    EXPECT_EQ(floor->Board().id, "5202") << "only the step is gone";

    auto wall = Build<ReviseMesh>(ReviseType::DataGenWall);
    {
        const UndoRedoMgr::Step step;
        floor->ChangeBoard(BoardOf(Stone("5219")));
        wall->ChangeBoard(BoardOf(Stone("5219")));
    }
    // A step of the wall alone, which has to go with the wall. Of the step before, only the
    // floor's half stays, so the next Undo takes the floor from 5219 to 5202.
    wall->ChangeBoard(BoardOf(Stone("5220")));
    engine::Destroy(wall->GetNode());
    Pass(0.1);
    steps.DeleteUnValidCommand();
    steps.Undo();
    EXPECT_EQ(floor->Board().id, "5202") << "what is left of the step before";
    steps.Undo(9);
    EXPECT_EQ(floor->Board().id, own);
}

// A picture may lie far from its first place, for example in a house that was drawn far from the middle of its plan.
TEST_F(Surfaces, LetAPictureBeMovedAnyWay) {
    Open("1001");
    auto wall = Build<ReviseMesh>(ReviseType::DataGenWall);
    wall->SetBoard(BoardOf(Stone("5219"), SchemeType::Tiling));
    Settle();
    wall->MoveTo({30, 20, 0});
    const QVector2D before = Uv(wall)[0];
    wall->DragMoveUV({0.5f, 0, 0});
    // 0.5 m are 500 mm, so on a board 1000 mm wide the UV shifts by 0.5, however far off the
    // picture already is.
    EXPECT_NEAR((Uv(wall)[0] - before).length(), 500.0f / float(wall->Board().width), 1e-3);
    wall->Revert(wall->CurrMeshInfo());
    EXPECT_NEAR((Uv(wall)[0] - before).length(), 500.0f / float(wall->Board().width), 1e-3) << "saved and opened";
}

TEST_F(Surfaces, GiveWayToOtherToolsAndKindsOfProducts) {
    Open("1001");
    ReviseMesh* floor = Surface("Floor");
    // Static, because the methods of a local class cannot use the function's ordinary variables.
    static int taps = 0;
    struct Tool : OperateState {
        void OnClick(const engine::PointerEvent&, ReviseMesh&) override { ++taps; }
        bool HoldsView() const override { return true; }
    };
    int drops = 0;
    OperateSystem& tools = Manager()._operateSystem;
    constexpr auto kNew = OperateType(99);
    OperateSystem::AddState(kNew, [](auto&) { return std::make_unique<Tool>(); });
    tools.SetState(kNew);
    tools.OnClick({}, *floor);
    EXPECT_EQ(taps, 1);
    EXPECT_TRUE(models::ViewLock::IsHeld());
    tools.LookAround();
    EXPECT_FALSE(models::ViewLock::IsHeld());
    EXPECT_EQ(tools.Current(), OperateType::None);

    for (const OperateType tool : {OperateType::TILE, OperateType::Move}) {
        SceneMgr::Select(floor);
        tools.SetState(tool);
        EXPECT_FALSE(Manager().Selected()) << "its bar would take the finger that lays or moves the stone";
        tools.SetState(OperateType::None);
    }

    // A user who first moves or turns other stone still has the product of a tool in hand.
    Manager().SetApplySceneProduct(OperateType::TILE, Stone("5219"));
    // Move and Rotate only interrupt the tile tool, so PutDown returns to it.
    for (const OperateType tool : {OperateType::Move, OperateType::Rotate}) tools.SetState(tool);
    tools.PutDown();
    EXPECT_EQ(tools.Current(), OperateType::TILE);
    // None in between lets go of the tile tool, so the second Move has nothing to return to.
    for (const OperateType tool : {OperateType::Move, OperateType::None, OperateType::Move}) tools.SetState(tool);
    tools.PutDown();
    EXPECT_EQ(tools.Current(), OperateType::None);

    SceneProduct work = Stone("5219");
    work._boardType = BoardType::MOSAIC;
    EXPECT_FALSE(Manager().RaycastChangeProduct(work, Place(floor))) << "nobody knows such patterns yet";
    const auto refuse = SceneMgr::AddDrop(BoardType::MOSAIC, [&](ReviseMesh& surface, auto&) {
        // Adds 1 only if the surface is the floor and the touched place faces up, so the count
        // shows that both reached the handler.
        drops += &surface == floor && surface._emerge.normal.y() > 0.9f;
        return true;
    });
    EXPECT_TRUE(Manager().RaycastChangeProduct(work, Place(floor)));
    EXPECT_EQ(drops, 1);
    // Puts back the handler that AddDrop returned above, since the one from this test refers to
    // local variables that end with it.
    SceneMgr::AddDrop(BoardType::MOSAIC, refuse);
}

}  // namespace
