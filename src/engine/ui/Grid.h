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
    struct Columns {
        int count = 1;
        double itemWidth = 0;  // the gaps take what is left
        double before = 0;     // space before the first column and after the last
        double after = 0;
    };

    using RecyclingList::RecyclingList;
    void SetColumns(const Columns& columns);
};

}  // namespace engine
