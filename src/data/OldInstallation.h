#pragma once
#include "engine/core/Task.h"

namespace data {

// Takes over the user's own stones from an installation of the former application, once. It ends with its owner.
engine::Task LoadOldData(QObject* owner);

}  // namespace data
