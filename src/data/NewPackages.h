#pragma once
#include "data/SceneRows.h"

namespace data {

// Packages on this device of which the server has a newer one. The old one stays in use until the new one is here, and
// the list outlives the run: net::FetchNewPackages works it off.
enum class PackageKind { Scene, Ar, Stone, Pave, WaveGuide };

struct TNewPackage {
    QString key;
    PackageKind kind = PackageKind::Scene;
    QString id;
    bool IsOnDevice() const;  // the user may have deleted what was there
    void Forget() const;
};
BOOST_DESCRIBE_STRUCT(TNewPackage, (), (key, kind, id))

void NoteNewPackage(PackageKind kind, const QString& id);
std::vector<TNewPackage> NewPackages();

}  // namespace data
