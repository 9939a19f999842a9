/*
 * Lets saved scenes and the user's own stones write their changes straight to the local database
 * through SqlMgr, by id, and sets the starting values of two other classes.
 */
#include "data/UserRows.h"

#include "data/SqlMgr.h"
#include "util/FileUtil.h"
#include "util/TimeUtil.h"
#include "util/Util.h"

namespace data {

using util::Util;

void TSceneSavedCase::Delete() {
    util::FileUtil::DeleteDirectoryAndFiles(util::PathIn(Util::SceneSavedPath(), id));
    SqlMgr::Instance().Execute(QStringLiteral("delete from TSceneSavedCase where id = ?"), {id});
}

void TSceneSavedCase::ToTop() {
    const int now = int(util::TimeUtil::GetTimeStamp(true));
    // The object changes only if the statement took effect, so it does not run ahead of the table.
    if (SqlMgr::Instance().Execute(QStringLiteral("update TSceneSavedCase set _top_time = ? where id = ?"), {now, id}))
        _top_time = now;
}

void TSceneSavedCase::Rename(const QString& newName) {
    if (SqlMgr::Instance().Execute(QStringLiteral("update TSceneSavedCase set name = ? where id = ?"), {newName, id}))
        name = newName;
}

// Changes only the table; _is_selected in this object keeps its old value.
void TCustomizeProduct::SelectCustomStone(int selected) {
    SqlMgr::Instance().Execute(QStringLiteral("update TCustomizeProduct set _is_selected = ? where id = ?"),
                               {selected, id});
}

TCustomizeCategory::TCustomizeCategory(const QString& id, const QString& name) {
    this->id = id;
    this->name = name;
}

// The path is simply joined, with no separator added.
WaterFlower::WaterFlower() : logo(Util::GetCachPaht() + QStringLiteral("Waterflowerpic.jpg")) {}

}  // namespace data
