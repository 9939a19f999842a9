/*
 * Builds one list from a spacer as high as the panel, the rows of cells and the tail. The first
 * Show installs callbacks that read the members anew at each call, so later calls only change the
 * count. SetFill must come before cells are shown, because _fill is called without a check.
 */
#include "ui/CellList.h"

#include "engine/ui/Child.h"

namespace ui {

void CellList::componentComplete() {
    RecyclingList::componentComplete();
    // The first cells stay below the panel when it grows.
    if (_panel) connect(_panel, &QQuickItem::heightChanged, this, &CellList::Refresh);
}

void CellList::SetTail(int count, engine::Cells tail) {
    _tailCount = count;
    _tail = std::move(tail);
    if (Count() > 0) SetCount(Rows() + 1 + _tailCount, false);
}

void CellList::Show(int total, bool reset) {
    _total = total;
    // 11 cells in 5 columns with a tail of 2 give 3 + 1 + 2 = 6. Without cells Rows() is still 1,
    // which leaves a place for "Empty".
    const int count = Rows() + 1 + _tailCount;
    if (Count() > 0) return SetCount(count, reset);
    const auto name = [this](int i) -> QString {
        return i == 0        ? QStringLiteral("MenuSpace")
               : i > Rows()  ? _tail.name(i - Rows() - 1)
               : _total == 0 ? QStringLiteral("Empty")
                             : QStringLiteral("ItemGroup");
    };
    SetCells(count, {.name = name,
                     .size =
                         [this, name](int i) {
                             const double panel = _panel ? _panel->height() : 0;
                             if (i == 0) return panel;
                             if (i <= Rows() && _total == 0) return std::max(240.0, height() - panel);
                             const double own =
                                 i > Rows() ? _tail.size(i - Rows() - 1) : TemplateSize(name(i)).height();
                             // Only the last index, Rows() + _tailCount, gets the foot added,
                             // whether it is a row or a tail cell.
                             return own + (i < Rows() + _tailCount ? 0 : _foot);
                         },
                     .fill =
                         [this](int i, QQuickItem* cell) {
                             if (i > Rows())
                                 _tail.fill(i - Rows() - 1, cell);
                             else if (i > 0 && _total > 0)
                                 _fill(i - 1, engine::FirstOfType<ItemGroup>(cell));
                         }});
}

}  // namespace ui
