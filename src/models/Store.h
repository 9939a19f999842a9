#pragma once

namespace models {

// Opens the application's page in the store that this build belongs to. After that, a new version there is no longer
// shown as news.
void OpenStore();

}  // namespace models
