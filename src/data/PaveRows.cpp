/*
 * Keeps the files on the disk in step with the rows of brands, patterns, border lines and common
 * files. Each Update compares the incoming row with the stored one, so it has to run before the
 * new row is written. It then either deletes files that are out of date or notes that a newer
 * package exists.
 */
#include "data/PaveRows.h"

#include "data/NewPackages.h"
#include "data/SqlMgr.h"
#include "util/FileUtil.h"
#include "util/Util.h"

namespace data {

using util::FileUtil;
using util::PathIn;
using util::Util;

void TEnterprise::Delete() {
    FileUtil::DeleteDirectoryAndFiles(PathIn(Util::EnterprisePath(), id));
}
void TEnterprise::Update() {
    const auto stored = SqlMgr::Instance().Find<TEnterprise>(id);
    if (!stored) return;
    // A brand that was unlocked on this device stays so until the server changes it. The server also sends unchanged
    // rows; and when tables are made anew, the old ones of the built-in catalogue come first.
    if (is_encrypted == 1 && stored->is_encrypted == 2 && updated_at <= stored->updated_at) {
        is_encrypted = 2;
        // Taking over the time as well keeps the test below from seeing a change. Stored 2 at time
        // 500 and incoming 1 at 500 or 300 stay unlocked with their folder; incoming 1 at 501
        // locks again and deletes it.
        updated_at = stored->updated_at;
    }
    if (stored->updated_at != updated_at) Delete();
}

// Builds the path from this object's own fields, so enter_id and pro_photo must be filled in, not
// just the id.
void TEnterprisePhoto::Delete() {
    FileUtil::DeleteFile(
        PathIn(Util::EnterprisePath(), QString::number(enter_id), Util::Cache, Util::GetFileNamePrefix(pro_photo)));
}

void TPave::Delete() {
    FileUtil::DeleteDirectoryAndFiles(Util::GetPavePath(id));
}
void TPave::Update() {
    const auto stored = SqlMgr::Instance().FindChanged(*this);
    // The old package is left on the disk; only the note is made.
    if (!stored || stored->_is_down != 1 || stored->download_zip == download_zip) return;
    NoteNewPackage(PackageKind::Pave, id);
}

void TWaveGuide::Update() {
    const auto stored = SqlMgr::Instance().FindChanged(*this);
    if (!stored || stored->_is_down != 1 || stored->download_zip == download_zip) return;
    NoteNewPackage(PackageKind::WaveGuide, id);
}

void TCommonFile::Delete() {
    FileUtil::DeleteDirectoryAndFiles(PathIn(Util::ServerImagePath(), tag));
}
void TCommonFile::Update() {
    const auto stored = SqlMgr::Instance().FindChanged(*this);
    if (stored && stored->filesrc != filesrc) Delete();
}

TDict::TDict(const QString& id, const QString& name, const QString& myProperty, const QString& backGroundColor,
             const QString& width, const QString& height, const QString& thickness)
    : MyProperty(myProperty), BackGroundColor(backGroundColor), width(width), height(height), thickness(thickness) {
    // These two belong to SqliMode, so the initializer list cannot set them, and the parameters
    // hide them without "this".
    this->id = id;
    this->name = name;
}

}  // namespace data
