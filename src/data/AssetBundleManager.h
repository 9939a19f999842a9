#pragma once
#include <QDateTime>
#include <QObject>

#include "data/BundleManifest.h"
#include "engine/scene/Bundle.h"

namespace data {

// Loads bundles from files. A bundle that is in use somewhere, or is being loaded, is shared instead of loaded again.
// It is freed with its last user:
//
//     const auto loading = AssetBundleManager::Instance().LoadFile(path);
//     _bundle = co_await loading;  // kept for as long as it is needed; null when the file is no sound bundle
class AssetBundleManager : public QObject {
    Q_OBJECT
 public:
    using Loading = engine::Async<engine::BundlePtr>;
    static void Initialize();
    static AssetBundleManager& Instance();

    Loading LoadFile(const QString& file);
    // Loads a bundle by its name: from the device if it has been downloaded, else from the files that ship with the
    // application. First loads all bundles that it needs according to the manifest; they stay loaded as long as it
    // does.
    Loading LoadAssetBundleAsync(const QString& name);
    // How much of the bundle and of those that it needs has been loaded, from 0 to 1.
    float GetAssetBundleLoadProgress(const QString& name) const;
    Loading LoadBundleOf(const QString& assetPath);  // the bundle in which the manifest has this asset
    // Replaces the loaded scenes by those that a MultiSceneSetup names.
    engine::Task LoadMultiScene(QString assetPath);
    BundleManifest assetBundleManifest;

    // Forgets all bundles and the manifest, and frees what nothing on the screen uses. Call this after new data has
    // replaced them.
    void UnloadAllAssetBundle();

 private:
    struct Cached {
        QDateTime changed;  // time at which the file was changed: a newer file is loaded again
        std::weak_ptr<const engine::Bundle> bundle;
        std::optional<Loading> loading;
    };
    engine::Task LoadWithNeeds(QString name, Loading result);
    QHash<QString, Cached> _files;
};

// The scenes that belong together. It is stored in the extras of a scene that has the name of the asset.
struct MultiSceneSetup {
    QStringList scenePaths;
    int indexActiveScene = 0;
};
BOOST_DESCRIBE_STRUCT(MultiSceneSetup, (), (scenePaths, indexActiveScene))

}  // namespace data
