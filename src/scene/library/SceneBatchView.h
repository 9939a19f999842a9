#pragma once
#include "engine/ui/Button.h"
#include "scene/library/SceneListView.h"

namespace scene {

// Scenes to be chosen, each with a box to tick, and one action on those that were. Its template fills a `SceneBatch`.
class SceneBatchView : public SceneListView {
    Q_OBJECT
 public:
    void OnCreate() override;
};

// Takes many scenes or saved designs off the device.
class SceneBatchDeleteView : public SceneBatchView {
    Q_OBJECT
    void OnCreate() override;

    void Show(const data::TDict& type);
    void AskToDelete();
    void Delete(const QStringList& ids);
    QStringList _listed;                  // on the page below
    EScenePage _page = EScenePage::None;  // which that is
    engine::Inject<models::IScenePageModel> _model;
};

// Downloads many scenes.
class SceneBatchDownView : public SceneBatchView {
    Q_OBJECT
    void OnCreate() override;

    QStringList OnScreen();
    void RefreshTasks();  // the mark on the way to them

    data::TDict _order, _type;
    engine::Inject<models::IScenePageModel> _model;
};

}  // namespace scene
