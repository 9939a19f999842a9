/*
 * Saves designs, opens them again and compares both the stored text and rendered pictures of the
 * room. Commands go through Dispatch as the user's taps would, and results are read from message
 * boxes, the TSceneSavedCase table, the picture folders and the album. Saving is partly
 * asynchronous, so tests wait with Until for a box, a file or a finished task before they look.
 * The later tests break one thing at a time, such as the table, the folder, the text or a stone,
 * and check what survives and what the user is told.
 */
#include <sys/resource.h>

#include <QImageReader>
#include <csignal>

#include "engine/scene/CameraView.h"
#include "engine/scene/World.h"
#include "models/SceneSignals.h"
#include "scene/Register.h"
#include "scene/commands/CameraEffects.h"
#include "scene/preview/PanoramaLook.h"
#include "scene_core/Room.h"
#include "testing/Difference.h"

using namespace scene;
using engine::Camera, engine::Events;
using records::SchemeType;
using util::Util;

namespace {

class Designs : public RoomTest {
 protected:
    Designs() {
        BindPreview(context);
        // The number of samples is a static setting, so the destructor puts back 4 for the tests
        // that follow.
        engine::CameraView::SetSamples(0);
    }
    ~Designs() override { engine::CameraView::SetSamples(4); }
    // Keeps the view from turning by itself after a while.
    static void Rest(const Camera* camera = Camera::Main()) {
        auto look = engine::ComponentAbove<RoomLook>(camera->GetNode());
        // A failed ASSERT leaves this helper and not the test that called it.
        ASSERT_TRUE(look);
        look->SetEnabled(false);
    }
    void Open(const QString& sceneId) {
        RoomTest::Open(sceneId);
        if (Manager().Scene().type_id != 2) Rest();
    }
    static QImage See(Camera* camera = Camera::Main(), QSize size = {800, 600},
                      const engine::CaptureOptions& options = {}) {
        // A picture taken while textures are still loading would differ from run to run, and the
        // tests below expect differences of exactly 0.
        Until([] { return Manager().textures.IsQuiet(); });
        const auto picture = engine::Capture(camera, size, options);
        EXPECT_TRUE(Until([&] { return picture.Done(); }));
        // The fixed format gives four bytes to a pixel, whatever the capture delivers, so pictures
        // can be compared or changed byte by byte.
        return picture.Value().convertToFormat(QImage::Format_RGB32);
    }
    // Pictures of what lies before the eye, and to both sides behind it.
    static std::vector<QImage> SeeAround() {
        Node* eye = Camera::Main()->GetNode();
        const QQuaternion ahead = eye->LocalRotation();
        std::vector<QImage> pictures;
        for (float yaw : {0, 120, 240}) {
            // The turn is multiplied on the right, so it goes around the eye's own upright axis
            // even when the eye is tilted.
            eye->SetLocalRotation(ahead * QQuaternion::fromEulerAngles(0, yaw, 0));
            pictures.push_back(See());
        }
        // Later pictures are compared with these ones, so the eye must not keep the last turn.
        eye->SetLocalRotation(ahead);
        return pictures;
    }
    static void Lay(const QString& surface, const QString& stone, std::optional<SchemeType> scheme = {},
                    float degrees = 0, QVector3D move = {}) {
        ReviseMesh* mesh = Surface(surface);
        ASSERT_TRUE(mesh) << surface.toStdString();
        records::ApplyBoard board = BoardOf(Stone(stone), scheme);
        // The style belongs to the surface and not to the stone, so it has to be filled in after
        // the board is made.
        board.paving_style = Manager().PavingStyle(*mesh);
        // Surfaces can be split into several meshes. They get the same board, turn and shift, or
        // the pattern would break where they meet.
        for (ReviseMesh* one : mesh->Together()) {
            one->ChangeBoard(board);
            one->RotateMeshUV(degrees);
            one->DragMoveUV(move);
        }
    }
    data::TSceneSavedCase Saved(const QString& name = "客厅") {
        Dispatch<models::SceneSaveSignal2Cmd>(name);
        // The box is the sign that saving has come to its end, well or badly. Its text is kept in
        // last before the answer closes it.
        EXPECT_TRUE(Until([] { return Box(); }));
        last = Message();
        Answer();
        Pass(0.3);
        const auto designs =
            Sql().QueryList<data::TSceneSavedCase>("select * from TSceneSavedCase where name = ?", {name});
        // A refused save leaves no row and yields a design with an empty id, which callers test
        // for. With several rows of one name the first is returned, so each save in a test needs a
        // name of its own.
        return designs.empty() ? data::TSceneSavedCase() : designs[0];
    }
    void Reopen(const data::TSceneSavedCase& design) {
        if (util::AppConst::InScene) Dispatch<models::SceneQuitSignal2Cmd>();
        Pass(0.1);
        // The listed entry carries the room's data and the id, but not the design's text. A test
        // that changes the text must therefore write it to the table before it calls this.
        data::SceneSaved listed(*Scene(design.sceneId));
        listed.id = design.id;
        Dispatch<models::SceneSavedOpenSignal2Cmd>(*Scene(design.sceneId), listed);
        ASSERT_TRUE(Until([] { return util::AppConst::InScene; }));
        Pass(0.1);
        if (Manager().Scene().type_id != 2) Rest();
    }
    QString last;
};

TEST_F(Designs, ComeBackAsTheyWere) {
    const std::pair<const char*, std::function<void()>> rooms[]{
        {"1001",
         [] {
             Lay("Floor", "5219", SchemeType::FourPiece, 45, {0.3f, 0, 0.2f});
             Lay("CoreHT", "5220", SchemeType::StretchAll_All);
             Lay("Panel_Left", "5202", SchemeType::Tiling, 45);
             Lay("Console", "5212", {}, 90, {0.2f, 0.1f, 0});
             Manager().ChangeSchemeType(Surface("Wall_Left"), SchemeType::Disorder);
         }},
        {"1002",
         [] {
             CameraEffects::Instance().SwitchLineTypes(1);
             Lay("Column_1", "5202", SchemeType::Tiling, 0, {0.1f, 0.4f, 0});
             Lay("CoreVF", "5219", SchemeType::StretchAll_All);
             // This is a reference to the shared setting, not a copy. The floor gets its joints
             // while the setting is light, and the setting is dark again before the design is
             // saved. A design that kept no colour of its own could come back with dark joints.
             auto& joints = records::GraniteSettingData::Instance().crossLineColor;
             joints = records::GraniteSettingData::crossColorLight;
             Manager().ChangeSchemeType(Surface("Floor"), SchemeType::CrissCross);
             joints = records::GraniteSettingData::crossColorDark;
             Surface("Floor")->SetSurfaceTexture(true);
         }},
        {"1006",
         [] {
             const engine::Task switching = CameraEffects::Instance().ResetMainCameraEffect();
             // The task must be over before the pictures, or they would show the room halfway
             // through the switch.
             EXPECT_TRUE(Until([&] { return !switching.Running(); }));
         }},
        {"1009",
         [] {
             Manager().SetMatte(true);
             Surface("CoreHT")->Hide();
             Lay("Pedestal", "5219");
             Lay("Table_Top", "5202");
         }},
    };
    for (const auto& [id, change] : rooms) {
        Open(id);
        const auto untouched = SeeAround();
        change();
        const auto before = SeeAround();
        data::TSceneSavedCase design;
        design.id = "d";
        design.sceneId = id;
        // The row is made by hand, so this test depends on the text alone and not on the saving
        // command with its pictures.
        design.sceneInfo = Manager().GetSceneInfo();
        Sql().InsertOrReplace(design);
        Reopen(design);
        // Writing out the restored room must give the same text again. It is awaited, since parts
        // of the design may arrive after the room has opened.
        EXPECT_TRUE(Until([&] { return Manager().GetSceneInfo() == design.sceneInfo; })) << id;
        EXPECT_FALSE(UndoRedoMgr::Instance().IsUnsaved()) << id << ": nobody has changed the design yet";
        const auto after = SeeAround();
        for (size_t i = 0; i < after.size(); ++i) {
            if (Manager().Scene().type_id == 1) {
                // Shows that the change can be seen at all. Otherwise equal pictures below would
                // prove nothing.
                EXPECT_GT(Difference(untouched[i], before[i]), 1) << id << ", " << i;
            }
            EXPECT_EQ(Difference(before[i], after[i]), 0) << id << ", " << i;
        }
        Shot(QStringLiteral("design-") + id);
        Dispatch<models::SceneQuitSignal2Cmd>();
    }
}

// The user could share or save such a design through another lens before its own is there.
TEST_F(Designs, AreCoveredUntilTheirLensIsThere) {
    Open("1006");
    const engine::Task switching = CameraEffects::Instance().ResetMainCameraEffect();
    ASSERT_TRUE(Until([&] { return !switching.Running(); }));
    const data::TSceneSavedCase design = Saved();
    Dispatch<models::SceneQuitSignal2Cmd>();
    data::SceneSaved listed(*Scene("1006"));
    listed.id = design.id;
    Dispatch<models::SceneSavedOpenSignal2Cmd>(*Scene("1006"), listed);
    ASSERT_TRUE(Until([] { return util::AppConst::InScene; }));
    {
        // While this object lives the switch of the lens cannot finish, so the mask must be up and
        // the lens still the room's own.
        const SlowWork slow;
        Pass(0.1);
        EXPECT_TRUE(engine::OptionalChild(TestStage().Overlay(), u"WaitingMask"));
        EXPECT_EQ(Manager().lens, 0);
    }
    EXPECT_TRUE(Until([] { return !engine::OptionalChild(TestStage().Overlay(), u"WaitingMask"); }));
    // Read as soon as the mask has gone, without another wait: the lens has to be there before the
    // cover is taken away.
    EXPECT_EQ(Manager().lens, 1);
}

TEST_F(Designs, ShowThemselvesAllRound) {
    Open("1001");
    const auto design = Saved();
    EXPECT_EQ(design._owner, standin::kAccount);
    EXPECT_EQ(design.type, 1);

    // Makes a share with the pictures of the design, and shows it in the preview.
    data::TSceneShareCase shared;
    // Pairs a field of the share with the picture name of the design, so that one loop copies and
    // measures all eight.
    for (auto [to, from] :
         {std::pair(&shared.frontImage, design.frontImage), std::pair(&shared.backImage, design.backImage),
          std::pair(&shared.leftImage, design.leftImage), std::pair(&shared.rightImage, design.rightImage),
          std::pair(&shared.topImage, design.topImage), std::pair(&shared.downImage, design.downImage),
          std::pair(&shared.thumb, design.thumb), std::pair(&shared.pic, design.pic)}) {
        *to = from;
        // The names begin with the design's id as a folder, and QFile::copy creates no folders.
        QDir().mkpath(Util::SceneSharePath() + design.id);
        ASSERT_TRUE(QFile::copy(Util::SceneSavedPath() + from, Util::SceneSharePath() + from)) << from.toStdString();
        // The reader takes the size from the head of the file without decoding the picture.
        const QSize size = QImageReader(Util::SceneSavedPath() + from).size();
        EXPECT_EQ(size, from.endsWith("pic.jpg")     ? QSize(2048, 1536)
                        : from.endsWith("thumb.jpg") ? QSize(512, 384)
                                                     : QSize(2048, 2048));
    }
    shared.type = 1;
    ui::ViewManager::Instance().Open(ui::ScenePreviewViewUI(shared));
    auto view = engine::Child<engine::CameraView>(View(ui::ScenePreviewViewUI()), u"Panorama/Camera");
    // The preview makes its camera some time after it opens.
    ASSERT_TRUE(Until([&] { return view->GetCamera(); }));
    Look("design-preview");
    Rest(view->GetCamera());
    // The panorama counts its angles from the heading of the camera's parent, so the room's eye
    // has to start there too.
    const QQuaternion ahead = Camera::Main()->GetNode()->ParentNode()->Rotation();
    const auto turn = [](Camera* camera, QQuaternion to) {
        camera->Change([](auto& settings) { settings.fieldOfView = 90; });
        camera->GetNode()->SetRotation(to);
    };
    // A yaw of 45 degrees looks straight at the edge between two sides of the cube, and 225 at the
    // opposite edge. The pitches of 60 degrees bring in the top and the bottom.
    for (const auto& [pitch, yaw] :
         {std::pair(0.f, 45.f), std::pair(0.f, 225.f), std::pair(-60.f, 0.f), std::pair(60.f, 90.f)}) {
        const QQuaternion to = QQuaternion::fromEulerAngles(pitch, yaw, 0);
        turn(Camera::Main(), ahead * to);
        turn(view->GetCamera(), to);
        const QImage room = See(), panorama = See(view->GetCamera(), {800, 600}, {.layers = engine::Layers::Only({})});
        EXPECT_LT(Difference(room, panorama), 4) << pitch << ", " << yaw;
        // A mirrored panorama must be clearly worse. This catches swapped sides, and it shows that
        // a difference below 4 means something in this room.
        EXPECT_GT(Difference(room, panorama.mirrored(true, false)), 8) << pitch << ", " << yaw;
    }
}

// The panorama of such a design can be turned between the same angles of the room, wherever the user looked while
// saving.
TEST_F(Designs, OfATurnableViewStandStillInTheRoom) {
    Open("1004");
    Rest();
    Node* rig = Camera::Main()->GetNode()->ParentNode();
    // The user looks 30 degrees aside while saving. Neither the stored angles nor the front
    // picture may follow this turn.
    rig->SetLocalEuler({0, 30, 0});
    const auto design = Saved();
    EXPECT_EQ(design.type, 1);
    EXPECT_EQ(design._rotation, "-75,75,0");
    const QImage front(Util::SceneSavedPath() + design.frontImage);
    rig->SetLocalEuler({});
    Camera::Main()->GetNode()->SetLocalEuler({});
    // A square view of 90 degrees covers exactly one side of a cube, so it can be laid directly
    // over the front picture.
    Camera::Main()->Change([](auto& settings) { settings.fieldOfView = 90; });
    const QImage small = front.scaled(600, 600, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    EXPECT_LT(Difference(small, See(Camera::Main(), {600, 600})), 4);
}

TEST_F(Designs, AreSavedAndPicturedWithOneTap) {
    Open("1005");
    const QImage room = See(Camera::Main(), {4096, 3072});
    Dispatch<models::CaptureSceneSignal2Cmd>();
    Dispatch<models::SceneSaveSignal2Cmd>(QString("厨房"));
    // Nothing has been waited for yet: the row must be written within the command itself, so that
    // a crash while taking pictures costs no design.
    EXPECT_EQ(Count("TSceneSavedCase"), 1) << "safe before its pictures are taken";
    EXPECT_TRUE(engine::OptionalChild(TestStage().Overlay(), u"WaitingMask"));
    ASSERT_TRUE(Until([] { return Box(); }));
    EXPECT_EQ(Message(), "继续设计请到“已保存”栏目查看");
    EXPECT_FALSE(engine::OptionalChild(TestStage().Overlay(), u"WaitingMask"));
    const auto pictures = [] { return QDir(engine::Device::AlbumPath()).entryList(QDir::Files); };
    // An ASSERT, because the code below takes the first entry of this list.
    ASSERT_EQ(pictures().size(), 1) << "nobody can change the room before";
    Answer();
    // Two commands were sent, one for the picture and one for the design. A second box would have
    // come up within this second.
    Pass(1);
    EXPECT_FALSE(Box()) << "one is enough";

    const QStringList album = pictures();
    QImageReader reader(engine::Device::AlbumPath() + u'/' + album[0]);
    // Judges the format by the bytes and not by the ending of the file name.
    reader.setDecideFormatFromContent(true);
    EXPECT_EQ(reader.format(), "jpeg");
    const QImage picture = reader.read().convertToFormat(QImage::Format_RGB32);
    ASSERT_EQ(picture.size(), room.size());
    QImage stronger = room;
    for (int y = 0; y < room.height(); ++y) {
        // The first call separates this picture from the room's, with which it shares its pixels
        // until then, so room stays as it was.
        uchar* row = stronger.scanLine(y);
        // The album's picture has 1.2 times the contrast around the middle grey. A value of 200
        // becomes 214, 50 becomes 34, and 255 would be 280 but is held at 255. The unused fourth
        // byte is 255 and therefore stays the same.
        for (int x = 0; x < 4 * room.width(); ++x)
            row[x] = uchar(std::clamp((row[x] / 255.0 - 0.5) * 1.2 + 0.5, 0.0, 1.0) * 255);
    }
    EXPECT_LT(Difference(picture, stronger), 3);
    EXPECT_GT(Difference(picture, room), 5);
}

// Writing the album's picture takes seconds.
TEST_F(Designs, ThatFindNoRoomAreToldAtOnce) {
    Open("1005");
    // The trigger makes each insert into this table fail, as a full disk would, while reading
    // still works.
    Sql().Execute("create trigger full before insert on TSceneSavedCase begin select raise(abort, 'disk full'); end");
    Dispatch<models::CaptureSceneSignal2Cmd>();
    Dispatch<models::SceneSaveSignal2Cmd>(QString("厨房"));
    // No Until here: the message must be there when the command returns, although the album's
    // picture is still being written.
    ASSERT_TRUE(Box());
    EXPECT_EQ(Message(), "请检查设备的存储空间后重新保存");
    Answer();
    EXPECT_TRUE(Until([] { return QDir(engine::Device::AlbumPath()).entryList(QDir::Files).size() == 1; }));
}

TEST_F(Designs, AreKeptOrRefusedAsAWhole) {
    Open("1005");
    const auto first = Saved("一");
    EXPECT_EQ(QDir(Util::SceneSavedPath()).entryList(QDir::Dirs | QDir::NoDotAndDotDot), QStringList(first.id));

    Sql().Execute("create trigger full before insert on TSceneSavedCase begin select raise(abort, 'disk full'); end");
    EXPECT_TRUE(Saved("二").id.isEmpty());
    EXPECT_EQ(last, "请检查设备的存储空间后重新保存");
    Sql().Execute("drop trigger full");
    // A refused design may leave no folder behind, so the first one is still alone.
    EXPECT_EQ(QDir(Util::SceneSavedPath()).entryList(QDir::Dirs | QDir::NoDotAndDotDot), QStringList(first.id));
    EXPECT_EQ(Sql().GetSavedCaseById(first.id)->sceneInfo, first.sceneInfo);
    EXPECT_TRUE(QFile::exists(Util::SceneSavedPath() + first.thumb));

    // There is no space for the pictures, but the design itself is safe.
    QString folder = Util::SceneSavedPath();
    folder.chop(1);
    QDir(folder).removeRecursively();
    // A plain file now stands where the folder belongs, so no folder and no picture can be made
    // there until it is removed.
    Put(folder);
    const auto bare = Saved("三");
    EXPECT_TRUE(last.startsWith("但效果图未能全部保存")) << last.toStdString();
    EXPECT_EQ(bare.sceneInfo, first.sceneInfo);
    QFile::remove(folder);

    // The pictures are taken when the design is opened again, once there is space.
    Reopen(bare);
    const auto isThere = [&](const QString& picture) { return QFile::exists(Util::SceneSavedPath() + picture); };
    // Opening a design whose pictures are absent makes them anew. One small picture and one side
    // of the cube stand for the rest.
    EXPECT_TRUE(Until([&] { return isThere(bare.thumb) && isThere(bare.downImage); }));
    Pass(0.1);

    // A picture of the user's own stone, which the design keeps, is larger than there is room for.
    data::TCustomizeProduct own = CreateCustomizeProduct();
    own.width = own.height = 600;
    const auto red = engine::Texture::Make(64, 64, Qt::red);
    const auto making = SaveCustomizeProduct(own, {.picture = red, .more = {{"Z.jpg", red}}});
    ASSERT_TRUE(Until([&] { return making.Done(); }) && making.Value());
    // Stretches the picture to 128 MiB, twice the limit of 64 MiB set below, so copying it with
    // the design must fail while smaller files still fit.
    ASSERT_TRUE(QFile::resize(SceneProductPath(ProductOf(own)) + "/Z.jpg", 128 << 20));
    Surface("Floor")->ChangeBoard(BoardOf(ProductOf(own)));
    {
        rlimit before;
        getrlimit(RLIMIT_FSIZE, &before);
        // Writing beyond the limit raises SIGXFSZ, which would end the process. Ignored, it lets
        // the write fail with an ordinary error. This has to come before the limit is lowered.
        const auto ignored = std::signal(SIGXFSZ, SIG_IGN);
        const rlimit less{64 << 20, before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &less);
        EXPECT_FALSE(Saved("自有").id.isEmpty());
        // The hard limit was left alone, so the soft one may be raised again. It goes back before
        // the signal does, as both hold for the whole process.
        setrlimit(RLIMIT_FSIZE, &before);
        std::signal(SIGXFSZ, ignored);
    }
    EXPECT_TRUE(last.startsWith("但效果图未能全部保存")) << last.toStdString();

    // The user leaves before the pictures are taken.
    Dispatch<models::SceneSaveSignal2Cmd>(QString("四"));
    // The quit follows at once, so the room is gone while the pictures are still to be taken. The
    // design must be kept all the same.
    Dispatch<models::SceneQuitSignal2Cmd>();
    ASSERT_TRUE(Until([] { return Box(); }));
    EXPECT_TRUE(Message().startsWith("但效果图未能全部保存"));
    // The first, the third, the one with the user's stone and this one. The second was refused.
    EXPECT_EQ(Count("TSceneSavedCase"), 4);
    EXPECT_FALSE(QFile::exists(
        folder + "/" +
        Sql().QueryList<data::TSceneSavedCase>("select * from TSceneSavedCase where name = '四'").at(0).pic));
}

TEST_F(Designs, OpenTheRoomAsItCameWhenTheyAreBroken) {
    Open("1005");
    const QImage untouched = See();
    Lay("Floor", "5219");
    Lay("CoreOne", "5219", SchemeType::StretchAll_All);
    auto design = Saved();
    const QString whole = design.sceneInfo;
    // Five ways to be broken: empty, cut in half, no JSON at all, JSON that is an array instead of
    // an object, and an object without its list.
    for (const QString& text : {QString(), whole.left(whole.size() / 2), QString("\x01方案]{"), QString("[1, 2]"),
                                QString(whole).replace("\"list\"", "\"lost\"")}) {
        design.sceneInfo = text;
        Sql().InsertOrReplace(design);
        Reopen(design);
        ASSERT_TRUE(Box()) << text.toStdString();
        EXPECT_EQ(Message(), "方案数据已损坏，场景保持原样");
        Answer();
        Pass(0.3);
        EXPECT_EQ(Difference(See(), untouched), 0);
    }
    // A sound text with senseless values must open without a message, whatever the room then looks like.
    QString wild = whole;
    // Keeps the names and replaces the numbers behind them, so "width":600 becomes "width":-1e30.
    // The text is still valid JSON.
    wild.replace(
        QRegularExpression("\"(width|height|_schemeType|_boardType|rotateDegree|x|paving_style)\":-?[0-9.e-]+"),
        "\"\\1\":-1e30");
    // The second text puts a number, a null, an empty object and a board of the wrong kind before
    // the real entries.
    for (const QString& text : {wild, QString(whole).replace("\"list\":[", "\"list\":[7,null,{},{\"board\":[]},")}) {
        design.sceneInfo = text;
        Sql().InsertOrReplace(design);
        Reopen(design);
        // The picture is not compared. Drawing it makes sure that such values can be rendered
        // without a crash.
        See();
        EXPECT_FALSE(Box());
    }

    // Both surfaces of this design carry the same stone, so without its folder the room must look
    // untouched.
    QDir(util::PathIn(Util::ProductPath(), "5219")).removeRecursively();
    design.sceneInfo = whole;
    Sql().InsertOrReplace(design);
    Reopen(design);
    ASSERT_TRUE(Box());
    EXPECT_EQ(Message(), "部分产品已被删除或下架，仍在材质库中的重新下载后即可恢复");
    Answer();
    Pass(0.3);
    EXPECT_FALSE(Box());
    EXPECT_EQ(Difference(See(), untouched), 0);

    // A user who saves the design like this is told before.
    for (const char* button : {"Cancel", "Confirm"}) {
        Dispatch<models::SceneSaveSignal2Cmd>(QString("缺石材"));
        ASSERT_TRUE(Box());
        EXPECT_EQ(Message(), "部分产品已被删除或下架，仍在材质库中的重新下载后即可恢复");
        // The warning comes before anything is written. In the second round this also shows that
        // Cancel has saved nothing.
        EXPECT_EQ(Count("TSceneSavedCase"), 1);
        Answer(button);
        Pass(0.3);
    }
    ASSERT_TRUE(Until([] { return Box(); }));
    EXPECT_TRUE(Message().startsWith("继续设计"));
    EXPECT_EQ(Count("TSceneSavedCase"), 2);
}

}  // namespace
