#pragma once
#include "data/SqlMgr.h"
#include "net/StonePackages.h"
#include "testing/Testing.h"

// Deletes all stones that are not on the device yet. Otherwise they would come by themselves once the user has signed
// in, and the list would move under the finger.
inline void KeepStonesAway() {
    QStringList stones;
    for (const auto& stone :
         data::SqlMgr::Instance().QueryList<data::TProduct>("select * from TProduct where _is_down = 0"))
        stones << stone.id;
    const auto deleted = net::DeleteStones(stones);
    EXPECT_TRUE(Until([&] { return deleted.Done(); }));
}
