#pragma once
#include "engine/ui/List.h"

namespace engine {

// A list of several columns whose cells have heights of their own: each lies below the shortest column.
//
//     _grid->SetColumns({.count = 5, .itemWidth = 376, .before = 18, .after = 18});
//     _grid->SetCells(_rows.size(), {…});
class RecyclingGrid : public RecyclingList {
    Q_OBJECT
 public:
    using RecyclingList::SetColumns;
};

}  // namespace engine
