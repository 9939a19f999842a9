#include "engine/ui/ScrollArea.h"

namespace engine {

ScrollArea::ScrollArea(QQuickItem* parent) : QQuickItem(parent) {}
void ScrollArea::SetHorizontal(bool horizontal) { _horizontal = horizontal; }
void ScrollArea::SetPosition(double position) { _position = position; }
bool ScrollArea::IsScrolling() const { return true; }
void ScrollArea::SetScrolling(bool) {}
bool ScrollArea::IsDragging() const { return false; }

}  // namespace engine
