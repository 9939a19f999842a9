#pragma once
#include <QStringList>

#include "engine/core/Task.h"

namespace data {

// Changes rows that belong to the user, a few in each frame. This needs the main connection, as only that keeps their
// second copy up to date.
engine::Task ChangeOwn(QObject* owner, QStringList ids, std::function<void(const QStringList& ids)> change);

// Deletes things from the device: `forget` removes their rows, then their folders below `root`, named by their ids, are
// deleted on a worker thread.
engine::Task Delete(QObject* owner, QStringList ids, std::function<engine::Task(QStringList ids)> forget, QString root);

}  // namespace data
