/*
 * Uses the page of an open room as its user does, and checks how tools, library, view, saving,
 * sharing and leaving affect one another. The Workspace fixture finds parts of the page by their
 * path, taps them and waits. The outcome is then read from the stone's texture coordinates, the
 * camera's direction, a picture of the room or the database. Two rules return in several tests: a
 * tool or an open dialog keeps the view still, and what is switched on has to end with the state
 * it belongs to. SceneEnterCount is set before Open, because entering a room reads and raises it.
 */
#include <QtTest/QTest>

#include "engine/platform/Device.h"
#include "engine/platform/Video.h"
#include "engine/scene/CameraView.h"
#include "engine/scene/World.h"
#include "engine/ui/Dropdown.h"
#include "models/PageState.h"
#include "models/ProcessModel.h"
#include "models/SceneSignals.h"
#include "models/ViewLock.h"
#include "records/ProductProcessType.h"
#include "scene/Register.h"
#include "scene/commands/CameraEffects.h"
#include "scene/core/SceneMgr.h"
#include "scene_core/Room.h"

using namespace engine;
using namespace scene;
using models::PageState;
using util::AppConst;

namespace {

const char* const kMove = "Left/Top_Layout/Tog_Move";
const char* const kRotate = "Left/Top_Layout/Tog_Rotate";
const char* const kHandle = "Right/Rect/Btn_RightPopUp";

// The page of the open room, for a user who knows it well.
class Workspace : public RoomTest {
 protected:
    // KnowsRooms keeps the guides and the self-opening library away; tests about newcomers set the
    // counters back before they open a room.
    Workspace() {
        BindCamera(context);
        BindShortcuts(context);
        BindGuide(context);
        BindMaterials(context);
        BindWorkspace(context);
        Resize({2048, 1536});
        KnowsRooms();
    }

    // Works only while Scene3dHomeViewUI is open. The furniture zone has a page of its own, so its
    // test looks up the parts itself.
    static QQuickItem* Part(const QString& path) { return Child(View(ui::Scene3dHomeViewUI()), path); }
    static bool Shows(const QString& path) { return Part(path)->isVisible(); }
    static bool IsOn(const QString& path) { return Part(path)->property("checked").toBool(); }
    // The default for line is evaluated where Press is called, so a failed tap names the line of
    // the test. A then of 0 lets the next step come before the page has had time to react.
    static void Press(const QString& path, double then = 0.4,
                      std::source_location line = std::source_location::current()) {
        Tap(Part(path), line);
        Pass(then);
    }
    // The result depends on the current view, so it has to be asked for again after the camera has
    // turned or the window has changed.
    static QPointF At(const char* surface) {
        return Screen::ToItem(Place(Surface(surface)), TestStage().contentItem());
    }
    static void TapSurface(const char* surface) {
        TapAt(At(surface));
        Pass(0.1);
    }
    // Waits while the room fades out, and in again from elsewhere.
    static void AwaitView() {
        // Both waits are needed: before the fade begins the cover is hidden as well, so the second
        // wait alone could end at once.
        EXPECT_TRUE(Until([] { return Part("LoadFurniture")->opacity() > 0.9; }));
        EXPECT_TRUE(Until([] { return !Shows("LoadFurniture"); }));
    }
    // Whether the library is open; without it, the room has the whole width.
    static bool IsLibraryOpen() { return Part("Right/Rect")->mapToItem(TestStage().Canvas(), {}).x() < 1600; }
    static std::vector<QVector2D> Uv(const char* surface) { return Surface(surface)->GetNode()->GetMesh()->Uv(); }
    static QVector3D Ahead() { return Camera::Main()->GetNode()->Forward(); }
    // Needs the sign-in page to be open already. A failed ASSERT leaves just this helper, and the
    // test itself goes on.
    static void SignInThere() {
        ui::BaseView* page = View(ui::LoginVerifyUI());
        ASSERT_TRUE(page);
        Look("workspace-signin");
        Write(page, u"Frame/Phone/InputField", standin::kAccount);
        Write(page, u"Frame/Verify/InputField", standin::kSmsCode);
        AccountTest::Press(page, u"Frame/Image/Button_Read1");
        AccountTest::Press(page, u"Frame/Submit");
        ASSERT_TRUE(Until([] { return !View(ui::LoginVerifyUI()); }));
        Pass(0.5);
    }
    // The capture is finished some frames later, so its value is read after the wait. Tests
    // compare these pictures for equality, which needs a camera that stands still.
    static QImage See() {
        const auto picture = Capture(Camera::Main(), {320, 240});
        Until([&] { return picture.Done(); });
        return picture.Value();
    }
};

TEST_F(Workspace, OneToolAtATimeWorksOnTheStone) {
    Open("1001");
    const auto first = Uv("Floor");
    const QVector3D ahead = Ahead();
    for (const char* button : {"Btn_Undo", "Btn_Redo"})
        EXPECT_FALSE(Part(QStringLiteral("Left/UndoRedo/") + button)->property("interactable").toBool()) << button;

    Press(kMove);
    Drag(TestStage().contentItem(), At("Floor"), {-60, 0});
    const auto moved = Uv("Floor");
    EXPECT_NE(moved, first);
    // The dialog comes between the user and the tool. Once it is cancelled, the next drag has to
    // reach the stone again and must not turn the view.
    Press("Left/Btn_Return");
    Look("workspace-leave");
    EXPECT_EQ(Child<UIButton>(Box(), u"Content/Button_Confirm")->Text(), "退出");
    Answer("Cancel");
    Drag(TestStage().contentItem(), At("Floor"), {-60, 0});
    EXPECT_EQ(Ahead(), ahead) << "the finger moves the stone, not the view";

    Press(kRotate);
    EXPECT_FALSE(IsOn(kMove));
    const auto before = Uv("Floor");
    TapSurface("Floor");
    EXPECT_NE(Uv("Floor"), before);
    EXPECT_FALSE(Shows("Bottom/Toggle_Tiling"));
    Look("workspace-rotate");

    // Rotate comes first because it is still on. SetState goes past the buttons, and they have to
    // follow it.
    for (const char* tool : {kRotate, kMove}) {
        if (!IsOn(tool)) Press(tool);
        Manager()._operateSystem.SetState(OperateType::None);  // as when the pattern that is turned is deleted
        EXPECT_FALSE(IsOn(tool));
    }
    TapSurface("Floor");
    EXPECT_TRUE(Shows("Bottom/Toggle_Tiling")) << "without a tool a tap selects";
    const auto turned = Uv("Floor");
    Drag(TestStage().contentItem(), At("CoreHT"), {-200, 0});
    EXPECT_NE(Ahead(), ahead);
    EXPECT_EQ(Uv("Floor"), turned);

    // Takes back the turn of the stone: the later drag only moved the view, which is no step.
    Press("Left/UndoRedo/Btn_Undo");
    EXPECT_NE(Uv("Floor"), turned);
    Press("Left/UndoRedo/Btn_Redo");
    EXPECT_EQ(Uv("Floor"), turned);
}

// Shows all tools that a room can offer, the bar and size panel of a tapped surface, and the library in and out.
TEST_F(Workspace, NoBarCoversAnother) {
    Open("1001");
    for (const QSize size :
         {QSize(1280, 960), QSize(1024, 768), QSize(2048, 1536), QSize(1280, 800), QSize(1366, 768), QSize(844, 390)}) {
        Resize(size);
        Pass(0.5);
        SceneMgr::Select(Surface("Floor"));
        for (const char* path : {"Left/Top_Layout/Tog_Pave", "Left/Top_Layout/Tog_Piece", "Left/Top_Layout/Tog_Cut",
                                 "Left/Top_Layout/Tog_LineTypes", "Left/Bottom_Layout/Btn_Share", "Bottom/Size"})
            Part(path)->setVisible(true);
        // Two presses show the library in both positions and leave it as it was for the next
        // window size.
        for (int i = 0; i < 2; ++i) {
            Press(kHandle, 1);
            Look(qPrintable(QStringLiteral("workspace-%1-%2").arg(size.width()).arg(i)));
            std::vector<std::pair<std::string, QRectF>> bars;
            for (const char* path : {"Left/Btn_Return", "Left/Top_Layout", "Left/UndoRedo", "Left/Bottom_Layout",
                                     "Bottom/Toggle_Tiling", "Bottom/Size", "Right/Rect/Fold", "Right/Rect/Unfold"})
                if (Shows(path)) bars.emplace_back(path, Part(path)->mapRectToScene(Part(path)->boundingRect()));
            // The rectangles are in window coordinates, like size, so they can be held against the
            // window's edge. Bars that are hidden are left out, and a bar is not compared with
            // itself.
            for (const auto& [name, place] : bars) {
                EXPECT_TRUE(QRectF({}, QSizeF(size)).contains(place)) << name << " at " << size.width();
                for (const auto& [other, its] : bars)
                    EXPECT_TRUE(name == other || !place.intersects(its))
                        << name << " on " << other << " at " << size.width();
            }
        }
    }
}

// Several things can hold the view at once, and letting go of one must not release what another
// still holds.
TEST_F(Workspace, TheViewStaysWhileSomethingNeedsIt) {
    Open("1001");
    const QVector3D ahead = Ahead();
    Press("Left/Bottom_Layout/Btn_Save");
    Pass(35);
    EXPECT_EQ(Ahead(), ahead) << "what was to be saved is still to be seen";
    Answer("Cancel");

    Press(kMove);
    Press(kHandle);
    auto list = FirstOfType<Dropdown>(View(ui::CommonProductViewUI()));
    Tap(list);
    ASSERT_TRUE(list->IsOpen());
    Tap(FindItem(TestStage().Overlay(), u"Row0"));
    // The library was opened just for its list and is put away, so that the drag meets the open
    // room.
    Press(kHandle);
    Drag(TestStage().contentItem(), At("CoreHT"), {-200, 0});
    EXPECT_EQ(Ahead(), ahead) << "the list that has closed did not free it from the tool";

    Press("Left/Bottom_Layout/Tog_LeftPopUp");
    const auto laid = Uv("CoreHT");
    Drag(TestStage().contentItem(), At("CoreHT"), {-200, 0});
    EXPECT_NE(Ahead(), ahead) << "full screen is there to look around";
    EXPECT_EQ(Uv("CoreHT"), laid);
}

// The count goes from 8 to 9 and 10 and then stays. Until then the library opens by itself and, if
// left alone, closes again before 3 have passed; at 10 it stays shut.
TEST_F(Workspace, NewcomersSeeTheLibrary) {
    AppConst::SceneEnterCount = 8;
    Open("1001");
    Pass(0.5);
    EXPECT_TRUE(IsLibraryOpen());
    Pass(2.5);
    EXPECT_FALSE(IsLibraryOpen());
    EXPECT_EQ(AppConst::SceneEnterCount(), 9);
    Press(kHandle);
    EXPECT_TRUE(IsLibraryOpen());
    Press(kHandle);
    EXPECT_FALSE(IsLibraryOpen());

    // The library stays open for a user who begins to use it.
    Open("1001");
    Pass(0.5);
    Press("Right/Rect/Menu/Tog_Customize");
    EXPECT_TRUE(View(ui::CustomizeProductViewUI()));
    EXPECT_FALSE(View(ui::CommonProductViewUI()));
    Pass(2.5);
    EXPECT_TRUE(IsLibraryOpen());
    EXPECT_EQ(AppConst::SceneEnterCount(), 10);

    Open("1001");
    Pass(0.5);
    EXPECT_FALSE(IsLibraryOpen());
    EXPECT_EQ(AppConst::SceneEnterCount(), 10);

    // An open tool takes its stones from there.
    AppConst::SceneEnterCount = 8;
    Open("1001");
    Pass(0.5);
    const Inject<models::IProcessModel> model;
    // Set after Open but before the library would close, as if the user had opened a tool
    // meanwhile.
    model->ProcessType = records::ProductProcessType::Cut;
    Pass(2.5);
    EXPECT_TRUE(IsLibraryOpen());
    model->ProcessType = records::ProductProcessType::Null;
}

// A count as low as 0 would open the library by itself, but the guide needs the user to do it, so
// it has to stay shut. The tap on the handle then takes SceneGuide from 4 to 6.
TEST_F(Workspace, TheTutorialHasTheUserOpenTheLibrary) {
    AppConst::SceneEnterCount = 0;
    model->SceneGuide = 4;
    Open("1001");
    Pass(1);
    EXPECT_TRUE(View(ui::SceneGuideUI()));
    EXPECT_FALSE(IsLibraryOpen());
    Look("workspace-tutorial");
    Press(kHandle);
    EXPECT_TRUE(IsLibraryOpen());
    EXPECT_EQ(model->SceneGuide(), 6);
    Pass(1);
    Look("workspace-tutorial-next");
}

TEST_F(Workspace, GuestsSignInAndKeepTheirWork) {
    int shares = 0;
    Inject<models::SceneShareSignal2Cmd>()->AddListener(&context, [&] { ++shares; });
    SignIn(Guest);
    Open("1001");
    ASSERT_TRUE(Manager().RaycastChangeProduct(Stone("5219"), Place(Surface("CoreHT"))));
    // This request is cancelled, so the sign-in that follows from Save must not bring it back:
    // shares stays 0.
    Press("Left/Bottom_Layout/Btn_Share");
    Answer("Cancel");
    Press("Left/Bottom_Layout/Btn_Save");
    Look("workspace-guest");
    Answer();
    SignInThere();
    Look("workspace-back");
    EXPECT_EQ(shares, 0);
    ASSERT_TRUE(View(ui::Scene3dHomeViewUI()));
    // Leaving the room would have added an entry here, as at the end of
    // FullScreenShowsTheRoomAlone.
    EXPECT_TRUE(entered.empty());
    EXPECT_EQ(Surface("CoreHT")->Board().id, "5219");

    // A design has a name, and its picture is in the album, too.
    Press("Left/Bottom_Layout/Btn_Save");
    auto name = Child<UIInput>(Box(), u"Content/InputField_Message");
    name->SetInputText(QStringLiteral("  "));
    Answer("InputConfirm");
    ASSERT_TRUE(Box()) << "an empty name is none";
    name->SetInputText(QStringLiteral(" 张总的客厅 "));
    Look("workspace-name");
    Answer("InputConfirm");
    // Saving takes a while. Box is asked first, because Message has nothing to read until a dialog
    // is there.
    ASSERT_TRUE(Until([] { return Box() && Message() == "继续设计请到“已保存”栏目查看"; }));
    Look("workspace-saved");
    Answer();
    const auto designs = Sql().QueryList<data::TSceneSavedCase>("select * from TSceneSavedCase");
    ASSERT_EQ(designs.size(), 1u);
    EXPECT_EQ(designs[0].name, QStringLiteral("张总的客厅"));
    EXPECT_TRUE(designs[0].sceneInfo.contains("5219"));
    EXPECT_EQ(QDir(Device::AlbumPath()).entryList(QDir::Files).size(), 1);

    // When the user goes on and saves again, the dialog proposes the same name.
    Press("Left/Bottom_Layout/Btn_Save");
    EXPECT_EQ(Child<UIInput>(Box(), u"Content/InputField_Message")->InputText(), QStringLiteral("张总的客厅"));
}

// The counterpart of the cancelled request above: here the question is confirmed, so the request
// waits through the sign-in and is then carried out once.
TEST_F(Workspace, WhoWantedToShareDoesSoOnceSignedIn) {
    int shares = 0;
    Inject<models::SceneShareSignal2Cmd>()->AddListener(&context, [&] { ++shares; });
    SignIn(Guest);
    Open("1001");
    Press("Left/Bottom_Layout/Btn_Share");
    Answer();
    EXPECT_EQ(shares, 0);
    SignInThere();
    EXPECT_EQ(shares, 1);
    // Taking the pictures of the room takes a while.
    EXPECT_TRUE(
        Until([] { return Sql().QueryList<data::TSceneShareCase>("select * from TSceneShareCase").size() == 1; }));
}

TEST_F(Workspace, FullScreenShowsTheRoomAlone) {
    Open("1001");
    Press(kHandle);
    TapSurface("CoreHT");
    Look("workspace");
    Resize({2400, 1080});
    Look("workspace-phone");
    Resize({2048, 1536});
    // The window takes its new size some frames later, and taps before that would aim at old
    // places.
    EXPECT_TRUE(Until([] { return TestStage().contentItem()->height() == 1536; }));
    Press("Left/Bottom_Layout/Tog_LeftPopUp");
    for (const char* part : {"Left", "Right", "Bottom/Toggle_Tiling"}) EXPECT_FALSE(Shows(part)) << part;
    Look("workspace-fullscreen");
    Press("Btn_QuitFullScreen");
    for (const char* part : {"Left", "Right"}) EXPECT_TRUE(Shows(part)) << part;
    EXPECT_TRUE(IsLibraryOpen());
    EXPECT_TRUE(View(ui::CommonProductViewUI()));

    // A tool with a page of its own has done its work.
    auto cut = Child<UIToggle>(Part("Left/Top_Layout"), u"Tog_Cut");
    // No cut is made. The event alone tells the page that the tool is over, and the page has to
    // switch the button off and close the library.
    cut->SetCheck(true, true);
    Events::Broadcast(ProcessOver, records::ProductProcessType::Cut);
    Pass(0.4);
    EXPECT_FALSE(cut->IsOn());
    EXPECT_FALSE(IsLibraryOpen());

    Press("Left/Btn_Return");
    Answer();
    EXPECT_FALSE(AppConst::InScene);
    EXPECT_EQ(entered.size(), 1);
}

TEST_F(Workspace, GroupsArePartedAndJoined) {
    Open("1002");
    const Inject<models::IDeviceModel> device;
    device->SplitGuide = 0;
    Press("Left/Top_Layout/Tog_Split");
    ASSERT_TRUE(View(ui::SplitGuideViewUI()));
    Look("workspace-split-guide");
    Tap(Child(View(ui::SplitGuideViewUI()), u"Frame/Content/NoTipsBtn"));
    EXPECT_EQ(device->SplitGuide(), 1);
    EXPECT_TRUE(Manager()._isSceneSplited);
    EXPECT_FALSE(Shows("Left/Top_Layout/Tog_Split"));
    const std::vector<ReviseMesh*> surfaces = Manager().Surfaces();
    ReviseMesh* pillar =
        *std::find_if(surfaces.begin(), surfaces.end(), [](const ReviseMesh* s) { return s->InGroup(); });
    // Selected while the room is parted. After joining, the selection has to reach the whole
    // group, each mesh of which then carries a child node as its mark.
    SceneMgr::Select(pillar);
    Look("workspace-split");
    Press("Left/Top_Layout/Tog_Compose");
    EXPECT_FALSE(Manager()._isSceneSplited);
    EXPECT_TRUE(Shows("Left/Top_Layout/Tog_Split"));
    ASSERT_GT(pillar->Together().size(), 1u);
    for (const ReviseMesh* mesh : pillar->Together())
        EXPECT_FALSE(mesh->GetNode()->Children().empty()) << "it is marked";
}

TEST_F(Workspace, OnlyAFixedViewEndsWithItsPicture) {
    Resize({2400, 1080});
    for (const auto& [room, isFixed] : {std::pair("1005", true), {"1007", false}}) {
        Open(room);
        Look(qPrintable(QStringLiteral("workspace-room-%1").arg(QLatin1String(room))));
        EXPECT_EQ(Shows("LeftMask"), isFixed) << room;
    }
}

TEST_F(Workspace, OtherViewsOfTheRoom) {
    SignIn();
    Open("1006");
    EXPECT_FALSE(Shows("Right/Rect/Unfold/Tog_Furniture"));
    const QImage first = See();
    Press(kMove);
    Press("Right/Rect/Fold/Btn_ApplyProduct");
    EXPECT_FALSE(Part("HotParent")->childItems().isEmpty());
    Look("workspace-marks");
    // The views form a ring: two steps lead to other pictures, and the third returns to exactly
    // the first one.
    for (const bool isFirst : {false, false, true}) {
        // No time passes after these taps, so Save falls into the change of the view, when it must
        // not open its dialog.
        Press("Right/Rect/Unfold/Btn_MultiLens", 0);
        Press("Right/Rect/Unfold/Btn_MultiLens", 0);  // a second tap before the view has changed does nothing
        Press("Left/Bottom_Layout/Btn_Save", 0);
        EXPECT_FALSE(Box()) << "its pictures would show parts of both views";
        EXPECT_TRUE(Part("HotParent")->childItems().isEmpty());
        EXPECT_FALSE(IsOn(kMove));
        AwaitView();
        EXPECT_EQ(See() == first, isFirst);
    }

    Install("1001");
    const QString folder = util::PathIn(util::Util::ScenePath(), "1001");
    // Gives the room a second effect to switch to, before Open looks for it. QFile::copy does not
    // overwrite, so a file of that name left from elsewhere would fail here.
    ASSERT_TRUE(QFile::copy(folder + "/cubeeffect", folder + "/furnitureeffect"));
    Open("1001");
    EXPECT_FALSE(Shows("Right/Rect/Unfold/Btn_MultiLens"));
    for (const bool on : {false, true}) {
        EXPECT_EQ(IsOn("Right/Rect/Unfold/Tog_Furniture"), !on);
        Press("Right/Rect/Unfold/Tog_Furniture", 0.1);
        // If this tap counted, it would undo the one before, and the check below would find the
        // wrong effect.
        Press("Right/Rect/Unfold/Tog_Furniture", 0);  // meanwhile
        AwaitView();
        EXPECT_TRUE(World::Instance().Find(on ? "POINT/furnitureeffect" : "POINT/cubeeffect"));
    }
}

TEST_F(Workspace, LightAndShadowFade) {
    Open("1001");
    EXPECT_FALSE(Shows("Right/Rect/Unfold/Tog_LightControl"));
    Open("1005");
    const QImage lit = See();
    Press("Right/Rect/Unfold/Tog_LightControl", 1.5);
    ASSERT_TRUE(Shows("LightAndShadow"));
    EXPECT_TRUE(models::ViewLock::IsHeld());
    Look("workspace-light");
    Child<UISlider>(View(ui::Scene3dHomeViewUI()), u"LightAndShadow")->SetValue(0);
    EXPECT_NE(See(), lit);
    Look("workspace-light-off");
    Press("Right/Rect/Unfold/Tog_LightControl");
    EXPECT_FALSE(Shows("LightAndShadow") || models::ViewLock::IsHeld());
    // Besides its own button, two things close the slider and release the view: full screen, and
    // the shown signal of CameraEffects. Each turn opens it anew, since the one before has closed
    // it.
    for (const bool isFull : {true, false}) {
        Press("Right/Rect/Unfold/Tog_LightControl");
        EXPECT_TRUE(Shows("LightAndShadow"));
        if (isFull)
            Press("Left/Bottom_Layout/Tog_LeftPopUp");
        else
            Q_EMIT CameraEffects::Instance().shown();
        EXPECT_FALSE(Shows("LightAndShadow") || models::ViewLock::IsHeld()) << isFull;
        if (isFull) Press("Btn_QuitFullScreen");
    }
}

// Customers look at a company's furniture without an account, and from one place.
TEST_F(Workspace, FurnitureOfACompanysOwnZoneIsOpenToGuests) {
    SignIn(Guest);
    Open("1006", records::EScenePage::CustomFurniture);
    ui::BaseView* page = View(ui::Scene3dHomeCustonUI());
    // Just one of the two pages may be open. Press and Part would look on the other one, hence the
    // direct use of Tap and Child below.
    ASSERT_TRUE(page && !View(ui::Scene3dHomeViewUI()));
    EXPECT_FALSE(Child(page, u"Right/Rect/Unfold/Btn_MultiLens")->isVisible());
    Tap(Child(page, u"Left/Bottom_Layout/Btn_Save"));
    Pass(0.4);
    ASSERT_TRUE(Box());
    // The name field shows that Save went on to the design itself instead of asking the guest to
    // sign in.
    EXPECT_TRUE(FindItem(Box(), u"Content/InputField_Message"));
    Answer("Cancel");
    Pass(0.4);
    Tap(Child(page, u"Left/Btn_Return"));
    Pass(0.4);
    Answer();
    EXPECT_FALSE(AppConst::InScene);
}

TEST_F(Workspace, ShowroomsTurnByThemselves) {
    Open("1009");
    for (const char* part : {"Tog_Split", "Toggle_Glossy"})
        EXPECT_FALSE(Shows(QStringLiteral("Left/Top_Layout/") + part));
    const QImage furnished = See();
    Press("Left/Top_Layout/Toggle_Furnture");
    Look("workspace-showroom-bare");
    EXPECT_NE(See(), furnished);
    Press("Left/Top_Layout/Toggle_Furnture");
    EXPECT_EQ(See(), furnished);
    // Hiding the furniture for a look changes nothing worth saving, while another face of the
    // stone does.
    EXPECT_FALSE(UndoRedoMgr::Instance().IsUnsaved());
    Press("Left/Top_Layout/Tog_MatteFace");
    EXPECT_TRUE(UndoRedoMgr::Instance().IsUnsaved());
    EXPECT_NE(See(), furnished);
    // The two buttons take turns: MatteFace made this one available, and pressing it brings
    // MatteFace back.
    Press("Left/Top_Layout/Toggle_Glossy", 1);
    EXPECT_TRUE(Shows("Left/Top_Layout/Tog_MatteFace"));
    // Kept while the stone is polished. Reverting to it from the matte state has to bring the
    // buttons into line without a tap.
    const QString polished = Manager().GetSceneInfo();
    Press("Left/Top_Layout/Tog_MatteFace");
    ASSERT_TRUE(Manager().RevertScene(polished));
    EXPECT_TRUE(Shows("Left/Top_Layout/Tog_MatteFace")) << "as the design has it";

    Press("Left/Bottom_Layout/Tog_LeftPopUp");
    EXPECT_TRUE(PageState::OpenAutomaticRotation);
    const auto* music = Child<Video>(View(ui::Scene3dHomeViewUI()), u"Music");
    const QVector3D ahead = Ahead();
    Pass(1);
    EXPECT_NE(Ahead(), ahead);
    EXPECT_TRUE(music->IsPlaying());
    Press("Btn_QuitFullScreen");
    EXPECT_FALSE(PageState::OpenAutomaticRotation || music->IsPlaying());
    Press("Left/Top_Layout/Toggle_Auto");
    EXPECT_TRUE(music->IsPlaying());
    // Checked without a pause, because the turning has to stop at once and not when the share is
    // done.
    Press("Left/Bottom_Layout/Btn_Share", 0);
    EXPECT_FALSE(PageState::OpenAutomaticRotation || music->IsPlaying()) << "it stands still to be shared";
    Dispatch<models::SceneQuitSignal2Cmd>();
}

}  // namespace
