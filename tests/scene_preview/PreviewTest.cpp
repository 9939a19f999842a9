/*
 * Opens the preview of a scene over the main menu and checks what it shows, what it fetches and
 * what it leaves behind. Open broadcasts a scene and waits for either the dialog or a message box;
 * the loading signals meanwhile gather in told, as the id with a plus at the start and a minus at
 * the end. A preview is fetched once and then read from the device, which two tests prove by
 * counting the server's calls.
 */
#include "engine/scene/CameraView.h"
#include "home/Home.h"
#include "models/SceneSignals.h"
#include "models/ShareSignals.h"
#include "scene/Register.h"
#include "scene/preview/ScenePreviewCmd.h"
#include "util/Util.h"

using namespace engine;
using namespace models;
using util::Util;

// The preview as the scene pages open it, over the sample world.
class PreviewTest : public HomeTest {
 protected:
    PreviewTest() {
        scene::BindPreview(context);
        Menu(records::MainMenuType::SCENE);
        Events::Add(SceneLoading, &context, [this](bool busy, QString id) { told << id + (busy ? "+" : "-"); });
    }

    ui::BaseView* Dialog() { return View(ui::ScenePreviewViewUI()); }
    static Camera* Eye(ui::BaseView* dialog) { return Child<CameraView>(dialog, u"Panorama/Camera")->GetCamera(); }
    // Returns null when a box came instead of the dialog. A panorama may get its camera some time
    // after the dialog is there, so the camera is awaited here and callers can use Eye at once.
    ui::BaseView* Open(const ScenePtr& scene) {
        Events::Broadcast(OpenSceneDetail, scene);
        EXPECT_TRUE(Until([&] { return Dialog() || Box(); }));
        ui::BaseView* dialog = Dialog();
        const bool isPanorama = dialog && Child(dialog, u"Panorama")->isVisible();
        EXPECT_TRUE(!isPanorama || Until([&] { return Eye(dialog); }));
        return dialog;
    }
    static bool Shows(ui::BaseView* dialog, const char* part) { return Child(dialog, QString(part))->isVisible(); }

    QStringList told;
};

// The average difference of two pictures, over all pixels and colours.
static double Distance(QImage a, QImage b) {
    const QSize size(64, 64);
    a = a.scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation).convertToFormat(QImage::Format_RGB888);
    b = b.scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation).convertToFormat(QImage::Format_RGB888);
    double sum = 0;
    for (int y = 0; y < size.height(); ++y) {
        for (int x = 0; x < 3 * size.width(); ++x) sum += std::abs(a.constScanLine(y)[x] - b.constScanLine(y)[x]);
    }
    return sum / (3 * size.width() * size.height());
}

TEST_F(PreviewTest, EachDirectionShowsItsOwnPicture) {
    ui::BaseView* dialog = Open(Scene("1001"));
    ASSERT_TRUE(dialog);
    EXPECT_EQ(told, QStringList({"1001+", "1001-"}));
    Camera* eye = Eye(dialog);
    EXPECT_EQ(eye->Get().fieldOfView, 78);
    // A square picture with 90 degrees covers exactly one side of the cube, so the capture can be
    // compared with the file of that side.
    eye->Change([](auto& s) { s.fieldOfView = 90; });
    const std::pair<const char*, QVector3D> sides[] = {{"_f", {0, 0, 0}},   {"_r", {0, 90, 0}},  {"_b", {0, 180, 0}},
                                                       {"_l", {0, -90, 0}}, {"_u", {-90, 0, 0}}, {"_d", {90, 0, 0}}};
    for (const auto& [name, turn] : sides) {
        eye->GetNode()->SetLocalEuler(turn);
        const auto picture = Capture(eye, {512, 512}, {Layers::Only({}), {}});
        ASSERT_TRUE(Until([&] { return picture.Done(); }));
        const QImage file(scene::PreviewFolder(*Scene("1001")) + "/" + name + ".jpg");
        EXPECT_LT(Distance(picture.Value(), file), 3) << name;
        // The mirrored file must differ clearly, or a side shown the wrong way round could pass
        // unnoticed.
        EXPECT_GT(Distance(picture.Value(), file.mirrored(true, false)), 6) << name;
    }
}

TEST_F(PreviewTest, TheSecondLookNeedsNoNetwork) {
    const ScenePtr scene = Scene("1001");
    ui::BaseView* dialog = Open(scene);
    ASSERT_TRUE(dialog);
    EXPECT_FALSE(View(ui::MainMenuUI())->isVisible());
    // A weak pointer, because a shared one would itself keep the picture alive and the check after
    // closing would fail.
    const std::weak_ptr<Texture> face = Eye(dialog)->Get().skybox->GetTexture("_FrontTex");
    Press(dialog, u"Button_return");
    EXPECT_TRUE(!Dialog() && View(ui::MainMenuUI())->isVisible());
    EXPECT_TRUE(Until([&] { return face.expired(); })) << "its pictures go with it";

    Net(false);
    server.Add({.path = "preview", .times = 0, .status = 500});
    EXPECT_TRUE(Open(scene));
    EXPECT_EQ(server.Calls("preview").size(), 1);
}

TEST_F(PreviewTest, ALatePreviewDisturbsNobody) {
    // The failure comes first: a success stores the preview, and no request would be left to fail
    // after it.
    for (const int status : {500, 200}) {
        server.ClearFaults();
        if (status == 500) server.Add({.path = "preview", .times = 0, .status = status});
        told.clear();
        Events::Broadcast(OpenSceneDetail, Scene("1001"));
        // Another page opens while the download still runs; when that ends, neither the preview
        // nor an error box may appear over it.
        ui::ViewManager::Instance().Open(ui::LoginVerifyUI());
        ASSERT_TRUE(Until([this] { return told.size() == 2; }));
        Pass(0.1);
        EXPECT_FALSE(Dialog() || Box()) << status;
        EXPECT_TRUE(View(ui::LoginVerifyUI())) << "with what the user has typed there";
        ui::ViewManager::Instance().Close(View(ui::LoginVerifyUI()));
    }
    TakeLog();
    // The second round stored its preview although no dialog was shown, so opening it now needs no
    // further call.
    const auto calls = server.Calls("preview").size();
    EXPECT_TRUE(Open(Scene("1001")));
    EXPECT_EQ(server.Calls("preview").size(), calls);
}

TEST_F(PreviewTest, AFailedDownloadLeavesNothingBehind) {
    const ScenePtr scene = Scene("1001");
    Net(false);
    EXPECT_FALSE(Open(scene));
    EXPECT_EQ(Message(), "该功能需连网操作\n请确认连网后使用");
    Answer();
    Net(true);
    // The server fails each time, because a request whose connection breaks may be sent once more.
    for (const standin::Fault& fault : {standin::Fault{.path = "preview", .times = 0, .status = 404},
                                        {.path = "preview", .times = 0, .cut = 50000},
                                        {.path = "preview", .times = 0, .body = "<html>"}}) {
        server.Add(fault);
        told.clear();
        Events::Broadcast(OpenSceneDetail, scene);
        Events::Broadcast(OpenSceneDetail, scene);  // an impatient second tap
        ASSERT_TRUE(Until([&] { return Box(); }));
        EXPECT_EQ(Message(), "场景预览下载失败");
        // There is one pair only: the second tap starts no download of its own while the first one
        // runs.
        EXPECT_EQ(told, QStringList({"1001+", "1001-"}));
        EXPECT_FALSE(QFileInfo::exists(scene::PreviewFolder(*scene)));
        Answer();
        Pass(0.1);
        EXPECT_FALSE(Dialog() || Box());
        server.ClearFaults();
    }
    EXPECT_TRUE(Open(scene));
    TakeLog();
}

TEST_F(PreviewTest, EachKindOfSceneHasItsView) {
    // Type 1 is a panorama; type 2 is one only with rotation angles, otherwise a single picture
    // like type 3. The case of type 3, which has no package, gets ProhibitDownloadBtn in place of
    // DownloadBtn, and a shared scene shows none of the three buttons.
    const struct {
        int type;
        const char *rotation, *package;
        bool isShared;
        QString shown;
    } cases[] = {{1, "", "a.zip", false, "Panorama ShareBtn DownloadBtn"},
                 {2, "-75,75,0", "a.zip", false, "Panorama ShareBtn DownloadBtn"},
                 {2, "", "a.zip", false, "Single ShareBtn DownloadBtn"},
                 {3, "", "", false, "Single ShareBtn ProhibitDownloadBtn"},
                 {1, "", "a.zip", true, "Panorama"}};
    for (const auto& c : cases) {
        const ScenePtr scene = Scene("1001");
        scene->type_id = c.type;
        scene->rotation = c.rotation;
        // All three are set, so that the outcome is the same on each platform.
        scene->package_android = scene->package_ios = scene->package_windows = c.package;
        Dispatch<ScenePreviewSignal2Cmd>(*scene, c.isShared);
        ASSERT_TRUE(Until([&] { return Dialog(); }));
        Pass(0.1);
        QStringList shown;
        // The order here must be that of the names in the expected strings.
        for (const char* part : {"Panorama", "Single", "ShareBtn", "DownloadBtn", "ProhibitDownloadBtn"}) {
            if (Shows(Dialog(), part)) shown << part;
        }
        EXPECT_EQ(shown.join(' '), c.shown);
        Press(Dialog(), u"Button_return");
    }
    const ScenePtr bare = Scene("1001");
    bare->package_preview.clear();
    EXPECT_FALSE(Open(bare));
    EXPECT_EQ(Message(), "暂无场景预览资源");
}

TEST_F(PreviewTest, DownloadingStartsFromHere) {
    const ScenePtr scene = Scene("1001");
    auto& queue = net::SceneDownloader::Instance();
    ui::BaseView* dialog = Open(scene);
    Net(false);
    // The dialog stays open through this refusal and the next one, which is why the same pointer
    // serves again.
    Press(dialog, u"DownloadBtn");
    EXPECT_EQ(Message(), "请检查网络后重试");
    Answer();
    Net(true);
    SignIn(Guest);
    Press(dialog, u"DownloadBtn");
    ASSERT_TRUE(Box());  // guests sign in first
    Destroy(Box());
    EXPECT_EQ(queue.TotalCount(), 0);

    SignIn();
    server.Add({.path = "living.zip", .times = 0, .delay = -1});  // else the room could arrive at once
    Press(dialog, u"DownloadBtn");
    EXPECT_TRUE(queue.HasDownloadState(net::DownloadType::Scene, "1001"));
    EXPECT_TRUE(!Dialog() && View(ui::MainMenuUI())->isVisible());

    queue.Pause(net::DownloadType::Scene, "1001");
    // The paused task is taken up again rather than added a second time.
    Press(Open(scene), u"DownloadBtn");
    EXPECT_EQ(queue.TotalCount(), 1);
    EXPECT_NE(queue.GetTaskById(net::DownloadType::Scene, "1001")->Status, net::DownloadStatus::Pause);
}

TEST_F(PreviewTest, ASharedDesignIsOnlyLookedAt) {
    // Writes a picture of one colour below the share folder and returns its path relative to that
    // folder, the form in which a case names its pictures.
    const auto put = [](const char* name, QColor colour) {
        QImage picture(64, 64, QImage::Format_RGB32);
        picture.fill(colour);
        QDir().mkpath(Util::SceneSharePath() + "case");
        EXPECT_TRUE(picture.save(Util::SceneSharePath() + "case/" + name));
        return QString("case/") + name;
    };
    data::TSceneShareCase shared;
    shared.template_origin = 1;
    shared.type = 1;
    // No picture is written for this one; the path alone is enough here, while an empty one is
    // refused at the end of the test.
    shared.thumb = "case/_thumb.jpg";
    shared.rightImage = put("_r.jpg", Qt::red);
    shared.leftImage = put("_l.jpg", Qt::blue);
    shared.pic = put("_pic.jpg", Qt::green);
    Events::Broadcast(OpenSceneShareCase, shared);
    ASSERT_TRUE(Until([&] { return Eye(Dialog()); }));
    const MaterialPtr sky = Eye(Dialog())->Get().skybox;
    // The sides are exchanged: the right picture, red, goes to _LeftTex, and the left one, blue,
    // to _RightTex. JPEG turns the full 255 into 254.
    EXPECT_EQ(sky->GetTexture("_LeftTex")->Image().pixelColor(0, 0).red(), 254);
    EXPECT_EQ(sky->GetTexture("_RightTex")->Image().pixelColor(0, 0).blue(), 254);
    EXPECT_FALSE(sky->GetTexture("_UpTex"));
    EXPECT_FALSE(Shows(Dialog(), "DownloadBtn") || Shows(Dialog(), "ShareBtn"));
    Press(Dialog(), u"Button_return");

    shared.type = 3;
    Events::Broadcast(OpenSceneShareCase, shared);
    EXPECT_TRUE(Until([&] { return Child<Picture>(Dialog(), u"Single/RawImage")->GetStatus() == Picture::Ready; }));
    shared.thumb.clear();
    Press(Dialog(), u"Button_return");
    Events::Broadcast(OpenSceneShareCase, shared);
    EXPECT_EQ(Message(), "本地场景方案文件已经损坏，无法使用");
    TakeLog();
}

// Saves pictures for a developer to look at, of a tablet and of a wide phone.
TEST_F(PreviewTest, FingersLookAroundTheRoom) {
    for (const QSize screen : {QSize(1280, 960), QSize(1600, 720)}) {
        Resize(screen);
        const QString name = QStringLiteral("preview-%1-").arg(screen.width());
        Events::Broadcast(OpenSceneDetail, Scene("1001"));
        ASSERT_TRUE(Until([&] { return Dialog(); }));
        Shot(name + "begin");
        ASSERT_TRUE(Until([&] { return Eye(Dialog()); }));
        Pass(2);
        Shot(name + "front");
        const Node* eye = Eye(Dialog())->GetNode();
        const auto sweep = [&](QVector3D towards, QPointF by, const char* picture) {
            // A dot product above 0.98 means less than about 11.5 degrees off the direction.
            const auto isThere = [&] { return QVector3D::dotProduct(eye->Forward(), towards) > 0.98; };
            // Drags until the direction is reached, thirty times at most, so that a view which
            // does not turn fails the check instead of looping for ever.
            for (int i = 0; i < 30 && !isThere(); ++i) Drag(Dialog(), {1200, 500}, by, 3);
            EXPECT_TRUE(isThere()) << picture;
            Shot(name + picture);
        };
        // Each sweep goes on from where the last one ended. A finger that moves left turns the
        // view to the right, and one that moves down turns it up.
        sweep({1, 0, 0}, {-225, 0}, "right");
        sweep({0, 0, -1}, {-225, 0}, "back");
        sweep({-1, 0, 0}, {-225, 0}, "left");
        sweep({0, 1, 0}, {0, 225}, "up");
        sweep({0, -1, 0}, {0, -225}, "down");
        Press(Dialog(), u"Button_return");

        Open(Scene("1005"));
        testing_ui::Look(name + "picture");
        Press(Dialog(), u"Button_return");
    }
}
