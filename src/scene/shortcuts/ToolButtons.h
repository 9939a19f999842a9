#pragma once
#include <QQuickItem>

#include "records/ProductProcessType.h"

namespace scene {

// Connects the tools at the side of a room or a house; `bar` is the item that contains their buttons. A button is lit
// while its tool is in use or its page is open, whatever began or ended that. `taken` is called with the page that has
// opened, or with Null for a tool without one.
void WireTools(QQuickItem* bar, std::function<void(records::ProductProcessType page)> taken);

}  // namespace scene
