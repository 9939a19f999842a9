#pragma once
#include <QDateTime>
#include <QObject>

#include "data/BundleManifest.h"
#include "engine/scene/Bundle.h"

namespace data {

// Bundles from files. Whoever asks for one that somebody still holds, or that is on its way, gets the same; nobody
// counts:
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
    // By name: what the device has got, else what ships with the application. All that it needs by the manifest is
    // loaded before it and stays with it.
    Loading LoadAssetBundleAsync(const QString& name);
    float GetAssetBundleLoadProgress(
        const QString& name) const;                  // how much of the bundle and its needs is here, 0 to 1
    Loading LoadBundleOf(const QString& assetPath);  // the bundle that the manifest names for it
    // The scenes that a MultiSceneSetup names come in place of those that are there.
    engine::Task LoadMultiScene(QString assetPath);
    BundleManifest assetBundleManifest;

    // Lets go of everything that nothing on the screen refers to: after new data took its place.
    void UnloadAllAssetBundle();

 private:
    struct Cached {
        QDateTime changed;  // of the file: a newer one is read anew
        std::weak_ptr<const engine::Bundle> bundle;
        std::optional<Loading> loading;
    };
    engine::Task LoadWithNeeds(QString name, Loading result);
    QHash<QString, Cached> _files;
};

// Stands in the extras of a scene that is named like the asset.
struct MultiSceneSetup {
    QStringList scenePaths;
    int indexActiveScene = 0;
};
BOOST_DESCRIBE_STRUCT(MultiSceneSetup, (), (scenePaths, indexActiveScene))

}  // namespace data
