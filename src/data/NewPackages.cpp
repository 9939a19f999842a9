/*
 * Stores the list in a table of its own, which the first note creates; until then, reading finds
 * no table and gives an empty list.
 */
#include "data/NewPackages.h"

#include "data/SqlMgr.h"

namespace data {

bool TNewPackage::IsOnDevice() const {
    if (kind == PackageKind::Scene) return SqlMgr::Instance().CheckCaseDownloaded(id);
    if (kind == PackageKind::Stone) return SqlMgr::Instance().CheckProductDownloaded(id);
    if (kind == PackageKind::Pave) {
        const auto pave = SqlMgr::Instance().GetPaveById(id);
        return pave && pave->_is_down == 1;
    }
    if (kind == PackageKind::WaveGuide) {
        const auto border = SqlMgr::Instance().GetTWaveGuideById(id);
        return border && border->_is_down == 1;
    }
    // Ar is the kind that remains here. A missing row counts as not on the device, like a row
    // without the mark.
    const auto ar = SqlMgr::Instance().Find<TArTemplate>(id);
    return ar && ar->_is_down == 1;
}

void TNewPackage::Forget() const {
    SqlMgr::Instance().DeleteRecord(*this);
}

void NoteNewPackage(PackageKind kind, const QString& id) {
    SqlMgr& sql = SqlMgr::Instance();
    if (!sql.HasTable(QStringLiteral("TNewPackage"))) sql.CreatTable<TNewPackage>({});
    // Ids are told apart by kind: Scene 7 has the key "0 7" and Stone 7 has "2 7". The number is
    // the enumerator's position, so reordering PackageKind would change what stored rows mean.
    sql.InsertOrReplace(TNewPackage{QStringLiteral("%1 %2").arg(int(kind)).arg(id), kind, id});
}

std::vector<TNewPackage> NewPackages() {
    SqlMgr& sql = SqlMgr::Instance();
    if (!sql.HasTable(QStringLiteral("TNewPackage"))) return {};
    return sql.QueryList<TNewPackage>(QStringLiteral("select * from TNewPackage"));
}

}  // namespace data
