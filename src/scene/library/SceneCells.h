#pragma once
#include "scene/library/ItemScene.h"
#include "ui/IdCells.h"

namespace scene {

// A row for a cell: of a scene, or of a design that the user has saved. Empty when it is gone.
ScenePtr ReadScene(const QString& id);
ScenePtr ReadDesign(const QString& id);

// The scenes in a page's CellList, whose template says `cell: ItemScene {}`.
//
//     _scenes = new SceneCells(Child<ui::CellList>(this, u"ProductScrollView"), EScenePage::All);
//     _scenes->Show(_model->GetSceneAllList({.style = style}));
class SceneCells : public ui::IdCells {
    Q_OBJECT
 public:
    SceneCells(ui::CellList* list, EScenePage page);  // on batch pages, each scene has a box to tick

    EScenePage page;
    std::function<ScenePtr(const QString& id)> read = ReadScene;
};

// The scenes that can be downloaded and are not on the device. Furniture, which the library does not list, is found
// under its own types.
engine::Async<QStringList> MissingScenes(const data::TDict& type, const data::TDict& order);
// Queues the packages of these scenes, a few in each frame. Paused downloads go on.
engine::Task FetchScenes(QObject* owner, engine::Async<QStringList> found);

}  // namespace scene
