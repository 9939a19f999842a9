#pragma once
#include "models/ScenePageModel.h"

namespace scene {

// Scenes stop being new 7 days after their download, or 90 days after they came out: those are marked so, here and in
// the database. The result counts the scenes that came since the user last looked and are not on the device.
int RefreshNewMask(const std::vector<models::ScenePtr>& scenes);

}  // namespace scene
