/*
 * Looks after the packages, files and times of rooms, saved designs and AR templates. Update
 * compares an incoming row with the stored one and notes a newer package, while Delete clears the
 * files but keeps the row, marked as not downloaded. SceneSaved keeps no logic of its own for
 * this: it hands the work to a TSceneSavedCase with the same id and copies the result back.
 */
#include "data/SceneRows.h"

#include <QDir>

#include "data/Beside.h"
#include "data/NewPackages.h"
#include "data/SqlMgr.h"
#include "engine/platform/Device.h"
#include "util/FileUtil.h"
#include "util/TimeUtil.h"
#include "util/Util.h"

namespace data {

using util::FileUtil;
using util::PathIn;
using util::Util;

namespace {

// In seconds: 604,800 for a downloaded room and 7,776,000 for one that is not.
constexpr qint64 kDay = 86400, kNewHere = 7 * kDay, kNewInLibrary = 90 * kDay;

int Now() {
    return int(util::TimeUtil::GetTimeStamp(true));
}

struct Package {
    engine::Platform platform;
    const char* column;
    QString TScene::*url;
};
// Ties each platform to both the column and the member, so that PackageUrl and PackageColumn
// cannot disagree. A new platform needs one line here.
constexpr Package kPackages[] = {{engine::Platform::Android, "package_android", &TScene::package_android},
                                 {engine::Platform::IOS, "package_ios", &TScene::package_ios},
                                 {engine::Platform::Editor, "package_windows", &TScene::package_windows}};

const Package* PackageHere() {
    const auto found = std::find_if(std::begin(kPackages), std::end(kPackages), [](const Package& package) {
        return package.platform == engine::Device::Platform();
    });
    return found == std::end(kPackages) ? nullptr : found;
}

}  // namespace

QString TScene::PackageUrl() const {
    const Package* package = PackageHere();
    return package ? this->*package->url : QString();
}

const char* TScene::PackageColumn() {
    const Package* package = PackageHere();
    // An empty SQL text literal, so that a statement built with it stays valid on a platform
    // without packages.
    return package ? package->column : "''";
}

void TScene::Update() {
    const auto stored = SqlMgr::Instance().Find<TScene>(id);
    if (!stored) return;
    // An empty address is not a new package: without that test, a room whose package was withdrawn
    // would be noted.
    if (stored->_is_down == 1 && stored->updated_at != updated_at && stored->PackageUrl() != PackageUrl() &&
        !PackageUrl().isEmpty()) {
        NoteNewPackage(PackageKind::Scene, id);
    }
    if (stored->package_preview != package_preview) {
        FileUtil::DeleteDirectoryAndFiles(PathIn(Util::ScenePath(), id, Util::Cache, QStringLiteral("preview")));
    }
}

void TScene::Delete() {
    const QString folder = PathIn(Util::ScenePath(), id);
    // An empty path would make QDir list the working directory.
    if (!folder.isEmpty()) {
        // The thumbnail stays, as the row does. Subfolders are not listed and stay too.
        const QString kept = Util::GetFileNamePrefix(thumb);
        for (const QString& file : QDir(folder).entryList(QDir::Files | QDir::Hidden)) {
            if (file != kept) FileUtil::DeleteFile(PathIn(folder, file));
        }
    }
    _top_time = _is_down = _down_time = 0;
    SqlMgr::Instance().Execute(
        QStringLiteral("update TScene set _top_time = 0, _is_down = 0, _down_time = 0 where id = ?"), {id});
}

void TScene::ToTop() {
    // Works as a switch: a room that is at the top already gets 0.
    const int time = _top_time <= 0 ? Now() : 0;
    if (SqlMgr::Instance().Execute(QStringLiteral("update TScene set _top_time = ? where id = ?"), {time, id}))
        _top_time = time;
}

bool TScene::IsNew() const {
    // A room downloaded at 1,000,000 is new up to and including 1,604,800. Once _is_new is 1, the
    // times no longer count.
    return _is_new == 0 && (_is_down == 1 ? _down_time + kNewHere : created_at + kNewInLibrary) >= Now();
}

engine::Async<bool> TScene::CalculationNew() {
    // Marks the rows for which IsNew has run out; keep the two conditions in step. The time is
    // taken once for all rounds. With 450 such rows the rounds change 200, 200 and 50, and the
    // last ends the loop. Marked rows no longer match, so each round finds others.
    return Beside([now = Now()](Connection& connection) {
        // Changes a few rows at a time, as nobody else can write during a statement.
        while (
            connection.Execute(QStringLiteral("update TScene set _is_new = 1 where id in (select id from TScene where "
                                              "_is_new = 0 and case _is_down when 1 then _down_time + ? "
                                              "else created_at + ? end < ? limit 200)"),
                               {kNewHere, kNewInLibrary, now}) == 200) {
        }
        return true;
    });
}

// Only _scene_id points to the room; the id of the design itself is not set here.
SceneSaved::SceneSaved(const TScene& scene) : _scene_id(scene.id) {
    name = scene.name;
    created_at = scene.created_at;
    sn = scene.sn;
    thumb = scene.thumb;
    belong_id = scene.belong_id;
    style_id = scene.style_id;
    function_id = scene.function_id;
    type_id = scene.type_id;
    prod_label = scene.prod_label;
    _is_down = scene._is_down;
    _is_collect = scene._is_collect;
    _is_see = true;
    _is_new = 1;
}

void SceneSaved::Delete() {
    TSceneSavedCase design;
    design.id = id;
    design.Delete();
    deleted_at = Now();
}

void SceneSaved::ToTop() {
    TSceneSavedCase design;
    design.id = id;
    // Handed over and taken back, so that this object shows what the design's ToTop left.
    design._top_time = _top_time;
    design.ToTop();
    _top_time = design._top_time;
}

void SceneSaved::Rename(const QString& newName) {
    TSceneSavedCase design;
    design.id = id;
    design.name = name;
    design.Rename(newName);
    // Taken from the design rather than from newName, so it is whatever Rename left there.
    name = design.name;
}

void TArTemplate::Update() {
    const auto stored = SqlMgr::Instance().FindChanged(*this);
    if (!stored || stored->_is_down != 1 || stored->file_zip == file_zip) return;
    NoteNewPackage(PackageKind::Ar, id);
}

void TArTemplate::Delete() {
    FileUtil::DeleteDirectoryAndFiles(PathIn(Util::ARPath(), id));
    // Without this, the row would still claim a package whose folder is gone.
    _is_down = 0;
    SqlMgr::Instance().Execute(QStringLiteral("update TArTemplate set _is_down = 0 where id = ?"), {id});
}

}  // namespace data
