#pragma once
#include <QString>

namespace engine {

// The device's own page that lays stone into what its camera sees: `mask` says where, `reflect` how it shines. The
// desktop has none.
struct ArPage {
    // False when the device has no such page.
    static bool ExecuteSceneAR(const QString& mask, const QString& reflect);
};

}  // namespace engine
