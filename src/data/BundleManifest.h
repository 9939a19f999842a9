#pragma once
#include <QStringList>
#include <vector>

#include "engine/core/Record.h"

namespace data {

struct BundleData {
    QString bundleName;
    QStringList allDependencies;
};
BOOST_DESCRIBE_STRUCT(BundleData, (), (bundleName, allDependencies))

// Tells in which bundle each asset is, and which other bundles a bundle needs. Asset path i is in bundle path i.
struct BundleManifest {
    std::vector<BundleData> bundleList;
    QStringList assetPathList, bundlePathList;

    QStringList GetAllAssetBundles() const;
    QStringList GetAllDependencies(const QString& bundleName) const;
    QString GetBundleNameByAssetPath(const QString& assetPath) const;  // empty for an unknown one

    void ClearBundleData() { *this = {}; }
    void AddBundleData(const QString& bundleName, const QStringList& allDependencies);
    void AddBundleAssetPath(const QString& assetPath, const QString& bundleName);
};
BOOST_DESCRIBE_STRUCT(BundleManifest, (), (bundleList, assetPathList, bundlePathList))

}  // namespace data
