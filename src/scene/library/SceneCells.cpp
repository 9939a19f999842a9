#include "scene/library/SceneCells.h"

#include "data/SqlMgr.h"
#include "data/UserRows.h"
#include "models/Moments.h"
#include "models/SceneWhere.h"
#include "net/Downloaders.h"
#include "records/SceneInfoCnvrtObj.h"

using data::SqlMgr, data::TScene;
using net::DownloadType, net::SceneDownloader;

namespace scene {

namespace {

// The names of a design's stones: first those that the user has laid, then those that came with the room.
QString StonesOf(const records::SceneInfoCnvrtObj& design) {
    QStringList laid, before;
    const auto add = [&](const records::MeshInfo& surface) {
        if (!surface._hide)
            (surface.board.origin == records::BoardOrigin::DEFAULT ? before : laid) << surface.board.name;
    };
    for (const records::HpInfo& pattern : design.hpList)
        for (const records::MeshInfo& piece : pattern.dict) add(piece);
    for (const records::MeshInfo& surface : design.list) add(surface);
    laid += before;
    laid.removeDuplicates();
    return laid.join(u',');
}

}  // namespace

ScenePtr ReadScene(const QString& id) {
    const auto scene = std::make_shared<TScene>(SqlMgr::Instance().GetHouseSceneById(id).value_or(TScene()));
    if (scene->belong_id == 3 && models::practised == DownloadType::Scene) scene->_is_down = 0;
    return scene;
}

ScenePtr ReadDesign(const QString& id) {
    const auto designs = SqlMgr::Instance().QueryList<data::TSceneSavedCase>(
        QStringLiteral(
            "select id, name, thumb, sceneId, created_at, _top_time, sceneInfo from TSceneSavedCase where id = ?"),
        {id});
    const data::TSceneSavedCase design = designs.empty() ? data::TSceneSavedCase() : designs.front();
    const auto row =
        std::make_shared<data::SceneSaved>(SqlMgr::Instance().GetHouseSceneById(design.sceneId).value_or(TScene()));
    row->_scene_id = design.sceneId;
    row->id = design.id;
    row->name = design.name;
    row->thumb = design.thumb;
    row->created_at = design.created_at;
    if (const auto record = engine::ParseJson<records::SceneInfoCnvrtObj>(design.sceneInfo))
        row->prod_label = StonesOf(*record);
    row->_top_time = design._top_time;
    return row;
}

SceneCells::SceneCells(ui::CellList* list, EScenePage page) : IdCells(list), page(page) {
    list->SetFill<ItemScene>([this](int i, ItemScene* cell) {
        const QString& id = Ids()[i];
        if (this->page != EScenePage::BatchDelete) return cell->SetData(read(id), this->page);
        const auto tick = [this](bool on, const ScenePtr& scene) { Tick(on, scene->id); };
        cell->SetData(read(id), this->page, tick, Selected().contains(id));
    });
}

engine::Async<QStringList> MissingScenes(const data::TDict& type, const data::TDict& order) {
    return engine::Inject<models::IScenePageModel>()->GetSceneAllList(
        {.type = type, .order = order, .down = 0, .offered = true, .furniture = models::Restricts(type)});
}

engine::Task FetchScenes(QObject*, engine::Async<QStringList> found) {
    const QStringList ids = co_await found;
    SceneDownloader& queue = SceneDownloader::Instance();
    int queued = 0;
    for (const QString& id : ids) {
        if (queue.HasDownloadState(DownloadType::Scene, id)) {
            queue.Play(DownloadType::Scene, id);
            continue;
        }
        const auto task = std::make_shared<net::SceneDownloadTask>(id);
        if (!task->Url.isEmpty()) queue.AddDownloadTask(task);
        if (++queued % net::kInAFrame == 0) co_await engine::NextFrame{};
    }
}

}  // namespace scene
