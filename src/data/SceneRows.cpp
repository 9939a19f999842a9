#include "data/SceneRows.h"

#include <QDir>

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

constexpr qint64 kDay = 86400, kNewHere = 7 * kDay, kNewInLibrary = 90 * kDay;

int Now() {
    return int(util::TimeUtil::GetTimeStamp(true));
}

}  // namespace

QString TScene::PackageUrl() const {
    switch (engine::Device::Platform()) {
        case engine::Platform::Android:
            return package_android;
        case engine::Platform::IOS:
            return package_ios;
        case engine::Platform::Editor:
            return package_windows;
        default:
            return {};
    }
}

void TScene::Update() {
    const auto stored = SqlMgr::Instance().Find<TScene>(id);
    if (!stored) return;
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
    if (!folder.isEmpty()) {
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
    const int time = _top_time <= 0 ? Now() : 0;
    if (SqlMgr::Instance().Execute(QStringLiteral("update TScene set _top_time = ? where id = ?"), {time, id}))
        _top_time = time;
}

void TScene::CalculationNew(const std::vector<std::shared_ptr<TScene>>& scenes) {
    const qint64 now = Now();
    bool isAnyOld = false;
    for (const auto& scene : scenes) {
        const qint64 end = scene->_is_down == 1 ? scene->_down_time + kNewHere : scene->created_at + kNewInLibrary;
        if (scene->_is_new != 0 || end >= now) continue;
        scene->_is_new = 1;
        isAnyOld = true;
    }
    if (!isAnyOld) return;
    // All at once: naming thousands of them would take long.
    SqlMgr::Instance().Execute(QStringLiteral("update TScene set _is_new = 1 where _is_new = 0 and "
                                              "case _is_down when 1 then _down_time + ? else created_at + ? end < ?"),
                               {kNewHere, kNewInLibrary, now});
}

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
    design._top_time = _top_time;
    design.ToTop();
    _top_time = design._top_time;
}

void SceneSaved::Rename(const QString& newName) {
    TSceneSavedCase design;
    design.id = id;
    design.name = name;
    design.Rename(newName);
    name = design.name;
}

void TArTemplate::Update() {
    const auto stored = SqlMgr::Instance().FindChanged(*this);
    if (!stored || stored->_is_down != 1 || stored->file_zip == file_zip) return;
    NoteNewPackage(PackageKind::Ar, id);
}

void TArTemplate::Delete() {
    FileUtil::DeleteDirectoryAndFiles(PathIn(Util::ARPath(), id));
    _is_down = 0;
    SqlMgr::Instance().Execute(QStringLiteral("update TArTemplate set _is_down = 0 where id = ?"), {id});
}

}  // namespace data
