/*
 * Checks the order in which the view manager creates, refreshes, hides and closes pages, and then
 * the boxes and toasts that appear on the overlay above them. The pages write their lifecycle
 * calls into one shared list, which the tests compare as a whole. Manager and overlay outlive a
 * single test, so pages are closed in TearDown and the tests of boxes end with an empty overlay.
 */
#include <QtTest/QTest>

#include "engine/core/Inject.h"
#include "engine/ui/Keyboard.h"
#include "engine/ui/Templates.h"
#include "testing/Testing.h"
#include "ui/OpenCmd.h"
#include "ui/Register.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;
using namespace testing_ui;
using namespace ui;

namespace {

// Stands in for the pages that the tests open; its template is given to several view types.
class TestPage : public BaseView {
    Q_OBJECT
 public:
    // What the page is given can be read here already, while UI() is still null. A page that needs
    // its entry has to wait for a later call.
    void OnCreate() override {
        log << objectName() + " create";
        EXPECT_FALSE(UI());
        word = Given<QString>();
    }
    void OnExit(const BaseUI& ui) override {
        log << objectName() + " exit";
        BaseView::OnExit(ui);
    }
    void OnRefresh() override { log << objectName() + " refresh"; }
    void OnActive() override { log << objectName() + " on"; }
    void OnInactive() override { log << objectName() + " off"; }
    // Shared by all pages, so that it shows the order between them too. It survives a test and is
    // therefore cleared in SetUp.
    static inline QStringList log;
    QString word;
};

// Its entry comes after "create" and "on", so a mediator meets a page that is already active.
class PageMediator : public MediatorOf<TestPage> {
    void OnRegister() override { TestPage::log << View()->objectName() + " mediator"; }
};

using LowA = ViewUI<"UI/Test/PageA", UIPriority::ONE>;
using MidB = ViewUI<"UI/Test/PageB", UIPriority::TWO>;
using HighC = ViewUI<"UI/Test/PageC", UIPriority::FOUR>;
using HighB = ViewUI<"UI/Test/PageB", UIPriority::FOUR>;
// Carries a number and a text, which OpenCmd hands to the page that it opens.
struct LowASignal2Cmd : Signal<int, QString> {};

class Views : public testing::Test {
 protected:
    void SetUp() override {
        Register();
        Templates::Register<TestPage>("TestPage");
        TestStage();
        context.BindView<TestPage, PageMediator>();
        TestPage::log.clear();
    }
    // LowA lies in the lowest layer used here, so closing from there upwards leaves the manager
    // empty for the next test.
    void TearDown() override { manager.CloseHighPriority(LowA()); }
    // Looks a page up by its view type alone and gives null if it isn't open.
    BaseView* Find(const BaseUI& page) { return UIManager::Instance().ContainsKey(page.ViewType); }
    Context context;
    ViewManager& manager = ViewManager::Instance();
};

}  // namespace

TEST_F(Views, OpeningClosesItsOwnLayerAndAbove) {
    manager.Open(LowA());
    manager.Open(MidB());
    manager.Open(HighC());
    TestPage::log.clear();
    // PageC lies above and goes first, then the old PageB, and only then is the new one created.
    // PageA is below and stays untouched. For each page that goes, "exit" comes before "off".
    BaseView* again = manager.Open(MidB());
    EXPECT_EQ(TestPage::log, QStringList({"PageC exit", "PageC off", "PageB exit", "PageB off", "PageB create",
                                          "PageB on", "PageB mediator"}));
    EXPECT_EQ(manager.GetLastView(), MidB().ViewType);
    EXPECT_TRUE(Find(LowA())->isVisible());
    // The last child is drawn on top of its siblings.
    EXPECT_EQ(again->parentItem()->childItems().last(), again);
    manager.Close(again);
    EXPECT_FALSE(Find(MidB()));
    EXPECT_TRUE(Find(LowA()));
}

TEST_F(Views, APageHasWhatItIsGivenAndNothingOfTheLastOne) {
    context.BindCommands<LowASignal2Cmd, OpenCmd<LowA>>();
    Inject<LowASignal2Cmd>()->Dispatch(3, "stone");
    // Looks the page up on each call, because the second Open replaces it and a kept pointer would
    // dangle.
    const auto page = [this] { return static_cast<TestPage*>(Find(LowA())); };
    EXPECT_EQ(page()->word, "stone");
    EXPECT_EQ(page()->Given<int>(), 3);
    manager.Open(LowA(7));
    // Only a number was given this time. The text is empty because "stone" went with the first
    // page.
    EXPECT_EQ(page()->word, "");
    EXPECT_EQ(page()->Given<int>(), 7);
}

TEST_F(Views, HiddenPagesComeBack) {
    manager.Open(LowA());
    // The flag hides what lies below, and the same flag on Close shows it again. OpenHideLast and
    // CloseShowLast do this without a flag, and HideLowPriority does it without opening anything.
    manager.Open(MidB(), true);
    EXPECT_FALSE(Find(LowA())->isVisible());
    manager.Close(Find(MidB()), true);
    EXPECT_TRUE(Find(LowA())->isVisible());
    manager.OpenHideLast(HighC());
    EXPECT_FALSE(Find(LowA())->isVisible());
    manager.CloseShowLast(Find(HighC()));
    EXPECT_TRUE(Find(LowA())->isVisible());
    manager.HideLowPriority(BaseUI());
    EXPECT_FALSE(Find(LowA())->isVisible());
    manager.HideLowPriority(BaseUI(), false);
    EXPECT_TRUE(Find(LowA())->isVisible());
}

TEST_F(Views, ALivingInstanceIsRefreshed) {
    manager.Open(MidB());
    TestPage::log.clear();
    // HighB names the same page as MidB in a higher layer. The living page is refreshed instead of
    // created, nothing is returned, and it keeps the priority TWO that it was opened with.
    EXPECT_EQ(manager.Open(HighB()), nullptr);
    EXPECT_EQ(TestPage::log, QStringList({"PageB refresh"}));
    EXPECT_EQ(Find(MidB())->UI()->Priority, UIPriority::TWO);
}

TEST_F(Views, AMissingTemplateLeavesNoEntry) {
    manager.Open(LowA());
    // Drops earlier messages, so that the comparison below sees just the one about the template.
    TakeLog();
    EXPECT_EQ(manager.Open(ViewUI<"UI/Test/Nowhere", UIPriority::TWO>()), nullptr);
    EXPECT_EQ(TakeLog(), QStringList({"no template \"UI/Test/Nowhere\""}));
    EXPECT_EQ(manager.GetLastView(), LowA().ViewType);
}

// Qt keeps compiled templates on the device and knows them by their time. With times of their own, they would outlast
// an update of the templates that they are made of.
TEST_F(Views, TemplatesAreAsOldAsTheProgram) {
    const QFileInfo page(":/UI/Shared/CellList.qml");
    EXPECT_TRUE(page.exists() && !page.lastModified().isValid());
}

TEST_F(Views, AMessageIsShownOnceUntilItIsAnswered) {
    int confirmed = 0;
    TipsBox* box = TipsBox::CreatTipbox("没有网络", "提示", [&] { ++confirmed; });
    // The same text while the box is open gives the same box, and the second callback is dropped;
    // otherwise the count at the end would not be 1.
    EXPECT_EQ(TipsBox::CreatTipbox("没有网络", {}, [&] { confirmed += 10; }), box);
    Pass(0.3);
    Shot("box-one");
    // A retry that fails at once shows the same message again.
    TipsBox* second = nullptr;
    // The callback runs when the box no longer counts as open, so the same text gives a new box.
    TipsBox* retry = TipsBox::CreatTipbox(
        "失败", {}, [&] { second = TipsBox::CreatTipbox("失败"); }, [] {});
    Tap(Child(retry, u"Content/Button_Confirm"));
    ASSERT_TRUE(second);
    EXPECT_NE(second, retry);
    Tap(Child(second, u"Content/Button_Confirm"));
    Tap(Child(box, u"Content/Button_Confirm"));
    EXPECT_EQ(confirmed, 1);
    EXPECT_TRUE(TestStage().Overlay()->childItems().isEmpty());

    // Another box that is answered meanwhile does not change that.
    TipsBox* hint =
        TipsBox::CreatMessage(TipsBoxType::USER_LOGINHINT, {}, {}, [&] { box = TipsBox::CreatTipbox("没有网络"); });
    Pass(0.3);
    Tap(Child(hint, u"Content/Button_Confirm"));
    EXPECT_EQ(TipsBox::CreatTipbox("没有网络"), box);
    Destroy(box);
}

TEST_F(Views, AnInputBoxWantsAText) {
    QString name;
    TipsBox* box = TipsBox::CreateInputTipsBox(
        "名称修改", "", [&](const QString& text) { name = text; }, [] {});
    Pass(0.3);
    QQuickItem* confirm = Child(box, u"Content/Button_InputConfirm");
    // Without a text the button does nothing and the box stays.
    Tap(confirm);
    EXPECT_EQ(TestStage().Overlay()->childItems().size(), 1);
    Tap(Child(box, u"Content/InputField_Message"));
    Type("湖景三居");
    // The keyboard of a tablet covers the lower half, but never the box.
    const double free = TestStage().Canvas()->height() * 0.45;
    PretendKeyboard(TestStage().Canvas()->height() - free);
    Pass(0.6);
    Shot("box-input");
    EXPECT_LT(confirm->mapRectToItem(TestStage().Canvas(), confirm->boundingRect()).bottom(), free);
    PretendKeyboard(-1);
    Pass(0.6);
    QTest::keyClick(&TestStage(), Qt::Key_Return);  // does what the button does
    EXPECT_EQ(name, "湖景三居");
    EXPECT_TRUE(TestStage().Overlay()->childItems().isEmpty());
}

TEST_F(Views, AToastSlidesInAndGoes) {
    Tips::Create(TipsType::MESSAGE_HINT, "第一条");
    // A new toast takes the place of the one before it, so the overlay holds one and not two.
    Tips* toast = Tips::Create(TipsType::MESSAGE_HINT, "请先选择材质");
    Pass(1.1);
    EXPECT_EQ(TestStage().Overlay()->childItems().size(), 1);
    EXPECT_NEAR(Child(toast, u"Content")->y(), 62, 0.5);
    Shot("toast");
    // Nobody taps it; it leaves by itself.
    Pass(7);
    EXPECT_TRUE(TestStage().Overlay()->childItems().isEmpty());
}

#include "ViewManagerTest.moc"
