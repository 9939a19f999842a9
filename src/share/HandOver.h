#pragma once
#include "data/UserRows.h"
#include "engine/platform/Share.h"

namespace share {

// Gives something to the messaging app of that way. The user is told where it is now, or that it did not go.
void HandOver(data::EShareWay way, engine::SharedItem item);

}  // namespace share
