#pragma once
#include <QQuickItem>

#include "records/ProductProcessType.h"

namespace scene {

// The tools at the side of a room or a house; `bar` is what their buttons stand in. One is lit while its tool is in
// hand or its page is open, whoever began or ended that. `taken` hears which page has opened, Null for a tool without
// one.
void WireTools(QQuickItem* bar, std::function<void(records::ProductProcessType page)> taken);

}  // namespace scene
