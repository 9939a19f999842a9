#include "ui/CellList.h"

#include "engine/ui/Child.h"

namespace ui {

void CellList::componentComplete() {
    RecyclingList::componentComplete();
    // The first cells stay below the panel when it grows.
    if (_panel) connect(_panel, &QQuickItem::heightChanged, this, &CellList::Refresh);
}

void CellList::Show(int total, bool reset) {
    _total = total;
    const int rows = std::max(1, (total + _columns - 1) / _columns);
    if (Count() > 0) return SetCount(rows + 1, reset);
    const auto name = [this](int i) -> QString {
        return i == 0        ? QStringLiteral("MenuSpace")
               : _total == 0 ? QStringLiteral("Empty")
                             : QStringLiteral("ItemGroup");
    };
    SetCells(rows + 1, {.name = name,
                        .size =
                            [this, name](int i) {
                                const double panel = _panel ? _panel->height() : 0;
                                if (i == 0) return panel;
                                if (_total == 0) return std::max(400.0, height() - panel);
                                return TemplateSize(name(i)).height() + (i * _columns < _total ? 0 : _foot);
                            },
                        .fill =
                            [this](int i, QQuickItem* cell) {
                                if (i > 0 && _total > 0) _fill(i - 1, engine::FirstOfType<ItemGroup>(cell));
                            }});
}

}  // namespace ui
