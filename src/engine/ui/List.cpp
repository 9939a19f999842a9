#include "engine/ui/List.h"

#include "engine/ui/Grid.h"
#include "engine/ui/Templates.h"

namespace engine {

void RecyclingList::SetCells(int count, Cells) { _count = count; }
void RecyclingList::SetCount(int count, bool) { _count = count; }
void RecyclingList::Refresh() {}
void RecyclingList::MoveTo(int, double) {}
QQuickItem* RecyclingList::Cell(int) const { return nullptr; }
QPointF RecyclingList::CornerOf(int) { return {}; }
QSizeF RecyclingList::TemplateSize(const QString&) { return {}; }
void RecyclingList::SetSticky(int) {}
void RecyclingList::SetSpacing(double spacing) { _spacing = spacing; }
void RecyclingList::SetSnapping(Snapping) {}
void RecyclingList::SnapTo(int) {}
void RecyclingList::ClearSnap() {}
void RecyclingList::SetValue(QQuickItem*, int) {}
int RecyclingList::Value(const QQuickItem*) { return 0; }
void RecyclingGrid::SetColumns(const Columns&) {}

void RegisterLists() {
    Templates::Register<ScrollArea>("ScrollArea");
    Templates::Register<RecyclingList>("RecyclingList");
    Templates::Register<RecyclingGrid>("RecyclingGrid");
    Templates::Register<CellTemplate>("CellTemplate");
}

}  // namespace engine
