/*
 * Carries out a designer's work through the real interface: start, enter a room, lay stones, save,
 * leave and open again. Arrive must come first, because it starts the application, signs in and
 * unpacks the room and stones that the other helpers use. Surfaces are addressed by name and
 * turned into window points by casting rays, so taps and drags hit what the camera shows. Most
 * helpers end with a wait, so that the next one meets a settled page.
 */
#pragma once
#include <QtTest/QTest>

#include "account/Operations.h"
#include "app/Walk.h"
#include "engine/scene/CameraView.h"
#include "models/UserModel.h"
#include "scene/core/SceneMgr.h"
#include "scene/materials/ItemCommon.h"
#include "testing/Stones.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using data::SqlMgr;
using scene::ReviseMesh, scene::SceneMgr;
using util::PathIn, util::Util;

// Works in a room, in the real window. Each step saves a picture to out/pictures/design-*.png.
class Design : public Walk {
 protected:
    // Starts as a user who has signed in, and has a room and a few stones on the device.
    void Arrive() {
        // At scans fixed pixel ranges and flips y with a height of 1536, so it holds only for this
        // window size.
        Resize({2048, 1536});
        util::AppConst::AgreePrivacy = 1;
        // Both values are stored before Begin, so that the application finds them when it starts.
        util::AppConst::SceneEnterCount = 10;
        Begin();
        ASSERT_TRUE(Arrives(ui::MainMenuUI(), 60));
        // Signs in with a direct request instead of the sign-in page. The key from the answer is
        // put into the model by hand, with the account and an id.
        const auto reply = net::Ask<account::LoginBySmsRequest>(standin::kAccount, standin::kSmsCode);
        ASSERT_TRUE(Until([&] { return reply.Done(); }));
        Inject<models::IUserModel> user;
        records::UserInfo info = user->LocalUserInfo();
        info.Account = standin::kAccount;
        info.UserId = "1";
        info.AuthKey = reply.Value().data->auth_key;
        user->SetLocalUserInfo(info);
        user->SceneGuide = 100;
        Unpack("TScene", Util::ScenePath(), "1001", SqlMgr::Instance().GetHouseSceneById("1001")->package_android);
        for (const char* stone : {"5219", "5220", "5202"})
            Unpack("TProduct", Util::ProductPath(), stone,
                   SqlMgr::Instance().Find<data::TProduct>(stone)->download_zip);
        KeepStonesAway();
    }
    // Puts one package where a download would have put it and marks its row as downloaded. The
    // table name is inserted as text because SQL cannot bind names, while the id is bound.
    // Extraction reports trouble as text, so an empty result is what the test demands.
    static void Unpack(const char* table, const QString& folder, const QString& id, const QString& package) {
        ASSERT_EQ(
            util::FileUtil::ExtractZipFile(QStringLiteral(STONE_WORLD "/files/") + package, {}, PathIn(folder, id)),
            "");
        SqlMgr::Instance().Execute(QStringLiteral("update %1 set _is_down = 1 where id = ?").arg(table), {id});
    }

    static ReviseMesh* Surface(const QString& name) {
        for (ReviseMesh* surface : SceneMgr::Instance().Surfaces()) {
            // The slash ties the match to the whole last part of the path: "Floor" does not find a
            // surface called "SubFloor". The first match wins.
            if (surface->FullName().endsWith(u'/' + name)) return surface;
        }
        return nullptr;
    }
    // A place in the window where a finger touches the surface.
    static QPoint At(const ReviseMesh* surface) {
        // Tries a grid of points 20 pixels apart, from the lower part of the window upwards, and
        // returns the first whose ray meets this surface. Points under the interface are skipped,
        // since a touch there would not reach the room.
        for (int y = 1400; y > 200; y -= 20) {
            for (int x = 300; x < 1500; x += 20) {
                // Window coordinates count from the top, those of the camera and the pointers from
                // the bottom. A y of 1400 becomes 136.
                const auto hit = Raycast(Camera::Main()->ScreenRay(QVector2D(float(x), float(1536 - y))));
                if (hit && hit->node == surface->GetNode() && !Pointers::IsOverInterface({float(x), float(1536 - y)}))
                    return {x, y};
            }
        }
        // Marks the test as failed but lets it run on with the point (0, 0).
        ADD_FAILURE() << surface->FullName().toStdString() << " is out of sight";
        return {};
    }
    static void TapSurface(const QString& name) {
        TapAt(At(Surface(name)));
        Pass(0.5);
    }
    static const QQuickItem* CellOf(const QQuickItem* item, const QString& name) {
        // Searches depth first and takes the first visible cell with this name. A hidden cell is
        // passed over, but its children are still searched.
        if (auto cell = qobject_cast<const scene::ItemCommon*>(item); cell && cell->isVisible() && cell->Name() == name)
            return cell;
        for (const QQuickItem* child : item->childItems()) {
            if (const QQuickItem* cell = CellOf(child, name)) return cell;
        }
        return nullptr;
    }
    // Drags a stone from the library onto the surface. The stone hangs beside the finger.
    static void Carry(const QString& stone, const QString& surface) {
        CarryNamed(SqlMgr::Instance().Find<data::TProduct>(stone)->name, surface);
    }
    static void CarryNamed(const QString& name, const QString& surface) {
        const QQuickItem* cell = CellOf(View(ui::Scene3dHomeViewUI()), name);
        ASSERT_TRUE(cell) << name.toStdString();
        const QPointF from = cell->mapToItem(TestStage().contentItem(), {70, 70});
        // The finger goes past the target by this offset, so that the stone hanging beside it lies
        // over the surface. For a target at (600, 1000) the finger ends at (699, 1101).
        const QPointF to = At(Surface(surface)) + QPointF(99, 101);
        Drag(TestStage().contentItem(), from, to - from, 20);
    }
    static void Tool(const char* path) {
        Press(ui::Scene3dHomeViewUI(), QString::fromLatin1(path));
        Pass(0.5);
    }
    // A picture of the room from its first view, without the interface.
    static QImage See() {
        // The picture is made later, so it has to be awaited. The fixed size lets two pictures be
        // compared pixel by pixel.
        const auto picture = Capture(Camera::Main(), {800, 600});
        Until([&] { return picture.Done(); });
        return picture.Value();
    }
    static void EnterRoom(const QString& id = "1001") {
        Press(ui::MainMenuUI(), u"Bottom/Scene");
        // The list of rooms fills after the press, so the cell is awaited before it is tapped.
        ASSERT_TRUE(Until([&] { return Cell(id); }));
        Tap(Child(Cell(id), u"RawImage"));
        ASSERT_TRUE(Arrives(ui::Scene3dHomeViewUI(), 60));
    }
    static void Save() {
        Tool("Left/Bottom_Layout/Btn_Save");
        ASSERT_TRUE(Until([] { return Box(); }));
        auto name = Child<UIInput>(Box(), u"Content/InputField_Message");
        // Empties the suggested text first, so that the typed name is the whole name.
        name->SetInputText({});
        Tap(name);
        Type(QStringLiteral("方案一"));
        Step("08-name");
        Answer("InputConfirm");
        const auto isSaved = [] {
            // Any saved design fulfils this, so the wait means something only if none was saved
            // before.
            return !SqlMgr::Instance().QueryList<data::TSceneSavedCase>("select * from TSceneSavedCase").empty();
        };
        ASSERT_TRUE(Until(isSaved, 120));
        // A second box reports the result. Both waits are given a long limit.
        ASSERT_TRUE(Until([] { return Box(); }, 120));
        Step("09-saved");
        Answer("Confirm");
        Pass(0.5);
    }
    static void LeaveRoom() {
        Tool("Left/Btn_Return");
        ASSERT_TRUE(Until([] { return Box(); }));
        Answer("Confirm");
        ASSERT_TRUE(Arrives(ui::ScenePageNewUI()));
    }
    static void OpenDesign() {
        Tap(Child(View(ui::ScenePageNewUI()), u"TopMenu/Viewport/Content/Grid/4"));
        ASSERT_TRUE(Arrives(ui::SceneSavedUI()));
        Step("10-saved-designs");
        // Takes the first design on the page, so a test should have saved just one.
        auto design = FirstOfType<scene::ItemScene>(View(ui::SceneSavedUI()));
        ASSERT_TRUE(design);
        Tap(Child(design, u"RawImage"));
        ASSERT_TRUE(Arrives(ui::Scene3dHomeViewUI(), 60));
    }
    static void Step(const char* name) {
        // Waits until no texture is loading any more, else the picture could show a half-loaded
        // room.
        Until([] { return SceneMgr::Instance().textures.IsQuiet(); });
        testing_ui::Look(QStringLiteral("design-") + QLatin1String(name));
    }
};
