#pragma once
#include "data/SqlMgr.h"
#include "net/StonePackages.h"
#include "testing/Testing.h"

// The catalogue comes by itself to whoever has signed in, and the list moves under the finger: this user has deleted
// all stones that are not on the device yet.
inline void KeepStonesAway() {
    QStringList stones;
    for (const auto& stone :
         data::SqlMgr::Instance().QueryList<data::TProduct>("select * from TProduct where _is_down = 0"))
        stones << stone.id;
    const auto deleted = net::DeleteStones(stones);
    EXPECT_TRUE(Until([&] { return deleted.Done(); }));
}
