#pragma once
#include "data/PaveRows.h"

namespace models {

inline const data::TDict kAll{QStringLiteral("0"), QStringLiteral("全部")};

// The entries of a filter: those in `first`, then the rows of a table.
template <class Rows>
std::vector<data::TDict> Entries(std::vector<data::TDict> first, const Rows& rows) {
    for (const auto& row : rows) first.emplace_back(row.id, row.name);
    return first;
}

}  // namespace models
