#include "data/AssetBundleManager.h"

#include <QFileInfo>

#include "engine/core/Singleton.h"
#include "engine/platform/Device.h"
#include "engine/scene/World.h"
#include "engine/ui/Templates.h"
#include "util/PathIn.h"

using engine::BundlePtr, engine::LogError, engine::Task;

namespace data {

namespace {

QString PathOf(const QString& name) {
    const QString got = util::PathIn(engine::Device::PersistentPath(), QStringLiteral("ExternalPath"), name);
    return got.isEmpty() || QFile::exists(got) ? got : QStringLiteral("builtin:") + name;
}

// A scene has the name of its file.
QString SceneOf(const QString& path) {
    return QFileInfo(path).completeBaseName();
}

}  // namespace

void AssetBundleManager::Initialize() {
    Instance();
}
AssetBundleManager& AssetBundleManager::Instance() {
    return engine::Single<AssetBundleManager>();
}

AssetBundleManager::Loading AssetBundleManager::LoadFile(const QString& file) {
    const QDateTime changed = QFileInfo(file).lastModified();
    if (const auto known = _files.constFind(file); known != _files.constEnd() && known->changed == changed) {
        if (known->loading) return *known->loading;
        if (const BundlePtr bundle = known->bundle.lock()) {
            const Loading here;
            here.Finish(bundle);
            return here;
        }
    }
    _files.removeIf([](const auto& entry) { return !entry->loading && entry->bundle.expired(); });
    const Loading loading = engine::Bundle::LoadFile(file);
    _files[file] = {changed, {}, loading};
    loading.Then(this, [this, file, changed](const BundlePtr& bundle) {
        if (Cached& known = _files[file]; known.changed == changed) known = {changed, bundle, {}};
    });
    return loading;
}

AssetBundleManager::Loading AssetBundleManager::LoadAssetBundleAsync(const QString& name) {
    const Loading result;
    LoadWithNeeds(name, result);
    return result;
}

Task AssetBundleManager::LoadWithNeeds(QString name, Loading result) {
    const auto held = std::make_shared<std::vector<BundlePtr>>();
    const QStringList parts = assetBundleManifest.GetAllDependencies(name) << name;
    for (const QString& part : parts) {
        const Loading loading = LoadFile(PathOf(part));
        held->push_back(co_await loading);
        if (!held->back()) LogError(QStringLiteral("Load asset bundle failed: ") + part);
    }
    result.Finish(held->back() ? BundlePtr(held, held->back().get()) : nullptr);
}

float AssetBundleManager::GetAssetBundleLoadProgress(const QString& name) const {
    const QStringList parts = assetBundleManifest.GetAllDependencies(name) << name;
    const auto here = std::count_if(parts.begin(), parts.end(), [this](const QString& part) {
        return !_files.value(PathOf(part)).bundle.expired();
    });
    return float(here) / float(parts.size());
}

AssetBundleManager::Loading AssetBundleManager::LoadBundleOf(const QString& assetPath) {
    const QString name = assetBundleManifest.GetBundleNameByAssetPath(assetPath);
    if (!name.isEmpty()) return LoadAssetBundleAsync(name);
    LogError(QStringLiteral("Load asset failed: ") + assetPath);
    const Loading none;
    none.Finish(nullptr);
    return none;
}

Task AssetBundleManager::LoadMultiScene(QString assetPath) {
    const Loading loading = LoadBundleOf(assetPath);
    const BundlePtr asset = co_await loading;
    if (!asset) co_return;
    MultiSceneSetup setup;
    engine::FromJson(QJsonObject::fromVariantMap(asset->SceneExtras(SceneOf(assetPath))), setup);
    auto& world = engine::World::Instance();
    auto mode = engine::LoadMode::Single;
    for (const QString& path : setup.scenePaths) {
        const Loading part = LoadBundleOf(path);
        const BundlePtr bundle = co_await part;
        if (!bundle) continue;
        world.Mount(bundle);
        const auto scene = world.Load(SceneOf(path), std::exchange(mode, engine::LoadMode::Additive));
        co_await scene->done;
        world.Unmount(bundle);
    }
    if (const QString active = setup.scenePaths.value(setup.indexActiveScene); !active.isEmpty())
        world.SetActiveScene(SceneOf(active));
}

void AssetBundleManager::UnloadAllAssetBundle() {
    _files.clear();
    assetBundleManifest.ClearBundleData();
    engine::Templates::Trim();
}

}  // namespace data
