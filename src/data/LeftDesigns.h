#pragma once
#include "engine/core/Task.h"

namespace data {

// Removes files of designs that have no row any more, because the application was killed while saving, or because a
// house was deleted. Runs on a worker thread; call it once a run.
engine::Async<bool> RemoveLeftDesigns();

}  // namespace data
