/*
 * Checks a recycled list, the snapping carousel made from it and a plain scroll area by putting
 * fingers on them and letting time pass. SetCells() hands over functions for the name, size and
 * filling of a cell; the list calls them as it needs them and names a cell after its index, which
 * is how the tests find it. Carousel adds a horizontal strip inside of the vertical list, and the
 * two compete for the same finger. A Fingertip touches from its construction until it is lifted,
 * cancelled or leaves its scope, so the braces around one matter.
 */
#include "engine/ui/List.h"

#include <QtTest/QTest>

#include "engine/core/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Templates.h"
#include "testing/Testing.h"

using namespace engine;
using namespace testing_ui;

namespace {

class Lists : public testing::Test {
 protected:
    void SetUp() override {
        page = Templates::Create("UI/Test/Lists", TestStage().Canvas());
        list = Child<RecyclingList>(page, u"ScrollView");
        strip = Child<RecyclingList>(page, u"ScrollView/Strip/Carousel");
        Child(page, u"ScrollView/Strip")->setVisible(false);
        ASSERT_TRUE(list && strip);
    }
    void TearDown() override { delete page; }

    // Gives no size, so the height of the template, 100 for a Row, counts. The name is copied
    // because the list keeps the functions after this call.
    Cells Rows(const QString& name = "Row") {
        return {.name = [name](int) { return name; },
                .fill =
                    [this](int i, QQuickItem* cell) {
                        ++filled;
                        SetText(cell, u"Text", QString::number(i));
                    }};
    }
    // Counts hidden spare cells, too, so it tells how many were made rather than how many are in
    // view.
    qsizetype Made() { return Child(list, u"Viewport/Content")->childItems().size(); }
    // Every place in the view shows its own index, at its own place.
    void ExpectRows(double height) {
        // At 4030 with rows of 100 the first index is 40, and its cell is expected at 4000 - 4030
        // = -30. Places past the end of the data are left out.
        for (int i = int(list->Position() / height);
             i * height < list->Position() + list->height() && i < list->Count(); ++i) {
            QQuickItem* cell = Child(list, QStringLiteral("Viewport/Content/%1").arg(i));
            ASSERT_TRUE(cell) << i;
            EXPECT_TRUE(cell->isVisible());
            EXPECT_EQ(GetText(cell, u"Text"), QString::number(i));
            EXPECT_NEAR(cell->mapToItem(list, {}).y(), i * height - list->Position(), 0.01);
        }
    }

    QQuickItem* page = nullptr;
    RecyclingList* list = nullptr;
    RecyclingList* strip = nullptr;
    int filled = 0;
};

}  // namespace

TEST_F(Lists, AFingerRunsThroughManyRows) {
    list->SetCells(100'000, Rows());
    ExpectRows(100);
    for (int i = 0; i < 12; ++i) {
        Drag(list, {1000, 1400}, {0, -1200});
        ExpectRows(100);
        Pass(0.4);
        ExpectRows(100);
    }
    // Twelve drags of 1200 make 14,400, so what lies beyond comes from the glide after the finger
    // is lifted.
    EXPECT_GT(list->Position(), 15'000);
    Drag(list, {1000, 200}, {0, 1200});
    ExpectRows(100);
    list->MoveTo(99'999);
    ExpectRows(100);
    EXPECT_EQ(list->Position(), 100'000 * 100 - list->height());
    EXPECT_LT(Made(), 20);
}

TEST_F(Lists, PulledPastItsStartItComesBack) {
    list->SetCells(50, Rows());
    double least = 0;
    QObject::connect(list, &RecyclingList::positionChanged, page, [&] { least = std::min(least, list->Position()); });
    Drag(list, {1000, 200}, {0, 600});
    EXPECT_LT(least, -50);
    Pass(2);
    EXPECT_EQ(list->Position(), 0);
    EXPECT_FALSE(list->IsDragging());
}

TEST_F(Lists, NewDataKeepsOrResetsThePosition) {
    list->SetCells(100, Rows());
    list->MoveTo(40, 30);
    EXPECT_EQ(list->Position(), 4030);
    EXPECT_EQ(list->CornerOf(40), QPointF(0, -30));
    // With false the position stays as far as the new content allows: 80 rows still hold 4030,
    // while 20 rows reach only to 2000 and pull it back. Without the argument the list starts at 0
    // again.
    list->SetCount(80, false);
    EXPECT_EQ(list->Position(), 4030);
    filled = 0;
    list->Refresh();
    EXPECT_GE(filled, 15);
    EXPECT_LT(filled, 22);
    list->SetCount(20, false);
    EXPECT_EQ(list->Position(), 2000 - list->height());
    ExpectRows(100);
    list->SetCount(50);
    EXPECT_EQ(list->Position(), 0);
    ExpectRows(100);
    list->SetCount(0);
    EXPECT_FALSE(list->Cell(0));
}

TEST_F(Lists, AHiddenListShowsNothingOld) {
    list->SetCells(50, Rows());
    page->setVisible(false);
    list->SetCount(2);
    // A child of a hidden item counts as invisible itself, so the page must be shown before the
    // cells are counted.
    page->setVisible(true);
    int visible = 0;
    for (const QQuickItem* cell : Child(list, u"Viewport/Content")->childItems()) visible += cell->isVisible();
    EXPECT_EQ(visible, 2);
}

TEST_F(Lists, DataMayShrinkBeforeTheListKnows) {
    int rows = 100;
    list->SetCells(100, {.name =
                             [&](int i) {
                                 EXPECT_LT(i, rows);
                                 return "Row";
                             },
                         .size =
                             [&](int i) {
                                 EXPECT_LT(i, rows);
                                 return 100;
                             },
                         .fill = [&](int i, QQuickItem*) { EXPECT_LT(i, rows); }});
    list->MoveTo(99);
    // rows is assigned before SetCount() is entered, while the list still has cells from near
    // index 99. From here on a call with an index of 30 or more fails the test, even if it
    // concerns a cell that is about to go.
    list->SetCount(rows = 30, false);
    EXPECT_EQ(list->Position(), 3000 - list->height());
    list->SetCount(rows = 1);
    EXPECT_EQ(list->Position(), 0);
}

TEST_F(Lists, CellsAreMadeByNameOrPath) {
    list->SetCells(
        6, {.name =
                [](int i) {
                    return QStringList({"MenuSpace", "UI/Test/Cell", "", "UI/Test/Nowhere", "Row", "Row"}).at(i);
                },
            .size = [](int i) { return i == 0 ? 250. : 80.; },
            .fill = [](int i, QQuickItem* cell) { RecyclingList::SetValue(cell, 10 * i); }});
    // Only the path without a template is reported; an empty name asks for no cell. Both places
    // keep their 80, so cell 5 begins at 250 + 4 * 80 = 570.
    EXPECT_EQ(TakeLog(), QStringList({"no template \"UI/Test/Nowhere\""}));
    // The template is 300 high, but the size function overrules it with 250.
    EXPECT_EQ(list->TemplateSize("MenuSpace").height(), 300);
    EXPECT_EQ(list->Cell(0)->height(), 250);
    EXPECT_EQ(list->CornerOf(1), QPointF(0, 250));
    EXPECT_EQ(list->Cell(1)->objectName(), "1");
    EXPECT_FALSE(list->Cell(2) || list->Cell(3));
    EXPECT_EQ(list->CornerOf(5), QPointF(0, 250 + 4 * 80));
    EXPECT_EQ(RecyclingList::Value(list->Cell(5)), 50);
}

TEST_F(Lists, CellsMaySizeThemselves) {
    QStringList texts(40, QStringLiteral("短"));
    texts[1] = QString(400, u'石');
    list->SetCells(40, {.name = [](int) { return "Note"; },
                        .fill = [&](int i, QQuickItem* cell) { SetText(cell, u"Text", texts[i]); }});
    // With no size function the height is that of the filled cell: one line for a short text, many
    // for the 400 characters.
    const double line = list->Cell(0)->height(), note = list->Cell(1)->height();
    EXPECT_GT(note, 4 * line);
    EXPECT_EQ(list->CornerOf(2).y(), line + note);
    EXPECT_EQ(list->ContentLength(), 39 * line + note);
    // A cell that grows later pushes the others.
    list->Cell(0)->setHeight(500);
    EXPECT_EQ(list->CornerOf(2).y(), 500 + note);
    EXPECT_EQ(list->Cell(2)->mapToItem(list, {}).y(), 500 + note);
}

TEST_F(Lists, APanelScrollsWithItsSpace) {
    QQuickItem* panel = Child(page, u"ScrollView/Strip");
    panel->setVisible(true);
    list->SetCells(100, {.name = [](int i) { return i == 0 ? "MenuSpace" : "Row"; },
                         .size = [](int i) { return i == 0 ? 300. : 100.; },
                         .fill =
                             [&](int i, QQuickItem* cell) {
                                 // The panel moves into the first cell and so scrolls and hides
                                 // with it. setParentItem() changes the visual parent and leaves
                                 // the QObject parent as it was, so the cell does not own the
                                 // panel.
                                 if (i == 0) panel->setParentItem(cell);
                             }});
    list->SetPosition(200);
    EXPECT_EQ(panel->mapToItem(list, {}).y(), -200);
    Drag(list, {1000, 1400}, {0, -1200});
    Pass(3);
    EXPECT_FALSE(panel->isVisible());
    list->MoveTo(0);
    EXPECT_TRUE(panel->isVisible());
    EXPECT_EQ(panel->mapToItem(list, {}).y(), 0);
    EXPECT_EQ(list->CornerOf(1).y(), 300);
}

TEST_F(Lists, ACellMayChangeTheListThatItIsIn) {
    int clicks = 0;
    const auto cells = [&](auto click) {
        return Cells{
            .name = [](int) { return "Button"; },
            .fill = [=](int i,
                        QQuickItem* cell) { static_cast<UIButton*>(cell)->SetOnClick([=] { click(i, cell); }); }};
    };
    list->SetCells(30, cells([&](int i, QQuickItem* cell) {
                       if (++clicks == 1)
                           list->SetCount(3);
                       else if (clicks == 2)
                           engine::Destroy(cell);
                       else
                           list->SetCells(2, Rows());
                       // Read after the list has been shortened, the cell destroyed or the
                       // functions replaced: the running handler and what it captured must still
                       // be there.
                       EXPECT_EQ(i, 2);
                   }));
    Tap(list->Cell(2));
    EXPECT_FALSE(list->Cell(3));
    QPointer<QQuickItem> destroyed = list->Cell(2);
    Tap(destroyed);
    EXPECT_FALSE(destroyed);
    list->Refresh();
    Tap(list->Cell(2));
    EXPECT_EQ(clicks, 3);
    EXPECT_EQ(GetText(list->Cell(1), u"Text"), "1");
    // A cell may also change the list while it is being filled.
    list->SetCells(5, {.name = [](int) { return "Row"; },
                       .fill =
                           [&](int, QQuickItem*) {
                               // The count is 1 after the inner call, so this happens once, in the
                               // middle of the outer SetCells().
                               if (list->Count() == 5) list->SetCells(1, Rows());
                           }});
    EXPECT_EQ(GetText(list->Cell(0), u"Text"), "0");
    EXPECT_FALSE(list->Cell(1));
}

TEST_F(Lists, AFingerThatStopsAGlidingListOpensNothing) {
    int opened = 0;
    list->SetCells(
        1000, {.name = [](int) { return "Button"; },
               .fill = [&](int, QQuickItem* cell) { static_cast<UIButton*>(cell)->SetOnClick([&] { ++opened; }); }});
    Drag(list, {1000, 1400}, {0, -900}, 6);
    Pass(0.1);
    // Two readings 0.05 s apart make sure that the list still moves when the finger comes down; on
    // a resting list the same touch is a click, as the last lines show.
    const double gliding = list->Position();
    Pass(0.05);
    EXPECT_GT(list->Position(), gliding + 5);
    { Fingertip finger(list->mapToScene({1000, 700})); }
    const double stopped = list->Position();
    Pass(0.5);
    EXPECT_EQ(list->Position(), stopped);
    EXPECT_EQ(opened, 0);
    TapAt(list->mapToScene({1000, 700}));
    EXPECT_EQ(opened, 1);
}

TEST_F(Lists, ASecondFingerLeavesTheListUnderTheFirst) {
    for (const char* cell : {"Row", "Button"}) {
        list->SetCells(1000, {.name = [=](int) { return cell; }});
        Fingertip finger(list->mapToScene({1000, 1200}));
        finger.To(list->mapToScene({1000, 700}));
        const double before = list->Position();
        EXPECT_GT(before, 300);
        {
            // The palm must neither make the list jump nor take it over: the first finger moves it
            // by 10 with the palm down and by 10 more after the palm is lifted.
            const Fingertip palm(list->mapToScene({300, 900}));
            EXPECT_NEAR(list->Position(), before, 2) << cell;
            finger.To(list->mapToScene({1000, 690}), 2);
            EXPECT_NEAR(list->Position(), before + 10, 3) << cell;
        }
        finger.To(list->mapToScene({1000, 680}), 2);
        EXPECT_NEAR(list->Position(), before + 20, 3) << cell;
    }
}

TEST_F(Lists, AThumbThatHoldsTheDeviceLeavesThemToTheOtherHand) {
    int opened = 0;
    for (const char* cell : {"Row", "Button"}) {
        for (const bool scrolled : {false, true}) {
            list->SetCells(1000, {.name = [=](int) { return cell; },
                                  .fill =
                                      [&](int, QQuickItem* cell) {
                                          if (auto button = qobject_cast<UIButton*>(cell))
                                              button->SetOnClick([&] { ++opened; });
                                      }});
            Fingertip thumb(list->mapToScene({40, 900}));
            if (scrolled) thumb.To(list->mapToScene({40, 700}));
            // After more than a second the thumb counts as resting, whether it scrolled before or
            // not, and the list is open to another finger.
            Pass(1.1);
            const double before = list->Position();
            {
                Fingertip finger(list->mapToScene({1000, 1200}));
                for (int step = 1; step <= 8; ++step) {
                    finger.To(list->mapToScene({1000, 1200. - 60 * step}), 1);
                    thumb.To(list->mapToScene({40. + step % 2, scrolled ? 700. : 900.}), 1);  // it trembles
                }
                EXPECT_GT(list->Position(), before + 300) << cell << scrolled;
                // The finger rests before it is lifted, so that no glide is left which the tap
                // below would merely stop.
                Pass(0.2);
            }
            Pass(0.5);
            TapAt(list->mapToScene({1000, 500}));
            // One click for a button, none for a row. The exchange also sets the count back, so
            // that lifting the thumb can be checked by itself.
            EXPECT_EQ(std::exchange(opened, 0), *cell == 'B') << scrolled;
            thumb.Up();
            EXPECT_EQ(opened, 0) << scrolled;
        }
    }
}

TEST_F(Lists, AreFreeOnceTheyAreHiddenOrDisabled) {
    list->SetCells(1000, Rows());
    // Both setters take a bool, so one turn hides the page and the other disables it, while the
    // finger stays down.
    for (const auto set : {&QQuickItem::setVisible, &QQuickItem::setEnabled}) {
        Fingertip finger(list->mapToScene({1000, 1200}));
        finger.To(list->mapToScene({1000, 700}));
        EXPECT_TRUE(list->IsDragging());
        (page->*set)(false);
        EXPECT_FALSE(list->IsDragging());
        (page->*set)(true);
    }
}

// An endless carousel inside of a list that scrolls up and down.
class Carousel : public Lists {
 protected:
    void SetUp() override {
        Lists::SetUp();
        Child(page, u"ScrollView/Strip")->setVisible(true);
        list->SetCells(100, Rows());
        QObject::connect(strip, &RecyclingList::snapped, page,
                         [this](int i) { log << QStringLiteral("at %1").arg(i); });
        QObject::connect(strip, &RecyclingList::nearestChanged, page,
                         [this](int i) { log << QStringLiteral("near %1").arg(i); });
        strip->SetSnapping({.damping = 0.05, .threshold = 0.5});
        EXPECT_TRUE(log.isEmpty());
    }
    // Wrap() brings an endless index into the range of the banners: with three, -1 shows banner 2
    // and -2 banner 1. With none, the name is empty at every index and no cell is made.
    void Show(int banners) {
        strip->SetCells(
            RecyclingList::kEndless,
            {.name = [=](int) { return banners ? "Banner" : ""; },
             .fill = [=](int i, QQuickItem* cell) { RecyclingList::SetValue(cell, RecyclingList::Wrap(i, banners)); }});
    }
    QStringList log;
};

TEST_F(Carousel, ASwipeGoesToTheNextBannerInEitherDirection) {
    Show(3);
    EXPECT_EQ(log, QStringList({"at 0"}));
    EXPECT_EQ(strip->Cell(0)->width(), 1000);
    // The drags build on one another, from 0 to -1, -2, -1, 0 and 1. A drag of 200 is a fifth of a
    // banner, yet it goes on by one, and the exact log shows that this is announced once.
    for (const auto& [by, log1, value] :
         std::vector<std::tuple<double, QStringList, int>>{{200, {"near -1", "at -1"}, 2},
                                                           {200, {"near -2", "at -2"}, 1},
                                                           {-200, {"near -1", "at -1"}, 2},
                                                           {-200, {"near 0", "at 0"}, 0},
                                                           {-200, {"near 1", "at 1"}, 1}}) {
        log.clear();
        Drag(strip, {500, 150}, {by, 0});
        Pass(0.5);
        EXPECT_EQ(log, log1);
        EXPECT_EQ(strip->CornerOf(strip->Nearest()), QPointF());
        EXPECT_EQ(RecyclingList::Value(strip->Cell(strip->Nearest())), value);
    }
    EXPECT_EQ(list->Position(), 0);
}

TEST_F(Carousel, ATapThatHoldsABannerOpensNothing) {
    int opened = 0;
    list->SetCells(
        100, {.name = [](int) { return "Button"; },
              .fill = [&](int, QQuickItem* cell) { static_cast<UIButton*>(cell)->SetOnClick([&] { ++opened; }); }});
    Child(page, u"ScrollView/Strip")->setVisible(false);
    list->SetSnapping({.damping = 0.3});
    See();
    list->SnapTo(50);
    Pass(0.1);
    { Fingertip finger(list->mapToScene({1000, 700})); }
    EXPECT_EQ(opened, 0);
}

TEST_F(Carousel, APageChoosesWhereItRests) {
    Show(3);
    // SnapTo() inside the signal takes precedence over the neighbour that the swipe would have
    // reached.
    QObject::connect(strip, &RecyclingList::dragEnded, page, [this] { strip->SnapTo(5); });
    Drag(strip, {500, 150}, {-200, 0});
    Pass(1);
    EXPECT_EQ(strip->Position(), 5000);
    EXPECT_EQ(log.last(), "at 5");
}

TEST_F(Carousel, AFingerHoldsItOnItsWay) {
    Show(3);
    const struct {
        const char* what;
        std::function<void(Fingertip&)> then;
    } cases[] = {
        {"it leaves", [](Fingertip& finger) { finger.Up(); }},
        {"the system takes it away", [](Fingertip&) { Fingertip::Cancel(); }},
        {"the window loses it",
         [](Fingertip&) {
             QFocusEvent out(QEvent::FocusOut);
             QCoreApplication::sendEvent(&TestStage(), &out);
         }},
        {"it scrolls the page",
         [this](Fingertip& finger) {
             finger.To(strip->mapToScene({500, 400}));
         }},
    };
    for (const auto& c : cases) {
        // The palm lies further down the page, so the finger that holds the strip is the second
        // one on the screen.
        const Fingertip palm(strip->mapToScene({500, 1000}));
        strip->SetPosition(0);
        Drag(strip, {500, 150}, {-200, 0});
        Pass(0.05);
        Fingertip finger(strip->mapToScene({500, 150}));
        const double held = strip->Position();
        EXPECT_GT(held, 200);
        EXPECT_LT(held, 990);
        Pass(0.5);
        EXPECT_EQ(strip->Position(), held);
        c.then(finger);
        Pass(0.5);
        // However the touch ends, the strip must finish its way to the next banner instead of
        // staying where it was held.
        EXPECT_EQ(strip->Position(), 1000) << c.what;
        EXPECT_EQ(log.last(), "at 1");
    }
}

TEST_F(Carousel, TakenAwayFromTheFingerItComesToRest) {
    Show(3);
    Fingertip finger(strip->mapToScene({700, 150}));
    finger.To(strip->mapToScene({300, 150}));
    Fingertip::Cancel();
    Pass(1);
    EXPECT_EQ(strip->CornerOf(strip->Nearest()), QPointF());
}

TEST_F(Carousel, OnlyTheRightFingerMovesIt) {
    Show(3);
    Drag(strip, {500, 250}, {0, -240});
    EXPECT_GT(list->Position(), 100);
    EXPECT_EQ(strip->Position(), 0);
    list->MoveTo(0);
    strip->SetScrolling(false);
    Drag(strip, {500, 150}, {-300, 0});
    EXPECT_EQ(strip->Position(), 0);
}

TEST_F(Carousel, ItEndsWhereItHasNoBanner) {
    Show(0);
    // An endless list without a single cell must cope with a drag, too.
    Drag(strip, {500, 150}, {-300, 0});
    strip->SetCells(RecyclingList::kEndless, {.name = [](int i) { return i >= 0 && i < 2 ? "Banner" : ""; }});
    Pass(0.2);
    for (int i = 0; i < 4; ++i) {
        Drag(strip, {900, 150}, {-600, 0});
        Pass(1);
    }
    // The count is endless, but the empty name from index 2 on ends the way: four swipes stop at
    // banner 1.
    EXPECT_EQ(strip->Position(), 1000);
    EXPECT_EQ(log.last(), "at 1");
}

TEST(Scroll, ContentMovesAndTheRestStands) {
    std::unique_ptr<QQuickItem> page(Templates::Create("UI/Test/Scroll", TestStage().Canvas()));
    auto area = Child<ScrollArea>(page.get(), u"ScrollView");
    QQuickItem* panel = Child(area, u"Viewport/Content/Panels/StonePanel");
    EXPECT_EQ(area->ContentLength(), 3000);
    Drag(panel, {10, 900}, {0, -600});
    Pass(3);
    const double position = area->Position();
    EXPECT_GT(position, 500);
    EXPECT_EQ(panel->mapToItem(area, {}).y(), -position);
    // A drag on an item that stands still moves the content, too.
    Drag(Child(area, u"Bar"), {500, 50}, {0, 300});
    Pass(3);
    EXPECT_LT(area->Position(), position - 200);
    EXPECT_EQ(Child(area, u"Bar")->mapToItem(area, {}).y(), 0);
    // Bar and Ad are outside of Content, so they keep their places while Content scrolls.
    EXPECT_EQ(Child(area, u"Viewport/Ad")->mapToItem(area, {}).y(), 100);
    panel->setHeight(2000);
    // The content length may follow the new height of the panel a little later, so the test waits
    // for it.
    EXPECT_TRUE(Until([&] { return area->ContentLength() == 4000; }));
    area->SetPosition(1e6);
    EXPECT_EQ(area->Position(), 4000 - area->height());

    auto row = Child<ScrollArea>(page.get(), u"Row");
    Drag(row, {800, 50}, {-500, 0});
    Pass(3);
    EXPECT_EQ(row->Position(), 2000 - row->width());
}
