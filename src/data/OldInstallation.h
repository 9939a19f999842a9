#pragma once
#include "engine/core/Task.h"

namespace data {

// Takes over the user's own stones from an installation of the former application, once. The task ends with `owner`.
engine::Task LoadOldData(QObject* owner);

}  // namespace data
