/*
 * Lays stones on the surfaces of opened rooms and reads the result back from the mesh UVs, the
 * material and the board. A stone goes on either by a touch on the screen, through Lay and
 * RaycastChangeProduct, or straight onto a surface through LayBoard. Pictures can arrive later
 * than the board, so Settle comes before UVs or pictures are read, while board ids are compared at
 * once. Where a test changes a room's row in the database, it does so before Open.
 */
#include <QTemporaryDir>

#include "data/OwnProduct.h"
#include "engine/core/Events.h"
#include "scene/board/TextureUtil.h"
#include "scene_core/Stones.h"
#include "testing/Memory.h"

using namespace scene;
using engine::Events;
using records::SchemeType;

namespace {

class Stones : public StoneTest {};

// Takes the first triangle of each mesh and measures its sides twice, in metres on the surface and
// in millimetres of picture. Three side lengths fix a triangle, so a stretch or a shear fails,
// while a turned or shifted picture passes.
TEST_F(Stones, LieInTrueSizeInEveryScheme) {
    Open("1001");
    ReviseMesh* floor = Surface("Floor");
    ReviseMesh* wall = Surface("CoreHT");
    Lay("5219", floor);
    EXPECT_EQ(floor->Board().id, "5219");
    EXPECT_EQ(floor->Board()._schemeType, SchemeType::Tiling);
    Lay("5220", wall);
    EXPECT_EQ(wall->Board()._schemeType, SchemeType::StretchAll_All);
    Shot("stone-laid");

    for (const ReviseMesh* surface : {floor, wall}) {
        for (const SchemeType scheme : {SchemeType::Tiling, SchemeType::FourPiece, SchemeType::CrissCross,
                                        SchemeType::Disorder, SchemeType::StretchAll_All}) {
            Manager().ChangeSchemeType(const_cast<ReviseMesh*>(surface), scheme, 1);
            Settle();
            const engine::Mesh& mesh = *surface->GetNode()->GetMesh();
            const QSize shown = board::TextureUtil::Shown(surface->Board());
            const auto& triangle = mesh.Triangles();
            for (size_t k = 0; k < 3; ++k) {
                const quint32 a = triangle[k], b = triangle[(k + 1) % 3];
                const QVector2D uv =
                    (mesh.Uv()[a] - mesh.Uv()[b]) * QVector2D(float(shown.width()), float(shown.height()));
                // With a picture 800 mm wide, a side of 2 m that runs along U has to span 2.5
                // units: 2.5 * 800 = 1000 * 2.
                EXPECT_NEAR(uv.length(), 1000 * (mesh.Vertices()[a] - mesh.Vertices()[b]).length(), 2) << int(scheme);
            }
        }
    }
}

// In rooms that show only furniture, a single board fits the furniture like its own picture.
TEST_F(Stones, FitFurnitureOneByOneOnly) {
    // Filled in the first pass and compared in the second, so the order of the two function lists
    // matters.
    QMap<SchemeType, QVector2D> real;
    for (const char* functions : {",1,31,", ",31,"}) {
        Sql().Execute("update TScene set function_id = ? where id = '1001'", {functions});
        Open("1001");
        ReviseMesh* console = Console();
        ASSERT_TRUE(console);
        Lay("5219", console);
        for (const SchemeType scheme :
             {SchemeType::Tiling, SchemeType::FourPiece, SchemeType::CrissCross, SchemeType::Disorder}) {
            Manager().ChangeSchemeType(console, scheme);
            Settle();
            const QVector2D scale = console->GetNode()->GetMaterial()->Scale();
            // The first pass finds no entry and stores the scale. In the second, Tiling has to
            // become 1 by 1, and the other schemes keep what they had.
            if (!real.contains(scheme))
                real[scheme] = scale;
            else
                EXPECT_EQ(scale, scheme == SchemeType::Tiling ? QVector2D(1, 1) : real[scheme]) << int(scheme);
        }
    }
    // Had Tiling been 1 by 1 in the first pass already, the comparison above would prove nothing.
    EXPECT_NE(real[SchemeType::Tiling], QVector2D(1, 1));
}

// Stones that no tool has made are turned upright on a wall, and every second one is mirrored.
TEST_F(Stones, ThatAToolHasMadeLieAsItShowedThem) {
    using records::BoardType;
    Open("1001");
    for (const QSize size : {QSize(1200, 600), QSize(600, 1200)}) {
        // 300 by 150 pixels for the first size, 150 by 300 for the second. Red on the left and
        // blue on the right, so mirroring it sideways swaps the colours and a quarter turn swaps
        // width and height.
        QImage halves(size / 4, QImage::Format_RGBA8888);
        halves.fill(Qt::red);
        for (int y = 0; y < halves.height(); ++y)
            for (int x = halves.width() / 2; x < halves.width(); ++x) halves.setPixelColor(x, y, Qt::blue);
        for (const BoardType kind : {BoardType::Cut_Tiling, BoardType::Cut_Disorder, BoardType::Cut_Four,
                                     BoardType::Cut, BoardType::MultiPiece, BoardType::Magic, BoardType::Paving}) {
            data::TCustomizeProduct made = CreateCustomizeProduct();
            made.width = size.width();
            made.height = size.height();
            made.type = int(kind);
            const auto saving = SaveCustomizeProduct(made, {std::make_shared<engine::Texture>(halves)});
            ASSERT_TRUE(Until([&] { return saving.Done(); }) && saving.Value());
            for (const char* name : {"CoreHT", "Wall_Back", "Floor"}) {
                const ReviseMesh* surface = Surface(name);
                ASSERT_TRUE(surface) << name;
                Manager().LayBoard(const_cast<ReviseMesh&>(*surface), ProductOf(made));
                Settle();
                EXPECT_EQ(Picture(surface)->Image().convertToFormat(halves.format()), halves)
                    << name << ", kind " << int(kind);
                EXPECT_EQ(surface->CurrMeshInfo().rotateDegree, 0) << name;
            }
        }
    }
}

// The larger faces of furniture count, also those that lie level.
TEST_F(Stones, ThatAToolHasMadeTurnOnlyWithMostOfASurface) {
    const struct {
        const char *room, *surface;
        float turn;
    } cases[] = {{"1002", "Column_1", 45}, {"1002", "Desk", 0}, {"1008", "Console", 0}, {"1008", "Treads", 0}};
    for (const auto& [room, name, turn] : cases) {
        Open(room);
        ReviseMesh* surface = Surface(name);
        ASSERT_TRUE(surface) << name;
        EXPECT_EQ(surface->Upright(), turn) << name;
        // Works on a copy, so that the mesh object the room came with keeps its UVs.
        surface->GetNode()->SetMesh(std::make_shared<engine::Mesh>(*surface->GetNode()->GetMesh()));
        surface->GetNode()->GetMesh()->SetUv({});
        EXPECT_EQ(surface->Upright(), 0) << name << " without a place for pictures";
    }
}

// The pictures of these columns run upwards.
TEST_F(Stones, ThatAToolHasMadeStandUprightOnColumns) {
    Open("1002");
    auto grooved = Stone("5220");
    grooved._boardType = records::BoardType::Cut_Tiling;
    ReviseMesh* column = Surface("Column_1");
    Manager().LayBoard(*column, grooved);
    Settle();
    const engine::Mesh& mesh = *column->GetNode()->GetMesh();
    int upright = 0;
    for (const auto& corners : mesh.SubMeshes()) {
        for (size_t i = 0; i + 1 < corners.size(); ++i) {
            const QVector3D way = column->GetNode()->ToWorld(mesh.Vertices()[corners[i + 1]]) -
                                  column->GetNode()->ToWorld(mesh.Vertices()[corners[i]]);
            // Keeps pairs that rise by at least 1 m and lean no more than 1 mm. A pair that runs
            // down has a negative y and is skipped, so V below has one expected sign.
            if (way.y() < 1 || std::hypot(way.x(), way.z()) > 0.001f) continue;
            const QVector2D along = mesh.Uv()[corners[i + 1]] - mesh.Uv()[corners[i]];
            // V has to grow on the way up, and more than ten times as fast as U shifts: for a gain
            // of 1 in V, less than 0.1 in U.
            EXPECT_GT(along.y(), 10 * std::abs(along.x()));
            ++upright;
        }
    }
    // A column without a single upright pair would otherwise pass unchecked.
    EXPECT_GT(upright, 0);
}

// Veins go on round each corner, and slabs end at one height, whatever their length.
TEST_F(Stones, CladTheColumnsOfTheLobbyAllRound) {
    Open("1002");
    for (int number = 1; number <= 10; ++number) {
        const ReviseMesh* column = Surface(QStringLiteral("Column_%1").arg(number));
        ASSERT_TRUE(column);
        EXPECT_TRUE(Picture(column)->mirrored) << "their own stone meets its mirror image there";
        const engine::Mesh& mesh = *column->GetNode()->GetMesh();
        const auto& points = mesh.Vertices();
        for (size_t i = 0; i < points.size(); ++i) {
            // U follows the height alone, so the picture lies on its side: one unit is 3.2 m, and
            // a point 1.6 m up has U 0.5.
            EXPECT_NEAR(mesh.Uv()[i].x(), points[i].y() / 3.2f, 0.003f) << number;
            // Several vertices can share one place where faces meet. Their UVs have to agree as
            // numbers, so a jump by a whole picture fails too.
            for (size_t k = 0; k < i; ++k) {
                if ((points[i] - points[k]).length() > 0.01f) continue;
                EXPECT_LT((mesh.Uv()[i] - mesh.Uv()[k]).length(), 0.02f) << number;
            }
        }
    }
}

// Collects five looks, each one undo step after the last, then walks back and forth through them.
// Afterwards the fourth is brought back from a saved design.
TEST_F(Stones, ComeBackAsTheyWere) {
    Open("1001");
    ReviseMesh* floor = Surface("Floor");
    const Look untouched(floor);
    UndoRedoMgr& steps = UndoRedoMgr::Instance();

    // The room's own stone can be moved, too.
    Manager()._operateSystem.SetState(OperateType::Move);
    const QVector2D place = Place(floor);
    const QPointF from = engine::Screen::ToItem(place, TestStage().contentItem());
    Drag(TestStage().contentItem(), from, {60, 0});
    Manager()._operateSystem.SetState(OperateType::None);
    const Look moved(floor);
    // A drag that missed the floor would leave both looks equal and make the last undo below
    // meaningless.
    EXPECT_NE(moved, untouched);

    Lay("5219", floor);
    const Look laid(floor);
    // The turn and the drag go into one step, put down by PutBoardCommand: the loop below needs a
    // single Undo to get from turned to laid.
    floor->SaveCurrentMeshInfo();
    floor->RotateMeshUV(45);
    floor->DragMoveUV({0.3f, 0, 0.2f});
    floor->PutBoardCommand();
    const Look turned(floor);
    Manager().ChangeSchemeType(floor, SchemeType::FourPiece);
    Settle();
    const Look four(floor);

    const Look* looks[] = {&untouched, &moved, &laid, &turned, &four};
    for (int i = 3; i >= 0; --i) {
        steps.Undo();
        Settle();
        EXPECT_EQ(Look(floor), *looks[i]) << i;
    }
    for (int i = 1; i < 5; ++i) {
        steps.Redo();
        Settle();
        EXPECT_EQ(Look(floor), *looks[i]) << i;
    }
    steps.Undo();
    const QString design = Manager().GetSceneInfo();
    Lay("5202", floor);
    ASSERT_TRUE(Manager().RevertScene(design));
    Settle();
    EXPECT_EQ(Look(floor), turned);
    // There is no Settle between laying and undoing. A picture that arrives after the Undo must
    // not replace the one brought back.
    ASSERT_TRUE(Manager().RaycastChangeProduct(Stone("5221"), Place(floor)));
    steps.Undo();
    Settle();
    EXPECT_EQ(Look(floor), turned) << "taken back before its picture was there";
    // A design cut to 200 characters is refused, and the floor keeps the stone it has.
    EXPECT_FALSE(Manager().RevertScene(design.left(200))) << "cut short";
    EXPECT_EQ(floor->Board().id, "5219");
}

// Photos from phones have 50 million pixels.
TEST_F(Stones, FromLargePhotosTakeLittleMemory) {
    data::TCustomizeProduct own = data::CreateCustomizeProduct();
    own.width = 3200, own.height = 2400;
    // 8160 * 6144 is about 50.1 million pixels of 4 bytes each, so about 200 MB in memory. They
    // are given back before the measuring starts.
    QImage photo(8160, 6144, QImage::Format_RGB32);
    photo.fill(Qt::darkGreen);
    const QTemporaryDir folder;
    ASSERT_TRUE(photo.save(folder.filePath("a.jpg")));
    photo = {};
    ASSERT_EQ(data::SavePhoto(own, folder.filePath("a.jpg")), data::Saved::Yes);
    Open("1001");
    const int most = MostMemory([&] {
        // Settle follows only after both surfaces, so the second does not wait for the picture on
        // the first.
        for (const char* surface : {"Floor", "CoreHT"})
            EXPECT_TRUE(Manager().RaycastChangeProduct(ProductOf(own), Place(Surface(surface))));
        Settle();
    });
    EXPECT_LT(most, 500);
}

TEST_F(Stones, ChangeAsAGroupUnlessItIsSplit) {
    Sql().Execute("update TScene set function_id = ',22,' where id = '1002'");  // its walls have no joints then
    Open("1002");
    ReviseMesh* column = Surface("Column_1");
    const std::vector<ReviseMesh*> group = column->Together();
    ASSERT_EQ(group.size(), 10u);
    const QString own = column->Board().id;
    column->_emerge = {};
    const auto stone = Stone("5202");
    ReviseMesh* seen = nullptr;
    // Tries the columns in turn until one takes the stone. Nothing is laid after that, so the
    // single Undo below has one step to take back.
    for (ReviseMesh* mesh : group) {
        if (!seen && Manager().RaycastChangeProduct(stone, Place(mesh))) seen = mesh;
    }
    ASSERT_TRUE(seen);
    for (const ReviseMesh* mesh : group) {
        EXPECT_EQ(mesh->Board().id, "5202");
        EXPECT_EQ(mesh->Board()._schemeType, SchemeType::Tiling);
    }
    UndoRedoMgr::Instance().Undo();
    for (const ReviseMesh* mesh : group) EXPECT_EQ(mesh->Board().id, own) << "one step";
    // Once split, the same touch changes only the column it hits.
    Manager()._isSceneSplited = true;
    ASSERT_TRUE(Manager().RaycastChangeProduct(stone, Place(seen)));
    for (const ReviseMesh* mesh : group) EXPECT_EQ(mesh->Board().id, mesh == seen ? "5202" : own);
}

}  // namespace
