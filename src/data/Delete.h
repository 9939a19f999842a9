#pragma once
#include <QStringList>

#include "engine/core/Task.h"

namespace data {

// Changes rows of the user's own, a few a frame: only the main connection may, since it keeps their second copy.
engine::Task ChangeOwn(QObject* owner, QStringList ids, std::function<void(const QStringList& ids)> change);

// Takes things off the device: `forget` sees to their rows, and the folders of these names below `root` go beside the
// frames.
engine::Task Delete(QObject* owner, QStringList ids, std::function<engine::Task(QStringList ids)> forget, QString root);

}  // namespace data
