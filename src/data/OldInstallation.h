#pragma once
#include "engine/core/Task.h"

namespace data {

// Takes over the user's own stones, once, from an early version of this application, which kept them in another folder.
// The task ends with `owner`.
engine::Task LoadOldData(QObject* owner);

}  // namespace data
