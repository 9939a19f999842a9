#pragma once
#include <QQuickItem>

// The tabs of the stone library on any page that has it at its side; `side` is the item that contains a ProductTabs.
namespace scene {

void WireProductTabs(QQuickItem* side);
void OpenProductTab(QQuickItem* side);    // opens the platform's stones, for a new page
void OpenCustomizeTab(QQuickItem* side);  // opens the user's own stones, as one more may be there

}  // namespace scene
