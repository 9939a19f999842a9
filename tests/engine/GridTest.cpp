/*
 * Checks the layout of a recycled grid twice: ListIndex as bare arithmetic, then a whole grid
 * under a swiping finger. ListIndex gets sizes from a function, puts a cell into the column that
 * ends first and works out places no further than a question needs. The grid uses its cells again
 * once they leave the view, so the last test compares what is on the screen with the height
 * function instead of following fixed items.
 */
#include "engine/ui/Grid.h"

#include <random>

#include "engine/ui/Templates.h"
#include "testing/Testing.h"

using namespace engine;
using namespace testing_ui;

TEST(ListIndex, EachCellGoesBelowTheShortestColumn) {
    struct Case {
        int columns;
        double spacing;
        std::vector<double> sizes;
        std::vector<std::pair<int, double>> places;  // column, start
    };
    // In the second case cell 2 starts at 100 + 24 = 124 and ends at 424; cells 3 and 4 take
    // column 1 to 262 and then to 286 + 138 = 424. Cell 5 meets a tie at 448 and goes to the left
    // column.
    const Case cases[] = {
        {1, 10, {100, 50, 0, 30}, {{0, 0}, {0, 110}, {0, 170}, {0, 180}}},
        {2, 24, {100, 100, 300, 138, 138, 50}, {{0, 0}, {1, 0}, {0, 124}, {1, 124}, {1, 286}, {0, 448}}},
        // 0.1 + 0.2 is not 0.3: the columns count as equally long.
        {2, 0, {0.3, 0.1, 0.2, 5, 5}, {{0, 0}, {1, 0}, {1, 0.1}, {0, 0.3}, {1, 0.3}}},
    };
    for (const Case& c : cases) {
        ListIndex index;
        index.size = [&](int i) { return c.sizes[i]; };
        index.Reset(int(c.sizes.size()), c.columns, c.spacing);
        for (size_t i = 0; i < c.places.size(); ++i) {
            EXPECT_EQ(index.At(int(i)).column, c.places[i].first) << i;
            EXPECT_NEAR(index.At(int(i)).start, c.places[i].second, 1e-9) << i;
        }
    }
}

TEST(ListIndex, FindsTheFirstCellOfManyAndLooksNoFurtherThanNeeded) {
    std::mt19937 random(7);
    std::vector<double> sizes(100'000);
    for (double& size : sizes) size = 200 + random() % 500;
    // It starts near 4700 and ends near 24,700, so it is the answer for 15,000 although dozens of
    // cells behind it end earlier: the ends do not rise with the index.
    sizes[50] = 20'000;  // one that reaches past many others
    int asked = 0;
    ListIndex index;
    index.size = [&](int i) { return ++asked, sizes[i]; };
    index.Reset(int(sizes.size()), 5, 24);
    index.FirstAfter(3000);
    EXPECT_LT(asked, 1000);
    const double guess = index.End();
    for (double position : {0.0, 3000.0, 15'000.0, 1'000'000.0, 9'000'000.0}) {
        int first = 0;
        while (first < 100'000 && index.At(first).end <= position) ++first;
        EXPECT_EQ(index.FirstAfter(position), first) << position;
    }
    EXPECT_EQ(index.FirstAfter(1e9), 100'000);
    // One question for each size over all lookups: sizes are kept once asked, which is why a
    // changed one needs Forget().
    EXPECT_EQ(asked, 100'000);
    EXPECT_NEAR(guess / index.End(), 1, 0.3);
    // A cell that changes moves the ones behind it, and only those.
    const auto before = index.At(69'999), after = index.At(70'100);
    asked = 0;
    sizes[70'000] += 5000;
    index.Forget(70'000);
    EXPECT_EQ(index.At(69'999).start, before.start);
    EXPECT_NE(index.At(70'100).start, after.start);
    EXPECT_LT(asked, 1000);
}

TEST(Grid, CardsOfAllHeightsFlyPast) {
    QPointer<RecyclingGrid> grid = Templates::Create<RecyclingGrid>("UI/Test/Grid", TestStage().Canvas());
    ASSERT_TRUE(grid);
    grid->SetColumns({.count = 5, .itemWidth = 360, .before = 18, .after = 18});
    grid->SetSpacing(24);
    const auto height = [](int i) { return 300. + i * 37 % 200; };
    grid->SetCells(5000, {.name = [](int) { return "Card"; },
                          .size = height,
                          .fill = [](int i, QQuickItem* cell) { SetText(cell, u"Text", QString::number(i)); }});
    QQuickItem* content = Child(grid, u"Viewport/Content");
    qsizetype made = 0;
    for (int swipe = 0; swipe < 30; ++swipe) {
        Drag(grid, {900, swipe < 20 ? 1300. : 100.}, {0, swipe < 20 ? -1100. : 1100.});
        Pass(0.2);
        if (swipe == 3) made = content->childItems().size();
        // The cells in view cover every column without gap or overlap.
        double covered[5] = {};
        for (QQuickItem* cell : content->childItems()) {
            if (!cell->isVisible()) continue;
            const QRectF rect = cell->mapRectToItem(grid, cell->boundingRect());
            // 384 is the item width plus the spacing, 360 + 24; a cell at x = 402 is in column 1.
            const int i = cell->objectName().toInt(), column = int(std::lround((rect.x() - 18) / 384));
            EXPECT_NEAR(rect.x(), 18 + column * 384, 0.01);
            EXPECT_EQ(rect.height(), height(i));
            EXPECT_EQ(GetText(cell, u"Text").toInt(), i);
            covered[column] += std::max(0., std::min(rect.bottom() + 24, 1400.) - std::max(rect.top(), 0.));
        }
        // A cell adds its height and the gap below it, cut to the 1400 of the view. The gap of a
        // cell that ends just above the view goes uncounted, so up to 24 may be missing.
        for (double c : covered) EXPECT_NEAR(c, 1400, 24.01) << "at " << grid->Position();
    }
    EXPECT_GT(grid->Position(), 5000);
    // The fourth swipe sets the measure; the 26 after it may add five items at most, so cells must
    // be used again.
    EXPECT_LE(content->childItems().size(), made + 5);
    Shot("grid");
    delete grid;
}
