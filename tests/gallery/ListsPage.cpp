/*
 * Fills three recycling lists with the stones of the catalogue, which repeat because each index is
 * wrapped to the number of stones. componentComplete reads the catalogue before any cell is
 * filled. FillFeed must run before FillStrip, because the strip is looked up inside the banner,
 * which the feed moves into its cell 0. FillStone is shared by the feed and the grid.
 */
#include "ListsPage.h"

#include <QFile>
#include <QJsonDocument>
#include <QJsonObject>

#include "engine/ui/Child.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Widgets.h"

using namespace engine;

namespace {
const QString kArt = QStringLiteral("sample/art/catalogue/");
}

void ListsPage::componentComplete() {
    QQuickItem::componentComplete();
    QFile file(kArt + QStringLiteral("catalogue.json"));
    if (file.open(QIODevice::ReadOnly)) _stones = QJsonDocument::fromJson(file.readAll()).array();
    _feed = Child<RecyclingList>(this, u"Feed");
    FillFeed();
    FillStrip();
    FillGrid();
}

// With 10 stones, index 23 gives stone 3.
QJsonObject ListsPage::Stone(int index) const {
    return _stones.at(RecyclingList::Wrap(index, int(_stones.size()))).toObject();
}

void ListsPage::FillStone(int index, QQuickItem* cell) {
    const QJsonObject stone = Stone(index);
    Child<Picture>(cell, u"Picture")->SetFile(kArt + stone["file"].toString());
    SetText(cell, u"Name", stone["name"].toString());
}

void ListsPage::FillFeed() {
    // Looked up while it is still a direct child of the feed; filling cell 0 moves it away.
    QQuickItem* banner = Child(_feed, u"Banner");
    _feed->SetCells(5000, {.name = [](int i) { return i == 0   ? "BannerSpace"
                                                      : i == 1 ? "Menu"
                                                               : "ItemGroup"; },
                           .fill =
                               [this, banner](int i, QQuickItem* cell) {
                                   if (i == 0) banner->setParentItem(cell);
                                   // Cells 0 and 1 hold no stones, so the loop ends at once for
                                   // them. Cell 2 shows stones 0 to 3, numbered 1 to 4, and cell 3
                                   // shows stones 4 to 7.
                                   for (int k = 0; i > 1 && k < 4; ++k) {
                                       QQuickItem* slot = Child(cell, QStringLiteral("Cell%1").arg(k));
                                       FillStone((i - 2) * 4 + k, slot);
                                       SetText(slot, u"Detail", QStringLiteral("编号：%1").arg((i - 2) * 4 + k + 1));
                                   }
                               }});
    auto top = Child<UIButton>(_feed, u"Top");
    top->SetOnClick([this] { _feed->MoveTo(0); });
    connect(_feed, &RecyclingList::positionChanged, top, [=, this] { top->setVisible(_feed->Position() > 3000); });
}

void ListsPage::FillStrip() {
    auto strip = Child<RecyclingList>(_feed, u"Viewport/Content/0/Banner/Strip");
    QQuickItem* dots = Child(_feed, u"Viewport/Content/0/Banner/Dots");
    // Connected before SetCells, so a change of the nearest cell during filling reaches the dots
    // too.
    connect(strip, &RecyclingList::nearestChanged, dots,
            [=](int i) { dots->setProperty("current", RecyclingList::Wrap(i, 3)); });
    strip->SetSnapping({.damping = 0.05, .threshold = 0.5});
    strip->SetCells(RecyclingList::kEndless,
                    {.name = [](int) { return "BanerItem"; },
                     .fill =
                         [](int i, QQuickItem* cell) {
                             // The three files are numbered from 1: cell 4 wraps to 1 and shows
                             // home-2.jpg.
                             static_cast<Picture*>(cell)->SetFile(
                                 kArt + QStringLiteral("banners/home-%1.jpg").arg(RecyclingList::Wrap(i, 3) + 1));
                         }});
}

void ListsPage::FillGrid() {
    auto grid = Child<RecyclingGrid>(this, u"Grid");
    grid->SetSpacing(32);
    grid->SetColumns({.count = 2, .itemWidth = 312, .before = 20, .after = 20});
    grid->SetCells(100'000, {.name = [](int) { return "Card"; },
                             .size = [](int i) { return 88 + 312 * (0.7 + i * 7 % 5 * 0.2); },
                             .fill = [this](int i, QQuickItem* cell) { FillStone(i, cell); }});
}
