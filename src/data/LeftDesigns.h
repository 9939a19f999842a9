#pragma once
#include "engine/core/Task.h"

namespace data {

// Removes the files of designs that no row knows: a save that was killed has left them, or a house that was deleted.
// From a worker, once a run.
engine::Async<bool> RemoveLeftDesigns();

}  // namespace data
