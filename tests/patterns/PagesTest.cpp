/*
 * Works the pages that edit patterns as a finger would and checks the pattern in the room after
 * each stage. `Press` taps a control of a page or of the shortcut bar, the change goes into the
 * selected pattern, and the tests compare its `Data()`, the texts on the pages and the scene that
 * `Manager()` writes out. Choosing another kind of pattern puts another object in the place of the
 * selected one, so the tests fetch `SelectedHp()` again after such a step. Stages build on each
 * other within a test, so sizes and stones set early count in later checks.
 */
#include "engine/scene/CameraView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Templates.h"
#include "models/ProcessModel.h"
#include "patterns/Patterns.h"
#include "scene/Register.h"
#include "scene/materials/DraggingRaycast.h"
#include "scene/materials/ItemCommon.h"
#include "scene/shortcuts/ShortcutBar.h"
#include "tools/ItemProcessProdcutSelect.h"
#include "tools/Register.h"

namespace {

// The pages that change patterns, over a real room.
class PatternPages : public Patterns {
 protected:
    // The commands of the tools and shortcuts are bound before the bar is created, so they are in
    // place for its first signal.
    PatternPages() {
        tools::Bind(context);
        BindShortcuts(context);
        bar = engine::Templates::Create<ShortcutBar>(QStringLiteral("UI/Scene3D/ShortcutBar"), TestStage().Canvas());
    }
    ~PatternPages() override { engine::Destroy(bar); }
    // Polishing the parent first puts its items where the layout wants them; otherwise the tap
    // could hit an old position. The wait afterwards lets pages open or close before the test
    // looks for them. A missing path ends just this function, not the test.
    void Press(QQuickItem* page, const char* path) {
        QQuickItem* item = Child(page, QString::fromLatin1(path));
        ASSERT_TRUE(item) << path;
        item->parentItem()->ensurePolished();
        Tap(item);
        Settle();
        Pass(0.5);
    }
    // On the tablet and on a wide phone.
    static void LookEverywhere(const QString& name) {
        // Changes the size of the shared window, so it must be put back for the taps that follow.
        testing_ui::Look(name);
        const QSize tablet = TestStage().size();
        Resize({2400, 1080});
        testing_ui::Look(name + "-phone");
        Resize(tablet);
        // Waits until the canvas has grown back as well: the phone is 1080 high and wide, and the
        // layout follows the window with a delay.
        EXPECT_TRUE(Until([] { return TestStage().Canvas()->height() > 1000; }));
    }
    static QString Text(QQuickItem* page, const char* path) { return engine::GetText(page, QString::fromLatin1(path)); }

    engine::Inject<models::IProcessModel> process;
    // Becomes null by itself if the bar is deleted together with something else.
    QPointer<ShortcutBar> bar;
};

TEST_F(PatternPages, ComposeAMedallionAndChangeItLater) {
    Open("1002");
    process->ProcessType = records::ProductProcessType::WaveGuide;  // the list of schemes is open
    process->SeletctProcessProduct.type = 4;
    ui::ViewManager::Instance().Open(ui::HpProcessViewUI());
    ui::BaseView* page = View(ui::HpProcessViewUI());
    ASSERT_TRUE(page);
    auto slots = page->findChildren<tools::ItemProcessProdcutSelect*>();
    // The first slot is filled by a signal and the next two directly; the fourth stays empty here
    // and takes the stone of the later change.
    ASSERT_EQ(slots.size(), 4);
    const char* stones[] = {"5219", "5220", "5221"};
    engine::Inject<SceneProductSelectedSignal2Cmd>()->Dispatch(Stone(stones[0]));  // a tap fills the selected slot
    EXPECT_EQ(slots[0]->Data()._id, "5219");
    for (int i = 1; i < 3; ++i) slots[i]->SetData(Stone(stones[i]));
    Press(page, "Bg/OutSetting/Middle/Button_Min");
    EXPECT_EQ(Text(page, "Bg/OutSetting/Middle/InputField"), "190");
    LookEverywhere("pattern-editor");
    Press(page, "Bg/Bottom/Button_Apply");
    process->ProcessType = records::ProductProcessType::Null;
    EXPECT_FALSE(View(ui::HpProcessViewUI()));
    // Applying a scheme does not lay it yet. It starts the operation that places a pattern, and
    // the drag onto the floor below does the rest.
    ASSERT_EQ(Manager()._operateSystem.Current(), OperateType::Hp);
    const QVector2D at = Place(Surface("Floor"));
    QQuickItem* screen = TestStage().contentItem();
    Drag(screen, engine::Screen::ToItem(at, screen), {}, 1);
    Pass(0.4);
    Settle();
    HpBase* pattern = Manager().SelectedHp();
    ASSERT_TRUE(pattern);
    EXPECT_EQ(pattern->Data().outSquareWidth2, 190);
    EXPECT_EQ(pattern->Centre()->Board().id, "5219");
    // A size of its own, so that the checks below can tell whether editing the scheme resets it.
    pattern->SetSize(1600, 1400);

    // After cancelling, the pattern is as before; after applying, it keeps its size.
    for (const bool apply : {false, true}) {
        // The whole scene as text, so that a comparison also finds changes outside the pattern.
        const QString before = Manager().GetSceneInfo();
        Press(bar, "Toggle_Edit");
        page = View(ui::HpProcessViewUI());
        ASSERT_TRUE(page);
        slots = page->findChildren<tools::ItemProcessProdcutSelect*>();
        EXPECT_EQ(slots[0]->Data()._id, "5219");
        slots[3]->SetData(Stone("5222"));
        // One press adds 10: the outer band goes from 200 to 210 if the change is applied and is
        // still 200 if it is cancelled.
        Press(page, "Bg/OutSetting/Outer/Button_Add");
        Press(page, apply ? "Bg/Bottom/Button_Apply" : "Bg/Bottom/Button_Cancel");
        if (!apply) Answer();  // the change would be lost
        EXPECT_EQ(Manager().GetSceneInfo() == before, !apply);
        EXPECT_EQ(pattern->Data().width, 1600);
        EXPECT_EQ(pattern->Data().outSquareWidth, apply ? 210 : 200);
        EXPECT_EQ(Child<engine::UIInput>(bar, u"Size/OutSetting/Outer/InputField")->InputText(), apply ? "210" : "200");
        if (!apply) continue;
        // Stone and band were changed in the page one after the other, but a single undo has to
        // take back both.
        Undo();
        EXPECT_EQ(Manager().GetSceneInfo(), before);
    }

    // The editor shows a new stone in the centre as it will lie in the room.
    dynamic_cast<patterns::Pattern&>(*pattern).AdaptHp(true);
    Press(bar, "Toggle_Edit");
    page = View(ui::HpProcessViewUI());
    page->findChildren<tools::ItemProcessProdcutSelect*>()[0]->SetData(Stone("5223"));
    Settle();
    // The model shown in the editor hangs on the parent of the camera's node. Its texture
    // coordinates are kept before applying, because that closes the page.
    const Node* model = Child<engine::CameraView>(page, u"Bg/ComposeImg")->GetCamera()->GetNode()->ParentNode();
    const auto previewed = Uv(engine::ComponentsBelow<ReviseMesh>(model)[0]);
    Press(page, "Bg/Bottom/Button_Apply");
    Settle();
    EXPECT_EQ(Uv(pattern->Centre()), previewed);

    // Bands that are wider than a new pattern has room for stay as they are.
    pattern->SetSize(5000, 4000);
    // The size comes first: these bands take 2 * (460 + 410 + 410) = 2560 from each side, more
    // than the 1600 by 1400 from before could hold.
    pattern->InputOutter(460);
    pattern->InputMiddle(410);
    pattern->InputInner(410);
    Press(bar, "Toggle_Edit");
    page = View(ui::HpProcessViewUI());
    testing_ui::Look("pattern-editor-wide");
    page->findChildren<tools::ItemProcessProdcutSelect*>()[3]->SetData(Stone("5223"));
    Press(page, "Bg/Bottom/Button_Apply");
    EXPECT_EQ(pattern->Data().outSquareWidth, 460);
    EXPECT_EQ(pattern->Data().outSquareWidth3, 410);
}

TEST_F(PatternPages, AModelTakesTypedSizesByItsCentre) {
    ASSERT_EQ(util::FileUtil::ExtractZipFile(STONE_WORLD "/files/border/502/502.zip", {},
                                             util::Util::GetWaveGuidePath("502")),
              "");
    Open("1002");
    // The files of the model must be unpacked by now, since laying it needs them.
    Put(OperateType::SINGLE, Case("502", BoardType::WAVE_GUIDE_MODEL, 2400));
    HpBase* pattern = Manager().SelectedHp();
    auto width = Child<engine::UISlider>(bar, u"Size/Sliders/Width/Slider");
    ASSERT_TRUE(width->isVisible());
    width->SetValue(2600);
    EXPECT_EQ(pattern->Data().width, 2600);
    // Selecting this piece takes the slider away and leaves the size as plain text. It shows that
    // the slider changed the width alone: 2600 by the original 2400.
    Manager()._operateSystem.Change2Selected(pattern, Pieces(pattern)[0]);
    EXPECT_FALSE(width->isVisible());
    EXPECT_EQ(Text(bar, "Size/Text"), "宽度：2600mm    高度：2400mm");
}

TEST_F(PatternPages, SetAPatternInAllWays) {
    Open("1002");
    Put(OperateType::Hp, Info(HpType::Three));
    HpBase* pattern = Manager().SelectedHp();
    // A known stone in the centre, to be found again after the kind has changed.
    pattern->ApplyProduct(*pattern->Centre(), Stone("5219"));
    Settle();
    const QQuickItem* size = Child(bar, u"Size");
    const QVector2D panel = engine::Screen::FromItem(size->boundingRect().center(), size);
    EXPECT_TRUE(engine::Pointers::IsOverInterface(panel));
    engine::Events::Broadcast(scene::ProductViewsPopUp, false);
    EXPECT_FALSE(engine::Pointers::IsOverInterface(panel)) << "a stone that is dragged there falls on the floor";
    engine::Events::Broadcast(scene::ProductViewsPopUp, true);
    LookEverywhere("pattern-size");
    {
        const float width = pattern->Data().width;
        // Sizes are in millimetres and the room is in metres, so width / 2000 is half the width.
        // The point lies 8 cm inside the left edge: for a width of 3000 at x = -1.42. Pulling it
        // 0.3 to the left must widen the pattern.
        const QVector3D side = GetNode(pattern)->ToWorld({0.08f - width / 2000, 0, 0});
        Fingertip finger(Shown(side));
        finger.To(Shown(side - GetNode(pattern)->Right() * 0.3f));
        EXPECT_GT(pattern->Data().width, width);
        EXPECT_EQ(Text(bar, "Size/Text/Width_Ifd"), QString::number(int(pattern->Data().width)));
        Fingertip::Cancel();
    }
    Press(bar, "Size/Button_Tune");
    ui::BaseView* page = View(ui::HpSettingViewUI());
    ASSERT_TRUE(page);
    EXPECT_FALSE(Child(bar, u"Size")->isVisible());

    Press(page, "Bg/Viewport/Content/EdgesGroup/Outer/Button_Add");
    Press(page, "Bg/Viewport/Content/Group/Toggle_Hp2");
    EXPECT_EQ(Manager().SelectedHp()->Data().cornerWidth, 210) << "the border is as wide as the band was";
    EXPECT_FALSE(Child(bar, u"Toggle_Edit")->isVisible()) << "it is of no scheme";
    Undo();
    Pass(0.5);
    EXPECT_TRUE(View(ui::HpSettingViewUI())) << "another kind can be tried at once";
    // Undo brings back the same object and not a copy of it, so the pointer from before is valid
    // again.
    ASSERT_EQ(Manager().SelectedHp(), pattern);
    UndoRedoMgr::Instance().Redo();
    Pass(0.5);
    ASSERT_TRUE(Manager().SelectedHp());
    EXPECT_EQ(Manager().SelectedHp()->Data().type, HpType::Two);
    Press(page, "Bg/Viewport/Content/Group/Toggle_Hp5");
    pattern = Manager().SelectedHp();
    ASSERT_TRUE(pattern);
    EXPECT_EQ(pattern->Data().type, HpType::Five);
    EXPECT_EQ(pattern->Centre()->Board().id, "5219") << "stones stay with their places";
    EXPECT_EQ(Manager()._hpList.size(), 1u);
    // A second tap on the chosen kind must not switch it off, as there would be no kind left.
    Press(page, "Bg/Viewport/Content/Group/Toggle_Hp5");
    EXPECT_TRUE(Child<engine::UIToggle>(page, u"Bg/Viewport/Content/Group/Toggle_Hp5")->IsOn()) << "it still is one";
    Press(page, "Bg/Viewport/Content/EdgesGroup/Inner/Button_Add");
    EXPECT_EQ(pattern->Data().outSquareWidth3, 210);
    Press(page, "Bg/Viewport/Content/SizeSetting/Toggle_EqualRatio");
    // The value climbs from 3000 to 3500 at step 50 and returns to 3000 at step 100. If height
    // were rounded anew from the last result each time, small errors would add up and the square
    // would be lost.
    for (int step = 0; step <= 100; ++step)  // as a finger goes there and back
        Child<engine::UISlider>(page, u"Bg/Viewport/Content/SizeSetting/Slider_width")
            ->SetValue(3000 + 10 * std::min(step, 100 - step));
    EXPECT_EQ(pattern->Data().width, 3000);
    EXPECT_EQ(pattern->Data().height, 3000) << "a square stays one";
    LookEverywhere("pattern-settings");

    const records::ApplyBoard board = pattern->Centre()->Board();
    Press(page, "Bg/Viewport/Content/TillingType/Toggle_Adapt");
    // The centre takes the width of its board, and the three bands lie on both sides of it: outer
    // 210, middle 200, inner 210, together 1240 more than the board.
    EXPECT_EQ(pattern->Data().width, board.width + 2 * (210 + 200 + 210));
    EXPECT_EQ(pattern->Data().schemeType, SchemeType::StretchAll);
    Undo();
    EXPECT_EQ(pattern->Data().width, 3000);
    EXPECT_EQ(Text(page, "Bg/Viewport/Content/SizeSetting/InputField_Width"), "3000") << "and so it says";

    Press(page, "Bg/Bottom/Button_Clone");
    HpBase* copy = Manager().SelectedHp();
    ASSERT_NE(copy, pattern);
    // Cloning selects the copy, so the original has to be selected again before it can be brought
    // to the top. Height in the room decides what lies above.
    Manager()._operateSystem.Change2Selected(pattern, pattern->Centre());
    const float below = GetNode(copy)->Position().y();
    Press(page, "Bg/Bottom/Button_Topping");
    EXPECT_GT(GetNode(pattern)->Position().y(), GetNode(copy)->Position().y());
    Undo();
    EXPECT_EQ(GetNode(copy)->Position().y(), below);

    Press(page, "Bg/Viewport/Content/Group/Toggle_Hp1");
    // Too small for three bands of 200, which would need 1200 on each side. The bands must shrink
    // to fit, here to 87.
    Manager().SelectedHp()->SetSize(900, 700);
    Press(page, "Bg/Viewport/Content/Group/Toggle_Hp5");
    EXPECT_EQ(Manager().SelectedHp()->Data().type, HpType::Five);
    EXPECT_EQ(Manager().SelectedHp()->Data().outSquareWidth, 87) << "as wide as there is room";
    Press(page, "Bg/Viewport/Content/Group/Toggle_Hp1");
    // Both sides keep their ratio, and the side that meets a limit first stops the other. 9000
    // wide at 1:3 would be 27000 high, so it ends at 3333 by 9999. 50 high would leave a width
    // near 17, so the width stays at 50 and the height at 150. 60 wide at 3130:1000 would be 19
    // high; with 50 the width is 156.5, rounded to 157.
    struct {
        QSize before;
        const char* slider;
        int to;
        QSize after;
    } drags[] = {{{1000, 3000}, "Slider_width", 9000, {3333, 9999}},
                 {{1000, 3000}, "Slider_height", 50, {50, 150}},
                 {{3130, 1000}, "Slider_width", 60, {157, 50}}};
    for (const auto& drag : drags) {
        pattern = Manager().SelectedHp();
        // Sets the ratio for the slider that follows; equal ratio is still switched on from the
        // earlier press.
        pattern->SetSize(float(drag.before.width()), float(drag.before.height()));
        Child<engine::UISlider>(page, QStringLiteral("Bg/Viewport/Content/SizeSetting/%1").arg(drag.slider))
            ->SetValue(drag.to);
        EXPECT_EQ(QSize(int(pattern->Data().width), int(pattern->Data().height)), drag.after)
            << "with equal ratio no side leaves its own slider";
    }
    // The copy made above stays in the room, but it is not selected, so the page has to close.
    Press(page, "Bg/Bottom/Button_Delete");
    EXPECT_EQ(Manager()._hpList.size(), 1u);
    EXPECT_FALSE(View(ui::HpSettingViewUI())) << "nothing is left to set";
}

}  // namespace
