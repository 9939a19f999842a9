#pragma once
#include "data/Connection.h"
#include "engine/core/Worker.h"

namespace data {

using OpenConnection = std::function<std::shared_ptr<Connection>()>;
OpenConnection ConnectionOfAWorker();

// Runs long work on the database on a worker thread, with a connection of its own, so that frames go on meanwhile. It
// sees only committed changes. An error is logged and gives an empty result.
//
//     const auto ids = Beside([](Connection& connection) { return QueryIds(connection, "select id from TScene"); });
template <class F>
auto Beside(F work) {
    return engine::OnWorker([open = ConnectionOfAWorker(), work = std::move(work)] { return work(*open()); });
}

// Makes the same changes to each row with one of these ids. They are committed in small groups, as nobody else can
// write during a transaction.
void ForEach(Connection& connection, const QStringList& ids, std::initializer_list<const char*> changes);
// Makes one change to each of these rows, on a worker thread. False when it failed.
inline engine::Async<bool> ForEach(const QStringList& ids, const char* change) {
    return Beside([ids, change](Connection& connection) {
        ForEach(connection, ids, {change});
        return true;
    });
}

QStringList QueryIds(Connection& connection, const QString& sql, const QVariantList& values = {});

}  // namespace data
