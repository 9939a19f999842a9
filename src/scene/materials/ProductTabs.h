#pragma once
#include <QQuickItem>

// The tabs of the stone library on any page that has it at its side; `side` is what a ProductTabs stands in.
namespace scene {

void WireProductTabs(QQuickItem* side);
void OpenProductTab(QQuickItem* side);    // the platform's stones, as the page opens
void OpenCustomizeTab(QQuickItem* side);  // the user's own; one more may be among them

}  // namespace scene
