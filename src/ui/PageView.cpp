#include "ui/PageView.h"

namespace ui {

PageView::PageView(QQuickItem* parent) : RecyclingList(parent) {
    SetHorizontal(true);
    SetSnapping({});
    connect(this, &RecyclingList::nearestChanged, this, &PageView::pagesChanged);
}

void PageView::SetPages(int count, std::function<void(int, QQuickItem*)> fill) {
    _pageCount = count;
    SetScrolling(count > 1);
    engine::Cells cells;
    cells.name = [](int) { return QStringLiteral("Page"); };
    cells.fill = [count, fill = std::move(fill)](int index, QQuickItem* cell) { fill(Wrap(index, count), cell); };
    SetCells(count > 1 ? kEndless : count, std::move(cells));
    Q_EMIT pagesChanged();
}

}  // namespace ui
