#include "data/BundleManifest.h"

namespace data {

QStringList BundleManifest::GetAllAssetBundles() const {
    QStringList names;
    for (const BundleData& bundle : bundleList) names << bundle.bundleName;
    return names;
}

QStringList BundleManifest::GetAllDependencies(const QString& bundleName) const {
    const auto found = std::find_if(bundleList.begin(), bundleList.end(),
                                    [&](const BundleData& bundle) { return bundle.bundleName == bundleName; });
    return found == bundleList.end() ? QStringList() : found->allDependencies;
}

QString BundleManifest::GetBundleNameByAssetPath(const QString& assetPath) const {
    const qsizetype index = assetPathList.indexOf(assetPath);
    return index < 0 ? QString() : bundlePathList.value(index);
}

void BundleManifest::AddBundleData(const QString& bundleName, const QStringList& allDependencies) {
    bundleList.push_back({bundleName, allDependencies});
}

void BundleManifest::AddBundleAssetPath(const QString& assetPath, const QString& bundleName) {
    assetPathList << assetPath;
    bundlePathList << bundleName;
}

}  // namespace data
