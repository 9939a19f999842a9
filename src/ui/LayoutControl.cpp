/*
 * Makes items from a template, sets them in a grid and keeps them for reuse. Make adds the missing
 * ones, SetCount shows the first of them and takes its size from these, and Reserve works out a
 * size from a single item. MakeRow fills the cells that exist at once, then adds the others
 * singly, waiting for the next frame whenever MayMakeCell refuses.
 */
#include "ui/LayoutControl.h"

#include "engine/ui/Templates.h"

namespace ui {

namespace {

// All rows together make two cells in each frame.
bool MayMakeCell() {
    static quint64 frame = 0;
    static int made = 0;
    const quint64 now = engine::FrameLoop::Instance().FrameCount();
    if (now != frame) made = 0;
    frame = now;
    return made++ < 2;
}

}  // namespace

void LayoutControl::Make(int count) {
    while (_item && int(_items.size()) < count) {
        QQuickItem* item = engine::Templates::Create(*_item, this);
        if (!item) return;
        const int place = int(_items.size());
        item->setObjectName(QString::number(place));
        // With 3 columns, place 7 is column 1 of row 2, both counted from 0.
        item->setPosition(
            {place % Columns() * (item->width() + _spacing), place / Columns() * (item->height() + _rowSpacing)});
        _items.push_back(item);
    }
}

void LayoutControl::SetCount(int count) {
    Make(count);
    // Make stops early when the template yields no item, so there may be fewer than asked for.
    _count = std::min(count, int(_items.size()));
    QRectF taken;
    for (int i = 0; i < int(_items.size()); ++i) {
        if (!_items[i]) continue;
        _items[i]->setVisible(i < _count);
        if (i < _count) taken |= QRectF(_items[i]->position(), _items[i]->size());
    }
    setImplicitSize(taken.width(), taken.height());
}

void LayoutControl::Reserve(int count) {
    Make(std::min(count, 1));
    QQuickItem* first = count > 0 ? At(0) : nullptr;
    if (!first) return setImplicitSize(0, 0);
    if (_count == 0) first->setVisible(false);  // made only for its size: an empty item must not be tapped
    // The division rounds up: 7 items in 3 columns need (7 + 2) / 3 = 3 rows.
    const int columns = std::min(count, Columns()), rows = (count + Columns() - 1) / Columns();
    setImplicitSize(columns * (first->width() + _spacing) - _spacing,
                    rows * (first->height() + _rowSpacing) - _rowSpacing);
}

void ItemGroup::componentComplete() {
    LayoutControl::componentComplete();
    // Gives the row its full size before its cells arrive.
    Reserve(Columns());
}

engine::Task ItemGroup::MakeRow(int count, std::function<void(int place)> fill) {
    SetCount(std::min(count, Made()));
    for (int k = 0; k < count; ++k) {
        if (k == Made()) {
            while (!MayMakeCell()) co_await engine::NextFrame{};
            SetCount(k + 1);
        }
        fill(k);
    }
}

}  // namespace ui
