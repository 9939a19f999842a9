#pragma once

namespace models {

// Leads to the application's page in the store that this build belongs to. Its new version is no news any more.
void OpenStore();

}  // namespace models
