#include "engine/platform/ArPage.h"

namespace engine {

bool ArPage::ExecuteSceneAR(const QString&, const QString&) {
    return false;
}

}  // namespace engine
