#pragma once
#include "data/UserRows.h"
#include "engine/platform/Share.h"

namespace share {

// Gives the item to the messaging app that `way` stands for. Tells the user where it is now, or that it failed.
void HandOver(data::EShareWay way, engine::SharedItem item);

}  // namespace share
