#pragma once
#include "engine/core/Task.h"
#include "tools/PreviewTextArea.h"

namespace tools {

// Lets the user pick a photo of a slab, perhaps cut away what stands round it, and say how large the slab is. Nothing
// is taken when the user cancels. A task of `owner`.
engine::Task PickPhotoSlab(QObject* owner, TakeStone take, bool crop = false);

}  // namespace tools
