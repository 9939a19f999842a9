/*
 * Checks how a design's text is turned back into stones on surfaces when the world around it has
 * changed: moved folders, renamed pictures, absent or damaged stones, older forms of the text.
 * Most tests lay stones, keep a Look of the surface, take the text from GetSceneInfo, disturb
 * something, and give the text to RevertScene. Stones load in the background, so Settle has to
 * come before a Look is compared. Undo, redo and moving a stone by finger are covered too.
 */
#include "net/Arrivals.h"
#include "scene/board/TextureUtil.h"
#include "scene_core/Stones.h"

using namespace scene;
using records::SchemeType;

namespace {

class Designs : public StoneTest {
 protected:
    // Opens the room as it came, and the design in it.
    void Reopen(const QString& room, const QString& design) {
        // The room is opened anew first, so whatever is seen afterwards comes from the design and
        // not from what lay there before.
        Open(room);
        ASSERT_TRUE(Manager().RevertScene(design));
        Settle();
    }
    static QString Without(QString design, const char* key) {
        // Takes out a key with its value and the comma behind it, so {"isRough":true,"x":1}
        // becomes {"x":1}. The value must be a plain one, as the match ends at the first comma or
        // brace.
        return design.remove(QRegularExpression(QStringLiteral("\"%1\":[^,}]*,?").arg(QLatin1String(key))));
    }
};

TEST_F(Designs, FindTheirStonesWhereverTheyLieNow) {
    Open("1001");
    ReviseMesh* floor = Surface("Floor");
    Lay("5219", floor);
    const Look laid(floor);
    const QString design = Manager().GetSceneInfo(), folder = util::Util::ProductPath();
    // The text holds full paths of this device. If it did not, the replacement below would change
    // nothing and the test would prove nothing.
    ASSERT_TRUE(design.contains(folder));
    const QString elsewhere = QString(design).replace(folder, "/another/device/Product/");
    Reopen("1001", elsewhere);
    EXPECT_FALSE(Box());
    EXPECT_EQ(Look(Surface("Floor")), laid);

    // The catalogue has a new package of the stone, in which the picture has another name.
    const QString picture = QFileInfo(Surface("Floor")->Board().texUrl).fileName();
    // File and catalogue change together: the design still names the old picture, and the new name
    // can be learned from the table alone.
    ASSERT_TRUE(QFile::rename(folder + "5219/" + picture, folder + "5219/new.jpg"));
    Sql().Execute("update TProductMaterial set material_url = 'https://files/new.jpg' where prod_id = 5219");
    Reopen("1001", elsewhere);
    EXPECT_FALSE(Box());
    EXPECT_EQ(Look(Surface("Floor")), laid);
}

// A message has told the user to download them again.
TEST_F(Designs, ShowStonesThatAreDownloadedAgain) {
    data::TCustomizeProduct own = CreateCustomizeProduct();
    own.width = own.height = 600;
    const auto saving = SaveCustomizeProduct(own, {engine::Texture::Make(64, 64, Qt::red)});
    ASSERT_TRUE(Until([&] { return saving.Done(); }) && saving.Value());
    for (const auto& [kind, stone] : {std::pair(net::DownloadType::Product, Stone("5219")),
                                      std::pair(net::DownloadType::CustomStone, ProductOf(own))}) {
        Open("1001");
        ASSERT_TRUE(Manager().RaycastChangeProduct(stone, Place(Surface("Floor"))));
        Settle();
        const Look laid(Surface("Floor"));
        const QString design = Manager().GetSceneInfo(), folder = SceneProductPath(stone);
        // The folder is set aside rather than deleted, so the same stone can come back below as if
        // it were downloaded.
        ASSERT_TRUE(QDir().rename(folder, folder + ".away"));
        Reopen("1001", design);
        EXPECT_TRUE(Box());
        EXPECT_NE(Look(Surface("Floor")), laid);
        ASSERT_TRUE(QDir().rename(folder + ".away", folder));
        net::TellArrival(kind, {stone._id}, net::Arrival::Here);
        Settle();
        // The stone must appear on the news of its arrival, while the message is still open and
        // without opening the design again.
        EXPECT_EQ(Look(Surface("Floor")), laid);
        Answer();
    }
}

TEST_F(Designs, KeepSurfacesOfOneNameApart) {
    Open("1001");
    const engine::Node& floor = *Surface("Floor")->GetNode();
    auto twin = new engine::Node(floor.Name(), floor.ParentNode());
    twin->SetMesh(floor.GetMesh());
    // A material of its own keeps the twin's stone from showing on the floor as well. Name, parent
    // and mesh are the same, so these cannot tell the two apart.
    twin->SetMaterial(std::make_shared<engine::Material>());
    auto second = new ReviseMesh(twin, ReviseType::Max3dGenMesh, false);
    Manager().Add(second);
    Surface("Floor")->ChangeBoard(BoardOf(Stone("5219")));
    second->ChangeBoard(BoardOf(Stone("5220")));
    const QString design = Manager().GetSceneInfo();
    // Now both surfaces carry 5220, so the 5219 expected below can come from nowhere but the
    // design, and it must find the right one of the two.
    Surface("Floor")->ChangeBoard(BoardOf(Stone("5220")));
    ASSERT_TRUE(Manager().RevertScene(design));
    EXPECT_EQ(Surface("Floor")->Board().id, "5219");
    EXPECT_EQ(second->Board().id, "5220");
}

TEST_F(Designs, OfOlderFormLookAsTheyDid) {
    Open("1001");
    Lay("5220", Surface("CoreHT"));
    Lay("5219", Surface("Floor"));
    Manager().ChangeSchemeType(Surface("Floor"), SchemeType::CrissCross);
    Surface("Floor")->SetSurfaceTexture(true);
    Settle();
    const Look wall(Surface("CoreHT")), floor(Surface("Floor"));
    QString old = Without(Without(Manager().GetSceneInfo(), "paving_style"), "isRough");
    // Older designs give the middle as half the board, in millimetres.
    for (const char* name : {"CoreHT", "Floor"}) {
        const records::ApplyBoard& board = Surface(name)->Board();
        // Finds the board by its id, runs to the end of the object around it and takes the
        // displacement that follows. The first group keeps everything before the value.
        const QRegularExpression moved(
            QStringLiteral("(\"id\":\"%1\"[^}]*\\},\"boardDisplacement\":)\\{[^}]*\\}").arg(board.id));
        ASSERT_TRUE(old.contains(moved));
        // A board of 2400 by 1200 gets x = 1200 and y = 600.
        old.replace(moved, QStringLiteral("\\1{\"x\":%1,\"y\":%2,\"z\":0}").arg(board.width / 2).arg(board.height / 2));
    }
    Open("1001");
    // Reopen cannot be used here, because the roughness has to be set between opening the room and
    // reading the design. The old text says nothing about it, so the room's own state must stay.
    Surface("Floor")->SetSurfaceTexture(true);
    ASSERT_TRUE(Manager().RevertScene(old));
    Settle();
    EXPECT_EQ(Look(Surface("CoreHT")), wall);
    EXPECT_EQ(Look(Surface("Floor")), floor);
    EXPECT_TRUE(Surface("Floor")->IsRough()) << "as the room has it";
}

TEST_F(Designs, BringBackWhatWasTakenAwayInThem) {
    Open("1001");
    Lay("5220", Surface("CoreHT"));
    const Look laid(Surface("CoreHT"));
    Surface("CoreHT")->Hide();
    // The text is taken before Reopen begins, while the wall is still hidden.
    Reopen("1001", Manager().GetSceneInfo());
    // Looked up again, since the surfaces of the earlier room went with it.
    ReviseMesh* wall = Surface("CoreHT");
    EXPECT_FALSE(wall->GetNode()->Active());
    const QString again = Manager().GetSceneInfo();
    // The reopened design must offer the hiding as a step that can be undone, and the wall must
    // then show its stone and not its first look.
    UndoRedoMgr::Instance().Undo();
    Settle();
    EXPECT_TRUE(wall->GetNode()->Active());
    EXPECT_EQ(Look(wall), laid);
    UndoRedoMgr::Instance().Redo();
    EXPECT_FALSE(wall->GetNode()->Active());
    EXPECT_EQ(Manager().GetSceneInfo(), again);
}

TEST_F(Designs, TakeNoStoneWhosePictureIsDamaged) {
    Open("1001");
    ReviseMesh* floor = Surface("Floor");
    Lay("5219", floor);
    const Look before(floor);
    const auto stone = Stone("5220");
    const QString file = BoardOf(stone).texUrl;
    QFile picture(file);
    // A hundredth of the file is left: it exists, but it cannot be decoded in full.
    ASSERT_TRUE(picture.resize(picture.size() / 100));
    // The stone is accepted at first. The damage shows when the picture is loaded, and then the
    // surface has to return to the stone before.
    ASSERT_TRUE(Manager().RaycastChangeProduct(stone, Place(floor)));
    Settle();
    EXPECT_TRUE(Box());
    EXPECT_EQ(floor->Board().id, "5219");
    EXPECT_EQ(Look(floor), before);
    // If the failed stone had left a step, this would merely lead back to 5219.
    UndoRedoMgr::Instance().Undo();
    EXPECT_NE(floor->Board().id, "5219") << "the step before";

    // Another stone is laid over it before the damage is found.
    for (const auto& next : {stone, Stone("5202")}) ASSERT_TRUE(Manager().RaycastChangeProduct(next, Place(floor)));
    // By now the damaged stone fails while 5202 already lies on the floor. Its failure must not
    // take away the newer stone.
    Settle();
    EXPECT_EQ(floor->Board().id, "5202");
}

TEST_F(Designs, TellMatchedPiecesFromStonesOfThatName) {
    Open("1001");
    auto stone = Stone("5219");
    stone._name = "GRAPHITE";
    const QVector2D at = Place(Surface("Floor"));
    EXPECT_TRUE(Manager().RaycastChangeProduct(stone, at));
    // Same name, other origin: the origin decides whether it is a matched piece, which the floor
    // refuses.
    stone._origin = records::BoardOrigin::CUSTOMIZE;
    EXPECT_FALSE(Manager().RaycastChangeProduct(stone, at));
}

TEST_F(Designs, MoveStoneOnFurnitureWithTheFinger) {
    Open("1001");
    ReviseMesh* console = Console();
    ASSERT_TRUE(console);
    Lay("5219", console);
    const engine::Camera* camera = engine::Camera::Main();
    const QVector2D place = Place(console), way(40, 0);
    // The part of the picture that lies under a place of the screen.
    const auto under = [&](QVector2D at) {
        const auto hit = engine::Raycast(camera->ScreenRay(at));
        EXPECT_EQ(hit->node, console->GetNode());
        const auto material = console->GetNode()->GetMaterial();
        // The same sum that places the picture on the surface: the hit's coordinates times the
        // scale, plus the offset. With a scale of 2 and an offset of 0.1, 0.3 becomes 0.7.
        return hit->uv * material->Scale() + material->Offset();
    };
    const QVector2D held = under(place);
    // In this state a drag moves the stone and not the view. The view must stand still, because
    // the check below looks through the same camera.
    Manager()._operateSystem.SetState(OperateType::Move);
    QQuickItem* screen = TestStage().contentItem();
    Drag(screen, engine::Screen::ToItem(place, screen), way.toPointF());
    Manager()._operateSystem.SetState(OperateType::None);
    // The part held at the start must now lie 40 pixels further on, under the finger, to within a
    // fiftieth of the picture.
    EXPECT_LT((under(place + way) - held).length(), 0.02f);
}

}  // namespace
