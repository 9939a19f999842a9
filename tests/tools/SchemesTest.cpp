/*
 * Plays a user's work with schemes from end to end: a scheme is opened from the list or directly,
 * stones are put into its slots, and the result is saved, applied to a room or left. Results are
 * read from the views, the shared process model, the test database and the nodes of the 3D model.
 * Much of the work ends later, so the tests wait with Until where there is a sign to wait for and
 * with Pass where there is none. Several tests act before such work has ended, to pin down what
 * counts when actions overlap.
 */
#include "SchemeLibrary.h"
#include "engine/ui/Dropdown.h"
#include "models/ToolWork.h"
#include "records/ModelProducts.h"
#include "scene/materials/DraggingRaycast.h"
#include "testing/Keyboard.h"
#include "tools/SaveProduct.h"
#include "tools/library/Schemes.h"
#include "tools/schemes/PaveProcessView.h"
#include "tools/schemes/PavingView.h"

using engine::Child, engine::UIInput;
using records::BoardType, records::ProductProcessType;

namespace {

// A failed ASSERT in one of these helpers ends only the helper; the test that called it goes on.
class SchemeTool : public SchemeLibrary {
 protected:
    // Null while the editor is closed, which is how the tests notice that applying or cancelling
    // has ended.
    static tools::PaveProcessView* Page() {
        return qobject_cast<tools::PaveProcessView*>(View(ui::PaveProcessViewUI()));
    }

    // Unpacks the scheme's package, like the download.
    static void InstallScheme(const QString& id) {
        const QString zip = QStringLiteral(STONE_WORLD "/files/") + Sql().GetPaveById(id)->download_zip;
        // The result is an error text, so the empty string means that the package was unpacked.
        ASSERT_EQ(util::FileUtil::ExtractZipFile(zip, {}, util::Util::GetPavePath(id)), "");
        // Unpacking writes only files, so the row has to be marked as well.
        Sql().Execute("update TPave set _is_down = 1 where id = ?", {id});
    }
    static void OpenScheme(const QString& id) {
        InstallScheme(id);
        // Goes past the list: no cell is tapped, and the list need not be open.
        tools::OpenScheme(models::ProcessProduct(*Sql().GetPaveById(id)));
        AwaitPage();
    }
    // Opens the scheme as the user does in a room.
    static void PickScheme(const char* kind, const QString& id) {
        // The package is put in place before the tap, so that the tap finds it on the device.
        InstallScheme(id);
        Press(View(ui::Scene3dHomeViewUI()), u"Left/Top_Layout/Tog_Pave");
        Pass(0.5);
        ASSERT_TRUE(List());
        Kind(kind);
        Tap(Child(Cell(id), u"Btn_Img"));
        AwaitPage();
    }
    static void AwaitPage() { AwaitSlots(Page()); }
    // The point lies inside the slot and is turned into canvas coordinates, which is what
    // DrawStone takes.
    static void DropOn(const QQuickItem* slot) { DrawStone(slot->mapToItem(TestStage().Canvas(), QPointF(75, 75))); }
    // Waits until the case has the stone with this id in the block, and shows it.
    static void AwaitStone(int block, const QString& id) {
        // Asks the case and not the slot: the slot can show a stone before the case has it.
        ASSERT_TRUE(Until([&] { return Page()->SelectedCase()->Case().GetSceneProduct(block)._id == id; }));
        Pass(0.1);
    }
    static void Size(QStringView side, const char* millimetres) {
        // Only one side is written. The editor works out the other from the proportions of the
        // scheme, so callers check both with Sizes().
        Write(Page(), QStringLiteral("Bg/Content/SizeGroup/%1/Ifd").arg(side), millimetres);
        Press(Page(), u"Bg/Text_Title");  // the editing ends
        Pass(0.1);
    }
    static QString Sizes() {
        // Reads what the fields show, not what the model holds; the two can differ, as after a
        // preset is chosen.
        const auto text = [](const char* side) {
            return Child<UIInput>(Page(), QStringLiteral("Bg/Content/SizeGroup/%1/Ifd").arg(QLatin1String(side)))
                ->InputText();
        };
        return text("Width") + " x " + text("Height");
    }
    // Taps the button while the other hand does something: so its results, such as pictures, are not there yet.
    static void PressWhile(const std::function<void()>& act, ui::BaseView* page, QStringView button) {
        const QQuickItem* item = Child(page, button);
        testing_ui::See();
        // The finger goes down here and comes up when it is destroyed at the end of the function.
        // The click therefore arrives right after act, with no wait in between.
        const Fingertip finger(item->mapToScene(item->boundingRect().center()));
        act();
    }
    // The offset of the stone in each block of the model.
    static std::vector<QVector2D> Offsets() {
        std::vector<QVector2D> offsets;
        const engine::Node* model =
            engine::World::Instance().Persistent()->Find(QStringLiteral("Model"))->Children()[1];
        for (const engine::Node* part : model->Children())
            offsets.push_back(part->GetMaterial() ? part->GetMaterial()->Offset() : QVector2D());
        return offsets;
    }
    // The blocks whose stones were moved.
    static std::vector<int> Moved() {
        std::vector<int> moved;
        const auto offsets = Offsets();
        for (int block = 0; block < int(offsets.size()); ++block) {
            // Exactly zero on both axes counts as not moved, which is how a newly laid stone lies.
            if (!offsets[size_t(block)].isNull()) moved.push_back(block);
        }
        return moved;
    }
    static std::vector<data::TCustomizeProduct> Own(int property) {
        // In these tests applying to a room leaves a row with property 1, and saving through the
        // dialog one with property 0.
        return Sql().QueryList<data::TCustomizeProduct>("select * from TCustomizeProduct where property = ?",
                                                        {property});
    }
};

TEST_F(SchemeTool, AParquetIsMadeLaidAndChangedInTheRoom) {
    for (const char* id : {"5250", "5217", "5220", "5226", "5222", "5219"}) Stone(id);
    Open("1002");
    PickScheme("Mosaic", "411");
    Look("scheme");
    EXPECT_EQ(Sizes(), "1600 x 1600");
    DropOn(Slot(Page(), 2));
    // The case comes with 5220 in this block, so any other id shows that the dropped stone has
    // arrived.
    ASSERT_TRUE(Until([] { return Page()->SelectedCase()->Case().GetSceneProduct(2)._id != "5220"; }));
    const QString stone = Page()->SelectedCase()->Case().GetSceneProduct(2)._id;
    Size(u"Width", "2000");
    // The scheme is square, 1600 by 1600, so a width of 2000 brings a height of 2000.
    EXPECT_EQ(Sizes(), "2000 x 2000");
    Look("scheme-filled");

    Press(Page(), u"Bg/Bottom/Button_Apply");
    ASSERT_TRUE(Until([] { return !Page(); }));
    // Applying only closes the editor and leaves the pattern in hand. The tap on the floor lays
    // it, and the laid pattern is then the selected one.
    TapRoom(Surface("Floor"));
    scene::HpBase* pattern = Manager().SelectedHp();
    ASSERT_TRUE(pattern);
    Look("scheme-laid");
    EXPECT_EQ(pattern->Data().type, records::HpType::PinHua);
    EXPECT_EQ(pattern->Data().width, 2000);
    // Applying keeps exactly one own product, and the pattern in the room refers to it by its id.
    ASSERT_EQ(Own(1).size(), 1u);
    const QString before = pattern->Data().customizeId;
    EXPECT_EQ(Own(1).front().id, before);

    // In the room the user makes the parquet larger; its stones keep their size.
    pattern->SetSize(3000, 3000);
    // It can be edited again from the room, also without its scheme: on another device, or after the scheme was
    // deleted.
    util::FileUtil::DeleteDirectoryAndFiles(util::Util::GetPavePath("411"));
    Press(View(ui::Scene3dHomeViewUI()), u"Bottom/Toggle_Edit");
    AwaitPage();
    EXPECT_EQ(Page()->SelectedCase()->Case().GetSceneProduct(2)._id, stone);
    // The size comes from the pattern as it now lies in the room, not from the 2000 it was made
    // with.
    EXPECT_EQ(Sizes(), "3000 x 3000");
    // The picture kept by the first apply. At 3000 the same stones cover a smaller share of the
    // pattern, so a picture composed anew has to differ from it.
    const QImage made(util::PathIn(util::Util::CustomizeProductPath(), before, Own(1).front().material_map));
    EXPECT_TRUE(Until([&] {
        // Each round of the wait asks for a composed picture again and looks whether that one is
        // done.
        const auto picture = Page()->SelectedCase()->ComposeTex();
        // Images of different formats are unequal whatever they show, so the format is matched
        // first and the pixels decide.
        return picture.Done() && picture.Value() &&
               picture.Value()->Image() != made.convertedTo(picture.Value()->Image().format());
    }));
    Look("scheme-again");
    Press(Page(), u"Bg/Bottom/Button_Apply");
    ASSERT_TRUE(Until([] { return !Page(); }));
    // The second apply makes a new product instead of writing over the first. This is what lets
    // the undo below go back to the old id.
    EXPECT_NE(pattern->Data().customizeId, before);
    scene::UndoRedoMgr::Instance().Undo();
    EXPECT_EQ(pattern->Data().customizeId, before);
    EXPECT_EQ(TakeLog(), QStringList());
}

TEST_F(SchemeTool, NewcomersAreLedThroughIt) {
    for (const char* id : {"5203", "5217", "5208", "5219"}) Stone(id);
    Open("1002");
    const engine::Inject<models::IUserModel> user;
    // Set before the scheme is opened. From here the number follows the user: 26 once a stone is
    // dropped, 27 once the scheme is applied, 28 once it is laid.
    user->SceneGuide = 24;
    PickScheme("Magic", "401");
    Pass(1.2);
    Look("scheme-guide-24");
    DropOn(Slot(Page(), 1));
    EXPECT_EQ(user->SceneGuide(), 26);
    Look("scheme-guide-26");
    Press(Page(), u"Bg/Bottom/Button_Apply");
    ASSERT_TRUE(Until([] { return !Page(); }));
    // The step to 27 is checked some time after the editor has closed, not at the moment it
    // closes.
    Pass(0.5);
    EXPECT_EQ(user->SceneGuide(), 27);
    Look("scheme-guide-27");
    TapRoom(Surface("Floor"));
    EXPECT_EQ(user->SceneGuide(), 28);
    user->SceneGuide = 100;
}

TEST_F(SchemeTool, AMagicCubeIsLaidOnAWallAndSavedFromThere) {
    for (const char* id : {"5203", "5217", "5208", "5219"}) Stone(id);
    Open("1002");
    PickScheme("Magic", "401");
    DropOn(Slot(Page(), 1));
    Press(Page(), u"Bg/Bottom/Button_Apply");
    ASSERT_TRUE(Until([] { return !Page(); }));
    scene::ReviseMesh* floor = Surface("Floor");
    TapRoom(floor);
    // The surface tapped here is the floor. It takes the cube as its board, unlike a parquet,
    // which becomes an object of its own on the surface.
    EXPECT_EQ(floor->Board()._boardType, BoardType::Magic);
    Look("scheme-cube-laid");
    const QString before = floor->Board().id;

    // The editor opens from the surface that was just laid, with the stones of its board.
    Press(View(ui::Scene3dHomeViewUI()), u"Bottom/Toggle_Edit");
    AwaitPage();
    // Chooses the block first and then drops on it; the wait below shows that 5203 has replaced
    // what block 0 had.
    Tap(Slot(Page(), 0));
    DropOn(Slot(Page(), 0));
    ASSERT_TRUE(Until([] { return Page()->SelectedCase()->Case().GetSceneProduct(0)._id == "5203"; }));
    Press(Page(), u"Bg/Bottom/Btn_Save");
    ASSERT_TRUE(Until([] { return View(ui::SaveMyProductViewUI()) != nullptr; }));
    Pass(0.3);
    Look("scheme-save");
    // With this toggle the picture goes to the album too, which is why a message has to be
    // answered further down.
    Press(View(ui::SaveMyProductViewUI()), u"Content/Frame/Toggle_Save2Photo");
    Press(View(ui::SaveMyProductViewUI()), u"Content/Button_Save");
    // The row is written some time after the press, so its arrival is waited for before it is
    // read.
    ASSERT_TRUE(Until([] { return Own(0).size() == 1; }));
    const data::TCustomizeProduct own = Own(0).front();
    EXPECT_EQ(own.type, int(BoardType::Magic));
    // The info column is JSON. It has to name the scheme and hold a stone for each of the three
    // blocks, or the product could not be opened for editing again.
    const auto made = engine::ParseJson<records::ModelProducts>(own.info);
    ASSERT_TRUE(made);
    EXPECT_EQ(made->dataId, "401");
    EXPECT_EQ(made->productDict.size(), 3);
    ASSERT_TRUE(Until([] { return Box(); })) << "the picture is in the album";
    Answer();
    Pass(0.3);

    // Saving leaves the editor open with its work, so the same cube can still be applied to the
    // room.
    ASSERT_TRUE(Page());
    Press(Page(), u"Bg/Bottom/Button_Apply");
    ASSERT_TRUE(Until([] { return !Page(); }));
    // The board has a new id after the second apply, and one undo brings back the first cube.
    EXPECT_NE(floor->Board().id, before);
    scene::UndoRedoMgr::Instance().Undo();
    EXPECT_EQ(floor->Board().id, before);
}

TEST_F(SchemeTool, AModelTakesStoneAndLetsItBeMoved) {
    for (const char* id : {"5206", "5222", "5209", "5219"}) Stone(id);
    ui::ViewManager::Instance().Open(ui::ShortCutToolViewUI());
    OpenScheme("402");
    // On the bench there is no room to lay anything in, so the button is hidden.
    EXPECT_FALSE(Child(Page(), u"Bg/Bottom/Button_Apply")->isVisible());
    // The blocks get their stones one after another and are white until then. This pixel lies on
    // the block that is last, so the pictures taken below show a finished model.
    ASSERT_TRUE(Until([] { return testing_ui::Shot("scheme-model").pixelColor(486, 386) != QColor(Qt::white); }))
        << "the last block";
    Look("scheme-model");
    const QImage before = testing_ui::Shot("scheme-model");
    auto view = Page()->findChild<tools::ModelView*>();
    ASSERT_TRUE(view);
    // The drag starts on the model and shifts the stone of the chosen block, which is block 0
    // after opening.
    testing_ui::Drag(view, {351, 351}, {150, 60});
    Pass(1);
    EXPECT_NE(testing_ui::Shot("scheme-model-moved"), before);
    EXPECT_EQ(Moved(), std::vector{0}) << "the chosen one";
    Size(u"Width", "2000");
    Pass(1);
    // A new size makes the model anew, and the moved stone has to keep its offset through that.
    EXPECT_EQ(Moved(), std::vector{0});
    const QPointF at = view->mapToScene({351, 351});
    {
        Fingertip finger(at);
        finger.To(at + QPointF(40, 0));
        // The first finger is still down while this tap chooses block 2. What it drags afterwards
        // must not move the stone of block 2.
        Tap(Slot(Page(), 2));
        finger.To(at + QPointF(80, 0));
    }
    EXPECT_EQ(Moved(), std::vector{0}) << "another finger has chosen the next one meanwhile";
    {
        Fingertip finger(at);
        finger.To(at + QPointF(40, 0));
        // The touch is cancelled in the middle of the drag, before the finger would come up by
        // itself.
        Fingertip::Cancel();
    }
    EXPECT_EQ(Moved(), std::vector{0}) << "the system took the finger away";
    Tap(Slot(Page(), 0));
    // A copy, because slot 0 gets this stone while slot 2 goes on holding its own.
    const records::SceneProduct other = Slot(Page(), 2)->Data();
    {
        Fingertip finger(at);
        finger.To(at + QPointF(40, 0));
        // The stone is exchanged under a finger that is dragging. The offset of the old stone goes
        // with it, and the rest of the drag does not reach the new one, so no block counts as
        // moved.
        Slot(Page(), 0)->SetData(other);
        AwaitStone(0, other._id);
        finger.To(at + QPointF(80, 0));
    }
    EXPECT_EQ(Moved(), std::vector<int>()) << "the stone that came meanwhile lies as it came";
    Press(Page(), u"Bg/Bottom/Btn_Save");
    ASSERT_TRUE(Until([] { return View(ui::SaveMyProductViewUI()) != nullptr; }));
    EXPECT_EQ(model->ComposedTextrue()->Image().size(), QSize(1500, 1500));
    // The pixel is close to a corner, so an opaque one means that the model reaches the edge of
    // its picture.
    EXPECT_EQ(model->ComposedTextrue()->Image().pixelColor(4, 4).alpha(), 255) << "the model fills its picture";
}

// Otherwise its picture would be saved with a white block.
TEST_F(SchemeTool, AModelWithoutOneOfItsStonesIsNotHandedOver) {
    // The scheme also uses 5209, which is left out here and so is not on the device.
    for (const char* id : {"5206", "5222"}) Stone(id);
    ui::ViewManager::Instance().Open(ui::ShortCutToolViewUI());
    const char* told = "方案中的部分石材不在设备上，请下载后再使用，或换上其他石材";
    // There are two cures: another stone is put in, or the missing one arrives. The arrival comes
    // second, because 5209 then stays on the device and could not be missing in a later round.
    for (const bool arrives : {false, true}) {
        SCOPED_TRACE(arrives);
        OpenScheme("402");
        // The empty name stands for opening the scheme, which tells the user by itself. The save
        // button has to tell it again.
        for (const char* button : {"", "Bg/Bottom/Btn_Save"}) {
            if (*button) Press(Page(), QString(button));
            ASSERT_TRUE(Until([] { return Box(); }));
            EXPECT_EQ(Message(), told);
            Answer();
            Pass(0.3);
        }
        // Neither message has changed the slot: it still holds the stone that is missing.
        ASSERT_EQ(Slot(Page(), 2)->Data()._id, "5209");
        if (arrives)
            Stone("5209");
        else
            Slot(Page(), 2)->SetData(Slot(Page(), 0)->Data());
        Pass(0.5);
        Press(Page(), u"Bg/Bottom/Btn_Save");
        // The wait ends at the save dialog or at a message, and the second half then rules the
        // message out. A refusal thus fails at once instead of using up the whole wait.
        EXPECT_TRUE(Until([] { return View(ui::SaveMyProductViewUI()) || Box(); }) && !Box());
    }
}

TEST_F(SchemeTool, SizesGoTogetherAndAreChecked) {
    ui::ViewManager::Instance().Open(ui::ShortCutToolViewUI());
    OpenScheme("419");
    EXPECT_EQ(Sizes(), "1200 x 1039");
    Size(u"Width", "2400");
    // The proportions are kept: 1039 / 1200 * 2400 = 2078.
    EXPECT_EQ(Sizes(), "2400 x 2078");
    EXPECT_EQ(model->Height, 2078);
    // 499 is just below the smallest size. Each wrong entry is told and the fields go back to the
    // last good size, so the next one starts from the same state.
    for (const char* wrong : {"499", "", "0"}) {
        Size(u"Width", wrong);
        EXPECT_EQ(Message(), "输入的信息不能为空或为0，最小尺寸为500mm");
        Answer();
        Pass(0.3);
        EXPECT_EQ(Sizes(), "2400 x 2078");
    }
    auto presets = Child<engine::Dropdown>(Page(), u"Bg/Content/SizeGroup/Height/Dropdown_Height");
    const auto ticked = [&](const char* row) {
        presets->Show();
        // The rows exist only while the list is shown, as the topmost item of the overlay. It is
        // opened for the question and closed again, so that the next look finds it there too.
        const bool isTicked =
            Child(TestStage().Overlay()->childItems().last(), QString::fromLatin1(row))->property("current").toBool();
        presets->Hide();
        return isTicked;
    };
    EXPECT_FALSE(ticked("Row0")) << "nobody chose it";
    presets->Choose(4);
    EXPECT_TRUE(ticked("Row4"));
    // The fifth preset is a height of 1200. The width follows as 1200 * 2400 / 2078 = 1385.9, and
    // the fraction is cut off, not rounded.
    EXPECT_EQ(Sizes(), "1385 x 1200");
    // The model keeps the height that was typed last, although the fields already show the preset.
    EXPECT_EQ(model->Height, 2078) << "a preset is not told";
}

TEST_F(SchemeTool, TheWayBackClosesTheListAndItsEditorForGood) {
    Bench();
    OpenScheme("411");
    Press(List(), u"Main/Btn_Return");
    Pass(0.1);
    // One press closes the editor, the list and the bench together.
    EXPECT_FALSE(Page() || List() || View(ui::ShortCutToolViewUI()));
    // The scheme is chosen through the shared model, which outlives the views, so it has to be
    // cleared on leaving.
    EXPECT_EQ(model->ProcessType, ProductProcessType::Null) << "else the next editor opens with this scheme";
}

TEST_F(SchemeTool, AnotherTapOnTheOpenSchemeKeepsWhatWasMadeOfIt) {
    InstallScheme("411");
    Stone("5217");
    Bench();
    Kind("Mosaic");
    Tap(Child(Cell("411"), u"Btn_Img"));
    AwaitPage();
    DropOn(Slot(Page(), 1));
    AwaitStone(1, "5217");
    // A QPointer becomes null when the page is destroyed. The check below therefore tells a page
    // that stayed from a new one that happens to have the same address.
    const QPointer<tools::PaveProcessView> page = Page();
    Tap(Child(Cell("411"), u"Btn_Img"));
    Pass(0.1);
    EXPECT_TRUE(page && page == Page());

    Kind("Magic");
    for (int again = 0; again < 2; ++again) {
        const QPointer<ui::BaseView> before = View(ui::PavingViewUI());
        // The first cell of this kind opens the running bond. It is pressed by Btn and not by
        // Btn_Img as the schemes are.
        Tap(Child(Cells()->Cell(0), u"Btn"));
        Pass(0.1);
        ASSERT_TRUE(View(ui::PavingViewUI()));
        // The first round only opens the editor and has nothing to compare with; the second has to
        // find the very same view.
        EXPECT_TRUE(!again || before == View(ui::PavingViewUI()));
    }
}

TEST_F(SchemeTool, EachOneKeepsItsStonesWhileTheListIsOpen) {
    for (const char* id : {"411", "402"}) InstallScheme(id);
    Stone("5217");
    Bench();
    const auto pick = [](const char* kind, const char* id) {
        Kind(kind);
        Tap(Child(Cell(id), u"Btn_Img"));
        AwaitPage();
    };
    const auto bond = [] {
        Kind("Magic");
        Tap(Child(Cells()->Cell(0), u"Btn"));
        Pass(0.3);
    };
    const auto leave = [] {
        Press(List(), u"Main/Btn_Return");
        Pass(0.3);
        // True only if the list has closed. When a question comes up first, the list stays and the
        // caller has to answer.
        return !List();
    };
    pick("Mosaic", "411");
    // Looked up at each call, as the editor is opened several times here and its cells with it.
    const auto cases = [] { return Child(Page(), u"Bg/Content/CaseScrollView/Viewport/Content/Cases")->childItems(); };
    Tap(cases().at(1));
    Pass(0.3);
    const QString before = Page()->SelectedCase()->Case().GetSceneProduct(0)._id;
    // If the case came with the stone that is dropped later, the drop would change nothing and the
    // test would prove nothing.
    ASSERT_NE(before, "5217");
    // Choosing another case is not work that could be lost, so no question is asked.
    EXPECT_TRUE(leave()) << "nothing was changed";
    Bench();
    pick("Mosaic", "411");
    Tap(cases().at(1));
    DropOn(Slot(Page(), 0));
    AwaitStone(0, "5217");
    Size(u"Width", "2000");
    // Going to another entry of the list asks nothing either: the list keeps the case, the stone
    // and the size, which are checked after coming back.
    bond();
    DropOn(Slot(View(ui::PavingViewUI()), 2));
    Pass(0.5);
    pick("Mosaic", "411");
    EXPECT_EQ(Page()->SelectedCase(), cases().at(1));
    EXPECT_EQ(Slot(Page(), 0)->Data()._id, "5217");
    EXPECT_EQ(Sizes(), "2000 x 2000");
    Look("scheme-kept");
    bond();
    EXPECT_EQ(Slot(View(ui::PavingViewUI()), 2)->Data()._id, "5217");
    // The bond had a stone only in block 2. Block 0 must not have taken over the one laid in the
    // scheme.
    EXPECT_FALSE(Slot(View(ui::PavingViewUI()), 0)->IsFilled());
    Look("bond-kept");

    EXPECT_FALSE(leave());
    ASSERT_TRUE(Box());
    // Cancelling the question keeps both the list and the editor; the second answer below agrees
    // and closes them.
    Answer("Cancel");
    Pass(0.3);
    EXPECT_TRUE(List() && View(ui::PavingViewUI()));
    EXPECT_FALSE(leave());
    Answer();
    Pass(0.3);
    EXPECT_FALSE(List());
    Bench();
    pick("Mosaic", "411");
    Tap(cases().at(1));
    Pass(0.3);
    // What the list kept ended with the list, so the case has its own stone again.
    EXPECT_EQ(Slot(Page(), 0)->Data()._id, before) << "the next one begins as it comes";
    DropOn(Slot(Page(), 0));
    AwaitStone(0, "5217");
    // A reset takes back the only change, and leaving must not ask for a change that no longer
    // exists.
    Press(Page(), u"Bg/Content/Btn_Reset");
    Pass(0.3);
    EXPECT_TRUE(leave()) << "nothing of it is left";
}

TEST_F(SchemeTool, AStoneCountsBeforeItsPictureIsComposed) {
    for (const char* id : {"5206", "5222", "5209"}) Stone(id);
    const records::SceneProduct stone = Stone("5217");
    const auto leaveAfter = [](const std::function<void()>& act) {
        // The finger is already on the return button while act runs, so the decision to ask falls
        // before the composing has had time to end.
        PressWhile(act, List(), u"Main/Btn_Return");
        return !Box();
    };
    // The second scheme is shown as a 3D model, the first as a picture; a stone has to count early
    // in both.
    for (const char* id : {"411", "402"}) {
        SCOPED_TRACE(id);
        Bench();
        InstallScheme(id);
        const auto open = [&] { tools::OpenScheme(models::ProcessProduct(*Sql().GetPaveById(id))); };
        // Leaving while a scheme is still opening must not take its own stones for changes of the
        // user.
        EXPECT_TRUE(leaveAfter(open)) << "nothing was changed";
        Pass(0.3);
        Bench();
        OpenScheme(id);
        // Cancelling right after the stone was set still hands it to the list, as opening the
        // scheme again shows.
        PressWhile([&] { Slot(Page(), 0)->SetData(stone); }, Page(), u"Bg/Bottom/Button_Cancel");
        Pass(0.3);
        OpenScheme(id);
        EXPECT_EQ(Slot(Page(), 0)->Data()._id, "5217") << "the list keeps the change";
        // Goes back to the unchanged state, so that the question below can only come from the
        // stone set in block 1.
        Press(Page(), u"Bg/Content/Btn_Reset");
        Pass(1);
        // No message would mean that the stone was lost without asking. It has to count from the
        // moment it is set.
        ASSERT_FALSE(leaveAfter([&] { Slot(Page(), 1)->SetData(stone); }));
        Answer();
        Pass(0.3);
        EXPECT_FALSE(List());
    }
}

TEST_F(SchemeTool, AStoneStaysWhereAFingerHasMovedIt) {
    for (const char* id : {"5206", "5222", "5209", "5217"}) Stone(id);
    const auto move = [] { testing_ui::Drag(Page()->findChild<tools::ModelView*>(), {351, 351}, {150, 60}); };
    const auto bond = [] {
        ui::ViewManager::Instance().Open(ui::PavingViewUI());
        Pass(1);
        return View(ui::PavingViewUI());
    };
    const auto leave = [] {
        Press(List(), u"Main/Btn_Return");
        Pass(0.3);
        return !List();
    };
    Bench();
    OpenScheme("402");
    // A tap is a press without a move, so it must leave the offsets alone and count as no change.
    Tap(Page()->findChild<tools::ModelView*>());
    EXPECT_TRUE(leave()) << "a tap moves nothing";
    Bench();
    OpenScheme("402");
    move();
    // Here model is the list of offsets and hides the process model of the fixture.
    const auto model = Offsets();
    ASSERT_EQ(Moved(), std::vector{0});

    // The bond is opened first, and the slot is then taken from the view this returns.
    DropOn(Slot(bond(), 2));
    Pass(1);
    testing_ui::Drag(View(ui::PavingViewUI())->findChild<tools::ModelView*>(), {351, 351}, {-90, 30});
    const auto boards = Offsets();
    ASSERT_EQ(Moved(), std::vector{2});
    OpenScheme("402");
    Pass(1);
    // The offsets are read from the one shared model node, so equality means that the scheme's own
    // offsets were put back after the bond had used that node.
    EXPECT_EQ(Offsets(), model);
    bond();
    EXPECT_EQ(Offsets(), boards);
    DropOn(Slot(View(ui::PavingViewUI()), 2));
    Pass(1);
    EXPECT_EQ(Moved(), std::vector<int>()) << "a new one lies as it comes";
    ASSERT_FALSE(leave());
    Answer();
    Pass(0.3);

    Bench();
    OpenScheme("402");
    move();
    // No stone was exchanged here. The offset alone has to be enough for the question.
    ASSERT_FALSE(leave()) << "it is all that was made";
    Answer("Cancel");
    Pass(0.3);
    // The block was moved before it gets a new stone, and the editor closes at once. The list must
    // then keep the new stone without the offset of the old one.
    PressWhile([] { Slot(Page(), 0)->SetData(Stone("5217")); }, Page(), u"Bg/Bottom/Button_Cancel");
    Pass(0.3);
    OpenScheme("402");
    Pass(1);
    EXPECT_EQ(Moved(), std::vector<int>()) << "a new one, there too";
    move();
    Press(Page(), u"Bg/Content/Btn_Reset");
    EXPECT_TRUE(Until([] { return Moved().empty(); })) << "once the picture before is made";
    EXPECT_TRUE(leave());
}

TEST_F(SchemeTool, AFilmOfTheRoomEndsNoWorkWithoutAsking) {
    for (const char* id : {"5203", "5217", "5208", "5219"}) Stone(id);
    Open("1002");
    PickScheme("Magic", "401");
    DropOn(Slot(Page(), 1));
    AwaitStone(1, "5203");
    // Closing only the editor asks nothing, because the list still holds its work. Starting the
    // film would end that work as well, so there the question has to come.
    Press(Page(), u"Bg/Bottom/Button_Cancel");
    Pass(0.5);
    EXPECT_FALSE(Box()) << "the list keeps it";
    Press(View(ui::Scene3dHomeViewUI()), u"Right/Rect/Unfold/Btn_Film");
    EXPECT_TRUE(Box());
}

// The user leaves by the arrow of the bench or, in a room, by the button at the bottom.
TEST_F(SchemeTool, WhoeverLeavesAToolIsAskedOnlyForWhatWouldBeLost) {
    Stone("5219");
    struct Tool {
        ui::BaseUI page;
        const char *save, *cancel;
    };
    // Both tools are played on the bench and then in a room. Each names its page, its save button
    // and the button that closes it in a room.
    const Tool tools[] = {{ui::CuttingViewUI(), "Bg/BtnGroup/Btn_Save", "Bg/BtnGroup/Button_Cancel"},
                          {ui::MultiPieceViewUI(), "Bg/Buttons/Btn_Save", "Bg/Buttons/Btn_Close"}};
    for (const bool inRoom : {false, true}) {
        if (inRoom) Open("1001");
        for (const Tool& tool : tools) {
            SCOPED_TRACE(inRoom ? tool.cancel : tool.save);
            const auto page = [&] { return View(tool.page); };
            const auto open = [&] {
                // Both branches of the conditional need the same type; Bench returns nothing, so
                // the result of Open is thrown away.
                inRoom ? void(ui::ViewManager::Instance().Open(tool.page)) : ToolTest::Bench(tool.page);
                if (inRoom) engine::Events::Broadcast(scene::ProductViewsPopUp, true);
                Pass(0.5);
            };
            const auto leave = [&] {
                // In a room the tool has its own button for leaving, while on the bench the return
                // arrow belongs to the view around it.
                inRoom ? Press(page(), QString(tool.cancel))
                       : Press(View(ui::ShortCutToolViewUI()), u"Top/Button_return");
                Pass(0.3);
                // False while the tool is still open, which here means that a question is in the
                // way.
                return !page();
            };
            open();
            EXPECT_TRUE(leave()) << "nothing was made";
            open();
            DrawStone({700, 600});
            Pass(1);
            EXPECT_FALSE(leave());
            ASSERT_TRUE(Box());
            Answer("Cancel");
            Pass(0.3);
            // The cancelled question has left the tool with its work, so that work can now be
            // saved.
            ASSERT_TRUE(page());
            Press(page(), QString(tool.save));
            ASSERT_TRUE(Until([] { return View(ui::SaveMyProductViewUI()) != nullptr; }));
            Pass(0.3);
            Write(View(ui::SaveMyProductViewUI()), u"Content/Frame/Name/InputField", "A");
            Press(View(ui::SaveMyProductViewUI()), u"Content/Button_Save");
            ASSERT_TRUE(Until([] { return Box() && Message() == "图片已保存至相册"; }));
            Answer();
            Pass(0.3);
            // The same work is still in the tool, but it has been kept, so leaving loses nothing.
            EXPECT_TRUE(leave()) << "it is saved";
        }
    }
}

// Writing the picture takes a while on a slow device: the user may have left the tool by then.
TEST_F(SchemeTool, WhatIsSavedLateKeepsNoOtherWork) {
    const engine::Inject<models::ToolWork> work;
    QString made;
    const auto begin = [&](const char* scheme) {
        // The text changes only after Begin. The draft therefore differs from its beginning at
        // once, and there is work that could be lost.
        work->Begin([&] { return models::ToolWork::Draft{made}; }, scheme);
        made = scheme;
    };
    const auto asks = [&] {
        bool leaves = false;
        // With nothing to lose the function runs and sets leaves. Otherwise a question comes up,
        // which is cancelled so that the work stays for the next step.
        work->AskToLeave([&] { leaves = true; });
        while (Box()) Answer("Cancel"), Pass(0.3);
        return !leaves;
    };
    for (const bool stays : {true, false}) {
        SCOPED_TRACE(stays);
        QPointer<QObject> tool = new QObject(&context);
        engine::Async<bool> keeping;
        begin("first");
        {
            // In the second round the tool is deleted and other work begun within this scope,
            // before the end of the saving is waited for.
            const SlowWork slow;
            keeping = tools::KeepForRoom(tool, scene::CreateCustomizeProduct(), engine::Texture::Make(64, 64, Qt::red));
            if (!stays) {
                delete tool;
                work->End();
                begin("second");
            }
        }
        ASSERT_TRUE(Until([&] { return keeping.Done(); }) && keeping.Value());
        // If the tool stayed, its work is saved and nothing is asked. If not, the late saving was
        // for the first work and must not mark the second one as kept.
        EXPECT_EQ(asks(), !stays);
        work->End();
    }
}

TEST_F(SchemeTool, ABorderMayHaveTheIdOfAPattern) {
    // Patterns and borders have tables of their own, so an id is unique only within one kind. Here
    // one border gets the id of a pattern.
    Sql().Execute("update TWaveGuide set id = '411' where id = '511'");
    InstallScheme("411");
    Bench();
    // Finds the cell by its id in the list as it now stands: first that of the pattern, after the
    // change of kind that of the border.
    const auto picture = [] { return Child<engine::Picture>(Cell("411"), u"Img")->Source(); };
    Kind("Mosaic");
    const QString pattern = picture();
    Tap(Child(Cell("411"), u"Btn_Img"));
    AwaitPage();
    EXPECT_TRUE(Cell("411")->property("selected").toBool());
    Kind("Bdx");
    ASSERT_TRUE(Cell("411"));
    // The open scheme is still the pattern. Comparing ids alone would mark the border as chosen
    // too.
    EXPECT_FALSE(Cell("411")->property("selected").toBool());
    // The picture of the border may come later. An empty source would also differ from the
    // pattern's, so it is waited for first.
    EXPECT_TRUE(Until([&] { return !picture().isEmpty(); }));
    EXPECT_NE(picture(), pattern);
}

TEST_F(SchemeTool, ACaseThatIsSavedStaysTheChosenOneUntilThen) {
    const records::SceneProduct stone = Stone("5217");
    Bench();
    OpenScheme("411");
    const QString chosen = Page()->SelectedCase()->Data().id;
    const QQuickItem* other = Child(Page(), u"Bg/Content/CaseScrollView/Viewport/Content/Cases")->childItems().at(1);
    {
        // A second finger rests on another case during the whole press of the save button. It
        // comes up after that one, so its tap reaches the case when saving has already begun.
        const Fingertip finger(other->mapToScene(other->boundingRect().center()));
        PressWhile([&] { Slot(Page(), 0)->SetData(stone); }, Page(), u"Bg/Bottom/Btn_Save");
    }  // this finger comes up while the stone is still being laid
    ASSERT_TRUE(Until([] { return View(ui::SaveMyProductViewUI()) != nullptr; }));
    // The saved product and the page have to agree on the case; a change in between would save the
    // stones of one under the id of another.
    EXPECT_EQ(engine::ParseJson<records::ModelProducts>(model->TmpCustomizeProdutct.info)->caseId, chosen);
    EXPECT_EQ(Page()->SelectedCase()->Data().id, chosen) << "a finger chose another one while it was being made";
}

TEST_F(SchemeTool, ARoundPatternIsClearBesideIt) {
    for (const char* id : {"5228", "5217", "5229", "5227"}) Stone(id);
    Bench();
    OpenScheme("412");
    DropOn(Slot(Page(), 0));
    Pass(0.1);
    Look("scheme-round");
    Press(Page(), u"Bg/Bottom/Btn_Save");
    ASSERT_TRUE(Until([] { return View(ui::SaveMyProductViewUI()) != nullptr; }));
    const data::TCustomizeProduct& product = model->TmpCustomizeProdutct;
    EXPECT_EQ(product.type, int(BoardType::MOSAIC));
    // Being hollow is written twice, in a column of the row and in the JSON of the product, and
    // both have to say so.
    EXPECT_EQ(product._is_hollow, 1);
    EXPECT_TRUE(engine::ParseJson<records::ModelProducts>(product.info)->product._hollow);
    const QImage picture = model->ComposedTextrue()->Image();
    // The corner lies outside the circle and has to be transparent, while the point 60 pixels
    // below the middle of the top edge lies inside it.
    EXPECT_EQ(picture.pixelColor(2, 2).alpha(), 0);
    EXPECT_EQ(picture.pixelColor(picture.width() / 2, 60).alpha(), 255);
}

TEST_F(SchemeTool, ManyBlocksScroll) {
    ui::ViewManager::Instance().Open(ui::ShortCutToolViewUI());
    // The number of blocks comes from this column; ten are more than the row can show at once.
    Sql().Execute("update TPave set count = 10 where id = '411'");
    OpenScheme("411");
    Look("scheme-many");
    const QQuickItem* row = Child(Page(), u"Bg/Content/ProductScrollView");
    testing_ui::Drag(Slot(Page(), 3), {75, 75}, {-600, 0});
    Pass(1);
    Look("scheme-many-end");
    // After the drag to the left, the last of the ten slots has to be near the visible part of the
    // row.
    EXPECT_LE(Slot(Page(), 9)->mapToItem(row, QPointF(151, 0)).x(), row->width() + 300);
}

TEST_F(SchemeTool, AResetBringsTheCaseBackAndAPackageThatCannotComeIsTold) {
    for (const char* id : {"5217", "5219"}) Stone(id);
    ui::ViewManager::Instance().Open(ui::ShortCutToolViewUI());
    OpenScheme("411");
    // Held across the reset on purpose: the reset has to restore this very case and not put
    // another in its place.
    tools::ItemPaveCase* cell = Page()->SelectedCase();
    DropOn(Slot(Page(), 0));
    DropOn(Slot(Page(), 1));
    Press(Page(), u"Bg/Content/Btn_Reset");  // while the second stone is on its way
    // Leaves the second stone time to arrive. If it were still laid after the reset, block 1 would
    // not have 5217 again.
    Pass(1);
    EXPECT_EQ(cell->Case().GetSceneProduct(0)._id, "5250");
    EXPECT_EQ(cell->Case().GetSceneProduct(1)._id, "5217");
    Press(Page(), u"Bg/Bottom/Button_Cancel");
    EXPECT_FALSE(Page());

    // If the picture of the case is missing, it is composed from the stones.
    for (const char* id : {"5250", "5220", "5226", "5222"}) Stone(id);
    util::FileUtil::DeleteFile(util::Util::GetPavePath("411") + "/case_1.jpg");
    // No scheme is named here: closing the editor by its button has left 411 in the model, and the
    // view opens with that.
    ui::ViewManager::Instance().Open(ui::PaveProcessViewUI());
    const auto preview = Child<engine::Picture>(Page(), u"Bg/Content/ComposeImg/Picture");
    ASSERT_TRUE(Until([&] { return preview->GetStatus() == engine::Picture::Ready; }));
    Pass(1);
    Look("scheme-from-stones");

    util::FileUtil::DeleteDirectoryAndFiles(util::Util::GetPavePath("411"));
    server.Add({.path = "411.zip", .times = 0, .status = 404});
    ui::ViewManager::Instance().Open(ui::PaveProcessViewUI());
    ASSERT_TRUE(Until([] { return Box() != nullptr; }));
    // The message has to name the scheme, and the editor closes only after the answer, as it has
    // nothing to show.
    EXPECT_TRUE(Message().contains(Sql().GetPaveById("411")->name));
    Answer();
    EXPECT_TRUE(Until([] { return !Page(); }));
    TakeLog();
}

TEST_F(SchemeTool, ASchemeWithoutCasesBeginsBare) {
    // With this status none of the scheme's cases is offered, so the editor begins with empty
    // slots.
    Sql().Execute("update TPaveCase set status = '-1' where rel_id = 411");
    Stone("5217");
    Bench();
    OpenScheme("411");
    Look("scheme-bare");
    Press(Page(), u"Bg/Bottom/Btn_Save");
    ASSERT_TRUE(Until([] { return Box() != nullptr; })) << "there is nothing to save";
    Answer();
    Pass(0.3);
    // One stone is enough: a case without any is refused above, and with a single block filled the
    // save dialog opens.
    DropOn(Slot(Page(), 1));
    AwaitStone(1, "5217");
    Look("scheme-begun");
    Press(Page(), u"Bg/Bottom/Btn_Save");
    EXPECT_TRUE(Until([] { return View(ui::SaveMyProductViewUI()) != nullptr; }));
}

TEST_F(SchemeTool, ItsDrawingComesByMail) {
    ui::ViewManager::Instance().Open(ui::ShortCutToolViewUI());
    OpenScheme("401");  // this scheme has no drawing
    Press(Page(), u"Bg/Content/Btn_CadDownload");
    EXPECT_EQ(Message(), "此方案暂无CAD图纸，正在逐步更新哦!");
    Answer();
    Pass(0.3);
    OpenScheme("411");
    server.Add({.path = "sendcad", .body = R"({"status":1,"id":7})"});
    Press(Page(), u"Bg/Content/Btn_CadDownload");
    Pass(0.3);
    Child<UIInput>(Box(), u"Content/InputField_Message")->SetInputText("li@stone.cn");
    Answer("InputConfirm");
    const auto button = Child<engine::UIButton>(Page(), u"Bg/Content/Btn_CadDownload");
    // Checked before anything waits, since the button shows that it is sending only until the
    // server has answered.
    EXPECT_EQ(button->Text(), "发送中");
    ASSERT_TRUE(Until([&] { return button->Text() == "CAD"; }));
    const standin::Call call = server.Calls("sendcad").at(0);
    // The request carries the id of the scheme, its type and the receiver who was typed in.
    EXPECT_EQ(call["id"] + ' ' + call["type"] + ' ' + call["receiver"], "411 waterknife li@stone.cn");
}

TEST_F(SchemeTool, ACaseIsSentToTheServer) {
    ui::ViewManager::Instance().Open(ui::ShortCutToolViewUI());
    OpenScheme("411");
    server.Add({.path = "addPaveCase", .body = R"({"status":1})"});
    // The button is not shown by itself here, so the test makes it visible before it can be
    // pressed.
    Child(Page(), u"Bg/Bottom/Button_SaveCase")->setVisible(true);
    Look("scheme-example");  // the picture shows that the row of buttons makes room
    Press(Page(), u"Bg/Bottom/Button_SaveCase");
    ASSERT_TRUE(Until([] { return Box() != nullptr; }));
    EXPECT_EQ(Message(), "enture?");
    Answer();
    ASSERT_TRUE(Until([&] { return server.Calls("addPaveCase").size() == 1; }));
    const standin::Call call = server.Calls("addPaveCase").at(0);
    EXPECT_EQ(call["rel_id"], "411");
    EXPECT_EQ(call["belong_to"], "1");
    EXPECT_TRUE(call["rel_products"].contains("product_5"));
    EXPECT_EQ(QImage::fromData(call.FindFile("thumb")->bytes).size(), QSize(256, 256));
    // Only the picture of the case goes along with the thumbnail. This scheme has neither of the
    // other two, so their fields are left out and not sent empty.
    EXPECT_TRUE(call.FindFile("case_img") && !call.FindFile("z_img") && !call.FindFile("b_img"));
    ASSERT_TRUE(Until([] { return Box() && Message() == "发送成功"; }));
    Answer();
    Pass(0.3);
    Child(Page(), u"Bg/Bottom/Btn_Save2Photo")->setVisible(true);
    Press(Page(), u"Bg/Bottom/Btn_Save2Photo");
    ASSERT_TRUE(Until([] { return Box() && Message() == "图片已保存至相册"; }));
}

TEST_F(SchemeTool, RunningBondIsAsLargeAsItsLastStone) {
    for (const char* id : {"5219", "5222"}) Stone(id);
    Open("1002");
    engine::Events::Broadcast(scene::ProductViewsPopUp, true);
    ui::ViewManager::Instance().Open(ui::PavingViewUI());
    Pass(0.3);
    auto page = qobject_cast<tools::PavingView*>(View(ui::PavingViewUI()));
    ASSERT_TRUE(page);
    EXPECT_EQ(page->Size(), QSize(1800, 1200));
    Look("bond");
    DropOn(Slot(page, 2));
    // The bond begins at 1800 by 1200 without stones and takes another size from the stone that
    // was dropped.
    ASSERT_TRUE(Until([&] { return page->Size() != QSize(1800, 1200); }));
    Pass(1.5);
    Look("bond-filled");
    // Block 2 is still the chosen one after the drop, so the drag moves its stone.
    testing_ui::Drag(page->findChild<tools::ModelView*>(), {351, 351}, {150, 60});
    DropOn(Slot(page, 0));
    Pass(1.5);
    EXPECT_EQ(Moved(), std::vector{2}) << "it stays there when another block gets its stone";
    // Read after the second drop, as that stone may have changed the size again. The board on the
    // floor has to have this last size.
    const QSize size = page->Size();
    page->Save2PhotoBtnOnClick();  // no button calls it yet
    ASSERT_TRUE(Until([] { return Box() && Message() == "图片已保存至相册"; }));
    Answer();
    Pass(0.3);
    Press(page, u"Bg/Bottom/Button_Apply");
    ASSERT_TRUE(Until([] { return !View(ui::PavingViewUI()); }));
    scene::ReviseMesh* floor = Surface("Floor");
    TapRoom(floor);
    EXPECT_EQ(floor->Board()._boardType, BoardType::Paving);
    EXPECT_EQ(QSize(floor->Board().width, floor->Board().height), size);
    Look("bond-laid");
    EXPECT_EQ(TakeLog(), QStringList());
}

// A room repeats the picture. At its edge, the half boards at both ends of every other row must look like one board.
TEST_F(SchemeTool, RunningBondRepeatsWithoutASeam) {
    ui::ViewManager::Instance().Open(ui::PavingViewUI());
    auto page = qobject_cast<tools::PavingView*>(View(ui::PavingViewUI()));
    records::SceneProduct stone;
    stone._id = "veins";
    stone._texUrl = "veins.png";
    stone._origin = records::BoardOrigin::CUSTOMIZE;
    QImage veins(256, 128, QImage::Format_RGB32);  // lighter from left to right
    for (int y = 0; y < veins.height(); ++y) {
        for (int x = 0; x < veins.width(); ++x) veins.setPixel(x, y, qRgb(x, x, x));
    }
    // The picture is written to the place where a stone of this origin looks for it, so nothing
    // has to be downloaded.
    ASSERT_TRUE(util::FileUtil::SaveTexture(engine::Texture(veins),
                                            util::PathIn(scene::SceneProductPath(stone), stone._texUrl), true));
    for (const QSize size : {QSize(2700, 1500), QSize(3000, 1600), QSize(600, 600)}) {
        SCOPED_TRACE(size.width());
        std::tie(stone._width, stone._height) = std::pair(size.width(), size.height());
        // The bond takes its size from the last stone set, so all four blocks get the same one and
        // the size is certain.
        for (int block = 0; block < 4; ++block) Slot(page, block)->SetData(stone);
        ASSERT_TRUE(Until([&] { return page->Size() == size; }));
        Pass(1.5);
        const auto taken = page->Picture();
        ASSERT_TRUE(Until([&] { return taken.Done(); }));
        const QImage picture = taken.Value()->Image();
        const int right = picture.width() - 1, foot = picture.height() - 1;
        int clear = 0;
        for (int x = 0; x <= right; ++x)
            clear += picture.pixelColor(x, 0).alpha() < 255 || picture.pixelColor(x, foot).alpha() < 255;
        for (int y = 0; y <= foot; ++y)
            clear += picture.pixelColor(0, y).alpha() < 255 || picture.pixelColor(right, y).alpha() < 255;
        EXPECT_EQ(clear, 0) << "a light line";
        // These are the middles of the second and the fourth quarter, where the half boards lie.
        // In a picture 800 high, foot is 799 and the rows are y 299 and 699.
        for (const double row : {3 / 8., 7 / 8.}) {
            const int y = int(row * foot);
            // Red rises along a board from 0 to 255. A board that ended at the edge would have
            // about 255 on the right and 0 on the left; nearly equal values mean that one board
            // goes on across it.
            EXPECT_NEAR(picture.pixelColor(0, y).red(), picture.pixelColor(right, y).red(), 6) << "the veins go on";
        }
    }
}

TEST_F(SchemeTool, LowScreensHaveRoomForAllOfIt) {
    for (const char* id : {"5250", "5217", "5220", "5226", "5222"}) Stone(id);
    for (const int height : {576, 800, 960}) {
        // The width stays the same, so only the height decides whether everything finds room.
        Resize({1280, height});
        Bench();
        OpenScheme("411");
        Look(qPrintable(QStringLiteral("scheme-%1").arg(height)));
        const QQuickItem* foot = Child(Page(), u"Bg/Bottom");
        const QQuickItem* last = Slot(Page(), 4);
        // The lower edge of the last slot must not reach below the top of the row of buttons.
        EXPECT_LE(last->mapToScene({0, last->height()}).y(), foot->mapToScene({}).y()) << height;
        const QQuickItem* cell = Page()->SelectedCase();
        // Measured in canvas units and not in pixels of the window, so one limit serves all three
        // heights.
        EXPECT_LE(cell->mapToItem(TestStage().Canvas(), QPointF(cell->width(), 0)).x(), 1568)
            << "where the library begins";
        SCOPED_TRACE(height);
        // Both fields have to stay in sight while they are written in, which is hardest on the
        // lowest screen.
        for (const char* side : {"Width", "Height"})
            testing_ui::ExpectInSightWhileWriting(
                Child(Page(), QStringLiteral("Bg/Content/SizeGroup/%1/Ifd").arg(QLatin1String(side))));
        ui::ViewManager::Instance().Open(ui::PavingViewUI());
        Look(qPrintable(QStringLiteral("bond-%1").arg(height)));
    }
}

}  // namespace
