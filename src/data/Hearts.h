#pragma once
#include "data/Where.h"

// The favourites of whoever is signed in. The server has them; the rows on this device carry their marks, which stay
// until the server has told others.
//
//     const auto reading = Hearts<TProduct>();  // before the server is asked: what the user changes meanwhile stays
//     const QStringList before = co_await reading;
namespace data {

template <class Row>
engine::Async<QStringList> Hearts() {
    Where where;
    where.Add("_is_collect = 1");
    return where.Ids<Row>();
}

engine::Async<bool> SetHearts(const Table& table, const QStringList& before, const QStringList& now);
// True when that has changed anything.
template <class Row>
engine::Async<bool> SetHearts(const QStringList& before, const QStringList& now) {
    return SetHearts(TableOf<Row>(), before, now);
}

// Nobody is signed in.
engine::Async<bool> ForgetHearts();

}  // namespace data
