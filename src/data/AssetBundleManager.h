#pragma once
#include <QObject>

namespace data {

// Holds what was loaded from asset files and can be loaded again.
class AssetBundleManager : public QObject {
    Q_OBJECT
 public:
    static void Initialize();
    static AssetBundleManager& Instance();
    // Lets go of everything that nothing on the screen refers to: after new data took its place.
    void UnloadAllAssetBundle();
};

}  // namespace data
