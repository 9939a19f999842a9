#pragma once
#include "data/SceneRows.h"

namespace data {

// A list of the downloaded packages of which the server has a newer version. The old version stays in use until the new
// one has been downloaded. The list is stored; net::FetchNewPackages downloads the packages on it.
enum class PackageKind { Scene, Ar, Stone, Pave, WaveGuide };

struct TNewPackage {
    QString key;
    PackageKind kind = PackageKind::Scene;
    QString id;
    bool IsOnDevice() const;  // false when the user has deleted the package
    void Forget() const;
};
BOOST_DESCRIBE_STRUCT(TNewPackage, (), (key, kind, id))

void NoteNewPackage(PackageKind kind, const QString& id);
std::vector<TNewPackage> NewPackages();

}  // namespace data
