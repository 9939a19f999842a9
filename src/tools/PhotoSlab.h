#pragma once
#include "engine/core/Task.h"
#include "tools/PreviewTextArea.h"

namespace tools {

// Lets the user pick a photo of a slab, optionally crop it, and enter the size of the slab. `take` is not called when
// the user cancels. The task belongs to `owner`.
engine::Task PickPhotoSlab(QObject* owner, TakeStone take, bool crop = false);

}  // namespace tools
