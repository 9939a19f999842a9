#include "data/AssetBundleManager.h"

#include "engine/core/Singleton.h"
#include "engine/ui/Templates.h"

namespace data {

void AssetBundleManager::Initialize() {
    Instance();
}
AssetBundleManager& AssetBundleManager::Instance() {
    return engine::Single<AssetBundleManager>();
}

void AssetBundleManager::UnloadAllAssetBundle() {
    engine::Templates::Trim();
}

}  // namespace data
