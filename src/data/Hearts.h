#pragma once
#include "data/Where.h"

// The favourites of the user who is signed in. The server stores them. The rows on this device are marked, too; the
// marks stay until the server sends another list.
//
//     const auto reading = Hearts<TProduct>();  // before asking the server, so that the user's later changes stay
//     const QStringList before = co_await reading;
namespace data {

template <class Row>
engine::Async<QStringList> Hearts() {
    Where where;
    where.Add("_is_collect = 1");
    return where.Ids<Row>();
}

engine::Async<bool> SetHearts(const Table& table, const QStringList& before, const QStringList& now);
// Marks the rows in `now` instead of those in `before`. True when the two lists differ.
template <class Row>
engine::Async<bool> SetHearts(const QStringList& before, const QStringList& now) {
    return SetHearts(TableOf<Row>(), before, now);
}

// Removes all marks, as nobody is signed in any more.
engine::Async<bool> ForgetHearts();

}  // namespace data
