#pragma once
#include "data/Connection.h"
#include "engine/core/Worker.h"

namespace data {

using OpenConnection = std::function<std::shared_ptr<Connection>()>;
OpenConnection ConnectionOfAWorker();

// Runs work on the database beside the frames, with a connection of its own: for what may take long. It sees what is
// committed. An error is logged and gives an empty result.
//
//     const auto ids = Beside([](Connection& connection) { return QueryIds(connection, "select id from TScene"); });
template <class F>
auto Beside(F work) {
    return engine::OnWorker([open = ConnectionOfAWorker(), work = std::move(work)] { return work(*open()); });
}

// The same changes to many rows, each by its id. In pieces: nobody else can write while one is written.
void ForEach(Connection& connection, const QStringList& ids, std::initializer_list<const char*> changes);
// One change, beside the frames. False when it failed.
inline engine::Async<bool> ForEach(const QStringList& ids, const char* change) {
    return Beside([ids, change](Connection& connection) {
        ForEach(connection, ids, {change});
        return true;
    });
}

QStringList QueryIds(Connection& connection, const QString& sql, const QVariantList& values = {});

}  // namespace data
