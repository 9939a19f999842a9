#pragma once
#include "models/ScenePageModel.h"

namespace scene {

// Marks the scenes that are no longer new, here and in the database. The result counts those that came since the user
// last looked at the page and are not on the device.
int RefreshNewMask(const models::Scenes& scenes, records::ENewPage page = records::ENewPage::SceneAll);

}  // namespace scene
