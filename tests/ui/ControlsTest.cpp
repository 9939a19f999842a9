#include "Controls.h"

#include "engine/core/Component.h"
#include "engine/platform/Album.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/Keyboard.h"
#include "ui/AdaptInputKeyBoard.h"
#include "ui/FilterItem.h"
#include "ui/GuideMask.h"
#include "ui/LayoutControl.h"
#include "ui/MenuBar.h"
#include "ui/PageView.h"
#include "ui/PhotoForm.h"
#include "ui/UIDrop.h"
#include "ui/UIFadeButton.h"

#include <QTemporaryDir>

using namespace engine;
using namespace testing_ui;
using namespace ui;

namespace {

struct Tag {
    QString id, name, MyProperty = {}, BackGroundColor = {};
};

std::vector<Tag> Tags(int count) {
    std::vector<Tag> tags;
    for (int i = 0; i < count; ++i) tags.push_back({QString::number(i * 10), QStringLiteral("第%1项").arg(i)});
    return tags;
}

}  // namespace

TEST_F(Controls, OptionsWrapAndExpand) {
    auto bar = Make<MenuBar>(
        "MenuBar { width: 600; expandable: true; UIToggle { width: 100; implicitWidth: 100; height: 64 } }");
    std::vector<double> extra;
    bar->InitMenu(Tags(6), {}, [&](double height) { extra.push_back(height); });
    const auto at = [&](int i) { return Child(bar, QStringLiteral("Grid/%1").arg(i * 10))->position(); };
    EXPECT_EQ(at(2), QPointF(232, 0));
    EXPECT_EQ(at(3), QPointF(0, 88)) << "room for the button";
    EXPECT_EQ(bar->Rows(), 2);
    EXPECT_EQ(bar->height(), 88);
    EXPECT_FALSE(Child(bar, u"Grid/30")->isVisible());
    Pass(0.1);
    Tap(Child(bar, u"ExpandBtn"));
    EXPECT_EQ(bar->height(), 176);
    EXPECT_TRUE(Child(bar, u"Grid/30")->isVisible());
    EXPECT_EQ(extra, std::vector<double>({0, 88}));
    bar->InitMenu(Tags(6), {}, {}, "40");
    EXPECT_TRUE(Child(bar, u"Grid/40")->isVisible()) << "what is chosen can be seen";
    bar->setWidth(1000);
    EXPECT_EQ(bar->Rows(), 1);
    EXPECT_EQ(bar->height(), 88);
}

TEST_F(Controls, OptionsThatAreFilledAgainKeepTheChoice) {
    auto bar = Make<MenuBar>("MenuBar { width: 600 }");
    bar->InitMenu(Tags(4), {}, {}, "10");
    int changes = 0;
    const auto chosen = Child<UIToggle>(bar, u"Grid/10");
    QObject::connect(chosen, &UIToggle::checkedChanged, chosen, [&] { ++changes; });
    bar->InitMenu(Tags(3), {}, {}, "10");
    EXPECT_EQ(changes, 0) << "its colour begins anew each time";
    bar->InitMenu(Tags(3), {});
    EXPECT_EQ(bar->Selected(), 0);
    EXPECT_EQ(changes, 1);
}

TEST_F(Controls, AllExcludesTheOtherOptions) {
    const std::vector<Tag> options{{"0", "全部"}, {"3", "现代"}, {"5", "轻奢"}, {"7", "新中式"}, {"8", "法式"}};
    struct Case {
        const char* single;
        QString afterAll, afterOne, afterTwo;
    };
    for (const Case& one : {Case{"false", "0", "5", "5 7"}, Case{"true", "0", "5", "7"}}) {
        auto group = Make<FilterItem>(
            qPrintable(QStringLiteral("FilterItem { x: 80; y: 80; title: '风格筛选'; single: %1 }").arg(one.single)));
        group->Init(options);
        EXPECT_TRUE(Until([group] { return Child(group, u"GridRect/1")->mapToItem(group, {}).x() > 0; }));
        const auto tap = [group](int option) {
            Tap(Child(group, QStringLiteral("GridRect/%1").arg(option)));
            return group->SelectedList().join(' ');
        };
        EXPECT_EQ(group->SelectedList(), QStringList("0"));
        EXPECT_EQ(tap(2), one.afterOne);
        EXPECT_EQ(tap(3), one.afterTwo);
        Look("options");
        EXPECT_EQ(tap(0), one.afterAll);
        group->Init(options, {"3", "7"});
        EXPECT_EQ(group->SelectedList(), QStringList({"3", "7"}));
        if (one.single == QString("false")) {
            Tap(Child(group, u"Top/Toggle_All"));
            EXPECT_EQ(group->SelectedList(), QStringList({"0", "3", "5", "7", "8"}));
            EXPECT_EQ(tap(1), "5 7 8") << "all but one are not all";
            EXPECT_FALSE(Child<UIToggle>(group, u"Top/Toggle_All")->IsOn());
        }
        Destroy(group);
    }
}

TEST_F(Controls, OneOptionIsChosen) {
    auto bar = Make<MenuBar>("MenuBar { x: 80; y: 80; width: 1800 }");
    QStringList chosen;
    auto tags = Tags(4);
    const auto choose = [&](const Tag& tag) {
        chosen << tag.id;
        if (tag.id == "0") bar->InitMenu(Tags(2), {});  // a page may fill it anew meanwhile
    };
    bar->InitMenu(tags, choose);
    EXPECT_EQ(bar->GetSelect<Tag>()->id, "0");
    bar->InitMenu(tags, choose, {}, "unknown");
    EXPECT_FALSE(bar->GetSelect<Tag>());
    bar->InitMenu(tags, choose, {}, "20");
    Tap(Child(bar, u"Grid/20"));
    EXPECT_TRUE(chosen.isEmpty());
    Tap(Child(bar, u"Grid/30"));
    bar->ResetMenu(1);
    bar->ResetMenu(1);
    EXPECT_EQ(chosen, QStringList({"30", "10"}));

    const std::pair<const char*, const char*> marks[] = {{"7", "7"}, {"100", "•••"}, {"0", ""}, {"new", "•"}};
    for (size_t i = 0; i < 4; ++i) tags[i].MyProperty = marks[i].first;
    bar->ResFreshNew(tags);
    for (int i = 0; i < 4; ++i)
        EXPECT_EQ(Child(bar, QStringLiteral("Grid/%1").arg(i * 10))->property("badge"), marks[i].second);

    Tap(Child(bar, u"Grid/0"));
    EXPECT_EQ(bar->GetSelect<Tag>()->name, "第0项");
    EXPECT_FALSE(Child(bar, u"Grid/20")->isVisible());
}

TEST_F(Controls, ALongRowOfOptionsMovesSideways) {
    auto bar = Make<MenuBar>("MenuBar { x: 80; y: 80; width: 600; scroll: true }");
    QString chosen;
    bar->InitMenu(Tags(12), [&](const Tag& tag) { chosen = tag.id; });
    Pass(0.1);
    EXPECT_TRUE(bar->More());
    EXPECT_FALSE(bar->Before());
    EXPECT_EQ(Child(bar, u"Viewport/Content/Grid")->mapToItem(bar, {}).y(), 0) << "with room for marks above it";
    Drag(bar, {500, 32}, {-400, 0});
    Pass(2);
    EXPECT_EQ(chosen, QString()) << "a drag chooses nothing";
    EXPECT_LT(Child(bar, u"Viewport/Content/Grid")->mapToItem(bar, {}).x(), -300);
    bar->InitMenu(
        Tags(12), [&](const Tag& tag) { chosen = tag.id; }, {}, "110");
    EXPECT_FALSE(bar->More()) << "what is selected can be seen";
    EXPECT_TRUE(bar->Before());
    Tap(Child(bar, u"Viewport/Content/Grid/90"));
    EXPECT_EQ(chosen, "90");
    QQuickItem* cut = Child(bar, u"Viewport/Content/Grid/60");
    FirstOfType<ScrollArea>(bar)->SetPosition(cut->x() + 0.75 * cut->width() - 600);
    Tap(cut);
    EXPECT_LE(cut->mapToItem(bar, {cut->width(), 0}).x(), 600) << "whole, once it is chosen";
    cut = Child(bar, u"Viewport/Content/Grid/40");
    FirstOfType<ScrollArea>(bar)->SetPosition(cut->x() + 0.25 * cut->width());
    Tap(cut);
    EXPECT_EQ(cut->mapToItem(bar, {}).x(), 90) << "beside what fades out";
    // The window becomes that of a tablet, and a phone's again.
    bar->setProperty("scroll", false);
    EXPECT_GT(bar->Rows(), 1);
    Tap(Child(bar, u"Grid/80"));
    bar->setProperty("scroll", true);
    EXPECT_EQ(bar->Rows(), 1);
    EXPECT_EQ(bar->Selected(), 8);
    Tap(Child(bar, u"Viewport/Content/Grid/80"));
    bar->InitMenu(Tags(2), {});
    EXPECT_FALSE(bar->More());
}

TEST_F(Controls, ARowOfAListShowsSeveralCells) {
    auto list = Make<RecyclingList>(
        "RecyclingList { width: 1888; height: 1400; CellTemplate { name: 'ItemGroup'; ItemGroup { columns: 5; Label { "
        "width: 352; height: 536 } } } }");
    const auto fill = [&](int i, QQuickItem* cell) {
        static_cast<ItemGroup*>(cell)->SetRow(i, 12, [](int k, QQuickItem* item) { item->setProperty("text", k); });
    };
    list->SetCells(3, {.name = [](int) { return "ItemGroup"; }, .fill = fill});
    EXPECT_LT(list->findChildren<QQuickItem*>(QStringLiteral("1")).size(), 3) << "no frame makes them all";
    Pass(0.1);
    EXPECT_EQ(GetText(list, u"Viewport/Content/1/3"), "8");
    EXPECT_EQ(Child(list, u"Viewport/Content/1/3")->position(), QPointF(3 * 384, 0));
    EXPECT_EQ(Child(list, u"Viewport/Content/2")->y(), 2 * 536);
    EXPECT_EQ(Child<ItemGroup>(list, u"Viewport/Content/2")->Count(), 2);

    auto grid = Make<LayoutControl>("LayoutControl { columns: 4; rowSpacing: 24; Item { width: 100; height: 50 } }");
    const std::pair<int, double> heights[] = {{10, 198}, {5, 124}, {4, 50}, {0, 0}, {9, 198}};
    for (const auto& [count, height] : heights) {
        grid->SetItems(count, [](int, QQuickItem*) {});
        EXPECT_EQ(grid->height(), height) << count;
    }
    EXPECT_EQ(grid->childItems().size(), 10);

    auto later = Make<LayoutControl>("LayoutControl { columns: 4; rowSpacing: 24; Item { width: 100; height: 50 } }");
    later->Reserve(9);
    EXPECT_EQ(later->height(), 198);
    EXPECT_FALSE(later->At(0)->isVisible()) << "it shows nothing yet that one could tap";
    later->SetItems(9, [](int, QQuickItem*) {});
    EXPECT_TRUE(later->At(0)->isVisible());
}

TEST_F(Controls, PagesTurnWithoutEnd) {
    auto pages = Make<PageView>("PageView { width: 1000; height: 400 }");
    std::vector<int> turned;
    const auto fill = [](int page, QQuickItem* cell) { cell->setProperty("icon", QString::number(page)); };
    pages->SetPages(3, fill);
    Pass(0.1);
    QObject listener;
    QObject::connect(pages, &PageView::pagesChanged, &listener, [&] { turned.push_back(pages->PageIndex()); });
    for (int i = 0; i < 4; ++i) {
        Drag(pages, {700, 200}, {-200, 0});
        Pass(0.5);
    }
    Drag(pages, {700, 200}, {-8, 0});
    Pass(0.5);
    EXPECT_EQ(turned, std::vector<int>({1, 2, 0, 1}));
    EXPECT_EQ(pages->Cell(pages->Nearest())->property("icon"), "1");
    pages->SetPages(2, fill);
    pages->Turn(-1);
    Pass(0.5);
    EXPECT_EQ(pages->PageIndex(), 1);

    pages->SetPages(1, fill);
    Drag(pages, {700, 200}, {-200, 0});
    Pass(0.5);
    EXPECT_EQ(pages->PageIndex(), 0);
    EXPECT_EQ(pages->Position(), 0);
    pages->SetPages(0, fill);
    EXPECT_EQ(pages->PageIndex(), -1);
}

TEST_F(Controls, AHeaderSlidesAwayAndComesBack) {
    const auto make = [&](const char* follower) {
        auto area = Make<ScrollArea>(
            QByteArray("ScrollArea { width: 800; height: 600; Item { width: 800; height: 3000 } overlay: [ "
                       "Item { id: bar; objectName: 'Bar'; width: 800; height: 120 }, MoveTargetOne { target: bar; ") +
            follower + " } ] }");
        Pass(0.1);
        return area;
    };
    const auto check = [](ScrollArea* area, std::initializer_list<std::pair<double, double>> steps) {
        for (const auto& [position, y] : steps) {
            area->SetPosition(position);
            EXPECT_EQ(Child(area, u"Bar")->y(), y) << position;
        }
    };
    check(make(""), {{50, -50}, {400, -120}, {370, -90}, {200, 0}, {2400, -120}, {0, 0}});
    check(make("interval: 40"), {{20, -20}, {400, -120}, {390, -110}, {200, -40}, {30, -30}, {0, 0}});
}

TEST_F(Controls, AGuideLetsOnlyOneControlBeReached) {
    QQuickItem* page = Make(
        "Item { anchors.fill: parent; UIButton { objectName: 'A'; x: 200; y: 200 } "
        "UIButton { objectName: 'B'; x: 600; y: 200 } GuideMask { anchors.fill: parent } }");
    QString tapped;
    for (const QString name : {"A", "B"}) Child<UIButton>(page, name)->SetOnClick([&tapped, name] { tapped += name; });
    auto mask = FirstOfType<GuideMask>(page);
    Pass(0.1);
    const auto tap = [&] {
        Tap(Child(page, u"A"));
        Tap(Child(page, u"B"));
        return std::exchange(tapped, {});
    };
    EXPECT_EQ(tap(), "");
    mask->ShowGuideMask(Child(page, u"B"));
    EXPECT_EQ(tap(), "B");
    const QRectF narrow = mask->Hole();
    mask->CreateCircleMask(Child(page, u"B"), 20);
    EXPECT_EQ(tap(), "B");
    EXPECT_NEAR(mask->Hole().width(), std::hypot(narrow.width(), narrow.height()) + 40, 0.01);
    EXPECT_EQ(mask->Hole().center(), narrow.center());

    // Holes at a place only show something, also after the page has got another size.
    mask->CreateCircleMask(QPointF(400, 600), 100);
    mask->setHeight(mask->height() - 100);
    const QImage shown = testing_ui::Shot("guide-hole");
    const auto dark = [&](double x, double y) {
        return shown.pixelColor(page->mapToScene({x, y}).toPoint()).lightness() < 150;
    };
    EXPECT_TRUE(!dark(400, 600) && !dark(490, 600) && dark(485, 685) && dark(520, 600));
    mask->CreateRectangleMask({700, 300}, {100, 100});
    EXPECT_EQ(mask->Hole(), QRectF(100, 100, 600, 200));
    EXPECT_EQ(tap(), "");
    mask->setVisible(false);
    EXPECT_EQ(tap(), "AB");
}

TEST_F(Controls, AConfirmationWaitsUntilItsTextIsRead) {
    auto button = Make<UIButton>("UIButton { text: '确定'; DelayTime {} }");
    const std::pair<double, const char*> texts[] = {
        {0.1, "我知道了"}, {1, "我知道了(9s)"}, {9, "我知道了(0s)"}, {1, "我知道了"}};
    for (const auto& [seconds, text] : texts) {
        EXPECT_FALSE(button->Interactable());
        Pass(seconds);
        EXPECT_EQ(button->Text(), text);
    }
    EXPECT_TRUE(button->Interactable());
}

TEST_F(Controls, ToolsShineWhenTheyAct) {
    int calls = 0;
    auto undo = Make<UIFadeButton>("UIFadeButton { icon: 'undo'; text: '撤销' }");
    undo->SetOnClick([&] { ++calls; });
    Tap(undo);
    EXPECT_EQ(calls, 1);
    EXPECT_TRUE(undo->IsLit());
    Pass(0.2);
    Tap(undo);
    EXPECT_EQ(calls, 2);
    for (int i = 0; i < 3; ++i) undo->Click();
    Pass(0.2);
    EXPECT_EQ(calls, 5) << "all in one slow frame";
    Pass(0.4);
    EXPECT_FALSE(undo->IsLit());

    auto save = Make<UIFadeButton>("UIToggleOnce { x: 400; icon: 'save_alt'; text: '保存' }");
    save->SetOnClick([&] { ++calls; });
    Tap(save);
    Tap(save);
    EXPECT_EQ(calls, 5);
    EXPECT_TRUE(save->IsLit());
    Pass(0.35);
    EXPECT_EQ(calls, 6);
    EXPECT_FALSE(save->IsLit());
}

TEST_F(Controls, ADropDownGivesItsRecord) {
    auto box = Make<Dropdown>("Dropdown { x: 100; y: 100 }");
    UIDrop drop;
    QString chosen;
    const auto choose = [&](const DropOption& option) { chosen = option._id; };
    const std::vector<DropOption> options{{"大理石", "1"}, {"花岗岩", "2", 0, true}};
    EXPECT_FALSE(drop.GetDropOption());
    drop.Init(box, options, choose, "2");
    EXPECT_EQ(drop.GetDropOption()->_name, "花岗岩");
    EXPECT_TRUE(box->Locked(1));
    drop.Init(box, options, choose, "750");  // a size of the user's own
    EXPECT_EQ(box->Options(), QStringList({"750", "大理石", "花岗岩"}));
    EXPECT_EQ(drop.GetDropOption()->_id, "750");
    EXPECT_EQ(chosen, "");
    box->Choose(1);
    EXPECT_EQ(chosen, "1");
    drop.Add({"砂岩", "3"});
    drop.SetValue(3);
    EXPECT_EQ(chosen, "3");
}

TEST_F(Controls, APanelGivesWayToTheKeyboard) {
    QQuickItem* panel = Make(
        "Item { width: 400; height: 1536; UIInput { objectName: 'High'; y: 60 } UIInput { objectName: 'Low'; y: 1300 } "
        "Dropdown { objectName: 'Kind'; y: 1400; options: ['大理石'] } }");
    auto adapter = AddComponent<AdaptInputKeyBoard>(panel);
    int closed = 0;
    adapter->AddInActivateEvent([&] { ++closed; });
    Pass(0.1);
    const double free = TestStage().Canvas()->height() - 640;
    for (const auto& [name, moves] : {std::pair(u"High", false), {u"Low", true}}) {
        const QQuickItem* field = Child(panel, name);
        Tap(Child(panel, name));
        PretendKeyboard(640);
        Pass(0.6);
        const double top = field->mapToItem(TestStage().Canvas(), {}).y();
        EXPECT_TRUE(top >= 0 && top + field->height() <= free) << top;
        EXPECT_EQ(panel->mapToItem(TestStage().Canvas(), {}).y() < 0, moves);
        PretendKeyboard(0);
        EXPECT_EQ(closed, moves ? 2 : 1);
        Pass(0.6);
        EXPECT_EQ(panel->mapToItem(TestStage().Canvas(), {}).y(), 0);
    }

    // After writing, the user presses the next control where it is, and its list goes down with it.
    Tap(Child(panel, u"Low"));
    PretendKeyboard(640);
    Pass(0.6);
    auto kind = Child<Dropdown>(panel, u"Kind");
    {
        const Fingertip finger(kind->mapToScene({40, 40}));
        Pass(0.1);
    }
    ASSERT_TRUE(kind->IsOpen());
    Pass(0.6);
    EXPECT_EQ(TestStage().Overlay()->childItems().last()->property("at").toPointF(), QPointF(0, 1400));
    PretendKeyboard(-1);
}

TEST_F(Controls, APanelFolds) {
    QQuickItem* panel = Make("FoldToggle { text: '参考图'; width: 600; Item { height: 200; width: 600 } }");
    std::vector<bool> told;
    auto toggle = Child<UIToggle>(panel, u"");
    toggle->SetOnCheck([&](bool open) { told.push_back(open); });
    EXPECT_EQ(panel->height(), 88);
    Tap(toggle);
    Pass(0.1);
    EXPECT_GT(panel->height(), 88);
    EXPECT_LT(panel->height(), 288);
    Tap(toggle);
    Tap(toggle);
    Pass(0.3);
    EXPECT_EQ(panel->height(), 288);
    EXPECT_EQ(told, std::vector<bool>({true, false, true}));
}

TEST_F(Controls, ThingsAreDraggedWithinTheirFrame) {
    auto frame = Make(
        "Item { x: 200; y: 200; width: 300; height: 200\n"
        "Rectangle { objectName: 'small'; x: 100; y: 50; width: 100; height: 100; DragInside {} } }");
    auto small = Child(frame, u"small");
    Pass(0.1);
    Drag(small, {50, 50}, {40, -20});
    EXPECT_EQ(small->position(), QPointF(140, 30));
    Drag(small, {50, 50}, {400, -400});
    EXPECT_EQ(small->position(), QPointF(200, 0));
    Fingertip finger(small->mapToScene({50, 50}));
    finger.To(small->mapToScene({-50, 90}));
    EXPECT_EQ(small->position(), QPointF(100, 40));
    Fingertip::Cancel();
    EXPECT_EQ(small->position(), QPointF(200, 0)) << "nobody meant it";
    small->setSize({400, 100});
    small->setX(-50);
    Drag(small, {150, 50}, {30, 60});
    EXPECT_EQ(small->position(), QPointF(-50, 60)) << "wider than its frame: it moves up and down alone";
}

TEST_F(Controls, TapsOnAPictureAreNumbered) {
    auto marks = Make("Item { width: 400; height: 300; TapMarks { objectName: 'Marks' } }")->childItems().first();
    Pass(0.1);
    Tap(marks);
    const Fingertip palm(marks->mapToScene({-50, 150}));
    Tap(marks);
    const auto points = [&] { return marks->property("points").toList(); };
    ASSERT_EQ(points().size(), 2);
    EXPECT_LT(QLineF(points()[0].toPointF(), {200, 150}).length(), 5) << "as far as a finger trembles";
    QMetaObject::invokeMethod(marks, "removeLast");
    EXPECT_EQ(points().size(), 1);
    QMetaObject::invokeMethod(marks, "clear");
    EXPECT_EQ(points().size(), 0);

    // The corners of a plan that juts out: those beside the picture have no number.
    QQuickItem* plan = Make("Item { x: -100; y: 50; width: 300; height: 100 }");
    QVariant last;
    QMetaObject::invokeMethod(marks, "markCorners", Q_RETURN_ARG(QVariant, last),
                              Q_ARG(QVariant, QVariant::fromValue(plan)));
    EXPECT_EQ(last.toPointF(), plan->mapToScene({300, 100}));
    ASSERT_EQ(points().size(), 4);
    EXPECT_EQ(points()[2].toPointF(), QPointF(200, 50));
    const auto count = [&](int first) {
        QVariant number;
        QMetaObject::invokeMethod(marks, "count", Q_RETURN_ARG(QVariant, number), Q_ARG(QVariant, first));
        return number.toInt();
    };
    EXPECT_EQ(count(3), 1);
    EXPECT_EQ(count(4), 2);
}

TEST_F(Controls, AHintBlinksAndGoes) {
    auto hint = Make("TipsFlick { Label { text: '拖动石材' } }");
    Pass(0.7);
    EXPECT_EQ(hint->opacity(), 0);
    Pass(0.6);
    EXPECT_EQ(hint->opacity(), 1);
    Pass(2);
    EXPECT_FALSE(hint->isVisible());
}

TEST_F(Controls, PickedPicturesGetTheirSizes) {
    QTemporaryDir pictures;
    const QString white = pictures.filePath("白玉.png"), black = pictures.filePath("b.jpg");
    for (const QString& file : {white, black}) {
        QImage picture(300, 200, QImage::Format_RGB32);
        picture.fill(file == white ? Qt::white : Qt::black);
        ASSERT_TRUE(picture.save(file));
    }
    std::vector<records::StoneAddData> taken;
    const auto open = [&](const QStringList& files) {
        Album::AnswerNextPick(files);
        return OpenMultiplePhotonAlbum(pictures.filePath("picked"), 6, {{"5", "大理石", 1}, {"7", "玉石", 2}},
                                       [&](const records::StoneAddData& picture) { taken.push_back(picture); });
    };
    EXPECT_FALSE(open({}).Value()) << "cancelled in the album";

    const auto end = open({white, black});
    Pass(0.3);
    QQuickItem* page = TestStage().Overlay()->childItems().last();
    const auto part = [&](const char* path) { return Child(page, QString::fromLatin1(path)); };
    const auto write = [&](const char* path, const char* text) {
        Tap(part(path));
        Type(text);
    };
    write("Height", "1a000");
    write("Width", "0");
    Tap(part("Button_Confirm"));
    EXPECT_EQ(GetText(page, u"TipText"), "产品宽度必须大于0");
    write("Width", "2000");
    Look("photo-form");
    Tap(part("Button_Confirm"));
    ASSERT_EQ(taken.size(), 1u) << "it is kept, whatever becomes of the second one";
    EXPECT_FALSE(end.Done());
    EXPECT_EQ(GetText(page, u"Height"), "");
    write("Width", "600");
    write("Height", "900");
    Tap(part("AddCategory"));
    Pass(0.3);
    QQuickItem* box = TestStage().Overlay()->childItems().last();
    Child<UIInput>(box, u"Content/InputField_Message")->SetInputText(" 尾板 ");
    Tap(Child(box, u"Content/Button_InputConfirm"));
    EXPECT_EQ(static_cast<Dropdown*>(part("Category"))->Current(), "尾板");

    Album::AnswerNextPick({black});
    Tap(part("Photos/Add"));
    Tap(part("Photos/1/Delete"));
    Tap(part("Button_Confirm"));
    ASSERT_TRUE(end.Done());
    EXPECT_EQ(
        WriteJson(taken),
        R"([{"category":"大理石","category_id":"5","height":"1000","name":"产品1","picture":"白玉.png","width":"2000"},)"
        R"({"category":"尾板","category_id":"","height":"900","name":"产品2","picture":"b.jpg","width":"600"}])");
    EXPECT_TRUE(QFile::exists(pictures.filePath("picked/b.jpg")));
}
