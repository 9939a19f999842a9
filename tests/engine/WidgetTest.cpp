#include <QDir>
#include <QQmlComponent>
#include <QQuickWindow>
#include <QtTest/QTest>

#include "engine/core/Object.h"
#include "engine/ui/Templates.h"
#include "engine/ui/Widgets.h"
#include "testing/Testing.h"

using namespace engine;
using namespace testing_ui;

namespace {

// A page with one widget, or a few, that goes with its test.
class Widgets : public testing::Test {
 protected:
    template <class T>
    T* Make(const char* name, QVariantMap properties = {}, QQuickItem* parent = nullptr) {
        if (!properties.contains(QStringLiteral("x")))
            properties[QStringLiteral("x")] = 400, properties[QStringLiteral("y")] = 300;
        return Templates::Create<T>(QStringLiteral("UI/Widgets/") + QLatin1String(name), parent ? parent : _page,
                                    properties);
    }
    void SetUp() override {
        _page = new QQuickItem(TestStage().Canvas());
        _page->setSize(TestStage().Canvas()->size());
    }
    void TearDown() override {
        Destroy(_page);
        Pass(0.1);
        EXPECT_EQ(TakeLog(), QStringList());
    }
    QQuickItem* _page = nullptr;
};

QPointF Centre(QQuickItem* item) {
    return item->mapToScene(item->boundingRect().center());
}

}  // namespace

TEST_F(Widgets, OpenWithoutAWarning) {
    // These need the widget that they belong to.
    const QStringList parts{"Theme.qml", "ToolFace.qml", "DropdownList.qml", "PictureIcon.qml", "TopButton.qml"};
    for (const QString& file : QDir(QStringLiteral(":/UI/Widgets")).entryList()) {
        if (parts.contains(file)) continue;
        EXPECT_TRUE(Templates::Create(QStringLiteral("UI/Widgets/") + file.chopped(4), _page)) << file.toStdString();
        EXPECT_EQ(TakeLog(), QStringList()) << file.toStdString();
    }
    Pass(0.1);
}

// Otherwise a user who swipes back on Android would lose the room that is open.
TEST_F(Widgets, TheBackKeyIsTaken) {
    QKeyEvent back(QEvent::KeyPress, Qt::Key_Back, Qt::NoModifier);
    back.ignore();
    QCoreApplication::sendEvent(&TestStage(), &back);
    EXPECT_TRUE(back.isAccepted());
}

TEST(Missing, ThingsAreOneLogLineWithTheirFullName) {
    QQuickItem page;
    page.setObjectName("LoginView");
    for (int again = 0; again < 2; ++again) {
        EXPECT_FALSE(Child<UIButton>(&page, u"Frame/Button_Ok"));
        EXPECT_FALSE(Templates::Create("UI/Login/Gone", &page));
    }
    EXPECT_FALSE(Texture::FromFile(":/Colors/gone.png"));
    const QStringList log = TakeLog();
    ASSERT_EQ(log.size(), 3);
    EXPECT_TRUE(log[0].contains("LoginView") && log[0].contains("Frame/Button_Ok"));
    EXPECT_TRUE(log[1].contains("UI/Login/Gone"));
    EXPECT_TRUE(log[2].contains(":/Colors/gone.png"));
}

TEST_F(Widgets, ButtonClicksOnlyWhereAFingerMeansIt) {
    auto button = Make<UIButton>("UIButton", {{"text", "保存"}, {"kind", "main"}});
    int clicks = 0;
    button->SetOnClick([&] { ++clicks; });
    Tap(button);
    EXPECT_EQ(clicks, 1);

    {
        Fingertip finger(Centre(button));
        EXPECT_TRUE(button->Pressed());
        finger.To(Centre(button) + QPointF(0, 200));
        EXPECT_FALSE(button->Pressed());
    }
    EXPECT_EQ(clicks, 1) << "slid off";

    auto page = Make<UIButton>("UIButton", {{"width", 1500}, {"height", 1000}});
    page->SetOnClick([&] { clicks += 10; });
    TapAt(Centre(page));
    EXPECT_EQ(clicks, 11);
    Fingertip(Centre(page)).To(Centre(page) + QPointF(200, 0));
    EXPECT_EQ(clicks, 11) << "a swipe is no tap";
    {
        Fingertip first(Centre(page) - QPointF(50, 0)), second(Centre(page) + QPointF(50, 0));
        first.To(Centre(page) - QPointF(200, 0));
        second.To(Centre(page) + QPointF(200, 0));
        first.Up();
    }
    EXPECT_EQ(clicks, 11) << "nor are two fingers that come up one after the other";
    clicks = 1;
    Destroy(page);
    See();

    const Fingertip taken(Centre(button));
    Fingertip::Cancel();
    EXPECT_FALSE(button->Pressed());
    EXPECT_EQ(clicks, 1) << "somebody called";

    // A disabled button takes the press, so that nothing below it reacts.
    auto below = Make<UIButton>("UIButton", {{"z", -1}});
    below->SetOnClick([&] { clicks += 100; });
    button->SetInteractable(false);
    Tap(button);
    button->SetInteractable(true);
    button->SetBusy(true);
    Tap(button);
    EXPECT_EQ(clicks, 1);

    // A button may remove itself and its page.
    button->SetBusy(false);
    button->SetOnClick([&] { Destroy(button); });
    Tap(button);
    Tap(below);
    EXPECT_EQ(clicks, 101);
}

TEST_F(Widgets, AQuickSecondTapDoesNotReachWhatTheFirstHasBrought) {
    auto below = Make<UIButton>("UIButton"), above = Make<UIButton>("UIButton");
    int clicks = 0;
    below->SetOnClick([&] { ++clicks; });
    const auto tap = [at = Centre(below)] { Fingertip finger(at); };
    above->SetActive(false);
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"another caption", [&] { below->SetText(QStringLiteral("取消")); }},
        {"uncovered", [&] { above->SetActive(false); }},
        {"slid away", [&] { above->setX(below->x() + 600); }}};
    for (const auto& [what, bring] : cases) {
        SCOPED_TRACE(what);
        tap();
        Pass(1);  // a slow device
        bring();
        clicks = 0;
        tap();
        Pass(0.2);
        tap();
        EXPECT_EQ(clicks, 0);
        Pass(0.3);
        tap();
        tap();
        EXPECT_EQ(clicks, 2) << "both were meant for it";
        above->SetActive(true);
    }
}

TEST_F(Widgets, ButtonTellsALongPress) {
    auto button = Make<UIButton>("UIButton", {{"text", "方案"}});
    QString heard;
    button->SetOnClick([&] { heard += "c"; });
    See();  // the button has appeared where the last test tapped
    const auto press = [&](double seconds) {
        Fingertip finger(Centre(button));
        Pass(seconds);
        finger.Up();
        Pass(1);
        return std::exchange(heard, {});
    };
    EXPECT_EQ(press(0.8), "c");
    button->SetOnLongClick([&] { heard += "l"; });
    EXPECT_EQ(press(0.5), "c");
    EXPECT_EQ(press(0.7), "l");
    button->SetOnLongClick({});
    button->setProperty("repeating", true);
    EXPECT_EQ(press(0.5), "c");
    EXPECT_GE(press(0.93).size(), 3) << "it repeats";
}

TEST_F(Widgets, GroupHoldsOneChoice) {
    auto group = new ToggleGroup(_page);
    QStringList told;
    std::vector<UIToggle*> chips;
    for (int i = 0; i < 3; ++i) {
        chips.push_back(
            Make<UIToggle>("Chip", {{"x", 100 + 200 * i}, {"y", 100}, {"text", QString::number(i)}}, group));
        chips[i]->SetOnCheck([&told, i](bool on) { told << QString::number(i) + (on ? u'+' : u'-'); }, i == 0);
    }
    auto free = Make<UIToggle>("Switch", {{"x", 100}, {"y", 300}}, group);
    free->SetCheck(true);
    EXPECT_EQ(told, QStringList());  // the state that comes with the callback is not told

    Tap(chips[2]);
    EXPECT_EQ(told, QStringList({"0-", "2+"}));
    EXPECT_EQ(group->Selected(), chips[2]);
    told.clear();

    Tap(chips[2]);
    EXPECT_EQ(told, QStringList()) << "the choice stays";
    chips[1]->SetCheck(true, true);
    EXPECT_EQ(told, QStringList({"2-"})) << "set silently; the other one goes off as ever";
    EXPECT_EQ(group->On(), std::vector<UIToggle*>{chips[1]});
    told.clear();

    group->setProperty("allowNone", true);
    Tap(chips[1]);
    EXPECT_EQ(told, QStringList({"1-"}));
    EXPECT_EQ(group->Selected(), nullptr);
    EXPECT_TRUE(free->IsOn());
}

TEST_F(Widgets, ChineseTextIsComposedInAField) {
    auto input = Make<UIInput>("UIInput", {{"placeholder", "搜索石材"}, {"icon", "search"}});
    QStringList told;
    int taps = 0;
    input->SetOnValueChanged([&](const QString& text) { told << text; });
    input->SetOnEndEidt([&](const QString& text) { told << "end " + text; });
    input->BindSelectEvent([&] { ++taps; });
    Tap(input);
    ASSERT_TRUE(input->Focused());
    EXPECT_EQ(taps, 1);

    QInputMethodEvent composing(QStringLiteral("ya ma"), {});
    QCoreApplication::sendEvent(TestStage().activeFocusItem(), &composing);
    EXPECT_EQ(told, QStringList());
    EXPECT_FALSE(input->property("empty").toBool()) << "the placeholder must make room";
    QInputMethodEvent commit;
    commit.setCommitString(QStringLiteral("亚马逊"));
    QCoreApplication::sendEvent(TestStage().activeFocusItem(), &commit);
    Type(QStringLiteral("绿"));
    EXPECT_EQ(told, QStringList({"亚马逊", "亚马逊绿"}));
    told.clear();

    input->SetInputText(QStringLiteral("白"), true);
    EXPECT_EQ(told, QStringList());
    // A tap elsewhere ends the editing before it does its own work.
    auto button = Make<UIButton>("UIButton", {{"x", 400}, {"y", 700}});
    button->SetOnClick([&] { told << QStringLiteral("click"); });
    Tap(button);
    EXPECT_EQ(told, QStringList({"end 白", "click"}));
    EXPECT_FALSE(input->Focused());
    told.clear();
    const Fingertip thumb({3, 480});
    input->SetFocused(true);
    Tap(button);
    EXPECT_EQ(told, QStringList({"end 白", "click"})) << "beside another finger";
}

TEST_F(Widgets, FieldKeepsItsLimits) {
    struct {
        const char* characters;
        int length;
        QString set, typed, expected;
    } const cases[] = {
        {"0-9", 11, "", "138-0013 8000", "13800138000"},
        {"0-9", 4, "12", "3456", "1234"},
        {"", 3, "大理石板", "", "大理石"},
        {"0-9.", 0, "1.5m", "5x", "1.55"},
    };
    for (const auto& c : cases) {
        auto input = Make<UIInput>("UIInput", {{"characters", c.characters}, {"maximumLength", c.length}});
        input->SetError(QStringLiteral("错误"));
        input->SetInputText(c.set);
        input->SetFocused(true);
        Type(c.typed);
        EXPECT_EQ(input->InputText(), c.expected);
        EXPECT_EQ(input->Error(), QString()) << "gone with the text that it spoke of";
        Destroy(input);
    }
}

TEST_F(Widgets, SliderFollowsTheFinger) {
    // The slider is in a page that scrolls, which must not take a sideways finger.
    QQmlComponent component(&Templates::Engine());
    component.setData(
        "import QtQuick\nFlickable { width: 2000; height: 1000; contentWidth: 4000; contentHeight: 4000 }", {});
    auto area = qobject_cast<QQuickItem*>(component.create());
    area->setParent(_page);
    area->setParentItem(_page);
    auto content = area->property("contentItem").value<QQuickItem*>();
    auto slider =
        Make<UISlider>("UISlider", {{"from", 50}, {"to", 1050}, {"step", 10}, {"value", 300}, {"width", 544}}, content);
    ASSERT_EQ(slider->Value(), 300);
    std::vector<double> told;
    slider->SetOnValueChanged([&](double value) { told.push_back(value); });
    // The track is 500 long: 2 mm a unit.
    Drag(slider, {22 + 125, 44}, {250, 30});
    EXPECT_NEAR(slider->Value(), 800, 10);
    EXPECT_EQ(std::fmod(slider->Value(), 10), 0);
    EXPECT_TRUE(std::is_sorted(told.begin(), told.end()));
    EXPECT_EQ(std::adjacent_find(told.begin(), told.end()), told.end()) << "told only of changes";
    told.clear();
    Drag(slider, {22 + 375, 44}, {10, -200});
    EXPECT_EQ(told, std::vector<double>()) << "that finger scrolls the page";
    EXPECT_GT(area->property("contentY").toDouble(), 50);

    // A finger that the system takes away has changed nothing, and the next one scrolls again.
    area->setProperty("contentY", 0);
    slider->SetValue(300, true);
    {
        Fingertip finger(slider->mapToScene({22 + 125, 44}));
        finger.To(slider->mapToScene({22 + 375, 44}));
        EXPECT_GT(slider->Value(), 500);
        Fingertip::Cancel();
    }
    EXPECT_EQ(slider->Value(), 300);
    Drag(slider, {22 + 375, 44}, {10, -200});
    EXPECT_EQ(slider->Value(), 300);
    EXPECT_GT(area->property("contentY").toDouble(), 50);
    told.clear();

    slider->SetValue(600, true);
    slider->SetSliderValue(1.5);
    slider->SetSliderValue(2);
    EXPECT_EQ(told, std::vector<double>{1050});
    EXPECT_EQ(slider->SliderValue(), 1);
}

// Two thumbs on the keys of a pad, or one that rests at the edge.
TEST_F(Widgets, EachFingerHasItsOwnButton) {
    QString typed;
    std::vector<QPointF> keys;
    for (int i = 0; i < 4; ++i) {
        auto key = Make<UIButton>("UIButton", {{"x", 200 + 300 * i}, {"y", 300}, {"width", 200}});
        key->SetOnClick([&typed, i] { typed += QString::number(i); });
        keys.push_back(Centre(key));
    }
    std::optional<Fingertip> left(std::in_place, keys[0]), right(std::in_place, keys[1]);
    left.reset();
    left.emplace(keys[2]);
    right.reset();
    Pass(0.1);
    right.emplace(keys[2]);
    left.reset();
    right.reset();
    EXPECT_EQ(typed, "0122") << "even the same one";
    left.emplace(keys[3]);
    Pass(1.1);
    TapAt(keys[1]);
    left.reset();
    EXPECT_EQ(typed, "01221") << "a thumb that only held the device taps nothing when it leaves";
    typed.chop(1);

    QQmlComponent ground(&Templates::Engine());
    ground.setData("import QtQuick\nMouseArea { y: 1000; width: 2000; height: 500 }", {});
    auto dim = qobject_cast<QQuickItem*>(ground.create());
    dim->setParent(_page);
    dim->setParentItem(_page);
    left.emplace(keys[3]);
    TapAt(keys[0]);
    dim->setY(0);
    left.reset();
    dim->setY(1000);
    EXPECT_EQ(typed, "01220") << "what the other one has opened lies over its key";
    typed.chop(1);
    const Fingertip resting(Centre(dim));
    TapAt(keys[1]);
    EXPECT_EQ(typed, "01221");
    auto slider = Make<UISlider>("UISlider", {{"x", 200}, {"y", 600}, {"width", 544}});
    Drag(slider, {22, 44}, {250, 0});
    EXPECT_NEAR(slider->SliderValue(), 0.5, 0.02);
    {
        Fingertip first(slider->mapToScene({272, 44}));
        first.To(slider->mapToScene({372, 44}));
        const Fingertip third(slider->mapToScene({450, 44}));
        first.To(slider->mapToScene({397, 44}));
    }
    EXPECT_NEAR(slider->SliderValue(), 0.75, 0.02) << "whatever else comes";
    dim->setY(0);
    TapAt(keys[1]);
    EXPECT_EQ(typed, "01221") << "it lies below the ground";
}

TEST_F(Widgets, TwoFingersAtOnceAreOneTap) {
    int count = 0;
    auto button = Make<UIButton>("UIButton", {{"width", 300}});
    button->SetOnClick([&] { ++count; });
    std::vector<Control*> controls{button};
    for (const char* name : {"Switch", "TickBox", "Chip"}) {
        auto toggle = Make<UIToggle>(name, {{"x", 400}, {"y", 300 + 150 * int(controls.size())}});
        toggle->SetOnCheck([&](bool) { ++count; });
        controls.push_back(toggle);
    }
    for (Control* control : controls) {
        See();
        {
            Fingertip first(Centre(control) - QPointF(8, 0)), second(Centre(control) + QPointF(8, 0));
            first.Up();
        }
        EXPECT_EQ(std::exchange(count, 0), 1) << control->metaObject()->className();
    }
}

TEST_F(Widgets, AMouseDoesWhatAFingerDoes) {
    auto button = Make<UIButton>("UIButton");
    auto slider = Make<UISlider>("UISlider", {{"x", 400}, {"y", 500}, {"width", 544}});
    QStringList told;
    button->SetOnClick([&] { told << QStringLiteral("click"); });
    slider->SetOnValueChanged([&](double) { told << QStringLiteral("value"); });
    const struct {
        const char* what;
        QQuickItem* item;
        QPoint by;
        QStringList expected;
    } cases[] = {
        {"click", button, {}, {"click"}},
        {"slid off", button, {0, 300}, {}},
        {"dragged", slider, {20, 0}, {"value"}},
    };
    for (const auto& c : cases) {
        const QPoint at = Centre(c.item).toPoint();
        QTest::mouseMove(&TestStage(), at + QPoint(0, 100));
        QTest::mousePress(&TestStage(), Qt::LeftButton, {}, at);
        if (!c.by.isNull()) QTest::mouseMove(&TestStage(), at + c.by, 16);
        QTest::mouseRelease(&TestStage(), Qt::LeftButton, {}, at + c.by);
        EXPECT_EQ(std::exchange(told, {}), c.expected) << c.what;
    }
}

TEST_F(Widgets, DropdownChoosesFromItsList) {
    // The dropdown is at the foot of the page, where there is no room for its list below it.
    auto dropdown = Make<Dropdown>("Dropdown", {{"x", 1900}, {"y", 1440}, {"caption", "类别："}});
    dropdown->SetOptions({{"全部"}, {"大理石"}, {"玉石", true}});
    std::vector<int> told;
    dropdown->SetOnValueChanged([&](int index) { told.push_back(index); });
    EXPECT_EQ(dropdown->Value(), 0);

    Tap(dropdown);
    ASSERT_TRUE(dropdown->IsOpen());
    QQuickItem* list = TestStage().Overlay()->childItems().last();
    QQuickItem* row = Child(list, u"Row2");
    ASSERT_TRUE(row);
    EXPECT_TRUE(
        TestStage().Overlay()->boundingRect().contains(row->mapRectToItem(TestStage().Overlay(), row->boundingRect())));
    Shot(QStringLiteral("dropdown"));
    Tap(row);
    EXPECT_FALSE(dropdown->IsOpen());
    EXPECT_EQ(told, std::vector<int>{2});
    EXPECT_EQ(dropdown->Current(), QStringLiteral("玉石"));

    dropdown->SetValue(1, true);
    dropdown->SetValue(7);
    EXPECT_EQ(told.size(), 1u);
    QQmlComponent ground(&Templates::Engine());
    ground.setData("import QtQuick\nMouseArea { width: 2000; height: 1000 }", {});
    auto page = qobject_cast<QQuickItem*>(ground.create());
    page->setParent(_page);
    page->setParentItem(_page);
    for (const bool beside : {false, true}) {
        std::optional<Fingertip> thumb;
        if (beside) thumb.emplace(QPointF(3, 480));
        Tap(dropdown);
        EXPECT_TRUE(dropdown->IsOpen());
        TapAt({20, 20});
        EXPECT_FALSE(dropdown->IsOpen()) << beside;
        EXPECT_EQ(dropdown->Value(), 1);
    }

    // A list does not outlive its page.
    Tap(dropdown);
    _page->setVisible(false);
    EXPECT_FALSE(dropdown->IsOpen());
}

TEST_F(Widgets, LinesAreEquallyHighWhereverTheyLie) {
    QQmlComponent lines(&Templates::Engine());
    lines.setData(
        "import QtQuick\nimport Stone\n"
        "Item { Repeater { model: 20; Rectangle { y: 40 + 31.7 * index; width: 100; height: Theme.hairline; color: "
        "\"black\" } } }",
        {});
    std::unique_ptr<QQuickItem> item(qobject_cast<QQuickItem*>(lines.create()));
    ASSERT_TRUE(item) << lines.errorString().toStdString();
    item->setParentItem(_page);
    for (const QSize size : {QSize(1280, 960), QSize(844, 390)}) {
        Resize(size);
        const QImage image = TestStage().Capture();
        int rows = 0;
        for (int y = 0; y < image.height(); ++y) rows += image.pixelColor(10, y).red() < 128;
        EXPECT_EQ(rows, 20) << size.width();
    }
}

TEST_F(Widgets, TheHigherABoxLiesTheDarkerIsItsShadow) {
    Make<QQuickItem>("Card", {{"x", 0}, {"y", 0}, {"width", 2048}, {"height", 1536}});  // white ground
    // How much darker the ground is beside a box.
    const auto shade = [this](const char* depth) {
        auto box =
            Make<QQuickItem>("Card", {{"x", 400}, {"y", 300}, {"width", 400}, {"height", 200}, {"depth", depth}});
        const QRect place = box->mapRectToScene(box->boundingRect()).toRect();
        const QImage shown = TestStage().Capture();
        int darkest = 255;
        for (int x = place.right() + 2; x < place.right() + 40; ++x)
            darkest = std::min(darkest, shown.pixelColor(x, place.center().y()).red());
        Destroy(box);
        return 255 - darkest;
    };
    const int card = shade("card"), floating = shade("floating"), dialog = shade("dialog");
    EXPECT_GT(card, 0);
    EXPECT_LT(card, floating);
    EXPECT_LT(floating, dialog);
}

TEST_F(Widgets, TextsShowTheirTagsAndNothingElse) {
    auto label = Make<QQuickItem>("Label");
    label->setObjectName(QStringLiteral("Text"));
    SetText(_page, u"Text", QStringLiteral("共<color=#FF0000FF>3</color>款 a<b"));
    EXPECT_TRUE(label->property("text").toString().contains(QStringLiteral("a&lt;b")));
    const double rich = label->implicitWidth();
    SetText(_page, u"Text", QStringLiteral("共3款 a<b"));
    EXPECT_NEAR(label->implicitWidth(), rich, 2) << "both show the same letters";
    EXPECT_EQ(GetText(_page, u"Text"), QStringLiteral("共3款 a<b"));
}
